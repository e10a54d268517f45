/*
 * Lets the child type numbers into the boxes of a KeypadForm and remembers which are right. Blanks
 * are known by their address in the form's list, so that list must stay put as long as the view
 * uses it. problemStart() opens the boxes and onProblemCorrect() shuts them.
 */
#pragma once

#include <set>

#include "games/shapes/study_game/keypad_form.h"
#include "games/shapes/study_game/problem_view_base.h"

namespace HalvoGameCommon
{
class SimpleJotPlane;
}

namespace HalvoGameCommon::MathStudyGame
{

// A form whose boxes are filled in on a small keypad. Beside sums the child may scribble.
class KeypadProblemView : public ProblemViewBase
{
public:
    static KeypadProblemView* create(Size size, const KeypadProblemData& data, const ConceptCardData* card);
    using ProblemViewBase::init;
    bool init(Size size, const KeypadProblemData& data, const ConceptCardData* card);

    void problemStart() override;
    void onProblemCorrect() override;

    const KeypadForm::Blank* findNextBlank() const; // null when all are right
    // typed_ is not reset when the pad closes, so the pad itself tells whether it still counts.
    const KeypadForm::Blank* getTypedBlank() const { return numberPad_->isShown() ? typed_ : nullptr; }

private:
    void addSum(const KeypadProblemData& data);
    void addShapeQuestion(const KeypadProblemData& data);
    void createNotepad(Size size);
    void showNotepadTool();

    void openPad(const KeypadForm::Blank& blank);
    void check(const KeypadForm::Blank& blank, const std::string& text);
    void refuse(const KeypadForm::Blank& blank);
    void updateAnswerBoxState();

    KeypadForm* form_ = nullptr;
    // Holds addresses, not values, so two blanks with the same answer are solved separately.
    std::set<const KeypadForm::Blank*> solved_;
    const KeypadForm::Blank* typed_ = nullptr;
    HalvoNumberPadMini* numberPad_ = nullptr;

    // These three stay null for shape questions.
    SimpleJotPlane* jotPlane_ = nullptr;
    Node* pencil_ = nullptr;
    Button* deleteButton_ = nullptr;
};

} // namespace HalvoGameCommon::MathStudyGame
