#include "engine/drawing/text_layout.h"

#include <gtest/gtest.h>

#include "engine/base/utf8.h"

namespace engine
{

// The lines of a text whose characters are all one point wide.
static std::vector<std::string> linesOf(const std::string& text, float width)
{
    std::u32string characters = toUtf32(text);
    std::vector<TextGlyph> glyphs;
    for (char32_t c : characters) glyphs.push_back({.character = c, .index = int(glyphs.size()), .advance = 1});
    TextLayout layout{.size = 1, .maxWidth = width, .canBreakBetween = canLineBreakBetween};
    std::vector<std::string> lines;
    for (const TextLine& line : layout.breakLines(glyphs))
        lines.push_back(toUtf8(characters.substr(size_t(line.begin), size_t(line.width))));
    return lines;
}

TEST(TextLayout, BreaksLines)
{
    struct {
        const char* text;
        float width;
        std::vector<std::string> lines;
    } cases[] = {
        {"one two three", 0, {"one two three"}},
        {"one two three", 7, {"one two", "three"}},
        {"one two three", 6, {"one", "two", "three"}},
        {"one\n\ntwo\n", 0, {"one", "", "two", ""}},
        {"a  b", 2, {"a", "b"}},
        {"ends with blanks  ", 0, {"ends with blanks  "}},
        {"  indented", 10, {"  indented"}},
        {"incredible", 4, {"incr", "edib", "le"}},
        {"an incredible", 4, {"an", "incr", "edib", "le"}},
        {"漢字かなカナ", 4, {"漢字かな", "カナ"}},
        {"한국어 글자", 2, {"한국", "어", "글자"}},
        {"빈칸의 수는 무엇일까요?", 9, {"빈칸의 수는", "무엇일까요?"}},
        {"つぎの かずは？", 6, {"つぎの", "かずは？"}},
        {"あ つぎのかずは？", 7, {"あ つぎのかず", "は？"}},
        {"あります。ぜんぶで", 8, {"あります。", "ぜんぶで"}},
        {"時計とカレンダー", 7, {"時計とカレン", "ダー"}},
        {"記録「りんご」", 3, {"記録", "「りん", "ご」"}},
        {"用 DavaDade 学习数学", 12, {"用 DavaDade 学", "习数学"}},
        {"你好，世界。", 2, {"你", "好，", "世", "界。"}},
        {"漢字ABC漢", 4, {"漢", "字ABC", "漢"}},
        {"wide", 0.5f, {"w", "i", "d", "e"}},
    };
    for (auto& c : cases) EXPECT_EQ(linesOf(c.text, c.width), c.lines) << c.text << " at " << c.width;
}

} // namespace engine
