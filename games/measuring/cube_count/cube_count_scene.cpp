/*
 * Runs the counting game from the first solid to the last. prepareStart loads the solids and shows
 * the first with the pad disabled; handleStart opens it. The sliders then turn the view while the
 * pad collects an entry, and a confirmed entry closes input and leads through nextProblem to the
 * next solid. The view, the expected answer and the end of the game all follow from problemIndex_.
 */
#include "games/measuring/cube_count/cube_count_scene.h"

#include "engine/widgets/slider.h"
#include "gamekit/kit_game.h"
#include "gamekit/param_manager.h"
#include "gamekit/play_effect.h"
#include "gamekit/right_answer.h"
#include "gamekit/stagecraft.h"
#include "games/measuring/cube_count/cube_count_number_pad.h"
#include "games/measuring/cube_count/cube_count_problems.h"
#include "games/measuring/cube_count/solid_view.h"

namespace HalvoGameCommon::CubeCount
{

using Stagecraft::addSprite;

static const KitGame<CubeCountScene> cubeCount("CubeCount");

// Sliders run from 0 to 360 with the unturned solid in the middle, so 180 means 0 degrees and
// either end a half turn. Sounds come in steps of 36, numbered 0 to 10.
static constexpr int kFullTurn = 360, kUnturned = 180, kDegreesAStep = 36;
static constexpr float kSliderMargin = 115;

static bool isLeftHanded()
{
    return ParamManager::getInstance()->options.leftHanded;
}

// --- Set-up

bool CubeCountScene::init()
{
    if (!HalvoGameScene::init()) return false;
    loadBank("cubecount.bank");
    place(this, Stagecraft::createStretched("cube_bg.png", getContentSize()), getMiddle(this));
    float padWidth = addPad();
    addModelArea(isLeftHanded() ? padWidth : 0, getContentSize().width - padWidth);
    return true;
}

float CubeCountScene::addPad()
{
    auto [width, height] = getContentSize();
    float margin = 0.044f * width;
    pad_ = place(this, CubeCountNumberPad::create(), {isLeftHanded() ? margin : width - margin, height / 2},
                 isLeftHanded() ? anchor::left : anchor::right, 1);
    // On a squarish screen, say 2048 by 1536 (1.33), the pad shrinks to 0.9. The bounding box
    // below includes that scale, so the pad takes 641 plus a margin of 90.
    pad_->setScale(width / height < 1.4f ? 0.9f : 1);
    pad_->onSubmit = [this](const std::string& entry) { checkAnswer(entry); };
    return pad_->getBoundingBox().size.width + margin;
}

void CubeCountScene::addModelArea(float left, float width)
{
    constexpr float kCoarse = 2;
    Vec2 middle{left + width / 2, getContentSize().height / 2};
    addSprite(this, "cube_spotlight.png", middle)->setScale(kCoarse);
    view_ = place(this, SolidView::create(), middle);
    yawSlider_ = addSlider("yaw", {middle.x, kSliderMargin});
    tiltSlider_ = addSlider("tilt", {left + kSliderMargin, middle.y});
    tiltSlider_->setRotation(-90);
}

Slider* CubeCountScene::addSlider(const std::string& name, Vec2 position)
{
    auto* slider = Slider::create();
    slider->setName(name);
    slider->loadBarTexture(getImagePath("cube_anglecontrol_bar.png"));
    slider->loadKnobTexture(getImagePath("cube_anglecontrol_btn.png"));
    slider->setMaxPercent(kFullTurn);
    slider->setEventListener([this](Slider* moved, Slider::Event event) {
        event == Slider::Event::knobTouched ? playEffect("button.mp3") : turn(moved);
    });
    return place(this, slider, position);
}

void CubeCountScene::prepareStart()
{
    problems_ = loadProblems(getLevel(), getImagePath(""));
    setTotalProblems(int(problems_.size()));
    if (!problems_.empty()) setProblem();
}

void CubeCountScene::handleStart()
{
    // With no solids there is nothing to open, and nextProblem goes straight to the end of the
    // game.
    if (problems_.empty()) return nextProblem();
    view_->playIntro();
    playEffect("intro.mp3");
    openProblem();
}

// --- A problem

void CubeCountScene::setProblem()
{
    for (Slider* slider : {yawSlider_, tiltSlider_}) slider->setPercent(kUnturned);
    // Both start at step 5, the one for 180, so the first sound waits until a slider has left that
    // step.
    yawStep_ = tiltStep_ = kUnturned / kDegreesAStep;
    view_->show(problems_[problemIndex_]);
    pad_->clear();
    pad_->setEnabled(false);
}

void CubeCountScene::openProblem()
{
    controlReady();
    setOpen(true);
}

void CubeCountScene::setOpen(bool open)
{
    isOpen_ = open;
    pad_->setEnabled(open);
    for (Slider* slider : {yawSlider_, tiltSlider_}) slider->setTouchEnabled(open);
}

void CubeCountScene::turn(Slider* moved)
{
    // Rounds to the nearest step: 197 gives 5 and 198 gives 6.
    int step = (moved->getPercent() + kDegreesAStep / 2) / kDegreesAStep;
    // exchange stores the new step while the old one is compared, so a drag within one step stays
    // silent.
    if (step != std::exchange(moved == yawSlider_ ? yawStep_ : tiltStep_, step))
        playEffect((step < 10 ? "rotate_0" : "rotate_") + std::to_string(step) + ".mp3");
    view_->turn(float(yawSlider_->getPercent() - kUnturned), float(tiltSlider_->getPercent() - kUnturned));
}

// --- An answer

void CubeCountScene::checkAnswer(const std::string& entry)
{
    bool isRight = entry == std::to_string(getAnswer());
    // Has to happen before this returns, because the pad then decides by its entry whether to play
    // a sound. A right entry stays in sight until setProblem.
    if (!isRight) pad_->clear();
    setOpen(false);
    if (isRight) {
        keepRightAnswer();
        view_->hop();
        runAfter(this, 0.5f, [this] { controlSolve(); });
        return runAfter(this, 1.5f, [this] { nextProblem(); });
    }
    controlMiss();
    playEffect("wrong.mp3");
    view_->shake();
    nextProblem();
}

void CubeCountScene::nextProblem()
{
    // Counted up before the test, so an empty list ends here as well (1 >= 0).
    if (++problemIndex_ >= problems_.size()) return controlGameComplete(0.5f);
    // The new solid appears after 0.25 s and takes input 0.5 s later.
    runAction(act::sequence({act::delay(0.25f), act::call([this] { setProblem(); }), act::delay(0.5f),
                             act::call([this] { openProblem(); })}));
}

} // namespace HalvoGameCommon::CubeCount
