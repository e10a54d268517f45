#pragma once

#include <functional>

#include "aipractice/ai_problem_info.h"
#include "engine/engine.h"

namespace AIPracticeQuiz
{

class SquaredPaper;

// A problem on squared paper, in one of four layouts. Its answer is there from the start, unseen.
class AIPracticeProblemView : public Node
{
public:
    static AIPracticeProblemView* create(Size size, const AIProblemInfo& problem)
    {
        return make<AIPracticeProblemView>(size, problem);
    }
    using Node::init;
    bool init(Size size, const AIProblemInfo& problem);

    void showCorrectAnswer();
    void hideAnimation(float seconds, std::function<void()> done);
    void setTouchEnableAll(bool enabled);
    void stopDrawing();

private:
    void createSimpleOperation();
    void createOperationObjects();
    void layBlocks(const std::vector<std::pair<Vec2, Node*>>& blocks); // each below a number's foot
    void createOperationVertical();
    void createOperationVerticalDivision();
    // Gives a piece for each token. The colours are those of the first two numbers.
    std::vector<Node*> addExpression(float y, float fontSize, Color first, Color second);
    std::vector<std::string> getNumbers() const; // before the "="

    AIProblemInfo problem_;
    Node *content_ = nullptr, *questionMark_ = nullptr, *answer_ = nullptr;
    SquaredPaper* paper_ = nullptr;
};

} // namespace AIPracticeQuiz
