/*
 * Builds the view for one practice problem and gives its subclasses their shared parts: question
 * texts, speech, scratch pad, confirm button and exit. createProblemView picks the subclass, fills
 * in its fields and runs layOut, during which the sentences can be looked up. Words shown on the
 * way are gathered in speech_, and the first box of them becomes the anchor of the speech button,
 * so a layout adds its texts before that button. A judged answer goes out through report.
 */
#include "practice/views/practice_problem_view_base.h"

#include "app/game_controller.h"
#include "audio/play_sound.h"
#include "engine/widgets/button.h"
#include "foundation/localization_manager.h"
#include "foundation/sentence_table.h"
#include "foundation/vesk_font_manager.h"
#include "gamekit/speech/speaker_button.h"
#include "practice/subviews/practice_subview_text.h"
#include "practice/views/practice_problem_view_click.h"
#include "practice/views/practice_problem_view_mc.h"
#include "practice/views/practice_problem_view_numpad.h"
#include "practice/views/scratch_pad.h"
#include "ui/place.h"
#include "ui/run_after.h"
#include "ui/text/vesk_label.h"

using Text = PracticeSubviewText;

PracticeProblemViewBase* PracticeProblemViewBase::createProblemView(const PracticeProblemUnit& problem,
                                                                    const SentenceTable& sentences)
{
    // The choice rests on the order of the enumerators: fillTable and later get the click view,
    // keypadRightImage up to there the numpad, anything earlier the cards. A new format has to go
    // into the right stretch.
    PracticeFormat format = getProblemTypeEnum(problem.problemFormat);
    PracticeProblemViewBase* view = nullptr;
    if (format >= PracticeFormat::fillTable)
        view = make<PracticeProblemViewClick>();
    else if (format >= PracticeFormat::keypadRightImage)
        view = make<PracticeProblemViewNumpad>();
    else
        view = make<PracticeProblemViewMC>();
    view->setContentSize(GameController::getInstance()->playAreaSize);
    view->problem_ = problem;
    view->format_ = format;
    // layOut reads the size, problem, format and sentences, so they are set before it. The table
    // is only lent for this call, so localize must not be used once the pointer is cleared.
    view->sentences_ = &sentences;
    view->layOut();
    view->sentences_ = nullptr;
    return view;
}

void PracticeProblemViewBase::report(bool correct)
{
    // The callback is copied to a local, so it outlives its own call even if that replaces the
    // member or removes the view. An unset one is skipped.
    if (auto callback = correct ? correctCallback : incorrectCallback) callback();
}

// --- The question

std::vector<std::string> PracticeProblemViewBase::getQuestionTexts() const
{
    if (problem_.questionDirective.empty()) return {localize(problem_.questionBody)};
    return {localize(problem_.questionDirective), localize(problem_.questionBody)};
}

std::string PracticeProblemViewBase::localize(const std::string& text) const
{
    return sentences_->getLocalizedSentence(Text::removeSpaces(text));
}

float PracticeProblemViewBase::getFontSize(bool ofSum)
{
    // With the dyslexic font a sum goes from 110 to 93.5, words from 70 to 59.5.
    return (ofSum ? 110.f : 70.f) * (VeskFontManager::getInstance()->isDyslexicFontApplied() ? 0.85f : 1);
}

Rect PracticeProblemViewBase::addHeading(Node* parent, const std::string& text, Vec2 topLeft, float width)
{
    constexpr float kMostOverhang = 25;
    auto* box = Text::create({width, kHeadingHeight});
    box->setTextMultiline(text, getFontSize());
    // Half of what the text exceeds the box by. A label 230 high gives 40: the box is lowered by
    // 40 - 25 = 15, and the returned area grows by 40 at both ends to the full 230, so that what
    // follows stays clear of the text.
    float overhang = std::max(0.f, box->getLabelHeight() - kHeadingHeight) / 2;
    Rect taken = show(parent, box, text, topLeft - Vec2(0, std::max(0.f, overhang - kMostOverhang)));
    return {taken.origin - Vec2(0, overhang), {width, kHeadingHeight + 2 * overhang}};
}

Rect PracticeProblemViewBase::addText(Node* parent, const std::string& text, Vec2 topLeft, Size size)
{
    bool isSum = Text::check_if_numeric_expression_only(text);
    auto create = [&](bool isLarge) {
        auto* box = Text::create(size);
        isSum ? box->setText(text, getFontSize(true)) : box->setTextMultiline(text, getFontSize(isLarge));
        return box;
    };
    // A trial box measures whether the words fit at the size of a sum. Without a height another
    // trial gives it; the lambda captures size by reference, so the final box gets that height.
    bool isLarge = size.height > 0 && create(true)->getLabelHeight() < size.height;
    if (size.height == 0) size.height = create(false)->getLabelHeight();
    return show(parent, create(isLarge), text, topLeft);
}

