/*
 * Builds one stop of a daily path and switches its look between past, current and future. A setup
 * call has to come first: it throws away the old children and fixes the kind, on which the later
 * calls branch. Games gain and lose marks that are looked up by child name, boxes swap or fade
 * their pictures, and a monster's figure does its own animation.
 */
#include "rewards/earlier/daily_map_item.h"

#include "app/game_manager_cc.h"
#include "audio/play_sound.h"
#include "rewards/missions/stone_parts.h"
#include "rewards/monsters/monster_on_map.h"
#include "tables/monster_collection_cc.h"
#include "ui/place.h"

static const char* const kOpenedBox = "daily/daily_image_giftbox_opened.png";

static Action* createSound(const char* file)
{
    return act::call([file] { playSound(file); });
}

// --- What it is

void DailyMapItem::setup(Kind next, Sprite* picture)
{
    removeAllChildren();
    kind_ = next;
    isCurrent = false;
    monster_ = nullptr;
    mainImage_ = picture;
    if (picture) setContentSize(place(this, picture, {}, anchor::bottomLeft)->getContentSize());
}

void DailyMapItem::setupGame(const std::string& gameKey, int gameLevel)
{
    key = gameKey;
    level = gameLevel;
    setup(Kind::game, stone::createThumbnail(GameManagerCC::shared()->getGameInfo(key)));
}

void DailyMapItem::setupTreasure()
{
    setup(Kind::treasure, Sprite::create("daily/daily_image_giftbox_closed.png"));
}

void DailyMapItem::setupMonster(const std::string& monsterId)
{
    constexpr Size kSize{221, 189};
    constexpr Vec2 kFeet{0, -20};
    key = monsterId;
    // Has to come before the monster is placed, since it removes the children and clears the
    // monster pointer. With no picture to measure, the size is set by hand.
    setup(Kind::monster, nullptr);
    setContentSize(kSize);
    monster_ = place(this, MonsterOnMap::create(), getMiddle(this) + kFeet);
    if (const auto* info = MonsterCollectionCC::sharedCollection()->getFirstMonsterInformationCC(key))
        monster_->setCategory(info->pictureCategory);
}

// --- How it looks

void DailyMapItem::setPast(bool animated)
{
    isCurrent = false;
    isPast = true;
    if (kind_ == Kind::treasure) return animated ? openBox() : mainImage_->setTexture(kOpenedBox);
    if (kind_ != Kind::game) return;
    setVisible(true);
    setEnabled(false);
    removeChildByName("rays");
    if (!getChildByName("cleared")) place(this, stone::createClearedMark(), getMiddle(this));
}

void DailyMapItem::openBox()
{
    constexpr float kWait = 0.4f, kFade = 0.5f;
    // The open box lies invisible on the closed one's place; after the same wait of 0.4 seconds
    // one fades out while the other fades in.
    Sprite* opened = place(this, Sprite::create(kOpenedBox), mainImage_->getPosition(), anchor::bottomLeft);
    opened->setOpacity(0);
    playSound("GUI_TreasureChest1.mp3");
    mainImage_->runAction(act::sequence({act::delay(kWait), act::fadeOut(kFade)}));
    opened->runAction(act::sequence({act::delay(kWait), createSound("UI_Treasure_Reward2.mp3"), act::fadeIn(kFade)}));
}

void DailyMapItem::setCurrent()
{
    constexpr float kTurnSeconds = 5, kTurn = 90;
    isCurrent = true;
    // A box takes the flag and nothing more: neither its look nor its enabled state changes.
    if (kind_ == Kind::treasure) return;
    setEnabled(true);
    if (monster_) return monster_->setCurrent();
    setVisible(true);
    removeChildByName("cleared");
    // A second call leaves the rays that are already turning alone.
    if (getChildByName("rays")) return;
    auto rays = stone::Rays::create();
    // Order -1 puts the glow behind the picture. The two parts turn against each other, 90 degrees
    // in 5 seconds, so a full turn takes 20.
    place(this, rays.glow, getMiddle(this), anchor::middle, -1);
    rays.clockwise->runAction(act::repeatForever(act::rotateBy(kTurnSeconds, kTurn)));
    rays.counterclockwise->runAction(act::repeatForever(act::rotateBy(kTurnSeconds, -kTurn)));
}

void DailyMapItem::setFuture()
{
    isCurrent = isPast = false;
    if (monster_) monster_->animateHiding();
    if (kind_ != Kind::game) return;
    removeChildByName("cleared");
    removeChildByName("rays");
    setVisible(false);
    setEnabled(false);
}

void DailyMapItem::appear()
{
    constexpr Vec2 kFall{0, 200};
    if (monster_) monster_->animatePopup({});
    if (kind_ != Kind::game) return;
    // Lifted by 200 and then moved down by the same 200, the stop lands where it stood, so its
    // position must be final before this call.
    setPosition(getPosition() + kFall);
    runAction(ease::bounceOut(act::moveBy(1, -kFall)));
    runAction(act::sequence({act::delay(0.5f), createSound("UISounds/GUI_NewMissionArrives.mp3")}));
}
