/*
 * Replaces the running scene with one question on a black ground: how hard was the practice? A
 * figure and a text stand for each answer, and the popup that holds them drops in when the scene
 * is entered. Taps count only after the drop, which answersEnabled_ keeps track of. The first one
 * is sent to analytics together with the play session, and shortly afterwards the game is
 * completed.
 */
#include "rewards/aipractice/ai_practice_quiz_survey_scene.h"

#include <algorithm>
#include <array>
#include <utility>

#include "aipractice/ai_art.h"
#include "app/app_controller.h"
#include "audio/audio_manager.h"
#include "audio/game_sound_manager.h"
#include "audio/play_sound.h"
#include "engine/widgets/widget.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_analytics.h"
#include "rewards/result_overlay.h"
#include "ui/palette.h"
#include "ui/place.h"
#include "ui/run_after.h"
#include "ui/text/line_label.h"

// The index is what gets reported: 0 for easy, 2 for hard. It also picks the text, whose keys run
// from 01 to 03, so a new order here changes the meaning of the answers.
static constexpr std::array kDifficulties{"easy", "normal", "hard"};

bool AIPracticeQuizSurveyScene::showIfDue()
{
    // Has to be asked before createScene(), as init() already reports the survey as complete,
    // whether or not an answer follows.
    if (!AIPracticeManager::getInstance()->needToSurvey()) return false;
    Director::getInstance()->replaceScene(createScene());
    return true;
}

Scene* AIPracticeQuizSurveyScene::createScene()
{
    return createSceneWith(make<AIPracticeQuizSurveyScene>(), "AIPracticeQuizSurveyScene");
}

bool AIPracticeQuizSurveyScene::init()
{
    if (!VeskLayer::init()) return false;
    AppController::getInstance()->setGameScene(nullptr);
    AIPracticeManager::getInstance()->surveyComplete();
    addChild(ColorLayer::create(Color::black));
    popup_ = aiArt::createPopup("[user]level_test_result_desc_05");
    addChild(popup_);
    initView();
    return true;
}

void AIPracticeQuizSurveyScene::initView()
{
    constexpr float kTop = 904, kGap = 60;
    Node* column = place(popup_, Node::create(), {getMiddle(popup_).x, kTop}, anchor::top);
    float y = 0, width = 0;
    for (int difficulty = 0; difficulty < int(kDifficulties.size()); ++difficulty) {
        Size size = place(column, createButton(difficulty), {0, y}, anchor::topLeft)->getContentSize();
        y -= size.height + kGap;
        width = std::max(width, size.width);
    }
    // Only now is the widest button known. The anchor at the top centres the column by this width,
    // while the buttons stay flush left and hang below it at 0, -272 and -544.
    column->setContentSize({width, 0});
    playCommonSound("UI_NormalClick");
}

Node* AIPracticeQuizSurveyScene::createButton(int difficulty)
{
    constexpr float kHeight = 212, kGap = 46, kFontSize = 80;
    std::string name = kDifficulties[difficulty];
    auto* button = Widget::create();
    button->setName(name);
    button->setTouchEnabled(true);
    button->setClickListener([this, difficulty](Widget*) { answer(difficulty); });

    Skeleton* face = aiArt::createFigure("ai_levelcheck_" + name, "ai_levelcheck");
    Size size = face->getPoseBoundingBox().size;
    place(button, face, Vec2(size) / 2)->setAnimation(0, "idle", true);
    std::string text = getAppText("[ai]practice_survey_answer_0" + std::to_string(difficulty + 1));
    Node* label =
        place(button, createLineLabel(text, kFontSize, palette::ink), {size.width + kGap, kHeight / 2}, anchor::left);
    // Reaches to the right edge of the label, so that a tap on the text counts as well as one on
    // the face.
    button->setContentSize({label->getBoundingBox().maxX(), kHeight});
    return button;
}

void AIPracticeQuizSurveyScene::onEnter()
{
    VeskLayer::onEnter();
    popup_->runAction(
        act::sequence({ResultOverlay::createDrop(), act::delay(0.1f), act::call([this] { answersEnabled_ = true; })}));
}

void AIPracticeQuizSurveyScene::answer(int difficulty)
{
    // Reads and clears the flag in one step: a second tap within the 0.2 s before the end neither
    // reports nor completes the game again.
    if (!std::exchange(answersEnabled_, false)) return;
    const auto& session = AIPracticeManager::getInstance()->playInfo;
    int mode = AIPracticeManager::getPracticeTypeNum(session.practiceType, session.operationType);
    VeskAnalytics::trackEvent("vmAISurveyComplete", ValueMap{{"gameSessionId", Value(session.playLogId)},
                                                             {"aiMode", Value(mode)},
                                                             {"difficulty", Value(difficulty)}});
    GameSoundManager::shared()->playGeneralSelectEffect();
    runAfter(this, 0.2f, [] {
        AudioManager::getInstance()->stopBGM();
        AppController::getInstance()->handleGameComplete();
    });
}
