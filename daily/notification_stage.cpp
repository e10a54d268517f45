/*
 * Fills a popup with a stage of several skeletons that play an animation of the same name
 * together. drawStage sets up the background, the texts and a late OK button; the pieces come
 * after it and cover each other in the order in which they are added. The star and the outfit
 * build on drawPrize and hang their own item on the stand it returns. Whatever is given to the
 * child is given before the drawing starts.
 */
#include "daily/notification.h"

#include "daily/tally.h"
#include "foundation/localization_manager.h"
#include "rewards/monsters/monster_figure.h"
#include "ui/buttons/vesk_shift_button_cc.h"
#include "ui/place.h"
#include "ui/skeleton_steps.h"
#include "ui/text/digit_row.h"
#include "users/user_info_cc.h"
#include "users/user_manager_cc.h"

namespace Daily
{

// The pieces use the default 0 between these two. OK needs its 1 because drawStage adds it before
// the effects and blocks, which would otherwise cover it.
enum { kBackdropZ = -1, kOkZ = 1 };

static Skeleton* createBlock()
{
    return createSkeleton("levelmap/dailymap_popup_block", "levelmap/levelmap_ani");
}

// For pieces that play once and then rest. Blocks and stands go through enlarge alone, as their
// animation passes into a loop.
Skeleton* Notification::addToStage(Skeleton* piece, const std::string& animation)
{
    playOnce(piece, 0, animation);
    return enlarge(piece);
}

// As large as the room between the texts
Skeleton* Notification::enlarge(Skeleton* piece)
{
    constexpr float kScale = 1.4f;
    constexpr Vec2 kLift{0, 110};
    piece->setScale(kScale);
    return place(this, piece, getMiddle(this) + kLift);
}

// The monster and outfit popups lay this plain colour beneath everything; the trophy and the star
// do without it.
void Notification::drawBackdrop()
{
    addChild(ColorLayer::create({67, 158, 234}), kBackdropZ);
}

void Notification::drawStage(const std::string& animation, const std::string& titleKey, const std::string& body,
                             float okAt)
{
    constexpr float kOkY = 276;
    const float textWidth = 0.85f * getContentSize().width;
    backAnimation_ = place(this, createSkeleton("popup/daiymap_popup_bg", "popup/dailymap_popup"), getMiddle(this));
    playOnce(backAnimation_, 0, animation);
    // The texts are children of the background skeleton, each tied to a bone of it. They start at
    // its origin and are hidden, so that they are not seen there before they follow the bone.
    auto attach = [this](Node* text, const char* bone) {
        place(backAnimation_, text, {})->setVisible(false);
        followBone(text, backAnimation_, bone);
    };
    attach(createText(getAppText(titleKey), kTitleSize, kPaper, textWidth), "attachpoint_text1");
    attach(createText(body, kBodySize, kPaper, textWidth), "attachpoint_text2");

    Node* ok = place(this, createOkButton([this] { close(true); }), {getMiddle(this).x, kOkY}, anchor::middle, kOkZ);
    ok->setScale(0);
    ok->setVisible(false);
    // The button grows past its size and settles: with okAt at 1.73 it appears at 1.73 seconds,
    // reaches 1.2 at 1.93 and rests at 1 from 1.98.
    ok->runAction(act::sequence({act::delay(okAt), act::show(), act::scaleTo(0.2f, 1.2f), act::scaleTo(0.05f, 1)}));
}

void Notification::openMonsterHide()
{
    const std::string show = "popup_miss";
    drawBackdrop();
    drawStage(show, "adventure_monster_hide_title", getAppText("adventure_monster_hide_desc1"), 1.73f);
    addToStage(createFrontEffect(), show);
    Skeleton* block = enlarge(createBlock());
    // The block takes the colour of the unit's level: level 4 has colour number 3 and so "skin3".
    block->setSkin(getSkinName(getColorNumber(DailyV2Manager::getInstance()->currentUnit.level)));
    playThenLoop(block, 0, show, show + "_loop");
    playLater(0.8f, "UISounds/Run3.mp3");
}

// Back effect, block and front effect are added in this order, so the block stands between the two
// effects. The caption's words come at 2.7 seconds, just before OK at 2.93.
void Notification::openNewMonster()
{
    const std::string show = "popup_catch";
    const Unit& unit = DailyV2Manager::getInstance()->currentUnit;
    drawBackdrop();
    drawStage(show, "adventure_new_monster_title",
              getAppText("[daily]map_cleared_title") + " " + getAppText("adventure_new_monster_desc1") + "\n" +
                  getAppText("[doctor_phrase] 8L"),
              2.93f);
    addToStage(createBackEffect(), show);
    Skeleton* block = enlarge(createBlock());
    // A unit without a monster id shows a fixed figure instead of asking for an empty one. As a
    // child of the block, the monster shares its scale and place, so it must not go through
    // enlarge itself.
    Skeleton* monster = Monster::createFigure(unit.monsterId.empty() ? "A.M.1" : unit.monsterId, Monster::Skin::map);
    block->addChild(monster);
    for (Skeleton* piece : {block, monster}) playThenLoop(piece, 0, show, show + "_loop");
    addToStage(createFrontEffect(), show);
    // The unit as it is now: the copy may hold the day of a miss
    attachCaption(place(block, createCaption(DailyV2Manager::getInstance()->getUnit()), {}), block, 2.7f);
    playLater(0, "UISounds/appearMonster.mp3");
    playLater(1.2f, "UISounds/cheers.mp3");
}

// The kind names both the animation and the skeleton: "trophy" gives "popup_trophy" and
// "popup/dailymap_popup_trophy". Any other kind gets the treasure sound. The stand is returned so
// that a prize can be tied to its bone.
Skeleton* Notification::drawPrize(const std::string& kind, const std::string& titleKey, const std::string& bodyKey)
{
    const std::string show = "popup_" + kind;
    drawStage(show, titleKey, getAppText(bodyKey), 0.76f);
    addToStage(createBackEffect(), show);
    Skeleton* stand = enlarge(createSkeleton("popup/dailymap_" + show, "popup/dailymap_popup"));
    playThenLoop(stand, 0, show, show + "_loop");
    addToStage(createFrontEffect(), show);
    playLater(0.4f, kind == "trophy" ? "UISounds/cheers.mp3" : "UI_Treasure_Reward2.mp3");
    return stand;
}

void Notification::openStar()
{
    int stars = randomInt(5, 9);
    auto* users = UserManagerCC::getInstance();
    // Added and saved before anything is drawn, and the same number goes on the badge: 7 stars
    // read "x7".
    users->getCurrentUserInfo()->user.numStars += stars;
    users->saveCurrentUserInfo(true);

    Skeleton* stand = drawPrize("item", "adventure_get_star_title", "adventure_get_star_desc1");
    Sprite* badge = place(stand, createPicture("image-full-pop-up-star"), {});
    Node* number = DigitRow::create("x" + std::to_string(stars), {"StarNumbers/imgae-number-for-star-", 0.2f});
    place(badge, number, getMiddle(badge) - Vec2(0, 10))->setName("prize");
    number->setScale(1.8f);
    badge->setVisible(false);
    followBone(badge, stand, "attachpoint_item", {0, 50});
}

void Notification::openOutfit(Type type)
{
    auto* plan = DailyV2Manager::getInstance();
    bool costume = type == Costume;
    // Must come before drawWithInfo, which asks the plan for the current costume and vehicle and
    // would otherwise draw the old ones.
    costume ? plan->getNewCostume() : plan->getNewVehicle();

    drawBackdrop();
    Skeleton* stand = drawPrize("item", "adventure_tally_get_item_title",
                                costume ? "adventure_tally_get_cloth_desc1" : "adventure_tally_get_item_desc1");
    Tally* tally = Tally::create();
    tally->drawWithInfo();
    tally->setShadowVisible(false);
    tally->setVisible(false);
    stand->addChild(tally);
    // Needs the sprites that drawWithInfo has made, and moves or hides them so that only the new
    // item is left.
    costume ? tally->viewCostumeOnly() : tally->viewVehicleOnly();
    followBone(tally, stand, "attachpoint_item");
    // The two moves cancel out, so the endless repeat does not drift.
    tally->runAction(act::repeatForever(act::sequence({act::moveBy(1, {0, 10}), act::moveBy(1, {0, -10})})));
}

} // namespace Daily
