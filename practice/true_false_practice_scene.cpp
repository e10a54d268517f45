/*
 * Shows one statement at a time and plays out what follows the answer. showProblem() builds a view
 * and waits; react() starts the sounds and the robot's reaction and puts the later steps on
 * timers; goOn() comes last and either ends the challenge or brings the next statement. The timers
 * use currentView_, so it has to stay until goOn() removes it.
 */
#include "practice/true_false_practice_scene.h"

#include "audio/play_sound.h"
#include "foundation/language_manager.h"
#include "practice/problems/practice_files.h"
#include "practice/subviews/practice_subview_robot.h"
#include "practice/views/true_false_problem_view.h"
#include "practice/visiting_doctor.h"
#include "ui/place.h"
#include "ui/run_after.h"

static constexpr float kIntro = 6, kDance = 1.3f, kBlinking = 2.5f, kMending = 2.5f, kBreakdown = 4.4f; // seconds

static void play(const std::string& sound)
{
    playSound("Practice/Sounds/TF_" + sound + ".mp3");
}

bool TrueFalsePracticeScene::init()
{
    if (!setUp("TrueFalsePracticeScene", "practice_system/true_false_davadade_bg.png")) return false;
    sentences_.load(PracticeFiles::kFolder + "TrueFalse." + LanguageManager::getInstance()->getAppLanguageCode() +
                    ".json");

    auto [width, height] = getContentSize();
    auto* screen =
        place(this, Sprite::create("practice_system/true_false_screen.png"), {width / 2, height}, anchor::top);
    // The axes are scaled apart and both follow the height: at 1000 the screen becomes about 1173
    // wide and 400 high.
    screen->setScale(0.88f * 1.333f * height / screen->getContentSize().width,
                     0.4f * height / screen->getContentSize().height);
    robot_ = PracticeSubviewRobot::create();
    robot_->setReactionIdle();
    addChild(robot_);
    return true;
}

void TrueFalsePracticeScene::prepareNewGameWithLevel(const Json::Value& level)
{
    problems_ = level["problems"];
    showTitle(level["key"].asString());
}

void TrueFalsePracticeScene::handleStart()
{
    responder()->onBeginWithTotalProblems(int(problems_.size()));
    showVisitingDoctor(this, 12, 0.3f * getContentSize().height, {0, 0});
    runAfter(this, kIntro, [this] {
        play("Start");
        showProblem();
    });
}

void TrueFalsePracticeScene::showProblem()
{
    if (problemIndex_ == problems_.size()) return finishChallenge();
    currentView_ = TrueFalseProblemView::create(problems_[problemIndex_], sentences_);
    currentView_->answeredCallback = [this](bool correct, bool pressedTrue) { react(correct, pressedTrue); };
    addChild(currentView_);
    awaitAnswer();
}

void TrueFalsePracticeScene::onCorrect()
{
    // Acts as if the button that fits the statement had been pressed. Before the first statement
    // there is no view to ask.
    if (currentView_) react(true, currentView_->isTrue());
}

void TrueFalsePracticeScene::react(bool correct, bool pressedTrue)
{
    if (!takeAnswer(correct)) return;
    play(pressedTrue ? "TrueButton" : "FalseButton");
    play(correct ? "Success" : "Wrong");
    float seconds = kDance;
    if (correct)
        robot_->setReactionCorrect();
    else
        seconds = float(robot_->setReactionIncorrect());
    // In either case goOn() will bring no further statement.
    if (robot_->getGauge() == 0 || problemIndex_ + 1 == problems_.size()) tellLastAnswer();

    // Works out the statement's truth from the answer: pressing True and being wrong, or False and
    // being right, both mean that it was false.
    bool wasFalse = correct != pressedTrue;
    if (wasFalse) {
        runAfter(this, seconds, [this] { currentView_->blinkWrongPart(); });
        // After a right answer the blinking starts at 1.3 s, the mending at 1.3 + 2.5 = 3.8 s, and
        // goOn() runs at 6.3 s.
        runAfter(this, seconds + kBlinking, [this] {
            robot_->setFixingAnswer();
            currentView_->showCorrection();
        });
        seconds += kBlinking + kMending;
    }
    runAfter(this, seconds, [this] { goOn(); });
}

void TrueFalsePracticeScene::goOn()
{
    if (robot_->getGauge() == 0) {
        robot_->setDischarge();
        return runAfter(this, kBreakdown, [this] { finishChallenge(); });
    }
    robot_->setReactionIdle();
    // The pointer is cleared as the view goes, so after the last statement onCorrect() finds null
    // and not a removed view.
    removeChild(std::exchange(currentView_, nullptr));
    ++problemIndex_;
    showProblem();
}
