#pragma once

#include <functional>
#include <string>

#include "rewards/result_overlay.h"

class ThinkingStarCounter;

// The result of a brain-power game, which has been booked: its star flies into the counter,
// and the child finishes, goes on to the next level or tries again.
class ThinkingCompleteScene : public ResultOverlay
{
public:
    static ThinkingCompleteScene* create(bool cleared) { return make<ThinkingCompleteScene>(cleared); }
    using Node::init;
    bool init(bool cleared);
    void onEnter() override;

private:
    void addStar(bool cleared);
    void addButtons(bool cleared);
    Node* addButton(const std::string& kind, const std::string& textKey, const std::string& icon, float fromMiddle,
                    std::function<void()> action);

    void showUpdateThinkingStarAnimation();
    void updateThinkingStar();

    bool leave(const std::string& sound);
    void pressDone() override;
    void playLevel(int level, const std::string& sound);

    ThinkingStarCounter* counter_ = nullptr;
    Node *card_ = nullptr, *starBar_ = nullptr;
};
