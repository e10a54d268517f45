#include "ui/text/vesk_label.h"

#include <algorithm>

#include "engine/base/utf8.h"

static bool contains(const std::string& text, const char* part)
{
    return text.find(part) != std::string::npos;
}

// --- Creation

VeskLabel* VeskLabel::createWithSystemFont(const std::string& text, const std::string& fontName, float size,
                                           Size dimensions, Align align, VerticalAlign vertical)
{
    auto* label = make<VeskLabel>();
    label->setSystemFont(fontName, size);
    label->setDimensions(dimensions);
    label->setAlignment(align, vertical);
    label->setString(text);
    return label;
}

VeskLabel* VeskLabel::createWithTTF(const std::string& text, const std::string& fontFile, float size, Size dimensions,
                                    Align align, VerticalAlign vertical)
{
    auto* label = make<VeskLabel>();
    if (contains(fontFile, "OpenDyslexic")) size *= 0.9f;
    if (contains(fontFile, "halvoroundednumber")) label->offsetY_ = size * 0.08f;
    if (!label->setFontConfig({fontFile, size})) return nullptr;
    label->setDimensions(dimensions);
    label->setAlignment(align, vertical);
    label->setString(text);
    label->setPosition(Vec2());
    return label;
}

VeskLabel* VeskLabel::create(const std::string& text, float size, Size dimensions, const std::string& fontName,
                             Color color, Align align, bool fontShowsWon)
{
    bool system = contains(fontName, "Helvetica") || (!fontShowsWon && contains(text, "₩"));
    VeskLabel* label = nullptr;
    if (!system) label = createWithTTF(text, fontName, size, dimensions, align, VerticalAlign::center);
    if (!label) label = createWithSystemFont(text, fontName, size, dimensions, align, VerticalAlign::center);
    label->setTextColor(color);
    return label;
}

VeskLabel* VeskLabel::createLabel(const std::string& text, float size, Size, const std::string& fontName, Color color,
                                  Align align)
{
    return create(text, size, {}, fontName, color, align, false);
}

VeskLabel* VeskLabel::createLabelWithRightAlignment(const std::string& text, float size, Size box,
                                                    const std::string& fontName, Color color)
{
    return create(text, size, box, fontName, color, Align::right);
}

VeskLabel* VeskLabel::createLabelToFitWidth(const std::string& text, float size, Size box, const std::string& fontName,
                                            Color color, Align align)
{
    VeskLabel* label = create(text, size, {}, fontName, color, align);
    Size natural = label->getContentSize();
    float room = 0.93f * box.width, factor = 1;
    if (room < natural.width) factor = room / natural.width;
    if (box.height > 0.1f && box.height < natural.height) factor = std::min(factor, box.height / natural.height);

    if (label->hasSystemFont())
        label->setFontSize(size * factor);
    else
        label->setScale(factor);
    return label;
}

Label* VeskLabel::createLabelMultiline(const std::string& text, float size, Size box, const std::string& fontName,
                                       Color color, Align align)
{
    return create(text, size, {box.width, 0}, fontName, color, align, false);
}

VeskLabel* VeskLabel::createLabelTrucateTail(const std::string& text, float size, Size box, const std::string& fontName,
                                             Color color, Align align)
{
    VeskLabel* label = create(text, size, {}, fontName, color, align);
    float width = label->getContentSize().width;
    if (width <= box.width) return label;

    auto keep = std::clamp(int(box.width / width * float(text.size()) - 3), 0, int(text.size()));
    do {
        keep = int(findLetterStart(text, size_t(keep)));
        label->setString(text.substr(0, size_t(keep)) + "···");
    } while (label->getContentSize().width > box.width && keep-- > 0);
    return label;
}

// --- Decoration

void VeskLabel::drawUnderline()
{
    auto* line = DrawNode::create();
    line->drawLine({0, 0}, {getContentSize().width, 0}, getTextColor());
    addChild(line);
}

void VeskLabel::set2Color(Color normal, Color highlight, bool underline)
{
    struct Run {
        int begin, end;
    };
    std::vector<Run> runs;
    std::u16string text = toUtf16(getString());
    for (size_t from = 0;;) {
        size_t open = text.find(u'{', from), close = text.find(u'}', open);
        if (close == std::u16string::npos) break;
        text.erase(close, 1);
        text.erase(open, 1);
        runs.push_back({int(open), int(close) - 1});
        from = close - 1;
    }
    setString(toUtf8(text));

    for (int i = 0; i < int(text.size()); ++i)
        if (Node* letter = getLetter(i)) letter->setColor(normal);

    touchAreas_.clear();
    for (Run run : runs) {
        Rect area;
        for (int i = run.begin; i < run.end; ++i) {
            Node* letter = getLetter(i);
            if (!letter) continue;
            letter->setColor(highlight);
            area = area.size == Size() ? letter->getBoundingBox() : area.unite(letter->getBoundingBox());
        }
        touchAreas_.push_back(area);
        if (!underline || area.size == Size()) continue;
        auto* line = DrawNode::create();
        float thickness = getFontSize() / 20;
        line->drawSolidRect(area.origin - Vec2(0, thickness), {area.maxX(), area.minY() - 2 * thickness}, highlight);
        addChild(line);
    }
}

Rect VeskLabel::getTouchArea(int index) const
{
    return index >= 0 && index < int(touchAreas_.size()) ? touchAreas_[size_t(index)] : Rect();
}
