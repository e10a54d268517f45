/*
 * Plays a fixed round of five problems whose answers are cubes. An answer from the pad or a press
 * of a test button ends in onCorrect or onIncorrect, which report to the responder and, after a
 * pause, make the game ready again. The responder's game state holds the position in the round,
 * and the scene looks up the current answer from it each time. A solve moves on to a new stage,
 * while a miss leaves the same problem up.
 */
#include "games/prototypes/sample_game/sample_game_scene.h"

#include "app/app_controller.h"
#include "app/app_game.h"
#include "app/vesk_game_info_cc.h"
#include "engine/drawing/render_texture.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_font_manager.h"
#include "ui/buttons/vesk_button_cc.h"
#include "ui/buttons/vesk_push_button.h"
#include "ui/place.h"
#include "ui/run_after.h"
#include "ui/text/vesk_label.h"

static const AppGame<SampleGameScene, SampleGameProblemBank> sampleGame("SampleGame");

static constexpr int kProblems = 5, kScratchTag = 1;
static constexpr float kFontSize = 50, kRowY = 1152, kPause = 1.5f;
static const std::string kReadyFromMiss = "readyFromMiss";

// Level 1 gives the answers 1, 8, 27, 64 and 125. Other levels give an empty object.
Json::Value SampleGameProblemBank::generateParameters(int level)
{
    Json::Value parameters(Json::objectValue);
    if (level != 1) return parameters;
    parameters["level"] = level;
    for (int n = 1; n <= kProblems; ++n) parameters["answers"].append(n * n * n);
    return parameters;
}

bool SampleGameScene::init()
{
    if (!Layer::init()) return false;
    setContentSize({2048, 1440});
    AppController::getInstance()->currentGameInfo->needsAnswerPad = true; // no catalogue says so for it
    addChild(ColorLayer::create({150, 205, 100}));
    // In a scene 2048 wide, 1024 puts the panel in the right half for left-handed users. The
    // buttons and the label are its children, so they move with it.
    panel_ = place(this, Node::create(), {GameController::getInstance()->leftHanded ? 1024.f : 0, 0}); // beside the pad
    addButton("clear", getAppText("Clear scratch"), {200, kRowY}, 380, [this] { clear(); });
    addButton("correct", getAppText("Correct"), {500, kRowY}, 190, [this] { onCorrect(); });
    addButton("incorrect", getAppText("Incorrect"), {700, kRowY}, 190, [this] { onIncorrect(); });
    addButton("multiplier", "multiplyer x2", {200, 1260}, 380,
              [] { AppController::getInstance()->setProgressMultiplier(2); });

    const std::string font = VeskFontManager::getInstance()->getVeskFontName();
    auto* complete = place(panel_, VeskButtonCC::createRoundedButton({200, 50}, {174, 255, 82}, -1), {200, 600});
    complete->setTitle("complete", font, kFontSize, Color::black);
    complete->addPressedBlock([] { responder()->onGameComplete(); });
    answerLabel_ =
        place(panel_, VeskLabel::createLabelToFitWidth("", kFontSize, {300, 80}, font, Color::black), {200, 500});
    return true;
}

void SampleGameScene::addButton(const std::string& name, const std::string& title, Vec2 position, int width,
                                std::function<void()> pressed)
{
    VeskPushButton::Property look;
    look.fontName = VeskFontManager::getInstance()->getVeskFontName();
    look.fontSize = kFontSize;
    look.normalImage = "SampleGame/button_normal.png";
    look.activeImage = "SampleGame/button_active.png";
    look.preferredWidth = width;
    auto* button = VeskPushButton::create();
    button->drawWithProperty(title, look, [pressed](std::string) { pressed(); });
    place(panel_, button, position)->setName(name);
}

void SampleGameScene::handleStart()
{
    responder()->onBeginWithTotalProblems(kProblems);
    startNewStage();
}

Json::Value SampleGameScene::getAnswer() const
{
    // The current problem serves as a zero-based index: 2 gives 27.
    return answers_[responder()->gameState->getCurrentProblem()];
}

void SampleGameScene::startNewStage()
{
    // The end is tested first, so that no further problem is announced or looked up once the round
    // is over.
    if (responder()->gameState->isLastProblem()) return responder()->onGameComplete();
    responder()->onReady();
    answerLabel_->setString("answers : " + getAnswer().asString());
    responder()->setCorrectAnswer(getAnswer().asInt());
}

void SampleGameScene::handleAnswerEntered(std::string& answer)
{
    // The texts are compared, not the numbers: "08" does not match "8".
    if (answer == getAnswer().asString())
        onCorrect();
    else
        onIncorrect();
}

void SampleGameScene::onCorrect()
{
    // A result other than 1 starts no new stage, so such a press changes nothing here.
    if (responder()->onSolve() != 1) return;
    // A miss less than 1.5 seconds ago still has its onReady pending. Left alone, it would fire
    // before the next stage is set up.
    unschedule(kReadyFromMiss);
    runAfter(this, kPause, [this] { startNewStage(); });
}

void SampleGameScene::onIncorrect()
{
    // Until the pause after a miss is over, further misses are not reported.
    if (!responder()->problemReady) return;
    responder()->onMiss();
    // The key lets onCorrect cancel this call.
    scheduleOnce([](float) { responder()->onReady(); }, kPause, kReadyFromMiss);
}

void SampleGameScene::clear()
{
    // The cast gives null if there is no child with this tag or if it is not a RenderTexture, and
    // then nothing happens.
    if (auto* scratch = dynamic_cast<RenderTexture*>(getChildByTag(kScratchTag))) scratch->clear(Color::transparent);
}
