#include "gamekit/input/sub_question_scene.h"

#include "audio/halvo_game_sound_manager.h"
#include "gamekit/input/halvo_number_pad_mini.h"
#include "gamekit/input_lock.h"
#include "gamekit/param_manager.h"
#include "ui/run_after.h"

namespace HalvoGameCommon
{

bool SubQuestionScene::init()
{
    if (!HalvoGameScene::init()) return false;
    root_ = Node::create();
    root_->setContentSize(getContentSize());
    addChild(root_);
    pad_ = HalvoNumberPadMini::create(getContentSize());
    addChild(pad_);
    addSkipButton([this] { onCorrect(); });
    return true;
}

void SubQuestionScene::prepareStart()
{
    total_ = loadProblems();
    setTotalProblems(int(total_));
    if (total_ == 0) return controlGameComplete();
    showProblem();
}

void SubQuestionScene::showProblem()
{
    pad_->dismiss();
    root_->stopAllActions();
    root_->removeAllChildren();
    setProblem();
    setInputLocked(this, false);
    isOpen_ = true;
    controlReady();
}

void SubQuestionScene::afterLastAnswer(std::function<void()> step)
{
    runAfter(root_, 0.8f, [this, step = std::move(step)] {
        if (isOpen_) step();
    });
}

void SubQuestionScene::onCorrect()
{
    if (!isOpen_) return;
    isOpen_ = false;
    pad_->dismiss();
    setInputLocked(this, true);
    root_->stopAllActions();
    controlSolve();
    runAfter(this, 1, [this] {
        if (index_ + 1 == total_) return controlGameComplete();
        ++index_;
        showProblem();
    });
}

bool SubQuestionScene::isPadShown() const
{
    return pad_->isShown();
}

ProblemSubNode::Style SubQuestionScene::createStyle()
{
    ProblemSubNode::Style style;
    style.fontName = ParamManager::getInstance()->fontPath;
    style.checkMark = getImagePath("data_image_checked.png");
    style.keySound = getEffectPath("se_number_key_01_03.mp3");
    style.rightSound = getEffectPath("sfx_crayoncorrect.mp3");
    style.wrongSound = getEffectPath("sfx_crayonwrong.mp3");
    return style;
}

} // namespace HalvoGameCommon
