/*
 * Lays out a question over a grid that the child fills by clicking, with the table above the grid
 * for fillTable. Headings are stacked downwards first, and what they leave sets the table's room
 * and the confirm button's height. The grid judges the answer when confirmed and also shows the
 * solution.
 */
#include "practice/views/practice_problem_view_click.h"

#include "practice/subviews/practice_subview_click_grid.h"
#include "practice/subviews/practice_subview_table.h"
#include "ui/place.h"

static constexpr float kGridTop = 672, kSpeakerRoom = 130, kToSpeaker = 98, kMargin = 40, kConfirmRoom = 380;

void PracticeProblemViewClick::layOut()
{
    auto [width, height] = getContentSize();
    std::vector<std::string> texts = getQuestionTexts();
    bool speaks = std::ranges::any_of(texts, PracticeSubview::check_it_is_wording);
    float left = 0.05f * width + (speaks ? kSpeakerRoom : 0), top = height - kHeadingTop;
    for (const std::string& text : texts)
        if (!text.empty()) top = addHeading(this, text, {left, top}, width - left - kMargin).minY();

    if (format_ == PracticeFormat::fillTable) {
        auto* table = addFigure<PracticeSubviewTable>(this);
        table->displayTable(problem_, width);
        // The room runs from 672 + 40 = 712 up to the headings, with 380 free on both sides.
        table->fitInto({kConfirmRoom, kGridTop + kMargin, width - 2 * kConfirmRoom, top - kGridTop - kMargin});
    }
    grid_ = place(this, make<PracticeSubviewClickGrid>(), {0, kGridTop});
    grid_->displayTableWithClickButton(problem_, width);

    addScratchPad(this);
    getChildByName("scratchPad")->setPositionX(0.25f * width); // clear of the buttons
    addSpeechButton(kToSpeaker);
    // On a height of 1536, one plain heading gives 1075.2; two lower top to 1180, hence 1050.
    addConfirmButton(100, std::min(0.7f * height, top - 130), [this] { return grid_->checkAllcorrect(); });
}

void PracticeProblemViewClick::showAnswer()
{
    grid_->showAnswer();
}

void PracticeProblemViewClick::disappear(std::function<void()> done)
{
    float way = getContentSize().width;
    leave([way](Vec2 fromMiddle) { return Vec2(fromMiddle.x > 0 ? way : -way, 0); }, 0.8f, 1, std::move(done));
}
