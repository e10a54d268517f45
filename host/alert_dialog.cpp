#include "host/alert_dialog.h"

#include <array>

namespace
{

constexpr Color kShade(0, 0, 0, 130), kPanel(255, 255, 255), kText(50, 55, 70), kButton(46, 125, 225);
constexpr float kWidth = 560, kMargin = 32, kButtonHeight = 64, kGap = 16;

void drawRoundRect(DrawNode* node, Rect box, float radius, Color color)
{
    std::vector<Vec2> points;
    std::array centers{Vec2(box.maxX() - radius, box.maxY() - radius), Vec2(box.minX() + radius, box.maxY() - radius),
                       Vec2(box.minX() + radius, box.minY() + radius), Vec2(box.maxX() - radius, box.minY() + radius)};
    for (size_t corner = 0; corner < centers.size(); ++corner)
        for (int step = 0; step <= 8; ++step) {
            float angle = radians(90 * (float(corner) + float(step) / 8));
            points.push_back(centers[corner] + Vec2(std::cos(angle), std::sin(angle)) * radius);
        }
    node->drawPolygon(points, color);
}

Label* makeText(const std::string& text, const char* font, float size, float width)
{
    auto label = Label::createWithSystemFont(text, font, size, {width, 0}, Align::center);
    label->setTextColor(kText);
    return label;
}

} // namespace

AlertDialog* AlertDialog::create(const Texts& texts, std::function<void(int)> pressed)
{
    return make<AlertDialog>(texts, std::move(pressed));
}

bool AlertDialog::init(const Texts& texts, std::function<void(int)> pressed)
{
    pressed_ = std::move(pressed);
    Size screen = Director::getInstance()->getWinSize();
    float unit = screen.height / 768, widest = screen.width * 0.9f, width = std::min(kWidth * unit, widest);
    // A long text gets a wider panel and then smaller letters.
    for (float smallest = unit * 0.3f; !layOut(texts, width, unit) && unit > smallest;) {
        if (width == widest) unit *= 0.85f;
        width = widest;
    }
    listen();
    return true;
}

bool AlertDialog::layOut(const Texts& texts, float width, float unit)
{
    removeAllChildren();
    buttons_.clear();
    Size screen = Director::getInstance()->getWinSize();
    float inside = width - 2 * kMargin * unit;
    auto title = makeText(texts.title, "Helvetica Bold", 30 * unit, inside);
    auto message = makeText(texts.message, "Helvetica", 24 * unit, inside);

    std::vector<int> shown;
    for (size_t i = 0; i < texts.buttons.size(); ++i)
        if (!texts.buttons[i].empty()) shown.push_back(int(i));
    size_t columns = shown.size() == 2 ? 2 : 1, rows = (shown.size() + columns - 1) / columns;

    float titleHeight = texts.title.empty() ? 0 : title->getContentSize().height + kGap * unit;
    float messageHeight = texts.message.empty() ? 0 : message->getContentSize().height + 2 * kGap * unit;
    float step = (kButtonHeight + kGap) * unit;
    float height = 2 * kMargin * unit + titleHeight + messageHeight + step * float(rows) - kGap * unit;
    Rect panel((screen.width - width) / 2, (screen.height - height) / 2, width, height);

    auto shapes = DrawNode::create();
    shapes->drawSolidRect({}, screen, kShade);
    drawRoundRect(shapes, panel, 20 * unit, kPanel);
    addChild(shapes);

    float top = panel.maxY() - kMargin * unit;
    for (auto& [label, below] : {std::pair(title, titleHeight), {message, messageHeight}}) {
        label->setAnchorPoint({0.5f, 1});
        label->setPosition(panel.midX(), top);
        addChild(label);
        top -= below;
    }
    float buttonWidth = (inside - kGap * unit * float(columns - 1)) / float(columns);
    for (size_t i = 0; i < shown.size(); ++i) {
        float x = panel.minX() + kMargin * unit + float(i % columns) * (buttonWidth + kGap * unit);
        float y = top - float(i / columns) * step - kButtonHeight * unit;
        addButton(shown[i], texts.buttons[size_t(shown[i])], {x, y, buttonWidth, kButtonHeight * unit}, unit);
    }
    return height <= screen.height * 0.95f;
}

void AlertDialog::addButton(int index, const std::string& text, Rect box, float unit)
{
    auto shape = DrawNode::create();
    drawRoundRect(shape, {{}, box.size}, 14 * unit, kButton);
    shape->setPosition(box.origin);
    shape->setCascadeOpacity(true);
    auto label = Label::createWithSystemFont(text, "Helvetica Bold", 24 * unit);
    label->setAnchorPoint({0.5f, 0.5f});
    label->setPosition(Vec2(box.size) / 2);
    label->setScale(std::min(1.f, box.size.width * 0.9f / std::max(1.f, label->getContentSize().width)));
    shape->addChild(label);
    addChild(shape, 1, index);
    buttons_.push_back({index, box});
}

int AlertDialog::find(Vec2 point) const
{
    if (buttons_.empty()) return 0;
    for (auto& button : buttons_)
        if (button.box.contains(point)) return button.index;
    return -1;
}

void AlertDialog::listen()
{
    auto show = [this](int opacity) {
        if (auto button = getChildByTag(touched_)) button->setOpacity(opacity);
    };
    auto touch = TouchListener::create();
    touch->setSwallowTouches(true);
    touch->onTouchBegan = [this, show](Touch* touch) {
        touched_ = find(touch->getLocation());
        show(160);
        return true;
    };
    touch->onTouchCancelled = [show](Touch*) { show(255); };
    touch->onTouchEnded = [this, show](Touch* touch) {
        show(255);
        if (touched_ >= 0 && touched_ == find(touch->getLocation())) pressed_(touched_);
    };
    Director::getInstance()->getEventDispatcher()->addListener(touch, this);
}
