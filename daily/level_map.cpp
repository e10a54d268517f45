/*
 * Shows one daily level as an island of unit tiles and lets the user go to neighbouring levels or
 * into a unit. init settles the level and builds the lasting parts, while drawIsland and drawLevel
 * build what changes with the level, so move can call them again after a slide. On entering,
 * drawEffect takes the result of the last monster from the manager, plays it on its tile, and
 * leads on to the next unit or to a level-up. Touches are locked by a count, holds_, which lets
 * several overlapping effects each hold them for their own time.
 */
#include "daily/level_map.h"

#include <ranges>

#include "app/app_controller.h"
#include "audio/game_sound_manager.h"
#include "audio/music_manager_cc.h"
#include "audio/play_sound.h"
#include "daily/island_layout.h"
#include "daily/notification.h"
#include "daily/shortcuts.h"
#include "daily/tile.h"
#include "daily/unit_map.h"
#include "foundation/app_kvs_manager.h"
#include "foundation/language_manager.h"
#include "foundation/vesk_analytics.h"
#include "foundation/vesk_font_manager.h"
#include "foundation/vesk_util.h"
#include "gamekit/guides/click_hand.h"
#include "menus/bars/title_bar2.h"
#include "ui/buttons/vesk_push_button.h"
#include "ui/phone_scale.h"
#include "ui/place.h"
#include "ui/run_after.h"
#include "ui/text/line_label.h"
#include "users/user_manager_cc.h"

