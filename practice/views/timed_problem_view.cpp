#include "practice/views/timed_problem_view.h"

#include "app/game_controller.h"
#include "practice/subviews/practice_subview_numpad.h"
#include "practice/subviews/practice_subview_quick_facts.h"
#include "practice/views/scratch_pad.h"
#include "ui/place.h"
#include "users/user_manager_cc.h"

// 1 for a pad on the right
static float getPadSide()
{
    return UserManagerCC::getInstance()->isLeftHanded() ? -1 : 1;
}

bool TimedProblemView::init()
{
    setContentSize(GameController::getInstance()->playAreaSize);
    scratchPad_ = ScratchPad::create(getContentSize());
    addChild(scratchPad_);
    pad_ = PracticeSubviewNumpad::create(PracticeSubviewNumpad::Kind::timed, [this](int typed) { check(typed); });
    place(this, pad_, getMiddle(this) + Vec2(getPadSide() * getContentSize().width / 4, 0));
    return true;
}

void TimedProblemView::setProblem(const std::vector<std::string>& facts)
{
    constexpr float kSideMargin = 80, kMargin = 120;
    auto [width, height] = getContentSize();
    Size line(width / 2 - kSideMargin, (height - 2 * kMargin) / kMostRows);
    Size rowSize(0.9f * line.width, line.height);
    float fontSize = std::numeric_limits<float>::max(); // one for all
    for (const std::string& fact : facts)
        fontSize = std::min(fontSize, PracticeSubviewQuickFacts::getMostFontSize(fact, rowSize.width));
    for (const std::string& fact : facts) {
        Vec2 position((width - getPadSide() * line.width) / 2,
                      height - kMargin - (float(rows_.size()) + 0.5f) * line.height);
        auto* row = PracticeSubviewQuickFacts::create(fact, rowSize, fontSize);
        rows_.push_back(place(this, row, position, anchor::middle, -1));
    }
    setCurrentIndex(0);
}

void TimedProblemView::setCurrentIndex(size_t index)
{
    current_ = index;
    pad_->clear();
    scratchPad_->clear();
    for (size_t row = 0; row < rows_.size(); ++row)
        row < index ? rows_[row]->setPast() : row == index ? rows_[row]->setCurrent() : rows_[row]->setFuture();
}

void TimedProblemView::showAnswer()
{
    if (PracticeSubviewQuickFacts* row = getCurrentRow()) row->showAnswer();
}

void TimedProblemView::check(int typed)
{
    PracticeSubviewQuickFacts* row = getCurrentRow();
    if (!row) return;
    row->setEntered(typed, typed == row->getAnswer());
    if (answeredCallback) answeredCallback(typed == row->getAnswer());
}
