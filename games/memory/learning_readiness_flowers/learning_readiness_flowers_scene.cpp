/*
 * Runs the flowers game on top of a FlowerBed, which shows the sequence and reports back through
 * callbacks. setProblem() fills the bed and presents the sequence, and gameStart() starts the
 * timers once the bed opens. Taps go into the record and reset the idle timer. An attempt ends in
 * showResult(), either because the bed has judged the answer or because the player was idle too
 * long, and the next one begins from there.
 */
#include "games/memory/learning_readiness_flowers/learning_readiness_flowers_scene.h"

#include "app/app_game.h"
#include "app/level_bank.h"
#include "audio/play_sound.h"
#include "foundation/language_manager.h"
#include "foundation/vesk_util.h"
#include "games/memory/common/readiness_sheets.h"
#include "games/memory/learning_readiness_flowers/learning_readiness_flower_object.h"
#include "ui/run_after.h"

namespace LearningReadinessFlowers
{

using HalvoGameCommon::Flowers::BedObject;

static const AppGame<LearningReadinessFlowersScene, LevelBank> flowers("LearningReadinessFlowers");

// Leaves time for the flowers to go: a failed one waits 0.5 seconds and fades for 0.5, and the
// petals fly for 0.6.
static constexpr float kResultSeconds = 1.5f;

bool LearningReadinessFlowersScene::init()
{
    if (!initReadiness("Flowers", {kConfigSheet, kLayoutSheet, kStagesSheet})) return false;
    std::tie(hintDelay_, timeOut_) = Memory::getConfig(kConfigSheet);
    files_ = Memory::GameFiles::ofReadiness("lrflowers/");
    idle_ = Memory::TickTimer::addTo(this, [this](float seconds) { nonPlayingTimer(seconds); });
    files_.addBackground(this, "corsi_flower_bg.png");

    bed_ = place(this, make<FlowerBed>(), getMiddle(this));
    bed_->onPrompt = [this] {
        files_.sound(Memory::getVoiceFile("flowers_voc_touch", LanguageManager::getInstance()->getAppLanguageCode()));
    };
    bed_->onOpened = [this] { gameStart(); };
    bed_->onTapped = [this](BedObject* flower, FlowerBed::Tap tap) { onTapped(flower->getTag(), tap); };
    // Without this the idle timer could still report a time-out between the last tap and the
    // judgement.
    bed_->onFull = [this] { idle_->stop(); };
    bed_->onJudged = [this](bool isRight) { showResult(isRight ? Result::solved : Result::wrong); };
    return true;
}

std::vector<Memory::AttemptRules> LearningReadinessFlowersScene::loadProblems(int level)
{
    problems_ = generateProblem(level);
    // Copies only the AttemptRules part of each problem. The order must stay the same, since
    // getProblemIndex() is used to look into problems_.
    return {problems_.begin(), problems_.end()};
}

void LearningReadinessFlowersScene::describeProblem(sPlayLog& log) const
{
    const sFlowersProblem& problem = problems_[getProblemIndex()];
    log.fields["seq"] = Value(problem.length);
    log.fields["layoutNumber"] = Value(problem.layoutNumber);
    log.fields["answers"] = Value(VeskUtil::getJoinString(problem.sequence, "-"));
}

void LearningReadinessFlowersScene::handleStart()
{
    ReadinessScene::handleStart();
    runAfter(this, 1, [this] { beginAttempt(); });
}

void LearningReadinessFlowersScene::setProblem()
{
    const sFlowersProblem& problem = problems_[getProblemIndex()];
    // The map holds bare pointers to the flowers in the bed, so both are emptied together.
    bed_->clear();
    flowers_.clear();
    for (const auto& [id, position] : problem.flowers)
        bed_->add(flowers_[id] = make<LearningReadinessFlowerObject>(files_, id), position);
    std::vector<BedObject*> sequence;
    for (int id : problem.sequence) {
        sequence.push_back(flowers_[id]);
        // Places count from 1: in the sequence 4, 3, 1 the flower with id 3 gets the number 2.
        flowers_[id]->setCorrectNum(int(sequence.size()));
    }
    bed_->present(sequence);
}

// --- Answering

void LearningReadinessFlowersScene::gameStart()
{
    restartPlayTimer();
    idle_->start();
}

void LearningReadinessFlowersScene::onTapped(int id, FlowerBed::Tap tap)
{
    // An early tap is recorded without a time, because the play timer is restarted only when the
    // bed opens.
    if (tap == FlowerBed::Tap::early) return addToRecord(std::to_string(id) + "_N");
    addToRecord(std::to_string(id) + (tap == FlowerBed::Tap::right ? "_T_" : "_F_") + getMilliseconds());
    idle_->reset();
}

void LearningReadinessFlowersScene::nonPlayingTimer(float seconds)
{
    // Works in two steps, each counted from a reset. With a hintDelay_ of 5 and a timeOut_ of 10,
    // the bed starts pulsing after 5 idle seconds, and the attempt times out after 10 more without
    // a tap.
    if (bed_->isPulsing()) {
        if (seconds >= timeOut_) showResult(Result::timedOut);
    } else if (seconds >= hintDelay_) {
        bed_->startAffordance(hintDelay_);
        idle_->reset();
    }
}

void LearningReadinessFlowersScene::setHintShown(bool shown)
{
    // Numbers appear only while the bed is open, so a hint can't give away the sequence at other
    // times; hiding works in any state.
    for (auto [id, flower] : flowers_) flower->setHintShown(shown && bed_->isOpen());
}

void LearningReadinessFlowersScene::showResult(Result result)
{
    idle_->stop();
    bed_->close();
    setHintShown(false);
    if (result == Result::solved) {
        playSound("UI_Star_Collected.mp3");
        for (auto [id, flower] : flowers_) flower->onSuccess();
    } else {
        files_.sound("snd_flower_fail.mp3");
        for (auto [id, flower] : flowers_) flower->onFail();
    }
    endAttempt(result);
    runAfter(this, kResultSeconds, [this] { beginAttempt(); });
}

} // namespace LearningReadinessFlowers
