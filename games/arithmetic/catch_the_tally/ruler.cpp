#include "games/arithmetic/catch_the_tally/ruler.h"

#include <algorithm>

#include "app/halvo_game_controller.h"
#include "gamekit/halvo_game_scene.h"
#include "gamekit/param_manager.h"
#include "gamekit/text/halvo_font_manager.h"
#include "gamekit/text/halvo_game_label.h"
#include "ui/place.h"

namespace HalvoGameCommon::ZoduzUdodu
{

constexpr float kNumbersTop = -74, kEndsY = -152, kLowerEndsY = -190;

static bool isPhone()
{
    return HalvoGameController::getInstance()->isPhone();
}

static float getNumberSize()
{
    return isPhone() ? 100 : 70;
}

float Ruler::getLength()
{
    constexpr float kUsual = 1832, kOnPhones = 2750, kEnds = 216;
    return isPhone() ? std::min(kOnPhones, Director::getInstance()->getWinSize().width - kEnds) : kUsual;
}

bool Ruler::init(const ProblemStruct& problem, Color color)
{
    constexpr Rect kStretching{0, 20, 20, 55};
    problem_ = problem;
    color_ = color;
    auto* bar = place(this, NineSlice::create(getImagePath("line/ruler.png"), kStretching), {});
    bar->setContentSize({kStretching.size.width, getLength()});
    bar->setRotation(90);
    bar->setColor(color);
    for (int tick = 0; tick < problem.getTickCount(); ++tick)
        place(this, Sprite::create(getImagePath("line/ruler.png")), {getTickX(tick), 0})->setColor(color);
    addEnd(0, problem.rulerMin);
    addEnd(problem.getTickCount() - 1, problem.rulerMax);
    return true;
}

float Ruler::getTickX(int tick) const
{
    return getX(float(tick) / float(problem_.getTickCount() - 1));
}

Label* Ruler::createNumber(const std::string& text, float size, Size box)
{
    bool isDyslexic = ParamManager::getInstance()->options.dyslexicFont;
    std::string font =
        isDyslexic ? HalvoFontManager::getInstance()->getHalvoDyslexicBoldFont() : getSetting("numberFont");
    return HalvoGameLabel::create(text, size, font, Color::white, box, {.minimumSizeRatio = 0.6f});
}

void Ruler::addEnd(int tick, int number)
{
    bool isNarrow = getTickX(1) - getTickX(0) < 1.7f * getNumberSize(); // the number beside it comes near
    auto* circle =
        place(this, Sprite::create(getImagePath("line/circle.png")), {getTickX(tick), isNarrow ? kLowerEndsY : kEndsY});
    circle->setColor(color_);
    place(circle, createNumber(std::to_string(number), 80, circle->getContentSize() * 0.88f), getMiddle(circle));
}

// --- The inner numbers

void Ruler::showNumbers(Node* parent, int z)
{
    if (!problem_.isNumberVisible) return;
    const float size = getNumberSize();
    for (int tick = 1; tick < problem_.getTickCount() - 1; ++tick) {
        Label* number = createNumber(problem_.getTickText(tick), size);
        number->setOutline(color_, 5);
        number->setName("tick" + std::to_string(tick));
        number->setScale(std::min(1.f, 0.7f * (getTickX(1) - getTickX(0)) / size)); // clear of the next
        Vec2 top = parent->convertToNodeSpace(convertToWorldSpace({getTickX(tick), kNumbersTop}));
        numbers_[tick] = place(parent, number, top, anchor::top, z);
    }
}

void Ruler::hideNumbers()
{
    for (auto [tick, number] : numbers_) {
        number->stopAllActions();
        number->setScale(1);
        number->setVisible(problem_.isBaseTick(tick));
    }
}

// Of the two ticks beside x the nearer one grows.
void Ruler::showNumbersAround(float x)
{
    int right = 1;
    while (right < problem_.getTickCount() - 1 && getTickX(right) < x) ++right;
    int left = right - 1, nearer = x - getTickX(left) < getTickX(right) - x ? left : right;
    for (int tick : {left, right}) {
        if (!numbers_.contains(tick) || problem_.isBaseTick(tick)) continue;
        numbers_[tick]->setVisible(true);
        numbers_[tick]->runAction(ease::sineOut(act::scaleTo(0.2f, tick == nearer ? 1.2f : 0.8f)));
    }
}

void Ruler::removeNumbers()
{
    for (auto [tick, number] : std::exchange(numbers_, {})) number->removeFromParent();
}

} // namespace HalvoGameCommon::ZoduzUdodu
