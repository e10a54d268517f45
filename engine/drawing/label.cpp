/*
 * Shapes, lays out and draws text, putting the work off until somebody asks for a result. Setters
 * store values and clear flags; getters of measured values, getLetter and draw go through layOut,
 * which redoes just the stale steps. Shaping depends on text and fonts, the lines also on font
 * size, box and spacing, so a new size costs less than a new text. A subclass can adjust the
 * result in fit. Drawing reads the finished block and adds the colour, opacity and scale of single
 * letters.
 */
#include "engine/drawing/label.h"

#include <map>
#include <optional>

#include "engine/drawing/font_library.h"
#include "engine/drawing/letter.h"
#include "engine/drawing/text_block.h"
#include "engine/drawing/text_painter.h"

namespace engine
{

// isShaped says that the block's glyphs match text and fonts, isLaidOut that its lines match
// everything else as well. A change that clears isShaped must clear isLaidOut too, since layOut
// looks at that one first. The letters are keyed by UTF-16 index and exist only where getLetter
// was asked for them.
struct Label::State {
    std::string text;
    FontConfig font; // its file is a system font's name, too
    bool isSystem = true;
    bool isShaped = false, isLaidOut = false, isFitting = false;
    TextBlock block;
    Color textColor;
    std::optional<Color> outlineColor;
    std::map<int, Ref<Letter>> letters;
    TextPainter::Trace trace;

