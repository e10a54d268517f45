/*
 * Runs the animal runs of the under water game. The first problem is preceded by a tutorial; each
 * one is announced by a voice, and when that is over the Sea shows its animals. The Sea reports
 * animals, touches and the end of the run through callbacks. The record is kept in windows:
 * openLogWindow() restarts the time, and addTouchLogRecord() adds touches to the entry of the
 * current window.
 */
#include "games/memory/learning_readiness_under_water/learning_readiness_under_water_scene.h"

#include "app/app_game.h"
#include "app/level_bank.h"
#include "audio/audio_manager.h"
#include "foundation/language_manager.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_font_manager.h"
#include "ui/run_after.h"
#include "ui/text/vesk_label.h"

namespace LearningReadinessUnderWater
{

using namespace HalvoGameCommon::UnderWater;

static const AppGame<LearningReadinessUnderWaterScene, LevelBank> underWater("LearningReadinessUnderWater");

static constexpr size_t kPassPercent = 85;
static constexpr Size kRuleBox{1498, 120};
static constexpr float kRuleSize = 80, kRuleAboveMiddle = 390;
static constexpr Color kRuleColor{255, 253, 250};

bool LearningReadinessUnderWaterScene::init()
{
    if (!initReadiness("UnderWater", {kStagesSheet})) return false;
    files_ = Memory::GameFiles::ofReadiness("lrunderwater/");
    // The flag is false only for windows of about 4:3, such as 1024 by 768 with 1.3333.
    float shape = getContentSize().width / getContentSize().height;
    sea_ = place(this, make<Sea>(files_, shape <= 1.33f || shape >= 1.34f), {}, anchor::bottomLeft);
    sea_->onAnimal = [this](size_t index, AnswerType answer) {
        // The window opens before the entry is added, so the touches on this animal are timed from
        // its appearance.
        openLogWindow();
        addToRecord(std::to_string(index + 1) + (answer == AnswerType::go ? "_GO" : "_NOGO"));
    };
    sea_->onTouch = [this](bool isOnAnimal) { addTouchLogRecord(isOnAnimal); };
    // Touches in the pause that follows get an entry of their own.
    sea_->onAnimalLeft = [this] { openLogWindow(); };
    sea_->onRunEnded = [this](size_t correct, size_t total) { judge(correct, total); };
    return true;
}

std::vector<Memory::AttemptRules> LearningReadinessUnderWaterScene::loadProblems(int level)
{
    problems_ = generateProblem(level);
    // Each run gets default rules. Their number has to match problems_, which is looked into by
    // getProblemIndex().
    return std::vector<Memory::AttemptRules>(problems_.size());
}

void LearningReadinessUnderWaterScene::onEnterTransitionDidFinish()
{
    ReadinessScene::onEnterTransitionDidFinish();
    beginAttempt();
}

void LearningReadinessUnderWaterScene::onExit()
{
    // The voice is played by the audio manager and not by this scene, so it would go on after the
    // scene is left.
    AudioManager::getInstance()->stopEffect(voice_);
    ReadinessScene::onExit();
}

// --- A problem

void LearningReadinessUnderWaterScene::setProblem()
{
    sea_->prepare(problems_[getProblemIndex()]);
    // The tutorial calls playProblemStartSound() itself when it is over.
    getProblemIndex() == 0 ? showTutorial() : playProblemStartSound();
}

void LearningReadinessUnderWaterScene::showTutorial()
{
    openLogWindow();
    files_.sound("underwater_se_tutorial_start.mp3");
    tutorial_ = Sea::createDimmer();
    tutorial_->setName("tutorial");
    sea_->addChild(tutorial_, Sea::kTutorialZ);

    Vec2 middle = getMiddle(tutorial_);
    Skeleton* film = place(tutorial_, sea_->createSkeleton("tuto1"), middle);
    // Holds the film at its beginning while it fades in; it is set going together with the voice.
    film->setTimeScale(0);
    film->setAnimation(0, "play", false);
    auto* rule = VeskLabel::createLabelToFitWidth(getAppText("[msg]under_water_desc_5"), kRuleSize, kRuleBox,
                                                  VeskFontManager::getInstance()->getVeskRoundFontName(), kRuleColor);
    place(tutorial_, rule, middle + Vec2(0, kRuleAboveMiddle));
    for (Node* node : std::initializer_list<Node*>{film, rule}) {
        node->setOpacity(0);
        node->runAction(ease::sineOut(act::fadeIn(Sea::kDimSeconds)));
    }

    runAfter(film, Sea::kDimSeconds + 0.3f, [=, this] {
        say("underwater_voc_tutorial");
        film->setTimeScale(1);
    });
    runAfter(this, film->getData()->getDuration("play"), [this] {
        // Cleared in the same step as the node is removed, because addTouchLogRecord() tells the
        // tutorial from a pause by this pointer.
        std::exchange(tutorial_, nullptr)->removeFromParent();
        openLogWindow();
        playProblemStartSound();
    });
}

void LearningReadinessUnderWaterScene::playProblemStartSound()
{
    static const std::vector<std::string> guides = {"start", "dolphin", "set_a", "remember", "set_a"};
    size_t index = getProblemIndex();
    // Timed, since a voice that is stopped never reports its end.
    runAfter(this, say("underwater_voc_guide_" + guides[std::min(index, guides.size() - 1)]), [=, this] {
        sea_->showAnimal();
        if (index == 0) sea_->startWaterSound();
    });
}

float LearningReadinessUnderWaterScene::say(const std::string& stem)
{
    std::string file = Memory::getVoiceFile(stem, LanguageManager::getInstance()->getAppLanguageCode());
    auto [seconds, id] = AudioManager::getInstance()->playEffect("lrunderwater/sound/" + file);
    voice_ = id;
    // A negative length becomes 0, so that callers can use the result as a delay.
    return std::max(seconds, 0.f);
}

void LearningReadinessUnderWaterScene::judge(size_t correct, size_t total)
{
    // Compares whole numbers to avoid rounding: of 20 animals 17 pass with 1700 against 1700, and
    // 16 fail with 1600. A run without animals would pass.
    endAttempt(correct * 100 >= total * kPassPercent ? Result::solved : Result::wrong);
    isWindowTouched_ = false; // the next record begins with a heading of its own
    runAfter(this, 1, [this] { beginAttempt(); });
}

// --- The record

void LearningReadinessUnderWaterScene::describeProblem(sPlayLog& log) const
{
    Size window = getContentSize();
    log.fields["resolution"] = Value(std::to_string(int(window.width)) + "x" + std::to_string(int(window.height)));
}

void LearningReadinessUnderWaterScene::openLogWindow()
{
    restartPlayTimer();
    isWindowTouched_ = false;
}

void LearningReadinessUnderWaterScene::addTouchLogRecord(bool isOnAnimal)
{
    // The old value tells whether this is the first touch in the window, which decides both the
    // heading and the separator.
    bool isFirst = !std::exchange(isWindowTouched_, true);
    Sea::Phase phase = sea_->getPhase();
    // An animal has already added its entry when it appeared. In a pause nothing has, so the first
    // touch adds the heading, and an untouched pause leaves no trace.
    if (isFirst && phase == Sea::Phase::waiting) addToRecord(tutorial_ ? "0_TUTO" : "0_NONE");
    // Once the animal has been tapped, each further touch is F, wherever it lands.
    std::string code = phase == Sea::Phase::tapped ? "F" : isOnAnimal ? "H" : "T";
    extendRecord((isFirst ? "_" : "^") + code + getMilliseconds());
}

} // namespace LearningReadinessUnderWater
