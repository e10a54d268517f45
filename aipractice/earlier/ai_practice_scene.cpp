#include "aipractice/earlier/ai_practice_scene.h"

#include "aipractice/ai_art.h"
#include "aipractice/earlier/ai_practice_menu_card.h"
#include "ui/place.h"
#include "ui/run_after.h"

Scene* AIPracticeScene::createScene()
{
    return createSceneWith(make<AIPracticeScene>(), "AIPracticeScene");
}

bool AIPracticeScene::init()
{
    if (!initMenu("AIPracticeScene", {255, 233, 184})) return false;
    basicCard_ = addCard(AIPracticeType::basic, -1);
    timedCard_ = addCard(AIPracticeType::timed, 1);
    return true;
}

AIPracticeCardBase* AIPracticeScene::addCard(AIPracticeType type, float side)
{
    constexpr float kGap = 88, kLift = 8;
    auto* card = make<AIPracticeMenuCard>();
    card->initWithMenuInfo(type, AIOperationType::addSub);
    offer(card);
    return place(this, card, getMiddle(this) + Vec2(side * (card->getContentSize().width + kGap) / 2, kLift));
}

// --- After a game

void AIPracticeScene::onEnterTransitionDidFinish()
{
    AIPracticeMenuBase::onEnterTransitionDidFinish();
    const AIPracticeManager::PlayInfo& game = manager()->playInfo;
    bool unlocks =
        repairTimedLevel(AIOperationType::addSub) || AIPracticeMenuCard::isFirstCompletion(game.operationType);
    AIPracticeCardBase* card = game.practiceType == AIPracticeType::timed ? timedCard_ : basicCard_;
    if (game.completed && card->rewards.any())
        playRewards(card, unlocks);
    else if (unlocks)
        runAfter(this, kBeforeRewards, [this] { timedCard_->unlock([] {}); });
    manager()->resetSessionInfo();
}

void AIPracticeScene::playRewards(AIPracticeCardBase* card, bool unlocks)
{
    float seconds = scheduleStarAndBadges(card, !unlocks);
    if (unlocks) {
        runAfter(this, seconds, [=, this] { rewardKeyItemAnimation(card); });
        seconds += kEachReward;
    }
    if (card->rewards.stars > 0 || !card->rewards.badges.empty()) seconds += kLastFlight;
    runAfter(this, seconds, [=, this] {
        card->ringUpdate([=, this] {
            if (unlocks) turnKey(card);
        });
    });
}

void AIPracticeScene::rewardKeyItemAnimation(AIPracticeCardBase* card)
{
    constexpr Vec2 kToTheLock{0, 6};
    card->footer->setBoxAnimation(CardFooter::RewardBoxState::unlock);
    key_ = place(this, createKey(), timedCard_->getPosition() + kToTheLock, anchor::middle, rewardZ);
}

void AIPracticeScene::turnKey(AIPracticeCardBase* card)
{
    key_->setAnimation(0, "unlock", false)->onEvent = [](Skeleton::Entry*, const std::string& event) {
        if (event == "key_in") aiArt::playSound("se_mole_button_correct");
    };
    card->footer->resetBottomBox();
    timedCard_->unlock([] {});
}
