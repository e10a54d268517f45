#include "engine/drawing/text_layout.h"

#include <algorithm>
#include <string_view>
#include <utility>

namespace engine
{

static bool isEastAsian(char32_t c)
{
    static constexpr std::pair<char32_t, char32_t> ranges[] = {
        {0x1100, 0x11FF}, {0x2E80, 0x9FFF}, {0xA960, 0xA97F}, {0xAC00, 0xD7FF},
        {0xF900, 0xFAFF}, {0xFE30, 0xFE4F}, {0xFF00, 0xFFEF}, {0x20000, 0x3FFFF},
    };
    return std::any_of(std::begin(ranges), std::end(ranges),
                       [c](auto& range) { return c >= range.first && c <= range.second; });
}

// Children's Japanese and Korean have blanks between words.
static bool isKanaOrHangul(char32_t c)
{
    return (c >= 0x3041 && c <= 0x30FF) || (c >= 0xAC00 && c <= 0xD7A3);
}

static bool endsWord(char32_t c)
{
    return isBlank(c) || c == U'、' || c == U'。';
}

bool canLineBreakBetween(char32_t before, char32_t after)
{
    if (isBlank(after)) return false;
    if (isBlank(before)) return true;
    constexpr std::u32string_view neverFirst =
        U"、。，．！？：；）］｝」』】〉》〕・ー々ぁぃぅぇぉっゃゅょァィゥェォッャュョ";
    constexpr std::u32string_view neverLast = U"（［｛「『【〈《〔";
    return isEastAsian(before) && isEastAsian(after) && neverFirst.find(after) == neverFirst.npos &&
           neverLast.find(before) == neverLast.npos;
}

namespace
{

class Breaker
{
public:
    Breaker(const TextLayout& layout, const std::vector<TextGlyph>& glyphs) : layout_(layout), glyphs_(glyphs) {}

    std::vector<TextLine> run()
    {
        int count = int(glyphs_.size());
        for (int i = 0; i < count; ++i) {
            char32_t character = glyphs_[size_t(i)].character;
            if (character == '\n') {
                finish(i, i + 1);
                continue;
            }
            if (isNewLetter(i)) {
                letter_ = i;
                if (layout_.maxWidth > 0 && hasInk_ && canBreakBefore(i)) {
                    break_ = i;
                    if (endsWord(glyphs_[size_t(i) - 1].character)) word_ = i;
                }
            }
            pen_ += advance(i);
            if (isBlank(character)) continue;
            hasInk_ = true;
            // A word that is too long for any line is cut.
            int next = break_ <= begin_ ? letter_ : cutsWord() ? word_ : break_;
            if (layout_.maxWidth > 0 && pen_ > layout_.maxWidth + 0.01f && next > begin_) {
                finish(next, next);
                i = next - 1;
            }
        }
        finish(count, count);
        return std::move(lines_);
    }

private:
    bool isNewLetter(int i) const { return i == begin_ || glyphs_[size_t(i)].index != glyphs_[size_t(i) - 1].index; }

    bool canBreakBefore(int i) const
    {
        return i > begin_ && layout_.canBreakBetween(glyphs_[size_t(i) - 1].character, glyphs_[size_t(i)].character);
    }

    // Whether a break would cut a word that can as well begin the next line: this one doesn't stay nearly empty.
    bool cutsWord() const
    {
        constexpr float kFullEnough = 0.3f;
        return word_ > begin_ && word_ < break_ && width(word_, true) >= kFullEnough * layout_.maxWidth &&
               std::any_of(glyphs_.begin() + word_, glyphs_.begin() + break_,
                           [](const TextGlyph& glyph) { return isKanaOrHangul(glyph.character); });
    }

    float advance(int i) const { return glyphs_[size_t(i)].advance * layout_.size; }

    // The line ends before `end`, the next one begins at `next`.
    void finish(int end, int next)
    {
        bool broken = end == next && end < int(glyphs_.size());
        lines_.push_back({begin_, end, width(end, broken)});
        begin_ = next;
        letter_ = next;
        break_ = word_ = -1;
        pen_ = 0;
        hasInk_ = false;
    }

    float width(int end, bool broken) const
    {
        float all = 0, inked = 0;
        for (int i = begin_; i < end; ++i) {
            all += advance(i);
            if (!isBlank(glyphs_[size_t(i)].character)) inked = all;
        }
        return broken || (layout_.maxWidth > 0 && all > layout_.maxWidth) ? inked : all;
    }

    const TextLayout& layout_;
    const std::vector<TextGlyph>& glyphs_;
    std::vector<TextLine> lines_;
    int begin_ = 0, letter_ = 0, break_ = -1, word_ = -1;
    float pen_ = 0;
    bool hasInk_ = false;
};

} // namespace

std::vector<TextLine> TextLayout::breakLines(const std::vector<TextGlyph>& glyphs) const
{
    return Breaker(*this, glyphs).run();
}

} // namespace engine
