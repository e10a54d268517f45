#include "tables/practice_collection_cc.h"

#include <gmock/gmock.h>

#include "tests/foundation/device.h"

using testing::ElementsAre;

class PracticeCollectionTest : public Device
{
};

TEST_F(PracticeCollectionTest, FindsPracticesByCourseAndCategory)
{
    pack("Practice/PracticeProblemFiles/practice_info.json", R"([
        {"course_number": "4", "sections": [
            {"section_name": "Geometry", "topics": [{"id": "shapes", "name": "Shapes", "mode": ""}]},
            {"section_name": "Test", "topics": [{"id": "hidden", "mode": ""}]},
            {"section_name": "Number Sense", "topics": [{"id": "count", "mode": "timed"}, {"id": "order", "mode": "timed"}]},
            {"section_name": "Number Sense", "topics": [{"id": "more", "mode": "truefalse"}]}],
         "units": [
            {"practice": {"id": "more"}, "activities": [{"game": "counting", "level": 2}, {"game": "tallies", "level": 1}]},
            {"practice": {"id": "nowhere"}, "activities": []},
            {"practice": {"id": "count"}, "activities": []}]},
        {"course_number": "5", "sections": [], "units": []}])");
    const PracticeCollectionCC practices;
    EXPECT_THAT(practices.getCategories(4), ElementsAre("number", "geometry"));
    EXPECT_EQ(practices.getCategory(4, "geometry")->units[0].name, "Shapes");
    EXPECT_EQ(practices.getCategoryId(4, "more"), "number");
    EXPECT_EQ(practices.getSectionNm(4, "more"), "Number Sense");
    EXPECT_EQ(practices.getOrder(4, "more"), 3);
    EXPECT_EQ(practices.getOrder(4, "hidden"), 0);

    ASSERT_EQ(practices.getCourse(4)->units.size(), 2u);
    const auto* first = practices.getUnit(4, 1);
    EXPECT_EQ(first->practiceName, "TrueFalsePractice");
    ASSERT_EQ(first->items.size(), 2u);
    EXPECT_EQ(first->items[0].game, "counting");
    EXPECT_EQ(first->items[0].level, 2);
    EXPECT_EQ(practices.getUnit(4, 2)->id, "count");
    EXPECT_EQ(practices.getUnit(4, 0), first);
    EXPECT_EQ(practices.getUnit(4, 3), first);
    EXPECT_EQ(practices.getPracticeName(4, "count"), "TimedPractice");
    EXPECT_EQ(practices.getPracticeName(4, "shapes"), "RegularPractice");

    EXPECT_EQ(practices.getCourse(1)->number, 5) << "the second course stands in";
    EXPECT_FALSE(practices.getUnit(5, 1));
}

TEST_F(PracticeCollectionTest, MayBeEmpty)
{
    const PracticeCollectionCC practices;
    EXPECT_FALSE(practices.getCourse(1));
    EXPECT_THAT(practices.getCategories(1), ElementsAre());
    EXPECT_FALSE(practices.getUnitById(1, "count"));
}
