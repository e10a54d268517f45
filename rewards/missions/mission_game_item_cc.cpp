#include "rewards/missions/mission_game_item_cc.h"

#include <array>

#include "app/app_controller.h"
#include "app/game_controller.h"
#include "audio/game_sound_manager.h"
#include "audio/play_sound.h"
#include "foundation/format_text.h"
#include "foundation/vesk_analytics.h"
#include "rewards/monsters/monster_jar.h"
#include "rewards/monsters/monster_on_map.h"
#include "tables/monster_collection_cc.h"
#include "ui/place.h"
#include "users/user_manager_cc.h"
#include "users/vesk_game_state_cc.h"

static const char* const kLock = "missions/mission_button_stage-lock.png";

bool MissionGameItemCC::init(const VeskGameLevelInfoCC& stage)
{
    if (!Widget::init()) return false;
    this->stage_ = stage;
    if (stage.gameInfo && stage.gameInfo->isMonsterGame)
        monsterInfo_ = MonsterCollectionCC::sharedCollection()->getFirstMonsterInformationCC(stage.key);
    monsterInfo_ ? addMonster() : addStone();
    setTouchEnabled(true);
    return true;
}

void MissionGameItemCC::addMonster()
{
    constexpr Size kSize{221, 189};
    constexpr Vec2 kFeet{0, -112};
    setContentSize(kSize);
    monster_ = place(this, MonsterOnMap::create(), getMiddle(this) + kFeet);
    monster_->setCategory(monsterInfo_->pictureCategory);
    captured_ = UserManagerCC::getInstance()->isMonsterCaptured(stage_.key);
}

void MissionGameItemCC::addStone()
{
    constexpr Vec2 kLockOffset{0, -30}, kShadowOffset{0, -80};
    Sprite* thumbnail = stone::createThumbnail(stage_.gameInfo);
    setContentSize(thumbnail->getContentSize());
    Vec2 middle = getMiddle(this);

    face_ = place(this, Node::create(), middle);
    rays_ = stone::Rays::create();
    face_->addChild(rays_.glow);
    face_->addChild(thumbnail);
    lock_ = place(this, Sprite::create(kLock), middle + kLockOffset);
    lock_->setName("lock");
    clearedMark_ = place(this, stone::createClearedMark(), middle);
    clearedShadow_ = place(this, Sprite::create("missions/mission_button_stage-CompleteMaskShadow_black.png"),
                           middle + kShadowOffset, anchor::middle, -1);
}

// --- Its looks

void MissionGameItemCC::setStatus(Status next)
{
    if (next == status_) return;
    status_ = next;
    if (!monster_)
        showStone();
    else if (status_ == monsterHidden)
        monster_->animateHiding();
    else if (status_ == monsterDone)
        monster_->setPast(captured_);
    else if (status_ == monsterCurrent)
        monster_->setCurrent();
}

void MissionGameItemCC::showStone()
{
    constexpr float kSwingSeconds = 10, kSwing = 90;
    lock_->setVisible(status_ == locked);
    face_->setVisible(status_ != locked);
    clearedMark_->setVisible(status_ == cleared);
    clearedShadow_->setVisible(status_ == cleared);
    rays_.glow->setVisible(status_ == current);
    for (auto [ray, degrees] : {std::pair(rays_.clockwise, kSwing), std::pair(rays_.counterclockwise, -kSwing)}) {
        ray->stopAllActions();
        ray->setRotation(0);
        if (status_ == current)
            ray->runAction(act::repeatForever(
                act::sequence({act::rotateBy(kSwingSeconds, degrees), act::rotateBy(kSwingSeconds, -degrees)})));
    }
}

// --- The marker arrives

