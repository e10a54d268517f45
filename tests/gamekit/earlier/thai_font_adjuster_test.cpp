#include "gamekit/earlier/thai_font_adjuster.h"

#include <gtest/gtest.h>

#include "engine/base/utf8.h"

TEST(ThaiFontAdjuster, MovesMarksOutOfTheWay)
{
    struct {
        const char16_t *plain, *adjusted;
    } cases[] = {
        {u"5 apples, 苹果", u"5 apples, 苹果"},
        {u"\x0E01\x0E48", u"\x0E01\xF70A"},                               // a tone comes down to its letter
        {u"\x0E1B\x0E48", u"\x0E1B\xF705"},                               // and beside a tall one
        {u"\x0E01\x0E48\x0E33", u"\x0E01\x0E48\x0E33"},                   // but not over sara am
        {u"\x0E1B\x0E48\x0E33\x0E01", u"\x0E1B\xF711\xF713\x0E32\x0E01"}, // whose circle goes first here
        {u"\x0E1B\x0E34\x0E48", u"\x0E1B\xF701\xF713"},                   // both beside a tall letter
        {u"\x0E01\x0E38\x0E48", u"\x0E01\x0E38\xF70A"},                   // a vowel below is no obstacle
        {u"\x0E0E\x0E38", u"\x0E0E\xF718"},                               // except for letters with a tail
        {u"\x0E0D\x0E38\x0E10\x0E39", u"\xF70F\x0E38\xF700\x0E39"},       // which some lose
        {u"\x0E48\x0E34", u"\x0E48\x0E34"},
    };
    for (auto& c : cases)
        EXPECT_EQ(HalvoGameCommon::ThaiFontAdjuster::Adjust(engine::toUtf8(c.plain)), engine::toUtf8(c.adjusted));
}
