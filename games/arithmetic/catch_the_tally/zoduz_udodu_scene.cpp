#include "games/arithmetic/catch_the_tally/zoduz_udodu_scene.h"

#include <algorithm>
#include <cmath>

#include "app/halvo_game_controller.h"
#include "gamekit/kit_game.h"
#include "gamekit/param_manager.h"
#include "gamekit/play_effect.h"
#include "gamekit/speech/speaker_button.h"
#include "gamekit/text/halvo_game_label.h"
#include "games/arithmetic/catch_the_tally/cannon.h"
#include "games/arithmetic/catch_the_tally/ruler.h"
#include "games/arithmetic/catch_the_tally/tally.h"
#include "ui/place.h"
#include "ui/run_after.h"

namespace HalvoGameCommon::ZoduzUdodu
{

static const KitGame<ZoduzUdoduScene> zoduzUdodu("ZoduzUdodu");

constexpr Vec2 kQuestionPlace{220, 1349}, kSpeaker{165, 1349};
constexpr Vec2 kDoor{0, -48}, kBehindTheWall{280, 24}; // from the middle
constexpr Size kDoorSize{280, 350};
constexpr float kBandHeight = 278, kHidingY = 1000, kAnswerY = Ruler::kY + 100;
constexpr float kSliding = 1.5f, kAside = 20;
enum { kMarker = 3, kTally = 5, kWall = 7, kCannon, kNumbers = 12, kWords };

// The same part of each ruler
static float getNearEnough()
{
    return 80 * Ruler::getLength() / 1832;
}

// --- Set-up

bool ZoduzUdoduScene::init()
{
    if (!HalvoGameScene::init()) return false;
    loadBank("zoduzudodu.bank");
    colorSet_ = size_t(randomInt(0, int(kColorSets.size()) - 1));
    room_ = addRoom(0);

    cannon_ = place(this, Cannon::create(getColors()), {1.5f * getContentSize().width, 0}, anchor::middle, kCannon);
    cannon_->onFired = [this] { ruler_->hideNumbers(); };
    cannon_->onBurst = [this](float x) { checkAnswer(x); };
    tally_ = place(this, Tally::create(getColors().paint), getMiddle(this) + kBehindTheWall, anchor::middle, kTally);
    marker_ = place(this, Sprite::create(getImagePath("line/ruler.png")), {}, anchor::middle, kMarker);
    marker_->setColor({54, 54, 54});
    answer_ = place(this, Ruler::createNumber("", 90), {}, anchor::middle, kNumbers);
    answer_->setName("answer");
    for (Node* later : std::initializer_list<Node*>{tally_, marker_, answer_}) later->setVisible(false);
    addQuestion();
    return true;
}

void ZoduzUdoduScene::addQuestion()
{
    question_ = HalvoGameLabel::create("", 90, ParamManager::getInstance()->fontPath, Color::white,
                                       {getContentSize().width - 400, 182},
                                       {.horizontal = Align::left, .minimumSizeRatio = 0.6f});
    place(this, question_, kQuestionPlace, anchor::left, kWords)->setName("question");
    speaker_ = SpeakerButton::create(getImagePath("speaker_normal.png"), getImagePath("speaker_play.png"));
    place(this, speaker_, kSpeaker, anchor::middle, kWords)->setVisible(false);
}

// Just as wide as the window, since it slides.
Node* ZoduzUdoduScene::addRoom(float x)
{
    constexpr float kCoarse = 2;
    auto* room = ColorLayer::create(getColors().background);
    room->setPositionX(x);
    addChild(room);
    auto* floor = Sprite::create(getImagePath("playground.png"));
    Size whole = floor->getContentSize();
    float width = std::min(whole.width, getContentSize().width / kCoarse);
    floor->setTextureRect({(whole.width - width) / 2, 0, width, whole.height});
    place(room, floor, {getMiddle(room).x, 0}, anchor::bottom)->setScale(getContentSize().width / width);
    return room;
}

const TallyColorSet& ZoduzUdoduScene::getColors() const
{
    return kColorSets[colorSet_ % kColorSets.size()];
}

void ZoduzUdoduScene::prepareStart()
{
    problems_ = loadProblems(getLevel());
    setTotalProblems(int(problems_.size()));
    runAfter(this, 1.7f, [this] { setProblem(); });
}

// --- A problem

void ZoduzUdoduScene::setProblem()
{
    if (problem_ == problems_.size()) return controlGameComplete();
    controlReady();
    problem_ == 0 ? openDoor() : runAway();
    ++colorSet_;
    bool isAbove = std::abs(getTargetX()) < getNearEnough();
    cannon_->turnTo(isAbove ? kAside : 0); // so that it never aims at the tally by itself
    slideOn(problem_ == 0 ? Tally::kTeasing : Tally::kFretting);
}

void ZoduzUdoduScene::openDoor()
{
    constexpr float kOpenAngle = 60, kSwing = 0.5f, kOpenFor = 1.5f;
    Vec2 hinge = getMiddle(this) + kDoor - Vec2(kDoorSize.width / 2, 0);
    place(room_, Sprite::create(getImagePath("cloud.png")), getMiddle(this) + kDoor - Vec2(0, kDoorSize.height / 2),
          anchor::top);
    place(room_, ColorLayer::create(getColors().frame, kDoorSize), hinge, anchor::left);
    Node* door = place(room_, ColorLayer::create(getColors().background, kDoorSize), hinge, anchor::left);
    place(door, Sprite::create(getImagePath("door.png")), getMiddle(door));
    playEffect("dooropen.mp3");
    door->runAction(
        act::sequence({act::orbit(kSwing, 0, kOpenAngle), act::delay(kOpenFor - kSwing),
                       act::call([] { playEffect("doorclose.mp3"); }), act::orbit(kSwing, kOpenAngle, -kOpenAngle)}));

    Node* wall = ColorLayer::create(getColors().background, {kDoorSize.width + 40, kDoorSize.height + 60});
    place(this, wall, hinge + Vec2(kDoorSize.width, 20), anchor::left, kWall);
    wall->runAction(act::sequence({act::delay(kOpenFor), act::removeSelf()}));
    tally_->comeOutAndTease();
    cannon_->runAction(act::sequence({act::delay(Tally::kTeasing), act::moveTo(kSliding, {getMiddle(this).x, 0})}));
}

void ZoduzUdoduScene::runAway()
{
    ruler_->removeNumbers();
    question_->setString(getSetting("key_runaway"));
    marker_->setVisible(false);
    answer_->runAction(
        act::sequence({act::delay(0.5f), act::hide(), act::delay(0.5f), act::show(), act::delay(0.5f), act::hide()}));
    tally_->fret();
}

void ZoduzUdoduScene::slideOn(float wait)
{
    Size window = getContentSize();
    auto slide = [&] { return act::sequence({act::delay(wait), act::moveBy(kSliding, {-window.width, 0})}); };
    room_->runAction(act::sequence({slide(), act::removeSelf()}));
    room_ = addRoom(window.width);
    place(room_, ColorLayer::create(getColors().band, {window.width, kBandHeight}), {0, window.height},
          anchor::topLeft);
    ruler_ = place(room_, Ruler::create(getProblem(), getColors().line), {window.width / 2, Ruler::kY});
    room_->runAction(slide());

    runAfter(this, wait + kSliding / 2, [this] { cannon_->setColors(getColors()); });
    runAfter(this, wait + kSliding + 0.5f, [this] {
        ruler_->showNumbers(this, kNumbers);
        tally_->setPosition(getMiddle(this) + kDoor);
        tally_->peek([this] { ask(); });
    });
}

void ZoduzUdoduScene::ask()
{
    Wording wording = getWording(getProblem(), ParamManager::getInstance()->options.language);
    std::string sentence =
        HalvoGameController::getInstance()->getStringWithFormat(getSetting(wording.setting), wording.numbers);
    question_->setString(sentence);
    if (isSettingOn("useTTS") || wording.clip.empty())
        speaker_->setTTSInfo(sentence);
    else
        speaker_->setVoiceSoundInfo(getVoicePath(wording.clip), wording.clipNumbers);
    speaker_->setVisible(true);
    speaker_->setAutoPlayWithStart(true);
    runAfter(speaker_, 0.5f, [this] { speaker_->autoPlayWithStart(); });

    tally_->setPosition(getMiddle(this).x + getTargetX(), kHidingY);
    ruler_->hideNumbers();
    cannon_->charge();
    isOpen_ = true;
}

bool ZoduzUdoduScene::showHint()
{
    if (isOpen_) showAnswer(true);
    return isOpen_;
}

void ZoduzUdoduScene::hideHint()
{
    if (isOpen_) showAnswer(false);
}

// --- A shot

void ZoduzUdoduScene::checkAnswer(float x)
{
    if (std::abs(x - getTargetX()) >= std::min(getNearEnough(), ruler_->getTickGap() / 2)) {
        controlMiss();
        cannon_->charge();
        return ruler_->showNumbersAround(x);
    }
    isOpen_ = false;
    speaker_->stopAllActions();
    speaker_->stop();
    speaker_->setVisible(false);
    controlSolve();
    showAnswer(true);
    question_->setString(getSetting("key_found"));
    cannon_->hideAim();
    tally_->reveal(getColors().paint);
    runAfter(this, 1.35f, [this] { ++problem_, setProblem(); });
}

void ZoduzUdoduScene::showAnswer(bool visible)
{
    float x = getMiddle(this).x + getTargetX();
    answer_->setString(getProblem().answer);
    answer_->setTextColor(getColors().paint);
    answer_->setPosition(x, kAnswerY);
    marker_->setPosition(x, Ruler::kY);
    answer_->setVisible(visible);
    marker_->setVisible(visible);
}

float ZoduzUdoduScene::getTargetX() const
{
    return Ruler::getX(getProblem().getTarget());
}

} // namespace HalvoGameCommon::ZoduzUdodu
