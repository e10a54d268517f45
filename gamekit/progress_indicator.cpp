#include "gamekit/progress_indicator.h"

#include "audio/halvo_game_sound_manager.h"
#include "ui/run_after.h"

namespace HalvoGameCommon
{

constexpr Size kBall{35, 34};
constexpr float kGap = 8;

bool ProgressIndicator::init()
{
    if (!Widget::init()) return false;
    setAnchorPoint({0.5f, 0.5f});
    setContentSize({0, kBall.height});
    return true;
}

Vec2 ProgressIndicator::getBallPosition(int problem) const
{
    return {kBall.width / 2 + float(problem - 1) * (kBall.width + kGap), kBall.height / 2};
}

void ProgressIndicator::setMax(int problems)
{
    removeAllChildren();
    balls_.clear();
    for (int problem = 1; problem <= problems; ++problem) {
        auto* ball = balls_.emplace_back(Sprite::create("Menu/Titlebar/ingame_image_topbar_progress_before.png"));
        ball->setPosition(getBallPosition(problem));
        addChild(ball);
    }
    setContentSize({getBallPosition(problems).x + kBall.width / 2, kBall.height});
}

void ProgressIndicator::setCurrent(int problem, bool solved)
{
    if (solved && starsFly_ && problem >= 1)
        successAnimation(problem);
    else
        updateBalls(problem, solved);
}

void ProgressIndicator::updateBalls(int problem, bool solved)
{
    if (problem < 1) return;
    for (int i = 1; i <= int(balls_.size()); ++i) {
        if (solved && i > problem) break; // the next one may be at hand already
        std::string look = i < problem || solved ? "complete" : i == problem ? "doing" : "before";
        balls_[size_t(i - 1)]->setTexture("Menu/Titlebar/ingame_image_topbar_progress_" + look + ".png");
    }
}

// --- A star flies in from below and throws small ones

static Node* createSmallStar(Node* star, float delay)
{
    auto* small = Sprite::create("Menu/reaction/common_effect_successelement01.png");
    small->setVisible(false);
    auto jump = [small, star] {
        small->setPosition(star->getPosition() + Vec2(float(randomInt(-100, 100)), float(randomInt(-100, 0))));
        small->setVisible(true);
    };
    Vec2 way(float(randomInt(-400, 400)), float(randomInt(-800, -600)));
    small->runAction(act::sequence(
        {act::delay(delay), act::call(jump),
         act::spawn({act::moveBy(0.4f, way), act::sequence({act::delay(0.3f), act::scaleTo(0.1f, 0)})})}));
    return small;
}

static Node* createFlash(Vec2 place)
{
    auto playSound = [] { HalvoGameSoundManager::getInstance()->playEffectSound("Sounds/UI_StarAdded.mp3"); };
    auto* flash = Sprite::create("Menu/menu_ui/common_effect_successelement_forProgressBar.png");
    flash->setPosition(place);
    flash->setScale(0);
    flash->runAction(
        act::sequence({act::delay(0.8f), act::call(playSound), act::scaleTo(0.3f, 1), act::fadeOut(0.3f)}));
    return flash;
}

void ProgressIndicator::successAnimation(int problem)
{
    Size window = Director::getInstance()->getWinSize();
    Vec2 start(randomFloat(0, window.width), -100), end = convertToWorldSpace(getBallPosition(problem));
    // The way bends far to one side.
    Vec2 bend(start.x + (start.x < window.width / 2 ? 1 : -1) * randomFloat(500, window.width / 2 + 500),
              randomFloat(700, window.height));

    auto* flight = Node::create();
    auto* star = Sprite::create("Menu/reaction/common_effect_successelement01.png");
    star->setScale(3);
    star->setPosition(start);
    star->runAction(act::spawn({act::bezierTo(0.7f, bend, bend, end), act::rotateBy(0.7f, 216),
                                act::sequence({act::delay(0.5f), act::scaleTo(0.3f, 0)})}));
    flight->addChild(star);
    int smallStars = 30 + std::min(15 * problem, 90);
    for (int i = 0; i < smallStars; ++i) flight->addChild(createSmallStar(star, 0.8f * float(i) / float(smallStars)));
    flight->addChild(createFlash(end));
    constexpr float kFlight = 1.5f;
    flight->runAction(act::sequence({act::delay(kFlight), act::removeSelf()}));
    constexpr int kOverAll = 2147483647;
    Director::getInstance()->getRunningScene()->addChild(flight, kOverAll);
    HalvoGameSoundManager::getInstance()->playEffectSound("Sounds/UI_Star_Collected.mp3");

    runAfter(this, kFlight, [=, this] { updateBalls(problem, true); });
}

} // namespace HalvoGameCommon
