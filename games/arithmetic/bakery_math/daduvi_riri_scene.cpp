/*
 * Runs the bakery as a chain of timed steps. handleStart shows the first order, setProblem opens a
 * round and checkAnswer judges it. A miss opens the wheels again, while a right answer goes on
 * through onSolve, bake, takeOut and prepareNextProblem, and from there to the next round or the
 * end of the game. Timers, animation lengths and voice callbacks link the steps, so a changed
 * delay can upset the order of what follows.
 */
#include "games/arithmetic/bakery_math/daduvi_riri_scene.h"

#include "gamekit/buttons/vesk_push_button_v2.h"
#include "gamekit/kit_game.h"
#include "gamekit/param_manager.h"
#include "gamekit/play_effect.h"
#include "gamekit/right_answer.h"
#include "gamekit/speech/clip_chain.h"
#include "gamekit/speech/spoken_sums.h"
#include "gamekit/spine_util.h"
#include "gamekit/text/halvo_game_label.h"
#include "games/arithmetic/bakery_math/dough_tray.h"
#include "games/arithmetic/common/picker.h"
#include "ui/place.h"
#include "ui/run_after.h"

namespace HalvoGameCommon::DaduviRiri
{

static const KitGame<DaduviRiriScene> daduviRiri("DaduviRiri");

static constexpr Vec2 kMiddle{1024, 768}, kCover{1024, 835}, kTray{730, 723};
static constexpr Vec2 kLeftPicker{1538, 703}, kRightPicker{1794, 703};
static constexpr Vec2 kBox{1356, 71}, kOkInBox{310, 161}, kCord{1868, 1059};
static constexpr Size kBoxSize{620, 996}, kOkSize{448, 174};
static constexpr Rect kShields[] = {{1356, 0, 620, 418}, {1356, 987, 620, 550}}; // over the wheels' hidden ends
// From a bone to what follows it
static constexpr Vec2 kLabelOffset{1024, 783}, kDoughOffset{1039, 746}, kBreadOffset{1024, 761};
static constexpr Color kInk{67, 38, 47};

static Label* createWriting(const std::string& text)
{
    return HalvoGameLabel::create(text, 130, ParamManager::getInstance()->fontPath, kInk);
}

// The node goes with a bone for as long as the animation lasts, which is the result.
static float follow(Node* node, Skeleton* skeleton, const std::string& bone, const std::string& animation, Vec2 offset,
                    bool scales)
{
    // The length is looked up by name, so the caller has to start the same animation on this
    // skeleton.
    float seconds = skeleton->getData()->getDuration(animation);
    // Ends the actions still running on the node, so that an earlier one doesn't contend for its
    // place.
    node->stopAllActions();
    SpineUtil::runActionNodeWithBone(skeleton, bone, node, offset, seconds, scales);
    return seconds;
}

static void stress(Node* sentence, const std::string& part, bool stressed)
{
    // Both factors are named "prefix", so one call scales the two together.
    for (Node* label : sentence->getChildren())
        if (label->getName() == part) label->runAction(act::scaleTo(0.1f, stressed ? 1.2f : 1));
}

// --- Set-up

bool DaduviRiriScene::init()
{
    if (!HalvoGameScene::init()) return false;
    loadBank("daduviriri.bank");
    isLeftHanded_ = ParamManager::getInstance()->options.leftHanded;
    root_ = addGameRoot();
    // A half turn about the upright axis mirrors everything below root_. keepReadable adds a
    // second half turn to single nodes, which cancels it for them.
    if (isLeftHanded_) root_->setRotation3D(0, 180, 0);
    addChild(voice_ = ClipChain::create());

    place(root_, Sprite::create(getImagePath("bakery_fullbg.png")), kMiddle);
    bgAnimation_ = addAnimation("bakery_bg_ani.json", "idle");
    tray_ = place(root_, DoughTray::create(), kTray);
    keepReadable(tray_);
    addPickers();
    place(root_, Sprite::create(getImagePath("picker-codeline.png")), kCord, anchor::bottomLeft);
    ovenAnimation_ = addAnimation("bakery_oven_ani.json", "idle");
    memoAnimation_ = addAnimation("bakery_memo_ani.json", "disable");
    introAnimation_ = addAnimation("bakery_intro_ani.json", "intro_start");
    // Holds the intro at its start until handleStart sets the time scale to 1.
    introAnimation_->setTimeScale(0);
    keepReadable(introAnimation_);
    return true;
}

Skeleton* DaduviRiriScene::addAnimation(const std::string& file, const std::string& first, Vec2 position)
{
    auto* skeleton = SpineUtil::createSkeletonAnimation(getImagePath(file), getImagePath("bakery_ani.atlas"));
    // Only "idle" loops; any other first animation plays once.
    skeleton->setAnimation(0, first, first == "idle");
    return place(root_, skeleton, position);
}

void DaduviRiriScene::addPickers()
{
    // The mirroring exchanges left and right, so the places are exchanged too and the first factor
    // still stands left of the second.
    leftPicker_ = place(root_, Picker::create(), isLeftHanded_ ? kRightPicker : kLeftPicker);
    rightPicker_ = place(root_, Picker::create(), isLeftHanded_ ? kLeftPicker : kRightPicker);
    keepReadable(leftPicker_);
    keepReadable(rightPicker_);
    addAnimation("bakery_bg_cover.json", "idle", kCover);

    auto* box = NineSlice::create(getImagePath("picker-box.png"), {83, 718, 458, 10});
    box->setContentSize(kBoxSize);
    // kBox is the lower left corner, while the box is placed by its middle.
    place(root_, box, kBox + getMiddle(box));
    keepReadable(box);
    for (const Rect& area : kShields) {
        auto* shield = VeskPushButtonV2::create();
        // The empty handler means that a touch on a shield sets nothing off.
        shield->drawWithBlank(area.size, [](std::string) {});
        place(root_, shield, area.center());
    }
    addOkButton(box);
}

void DaduviRiriScene::addOkButton(Node* box)
{
    auto* button = VeskPushButtonV2::create();
    button->drawWithBlank(kOkSize, [this](std::string) { checkAnswer(); });
    // The button hangs on root_, not in the box, so the box's corner is added: 1356 + 310 and 71 +
    // 161 give 1666, 232, right over the two images.
    okButton_ = place(root_, button, kBox + kOkInBox);
    okButton_->setName("ok");

    // Both looks take the same place in the box, and setButtonEnable shows one of them at a time.
    auto addLook = [box](const char* face, const char* check) {
        auto* image = NineSlice::createCentered(getImagePath(face));
        image->setContentSize(kOkSize);
        place(image, Sprite::create(getImagePath(check)), getMiddle(image) + Vec2(0, 5));
        return place(box, image, kOkInBox);
    };
    okEnabledImage_ = addLook("btn-ok-nomal.png", "img_check_enabled.png");
    okDisabledImage_ = addLook("btn-ok-disable.png", "img_check_disabled.png");
    setButtonEnable(false);
}

// The bakery is mirrored for a left hand, and this is turned back.
void DaduviRiriScene::keepReadable(Node* node) const
{
    if (isLeftHanded_) node->setRotation3D(0, 180, 0);
}

// It shows once it follows a bone.
Node* DaduviRiriScene::addHidden(Node* writing, const std::string& name)
{
    writing->setName(name);
    writing->setVisible(false);
    keepReadable(writing);
    return place(root_, writing, {});
}

void DaduviRiriScene::prepareStart()
{
    problems_ = loadProblems(getLevel());
    // The total counts the loaded orders, without those that the wheels can't fill.
    setTotalProblems(int(problems_.size()));
}

void DaduviRiriScene::handleStart()
{
    // Must come first, as getProblem would reach into an empty vector.
    if (problems_.empty()) return controlGameComplete();
    drawWheels(); // they are seen as the curtain rises
    // Comes after drawWheels, because the wheels' callback can show the OK button by way of
    // drawBreadDough.
    setOpen(false);
    auto* order = HalvoGameLabel::create(std::to_string(getProblem().answer), 180, getSetting("splashFont"), kInk);
    introAnimation_->setTimeScale(1);
    introAnimation_->setAnimation(0, "intro_start", false);
    follow(addHidden(order, "firstOrder"), introAnimation_, "attach_point", "intro_start",
           kLabelOffset + Vec2(isLeftHanded_ ? 120 : 30, 0), true);
    runAfter(this, 1, [] { playEffect("se_speech_bubble_01.mp3"); });
    runAfter(this, 2.2f, [this] { setProblem(); });
}

// --- An order

void DaduviRiriScene::drawWheels()
{
    auto turned = [this](int) {
        drawBreadDough();
        playEffect("se_picker_rotate_01.mp3");
    };
    for (auto [picker, wheel] : {std::pair(leftPicker_, getProblem().left), {rightPicker_, getProblem().right}}) {
        picker->drawWithProperty({wheel.minNumber, wheel.maxNumber}, turned);
        // Each wheel starts at its lowest number. When both start at 0 the tray is empty and the
        // OK button is off.
        picker->moveTo(picker->getMinNumber(), false);
    }
}

void DaduviRiriScene::setProblem()
{
    drawWheels();
    isOpen_ = true;
    // The breads are chosen once a round, before the first drawing, so that turning a wheel
    // doesn't change the pieces already seen.
    tray_->chooseBreads();
    drawBreadDough();

    root_->removeChild(orderLabel_);
    // Set to null because the next sentence isn't made before a right answer. The order label gets
    // its successor on the next line.
    root_->removeChild(std::exchange(sentence_, nullptr));
    orderLabel_ = addHidden(createWriting(std::to_string(getProblem().answer)), "order");
    runAfter(this, 0.2f, [this] { playMemo("start"); });
    runAfter(this, 0.4f, [] { playEffect("se_order_paper_01.mp3"); });
    // The index counts from 0, the reported problem from 1.
    controlReady(int(currentIndex_) + 1);
}

void DaduviRiriScene::drawBreadDough()
{
    // Brings the tray back from where the bone left it in the last round.
    tray_->setPosition(kTray);
    tray_->drawBreadDough(leftPicker_->getNumber(), rightPicker_->getNumber());
    // With a wheel at 0 the product is 0, which is never an order, so there is nothing to confirm.
    setButtonEnable(leftPicker_->getNumber() > 0 && rightPicker_->getNumber() > 0);
}

void DaduviRiriScene::setOpen(bool open)
{
    isOpen_ = open;
    leftPicker_->setEnable(open);
    rightPicker_->setEnable(open);
    // Opening shows the button without a look at the wheels. That holds because setOpen(true) only
    // follows a miss, and an answer is taken only while the button shows, with both wheels above
    // 0.
    setButtonEnable(open);
}

void DaduviRiriScene::setButtonEnable(bool enabled)
{
    // The visibility of the button is also the state that checkAnswer reads.
    okButton_->setVisible(enabled);
    okEnabledImage_->setVisible(enabled);
    okDisabledImage_->setVisible(!enabled);
}

// Returns the length of the animation, which lets checkAnswer keep the wheels closed until the
// failed memo has played out.
float DaduviRiriScene::playMemo(const std::string& animation)
{
    memoAnimation_->setAnimation(0, animation, false);
    return follow(orderLabel_, memoAnimation_, "attach_point", animation, kLabelOffset, true);
}

// --- An answer

void DaduviRiriScene::checkAnswer()
{
    if (!okButton_->isVisible()) return; // another finger has turned a wheel to 0
    playEffect("se_button_confirm_01.mp3");
    // Puts each wheel squarely on the number it reads, before it is locked and judged.
    for (Picker* picker : {leftPicker_, rightPicker_}) picker->moveTo(picker->getNumber(), false);
    setOpen(false);
    int inRow = leftPicker_->getNumber(), rows = rightPicker_->getNumber();
    if (inRow * rows == getProblem().answer) {
        keepRightAnswer();
        // Kept in a member because the clips are played in later steps: entry 0 in bake, entry 1
        // in takeOut. The list needs both.
        voiceFiles_ = getTimesTableClips(inRow, rows);
        return runAfter(this, 0.15f, [this] { onSolve(); });
    }
    controlMiss();
    playEffect("se_wrong_01.mp3");
    runAfter(this, playMemo("fail"), [this] { setOpen(true); });
}

void DaduviRiriScene::onSolve()
{
    constexpr float kMemoTurned = 1.24f;
    // The sentence must exist before the timer below makes it follow its bone. It reads the
    // wheels, which are locked by now.
    addSentence();
    playEffect("se_baking_tray_01.mp3");
    runAfter(this, 1, [] { playEffect("se_oven_door_01.mp3"); });
    ovenAnimation_->setAnimation(0, "oven_in", false);
    bgAnimation_->setAnimation(0, "oven_in", false);
    follow(tray_, bgAnimation_, "attach_point", "oven_in", kDoughOffset, false);
    playMemo("success");
    runAfter(this, kMemoTurned,
             [this] { follow(sentence_, memoAnimation_, "attach_point2", "success", kLabelOffset, true); });
    // Waits for the later of two events, the sentence's appearance and the closing of the oven. An
    // oven_in of 1 second means 1.24 seconds, one of 2 seconds means 2.
    runAfter(this, std::max(kMemoTurned, ovenAnimation_->getData()->getDuration("oven_in")), [this] { bake(); });
}

void DaduviRiriScene::addSentence()
{
    constexpr float kGap = 20;
    const std::pair<std::string, const char*> parts[] = {{std::to_string(leftPicker_->getNumber()), "prefix"},
                                                         {"×", "sign"},
                                                         {std::to_string(rightPicker_->getNumber()), "prefix"},
                                                         {"=", "sign"},
                                                         {std::to_string(getProblem().answer), "postfix"}};
    sentence_ = addHidden(Node::create(), "sentence");
    float x = 0;
    for (const auto& [text, name] : parts) {
        Label* label = createWriting(text);
        float width = label->getContentSize().width;
        place(sentence_, label, {x + width / 2, 0})->setName(name);
        x += width + kGap;
    }
    // Centres the row on the node. x holds one gap too many: five labels of 50 make x 350 and the
    // true width 330, so each label moves left by 165 and the outer two end at -140 and 140.
    for (Node* label : sentence_->getChildren()) label->setPositionX(label->getPositionX() - (x - kGap) / 2);
}

void DaduviRiriScene::bake()
{
    // The id is kept so that takeOut can stop this loop.
    ovenTimerSoundId_ = loopEffect("se_oven_timer_01a.mp3");
    ovenAnimation_->setAnimation(0, "oven_ing", true);
    tray_->bake();
    stress(sentence_, "prefix", true);
    // The length of the spoken clip sets the baking time, as takeOut runs when the voice is done.
    voice_->play({voiceFiles_[0]}, [this] { takeOut(); });
}

void DaduviRiriScene::takeOut()
{
    HalvoGameSoundManager::getInstance()->stopEffectSound(ovenTimerSoundId_);
    playEffect("se_oven_timer_02.mp3");
    playEffect("se_oven_door_01.mp3");
    ovenAnimation_->setAnimation(0, "oven_out", false);
    bgAnimation_->setAnimation(0, "oven_out", false);
    follow(tray_, bgAnimation_, "attach_point", "oven_out", kBreadOffset, false);
    stress(sentence_, "prefix", false);

    auto praise = [this] {
        stress(sentence_, "postfix", false);
        playEffect("se_correct_01.mp3");
        // Has to come before prepareNextProblem, which moves currentIndex_ on: 1 second against
        // 1.6. In the other order the wrong problem would be reported.
        runAfter(this, 1, [this] { controlSolve(int(currentIndex_) + 1); });
        runAfter(this, 1.6f, [this] { prepareNextProblem(); });
    };
    runAfter(this, 0.8f, [this, praise] {
        playEffect("se_baking_tray_01.mp3");
        stress(sentence_, "postfix", true);
        // praise waits for the spoken result, so the number stays large while it is heard.
        voice_->play({voiceFiles_[1]}, praise);
    });
}

void DaduviRiriScene::prepareNextProblem()
{
    // After the last order the index equals the size, and getProblem must not be called any more.
    if (++currentIndex_ == problems_.size()) return runAfter(this, 1, [this] { controlGameComplete(); });
    memoAnimation_->setAnimation(0, "reset", false);
    follow(sentence_, memoAnimation_, "attach_point2", "reset", kLabelOffset, true);
    bgAnimation_->setAnimation(0, "reset", false);
    // Queued behind "reset", so the background goes over to its loop by itself.
    bgAnimation_->addAnimation(0, "idle", true);
    follow(tray_, bgAnimation_, "pan_root", "reset", kBreadOffset, false);
    runAfter(this, 0.3f, [] { playEffect("paper_out.mp3"); });
    runAfter(this, 0.8f, [] { playEffect("se_chef_moving_01.mp3"); });
    // Clears the tray while the reset is under way, before setProblem fills it at 2 seconds. The
    // sentence is only hidden here and is removed in setProblem.
    runAfter(this, 1.3f, [this] {
        tray_->removeAllChildren();
        sentence_->setVisible(false);
    });
    runAfter(this, 2, [this] { setProblem(); });
}

} // namespace HalvoGameCommon::DaduviRiri