Rect PracticeProblemViewBase::show(Node* parent, Text* box, const std::string& text, Vec2 topLeft)
{
    box->setName("question");
    if (Text::check_it_is_wording(text)) {
        readOut(text);
        if (!firstWords_) firstWords_ = box;
    }
    return place(parent, box, topLeft, anchor::topLeft)->getBoundingBox();
}

void PracticeProblemViewBase::readOut(const std::string& words)
{
    speech_ += (speech_.empty() ? "" : " ") + words;
}

// --- Around it

void PracticeProblemViewBase::addScratchPad(Node* markedArea)
{
    constexpr float kMargin = 14;
    // leave() uses this pointer unchecked, so each layOut has to add the pad.
    scratchPad_ = ScratchPad::create(getContentSize());
    addChild(scratchPad_, 0, "scratchPad");
    float scale = std::clamp(getContentSize().width / 2400, 1.f, 1.5f); // a phone has room beside the answers
    Node* pencil = place(markedArea, Sprite::create(Text::getArt("data_image_writable_mark.png")),
                         {markedArea->getContentSize().width - kMargin, kMargin}, anchor::bottomRight);
    pencil->setScale(scale);
    // Measured after scaling, since the label is lined up with the mark's final edge.
    Rect mark = pencil->getBoundingBox();
    Label* label = VeskLabel::createLabelToFitWidth(getAppText("WRITABLE"), 30 * scale, {160 * scale, 40 * scale},
                                                    VeskFontManager::getInstance()->getVeskRoundFontName(), Text::kRed);
    place(markedArea, label, {mark.minX() - kMargin, mark.midY()}, anchor::right);
}

void PracticeProblemViewBase::addSpeechButton(float distance)
{
    constexpr float kFromTop = 64;
    if (!firstWords_) return;
    auto* button = HalvoGameCommon::SpeakerButton::create(Text::getArt("practiceQuiz_play_button_normal.png"),
                                                          Text::getArt("practicequiz_play_button_play.png"));
    button->setName("speaker");
    button->setTTSInfo(speech_);
    // Beside the middle of short words, but 64 below the top of tall ones: a label 200 high puts
    // it 100 - 64 = 36 above the middle. The point goes through world space because the words may
    // have another parent than the button.
    Vec2 beside(-distance, getMiddle(firstWords_).y + std::max(0.f, firstWords_->getLabelHeight() / 2 - kFromTop));
    place(this, button, convertToNodeSpace(firstWords_->convertToWorldSpace(beside)));
}

void PracticeProblemViewBase::addConfirmButton(float fromRight, float y, std::function<bool()> isCorrect)
{
    auto* button = Button::create(Text::getArt("practiceQuiz_button_confirm_normal.png"),
                                  Text::getArt("practiceQuiz_button_confirm_touch.png"));
    button->setName("confirm");
    button->setTouchEventListener([this, isCorrect = std::move(isCorrect)](Widget*, TouchEvent event) {
        if (event == TouchEvent::began) playCommonSound("button");
        // The answer is judged on release, from the state at that moment.
        if (event == TouchEvent::ended) report(isCorrect());
    });
    place(this, button, {getContentSize().width - fromRight - button->getContentSize().width / 2, y});
}

void PracticeProblemViewBase::leave(const std::function<Vec2(Vec2)>& getWay, float seconds, float doneAfter,
                                    std::function<void()> done)
{
    // Removed first, so that the loop below does not move it.
    removeChildByName("speaker");
    scratchPad_->clear();
    for (Node* child : getChildren()) {
        // A figure's drawing may lie elsewhere than its node's box, so its direction is taken from
        // the drawn bounds, turned into this view's coordinates.
        auto* figure = dynamic_cast<PracticeSubview*>(child);
        Vec2 middle = figure ? child->getNodeToParentTransform() * figure->getDrawnBounds().center()
                             : child->getBoundingBox().center();
        child->runAction(act::moveBy(seconds, getWay(middle - getMiddle(this))));
    }
    // The timer is independent of the moves, so doneAfter should be no shorter than seconds.
    runAfter(this, doneAfter, std::move(done));
}
