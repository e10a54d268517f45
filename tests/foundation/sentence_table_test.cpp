/*
 * Checks that a sentence table reads lists and plain objects, and answers with the key where it
 * has no sentence. Each load replaces the one before, also when the file is missing.
 */
#include "foundation/sentence_table.h"

#include "tests/foundation/device.h"

using SentenceTableTest = Device;

TEST_F(SentenceTableTest, AKeyGivesItsFirstSentenceOrItself)
{
    pack("list.json", R"({"problems": [{"key": "a", "string": "One"}, 7, {"key": "a", "string": "Two"}]})");
    pack("object.json", R"({"b": "Three", "c": []})");
    SentenceTable table;
    table.load("list.json");
    EXPECT_EQ(table.getLocalizedSentence("a"), "One");
    EXPECT_EQ(table.getLocalizedSentence("ab"), "ab");
    table.load("object.json");
    EXPECT_EQ(table.getLocalizedSentence("a"), "a");
    EXPECT_EQ(table.getLocalizedSentence("b"), "Three");
    table.load("missing.json");
    EXPECT_EQ(table.getLocalizedSentence("b"), "b");
}
