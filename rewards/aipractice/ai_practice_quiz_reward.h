#pragma once

#include <string>

#include "aipractice/ai_practice_manager.h"
#include "engine/animation/skeleton.h"
#include "engine/engine.h"

class VeskShiftButtonCC;

// Hands over what an adaptive practice has earned, one thing a tap. Out of the treasure box come
// stars, badges and the key, and then all stand in a row. Without the box there are badges and
// the key, each with a button. The survey follows, or the game ends.
class AIPracticeQuizReward : public Node
{
public:
    static AIPracticeQuizReward* create(bool withBox) { return make<AIPracticeQuizReward>(withBox); }
    using Node::init;
    bool init(bool withBox);

    void show();
    void onClicked(); // goes on, unless something is still coming in

    static bool isSpecialBadge(AIPracticeBadgeCategory category);

private:
    void showNext();
    void getStarItem();
    void getBadgeItem(const AIPracticeManager::BadgeInfo& badge);
    void getKeyItem();
    void present(Skeleton* item, const std::string& entry, const std::string& loop, const std::string& sound);
    void moveBox(bool isLast);
    VeskShiftButtonCC* createConfirmButton();
    void takeItemOff();
    void reviewItemAll();
    void hide();
    void hideCompleted();

    const AIPracticeManager::PlayInfo session_ = AIPracticeManager::getInstance()->playInfo;
    AIPracticeManager::Badges badges_; // in the order of their coming
    size_t nextBadge_ = 0;
    bool withBox_ = false, keyDue_ = false, reviewDue_ = false, ready_ = false;

    Skeleton *background_ = nullptr, *box_ = nullptr, *boxEffect_ = nullptr;
    Node *currentItem_ = nullptr, *review_ = nullptr;
};
