/*
 * Shows how a thinking game ended, on a card that starts around the window's top edge and drops in
 * when the overlay is entered. The end of the star's first animation starts its flight to the
 * counter, and the landing raises the number there. The buttons all leave through one gate, which
 * stops that flight and the running sounds before the app controller takes over.
 */
#include "rewards/thinking_complete_scene.h"

#include "app/app_controller.h"
#include "app/vesk_game_info_cc.h"
#include "audio/halvo_game_sound_manager.h"
#include "engine/widgets/button.h"
#include "foundation/localization_manager.h"
#include "menus/titlebar.h"
#include "rewards/counter_flight.h"
#include "thinking/thinking_art.h"
#include "thinking/thinking_manager.h"
#include "thinking/thinking_star_counter.h"
#include "ui/place.h"
#include "ui/skeleton_steps.h"
#include "ui/text/line_label.h"

using HalvoGameCommon::HalvoGameSoundManager;

using namespace Thinking;

static Skeleton* createStar(const std::string& name)
{
    return createSkeleton(name, "think_star");
}

// Bonus stars are handed over in the menu.
static int getStarsToShow()
{
    const auto* manager = ThinkingManager::getInstance();
    return manager->getNumThinkingStars() - manager->bonusStars;
}

// The counter stands where the title bar shows the level.
static void hideLevel()
{
    Titlebar* bar = AppController::getInstance()->getTitlebar();
    // Does nothing when there is no title bar or it has no level child.
    if (Node* level = bar ? bar->getChildByName("level") : nullptr) level->setVisible(false);
}

bool ThinkingCompleteScene::init(bool cleared)
{
    constexpr int kDim = 204, kFront = 10;
    if (!initOverlay(kDim)) return false;
    Size window = Director::getInstance()->getWinSize();
    card_ = place(this, Node::create(), {window.width / 2, window.height}, anchor::middle, kFront);
    // The size has to be set before the star and the buttons are added, as both are placed from
    // the card's middle.
    card_->setContentSize(window);

    // The manager's number already holds this game's star. With 18 to show, the counter is given
    // 17 and 18, and updateThinkingStar brings it to 18 once the star has landed.
    counter_ = ThinkingStarCounter::addTo(this, getStarsToShow() - 1, getStarsToShow());
    hideLevel();
    addStar(cleared);
    playThinkingSound(cleared ? "sfx_correct" : "sfx_incorrect");
    addButtons(cleared);
    return true;
}

// --- What it consists of

void ThinkingCompleteScene::addStar(bool cleared)
{
    playThenLoop(place(card_, createStar(cleared ? "star_popup" : "star_popup_missed"), getMiddle(card_)), 0, "appear",
                 "idle");
    // This one is added whether the game was cleared or missed, so both outcomes lead to the
    // flight.
    playOnce(place(card_, createStar("star_add"), getMiddle(card_)), 0, "star_1",
             [this] { showUpdateThinkingStarAnimation(); });
}

void ThinkingCompleteScene::addButtons(bool cleared)
{
    constexpr float kAside = 304;
    const VeskGameInfoCC* game = ThinkingManager::getInstance()->getCurrentGameInfo();
    int level = ThinkingManager::getInstance()->getCurrentGameLevel();
    // A missed level can be tried again even if it is the last, while a cleared one needs a level
    // after it. With 10 levels, clearing the tenth leaves only DONE, and missing it still offers a
    // retry. Without game info there is only DONE.
    bool goesOn = game && (!cleared || level < game->totalLevels);

    // DONE stands in the middle when alone. Otherwise the two centres are 608 apart, which leaves
    // 48 between buttons 560 wide.
    addButton("secondary", "DONE", "", goesOn ? -kAside : 0, [this] { pressDone(); })->setName("done");
    if (!goesOn) return;
    auto next = [this, level] { playLevel(level + 1, "sfx_next"); };
    auto retry = [this, level] { playLevel(level, "sfx_tryagain"); };
    if (cleared)
        addButton("tertiary", "[think]nextlevel", "btn_arrow", kAside, next)->setName("next");
    else
        addButton("tertiary", "[think]retry", "btn_refresh", kAside, retry)->setName("retry");
}

Node* ThinkingCompleteScene::addButton(const std::string& kind, const std::string& textKey, const std::string& icon,
                                       float fromMiddle, std::function<void()> action)
{
    constexpr Size kSize{560, 200};
    constexpr float kHeight = 300, kFontSize = 64, kGap = 24, kWidestText = 390, kPressedScale = 0.94f;
    Button* button = createStretchedButton("btn_" + kind + "_default", "btn_" + kind + "_pressed", kSize);
    shrinkWhilePressed(button, kPressedScale, std::move(action));

    Node* content = place(button, Node::create(), getMiddle(button));
    Node* last = place(content, createLineLabel(getAppText(textKey), kFontSize, Color::white, kWidestText),
                       {0, kSize.height / 2}, anchor::left);
    if (!icon.empty())
        last =
            place(content, createPicture(icon), {last->getBoundingBox().maxX() + kGap, kSize.height / 2}, anchor::left);
    // The width is known only after the text and the optional icon are in place. A text 300 wide
    // and an icon 60 wide give 300 + 24 + 60 = 384, so the two are centred on the button as one
    // piece.
    content->setContentSize({last->getBoundingBox().maxX(), kSize.height});
    return place(card_, button, {getMiddle(card_).x + fromMiddle, kHeight});
}

// --- The star

void ThinkingCompleteScene::onEnter()
{
    Node::onEnter();
    card_->runAction(createDrop());
}

void ThinkingCompleteScene::showUpdateThinkingStarAnimation()
{
    constexpr Vec2 kAboveMiddle{0, 192};
    constexpr float kSeconds = 0.4f;
    Skeleton* star = place(card_, createStar("star_bar"), getMiddle(card_) + kAboveMiddle);
    star->setAnimation(0, "move", true);
    // The star is a child of the card, so the counter's place is converted into the card's
    // coordinates. This happens once, as the flight begins: if the card moved afterwards, the star
    // would miss the counter.
    Vec2 target = card_->convertToNodeSpace(counter_->getStarInWorld());
    star->runAction(act::sequence({createCounterFlight(star->getPosition(), target, kSeconds), act::hide(),
                                   act::call([this] { updateThinkingStar(); })}));
    // Kept so that leave can stop the flight. The star is hidden at the end and not removed, so
    // the pointer stays good after the landing.
    starBar_ = star;
}

void ThinkingCompleteScene::updateThinkingStar()
{
    HalvoGameSoundManager::getInstance()->playEffectSound("Sounds/UI_StarAdded.mp3");
    counter_->show(getStarsToShow());
}

// --- The ways on

bool ThinkingCompleteScene::leave(const std::string& sound)
{
    // A refused press ends here, with no sound and no change of scene.
    if (!acceptPress()) return false;
    // Also cancels the call at the end of the flight, so the counter doesn't change and its sound
    // doesn't play while the screen is being left.
    if (starBar_) starBar_->stopAllActions();
    // Comes before the new sound, which it could otherwise cut off.
    HalvoGameSoundManager::getInstance()->stopAllEffects();
    playThinkingSound(sound);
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
