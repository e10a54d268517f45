#pragma once

#include <functional>

#include "engine/engine.h"
#include "levelfinder/leveltest/leveltest_problem.h"

class SentenceTable;

namespace engine
{
class Button;
}

namespace LevelTest
{

class QuestionArea;

// One problem of the level test, as large as the scene. It takes one answer; each way of answering derives from it.
class Board : public Node
{
public:
    using Answered = std::function<void(bool correct)>;
    using Node::init;
    bool init(Size size, const leveltest_problemunit_info& problem, const SentenceTable& sentences, Answered answered);

    virtual void handleAnswerEntered(const std::string& /*answer*/) {}
    void stopSpeaking();

    const leveltest_problemunit_info& getProblem() const { return problem; }
    bool isAnswered() const { return isAnswered_; }

protected:
    virtual Rect addInput() { return {{}, getContentSize()}; } // gives the room that is left for the question
    virtual void showMainView() {}
    virtual void showOptionView() {}
    void answer(bool correct);

    void slideIn(Node* card, Vec2 home, float delay, float seconds); // from the right
    void setConfirmButton(float line, std::function<bool()> isCorrect);
    void setConfirmEnabled(bool enabled);

    leveltest_problemunit_info problem;
    const SentenceTable* sentences = nullptr;
    QuestionArea* area = nullptr;

private:
    Answered answered_;
    bool isAnswered_ = false;
    Button* confirm_ = nullptr;
};

} // namespace LevelTest
