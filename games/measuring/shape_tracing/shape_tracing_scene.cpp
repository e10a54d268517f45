/*
 * Runs the shapes of a level one after the other. showProblem hands the strokes and the name to
 * the TracingField; its completion, or the skip button, calls onCorrect, which says the name,
 * moves on to the next index and calls showProblem again after a moment. When no shape is left,
 * the game is complete.
 */
#include "games/measuring/shape_tracing/shape_tracing_scene.h"

#include "app/halvo_game_controller.h"
#include "gamekit/kit_game.h"
#include "gamekit/param_manager.h"
#include "gamekit/speech/speaker_button.h"
#include "games/measuring/shape_tracing/tracing_field.h"
#include "ui/place.h"
#include "ui/run_after.h"

namespace HalvoGameCommon::Tracing
{

static const KitGame<ShapeTracingScene> shapeTracing("ShapeTracing");

static std::string getNameOf(const std::string& shape)
{
    return HalvoGameController::getInstance()->getStringForKey(shape);
}

bool ShapeTracingScene::init()
{
    if (!HalvoGameScene::init()) return false;
    loadBank("tracing.bank");
    addChild(ColorLayer::create({29, 139, 210}));
    place(this, Sprite::create(getImagePath("shapetracing_background.png")), getMiddle(this));

    float titleBar = float(HalvoGameController::getInstance()->getTitleBarHeight());
    field_ = TracingField::create();
    // The field ends below the title bar.
    field_->setContentSize({getContentSize().width, getContentSize().height - titleBar});
    field_->problemCompletedCallback = [this] { onCorrect(); };
    addChild(field_);

    voice_ = SpeakerButton::create("", "");
    voice_->setVisible(false);
    addChild(voice_);
    addSkipButton([this] { onCorrect(); });
    return true;
}

void ShapeTracingScene::prepareStart()
{
    problems_ = drawShapesToTrace(getLevel());
    setTotalProblems(int(problems_.size()));
    showProblem();
}

void ShapeTracingScene::showProblem()
{
    constexpr Vec2 kScale{2, 2}, kAboveTheName{5, 116};
    // This also ends the game at once when no shape could be drawn.
    if (problem_ == problems_.size()) return controlGameComplete();
    const auto& [name, strokes] = problems_[problem_];
    // The label has to come second, because setProblem removes the caption.
    field_->setProblem(kScale, kAboveTheName, strokes);
    field_->setLabelText(toCapitals(getNameOf(name)));
    controlReady();
    isOpen_ = true;
}

void ShapeTracingScene::onCorrect()
{
    constexpr float kMomentToLook = 1.3f;
    // Skipping can come during the moment to look, after the shape is done. Only the first call
    // gets through, or a shape would be passed over.
    if (!std::exchange(isOpen_, false)) return;
    // After a skip the shape is still unfinished, and tracing on would complete it during the
    // wait.
    field_->disableReaction();
    // The index moves on here, after the name of the solved shape has been taken.
    sayName(problems_[problem_++].name);
    controlSolve();
    runAfter(this, kMomentToLook, [this] { showProblem(); });
}

void ShapeTracingScene::sayName(const std::string& shape)
{
    // Japanese has recordings, found by the shape's key; other languages have the translated name
    // spoken.
    if (ParamManager::getInstance()->options.language == "ja")
        voice_->setVoiceSoundInfo(getVoicePath("ja/" + shape + ".mp3"));
    else
        voice_->setTTSInfo(getNameOf(shape));
    voice_->play();
}

} // namespace HalvoGameCommon::Tracing
