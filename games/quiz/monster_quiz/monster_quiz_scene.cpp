#include "games/quiz/monster_quiz/monster_quiz_scene.h"

#include "app/app_controller.h"
#include "app/app_game.h"
#include "foundation/game_log_generator.h"
#include "gamekit/input_lock.h"
#include "games/quiz/monster_quiz/layouts/layouts.h"
#include "games/quiz/monster_quiz/m_problem_bank.h"
#include "games/quiz/monster_quiz/quiz_keypad.h"
#include "rewards/monsters/monster_figure.h"
#include "tables/monster_information_cc.h"
#include "ui/jot_plane.h"
#include "ui/skeleton_steps.h"
#include "users/user_manager_cc.h"

namespace MonsterQuiz
{

using HalvoGameCommon::setInputLocked;

static std::string getGround(const Problem& problem)
{
    constexpr const char* kLands[] = {"", "-lake", "-peaks", "-dunes"}; // another one for the next quiz
    std::string ground = findLayout(problem)->background;
    if (ground.empty()) ground = "bg05a";
    if (problem.type == "keypad" && problem.subType != "word" && problem.subType != "moreless")
        ground += problem.subType == "digit" ? "3" : "2";
    return ground + kLands[size_t(problem.level) % std::size(kLands)];
}

bool MonsterQuizScene::init()
{
    if (!Layer::init()) return false;
    setName("MonsterQuizScene");
    setContentSize({kWidth, kHeight});
    coversSides = true;
    GameLogGenerator::getInstance()->init();
    isLeftHanded_ = GameController::getInstance()->leftHanded;
    return true;
}

void MonsterQuizScene::prepareNewGameWithLevel(const Json::Value&)
{
    const MonsterInformationCC* monster = AppController::getInstance()->currentMonster;
    if (!monster) return;
    problems_ =
        MProblemBank::loadData(monster->quizKey, monster->gameLevel, UserManagerCC::getInstance()->isUsingMetricOnly());
    std::erase_if(problems_, [](const Problem& problem) { return !findLayout(problem); });
    problemIndex_ = 0;
    if (!problems_.empty()) sides = artsFolder + getGround(problems_[0]) + "_";
}

void MonsterQuizScene::handleStart()
{
    responder()->onBeginWithTotalProblems(int(problems_.size()));
    showProblem();
    if (!keypad_) place(this, createPicture("bg_element"), {0, kHeight}, anchor::topLeft);
    if (AppController::getInstance()->currentMonster) addMonster();
}

// It looks on from the keypad's window or from a cloud.
void MonsterQuizScene::addMonster()
{
    constexpr Vec2 kCloud{1925, 1190};
    monster_ = Monster::createFigure(AppController::getInstance()->currentMonster->monsterId, Monster::Skin::map);
    monster_->setName("monster");
    Monster::startIdleCycle(monster_, true);
    if (keypad_) return keypad_->showInWindow(monster_);
    Node* cloud = place(this, createPicture("monster-cloud"), kCloud);
    cloud->runAction(act::repeatForever(act::sequence({act::moveBy(2, {0, 14}), act::moveBy(2, {0, -14})})));
    place(cloud, monster_, getMiddle(cloud))->setScale(0.7f);
}

void MonsterQuizScene::cheer()
{
    if (!monster_) return;
    monster_->stopAllActions();
    playOnce(monster_, 0, "happy", [this] { Monster::startIdleCycle(monster_, true); });
}

void MonsterQuizScene::showProblem()
{
    if (board_) std::exchange(board_, nullptr)->removeFromParent();
    responder()->onReady();
    if (problemIndex_ >= problems_.size()) return responder()->onGameComplete();

    const Problem& problem = problems_[problemIndex_];
    const Layout* layout = findLayout(problem);
    layout->background.empty() ? createKeypad(problem) : createBackground(getGround(problem));
    if (problem.type == "double_digit" || problem.subType == "basic2") createJotPlane();

    board_ = make<Board>();
    board_->problem = problem;
    board_->correctAnswer = problem.answer;
    board_->isLeftHanded = isLeftHanded_;
    board_->enterDelay = problemIndex_ == 0 ? 1 : 0;
    board_->screen = getScreenArea();
    board_->onAnswer = [this](bool right) { judge(right); };
    addChild(board_, 1);
    layout->build(*board_);
    if (AppController::getInstance()->showDebug()) addNextButton();
    setInputLocked(this, true);
    board_->appear([this] {
        setInputLocked(this, false);
        if (keypad_) keypad_->setEnabled(true);
    });
}

void MonsterQuizScene::createBackground(const std::string& name)
{
    if (!background_) background_ = place(this, createPicture(name), getMiddle(this));
}

void MonsterQuizScene::createKeypad(const Problem& problem)
{
    if (!keypad_) {
        place(this, createPicture(getGround(problem)), {isLeftHanded_ ? kMiddle : 0, 0}, anchor::bottomLeft);
        keypad_ = place(this, make<QuizKeypad>(), {isLeftHanded_ ? 0 : kMiddle, 0}, anchor::bottomLeft);
        keypad_->_answerCallback = [this](std::string answer) {
            keypad_->setEnabled(false);
            board_->userAnswer = std::move(answer);
            board_->checkAnswer();
        };
    }
    keypad_->clear();
    keypad_->setEnabled(false); // until the board can be read
}

void MonsterQuizScene::createJotPlane()
{
    if (jotPlane_) return;
    float left = isLeftHanded_ ? kMiddle : 0;
    place(this, createPicture("MQDD_menu_image"), {left, 1234}, anchor::bottomLeft);
    jotPlane_ = JotPlane::create(true);
    jotPlane_->setPosition({left, -40});
    addChild(jotPlane_);
}

void MonsterQuizScene::addNextButton()
{
    auto* next = board_->add(make<PushButton>(createText("NEXT", 32, colorCream), nullptr), {1940, 1380});
    next->onPush = [this] {
        if (keypad_) keypad_->setEnabled(false);
        board_->userAnswer = board_->correctAnswer;
        board_->checkAnswer();
    };
}

void MonsterQuizScene::judge(bool right)
{
    GameLogGenerator::getInstance()->record(); // first, as the last problem's end sends the log
    if (right) {
        responder()->onSolve();
        cheer();
        return goNextProblem();
    }
    responder()->onMiss();
    responder()->onNextProblem(); // now, as the child may leave before the right answer has been shown
    auto reveal = [this] {
        board_->reveal();
        if (keypad_) keypad_->showCorrectAnswer(board_->correctAnswer);
    };
    runAction(act::sequence({act::delay(1), act::call(reveal), act::delay(1), act::call([this] { goNextProblem(); })}));
}

void MonsterQuizScene::goNextProblem()
{
    ++problemIndex_;
    auto fadeOut = [this] {
        if (jotPlane_) jotPlane_->clear();
        board_->runAction(act::fadeOut(0.5f));
    };
    runAction(
        act::sequence({act::delay(1), act::call(fadeOut), act::delay(0.6f), act::call([this] { showProblem(); })}));
}

void MonsterQuizScene::handlePause()
{
    if (board_) board_->stopSpeech();
    GameLogGenerator::getInstance()->pause();
}

void MonsterQuizScene::handleResume()
{
    GameLogGenerator::getInstance()->resume();
}

void MonsterQuizScene::handleQuit()
{
    if (board_) board_->stopSpeech();
    GameLogGenerator::getInstance()->record();
    VeskGameScene::handleQuit();
}

static const AppGame<MonsterQuizScene, MProblemBank> monsterQuiz("MonsterQuiz");

} // namespace MonsterQuiz
