#include "games/patterns/patterns/patterns_scene.h"

#include "gamekit/dragging/vesk_slot.h"
#include "gamekit/guides/tutorial_mask_cc.h"
#include "gamekit/kit_game.h"
#include "gamekit/right_answer.h"
#include "games/patterns/patterns/pattern_page.h"
#include "ui/place.h"
#include "ui/run_after.h"

namespace HalvoGameCommon::Patterns
{

static const KitGame<PatternsScene> patterns("Patterns");

// --- Set-up

bool PatternsScene::init()
{
    if (!HalvoGameScene::init()) return false;
    loadBank("patterns.bank");
    gameLayer_ = addGameRoot();
    return true;
}

void PatternsScene::prepareStart()
{
    constexpr int kOverTheGame = 256;
    problems_ = loadProblems(getLevel());
    setTotalProblems(int(problems_.size()));
    if (getLevel() == 0 || getLevel() == 101) {
        mask_ = TutorialMaskCC::create(this, true);
        addChild(mask_, kOverTheGame);
    }
    setProblem();
}

// --- A problem

void PatternsScene::setProblem()
{
    if (problemIndex_ == problems_.size()) return controlGameComplete();
    controlReady();
    const Problem& problem = problems_[problemIndex_];
    PatternPage* before = std::exchange(page_, PatternPage::create(problem, dealer_.deal(problem)));
    page_->onPlaced = [this] { checkAnswer(); };
    page_->onMissed = [this] { controlMiss(); };
    gameLayer_->addChild(page_);
    before ? slideIn(before) : showFinger();
}

void PatternsScene::slideIn(PatternPage* before)
{
    float width = page_->getRoomWidth();
    auto slide = [=] { return act::sequence({act::delay(0.2f), act::moveBy(0.8f, {-width, 0})}); };
    page_->setPositionX(width);
    page_->runAction(slide());
    before->runAction(act::sequence({slide(), act::delay(0.2f), act::removeSelf()}));
    if (mask_) mask_->disableTouchExceptTarget();
    runAfter(this, 1.3f, [this] { showFinger(); });
}

void PatternsScene::showFinger()
{
    if (!mask_) return;
    VeskSlot* slot = page_->getLastFreeSlot();
    mask_->setTarget(slot ? page_->getChoiceFor(slot) : nullptr);
    if (slot) mask_->fingerDragTo(slot->convertToWorldSpace(getMiddle(slot)));
}

bool PatternsScene::showHint()
{
    if (!page_ || !page_->getLastFreeSlot()) return false;
    page_->setHintShown(true);
    return true;
}

void PatternsScene::hideHint()
{
    if (page_) page_->setHintShown(false);
}

// --- A blank is filled

void PatternsScene::checkAnswer()
{
    showFinger();
    hideHint();
    if (page_->getLastFreeSlot()) return;
    keepRightAnswer();
    bool hasToSplash = problems_[problemIndex_].theme->kind == Theme::Kind::ducks;
    auto goOn = [this] {
        ++problemIndex_;
        setProblem();
    };
    runAfter(this, hasToSplash ? 0.7f : 0.2f,
             [=, this] { page_->showClearAnimation([this] { controlSolve(); }, goOn); });
}

} // namespace HalvoGameCommon::Patterns