namespace Daily
{
namespace
{
// Tiles are ordered by height inside the island node, so their values do not compete with these.
enum { kIslandZ = 1, kHeadingZ = 2000, kLightZ, kDebugZ, kHandZ };
constexpr float kTitleY = 1268, kArrowGap = 72, kIslandDrop = 180, kLightDrop = 50, kDecoWay = 400;
constexpr Vec2 kHandOnTile{30, 50};
constexpr float kRevealSeconds = 1.7f, kMoment = 0.5f;

struct Look {
    Color background, title;
};

Look getLook(int level)
{
    constexpr Look kLooks[] = {{{44, 150, 242}, {212, 235, 255}},
                               {{104, 168, 66}, {233, 255, 219}},
                               {{232, 157, 7}, {255, 247, 219}},
                               {{217, 110, 72}, {255, 233, 207}},
                               {{130, 75, 244}, {212, 235, 255}}};
    return kLooks[getColorNumber(level) - 1];
}

std::string getSpotLightPath(int level)
{
    int color = getColorNumber(level);
    return getPicturePath("image-level-map-bg-" + (color == 1 ? "" : getColorName(color) + "-") + "spot-light");
}

DailyV2Manager* plan()
{
    return DailyV2Manager::getInstance();
}

// At least 1, also for a user who has no level yet.
int getOwnLevel()
{
    return std::max(1, UserManagerCC::getInstance()->getDailyLevel());
}
} // namespace

Scene* LevelMap::createScene(int level)
{
    return createSceneWith(make<LevelMap>(level), "LevelMap");
}

bool LevelMap::init(int level)
{
    if (!VeskLayer::init()) return false;
    int browsed = AppKVSManager::getDailyLevelTemporary();
    // Level 0 asks for the level last browsed, but no higher than the user's own: browsed 5 with
    // own level 3 opens 3. A level passed in explicitly is only held to the range that exists.
    if (level == 0) level = browsed >= 1 ? std::min(browsed, getOwnLevel()) : getOwnLevel();
    shownLevel_ = std::clamp(level, 1, DailyV2Manager::getMaxLevel());
    visibleSize_ = Director::getInstance()->getWinSize();

    background_ = ColorLayer::create(getLook(shownLevel_).background);
    addChild(background_);
    backgroundPicture_ =
        place(background_, Sprite::create(getSpotLightPath(shownLevel_)), {visibleSize_.width / 2, 0}, anchor::bottom);
    Skeleton* light = createSkeleton("levelmap/daiymap_bg_lightfx", "levelmap/levelmap_ani");
    light->setAnimation(0, "always", true);
    lightEffect_ = place(this, light, Vec2(visibleSize_) / 2 - Vec2(0, kLightDrop), anchor::middle, kLightZ);

    auto* clickHand = HalvoGameCommon::ClickHand::create();
    clickHand->startAnimation();
    clickHand->setVisible(false);
    addChild(hand_ = clickHand, kHandZ, "hand");

    // Must exist before drawLevel, which writes the progress into its label.
    titleBar_ = TitleBar2::create();
    titleBar_->drawWithState(TitleBar2::DailyLevelMap, [this] { backKeyPressed(); });
    addChild(titleBar_);

    drawIsland(0);
    drawLevel();
    if (AppController::getInstance()->showDebug()) drawDebugUI();
    return true;
}

void LevelMap::onEnter()
{
    VeskLayer::onEnter();
    drawEffect();
}

void LevelMap::onEnterTransitionDidFinish()
{
    VeskLayer::onEnterTransitionDidFinish();
    MusicManagerCC::getInstance()->playBGM(BGMTypeEnum::daily);
    // Waits for the transition to end, so that the slide is seen in full.
    decoIn();
}

void LevelMap::onExit()
{
    VeskLayer::onExit();
    AppController::getInstance()->uncache(this, false);
}

void LevelMap::backKeyPressed()
{
    // The back key does not go through the touch switch, so it checks the count itself.
    if (holds_ == 0) AppController::getInstance()->openMainMenu();
}

// Locks touches for a time. Holds may overlap: with one of 0.7 and one of 2 seconds begun
// together, the first to end brings the count from 2 to 1, and only the second turns touches on
// again.
void LevelMap::holdTouches(float seconds)
{
    ++holds_;
    VeskUtil::setTouchEnabledAll(this, false);
    runAfter(this, seconds, [this] {
        if (--holds_ == 0) VeskUtil::setTouchEnabledAll(this, true);
    });
}

// --- A level

void LevelMap::drawIsland(float xOffset)
{
    plan()->showLevel(shownLevel_);
    std::vector<Unit> units = plan()->getUnitV(shownLevel_);
    // The tutorial unit, at index 0, gets a tile only on the level that is meant for the tutorial.
    int first = shownLevel_ == plan()->dailyLevelForTutorial() ? 0 : 1;
    // move passes an offset of whole screen widths, so that the new island starts out of sight.
    island_ = place(background_, Node::create(), Vec2(visibleSize_) / 2 + Vec2(xOffset, -kIslandDrop), {}, kIslandZ);
    tiles_.clear();
    for (Vec2 position : getIslandLayout(shownLevel_, first, int(units.size()) - 1)) {
        // The number of tiles so far is also the index of the current position, which is why
        // tiles_ is cleared first. With first at 1, the first position gets units[1]. Units beyond
        // the layout's end get no tile.
        const Unit& unit = units[size_t(first) + tiles_.size()];
        Tile* tile = Tile::create();
        tile->drawWithUnit(unit, shownLevel_ == getOwnLevel(), [this, unit] { tileTapped(unit); });
        // Lower tiles get a higher order and so overlap those behind them.
        tiles_.push_back(place(island_, tile, position, anchor::middle, int(-position.y)));
    }
}

void LevelMap::drawLevel()
{
    auto createTitle = [this](Color color) {
        return createLineLabel(getLevelTitle(shownLevel_), 100, color, 0,
                               VeskFontManager::getInstance()->getVeskSemiBoldFontName());
    };
    auto* language = LanguageManager::getInstance();
    float rim = language->isKo() || language->isJa() || language->isZh() ? 2 : 4;

    heading_ = place(background_, Node::create(), {visibleSize_.width / 2, kTitleY}, {}, kHeadingZ);
    // The white copy goes in first and the tinted one sits a little lower, which leaves a white
    // edge along the top of the letters.
    Node* title = place(heading_, createTitle(Color::white), {});
    place(heading_, createTitle(getLook(shownLevel_).title), {0, -rim});
    drawNavigation(title);
    titleBar_->extensionLabel->changeText(plan()->progressText);
}

void LevelMap::drawNavigation(Node* title)
{
    auto addArrow = [this, title](int step, bool enabled) {
        std::string side = step < 0 ? "left" : "right";
        Sprite* arrow = createPicture("btn-level-" + side + (enabled ? "-enabled" : "-disabled"));
        place(heading_, arrow, {float(step) * (title->getContentSize().width / 2 + kArrowGap), 0},
              step < 0 ? anchor::right : anchor::left);
        auto* button = VeskPushButton::create();
        button->setName(side);
        button->drawWithBlank(arrow->getContentSize(), [=, this](std::string) {
            // A disabled arrow keeps its button, which then does nothing.
            if (!enabled) return;
            VeskAnalytics::trackEvent(step < 0 ? "vmLevelmapTouchPrev" : "vmLevelmapTouchNext",
                                      ValueMap{{"targetLevel", Value(shownLevel_ + step)}});
            move(shownLevel_ + step);
        });
        place(arrow, button, getMiddle(arrow));
    };
    // Looks at all units of the level, including a tutorial unit that has no tile.
    bool complete = std::ranges::all_of(plan()->getUnitV(shownLevel_),
                                        [](const Unit& unit) { return unit.status == UnitStatus::Captured; });
    addArrow(-1, shownLevel_ > 1);
    // The next level opens once this one is complete, or if the user is already past it. With own
    // level 3, level 2 always leads on, but level 3 only when each of its units is captured.
    addArrow(1, shownLevel_ < DailyV2Manager::getMaxLevel() && (complete || shownLevel_ < getOwnLevel()));
}

void LevelMap::decoIn()
{
    // Narrow screens have no room for the pieces. The second test keeps a repeated call from
    // adding another pair.
    if (isNarrowScreen() || decoLeft_) return;
    auto slideIn = [this](const std::string& side, float x, Vec2 corner, float way) {
        Sprite* deco = createPicture("level-map-deco-" + side + "-" + getColorName(getColorNumber(shownLevel_)));
        // Starts 400 outside its resting place and at 0.8 of its size; the two actions below bring
        // it to x and full size together.
        place(background_, deco, {x - way, 0}, corner)->setScale(0.8f);
        deco->runAction(ease::in(act::spawn({act::moveBy(0.3f, {way, 0}), act::scaleTo(0.3f, 1)}), 5));
        return deco;
    };
    decoLeft_ = slideIn("left", 0, anchor::bottomLeft, kDecoWay);
    decoRight_ = slideIn("right", visibleSize_.width, anchor::bottomRight, -kDecoWay);
}

void LevelMap::decoOut()
{
    if (!decoLeft_) return;
    auto slideOut = [](Sprite*& deco, Action* slide) {
        // The member is cleared at once, while the old piece is still sliding and will remove
        // itself. This lets decoIn bring in a new pair without waiting.
        std::exchange(deco, nullptr)->runAction(act::sequence({slide, act::delay(0.02f), act::removeSelf()}));
    };
    slideOut(decoLeft_, ease::out(act::moveBy(0.1f, {-kDecoWay, 0}), 5));
    slideOut(decoRight_, ease::in(act::moveBy(0.1f, {kDecoWay, 0}), 5));
}

// Slides from the shown level to another. The new island is drawn beside the old one and both
// travel together; the heading, light and hand are hidden meanwhile and come back at the end.
void LevelMap::move(int level)
{
    constexpr float kSeconds = 0.7f;
    // Taken before shownLevel_ changes. Going from 2 to 3 on a screen 2048 wide gives 2048: the
    // new island starts that far right and both move left by it. Going back, the sign turns and it
    // comes from the left.
    float way = visibleSize_.width * float(level - shownLevel_);
    // Remembered so that a map opened later with level 0 returns here.
    AppKVSManager::setDailyLevelTemporary(level);
    GameSoundManager::shared()->playGeneralSelectEffect();
    decoOut();
    for (Node* node : std::initializer_list<Node*>{hand_, backgroundPicture_, lightEffect_, heading_})
        node->setVisible(false);
    // Swapped while the picture is hidden, so the change is not seen.
    backgroundPicture_->setTexture(getSpotLightPath(level));

    // Kept apart because drawIsland overwrites island_ and tiles_. Its pending actions have to be
    // stopped before the slide is started on it, or the slide would be stopped too.
    Node* oldIsland = island_;
    oldIsland->stopAllActions(); // what it was about to show
    shownLevel_ = level;
    drawIsland(way);
    holdTouches(kSeconds);
    for (Node* each : {oldIsland, island_}) each->runAction(ease::inOut(act::moveBy(kSeconds, {-way, 0}), 3));
    background_->runAction(act::tintTo(kSeconds, getLook(level).background));
    runAfter(this, 0.4f, [this] { decoIn(); });
    // The heading is rebuilt only now, as its arrows depend on the new level. The result was used
    // up on entering, so drawEffect here only points at a unit or levels up.
    runAfter(this, kSeconds, [this, oldIsland] {
        oldIsland->removeFromParent();
        heading_->removeFromParent();
        backgroundPicture_->setVisible(true);
        lightEffect_->setVisible(true);
        drawLevel();
        drawEffect();
    });
}

void LevelMap::drawDebugUI()
{
    Node* button = createDebugButton("Capture All", Color::white, [this] {
        for (const Unit& unit : plan()->getUnitV(shownLevel_)) {
            if (unit.status == UnitStatus::Captured) continue;
            plan()->currentUnit = unit;
            endUnitUnplayed(true);
        }
        uploadProgress();
        // Cleared so that the new scene does not play a result for units that were never played.
        plan()->monsterResult = 0;
        AppController::getInstance()->replaceScene([level = shownLevel_] { return createScene(level); });
    });
    place(background_, button, {100, 100}, anchor::left, kDebugZ);
}

// --- Into a unit

void LevelMap::tileTapped(const Unit& unit)
{
    // From the third capture on, the user is asked before the unit opens again.
    constexpr int kCaughtOften = 3;
    if (unit.successCount < kCaughtOften) return openUnit(unit);
    Notification::show(this, Notification::TryAgain, [this, unit] { openUnit(unit); });
}

void LevelMap::openUnit(const Unit& unit)
{
    // This hold is never released, since the scene is about to be replaced; it blocks the back key
    // as well.
    ++holds_; // until the unit's own map has come
    VeskUtil::setTouchEnabledAll(this, false);
    playSound("CommonSounds/counting-zipped.mp3");
    VeskAnalytics::trackEvent(
        "vmLevelmapTouchUnit",
        ValueMap{{"level", Value(unit.level)}, {"unitNo", Value(unit.index)}, {"unitName", Value(unit.unitId)}});
    // Comes before the unit's map is created, which happens 0.2 seconds later.
    plan()->prepareToMoveUnitMap(shownLevel_, unit);
    runAfter(this, 0.2f, [] {
        AppController::getInstance()->replaceScene([] { return UnitMap::createScene(UnitMap::BackToLevelMap); });
    });
}

// --- Back from a monster

void LevelMap::drawEffect()
{
    // Reading the result also clears it, so it plays once and not again on the next entry or move.
    int result = std::exchange(plan()->monsterResult, 0);
    Tile* played = nullptr;
    for (Tile* tile : tiles_) {
        const Unit& unit = tile->getUnit();
        // Replaces the manager's copy with the tile's, which was read afresh when the island was
        // drawn.
        if (unit.monsterId == plan()->currentUnit.monsterId) plan()->currentUnit = unit;
        if (result != 0 && unit.monsterId == plan()->monsterResultId) played = tile;
    }
    bool levelsUp = shownLevel_ == getOwnLevel() && plan()->haveToLevelUp();
    // With nothing to play back, the level-up follows after a moment, or the hand appears at once.
    if (!played) return levelsUp ? levelUp(kMoment) : pointAtNextUnit(0);

    const Unit& unit = played->getUnit();
    // A result of 1 is a capture; any other except 0 shows as a miss.
    bool captured = result == 1;
    played->setState(captured ? Tile::Capture : Tile::Miss);
    // Only the first capture of a unit is logged and gets the sound.
    if (captured && unit.successCount == 1) {
        logCapture(unit);
        runAfter(this, 0, [] { playSound("UISounds/appearTile.mp3"); });
    }
    float showSeconds = captured ? 3 : 1;
    unlockNextUnit(unit, showSeconds);
    // The hand waits until the next tile has been revealed: 3 + 1.7 = 4.7 seconds after a capture,
    // 2.7 after a miss.
    levelsUp ? levelUp(showSeconds) : pointAtNextUnit(showSeconds + kRevealSeconds);
}

void LevelMap::logCapture(const Unit& unit) const
{
    std::vector<std::string> all, captured;
    for (const Tile* tile : tiles_) {
        all.push_back(tile->getUnit().monsterId);
        // The unit just captured already counts here, as its successCount is 1 by now.
        if (tile->getUnit().successCount > 0) captured.push_back(all.back());
    }
    VeskAnalytics::trackEvent("vmDailyMonsterStatus",
                              ValueMap{{"level", Value(shownLevel_)},
                                       {"justCaptured", Value(unit.monsterId)},
                                       {"captured", Value(VeskUtil::getJoinString(captured, "|"))},
                                       {"all", Value(VeskUtil::getJoinString(all, "|"))}});
}

void LevelMap::unlockNextUnit(const Unit& played, float delay)
{
    // Only a unit's very first result, good or bad, can reveal another. Later ones just hold
    // touches while the effect plays.
    if (played.successCount + played.failCount != 1) return holdTouches(2);
    // Searches from the end, so the furthest open unit is the one revealed. If none is open,
    // nothing happens and touches are not held.
    for (Tile* tile : tiles_ | std::views::reverse) {
        if (tile->getUnit().status != UnitStatus::Open) continue;
        holdTouches(delay + (shownLevel_ == getOwnLevel() ? kRevealSeconds : 0));
        // Shown plain at first, so that its activation can be seen once the played tile's effect
        // is over.
        tile->setState(Tile::Plain);
        // Runs on the island and not on the layer, so move can cancel it together with the
        // island's other actions.
        return runAfter(island_, delay, [tile] { tile->setState(Tile::Activate); });
    }
}

Tile* LevelMap::findNextUnit() const
{
    // A unit counts as next if it is open or carries the first-missed mark; the furthest such tile
    // wins.
    for (Tile* tile : tiles_ | std::views::reverse)
        if (tile->getUnit().status == UnitStatus::Open || tile->getUnit().isFirstMissed) return tile;
    return nullptr;
}

void LevelMap::pointAtNextUnit(float delay)
{
    Tile* tile = shownLevel_ == getOwnLevel() ? findNextUnit() : nullptr;
    if (!tile) return;
    // Also tied to the island, so that the hand does not turn up after a move to another level.
    runAfter(island_, delay, [this, tile] {
        // The hand is a child of the layer, so the tile's place within the island is added to the
        // island's own.
        hand_->setPosition(island_->getPosition() + tile->getPosition() + kHandOnTile);
        hand_->setVisible(true);
    });
}

void LevelMap::levelUp(float delay)
{
    auto goOn = [this] {
        holdTouches(kMoment);
        // The own level is read only when the move starts, because at the time of the call it
        // still equals the shown one.
        runAfter(this, kMoment, [this] { move(getOwnLevel()); });
    };
    // Holds touches until the notification appears; goOn takes a further hold for the pause before
    // the move.
    holdTouches(delay);
    runAfter(this, delay, [this, goOn] { Notification::show(this, Notification::LevelUp, goOn); });
}

} // namespace Daily
