#include "engine/drawing/label.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <optional>

#include "engine/drawing/font_library.h"
#include "engine/drawing/letter.h"
#include "engine/drawing/text_layout.h"
#include "engine/drawing/text_painter.h"

namespace engine
{

struct Label::State {
    std::string text;
    FontConfig font; // a system font's name, too
    const FontSet* fonts = nullptr;
    bool isSystem = true, wraps = true;
    Align align = Align::left;
    VerticalAlign vertical = VerticalAlign::top;
    Size box;
    float maxLineWidth = 0, lineHeight = 0, lineSpacing = 0, letterSpacing = 0;
    Color textColor;
    std::optional<Color> outlineColor;
    std::map<int, Ref<Letter>> letters;
    TextPainter::Trace trace;

    bool isShaped = false, isLaidOut = false, isFitting = false;
    std::vector<TextGlyph> glyphs;
    std::vector<TextLine> lines;
    Size textSize, size;

    float naturalLineHeight() const
    {
        return fonts ? (fonts->getMain().getAscent() + fonts->getMain().getDescent()) * font.size : 0;
    }
    float shownLineHeight() const { return lineHeight > 0 && !isSystem ? lineHeight : naturalLineHeight(); }

    void breakLines(std::function<bool(char32_t, char32_t)> canBreakBetween);
    // From line to line: visit(glyph, its line, where its pen stands).
    template <class Visit>
    void eachGlyph(Visit visit) const;
    Rect getInk(const TextGlyph& glyph, Vec2 pen) const;
    std::optional<Rect> findLetter(int index) const;
    void placeLetters();
};

void Label::State::breakLines(std::function<bool(char32_t, char32_t)> canBreakBetween)
{
    TextLayout layout;
    layout.size = font.size;
    layout.letterSpacing = letterSpacing;
    if (wraps) layout.maxWidth = box.width > 0 ? box.width : maxLineWidth;
    layout.canBreakBetween = std::move(canBreakBetween);
    lines = layout.breakLines(glyphs);

    textSize = size = {};
    if (text.empty()) return;
    for (const TextLine& line : lines) textSize.width = std::max(textSize.width, line.width);
    float count = float(lines.size());
    textSize.height = count * shownLineHeight() + (count - 1) * lineSpacing;
    size = {box.width > 0 ? box.width : textSize.width, box.height > 0 ? box.height : textSize.height};
}

template <class Visit>
void Label::State::eachGlyph(Visit visit) const
{
    if (!fonts) return;
    float height = shownLineHeight();
    float room = size.height - textSize.height;
    float top = size.height - (vertical == VerticalAlign::top      ? 0
                               : vertical == VerticalAlign::center ? room / 2
                                                                   : room);
    // The text stands in the middle of its line.
    float baseline = top - (height - naturalLineHeight()) / 2 - fonts->getMain().getAscent() * font.size;
    for (size_t line = 0; line < lines.size(); ++line) {
        float free = size.width - lines[line].width;
        Vec2 pen(align == Align::left ? 0 : align == Align::center ? free / 2 : free, baseline);
        for (int i = lines[line].begin; i < lines[line].end; ++i) {
            const TextGlyph& glyph = glyphs[size_t(i)];
            if (i > lines[line].begin && glyph.index != glyphs[size_t(i) - 1].index) pen.x += letterSpacing;
            visit(glyph, int(line), pen);
            pen.x += glyph.advance * font.size;
        }
        baseline -= height + lineSpacing;
    }
}

Rect Label::State::getInk(const TextGlyph& glyph, Vec2 pen) const
{
    Rect ink = fonts->get(glyph.font).getInk(glyph.glyph);
    return {pen + (Vec2(glyph.x, glyph.y) + ink.origin) * font.size, ink.size * font.size};
}

std::optional<Rect> Label::State::findLetter(int index) const
{
    std::optional<Rect> box;
    eachGlyph([&](const TextGlyph& glyph, int, Vec2 pen) {
        if (glyph.index != index || !glyph.visible) return;
        Rect ink = getInk(glyph, pen);
        box = box ? box->unite(ink) : ink;
    });
    return box;
}

void Label::State::placeLetters()
{
    letters.erase(letters.upper_bound(glyphs.empty() ? -1 : glyphs.back().index), letters.end());
    for (auto& [index, letter] : letters) {
        Rect box = findLetter(index).value_or(Rect());
        letter->setContentSize(box.size);
        letter->setPosition(box.center());
    }
}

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

bool Label::setFontConfig(const FontConfig& font)
{
    const FontSet* fonts = FontLibrary::getInstance()->findFile(font.file);
    if (!fonts) return false;
    state_->isShaped &= fonts == state_->fonts;
    state_->isLaidOut = false;
    state_->fonts = fonts;
    state_->font = font;
    state_->isSystem = false;
    return true;
}

const FontConfig& Label::getFontConfig() const
{
    return state_->font;
}

void Label::setSystemFont(const std::string& fontName, float size)
{
    const FontSet* fonts = FontLibrary::getInstance()->findSystem(fontName);
    state_->isShaped &= fonts == state_->fonts;
    state_->isLaidOut = false;
    state_->fonts = fonts;
    state_->font.file = fontName;
    state_->font.size = size;
    state_->isSystem = true;
}

void Label::setFontSize(float size)
{
    state_->font.size = size;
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

void Label::layOut() const
{
    State& s = *state_;
    if (s.isLaidOut) return;
    if (!s.fonts) s.fonts = FontLibrary::getInstance()->findSystem(s.font.file);
    if (!s.isShaped) {
        s.glyphs = s.fonts ? shapeText(s.text, *s.fonts) : std::vector<TextGlyph>();
        s.glyphs.shrink_to_fit();
        s.isShaped = true;
    }
    s.isLaidOut = true;
    s.breakLines([this](char32_t before, char32_t after) { return canBreakBetween(before, after); });
    if (s.isFitting) return;
    s.isFitting = true;
    const_cast<Label*>(this)->fit();
    layOut();
    s.isFitting = false;
    if (!s.letters.empty()) s.placeLetters();
}

bool Label::canBreakBetween(char32_t before, char32_t after) const
{
    return canLineBreakBetween(before, after);
}

Size Label::getContentSize() const
{
    layOut();
    return state_->size;
}

Size Label::getTextSize() const
{
    layOut();
    return state_->textSize;
}

int Label::getLineCount() const
{
    layOut();
    return state_->text.empty() ? 0 : int(state_->lines.size());
}

std::vector<float> Label::getLineWidths() const
{
    layOut();
    std::vector<float> widths;
    for (const TextLine& line : state_->lines) widths.push_back(line.width);
    return widths;
}

std::vector<Label::Glyph> Label::getGlyphs() const
{
    layOut();
    const State& s = *state_;
    std::vector<Glyph> glyphs;
    float descent = s.fonts ? s.fonts->getMain().getDescent() * s.font.size : 0;
    s.eachGlyph([&](const TextGlyph& glyph, int line, Vec2 pen) {
        if (!glyphs.empty() && glyphs.back().index == glyph.index) {
            glyphs.back().advance += glyph.advance * s.font.size;
            return;
        }
        Rect ink = s.getInk(glyph, {});
        glyphs.push_back({glyph.character, glyph.index, line, pen - Vec2(0, descent), glyph.advance * s.font.size,
                          ink.size.width, ink.origin.x, glyph.visible});
    });
    return glyphs;
}

void Label::setDimensions(Size dimensions)
{
    state_->box = dimensions;
    state_->isLaidOut = false;
}

Size Label::getDimensions() const
{
    return state_->box;
}

void Label::setAlignment(Align align, VerticalAlign vertical)
{
    state_->align = align;
    state_->vertical = vertical;
    state_->isLaidOut = false;
}

Align Label::getAlignment() const
{
    return state_->align;
}

VerticalAlign Label::getVerticalAlignment() const
{
    return state_->vertical;
}

void Label::setMaxLineWidth(float width)
{
    state_->maxLineWidth = width;
    state_->isLaidOut = false;
}

float Label::getMaxLineWidth() const
{
    return state_->maxLineWidth;
}

void Label::setWrapping(bool on)
{
    state_->wraps = on;
    state_->isLaidOut = false;
}

bool Label::isWrapping() const
{
    return state_->wraps;
}

void Label::setLineHeight(float points)
{
    state_->lineHeight = points;
    state_->isLaidOut = false;
}

float Label::getLineHeight() const
{
    layOut();
    return state_->shownLineHeight();
}

void Label::setLineSpacing(float extra)
{
    state_->lineSpacing = extra;
    state_->isLaidOut = false;
}

void Label::setLetterSpacing(float extra)
{
    state_->letterSpacing = extra;
    state_->isLaidOut = false;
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

void Label::setOutline(Color color, float width)
{
    state_->outlineColor = color;
    state_->font.outline = width;
}

Node* Label::getLetter(int index)
{
    layOut();
    State& s = *state_;
    if (s.isSystem || !s.findLetter(index)) return nullptr;
    Ref<Letter>& letter = s.letters[index];
    if (!letter) {
        letter = make<Letter>();
        s.placeLetters();
    }
    return letter;
}

static Color tint(Color color, Color by, int opacity = 255)
{
    auto times = [](int a, int b) { return (a * b + 127) / 255; };
    return {times(color.r, by.r), times(color.g, by.g), times(color.b, by.b), times(times(color.a, by.a), opacity)};
}

void Label::draw(Renderer& renderer, const Affine& nodeToWorld)
{
    layOut();
    const State& s = *state_;
    Color shown = getShownColor();
    if (shown.a == 0 || s.glyphs.empty() || s.font.size <= 0) return;

    Color outline = s.outlineColor.value_or(s.textColor);
    TextPainter painter(renderer, nodeToWorld, s.font.size, state_->trace);
    auto drawAll = [&](bool outlines) {
        s.eachGlyph([&](const TextGlyph& glyph, int, Vec2 pen) {
            if (!glyph.visible) return;
            Color color = outlines ? outline : s.textColor;
            int opacity = 255;
            float scale = 1;
            Vec2 center;
            auto found = s.letters.find(glyph.index);
            if (found != s.letters.end()) {
                Letter& letter = *found->second;
                if (letter.hasOwnColor() && !outlines) color = letter.getColor().withAlpha(color.a);
                opacity = letter.getOpacity();
                scale = letter.getScale();
                center = letter.getPosition();
            }
            if (!outlines && s.font.outline > 0 && color == outline) return; // the outline is filled
            Vec2 origin = pen + Vec2(glyph.x, glyph.y) * s.font.size;
            painter.draw(s.fonts->get(glyph.font), glyph.glyph, origin, tint(color, shown, opacity), scale, center);
        });
    };
    if (s.font.outline > 0) {
        painter.setOutline(s.font.outline);
        drawAll(true);
        painter.setOutline(0);
    }
    drawAll(false);
}

} // namespace engine
