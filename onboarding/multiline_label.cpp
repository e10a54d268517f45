#include "onboarding/multiline_label.h"

#include <algorithm>

#include "foundation/vesk_font_manager.h"
#include "foundation/vesk_util.h"
#include "ui/place.h"
#include "ui/text/vesk_label.h"

namespace Onboarding201910
{

MultilineLabel* MultilineLabel::create()
{
    return make<MultilineLabel>();
}

namespace
{

struct Piece {
    std::string text;
    bool highlighted;
};

// A brace without its partner is a letter.
std::vector<Piece> splitLine(const std::string& line)
{
    std::vector<Piece> pieces;
    size_t from = 0;
    for (;;) {
        size_t open = line.find('{', from), close = line.find('}', open);
        if (close == std::string::npos) break;
        if (open > from) pieces.push_back({line.substr(from, open - from), false});
        pieces.push_back({line.substr(open + 1, close - open - 1), true});
        from = close + 1;
    }
    if (from < line.size()) pieces.push_back({line.substr(from), false});
    return pieces;
}

} // namespace

void MultilineLabel::initWithInfo(const std::string& text, Property look)
{
    if (look.highlightFontSize == 0) look.highlightFontSize = look.fontSize;
    if (look.highlightColor == Color::transparent) look.highlightColor = look.textColor;
    removeAllChildren();
    touchAreas_.clear();

    std::vector<std::string> lines = VeskUtil::split(text, '\n');
    float lineHeight = look.lineSpacing * float(look.highlightFontSize);
    Size size(0, lineHeight * float(lines.size()));
    Vec2 pen(0, size.height - lineHeight / 2);
    for (const std::string& line : lines) {
        for (const Piece& piece : splitLine(line)) {
            Node* label = addPiece(piece.text, piece.highlighted, look, pen);
            touchAreas_.push_back(label->getBoundingBox());
            pen.x += label->getContentSize().width;
        }
        size.width = std::max(size.width, pen.x);
        pen = {0, pen.y - lineHeight};
    }
    setContentSize(size);
}

Node* MultilineLabel::addPiece(const std::string& text, bool highlighted, const Property& look, Vec2 left)
{
    const auto* fonts = VeskFontManager::getInstance();
    bool bold = highlighted && look.boldHighlight;
    int fontSize = highlighted ? look.highlightFontSize : look.fontSize;
    Node* label =
        place(this,
              VeskLabel::createLabel(text, float(fontSize), {},
                                     bold ? fonts->getVeskExtraBoldFontName() : fonts->getVeskRegularFontName(),
                                     highlighted ? look.highlightColor : look.textColor),
              left, anchor::left);
    if (highlighted && look.underlineHighlight) {
        Rect box = label->getBoundingBox();
        float thickness = float(fontSize / 20);
        auto* line = ColorLayer::create(look.highlightColor, {box.size.width, thickness});
        line->setPosition(box.origin + Vec2(0, thickness));
        addChild(line);
    }
    return label;
}

Rect MultilineLabel::getTouchArea(int index) const
{
    return index >= 0 && index < int(touchAreas_.size()) ? touchAreas_[size_t(index)] : Rect();
}

void MultilineLabel::scaleToWidth(Node* node, float width)
{
    node->setScale(std::min(1.f, width / node->getContentSize().width));
}

void MultilineLabel::scaleToHeight(Node* node, float height)
{
    node->setScale(std::min(1.f, height / node->getContentSize().height));
}

} // namespace Onboarding201910
