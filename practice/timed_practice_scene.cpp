/*
 * Runs a quiz against the clock over a list of facts that is gone through in a circle.
 * showProblems() picks a batch of unsolved facts and builds a new view for it; an answer goes
 * through react(), a pause and advance(), which moves on in the batch or asks for the next one.
 * Play ends in update() when the time is up, or in showProblems() when nothing is left to solve.
 * batch_ holds indexes into facts_, so misses and solved marks outlast the views.
 */
#include "practice/timed_practice_scene.h"

#include "app/app_controller.h"
#include "foundation/vesk_font_manager.h"
#include "practice/timed_practice_clock.h"
#include "practice/views/timed_problem_view.h"
#include "practice/visiting_doctor.h"
#include "ui/buttons/vesk_shift_button_cc.h"
#include "ui/palette.h"
#include "ui/place.h"
#include "ui/run_after.h"

static constexpr float kTimeLimit = 60, kIntro = 6.2f, kPause = 0.2f, kLongPause = 1; // seconds
static constexpr int kMissesForLongPause = 2;
static constexpr int kClockZ = 1, kOverTheLockZ = 60000;

bool TimedPracticeScene::init()
{
    if (!setUp("TimedPracticeScene", "Practice/Timed/timed-mode_image_bg.png")) return false;
    auto* rays = place(this, Sprite::create("Practice/Timed/timed_image_bgtimer.png"), getMiddle(this));
    // The width is brought up to the screen's diagonal because the picture turns.
    rays->setScale(std::max(1.f, Vec2(getContentSize()).length() / rays->getContentSize().width));
    rays->runAction(act::repeatForever(act::rotateBy(2, -30)));

    clock_ = TimedPracticeClock::create(getContentSize());
    clock_->show(0, kTimeLimit);
    addChild(clock_, kClockZ);
    if (AppController::getInstance()->showDebug()) addDeveloperButtons();
    return true;
}

void TimedPracticeScene::addDeveloperButtons()
{
    auto add = [this](const std::string& title, float fromRight, std::function<void()> pressed) {
        auto* button = VeskShiftButtonCC::create({200, 100}, 4, 7, Color::gray, palette::darkInk, palette::ink);
        button->setTitle(title, VeskFontManager::getInstance()->getVeskFontName(), 30, Color::white);
        button->addPressedCallback(std::move(pressed));
        place(this, button, Vec2(getContentSize()) - Vec2(fromRight, 150), anchor::middle, kOverTheLockZ);
    };
    add("Solve", 550, [this] { onCorrect(); });
    add("finish", 300, [this] { finishChallenge(); });
}

void TimedPracticeScene::prepareNewGameWithLevel(const Json::Value& level)
{
    for (const Json::Value& text : level["problems"]) facts_.push_back({text.asString()});
    showTitle(level["key"].asString());
}

void TimedPracticeScene::handleStart()
{
    responder()->onBeginWithTotalProblems(int(facts_.size()));
    addView();
    showVisitingDoctor(currentView_, 10, 450, {0, 60});
    // Updates are scheduled only after the intro, so it costs the player no time. showProblems()
    // then replaces the view that was made for the doctor.
    runAfter(this, kIntro, [this] {
        scheduleUpdate();
        showProblems(0);
    });
}

void TimedPracticeScene::addView()
{
    removeChild(currentView_);
    currentView_ = TimedProblemView::create();
    currentView_->answeredCallback = [this](bool correct) { react(correct); };
    addChild(currentView_);
}

void TimedPracticeScene::showProblems(size_t from)
{
    batch_.clear();
    std::vector<std::string> texts;
    // Looks at each fact at most once, so none is in a batch twice. With eight unsolved facts and
    // from = 6 it takes 6, 7, 0, 1 and so on; from may equal the size, as it does after the last
    // fact.
    for (size_t step = 0; step < facts_.size() && batch_.size() < TimedProblemView::kMostRows; ++step) {
        size_t index = (from + step) % facts_.size();
        if (facts_[index].solved) continue;
        batch_.push_back(index);
        texts.push_back(facts_[index].text);
    }
    if (batch_.empty()) return finishChallenge();

    batchPosition_ = 0;
    addView();
    currentView_->setProblem(texts);
    awaitAnswer();
}

void TimedPracticeScene::react(bool correct)
{
    if (!takeAnswer(correct)) return;
    Fact& fact = facts_[batch_[batchPosition_]];
    fact.solved = correct;
    // The && leaves misses alone after a right answer. The count stays with the fact, so from its
    // second miss on the answer is shown and the pause is 1 s instead of 0.2.
    bool waitsLong = !correct && ++fact.misses >= kMissesForLongPause;
    if (waitsLong) currentView_->showAnswer();
    runAfter(this, waitsLong ? kLongPause : kPause, [this] { advance(); });
}

void TimedPracticeScene::advance()
{
    // After a batch that ended with fact 5 the search goes on at 6; missed facts come up again
    // once it has gone round.
    if (++batchPosition_ == batch_.size()) return showProblems(batch_.back() + 1);
    currentView_->setCurrentIndex(batchPosition_);
    awaitAnswer();
}

void TimedPracticeScene::update(float seconds)
{
    if (isPaused_ || isOver()) return;
    elapsed_ += seconds;
    clock_->show(elapsed_, kTimeLimit);
    if (elapsed_ >= kTimeLimit) finishChallenge();
}
