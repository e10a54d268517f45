#include "games/boards/hundreds_board/puzzle_object.h"

#include "gamekit/stagecraft.h"
#include "games/boards/hundreds_board/hundreds_problems.h"

namespace HalvoGameCommon::HundredsBoard
{

using namespace Stagecraft;

static constexpr Size kTile{122, 128};
static constexpr Vec2 kLifted{2.508132f, 2.3903897f};

bool PuzzleObject::init(int number, Vec2 home, bool covered)
{
    number_ = number;
    home_ = home;
    covered_ = covered;
    setName("tile" + std::to_string(number));
    setContentSize(kTile);
    showFace();
    popIn();
    return Draggable::init();
}

// The bright faces are drawn twice as fine, since they are seen large.
void PuzzleObject::showFace()
{
    constexpr Color kPale{182, 234, 255}, kDeep{3, 79, 161};
    std::string look = hinted_ || right_ ? "hint" : selected_ ? "selected" : "inactive";
    bool isBright = look != "inactive";
    float fine = isBright ? 2 : 1;

    removeAllChildren();
    Sprite* face = addSprite(this, "hundredgame_numberblock_" + look + ".png", getMiddle(this));
    face->setName(look);
    face->setScale(1 / fine);
    Size box{0.8f * fine * kTile.width, 0.8f * fine * kTile.height};
    float size = (number_ == kHighest ? 55 : 62) * fine;
    place(face, createCaption(std::to_string(number_), size, isBright ? kDeep : kPale, box), getMiddle(face));
    if (covered_) addSprite(this, "enactive_cover.png", getMiddle(this));
}

void PuzzleObject::popIn()
{
    setScale(0.1f);
    runSteps(this, {act::scaleTo(0.1f, 0.3f), act::scaleTo(0.1f, 0.6f), act::scaleTo(0.1f, 1)});
}

void PuzzleObject::toggle()
{
    selected_ = toggled_ = !toggled_;
    playEffect(toggled_ ? "turn_off.mp3" : "turn_on.mp3");
    showFace();
}

void PuzzleObject::lift()
{
    if (isAway_) return;
    isAway_ = selected_ = true;
    stopAllActions();
    setScale(kLifted.x, kLifted.y);
    showFace();
}

void PuzzleObject::setHinted(bool hinted)
{
    hinted_ = hinted;
    showFace();
}

void PuzzleObject::showRight()
{
    right_ = true;
    showFace();
}

void PuzzleObject::lieDown()
{
    selected_ = false;
    showFace();
}

void PuzzleObject::returnToBase()
{
    if (!isAway_) return;
    stopAllActions();
    lieDown();
    runSteps(this, {act::scaleTo(0.01f, 1), act::moveTo(0.15f, home_), act::call([this] { isAway_ = false; })});
}

void PuzzleObject::shakeAndFall(std::function<void()> hasFallen)
{
    constexpr float kFall = 1152;
    std::vector<Action*> shake;
    for (float turn : {10.f, -10.f, 6.5f, -6.5f, 10.f, -10.f, 6.5f, -6.5f, 0.f})
        shake.push_back(act::rotateTo(0.05f, turn));
    auto sound = [](const char* name) { return act::call([name] { playEffect(name); }); };
    auto reappear = [this] {
        isAway_ = false;
        lieDown();
        popIn();
    };
    stopAllActions();
    runSteps(this, {act::delay(0.1f), sound("glass_shaking.mp3"), act::sequence(shake), act::moveBy(0.3f, {0, -kFall}),
                    sound("frame_drop.mp3"), act::call(std::move(hasFallen)), act::delay(1), act::place(home_),
                    sound("turn_on.mp3"), act::call(reappear)});
}

} // namespace HalvoGameCommon::HundredsBoard
