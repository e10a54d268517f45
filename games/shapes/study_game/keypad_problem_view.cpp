/*
 * Shows a fill-in problem and judges what is typed. Set-up builds the form first, then the number
 * pad, and ties each box to both. A tap opens the pad; confirming or dismissing it leads to
 * check(), which either records the blank in solved_ or refuses it. Which boxes can be tapped is
 * worked out afresh from solved_, the started flag and running shakes, so updateAnswerBoxState()
 * has to follow a change to the first two. Once no blank is left, onProblemCorrect() locks
 * everything.
 */
#include "games/shapes/study_game/keypad_problem_view.h"

#include "engine/widgets/button.h"
#include "gamekit/input/halvo_answer_box.h"
#include "gamekit/simple_jot_plane.h"
#include "games/shapes/study_game/study_look.h"

namespace HalvoGameCommon::MathStudyGame
{

using namespace Stagecraft;

// --- Set-up

KeypadProblemView* KeypadProblemView::create(Size size, const KeypadProblemData& data, const ConceptCardData* card)
{
    return make<KeypadProblemView>(size, data, card);
}

// The form has to exist before the pad, which takes its size, and before the loop, which wires its
// boxes.
bool KeypadProblemView::init(Size size, const KeypadProblemData& data, const ConceptCardData* card)
{
    constexpr int kAboveTheForm = 100;
    setContentSize(size);
    data.showsShape() ? addShapeQuestion(data) : addSum(data);

    numberPad_ = HalvoNumberPadMini::create(form_->getContentSize());
    numberPad_->setMargin(12);
    addChild(numberPad_, kAboveTheForm);
    for (int number = 0; const auto& blank : form_->getBlanks()) {
        blank.box->setName("box" + std::to_string(++number));
        // The handler keeps a reference to the blank, and solved_ and typed_ keep its address, so
        // the form's list must not grow or be reordered from here on.
        blank.box->_onTap = [this, &blank] { openPad(blank); };
    }
    // The problem has not started yet, so this disables all boxes until problemStart().
    updateAnswerBoxState();
    createConceptCardButton(card);
    return true;
}

void KeypadProblemView::addSum(const KeypadProblemData& data)
{
    using enum KeypadProblemType;
    auto [width, height] = getContentSize();
    Size work(width, height - kDirectionHeight);
    addPaper();
    place(this, ColorLayer::create(Color::white, {width, kDirectionHeight}), {0, work.height}, anchor::bottomLeft);
    addOnlooker();
    createNotepad(work);
    form_ = place(this, KeypadForm::create(work, data), {}, anchor::bottomLeft);

    // For these three the formula stands to the right of the direction, and its scaled width is
    // taken off the text. In a view 2000 wide with margin 120 and a formula 580 wide after
    // scaling, addDirection() gets 1420 and sets text from 120 to 1300, just where the formula
    // begins.
    if (data.problemType == jumps || data.problemType == columns || data.problemType == longDivision) {
        Node* formula = form_->createOperationNode();
        formula->setScale(0.58f);
        place(this, formula, {width - getMargin(), height - kDirectionDrop}, anchor::right);
        width -= formula->getBoundingBox().size.width;
    }
    addDirection(data.direction, width);
}

void KeypadProblemView::addShapeQuestion(const KeypadProblemData& data)
{
    // No note pad is made here, so jotPlane_ stays null; the answering methods test for that. The
    // form gets the right half only.
    Vec2 middle = addHalves(data.direction);
    place(this, Sprite::create(getImagePath_content(data.question)), middle);
    Size half(getContentSize().width / 2, getContentSize().height);
    addOnlooker();
    form_ = place(this, KeypadForm::create(half, data), {half.width, 0}, anchor::bottomLeft);
}

// --- The note pad

void KeypadProblemView::createNotepad(Size size)
{
    constexpr Color kPen{104, 112, 235};
    jotPlane_ = SimpleJotPlane::create();
    jotPlane_->setup(size, kPen, 8);
    jotPlane_->setSoundFile("Sounds/sfx_pencilloop.mp3");
    // Scribbling waits for problemStart().
    jotPlane_->setTouchEnabled(false);
    jotPlane_->_strokeEndedCallback = [this] { showNotepadTool(); };
    place(this, jotPlane_, {}, anchor::bottomLeft);

    Vec2 corner = Vec2(size) - Vec2(getMargin(), 80);
    pencil_ = place(this, createUi("icn_writing.png"), corner, anchor::topRight);
    deleteButton_ = place(this, Button::create(getImagePath_ui("delete_btn.png")), corner, anchor::topRight);
    deleteButton_->setName("deleteNotes");
    deleteButton_->setClickListener([this](Widget*) {
        if (!isProblemStarted()) return;
        jotPlane_->clear();
        showNotepadTool();
        playEffect("sfx_math_studygame_trash.mp3");
    });
    showNotepadTool();
}

// Pencil and delete button share one corner, and _drawn decides which of them is seen. Call this
// after anything that may change _drawn.
void KeypadProblemView::showNotepadTool()
{
    pencil_->setVisible(!jotPlane_->_drawn);
    deleteButton_->setVisible(jotPlane_->_drawn);
}

// --- Answering

void KeypadProblemView::problemStart()
{
    // The base sets the started flag, which the next call reads to enable the boxes.
    ProblemViewBase::problemStart();
    updateAnswerBoxState();
    if (jotPlane_) jotPlane_->setTouchEnabled(true);
}

// Goes by the order of the form's list, which for a form in steps is the order of solving.
const KeypadForm::Blank* KeypadProblemView::findNextBlank() const
{
    for (const auto& blank : form_->getBlanks())
        if (!solved_.contains(&blank)) return &blank;
    return nullptr;
}

void KeypadProblemView::updateAnswerBoxState()
{
    for (const auto& blank : form_->getBlanks()) {
        // In steps, only the first unsolved box is open and later ones are faint: with two boxes,
        // the second goes from 76 to 255 once the first is right. Without steps no box waits.
        bool isSolved = solved_.contains(&blank), waits = form_->isInSteps() && !isSolved && &blank != findNextBlank();
        // A box still shaking after a wrong answer stays shut; the last step of refuse() opens it.
        bool shakes = blank.box->getNumberOfRunningActions() > 0;
        blank.box->setEnabled(isProblemStarted() && !isSolved && !waits && !shakes);
        blank.box->setOpacity(waits ? 76 : 255);
    }
}

void KeypadProblemView::openPad(const KeypadForm::Blank& blank)
{
    HalvoAnswerBox* box = blank.box;
    typed_ = &blank;
    box->setFocus(true);
    // Box and pad start from the same text, and each change goes through the box, which hands a
    // string back to the pad.
    numberPad_->_text = box->setAnswerString("");
    numberPad_->_onTextChanged = [box](const std::string& text) { return box->setAnswerString(text); };
    if (jotPlane_) jotPlane_->setTouchEnabled(false);
    // Dismissing counts like confirming, so a number left in the pad is judged either way.
    numberPad_->_onConfirm = numberPad_->_onDismiss = [this, &blank](const std::string& text) {
        // The flag is read when this runs, after check(). If that answer ended the problem, the
        // plane stays off.
        auto takeNotes = [this] { jotPlane_->setTouchEnabled(isProblemStarted()); };
        if (jotPlane_) runAfter(this, 0, takeNotes); // not by this touch
        check(blank, text);
    };
    Rect target(numberPad_->convertToNodeSpace(box->convertToWorldSpace({})), box->getContentSize());
    numberPad_->show(target, {{}, getContentSize()}, blank.padDirection);
}

// Empty text is no attempt and costs no miss. Other text is compared as a number, so 07 passes for
// 7.
void KeypadProblemView::check(const KeypadForm::Blank& blank, const std::string& text)
{
    blank.box->setFocus(false);
    if (text.empty()) return;
    if (std::atoi(text.c_str()) != blank.value) return refuse(blank);
    playEffect("sfx_math_studygame_right.mp3");
    solved_.insert(&blank);
    // Looks again after the insert, so null means that this was the last blank.
    findNextBlank() ? updateAnswerBoxState() : onProblemCorrect();
}

void KeypadProblemView::refuse(const KeypadForm::Blank& blank)
{
    playEffect("sfx_math_studygame_wrong.mp3");
    blank.box->setEnabled(false);
    blank.box->setLabelColor(Color::black.withAlpha(76));
    // The wrong number stays visible, faint, during the shake and is wiped after it. The problem
    // may have ended meanwhile, hence the look at the started flag.
    runSteps(blank.box, {shake(8), act::call([this, &blank] {
                             blank.box->setEnabled(isProblemStarted());
                             blank.box->setLabelColor(blank.ink);
                             blank.box->setAnswerString("");
                         })});
    onProblemMiss();
}

// The scene's skip button comes here too, perhaps with the pad open, a line half drawn or blanks
// unsolved. The base clears the started flag first, so the update then disables all boxes.
void KeypadProblemView::onProblemCorrect()
{
    ProblemViewBase::onProblemCorrect();
    updateAnswerBoxState();
    numberPad_->dismiss();
    if (!jotPlane_) return;
    jotPlane_->stopDrawing();
    jotPlane_->setTouchEnabled(false);
}

} // namespace HalvoGameCommon::MathStudyGame
