#pragma once

#include <string>

#include "rewards/result_overlay.h"

// The result of a monster quiz: the monster in its jar, or the gems that weren't enough.
class MonsterQuizCompleteScene : public ResultOverlay
{
public:
    static Scene* createScene() { return wrapInScene(make<MonsterQuizCompleteScene>(), "MonsterQuizCompleteScene"); }
    bool init() override;
    void onEnter() override;

    void collectStars(); // shows the stars of the game and counts them into the child's total

private:
    void addDoneButton();
    void setCapturedMonster();
    void setMissedMonster();
    void addGems();
    void addMessage(const std::string& key, float top);

    Node* panel_ = nullptr;
};
