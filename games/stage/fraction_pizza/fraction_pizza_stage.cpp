/*
 * Runs one problem: first the cutting screen, then, if a remainder is asked, a second screen that
 * slides in while the first slides out. Both paths end in solve, which reports the success at once
 * and calls onNext a second later.
 */
#include "games/stage/fraction_pizza/fraction_pizza_stage.h"

namespace HalvoGameCommon::FractionPizza
{

bool FractionPizza_stage::init(const Problem& problem, bool slideIn, Size size)
{
    problem_ = problem;
    slideIn_ = slideIn;
    setContentSize(size);
    cutting_ = place(this, make<CuttingScreen>(problem, size), getMiddle(this) + Vec2(slideIn ? size.width : 0, 0));
    return true;
}

// toWidths counts in stage widths: 0 is the middle, -1 one width to the left of it. The tag lets a
// new slide replace one that still runs on the same screen.
void FractionPizza_stage::slide(Node* screen, float toWidths, std::function<void()> then)
{
    constexpr int kSlideTag = 1;
    Vec2 end = getMiddle(this) + Vec2(toWidths * getContentSize().width, 0);
    replaceAction(screen, kSlideTag,
                  act::sequence({ease::inOut(act::moveTo(0.5f, end), 2), act::call(std::move(then))}));
}

void FractionPizza_stage::start_game()
{
    auto start = [this] { cutting_->start_game(slideIn_ ? 0.25f : 0.75f, [this] { onCuttingStageFinished(); }); };
    if (slideIn_)
        slide(cutting_, 0, start);
    else
        start();
}

void FractionPizza_stage::onCuttingStageFinished()
{
    if (!problem_.isRemainder) return solve();
    Size size = getContentSize();
    // Made while cutting_ is still set, since it takes over that screen's pizza.
    remainder_ =
        place(this, make<RemainderScreen>(problem_, cutting_->getPizza(), size), getMiddle(this) + Vec2(size.width, 0));
    slide(remainder_, 0, [this] { remainder_->start_game([this] { solve(); }, onMiss); });
    // With cutting_ null, show_stage_ending slides the remainder screen instead. The callback
    // keeps its own pointer to remove the old one.
    Node* leaving = std::exchange(cutting_, nullptr);
    slide(leaving, -1, [leaving] { leaving->runAction(act::removeSelf()); });
}

void FractionPizza_stage::solve()
{
    onSolve();
    runAfter(this, 1, onNext);
}

void FractionPizza_stage::show_stage_ending(std::function<void()> then)
{
    slide(cutting_ ? static_cast<Node*>(cutting_) : remainder_, -1, std::move(then));
    playEffect("next_problem.mp3");
}

} // namespace HalvoGameCommon::FractionPizza
