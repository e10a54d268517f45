/*
 * Draws one stop of the unit map and starts what it stands for. drawWithItem comes first: it
 * stores the item and puts up a still picture, and for a game also the thumbnail that the later
 * states rely on. setState then replaces the look with an animated spot, which a monster gets
 * right away. A tap goes through the button to startGame or startMonster, and both set the daily
 * mode before they hand over to the app.
 */
#include "daily/space.h"

#include "app/app_controller.h"
#include "app/game_manager_cc.h"
#include "audio/game_sound_manager.h"
#include "audio/play_sound.h"
#include "foundation/language_manager.h"
#include "foundation/spine_util.h"
#include "foundation/vesk_util.h"
#include "rewards/missions/stone_parts.h"
#include "tables/monster_collection_cc.h"
#include "ui/buttons/vesk_push_button.h"
#include "ui/place.h"
#include "ui/run_after.h"
#include "ui/skeleton_steps.h"

namespace Daily
{
namespace
{
using ItemStatus = DailyV2Manager::ItemStatus;

enum { kSpotZ, kThumbnailZ, kFrontZ };
constexpr Vec2 kThumbnail{0, 120};
constexpr Size kMonsterArea{300, 300};
constexpr float kMarkDelay = 1.15f; // with the sound of the star

Skeleton* createSpot(const std::string& name)
{
    return createSkeleton("unitmap/unitmap_spot_" + name, "unitmap/dailymap_ani");
}
} // namespace

void Space::drawWithItem(const DailyV2Manager::Item& shown, int colorNumber)
{
    item_ = shown;
    skinName_ = getSkinName(colorNumber);
    bool cleared = item_.status == ItemStatus::Cleared;
    // A special stop of colour 2 that is not cleared uses "space-green-inactive-special". Colour 0
    // never gets the "-special" ending.
    look_ = createPicture("space-" + getColorName(colorNumber) + (cleared ? "-cleared" : "-inactive") +
                          (item_.isSpecial && colorNumber != 0 ? "-special" : ""));
    addChild(look_, kSpotZ);

    if (isMonster()) {
        // This takes the still picture away again at once. It has to be added all the same, as
        // setState removes look_ without checking it.
        setState(SpotIdle);
    } else {
        thumbnail_ = stone::createThumbnail(GameManagerCC::shared()->getGameInfo(item_.gameName));
        place(this, thumbnail_, kThumbnail, anchor::middle, kThumbnailZ)->setVisible(cleared);
    }
    if (cleared) {
        front_ = place(this, stone::createClearedMark(), kThumbnail, anchor::middle, kFrontZ);
        place(front_, createPicture("image-new-minigame-thumbnail-volume-effect"), getMiddle(front_), anchor::middle,
              -1);
    }
    // Comes last because the button of a game is sized by the thumbnail and placed on it.
    if (item_.status == ItemStatus::Active) addButton();
}

// On a game the button is a child of the thumbnail and so travels with it when the spot moves; a
// monster has no thumbnail and gets a fixed area. A press shrinks the whole stop, not just the
// button.
void Space::addButton()
{
    auto* button = VeskPushButton::create();
    button->setName("stop");
    button->pressBeganBlock = [this] { runAction(act::scaleTo(0.2f, 0.85f)); };
    button->pressEndedBlock = [this] { runAction(act::scaleTo(0.2f, 1)); };
    if (isMonster()) {
        button->drawWithBlank(kMonsterArea, [](std::string) { startMonster(); });
        place(this, button, {});
    } else {
        button->drawWithBlank(thumbnail_->getContentSize(), [this](std::string) { startGame(); });
        place(thumbnail_, button, getMiddle(thumbnail_));
    }
}

// Touches of the whole scene are off during the 0.2 seconds, so that a second tap cannot start
// another game. They are turned on again before the game starts, or the map would stay deaf if the
// child came back to it.
void Space::startGame()
{
    if (!LanguageManager::getInstance()->isEn()) GameSoundManager::shared()->playGeneralSelectEffect();
    VeskUtil::setTouchEnabledAll(getScene(), false);
    runAfter(this, 0.2f, [this] {
        VeskUtil::setTouchEnabledAll(getScene(), true);
        auto* app = AppController::getInstance();
        app->setCurrentGameMode(GameModeEnum::daily);
        app->startGame(item_.gameName, item_.level);
    });
}

void Space::startMonster()
{
    // Taken from the plan and not from an item, so this works without a Space. An id that the
    // collection does not know leaves the map as it is.
    const std::string& id = DailyV2Manager::getInstance()->currentUnit.monsterId;
    auto* monster = MonsterCollectionCC::sharedCollection()->getFirstMonsterInformationCC(id);
    if (!monster) return;
    auto* app = AppController::getInstance();
    app->setCurrentGameMode(GameModeEnum::daily);
    app->startMonsterGame(monster);
}

// front_ is emptied as it is removed, since a monster spot sets no new one and a later call would
// remove it twice. look_ needs no such care: both branches give it a new node.
void Space::setState(State state)
{
    look_->removeFromParent();
    if (front_) std::exchange(front_, nullptr)->removeFromParent();
    isMonster() ? showMonsterSpot(state) : showGameSpot(state);
}

// Opening and open play "enable", the other states "idle". A trophy captured often adds a 2, as in
// "idle2"; the uncaught monster has no such variant and takes the colour skin instead.
void Space::showMonsterSpot(State state)
{
    bool trophy = !item_.isMonsterUncaught;
    Skeleton* spot = createSpot(trophy ? "trophy" : "m");
    if (!trophy) spot->setSkin(skinName_);
    std::string animation = state == SpotOpening || state == SpotOpen ? "enable" : "idle";
    spot->setAnimation(0, animation + (trophy && item_.isCapturedOften ? "2" : ""), true);
    addChild(look_ = spot, kSpotZ);

    if (state != SpotOpening) return;
    // The two sounds come at 0.7 and 3 seconds for a trophy, at 1 and 3 for an uncaught monster.
    for (float seconds : {trophy ? 0.7f : 1.f, 3.f})
        runAfter(this, seconds, [] { playSound("UISounds/sfx_star_click.mp3"); });
}

// Needs the thumbnail, so it is for games only. The spot lies behind the thumbnail and the depth
// piece over it, and both get the same animation to stay in step. Opening and clearing play the
// change once before its loop; the other states go straight to the loop.
void Space::showGameSpot(State state)
{
    Skeleton *spot = createSpot(item_.isSpecial ? "s" : "n"), *depth = createSpot("depth");
    spot->setSkin(skinName_);
    addChild(look_ = spot, kSpotZ);
    addChild(front_ = depth, kFrontZ);

    std::string change = state == SpotOpening || state == SpotOpen ? "enable" : "clear";
    for (Skeleton* each : {spot, depth}) {
        if (state == SpotOpening || state == SpotClearing)
            playThenLoop(each, 0, change, change + "_loop");
        else
            each->setAnimation(0, change + "_loop", true);
    }
    if (change == "clear") {
        Node* mark = place(thumbnail_, stone::createClearedMark(), getMiddle(thumbnail_));
        // On a cleared stop the mark is there at once, and the delayed show changes nothing. While
        // clearing it stays hidden for 1.15 seconds.
        mark->setVisible(state == SpotCleared);
        mark->runAction(act::sequence({act::delay(kMarkDelay), act::show()}));
    }
    thumbnail_->setVisible(false);
    SpineUtil::runActionNodeWithBone(spot, "attachpoint_img", thumbnail_, {}, 0, true); // the spot sways for good
}

} // namespace Daily
