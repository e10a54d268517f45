#pragma once

#include <functional>

#include "engine/engine.h"
#include "practice/problems/practice_format.h"
#include "practice/problems/practice_problem_unit.h"

class PracticeSubview;
class PracticeSubviewText;
class ScratchPad;
class SentenceTable;

// One problem of regular practice, over the whole play area. It judges the answer itself.
class PracticeProblemViewBase : public Node
{
public:
    // Of the kind that the problem's format asks for. The sentences are only read during the call.
    static PracticeProblemViewBase* createProblemView(const PracticeProblemUnit& problem,
                                                      const SentenceTable& sentences);
    const PracticeProblemUnit& getProblem() const { return problem_; }

    std::function<void()> correctCallback, incorrectCallback;

    virtual void showAnswer() = 0;
    virtual void disappear(std::function<void()> done) = 0;

protected:
    virtual void layOut() = 0;
    void report(bool correct);

    // --- The question
    std::vector<std::string> getQuestionTexts() const; // the directive, if there is one, and the body
    std::string localize(const std::string& text) const;
    static float getFontSize(bool ofSum = false);
    // Each hangs from the top left of the box, is read out if it is words, and gives what it takes up.
    Rect addHeading(Node* parent, const std::string& text, Vec2 topLeft, float width);
    // Without a height it has its own; with one, words are as large as a sum where they fit.
    Rect addText(Node* parent, const std::string& text, Vec2 topLeft, Size box);
    void readOut(const std::string& words); // after the others
    template <class Figure>
    static Figure* addFigure(Node* parent)
    {
        auto* figure = make<Figure>();
        parent->addChild(figure, 0, "figure");
        return figure;
    }

    // --- Around it
    void addScratchPad(Node* markedArea);
    void addSpeechButton(float distance); // left of the first words, if there are any
    void addConfirmButton(float fromRight, float y, std::function<bool()> isCorrect);
    void leave(const std::function<Vec2(Vec2 fromMiddle)>& getWay, float seconds, float doneAfter,
               std::function<void()> done);

    static constexpr float kHeadingTop = 56, kHeadingHeight = 150;
    PracticeProblemUnit problem_;
    PracticeFormat format_{};

private:
    Rect show(Node* parent, PracticeSubviewText* box, const std::string& text, Vec2 topLeft);

    const SentenceTable* sentences_ = nullptr;
    ScratchPad* scratchPad_ = nullptr;
    PracticeSubviewText* firstWords_ = nullptr;
    std::string speech_;
};