    void setFont(const FontSet* fonts, const FontConfig& config, bool system);
    void placeLetters();
    void paint(TextPainter& painter, Color shown, bool outlines) const;
};

// --- Creation

Label::Label() : state_(std::make_unique<State>())
{
    anchor_ = {0.5f, 0.5f};
}

Label::~Label() = default;

bool Label::init()
{
    return true;
}

Label* Label::createWithFile(const std::string& text, const std::string& fontFile, float size, Size dimensions,
                             Align align, VerticalAlign vertical)
{
    Label* label = createWithFile({fontFile, size}, text, align);
    if (!label) return nullptr;
    label->setDimensions(dimensions);
    label->setVerticalAlignment(vertical);
    return label;
}

Label* Label::createWithFile(const FontConfig& font, const std::string& text, Align align, float maxLineWidth)
{
    Label* label = make<Label>();
    if (!label->setFontConfig(font)) return nullptr;
    label->setAlignment(align);
    label->setMaxLineWidth(maxLineWidth);
    label->setString(text);
    return label;
}

Label* Label::createWithSystemFont(const std::string& text, const std::string& fontName, float size, Size dimensions,
                                   Align align, VerticalAlign vertical)
{
    Label* label = make<Label>();
    label->setSystemFont(fontName, size);
    label->setDimensions(dimensions);
    label->setAlignment(align, vertical);
    label->setString(text);
    return label;
}

bool Label::isSystemFontName(const std::string& fontName)
{
    return FontLibrary::isSystemName(fontName);
}

void Label::setLanguage(const std::string& code)
{
    FontLibrary::getInstance()->setLanguage(code);
}

// --- Text and font

void Label::setString(const std::string& text)
{
    if (state_->text == text) return;
    state_->text = text;
    state_->isShaped = state_->isLaidOut = false;
}

const std::string& Label::getString() const
{
    return state_->text;
}

// Glyphs are shaped again only if the font set is a different one; the same set at another size
// needs just new lines. The line height goes back to 0 for system fonts, as setLineHeight ignores
// them and could not undo an old value.
void Label::State::setFont(const FontSet* fonts, const FontConfig& config, bool system)
{
    if (fonts != block.fonts) isShaped = false;
    isLaidOut = false;
    isSystem = system;
    font = config;
    block.fonts = fonts;
    block.fontSize = config.size;
    if (system) block.lineHeight = 0;
}

bool Label::setFontConfig(const FontConfig& font)
{
    const FontSet* fonts = FontLibrary::getInstance()->findFile(font.file);
    if (fonts) state_->setFont(fonts, font, false);
    return fonts;
}

void Label::setSystemFont(const std::string& fontName, float size)
{
    const FontSet* fonts = FontLibrary::getInstance()->findSystem(fontName);
    // The outline is carried over, whereas setFontConfig replaces it along with the rest.
    state_->setFont(fonts, {fontName, size, state_->font.outline}, true);
}

const FontConfig& Label::getFontConfig() const
{
    return state_->font;
}

void Label::setFontSize(float size)
{
    // Both copies of the size must agree: the block lays out with one, paint draws with the other.
    state_->font.size = state_->block.fontSize = size;
    state_->isLaidOut = false;
}

float Label::getFontSize() const
{
    return state_->font.size;
}

bool Label::hasSystemFont() const
{
    return state_->isSystem;
}

const std::string& Label::getFontName() const
{
    return state_->font.file;
}

// --- Layout

TextBlock& Label::changeLayout()
{
    // The shaped glyphs stay valid, because box, alignment, wrapping and spacing only move them.
    state_->isLaidOut = false;
    return state_->block;
}

// Const, since getters call it, yet it refreshes the state behind them. The first pass breaks the
// lines, then fit may read the layout and change the label. Calls to layOut from within fit lay
// out again if needed but stop before a second fit. The last pass applies whatever fit changed,
// and returns at once if that was nothing.
const TextBlock& Label::layOut() const
{
    State& s = *state_;
    if (s.isLaidOut) return s.block;
    if (!s.block.fonts) s.block.fonts = FontLibrary::getInstance()->findSystem(s.font.file);
    if (!s.isShaped) s.block.shape(s.text);
    // Set before the lines are broken, so a canBreakBetween that asks for the layout gets the
    // block as it stands instead of recursing without end.
    s.isShaped = s.isLaidOut = true;
    s.block.layOut([this](char32_t before, char32_t after) { return canBreakBetween(before, after); });
    if (s.isFitting) return s.block;

    s.isFitting = true;
    const_cast<Label*>(this)->fit();
    layOut();
    s.isFitting = false;
    // Letters are placed once, after fitting, so they never follow a layout that fit has still to
    // change.
    if (!s.letters.empty()) s.placeLetters();
    return s.block;
}

bool Label::canBreakBetween(char32_t before, char32_t after) const
{
    return canLineBreakBetween(before, after);
}

Size Label::getContentSize() const
{
    return layOut().size;
}

Size Label::getTextSize() const
{
    return layOut().textSize;
}

std::vector<Label::Glyph> Label::getGlyphs() const
{
    const TextBlock& block = layOut();
    std::vector<Glyph> glyphs;
    for (int line = 0; line < int(block.lines.size()); ++line)
        for (int i = block.lines[size_t(line)].begin; i < block.lines[size_t(line)].end; ++i) {
            const TextGlyph& glyph = block.glyphs[size_t(i)];
            // Neighbouring glyphs with the same index belong to one character and count once:
            // indices 0, 1, 1, 2 give three entries.
            if (glyphs.empty() || glyphs.back().index != glyph.index)
                glyphs.push_back({glyph.character, glyph.index, line});
        }
    return glyphs;
}

void Label::setDimensions(Size dimensions)
{
    changeLayout().box = dimensions;
}

Size Label::getDimensions() const
{
    return state_->block.box;
}

void Label::setAlignment(Align align, VerticalAlign vertical)
{
    changeLayout().align = align;
    state_->block.vertical = vertical;
}

Align Label::getAlignment() const
{
    return state_->block.align;
}

VerticalAlign Label::getVerticalAlignment() const
{
    return state_->block.vertical;
}

void Label::setMaxLineWidth(float width)
{
    changeLayout().maxLineWidth = width;
}

float Label::getMaxLineWidth() const
{
    return state_->block.maxLineWidth;
}

void Label::setWrapping(bool on)
{
    changeLayout().wraps = on;
}

bool Label::isWrapping() const
{
    return state_->block.wraps;
}

void Label::setLineHeight(float points)
{
    if (!state_->isSystem) changeLayout().lineHeight = points;
}

float Label::getLineHeight() const
{
    return layOut().getLineHeight();
}

void Label::setLineSpacing(float extra)
{
    changeLayout().lineSpacing = extra;
}

// --- Look

void Label::setTextColor(Color color)
{
    state_->textColor = color;
}

Color Label::getTextColor() const
{
    return state_->textColor;
}

// Neither value goes into the block, so the layout stays valid and the content size takes no
// account of the outline.
void Label::setOutline(Color color, float width)
{
    state_->outlineColor = color;
    state_->font.outline = width;
}

Node* Label::getLetter(int index)
{
    // layOut has to come first, so that the index is looked up in the current text.
    if (state_->isSystem || !layOut().findLetter(index)) return nullptr;
    Ref<Letter>& letter = state_->letters[index];
    if (!letter) {
        letter = make<Letter>();
        state_->placeLetters();
    }
    return letter;
}

// Fits the existing letters to a new layout. If the last glyph has index 4, letters from 5 on are
// dropped; without glyphs, -1 drops them all. A letter whose place has become blank stays, with an
// empty size, and keeps its colour.
void Label::State::placeLetters()
{
    letters.erase(letters.upper_bound(block.glyphs.empty() ? -1 : block.glyphs.back().index), letters.end());
    for (auto& [index, letter] : letters) {
        Rect place = block.findLetter(index).value_or(Rect());
        letter->setContentSize(place.size);
        letter->setPosition(place.center());
    }
}

static Color tint(Color color, Color by)
{
    // Multiplies channels from 0 to 255 and rounds: 200 by 128 gives 25727 / 255 = 100. A factor
    // of 255 leaves a channel as it is.
    auto times = [](int a, int b) { return (a * b + 127) / 255; };
    return {times(color.r, by.r), times(color.g, by.g), times(color.b, by.b), times(color.a, by.a)};
}

// One pass over the glyphs, either for the outlines or for the fill. A letter's own colour counts
// for the fill only and takes its alpha from the text colour; its opacity and scale apply to both
// passes.
void Label::State::paint(TextPainter& painter, Color shown, bool outlines) const
{
    Color outline = outlineColor.value_or(textColor);
    painter.setOutline(outlines ? font.outline : 0);
    block.eachGlyph([&](const TextGlyph& glyph, int, Vec2 pen) {
        if (!glyph.visible) return;
        auto found = letters.find(glyph.index);
        const Letter* letter = found == letters.end() ? nullptr : found->second.get();
        Color color = outlines ? outline : textColor;
        if (letter && letter->hasOwnColor() && !outlines) color = letter->getColor().withAlpha(color.a);
        // The outline fills its letter; twice the same colour would show where it is transparent.
        if (!outlines && font.outline > 0 && color == outline) return;

        color = tint(color, shown);
        float scale = 1;
        Vec2 center;
        if (letter) {
            color = tint(color, Color::white.withAlpha(letter->getOpacity()));
            scale = letter->getScale();
            center = letter->getPosition();
        }
        // Glyph offsets are in units of the font size, which is why shaped glyphs survive a change
        // of size.
        Vec2 origin = pen + Vec2(glyph.x, glyph.y) * font.size;
        painter.draw(block.fonts->get(glyph.font), glyph.glyph, origin, color, scale, center);
    });
}

void Label::draw(Renderer& renderer, const Affine& nodeToWorld)
{
    Color shown = getShownColor();
    // Testing the alpha first spares an invisible label its layout.
    if (shown.a == 0 || layOut().glyphs.empty() || state_->font.size <= 0) return;
    TextPainter painter(renderer, nodeToWorld, state_->font.size, state_->trace);
    // All outlines go before all fills, otherwise a letter's outline would cover the edge of its
    // neighbour.
    if (state_->font.outline > 0) state_->paint(painter, shown, true);
    state_->paint(painter, shown, false);
}

} // namespace engine
