/*
 * Runs the shop, one customer after another: the customer enters and asks, the view pans to the
 * tray, the child drags a rectangle over the eggs, and the right number is spoken, handed over and
 * cheered. The steps call one another through delayed callbacks, from stageIntro() to
 * onNextStage(), which begins again or completes the game. isInputEnabled_ opens the tray to
 * touches just between the end of the intro and a right answer or a skip. Finger and tutorial hand
 * drive the same selection, so a touch ends the guide before it starts its own rectangle.
 */
#include "games/arithmetic/eggs_for_sale/redo_roz_ored_scene.h"

#include "gamekit/guides/click_hand.h"
#include "gamekit/guides/idle_timer.h"
#include "gamekit/kit_game.h"
#include "gamekit/param_manager.h"
#include "gamekit/play_effect.h"
#include "gamekit/speech/clip_chain.h"
#include "gamekit/speech/spoken_sums.h"
#include "gamekit/spine_util.h"
#include "gamekit/text/halvo_game_label.h"
#include "games/arithmetic/eggs_for_sale/egg_tray.h"
#include "games/arithmetic/eggs_for_sale/question_box.h"
#include "games/arithmetic/eggs_for_sale/shop_depths.h"
#include "ui/place.h"
#include "ui/run_after.h"

namespace HalvoGameCommon::RedoRozOred
{

static const KitGame<RedoRozOredScene> redoRozOred("RedoRozOred");

// In the shop, as it stands while the tray is seen
static constexpr Vec2 kMiddle{1024, 768}, kCounterEdge{1024, 1343}, kCustomerFeet{1024, 1301}, kEquation{1024, 80};
static constexpr float kQuestionY = 1640;
// Places of the whole shop node: 535 lower, what stands above the counter comes into view.
static constexpr Vec2 kAtTray{0, 0}, kAtCustomer{0, -535};
static constexpr float kPan = 0.6f;
static constexpr int kNoFinger = -1;
static constexpr char kEndSelection[] = "endSelection";

static Action* pan(Vec2 way)
{
    return ease::out(act::moveBy(kPan, way), 0.5f);
}

// --- Set-up

bool RedoRozOredScene::init()
{
    constexpr float kIdleSeconds = 5;
    if (!HalvoGameScene::init()) return false;
    loadBank("redorozored.bank");
    shop_ = place(addGameRoot(), Node::create(), kAtCustomer);
    addScenery();
    // The selection puts its nodes into the shop, so shop_ has to exist by now.
    selection_.addTo(shop_);
    addChild(voice_ = ClipChain::create());
    addChild(idle_ = IdleTimer::create(kIdleSeconds, [this] { stageGuideForNewbie(); }));
    listenToTouches();
    addSkipButton([this] { onSkip(); });
    return true;
}

void RedoRozOredScene::addScenery()
{
    constexpr float kRoomForSign = 1.4f;
    auto add = [this](const char* image, Vec2 position, Vec2 point, int z) {
        return place(shop_, Sprite::create(getImagePath(image)), position, point, z);
    };
    Node* wall = add("img_wall_bg.jpg", kCustomerFeet, anchor::bottom, kWall);
    Size window = Director::getInstance()->getWinSize();
    // The sign needs a wide window: 16:9 is about 1.78 and gets it, 4:3 is about 1.33 and doesn't.
    if (ParamManager::getInstance()->options.language == "zh-Hans" && window.width / window.height >= kRoomForSign)
        place(wall, Sprite::create(getImagePath("label_zh.png")), getMiddle(wall) - Vec2(1150, 80));
    add("bottom_wood_half.png", kCounterEdge, anchor::topRight, kCounter);
    add("bottom_wood_half.png", kCounterEdge, anchor::topLeft, kCounter);
    add("img_light.png", kCounterEdge, anchor::top, kCounter)->setScale(2);
}

void RedoRozOredScene::listenToTouches()
{
    auto* listener = TouchListener::create();
    listener->setSwallowTouches(true);
    listener->onTouchBegan = [this](Touch* touch) { return onTouchBegan(touch); };
    listener->onTouchMoved = [this](Touch* touch) { onTouchMoved(touch); };
    listener->onTouchEnded = [this](Touch* touch) {
        // Another finger's release must not judge the rectangle that this one is drawing.
        if (touch->getId() == finger_) onTouchEnded();
    };
    listener->onTouchCancelled = [this](Touch* touch) {
        if (touch->getId() != finger_) return;
        finger_ = kNoFinger;
        // A cancelled touch puts the eggs back without counting as an answer.
        if (isInputEnabled_) dropSelection();
    };
    Director::getInstance()->getEventDispatcher()->addListener(listener, this);
}

void RedoRozOredScene::prepareStart()
{
    problems_ = loadProblems(getLevel());
    setTotalProblems(int(problems_.size()));
}

void RedoRozOredScene::handleStart()
{
    // With no usable problem the game completes at once, as the steps below need a current one.
    if (problems_.empty()) return controlGameComplete();
    addTray(false);
    controlReady(1);
    runAfter(this, 1.5f, [this] { stageIntro(); });
}

// --- A customer comes

void RedoRozOredScene::addTray(bool slidesIn)
{
    // The old tray removes itself after sliding out, so tray_ can point to the new one right away.
    if (tray_) tray_->slideOut();
    shop_->addChild(tray_ = EggTray::create(getProblem().tray), kTray);
    tray_->putDown(kMiddle.x, slidesIn);
}

void RedoRozOredScene::stageIntro()
{
    std::string file = "eggforsale_mon" + std::to_string(getProblem().monsterNumber) + ".json";
    monster_ = SpineUtil::createSkeletonAnimation(getImagePath(file), getImagePath("eggsfosale_monster.atlas"));
    place(shop_, monster_, kCustomerFeet, anchor::bottom, kCustomer);
    monster_->setAnimation(0, "move_in", false);
    monster_->addAnimation(0, "talk", false);

    questionBox_ = QuestionBox::create(getProblem().eggCount);
    place(shop_, questionBox_, {kMiddle.x + questionBox_->getContentSize().width, kQuestionY}, anchor::bottom,
          kQuestion);
    // The bubble stays flat until the customer has come in and talked, then it unfolds.
    questionBox_->setScaleY(0);
    SkeletonData* moves = monster_->getData();
    questionBox_->runAction(
        act::sequence({act::delay(moves->getDuration("move_in") + moves->getDuration("talk")),
                       act::call([] { playEffect("se_word_bubble_01.mp3"); }), act::scaleTo(0.4f, 1), act::delay(0.8f),
                       act::call([this] { stageIntroEnd(); })}));
}

void RedoRozOredScene::stageIntroEnd()
{
    shop_->runAction(pan(kAtTray - kAtCustomer));
    // The box is a child of the shop, so it moves against the shop's pan by the same 535 and stays
    // where it is on the screen while the customer rises past it. Halfway through, it turns to
    // point up.
    questionBox_->runAction(pan(kAtCustomer - kAtTray));
    runAfter(this, kPan / 2, [this] { questionBox_->pointUp(); });
    runAfter(this, kPan, [this] {
        isInputEnabled_ = true;
        waitForNewbie();
    });
}

// --- The child chooses

bool RedoRozOredScene::onTouchBegan(Touch* touch)
{
    if (!isInputEnabled_) return false;
    if (finger_ == touch->getId()) finger_ = kNoFinger; // its release was lost
    endGuide();
    playEffect("se_touch_pressed_01.mp3");
    // Starts a rectangle if the finger is on the tray. One that lands beside it starts when it
    // slides onto the tray.
    onTouchMoved(touch);
    return true;
}

void RedoRozOredScene::onTouchMoved(Touch* touch)
{
    Vec2 point = shop_->convertToNodeSpace(touch->getLocation());
    // Off the tray the rectangle keeps its last size, and a release out there is still judged by
    // it.
    if (!isInputEnabled_ || !tray_->getBoundingBox().contains(point)) return;
    if (finger_ == touch->getId()) return stretchSelection(point);
    if (finger_ != kNoFinger) return;
    finger_ = touch->getId();
    // The last wrong rectangle may still be waiting to be hidden; its timer would hide the new
    // one.
    unschedule(kEndSelection);
    selection_.onTouchBegan(point);
}

void RedoRozOredScene::stretchSelection(Vec2 point)
{
    selection_.onTouchMoved(point);
    // This sets the block that the next line reads.
    tray_->checkEggInRect(selection_);
    Block block = tray_->getBlock();
    selection_.setBubbleText(std::to_string(block.columns) + " × " + std::to_string(block.rows));
}

void RedoRozOredScene::dropSelection()
{
    selection_.onTouchEnded();
    tray_->resetEggs();
}

void RedoRozOredScene::onTouchEnded()
{
    finger_ = kNoFinger;
    if (!isInputEnabled_) return;
    playEffect("se_touch_pressed_01.mp3");
    // Read before resetEggs() clears the block, as the bubble still shows it afterwards.
    int count = tray_->getBlock().count();
    // Just the count matters, not the shape: 12 eggs may be taken as 6 × 2 or as 3 × 4.
    if (count == getProblem().eggCount) {
        isInputEnabled_ = false;
        isSolved_ = true;
        idle_->stop();
        // Hides the rectangle but leaves the eggs lifted, as gatherEggs() moves those that are.
        selection_.onTouchEnded();
        return runAfter(this, 0.1f, [this] { onCorrect(); });
    }
    // A rectangle that covers no egg is dropped without a refusal.
    if (count > 0) questionBox_->refuse();
    tray_->resetEggs();
    selection_.setBubbleText(std::to_string(count));
    scheduleOnce([this](float) { selection_.onTouchEnded(); }, 0.3f, kEndSelection);
}

// --- A newcomer is shown how

void RedoRozOredScene::waitForNewbie()
{
    if (getLevel() == 1 && currentIndex_ == 0 && getProblem().guide) idle_->start();
}

void RedoRozOredScene::stageGuideForNewbie()
{
    constexpr float kArrived = 10, kShareAFrame = 0.05f;
    idle_->stop();
    Vec2 start = tray_->getEggPosition(1, 1);
    // Both places count from zero, so a guide of 3 rows and 4 columns runs from row 1, column 1 to
    // row 3, column 4 and covers just 3 by 4 eggs.
    Vec2 target = tray_->getEggPosition(getProblem().guide->rows, getProblem().guide->columns);
    hand_ = place(shop_, ClickHand::create(), start, anchor::topLeft, kHand);
    hand_->setName("tutorialHand");
    selection_.onTouchBegan(start);

    auto step = [this, target](float) {
        // The hand goes 5% of the remaining way per frame and slows down without quite arriving,
        // hence the limit of 10. From 400 away it takes about 72 frames.
        hand_->setPosition(hand_->getPosition().lerp(target, kShareAFrame));
        stretchSelection(hand_->getPosition());
        if (hand_->getPosition().distance(target) > kArrived) return;
        hand_->unschedule("Guide");
        hand_->releaseAnimation(false);
        // The delay runs on the hand itself, so it goes with the hand if a touch ends the guide
        // sooner.
        runAfter(hand_, 1, [this] { endGuide(); });
    };
    runAfter(hand_, 0.5f, [this, step] {
        hand_->pressAnimation(false);
        hand_->schedule(step, "Guide");
    });
}

void RedoRozOredScene::endGuide()
{
    // Called at every accepted touch and at a skip, mostly with no hand there; then the selection
    // and the timer stay as they are.
    if (!hand_) return;
    dropSelection();
    waitForNewbie();
    std::exchange(hand_, nullptr)->removeFromParent();
}

// --- The eggs are sold

void RedoRozOredScene::onCorrect()
{
    constexpr Size kDimmed{4096, 3072};
    controlSolve(int(currentIndex_) + 1);
    auto* dimming = place(shop_, ColorLayer::create(Color::black, kDimmed), kMiddle, anchor::middle, kDimming);
    dimming->setOpacity(0);
    dimming->runAction(act::fadeTo(0.4f, 190));

    // A copy, since the spoken sum needs the block again after a delay.
    Block block = tray_->getBlock();
    std::string text =
        std::to_string(block.columns) + " × " + std::to_string(block.rows) + " = " + std::to_string(block.count());
    auto* equation = HalvoGameLabel::create(text, 156, ParamManager::getInstance()->fontPath, {255, 238, 0});
    place(shop_, equation, kEquation, anchor::bottom, kTopmost);
    equation->setOpacity(0);
    equation->runAction(act::fadeIn(0.4f));

    questionBox_->thank();
    tray_->gatherEggs(kMiddle);
    runAfter(this, 0.2f, [=, this] {
        voice_->play(getTimesTableClips(block.columns, block.rows),
                     [=, this] { answerVoiceFinished(dimming, equation); });
    });
}

void RedoRozOredScene::answerVoiceFinished(Node* dimming, Node* equation)
{
    for (Node* node : {dimming, equation}) {
        // The fade-in could still be running if the voice ends early, and would work against the
        // fade-out.
        node->stopAllActions();
        node->runAction(act::sequence({act::fadeOut(0.2f), act::removeSelf()}));
    }
    tray_->handOverEggs(kCustomerFeet + Vec2(0, 200));
    playEffect("se_egg_fly_01.mp3");
    runAfter(this, 0.5f, [this] {
        playEffect("se_correct_01.mp3");
        stageEnd();
    });
}

void RedoRozOredScene::stageEnd()
{
    float cheering = monster_->setAnimation(0, "clear", false)->end;
    float leaving = monster_->addAnimation(0, "move_out", false)->end;
    playEffect("se_egg_counting_01.mp3");
    shop_->runAction(pan(kAtCustomer - kAtTray));
    runAfter(this, cheering, [] { playEffect("se_move_01.mp3"); });
    // Waits for both animations and a little more: 2 seconds of cheering and 1 of leaving would
    // make 3.2.
    runAfter(this, cheering + leaving + 0.2f, [this] { onNextStage(); });
}

void RedoRozOredScene::onNextStage()
{
    shop_->removeChild(std::exchange(monster_, nullptr));
    shop_->removeChild(std::exchange(questionBox_, nullptr));
    // False again for a new problem, which lets onSkip() work; after the last one it stays true.
    // With four problems, the index goes from 3 to 4 and the game completes.
    isSolved_ = ++currentIndex_ == problems_.size();
    if (isSolved_) return controlGameComplete();
    addTray(true);
    stageIntro();
    controlReady(int(currentIndex_) + 1);
}

void RedoRozOredScene::onSkip()
{
    // A solved problem has been or is about to be reported by onCorrect(), so a skip must not
    // report it again.
    if (isSolved_ || !tray_) return;
    isInputEnabled_ = false;
    endGuide();
    // Comes after endGuide(), which may have started the timer anew.
    idle_->stop();
    dropSelection();
    controlSolve(int(currentIndex_) + 1);
    stopAllActions();
    shop_->stopAllActions();
    // The pan may have been stopped halfway, and the next pan is relative, so it has to start from
    // the exact place.
    shop_->setPosition(kAtCustomer);
    onNextStage();
}

} // namespace HalvoGameCommon::RedoRozOred
