/*
 * Shows one unit of a level as a block that is either a still picture or a skeleton, with a
 * monster, trophy and caption once it is captured. drawWithUnit comes first: it copies the unit,
 * picks the look from its status and adds the touch areas. After that setState plays the changes,
 * and it reads the copied unit for colour, counts and names. Skeletons are made when a state first
 * needs them and are then kept.
 */
#include "daily/tile.h"

#include "app/app_controller.h"
#include "rewards/monsters/monster_figure.h"
#include "ui/buttons/vesk_push_button.h"
#include "ui/place.h"
#include "ui/skeleton_steps.h"
#include "ui/text/line_label.h"

namespace Daily
{
namespace
{
// The order in which the parts cover each other, the last on top.
enum { kShadowZ, kBlockZ, kCaptionZ, kBackEffectZ, kDebugZ, kMonsterZ, kTrophyZ, kFrontEffectZ };
constexpr Vec2 kImage{0, -51}, kShadow{0, -151}, kTrophyArea{213.5f, 120}, kMonster{0, -55}, kSign{0, 70};
constexpr Size kTouchArea{330, 168}, kSignArea{140, 110};
constexpr int kBestTrophy = 3;
constexpr char kAtlas[] = "levelmap/levelmap_ani";
} // namespace

void Tile::drawWithUnit(const Unit& shown, bool ownLevel, std::function<void()> tapped)
{
    unit_ = shown;
    isOwnLevel_ = ownLevel;
    caption_ = createCaption(unit_);
    addChild(caption_, kCaptionZ);
    place(this, createPicture("image-level-map-block-blue-shadow"), kShadow, anchor::middle, kShadowZ);

    switch (unit_.status) {
    case UnitStatus::Locked:
        showImage(getTilePath());
        break;
    case UnitStatus::Open:
        setState(ActiveLoop);
        break;
    case UnitStatus::Missed:
        setState(MissLoop);
        break;
    case UnitStatus::Captured:
        showImage(getPicturePath("image-level-map-block-blue-catched"));
        place(blockImage_, createPicture("image-level-map-block-blue-catched-trophy-area"), kTrophyArea);
        // The picture was just put up, and the Trophy state brings it back after setState has
        // hidden it, then adds the monster and trophy.
        setState(Trophy);
        break;
    }

    bool debug = AppController::getInstance()->showDebug();
    if (debug) {
        Node* number = createLineLabel("unit " + std::to_string(unit_.index), 70, {204, 202, 200});
        place(this, number, {}, anchor::middle, kDebugZ)->setScaleY(0.5f);
    }
    // A locked tile still gets its touch area, but with an empty callback, so it neither shrinks
    // nor reacts. In debug mode it can be tapped like the others.
    addTouchArea(debug || unit_.status != UnitStatus::Locked ? std::move(tapped) : nullptr);
}

// Level 4 has colour number 3 and so the letter c; with unit index 7 the name is
// "levelmap-block-c1". Neighbouring units alternate between 0 and 1.
std::string Tile::getTilePath() const
{
    char color = char('a' + getColorNumber(unit_.level) - 1);
    return getPicturePath(std::string("levelmap-block-") + color + std::to_string(unit_.index % 2));
}

// Removing the old picture also removes what was placed on it, such as the trophy area.
void Tile::showImage(const std::string& path)
{
    if (blockImage_) blockImage_->removeFromParent();
    blockImage_ = place(this, Sprite::create(path), kImage, anchor::middle, kBlockZ);
}

void Tile::addTouchArea(std::function<void()> tapped)
{
    auto add = [&](Size size, Vec2 position) {
        auto* button = place(this, VeskPushButton::create(), position);
        // The button keeps its own copy of the callback, since the parameter is gone once this
        // method returns.
        button->drawWithBlank(size, [tapped](std::string) {
            if (tapped) tapped();
        });
        button->setAnchorPoint(anchor::middle);
        if (tapped) {
            button->pressBeganBlock = [this] { runAction(act::scaleTo(0.2f, 0.85f)); };
            button->pressEndedBlock = [this] { runAction(act::scaleTo(0.2f, 1)); };
        }
        return button;
    };
    add(kTouchArea, {})->setName(DailyV2Manager::getUnitLabel(unit_));
    // Children aim at the sign that floats over the next unit.
    if (unit_.status == UnitStatus::Open || unit_.isFirstMissed) add(kSignArea, kSign);
}

// Hides the still picture first, so a state that wants it has to call showRestingImage. A trophy
// needs no block skeleton; the other states create it at the first call and reuse it later.
void Tile::setState(TileState state)
{
    if (blockImage_) blockImage_->setVisible(false);
    if (state != Trophy && !block_) {
        block_ = createSkeleton("levelmap/dailymap_block", kAtlas);
        block_->setSkin(getSkinName(getColorNumber(unit_.level)));
        addChild(block_, kBlockZ);
    }
    if (state == Capture || state == Trophy) addMonsterAndTrophy();

    const std::string suffix = isOwnLevel_ ? "" : "_unselect", miss = unit_.isFirstMissed ? "miss_enable" : "miss";
    // The count is held between 1 and 3: no success yet gives "trophy1", five give "trophy3".
    const std::string prize = "trophy" + std::to_string(std::clamp(unit_.successCount, 1, kBestTrophy));
    switch (state) {
    case Plain:
        showImage(getTilePath());
        showRestingImage();
        break;
    case ActiveLoop:
        block_->setAnimation(0, "active_loop" + suffix, true);
        break;
    case Activate:
        // An earlier Plain state may have hidden the block that is reused here.
        block_->setVisible(true);
        playThenLoop(block_, 0, "active" + suffix, "active_loop" + suffix);
        break;
    case Miss:
        // A unit captured before does not turn into a missed one: it goes back to its still
        // picture.
        unit_.successCount > 0 ? showRestingImage() : playThenLoop(block_, 0, miss, miss + "_loop");
        break;
    case MissLoop:
        block_->setAnimation(0, miss + "_loop", true);
        break;
    case Capture:
        // From the fourth capture on there is no better trophy, so none is played.
        if (unit_.successCount <= kBestTrophy) playThenLoop(trophy_, 0, prize, prize + "_loop");
        // The big show is for the first capture only; a repeat returns to the picture.
        unit_.successCount == 1 ? celebrateFirstCapture() : showRestingImage();
        break;
    case Trophy:
        showRestingImage();
        setMonsterIdle();
        trophy_->setAnimation(0, prize + "_loop", true);
        caption_->setVisible(true);
        break;
    }
}

void Tile::showRestingImage()
{
    if (block_) block_->setVisible(false);
    if (blockImage_) blockImage_->setVisible(true);
}

// Capture and Trophy both come here, so an existing monster means that the trophy is there too,
// and nothing is added twice.
void Tile::addMonsterAndTrophy()
{
    if (monster_) return;
    monster_ = Monster::createFigure(unit_.monsterId, Monster::Skin::map);
    monster_->setScale(0.6f); // no higher than the badge and the trophies of the tile behind
    place(this, monster_, kMonster, anchor::middle, kMonsterZ);
    trophy_ = createSkeleton("levelmap/dailymap_trophy", kAtlas);
    addChild(trophy_, kTrophyZ);
}

// Relies on setState having made the block and the monster. A unit that failed before plays
// "clear_miss" on its block, while the effects use "clear_first" either way. The monster goes from
// "clear" to "happy" to its idle cycle, each step started by the end of the one before. The
// caption's words appear after 1.3 seconds.
void Tile::celebrateFirstCapture()
{
    playOnce(block_, 0, unit_.failCount > 0 ? "clear_miss" : "clear_first");
    playOnce(place(this, createBackEffect(), {}, anchor::middle, kBackEffectZ), 0, "clear_first");
    playOnce(place(this, createFrontEffect(), {}, anchor::middle, kFrontEffectZ), 0, "clear_first");
    monster_->stopAllActions();
    playOnce(monster_, 0, "clear", [this] { playOnce(monster_, 0, "happy", [this] { setMonsterIdle(); }); });
    attachCaption(caption_, block_, 1.3f);
}

void Tile::setMonsterIdle()
{
    // Ends a cycle that may still be running, so that two do not drive the same figure.
    monster_->stopAllActions();
    Monster::startIdleCycle(monster_, true);
}

} // namespace Daily
