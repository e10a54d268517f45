/*
 * Tints single letters of a label. The part's place is found in UTF-16 and used as the letter
 * index, so "at" in "cat" tints letters 1 and 2.
 */
#include "gamekit/text/colored_part.h"

#include "engine/base/utf8.h"

namespace HalvoGameCommon
{

static void tintLetters(Label* label, size_t first, size_t count, Color color)
{
    for (size_t i = first; i < first + count; ++i)
        if (Node* letter = label->getLetter(int(i))) letter->setColor(color);
}

bool colorPart(Label* label, const std::string& part, Color color)
{
    std::u16string text = toUtf16(label->getString()), letters = toUtf16(part);
    size_t first = text.find(letters);
    // An empty part would be found at 0, so it is refused on its own.
    if (letters.empty() || first == std::u16string::npos || label->hasSystemFont()) return false;

    // A tint only darkens, so the letters take over the text's colour.
    Color own = label->getTextColor(), white = Color::white.withAlpha(own.a);
    // After the first call the text is white, so a second one keeps the letters coloured before.
    if (own != white) {
        tintLetters(label, 0, text.size(), own);
        label->setTextColor(white);
    }
    tintLetters(label, first, letters.size(), color);
    return true;
}

} // namespace HalvoGameCommon
