/*
 * Runs a level from its concept cards through its problems. prepareStart() loads the data and puts
 * up the first problem, which stays locked until the cards are closed, or starts soon if there are
 * none. Each view reports twice: onCorrect marks the problem solved, onComplete brings on the
 * next. currentProblemIndex_ counts from 0, but the control calls get numbers from 1.
 */
#include "games/shapes/study_game/math_study_game_scene.h"

#include "engine/widgets/button.h"
#include "gamekit/kit_game.h"
#include "gamekit/stagecraft.h"
#include "games/shapes/study_game/keypad_problem_view.h"
#include "games/shapes/study_game/multiple_choice_problem_view.h"

namespace HalvoGameCommon::MathStudyGame
{

static const KitGame<MathStudyGameScene> addSub("StudyGameAddSub"), division("StudyGameDivision"),
    shapes("StudyGameShapes");

bool MathStudyGameScene::init()
{
    if (!HalvoGameScene::init()) return false;
    loadBank("mathstudygame.bank");
    skipButton_ = addSkipButton([this] {
        // Skipping counts as a right answer. The started flag makes taps do nothing before the
        // start and after the answer.
        if (problemView_ && problemView_->isProblemStarted()) problemView_->onProblemCorrect();
    });
    if (skipButton_) skipButton_->setTitleColor(Color::gray);
    return true;
}

void MathStudyGameScene::prepareStart()
{
    data_.loadTables(getSetting("dataPath"));
    data_.loadProblems(getLevel());
    setTotalProblems(int(data_.problems.size()));
    // A level without problems is over at once; setProblem() needs at least one.
    if (data_.problems.empty()) return controlGameComplete();
    setProblem();
    runAfter(this, 0.02f, [this] { showMainConceptCard(); });
}

// --- The cards

void MathStudyGameScene::showMainConceptCard()
{
    std::vector<ConceptCardData> cards;
    // Ids without a card are passed over. If that leaves none, the problem starts without a popup.
    for (const std::string& id : data_.mainConceptCardIds)
        if (auto* card = data_.findConceptCardData(id)) cards.push_back(*card);
    if (cards.empty()) return startProblemSoon();
    mainConceptCardPopup_ = ConceptCardPopup::create(true, cards);
    mainConceptCardPopup_->show([this] { startProblemSoon(); });
}

void MathStudyGameScene::handleStart()
{
    runAfter(this, 0.5f, [this] {
        // Looked up only when the delay is over, as the popup is made after prepareStart() and not
        // in every level.
        if (mainConceptCardPopup_) mainConceptCardPopup_->startAnimation();
    });
}

// --- The problems

void MathStudyGameScene::setProblem()
{
    // The keypad table is asked first; an id it lacks has to be in the multiple-choice table.
    const auto& [id, cardId] = data_.problems[currentProblemIndex_];
    const ConceptCardData* card = data_.findConceptCardData(cardId);
    if (problemView_) problemView_->removeFromParent();
    if (auto* keypad = data_.findKeypadProblemData(id))
        problemView_ = KeypadProblemView::create(getContentSize(), *keypad, card);
    else
        problemView_ =
            MultipleChoiceProblemView::create(getContentSize(), *data_.findMultipleChoiceProblemData(id), card);
    place(this, problemView_, getMiddle(this));
    // Both must be set before an answer can come, because the view passes them to its timers at
    // that moment.
    problemView_->onCorrect = [this] { correct(); };
    problemView_->onComplete = [this] { nextProblem(); };

    if (currentProblemIndex_ > 0) playEffect("sfx_math_studygame_problem.mp3");
    if (skipButton_) skipButton_->setVisible(true);
}

void MathStudyGameScene::startProblemSoon()
{
    runAfter(this, 0.2f, [this] {
        controlReady(int(currentProblemIndex_) + 1);
        problemView_->problemStart();
    });
}

void MathStudyGameScene::correct()
{
    if (skipButton_) skipButton_->setVisible(false);
    controlSolve(int(currentProblemIndex_) + 1);
}

void MathStudyGameScene::nextProblem()
{
    // Counts up before comparing: with three problems the indexes 0, 1 and 2 are shown, and
    // reaching 3 ends the level.
    if (++currentProblemIndex_ == data_.problems.size()) return controlGameComplete();
    setProblem();
    startProblemSoon();
}

} // namespace HalvoGameCommon::MathStudyGame
