#include "games/counting/counting/counting_scene.h"

#include <algorithm>

#include "gamekit/halvo_game_label.h"
#include "gamekit/halvo_game_sound_manager.h"
#include "gamekit/input/halvo_number_pad_base_cc.h"
#include "gamekit/kit_game.h"
#include "gamekit/param_manager.h"
#include "gamekit/simple_util.h"
#include "gamekit/tutorial_mask_cc.h"
#include "games/counting/counting/counting_layout.h"
#include "games/counting/counting/counting_object.h"

namespace HalvoGameCommon::Counting
{

static const KitGame<CountingScene> counting("Counting");

// --- Set-up

bool CountingScene::init()
{
    if (!HalvoGameScene::init()) return false;
    loadBank("counting.bank");
    addTable();
    addSkipButton([this] {
        if (isOpen_) checkAnswer(std::to_string(getProblem().count));
    });
    return true;
}

void CountingScene::addTable()
{
    constexpr Color kBackground{29, 139, 210};
    constexpr float kCoarse = 2;
    addChild(ColorLayer::create(kBackground));
    Node* area = addGameArea();
    auto* floor = Sprite::create(getImagePath("counting_floor.png"));
    floor->setScale(kCoarse);
    floor->setPosition(Vec2(area->getContentSize()) / 2);
    area->addChild(floor);
    panel_ = Sprite::create(getImagePath("counting_table.png"));
    panel_->setAnchorPoint({0, 0});
    panel_->setPosition(ParamManager::getInstance()->options.leftHanded ? kPanel.width : 0, 0);
    area->addChild(panel_);
    addBubble();
    pad_ = addAnswerPad(area, [this](const std::string& answer) { checkAnswer(answer); });
}

// Shows the count so far over the finger, and over a tutorial's darkness.
void CountingScene::addBubble()
{
    constexpr float kFontSize = 70;
    constexpr Size kNumberBox{92, 90};
    constexpr Vec2 kNumber{80, 134};
    bubble_ = Sprite::create();
    bubble_->setGlobalZOrder(1);
    panel_->addChild(bubble_);
    bubbleLabel_ = HalvoGameLabel::create("", kFontSize, ParamManager::getInstance()->fontPath, Color::white,
                                          kNumberBox, {.minimumSizeRatio = 0.5f});
    bubbleLabel_->setName("count");
    bubbleLabel_->setAnchorPoint({0.5f, 0.5f});
    bubbleLabel_->setPosition(kNumber);
    bubble_->addChild(bubbleLabel_);
}

void CountingScene::prepareStart()
{
    constexpr int kOverTheGame = 1280;
    level_ = drawLevel(getLevel());
    setTotalProblems(int(level_.problems.size()));
    if (level_.inFrames) addFrames();
    for (const char* effect : {"tokenappear.mp3", "tokentouch.mp3", "counting-zipped.mp3", "counting-boxing.mp3"})
        HalvoGameSoundManager::getInstance()->preloadEffect(getEffectPath(effect));
    if (getLevel() > 0) return;
    mask_ = TutorialMaskCC::create(this, true);
    addChild(mask_, kOverTheGame);
}

void CountingScene::addFrames()
{
    for (Vec2 corner : kFrames) {
        auto* frame = Sprite::create(getImagePath("counting_tray.png"));
        frame->setAnchorPoint({0, 0});
        frame->setPosition(corner);
        frame->setVisible(false);
        panel_->addChild(frame);
        frames_.push_back(frame);
    }
}

void CountingScene::handleStart()
{
    constexpr float kPause = 0.5f;
    scheduleOnce([this](float) { setProblem(); }, kPause);
}

// --- A problem

void CountingScene::setProblem()
{
    if (problem_ == level_.problems.size()) return controlGameComplete();
    if (!wasWrong_) fruit_ = CountingObject::drawFruit(getProblem().groupSize);
    createObjects();
    count_ = 0;
    pad_->setCorrectAnswer(getProblem().count);
    pad_->clear();
    pad_->setEnabled(true);
    isOpen_ = true;
    controlReady();
    if (mask_) pointAtNext();
}

// As much as there is room for
float CountingScene::getObjectScale() const
{
    constexpr float kSmall = 0.7f, kLarge = 1.2f;
    int groupSize = getProblem().groupSize;
    return level_.inFrames || groupSize == 2 ? kSmall : groupSize == 3 || groupSize == 100 ? kLarge : 1;
}

void CountingScene::createObjects()
{
    const auto& [count, groupSize] = getProblem();
    for (CountingObject* object : objects_) object->removeFromParent();
    objects_.clear();
    auto places = level_.inFrames
                      ? arrangeInFrames(count)
                      : arrange(getProblem(), level_.arrangement, CountingObject::getPictureSize(fruit_, groupSize));
    float interval = places.size() < 6 ? 0.14f : places.size() < 11 ? 0.1f : 0.07f;
    for (const Place& place : places) {
        auto* object = CountingObject::create(fruit_, groupSize, place.pieces);
        object->setName("thing" + std::to_string(objects_.size() + 1));
        object->setPosition(place.position);
        object->setScale(getObjectScale());
        object->onPressed = [this, object] { showCount(object); };
        object->onReleased = [this] {
            bubble_->setVisible(false);
            if (mask_ && isOpen_) pointAtNext();
        };
        object->appear(interval * float(objects_.size()));
        panel_->addChild(object);
        objects_.push_back(object);
    }
    for (size_t i = 0; i < frames_.size(); ++i) frames_[i]->setVisible(count > int(i) * kInFrame);
}

// Whatever is touched again isn't counted again.
void CountingScene::showCount(CountingObject* touched)
{
    if (!touched->isCounted) count_ += touched->pieces;
    bool hasPacks = getProblem().groupSize > 1;
    bubble_->setTexture(getImagePath(hasPacks ? "counting_image_digit_common_countnumber_bg.png"
                                              : "interaction_fortouch_count_bg.png"));
    bubble_->setPosition(touched->getBubblePlace());
    bubble_->setVisible(true);
    bubbleLabel_->setString(std::to_string(count_));
}

// The next thing to count, and at last the keys of the answer
void CountingScene::pointAtNext()
{
    auto next = std::find_if(objects_.begin(), objects_.end(), [](auto* object) { return !object->isCounted; });
    if (next == objects_.end()) return pad_->runTutorial(mask_);
    mask_->setTarget(*next);
    mask_->fingerPress();
}

void CountingScene::showHint()
{
    if (isOpen_) pad_->showHint();
}

void CountingScene::hideHint()
{
    pad_->hideHint();
}

// --- An answer

void CountingScene::checkAnswer(const std::string& answer)
{
    if (!isOpen_) return;
    isOpen_ = false;
    hideHint();
    bubble_->setVisible(false);
    pad_->setEnabled(false);
    SimpleUtil::setTouchEnabledAll(panel_, false);
    int count = getProblem().count;
    wasWrong_ = SimpleUtil::stoi(answer) != count;
    if (wasWrong_) {
        controlMiss();
        goOn();
    } else {
        controlSolve();
        ++problem_;
        sayNumber(count, [this] { goOn(); });
    }
}

// Leaves a moment to look at what was counted.
void CountingScene::goOn()
{
    constexpr float kPause = 1.3f;
    scheduleOnce([this](float) { setProblem(); }, kPause);
}

} // namespace HalvoGameCommon::Counting
