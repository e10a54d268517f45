#include "games/counting/counting/counting_scene.h"

#include <algorithm>

#include "audio/halvo_game_sound_manager.h"
#include "gamekit/guides/tutorial_mask_cc.h"
#include "gamekit/input/halvo_number_pad_base_cc.h"
#include "gamekit/kit_game.h"
#include "gamekit/param_manager.h"
#include "gamekit/simple_util.h"
#include "games/counting/counting/count_bubble.h"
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
        if (isOpen_) checkAnswer(getProblem().count);
    });
    return true;
}

void CountingScene::addTable()
{
    constexpr Color kFloor{29, 139, 210};
    constexpr float kCoarse = 2;
    addChild(ColorLayer::create(kFloor));
    Node* area = addGameArea();
    auto* floor = Sprite::create(getImagePath("counting_floor.png"));
    floor->setScale(kCoarse);
    floor->setPosition(Vec2(area->getContentSize()) / 2);
    area->addChild(floor);

    table_ = Sprite::create(getImagePath("counting_table.png"));
    table_->setAnchorPoint({0, 0});
    table_->setPosition(ParamManager::getInstance()->options.leftHanded ? kPanel.width : 0, 0);
    area->addChild(table_);
    bubble_ = CountBubble::create();
    table_->addChild(bubble_, 1);
    pad_ = addAnswerPad(area, [this](const std::string& answer) { checkAnswer(SimpleUtil::stoi(answer)); });
}

void CountingScene::prepareStart()
{
    constexpr int kOverTheGame = 1280;
    constexpr float kBeforeTheFirst = 1.5f;
    level_ = drawLevel(getLevel());
    setTotalProblems(int(level_.problems.size()));
    if (level_.arrangement == Arrangement::inFrames) addFrames();
    CountingObject::preloadSounds();
    goOn(kBeforeTheFirst);
    if (getLevel() > 0) return;
    mask_ = TutorialMaskCC::create(this, true);
    addChild(mask_, kOverTheGame);
}

void CountingScene::addFrames()
{
    for (Vec2 corner : kFrames) {
        auto* frame = Sprite::create(getImagePath("counting_frame.png"));
        frame->setAnchorPoint({0, 0});
        frame->setPosition(corner);
        frame->setVisible(false);
        table_->addChild(frame);
        frames_.push_back(frame);
    }
}

// --- A problem

void CountingScene::setProblem()
{
    if (problem_ == level_.problems.size()) return controlGameComplete();
    if (!wasWrong_) fruit_ = CountingObject::drawFruit(getProblem().groupSize);
    layTable();
    pad_->setCorrectAnswer(getProblem().count);
    pad_->clear();
    pad_->setEnabled(true);
    isOpen_ = true;
    controlReady();
    if (mask_) pointAtNext();
}

void CountingScene::layTable()
{
    const auto& [count, groupSize] = getProblem();
    for (size_t i = 0; i < frames_.size(); ++i) frames_[i]->setVisible(count > int(i) * kInFrame);
    for (CountingObject* object : objects_) object->removeFromParent();
    objects_.clear();
    auto places = arrange(getProblem(), level_.arrangement, CountingObject::getPictureSize(fruit_, groupSize));
    float apart = places.size() < 6 ? 0.14f : places.size() < 11 ? 0.1f : 0.07f;
    for (const Place& place : places) {
        auto* object = CountingObject::create(fruit_, groupSize, place.pieces);
        object->setPosition(place.position);
        object->setScale(place.scale);
        object->onPressed = [this, object] { showCount(object); };
        object->onReleased = [this] { hideCount(); };
        object->appear(apart * float(objects_.size()));
        table_->addChild(object);
        objects_.push_back(object);
        object->setName("thing" + std::to_string(objects_.size()));
    }
}

void CountingScene::showCount(const CountingObject* touched)
{
    int count = 0;
    for (const CountingObject* object : objects_) count += object->isCounted ? object->pieces : 0;
    bubble_->show(count, getProblem().groupSize, touched->getBubblePlace());
}

void CountingScene::hideCount()
{
    bubble_->setVisible(false);
    if (mask_ && isOpen_) pointAtNext();
}

// The next thing to count, and at last the keys of the answer
void CountingScene::pointAtNext()
{
    auto next = std::find_if(objects_.begin(), objects_.end(), [](auto* object) { return !object->isCounted; });
    if (next == objects_.end()) return pad_->runTutorial(mask_);
    mask_->setTarget(*next);
    mask_->fingerPress();
}

bool CountingScene::showHint()
{
    if (isOpen_) pad_->showHint();
    return isOpen_;
}

void CountingScene::hideHint()
{
    pad_->hideHint();
}

// --- An answer

void CountingScene::checkAnswer(int answer)
{
    constexpr float kMomentToLook = 1.3f, kAfterSpeech = 0.2f;
    if (!isOpen_) return;
    isOpen_ = false;
    hideHint();
    bubble_->setVisible(false);
    pad_->setEnabled(false);
    SimpleUtil::setTouchEnabledAll(table_, false);
    wasWrong_ = answer != getProblem().count;
    if (wasWrong_) {
        controlMiss();
        return goOn(kMomentToLook);
    }
    controlSolve();
    ++problem_;
    sayNumber(answer, [this] { goOn(isSettingOn("useTTS") ? kAfterSpeech : kMomentToLook); });
}

void CountingScene::goOn(float pause)
{
    scheduleOnce([this](float) { setProblem(); }, pause);
}

} // namespace HalvoGameCommon::Counting
