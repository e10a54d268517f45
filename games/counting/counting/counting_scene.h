#pragma once

#include <string>
#include <vector>

#include "gamekit/halvo_game_scene.h"
#include "games/counting/counting/counting_problems.h"

namespace HalvoGameCommon
{
class HalvoGameLabel;
class TutorialMaskCC;
} // namespace HalvoGameCommon

namespace HalvoGameCommon::Counting
{

class CountingObject;

// How many are there? The child touches one thing after the other, sees the count grow, and gives
// the total on the answer pad. After a wrong answer the same things come again.
class CountingScene : public HalvoGameScene
{
public:
    bool init() override;
    void prepareStart() override;
    void handleStart() override;
    void showHint() override;
    void hideHint() override;

private:
    const Problem& getProblem() const { return level_.problems[problem_]; }

    void addTable();
    void addBubble();
    void addFrames();

    void setProblem();
    void createObjects();
    float getObjectScale() const;
    void showCount(CountingObject* touched);
    void pointAtNext();

    void checkAnswer(const std::string& answer);
    void goOn();

    Level level_;
    size_t problem_ = 0;
    int count_ = 0;         // so far
    bool isOpen_ = false;   // the child can answer
    bool wasWrong_ = false; // the last answer

    Node* panel_ = nullptr;
    std::vector<Node*> frames_;
    std::vector<CountingObject*> objects_;
    std::string fruit_;
    Sprite* bubble_ = nullptr;
    HalvoGameLabel* bubbleLabel_ = nullptr;
    HalvoNumberPadBaseCC* pad_ = nullptr;
    TutorialMaskCC* mask_ = nullptr; // in level 0, which shows how
};

} // namespace HalvoGameCommon::Counting
