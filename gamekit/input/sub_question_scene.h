#pragma once

#include "gamekit/halvo_game_scene.h"
#include "gamekit/input/problem_sub_node.h"
#include "gamekit/play_effect.h"

namespace HalvoGameCommon
{

// A game whose problems are a task and questions about it, answered on the small keypad or by
// choices. Each problem is built anew. A wrong answer is tried again and counts as no miss.
class SubQuestionScene : public HalvoGameScene
{
public:
    bool init() override;
    void prepareStart() override;

    bool isOpen() const { return isOpen_; } // a problem stands and isn't solved
    bool isPadShown() const;

protected:
    virtual size_t loadProblems() = 0; // tells how many
    virtual void setProblem() = 0;     // that of getIndex(), in the emptied root
    virtual void onCorrect();

    size_t getIndex() const { return index_; }
    size_t getTotal() const { return total_; }
    void afterLastAnswer(std::function<void()> step); // a moment later, unless the problem is over by then
    static ProblemSubNode::Style createStyle();       // with the game's font and sounds

    Node* root_ = nullptr;
    HalvoNumberPadMini* pad_ = nullptr;

private:
    void showProblem();

    size_t index_ = 0, total_ = 0;
    bool isOpen_ = false;
};

} // namespace HalvoGameCommon
