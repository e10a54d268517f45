#include "ui/text/digit_row.h"

#include "tests/ui/screen.h"

using DigitRowTest = Screen;

static const char* const kPictures = "StarNumbers/img-number-"; // 100 wide

TEST_F(DigitRowTest, IsAsWideAsItsOverlappingDigits)
{
    EXPECT_EQ(DigitRow::create(7, {kPictures, 0.1f})->getContentSize().width, 100);
    EXPECT_FLOAT_EQ(DigitRow::create(110, {kPictures, 0.1f})->getContentSize().width, 280);
    EXPECT_EQ(DigitRow::create(15, {kPictures, 0, -4})->getContentSize().width, 196);
}

TEST_F(DigitRowTest, AnotherTextLeavesNothingOfTheOldOne)
{
    auto* row = DigitRow::create(120, {kPictures, 0, 0, {{'x', "StarNumbers/imgae-number-for-star-x.png"}}});
    row->setString("x9");
    ASSERT_EQ(row->getChildrenCount(), 2);
    EXPECT_EQ(row->getChildren()[0]->getBoundingBox().maxX(), 60);
    EXPECT_EQ(row->getChildren()[1]->getBoundingBox().minX(), 60);
    EXPECT_EQ(row->getContentSize(), Size(160, 130));
}
