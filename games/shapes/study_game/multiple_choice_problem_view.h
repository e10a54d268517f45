/*
 * Asks a question with buttons for answers, in one of two layouts picked by the problem type. The
 * view keeps its own copy of the data, so the caller's may go after init().
 */
#pragma once

#include "games/shapes/study_game/problem_view_base.h"

namespace HalvoGameCommon::MathStudyGame
{

// A shape and numbers to choose from, or a count and shapes to choose from.
class MultipleChoiceProblemView : public ProblemViewBase
{
public:
    static MultipleChoiceProblemView* create(Size size, const MultipleChoiceProblemData& data,
                                             const ConceptCardData* card);
    using ProblemViewBase::init;
    bool init(Size size, const MultipleChoiceProblemData& data, const ConceptCardData* card);

    void problemStart() override;
    void onProblemCorrect() override;
    const MultipleChoiceProblemData& getData() const { return data_; }

private:
    // The one switch between the layouts; it reads data_, so it holds only once init() has filled
    // that.
    bool offersPictures() const { return data_.problemType == MultipleChoiceProblemType::attributes; }
    void addAttribute(Vec2 middle);
    void addChoices();
    Button* createChoice(const std::string& choice, Size size);
    void chooseRight(Button* button, Node* content);
    void chooseWrong(Button* button, Node* content);

    MultipleChoiceProblemData data_;
    // In the order of data_.choices; used to lock and unlock all buttons together.
    std::vector<Button*> choiceButtons_;
};

} // namespace HalvoGameCommon::MathStudyGame
