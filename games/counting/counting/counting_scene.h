#pragma once

#include <string>
#include <vector>

#include "gamekit/halvo_game_scene.h"
#include "games/counting/counting/counting_problems.h"

namespace HalvoGameCommon
{
class HalvoNumberPadBaseCC;
class TutorialMaskCC;
} // namespace HalvoGameCommon

namespace HalvoGameCommon::Counting
{

class CountBubble;
class CountingObject;

// Fruit Counting: how many are there? The child touches one thing after the other, sees the count grow, and gives the
// total on the answer pad. After a wrong answer the same things come again.
class CountingScene : public HalvoGameScene
{
public:
    bool init() override;
    void prepareStart() override;
    bool showHint() override;
    void hideHint() override;

    const Problem& getProblem() const { return level_.problems[problem_]; }
    bool isOpen() const { return isOpen_; }

private:
    void addTable();
    void addFrames();

    void setProblem();
    void layTable();
    void showCount(const CountingObject* touched);
    void hideCount();
    void pointAtNext();

    void checkAnswer(int answer);
    void goOn(float pause);

    Level level_;
    size_t problem_ = 0;
    bool isOpen_ = false;   // the child can answer
    bool wasWrong_ = false; // the last answer

    Node* table_ = nullptr;
    std::vector<Node*> frames_;
    std::string fruit_;
    std::vector<CountingObject*> objects_;
    CountBubble* bubble_ = nullptr;
    HalvoNumberPadBaseCC* pad_ = nullptr;
    TutorialMaskCC* mask_ = nullptr; // in level 0, which shows how
};

} // namespace HalvoGameCommon::Counting
