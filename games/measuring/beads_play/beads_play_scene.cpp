#include "games/measuring/beads_play/beads_play_scene.h"

#include "engine/physics/physics_body.h"
#include "engine/scene/one_finger_listener.h"
#include "gamekit/guides/click_hand.h"
#include "gamekit/kit_game.h"
#include "gamekit/param_manager.h"
#include "gamekit/play_effect.h"
#include "gamekit/right_answer.h"
#include "gamekit/stagecraft.h"
#include "gamekit/text/halvo_game_label.h"
#include "games/measuring/beads_play/bead_rope.h"
#include "games/measuring/beads_play/beads_play_beads.h"
#include "ui/place.h"
#include "ui/run_after.h"

namespace HalvoGameCommon::BeadsPlay
{

static const KitGame<BeadsPlayScene> beadsPlay("BeadsPlay");

constexpr Vec2 kBoardMargin{36, 124};
constexpr float kTopMargin = 95;
constexpr int kRopeZ = 3, kThreadedZ = 6, kLooseZ = 7, kHandZ = 16;
constexpr char kHand[] = "tutorialHand", kPushingBack[] = "strokeToCenter";

static void play(const std::string& effect)
{
    playEffect(effect + ".mp3");
}

static void playChime(size_t bead)
{
    play((bead < 9 ? "se_correct_ver0" : "se_correct_ver") + std::to_string(bead + 1));
}

// --- Set-up

bool BeadsPlayScene::init()
{
    if (!HalvoGameScene::init()) return false;
    loadBank("beadsplay.bank");
    setName("BeadsPlayScene");
    place(this, Sprite::create(getImagePath("ui/bg.jpg")), getMiddle(this));
    board_ = Sprite::create(getImagePath("ui/img_question_bg.png"));
    place(this, board_, Vec2(getContentSize()) - getMiddle(board_) - kBoardMargin);
    gameLayer_ = addGameRoot(getContentSize());
    gameLayer_->setLocalZOrder(1);
    addSkipButton([this] {
        if (!canDrag()) return;
        freeze();
        solve();
        runAfter(this, 1, [this] { initStage(); });
    });
    return true;
}

void BeadsPlayScene::prepareStart()
{
    problems_ = drawProblems(getLevel());
    setTotalProblems(int(problems_.size()));
    initStage();
}

void BeadsPlayScene::handleStart()
{
    constexpr float kWall = 5;
    auto* listener = Stagecraft::addOneFingerListener(this);
    listener->setSwallowTouches(true);
    listener->onTouchBegan = [this](Touch* touch) { return takeHead(touch); };
    listener->onTouchMoved = [this](Touch* touch) { dragHead(touch); };
    listener->onTouchEnded = listener->onTouchCancelled = [this](Touch*) {
        isDragging_ = false;
        idleTime_ = 0;
    };
    PhysicsBody::createEdgeBox(getField(), {}, kWall, {0, -kTopMargin / 2})->attachTo(this);
    scheduleUpdate();
}

Size BeadsPlayScene::getField() const
{
    return {getContentSize().width, getContentSize().height - kTopMargin};
}

void BeadsPlayScene::handleQuit()
{
    if (rope_) rope_->hideWhatIsLeftOfTheScreen();
}

// --- A problem

void BeadsPlayScene::initStage()
{
    if (problem_ == problems_.size()) return runAfter(this, 0.5f, [this] { controlGameComplete(); });
    phase_ = Phase::intro;
    threaded_ = 0;
    beads_.clear();
    gameLayer_->removeAllChildren();
    rope_ = BeadRope::create(getContentSize());
    gameLayer_->addChild(rope_, kRopeZ);
    showIntro();
    controlReady();
}

// "3×", large, and then on the board
void BeadsPlayScene::showIntro()
{
    constexpr float kSize = 256, kToRead = 2, kFlight = 0.6f;
    static constexpr Color kInk{16, 98, 75};
    removeChildByName("intro");
    auto* intro = HalvoGameLabel::create(std::to_string(getMultiplier(problems_[problem_])) + "×", kSize,
                                         ParamManager::getInstance()->fontPath, Color::white);
    intro->setColor(Color::yellow);
    place(this, intro, getMiddle(this))->setName("intro");
    runAfter(this, kToRead, [this, intro] {
        intro->runAction(act::spawn({act::moveTo(kFlight, board_->getPosition() - Vec2(0, 15)),
                                     act::scaleTo(kFlight, 0.5f), act::tintTo(kFlight, kInk)}));
        initBeads();
    });
}

void BeadsPlayScene::initBeads()
{
    const Problem& cells = problems_[problem_];
    int shape = randomInt(0, BeadsPlayBeads::kShapes - 1);
    std::vector<Vec2> places = drawPlaces(getContentSize());
    std::vector<int> patterns;
    for (size_t i = 0; i < cells.size(); ++i) patterns.push_back(int(i) % BeadsPlayBeads::kPatterns);
    shuffle(patterns);
    for (size_t i = 0; i < cells.size(); ++i) {
        auto* bead = BeadsPlayBeads::create(shape, patterns[i], cells[i]);
        bead->setName("bead" + std::to_string(i + 1));
        bead->setScale(0.9f);
        runAfter(bead, float(i) * pick<float>({0.1f, 0.15f}), [bead] { bead->playPopOutEffect(); });
        beads_.push_back(place(gameLayer_, bead, places[i], anchor::middle, kLooseZ));
    }
    phase_ = Phase::threading;
}

// --- The finger

bool BeadsPlayScene::canDrag() const
{
    return isOpen() && !isScheduled(kPushingBack);
}

bool BeadsPlayScene::takeHead(Touch* touch)
{
    if (!canDrag()) return false;
    gameLayer_->removeChildByName(kHand);
    if (!rope_->getHead()->getBoundingBox().contains(rope_->convertToNodeSpace(touch->getLocation()))) return false;
    rope_->hideGuide();
    idleTime_ = 0;
    return isDragging_ = true;
}

void BeadsPlayScene::dragHead(Touch* touch)
{
    constexpr float kQuick = 100, kVeryQuick = 200;
    if (!isDragging_) return;
    Vec2 finger = rope_->convertToNodeSpace(touch->getLocation()), step = finger - rope_->target;
    if (step.length() > kQuick) play(step.length() > kVeryQuick ? "se_quick_moving_ver02" : "se_quick_moving_ver01");
    rope_->target = finger;
}

// --- Each frame

void BeadsPlayScene::update(float seconds)
{
    if (phase_ == Phase::intro || phase_ == Phase::explaining) return;
    Vec2 way = rope_->target - rope_->getHead()->getPosition();
    rope_->steerHead(isOpen());
    if (canDrag() && way.length() > 1) checkCollide(way);
    if (isOpen() && !isDragging_) keepHeadOnField();
    rope_->trail();
    carryBeads();
    if (isOpen() && !isDragging_) promptIfIdle(seconds);
}

// A head that was left at the edge drifts back, and can't be taken meanwhile.
void BeadsPlayScene::keepHeadOnField()
{
    constexpr float kSide = 30, kBottom = 120, kDrift = 5, kSeconds = 0.3f;
    auto [x, y] = rope_->getHead()->getPosition();
    auto [width, height] = getField();
    if (x > kSide && y > kBottom && x < width - kSide && y < height) return;
    rope_->target += (getMiddle(this) - rope_->target).normalized() * kDrift;
    auto rest = [this](float) {
        idleTime_ = 0;
        rope_->target = rope_->getHead()->getPosition();
    };
    if (!isScheduled(kPushingBack)) scheduleOnce(rest, kSeconds, kPushingBack);
}

void BeadsPlayScene::carryBeads()
{
    for (BeadsPlayBeads* bead : beads_) {
        if (!bead->isThreaded()) {
            bead->keepWithin(getField());
            continue;
        }
        if (bead->ropeIndex < bead->ropeTarget) ++bead->ropeIndex;
        bead->setPosition(rope_->getVertex(bead->ropeIndex));
    }
}

void BeadsPlayScene::promptIfIdle(float seconds)
{
    constexpr float kPatience = 3;
    idleTime_ += seconds;
    if (idleTime_ <= kPatience) return;
    idleTime_ = 0;
    rope_->showGuide();
    if (threaded_ > 0) return;
    beads_[0]->playShakeEffect();
    if (canDrag() && getLevel() == 1 && problem_ == 0) showHand();
}

void BeadsPlayScene::showHand()
{
    auto* hand = ClickHand::create();
    gameLayer_->addChild(hand, kHandZ, kHand);
    hand->showDrag(rope_->getHead()->getPosition(), beads_[0]->getPosition(),
                   {.beforePress = 0.2f, .beforeMove = 0, .move = 0.4f, .beforeRelease = 0, .afterRelease = 0.4f},
                   [hand] { hand->removeFromParent(); });
}

// --- A bead is met

// The head meets it, not the finger: a swift one has stopped or is gone by then.
void BeadsPlayScene::checkCollide(Vec2 direction)
{
    for (size_t i = threaded_; i < beads_.size(); ++i) {
        BeadsPlayBeads* bead = beads_[i];
        if (bead->isBusy() || !bead->collides(rope_->getHead())) continue;
        if (i == threaded_)
            onCorrect();
        else if (!bead->isComingBack())
            onWrong(bead, direction);
        return;
    }
}

void BeadsPlayScene::onWrong(BeadsPlayBeads* bead, Vec2 direction)
{
    play("se_wrong_01");
    bead->wrong(direction, getField(), getMultiplier(problems_[problem_]));
}

void BeadsPlayScene::onCorrect()
{
    constexpr int kEntry = 30, kRoom = 35, kLastSlide = 20; // in vertices
    constexpr float kMomentToLook = 1.5f;
    playChime(threaded_);
    for (size_t i = 0; i < threaded_; ++i) beads_[i]->ropeTarget += kRoom;
    BeadsPlayBeads* met = beads_[threaded_++];
    met->correct(kEntry);
    met->setLocalZOrder(kThreadedZ);
    rope_->target = rope_->getHead()->getPosition();
    if (threaded_ < std::min(beads_.size(), kMostThreaded)) return;

    freeze();
    keepRightAnswer();
    for (BeadsPlayBeads* bead : beads_)
        if (bead->isThreaded())
            bead->ropeTarget += kLastSlide;
        else
            bead->playPopInEffect();
    runAfter(this, kMomentToLook, [this] {
        solve();
        explain();
    });
}

// --- Its end

void BeadsPlayScene::freeze()
{
    phase_ = Phase::ending;
    isDragging_ = false;
    idleTime_ = 0;
}

void BeadsPlayScene::solve()
{
    controlSolve();
    ++problem_;
}

void BeadsPlayScene::explain()
{
    constexpr float kToTheEnd = 0.5f, kFirstJump = 1, kNextJump = 0.5f, kMomentToRead = 1;
    auto [width, height] = getContentSize();
    bool isFourByThree = width / height > 1.33f && width / height < 1.34f;
    Vec2 end = rope_->target = {(isFourByThree ? 0.95f : 0.85f) * width, height / 2};
    rope_->getHead()->runAction(act::moveTo(kToTheEnd, end));
    runAfter(this, kToTheEnd, [this, end] { rope_->lineUp(end); });
    for (size_t i = 0; i < threaded_; ++i) {
        PhysicsBody::of(beads_[i])->removeFromWorld(); // or they would push each other off the still rope
        runAfter(this, kToTheEnd + kFirstJump + kNextJump * float(i), [this, i] {
            phase_ = Phase::explaining;
            playChime(i);
            beads_[i]->jumpNExplain(int(i));
        });
    }
    runAfter(this, kToTheEnd + kFirstJump + kNextJump * float(threaded_) + kMomentToRead, [this] {
        play("se_complete_01");
        initStage();
    });
}

} // namespace HalvoGameCommon::BeadsPlay
