#include "games/words/math_kicker/word_kicker_scene.h"

#include "app/app_game.h"
#include "app/level_bank.h"
#include "audio/game_sound_manager.h"
#include "audio/halvo_game_sound_manager.h"
#include "foundation/vesk_util.h"
#include "gamekit/stagecraft.h"
#include "games/words/math_kicker/ball.h"
#include "games/words/math_kicker/bird_goalkeeper.h"
#include "games/words/math_kicker/bird_kicker.h"
#include "games/words/math_kicker/goalpost.h"
#include "games/words/math_kicker/resources.h"

namespace WordKicker
{

using HalvoGameCommon::Stagecraft::runSteps;

// From the middle of the pitch, which is this high.
static constexpr float kPitchHeight = 1800;
static constexpr Vec2 kBalloon{0, 527}, kBalloonAway{0, 1427}, kCards{0, -630}, kCardsAway{0, -1530};
static constexpr float kPassesKeeper = 600, kMeetsNet = 1300; // from the penalty spot
static constexpr float kUsualReading = 2.5f, kKickerHaste = 1.2f;
static constexpr char kClock[] = "clock", kShot[] = "shot";
static constexpr int kReading = 1; // its action's tag

bool WordKickerScene::init()
{
    if (!initScreen("MatchKickerScene")) return false;
    auto [width, height] = getContentSize();
    Sprite* background = place(this, createPicture("bg2.jpg"), getMiddle(this));
    if (Size whole = background->getContentSize(); whole.width > width)
        background->setTextureRect({(whole.width - width) / 2, 0, width, whole.height});

    Node* pitch = place(this, Node::create(), getMiddle(this));
    pitch->setScale(height / kPitchHeight);
    balloon_ = place(pitch, Balloon::create(width), kBalloonAway);
    pitch->addChild(Goalpost::createFarSide());
    pitch->addChild(keeper_ = BirdGoalkeeper::create());
    pitch->addChild(kicker_ = BirdKicker::create());
    pitch->addChild(ball_ = Ball::create());
    pitch->addChild(goal_ = Goalpost::create());
    cards_ = place(pitch, AnswerCards::create(width), kCardsAway);

    balloon_->mayRead = [this] { return inputEnabled_ && !getActionByTag(kReading); };
    balloon_->onRead = [this] { read(Reader::keeperAsking); };
    cards_->isEnabled = [this] { return inputEnabled_; };
    cards_->onSelected = [this](NineSlice* card) { card == cards_->getCorrectCard() ? onCorrect() : onWrong(); };
    return true;
}

void WordKickerScene::prepareNewGameWithLevel(const Json::Value& parameters)
{
    problems_ = drawProblems(parameters["level"].asInt());
    durations_ = loadDurationsheet();
}

void WordKickerScene::handleStart()
{
    if (beginWithProblems(problems_.size())) showProblem();
}

void WordKickerScene::handleQuit()
{
    VeskGameScene::handleQuit();
    HalvoGameCommon::HalvoGameSoundManager::getInstance()->stopAllVoice();
    inputEnabled_ = false;
}

// --- A problem

void WordKickerScene::showProblem()
{
    responder()->onReady();
    goal_->stopGoalAnimation();
    ball_->putOnSpot(true);
    keeper_->startNewProblem();
    kicker_->startNewProblem();
    cards_->setChoices(getProblem().drawChoices(), getProblem().answer);
    showBalloon(Balloon::View::question);
    showRestingMark();

    runSteps(balloon_, {act::delay(0.2f), ease::backOut(act::moveTo(0.5f, kBalloon))});
    runSteps(cards_, {act::delay(0.5f), ease::backOut(act::moveTo(0.5f, kCards))});
    runAfter(this, 1, [this] {
        inputEnabled_ = true;
        startTimer();
        read(Reader::keeperAsking);
    });
}

void WordKickerScene::showBalloon(Balloon::View view)
{
    if (view != Balloon::View::question) cards_->showAnswer();
    balloon_->show(getProblem(), view, cards_->getBalloonWidth());
}

void WordKickerScene::showRestingMark()
{
    balloon_->setMark(getProblem().sound.empty() ? Balloon::Mark::keeper : Balloon::Mark::speakerButton);
}

// The clock isn't shown. Where it runs out during a miss, that is played to its end first.
void WordKickerScene::startTimer()
{
    isTimeUp_ = false;
    if (getProblem().timeLimit < 1) return;
    auto runOut = [this](float) {
        isTimeUp_ = true;
        if (inputEnabled_) onTimeOver();
    };
    scheduleOnce(runOut, float(getProblem().timeLimit), kClock);
}

void WordKickerScene::read(Reader reader)
{
    bool byKicker = reader == Reader::kicker;
    balloon_->setMark(byKicker ? Balloon::Mark::kicker : Balloon::Mark::keeper);
    byKicker ? kicker_->kickWell() : keeper_->speak();

    const std::string& sound = getProblem().sound;
    auto* voices = HalvoGameCommon::HalvoGameSoundManager::getInstance();
    voices->stopAllVoice();
    if (!byKicker) GameSoundManager::shared()->stopAllEffects();
    if (!sound.empty() && reader == Reader::keeperAsking)
        voices->playVoiceSound(getSpeechPath(sound));
    else if (!sound.empty())
        voices->cardinalNumber(VeskUtil::stoi(getProblem().answer));

    auto end = [this, reader] {
        if (reader == Reader::keeperAsking) showRestingMark();
        reader == Reader::kicker ? kicker_->idle() : keeper_->idle();
    };
    float seconds = durations_.contains(sound) ? durations_[sound] : kUsualReading;
    stopActionByTag(kReading);
    runAction(act::sequence({act::delay(byKicker ? seconds / kKickerHaste : seconds), act::call(end)}))
        ->setTag(kReading);
}

bool WordKickerScene::showHint()
{
    if (!inputEnabled_) return false;
    cards_->dimWrongOnes();
    return true;
}

void WordKickerScene::hideHint()
{
    cards_->reset();
}

// --- What comes of it

void WordKickerScene::onCorrect()
{
    if (!inputEnabled_) return;
    responder()->onSolve();
    unschedule(kClock);
    Shot shot = index_ + 1 == problems_.size() ? Shot::last : randomInt(0, 1) ? Shot::straight : Shot::lob;
    shoot(shot);
    shot == Shot::last ? keeper_->idle() : keeper_->watchBall();
    showBalloon(Balloon::View::answer);
    read(Reader::kicker);
    playOwnSound(shot == Shot::lob    ? "effect/right1.mp3"
                 : shot == Shot::last ? "effect/right3.mp3"
                                      : "effect/right2.mp3");
}

void WordKickerScene::onWrong()
{
    responder()->onMiss();
    shoot(Shot::miss);
    kicker_->kickBadly();
    keeper_->idle();
    cards_->dimAll(); // until they are taken again
    playOwnSound("effect/wrong.mp3");
}

void WordKickerScene::onTimeOver()
{
    shoot(Shot::timeOver);
    showBalloon(Balloon::View::timeOver);
    kicker_->idle();
    read(Reader::keeperTelling);
}

void WordKickerScene::shoot(Shot shot)
{
    inputEnabled_ = false;
    shotTime_ = 0;
    schedule([this, shot](float delta) { followShot(shot, delta); }, kShot);
}

void WordKickerScene::followShot(Shot shot, float delta)
{
    float before = ball_->getFoot().x;
    ball_->show(shot, shotTime_ += delta, delta);
    auto passes = [&](float x) { return before < x && x <= ball_->getFoot().x; };

    if (shot == Shot::lob || shot == Shot::straight)
        keeper_->setEyesTarget(ball_->convertToWorldSpace(ball_->getFoot()), shot == Shot::straight);
    if (shot == Shot::straight || shot == Shot::last) {
        if (passes(kPassesKeeper)) {
            keeper_->loseFeather();
            shot == Shot::last ? keeper_->doFly() : keeper_->doJump();
            if (shot == Shot::last) keeper_->setLocalZOrder(1);
        }
        if (passes(kMeetsNet)) goal_->startGoalAnimation();
        if (shotTime_ >= kShotFadesAt) goal_->stopGoalAnimation();
    }

    if (shotTime_ < kShotSeconds || (shot != Shot::miss && getActionByTag(kReading))) return;
    unschedule(kShot);
    shot == Shot::miss ? afterMiss() : goToNextProblem();
}

void WordKickerScene::afterMiss()
{
    cards_->reset();
    ball_->putOnSpot(!isTimeUp_);
    if (isTimeUp_) return onTimeOver();
    kicker_->idle();
    keeper_->idle();
    inputEnabled_ = true;
}

void WordKickerScene::goToNextProblem()
{
    responder()->onNextProblem();
    balloon_->runAction(act::moveTo(0.2f, kBalloonAway));
    cards_->runAction(act::moveTo(0.2f, kCardsAway));
    if (index_ + 1 == problems_.size()) return runAfter(this, 1.2f, [] { responder()->onGameComplete(); });
    playOwnSound("effect/success.mp3");
    runAfter(this, 0.2f, [this] {
        ++index_;
        showProblem();
    });
}

static const AppGame<WordKickerScene, LevelBank> mathKicker("VazoZirizu");

} // namespace WordKicker
