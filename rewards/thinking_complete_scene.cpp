#include "rewards/thinking_complete_scene.h"

#include "app/app_controller.h"
#include "app/vesk_game_info_cc.h"
#include "engine/widgets/button.h"
#include "foundation/localization_manager.h"
#include "foundation/spine_util.h"
#include "gamekit/buttons/button_utility.h"
#include "gamekit/halvo_game_sound_manager.h"
#include "rewards/counter_flight.h"
#include "rewards/skeleton_steps.h"
#include "thinking/thinking_manager.h"
#include "ui/place.h"
#include "ui/text/line_label.h"

using HalvoGameCommon::HalvoGameSoundManager;

static const std::string kFolder = "Menu/thinking/";

static void playSound(const std::string& name)
{
    HalvoGameSoundManager::getInstance()->playEffectSound("Sounds/thinking/" + name + ".mp3");
}

static Skeleton* createStar(const std::string& name)
{
    return SpineUtil::createSkeletonAnimation(kFolder + name + ".json", kFolder + "think_star.atlas");
}

// Bonus stars are handed over in the menu.
static int getStarsToShow()
{
    const auto* manager = ThinkingManager::getInstance();
    return manager->getNumThinkingStars() - manager->bonusStars;
}

bool ThinkingCompleteScene::init(bool cleared)
{
    constexpr int kDim = 204, kFront = 10;
    if (!initOverlay(kDim)) return false;
    Size window = Director::getInstance()->getWinSize();
    card = place(this, Node::create(), {window.width / 2, window.height}, anchor::middle, kFront);
    card->setContentSize(window);

    addCounter();
    addStar();
    playSound(cleared ? "sfx_correct" : "sfx_incorrect");
    addButtons(cleared);
    return true;
}

// --- What it consists of

void ThinkingCompleteScene::addCounter()
{
    constexpr Vec2 kFromCorner{80, 72};
    constexpr float kFontSize = 56, kGap = 16;
    countLabel = createLineLabel(std::to_string(getStarsToShow()), kFontSize, Color::white);
    countLabel->setName("thinkingStars");
    counterIcon = Sprite::create(kFolder + "topbar_thinkstar.png");
    Size icon = counterIcon->getContentSize();
    Size size(countLabel->getContentSize().width + icon.width + kGap, icon.height);
    countLabel->changeText(std::to_string(getStarsToShow() - 1));

    Node* counter = place(this, Node::create(), Vec2(card->getContentSize()) - kFromCorner, anchor::topRight);
    counter->setContentSize(size);
    place(counter, counterIcon, Vec2(icon) / 2);
    place(counter, countLabel, {size.width, size.height / 2}, anchor::right);
}

void ThinkingCompleteScene::addStar()
{
    playThenLoop(place(card, createStar("star_popup"), getMiddle(card)), 0, "appear", "idle");
    playOnce(place(card, createStar("star_add"), getMiddle(card)), 0, "star_1",
             [this] { showUpdateThinkingStarAnimation(); });
}

void ThinkingCompleteScene::addButtons(bool cleared)
{
    constexpr float kAside = 304;
    const VeskGameInfoCC* game = ThinkingManager::getInstance()->getCurrentGameInfo();
    int level = ThinkingManager::getInstance()->getCurrentGameLevel();
    bool goesOn = game && (!cleared || level < game->totalLevels);

    addButton("secondary", "DONE", "", goesOn ? -kAside : 0, [this] { pressDone(); })->setName("done");
    if (!goesOn) return;
    auto next = [this, level] { playLevel(level + 1, "sfx_next"); };
    auto retry = [this, level] { playLevel(level, "sfx_tryagain"); };
    if (cleared)
        addButton("tertiary", "[think]nextlevel", "btn_arrow.png", kAside, next)->setName("next");
    else
        addButton("tertiary", "[think]retry", "btn_refresh.png", kAside, retry)->setName("retry");
}

Node* ThinkingCompleteScene::addButton(const std::string& kind, const std::string& textKey, const std::string& icon,
                                       float fromMiddle, std::function<void()> action)
{
    constexpr Size kSize{560, 200};
    constexpr float kHeight = 300, kFontSize = 64, kGap = 24, kWidestText = 390, kPressedScale = 0.94f;
    auto* button = Button::create(kFolder + "btn_" + kind + "_default.png", kFolder + "btn_" + kind + "_pressed.png");
    Size picture = button->getPictureSize();
    button->setScale9Enabled(true);
    button->setCapInsets({picture.width / 2, picture.height / 2, 1, 1});
    button->setContentSize(kSize);
    button->setTouchEventListener([](Widget* sender, TouchEvent event) {
        HalvoGameCommon::ButtonUtility::touchWidgetScale(sender, event, {}, kPressedScale);
    });
    button->setClickListener([action](Widget*) { action(); });

    Node* content = place(button, Node::create(), getMiddle(button));
    Node* last = place(content, createLineLabel(getAppText(textKey), kFontSize, Color::white, kWidestText),
                       {0, kSize.height / 2}, anchor::left);
    if (!icon.empty())
        last = place(content, Sprite::create(kFolder + icon), {last->getBoundingBox().maxX() + kGap, kSize.height / 2},
                     anchor::left);
    content->setContentSize({last->getBoundingBox().maxX(), kSize.height});
    return place(card, button, {getMiddle(card).x + fromMiddle, kHeight});
}

// --- The star

void ThinkingCompleteScene::onEnter()
{
    Node::onEnter();
    card->runAction(createDrop());
}

void ThinkingCompleteScene::showUpdateThinkingStarAnimation()
{
    constexpr Vec2 kAboveMiddle{0, 192};
    constexpr float kSeconds = 0.4f;
    Skeleton* star = place(card, createStar("star_bar"), getMiddle(card) + kAboveMiddle);
    star->setAnimation(0, "move", true);
    Vec2 counter = card->convertToNodeSpace(counterIcon->convertToWorldSpace(getMiddle(counterIcon)));
    star->runAction(act::sequence({createCounterFlight(star->getPosition(), counter, kSeconds), act::hide(),
                                   act::call([this] { updateThinkingStar(); })}));
    starBar = star;
}

void ThinkingCompleteScene::updateThinkingStar()
{
    HalvoGameSoundManager::getInstance()->playEffectSound("Sounds/UI_StarAdded.mp3");
    countLabel->changeText(std::to_string(getStarsToShow()));
}

// --- The ways on

bool ThinkingCompleteScene::leave(const std::string& sound)
{
    if (!acceptPress()) return false;
    if (starBar) starBar->stopAllActions();
    HalvoGameSoundManager::getInstance()->stopAllEffects();
    playSound(sound);
    return true;
}

void ThinkingCompleteScene::pressDone()
{
    if (leave("sfx_check")) AppController::getInstance()->handleGameComplete();
}

void ThinkingCompleteScene::playLevel(int level, const std::string& sound)
{
    if (!leave(sound)) return;
    AppController::getInstance()->handleGameReplayOrNext(ThinkingManager::getInstance()->getCurrentGameInfo(), level);
}
