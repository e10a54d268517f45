#include "host/alert_dialog.h"

namespace
{

constexpr Color kShade(0, 0, 0, 153), kPanel(255, 255, 255), kTitle(23, 163, 232), kText(65, 64, 62);
constexpr Color kRim(65, 64, 62), kMainButton(254, 216, 69);
constexpr float kWidth = 560, kMargin = 44, kRadius = 56, kGap = 16; // in units, as all below
constexpr float kButtonHeight = 70, kButtonRim = 4, kButtonDepth = 3;
constexpr float kInchesPerUnit = 0.0047f; // at least, whatever the screen
constexpr float kSmaller = 0.9f, kSeconds = 0.15f;

void drawRoundRect(DrawNode* node, Rect box, float radius, Color color)
{
    float left = box.minX() + radius, right = box.maxX() - radius;
    float bottom = box.minY() + radius, top = box.maxY() - radius;
    for (float y : {bottom, top}) node->drawSegment({left, y}, {right, y}, radius, color);
    node->drawSolidRect({box.minX(), bottom}, {box.maxX(), top}, color);
}

float getUnit()
{
    const Director* director = Director::getInstance();
    float unit = director->getWinSize().height / 768;
    const View* view = director->getView();
    return view ? std::max(unit, kInchesPerUnit * float(view->getDpi()) / view->getPixelsPerPoint()) : unit;
}

Label* makeText(const std::string& text, float size, float width, Color color)
{
    auto label = Label::createWithSystemFont(text, "Helvetica", size, {width, 0}, Align::center);
    label->setTextColor(color);
    // Lines are evenly long, so that none is left with a single word.
    for (float height = label->getContentSize().height, narrower = width; narrower > width / 2; narrower -= size) {
        label->setDimensions({narrower - size, 0});
        if (label->getContentSize().height <= height) continue;
        label->setDimensions({narrower, 0});
        break;
    }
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
    setContentSize(screen);
    setAnchorPoint({0.5f, 0.5f});
    setPosition(Vec2(screen) / 2);
    float unit = getUnit(), widest = screen.width * 0.9f, width = std::min(kWidth * unit, widest);
    // A long text gets a wider panel and then smaller letters.
    for (float smallest = unit * 0.3f; !layOut(texts, width, unit) && unit > smallest;) {
        if (width == widest) unit *= 0.85f;
        width = widest;
    }
    setScale(kSmaller);
    runAction(ease::out(act::scaleTo(kSeconds, 1), 2));
    listen();
    return true;
}

bool AlertDialog::layOut(const Texts& texts, float width, float unit)
{
    removeAllChildren();
    buttons_.clear();
    Size screen = Director::getInstance()->getWinSize();
    float inside = width - 2 * kMargin * unit;
    auto title = makeText(texts.title, 30 * unit, inside, kTitle);
    auto message = makeText(texts.message, 25 * unit, inside, kText);

    std::vector<int> shown;
    for (size_t i = 0; i < texts.buttons.size(); ++i)
        if (!texts.buttons[i].empty()) shown.push_back(int(i));
    size_t columns = shown.size() == 2 ? 2 : 1, rows = (shown.size() + columns - 1) / columns;

    float titleHeight = texts.title.empty() ? 0 : title->getContentSize().height + 2 * kGap * unit;
    float messageHeight = texts.message.empty() ? 0 : message->getContentSize().height + 2 * kGap * unit;
    float step = (kButtonHeight + kGap) * unit;
    float height = 2 * kMargin * unit + titleHeight + messageHeight + step * float(rows) - kGap * unit;
    Rect panel((screen.width - width) / 2, (screen.height - height) / 2, width, height);

    auto shapes = DrawNode::create();
    shapes->drawSolidRect(Vec2() - screen, Vec2(screen) * 2, kShade);
    drawRoundRect(shapes, panel, kRadius * unit, kPanel);
    addChild(shapes);

    float top = panel.maxY() - kMargin * unit;
    for (auto& [label, below] : {std::pair(title, titleHeight), {message, messageHeight}}) {
        label->setAnchorPoint({0.5f, 1});
        label->setPosition(panel.midX(), top);
        addChild(label);
        top -= below;
    }
    float buttonWidth = (inside - kGap * unit) / 2, left = panel.midX() - buttonWidth / 2;
    if (columns == 2) left = panel.minX() + kMargin * unit;
    for (size_t i = 0; i < shown.size(); ++i) {
        float x = left + float(i % columns) * (buttonWidth + kGap * unit);
        float y = top - float(i / columns) * step - kButtonHeight * unit;
        Color face = i == 0 && shown.size() > 1 ? kPanel : kMainButton; // the first of several cancels
        addButton(shown[i], texts.buttons[size_t(shown[i])], {x, y, buttonWidth, kButtonHeight * unit}, unit, face);
    }
    return height <= screen.height * 0.95f;
}

void AlertDialog::addButton(int index, const std::string& text, Rect box, float unit, Color face)
{
    auto shape = DrawNode::create();
    float rim = kButtonRim * unit, foot = rim + kButtonDepth * unit;
    Rect inner(rim, foot, box.size.width - 2 * rim, box.size.height - rim - foot);
    drawRoundRect(shape, {{}, box.size}, box.size.height / 2, kRim);
    drawRoundRect(shape, inner, inner.size.height / 2, face);
    shape->setPosition(box.origin);
    shape->setCascadeOpacity(true);
    auto label = Label::createWithSystemFont(text, "Helvetica Bold", 28 * unit);
    label->setTextColor(kText);
    label->setAnchorPoint({0.5f, 0.5f});
    label->setPosition(inner.midX(), inner.midY());
    label->setScale(std::min(1.f, box.size.width * 0.85f / std::max(1.f, label->getContentSize().width)));
    shape->addChild(label);
    addChild(shape, 1, index);
    buttons_.push_back({index, box});
}

int AlertDialog::find(Vec2 point) const
{
    if (buttons_.empty()) return 0;
    point = convertToNodeSpace(point);
    for (auto& button : buttons_)
        if (button.box.contains(point)) return button.index;
    return -1;
}

void AlertDialog::listen()
{
    auto show = [this](int opacity) {
        if (touched_ < 0) return; // beside the buttons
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
