/*
 * Adds three things to the title bar while a practice runs: a progress indicator, a question
 * before the game is left, and, where debugging is on, buttons that jump through the practice. The
 * open question is held in question_, which quitGame() fills. From then on quitGame() closes it at
 * a second request, and update() takes it away once the game has ended by itself.
 */
#include "practice/challenge_titlebar.h"

#include "app/app_controller.h"
#include "app/vesk_game_scene.h"
#include "engine/widgets/button.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_font_manager.h"
#include "menus/challenge_progress_indicator.h"
#include "practice/practice_manager.h"
#include "ui/place.h"
#include "ui/text/vesk_label.h"

static AppController* app()
{
    return AppController::getInstance();
}

bool ChallengeTitlebar::init()
{
    if (!Titlebar::init()) return false;
    progressIndicator = make<ChallengeProgressIndicator>();
    widestMode = 340;
    if (app()->showDebug()) addDeveloperButtons();
    // Without this update() would not be called, and the question could stay up after the game's
    // end.
    scheduleUpdate();
    return true;
}

// --- Leaving

void ChallengeTitlebar::quitGame()
{
    if (!app()->getIsInGame()) return;
    // A second request to quit closes the open question instead of laying another over it.
    if (isAsking()) return question_->dismiss(true);
    question_ = VeskAlertViewCC::create(app()->gameRootScene, getAppText("[confirm] challenge_quit"),
                                        {getAppText("[button]CANCEL"), getAppText("[button]OK")}, [](int button) {
                                            // Buttons count from 0 in the order of the list above,
                                            // so 1 is OK.
                                            if (button == 1) app()->handleGameQuit();
                                        });
    question_->show(nullptr);
}

// The game goes on behind the question, and may come to its end.
void ChallengeTitlebar::update(float)
{
    // question_ is emptied before the call, so isAsking() is already false while the view goes
    // away.
    if (isAsking() && !app()->getIsInGame()) std::exchange(question_, nullptr)->dismiss(false);
}

// --- For developers

static void showProblemInfo()
{
    const auto* practice = PracticeManager::getInstance();
    auto* content = Node::create();
    content->setContentSize(Director::getInstance()->getWinSize() * 2 / 3);
    float y = 0;
    // y grows by a quarter of the height with each label, so the three stand at 1/4, 2/4 and 3/4.
    for (const std::string& line : {practice->getCurrentChallengeId(), practice->getCurrentProblemUnit().questionBody,
                                    practice->getCurrentProblemUnit().questionDirective})
        place(content,
              VeskLabel::createLabel(line, 50, {}, VeskFontManager::getInstance()->getVeskFontName(), Color::black),
              {getMiddle(content).x, y += content->getContentSize().height / 4});
    VeskPopupViewCC::createInfoPopup(nullptr, content)->show(nullptr, false);
}

// Ends the game as if 0, 1 or 2 halves of its problems had been solved at once.
static void endWith(int halvesSolved)
{
    GameControllerResponder* responder = GameController::getInstance()->responder;
    VeskGameStateCC* state = responder->gameState;
    // Rounds a half up: of 5 problems, 1 half gives (5 + 1) / 2 = 3 and 2 halves give 11 / 2 = 5.
    state->perfectCount = (state->getTotalProblem() * halvesSolved + 1) / 2;
    state->hintedCount = state->missedCount = 0;
    state->playedCount = state->getTotalProblem();
    if (app()->gameScene) app()->gameScene->handleQuit(); // or it would play on under the result
    responder->onGameComplete();
}

void ChallengeTitlebar::addDeveloperButtons()
{
    auto add = [this](const std::string& title, float width, float fromRight, std::function<void()> clicked) {
        auto* button = Button::create();
        button->setTitleText(title);
        button->setTitleFontSize(30);
        button->setIgnoreContentAdaptWithSize(false);
        button->setContentSize({width, 50});
        // A play script can tap a button by this name, as in "tap #debugNext".
        button->setName("debug" + title);
        button->setClickListener([clicked](Widget*) { clicked(); });
        place(this, button, {getContentSize().width - fromRight, getMiddle(this).y});
    };
    add("Info", 100, 430, showProblemInfo);
    add("Next", 100, 240, [this] { gameScene->onCorrect(); });
    add("0", 100, 50, [] { endWith(0); });
    add("½", 50, 110, [] { endWith(1); });
    add("1", 50, 170, [] { endWith(2); });
}
