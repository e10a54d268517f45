#pragma once

#include "gamekit/halvo_game_scene.h"
#include "games/counting/basic_counting/basic_counting_problems.h"

namespace HalvoGameCommon::BasicCounting
{

class BasicCountingCard;
class BasicCountingObject;

// Count the Treats: treats lie on a board, and the child touches the card with their number.
class BasicCountingScene : public HalvoGameScene
{
public:
    bool init() override;
    void prepareStart() override;
    bool showHint() override;
    void hideHint() override;

    bool isOpen() const { return isOpen_; }

private:
    void setProblem();
    void dealCards();
    void touch(Vec2 point);
    void checkAnswer(BasicCountingCard* chosen);
    void clearCards();

    Level level_;
    size_t problem_ = 0;
    bool isOpen_ = false;
    std::vector<std::string> kinds_; // of treats, one a problem

    Node *board_ = nullptr, *tray_ = nullptr, *frames_ = nullptr;
    std::vector<BasicCountingObject*> treats_;
    std::vector<BasicCountingCard*> cards_;
};

} // namespace HalvoGameCommon::BasicCounting