void MissionGameItemCC::crushAnim()
{
    constexpr Vec2 kFall{0, 400};
    if (monster_) {
        if (status_ == monsterHidden) monster_->animatePopup([this] { status_ = monsterCurrent; });
        return;
    }
    Node* brokenLock = place(this, Sprite::create(kLock), lock_->getPosition());
    setStatus(current);
    face_->setPosition(getMiddle(this) + kFall);
    face_->runAction(act::sequence({act::moveTo(0.2f, getMiddle(this)), act::call([=, this] { land(brokenLock); })}));
}

void MissionGameItemCC::land(Node* brokenLock)
{
    constexpr Vec2 kGround{0, -60}, kHop{0, 40};
    playSound("UISounds/GUI_NewMissionArrives.mp3");
    raiseDust(getMiddle(this) + kGround);
    face_->runAction(act::sequence({act::moveBy(0.1f, kHop), act::moveBy(0.1f, -kHop)}));
    brokenLock->setOpacity(127);
    brokenLock->runAction(act::sequence({act::fadeOut(0.2f), act::removeSelf()}));
}

void MissionGameItemCC::raiseDust(Vec2 center)
{
    constexpr std::array<Vec2, 4> kWays{{{-1, 1}, {1, 1}, {1, -1}, {-1, -1}}};
    constexpr int kPuffs = 6;
    auto addBit = [this](const char* kind, int number, Vec2 spot, int z) {
        return place(this, Sprite::create(formatText("missions/mission_effect_%s%02d.png", kind, number)), spot,
                     anchor::middle, z);
    };
    auto scatter = [&](const char* kind, Vec2 reach, float stay, float fade) {
        for (int i = 0; i < int(kWays.size()); ++i) {
            Vec2 way(kWays[i].x * reach.x, kWays[i].y * reach.y);
            addBit(kind, i + 1, center, way.y < 0)
                ->runAction(act::sequence({act::spawn({act::fadeTo(0.2f, 204), act::moveBy(0.2f, way)}),
                                           act::delay(stay), act::fadeOut(fade), act::removeSelf()}));
        }
    };
    scatter("dust", {76, 48}, 0.1f, 0.2f);
    scatter("stone", {40, 24}, 0.4f, 0.3f);

    auto ticks = [](int least, int most) { return 0.005f * float(randomInt(least, most)); };
    for (int i = 1; i <= kPuffs; ++i) {
        Node* puff = addBit("duststorm", i, center + Vec2(randomInt(-20, 20), randomInt(0, 12)), 0);
        puff->setOpacity(102);
        puff->runAction(act::sequence({act::delay(ticks(5, 10)), act::fadeIn(ticks(15, 25)), act::delay(ticks(5, 10)),
                                       act::fadeOut(ticks(15, 25)), act::removeSelf()}));
    }
}

// --- Its game

void MissionGameItemCC::onPressedGameItem(const std::string& missionId)
{
    if (status_ == monsterCurrent) {
        VeskAnalytics::trackEvent("vmMissionGameSelect", ValueMap{{"missionId", Value(missionId)},
                                                                  {"monsterID", Value(monsterInfo_->monsterId)}});
        AppController::getInstance()->startMonsterGame(monsterInfo_);
    } else if (status_ == current) {
        GameSoundManager::shared()->playGeneralSelectEffect();
        VeskAnalytics::trackEvent("vmMissionGameSelect", ValueMap{{"missionId", Value(missionId)},
                                                                  {"gameName", Value(stage_.gameInfo->gameName)},
                                                                  {"gameLevel", Value(stage_.level)}});
        AppController::getInstance()->startGame(stage_.gameInfo, stage_.level);
    }
}

void MissionGameItemCC::showMonsterQuizResult(std::function<void()> done)
{
    captured_ = GameController::getInstance()->responder->gameState->isMonsterCaptured();
    auto leaveMark = [this, done] {
        setStatus(monsterDone);
        captured_ ? MonsterJar::showOverScene(monsterInfo_->pictureCategory, done) : done();
    };
    captured_ ? monster_->animateCaptured(leaveMark) : monster_->animateFlee(leaveMark);
}
