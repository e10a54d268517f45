#include "tools/play/solver.h"

#include "app/app_controller.h"
#include "app/game_controller.h"
#include "rewards/davadade_game_responder.h"
#include "tools/play/driver.h"
#include "tools/play/habits.h"
#include "tools/play/player.h"

static constexpr float kMoment = 0.1f, kBetweenMoves = 0.2f;
static constexpr float kLongestPause = 60, kLongestProblem = 600; // seconds

class Solver::Listener : public DavaDadeGameResponder
{
public:
    explicit Listener(const Driver& driver) : driver_(driver) {}
    void onStartNewGame() override
    {
        ++games;
        isComplete = false;
        problemReady = false; // in the last game, when it was left
        DavaDadeGameResponder::onStartNewGame();
    }
    int onSolve() override
    {
        solves += problemReady;
        if (problemReady && gameState->currentProblemState && !gameState->currentProblemState->solved)
            slowestAnswer = std::max(slowestAnswer, driver_.getSecondsSinceTouch());
        return DavaDadeGameResponder::onSolve();
    }
    void onMiss() override
    {
        ++misses;
        DavaDadeGameResponder::onMiss();
    }
    void onGameComplete() override
    {
        isComplete = true;
        if (beforeResult) beforeResult();
        DavaDadeGameResponder::onGameComplete();
    }

    int games = 0, solves = 0, misses = 0;
    bool isComplete = false, isWon = false;
    float slowestAnswer = 0;
    std::function<void()> beforeResult; // some games are gone with it

private:
    const Driver& driver_;
};

Solver::Solver(Driver& driver)
    : driver_(driver), appsResponder_(GameController::getInstance()->responder),
      listener_(std::make_unique<Listener>(driver))
{
    if (!appsResponder_) return;
    listener_->gameState = appsResponder_->gameState;
    listener_->beforeResult = [this] {
        listener_->isWon = player_ && playedGame_ == listener_->games && player_->isWon();
    };
    GameController::getInstance()->responder = listener_.get();
}

Solver::~Solver()
{
    auto*& responder = GameController::getInstance()->responder;
    if (responder == listener_.get()) responder = appsResponder_;
}

bool Solver::isOver() const
{
    return listener_->isComplete;
}

int Solver::getMisses() const
{
    int misses = 0;
    for (const auto& problem : listener_->gameState->problemStates) misses += problem->missCount;
    return misses;
}

float Solver::getSlowestAnswer() const
{
    return listener_->slowestAnswer;
}

int Solver::getProblem() const
{
    return listener_->gameState->getCurrentProblem();
}

std::string Solver::describeProblem() const
{
    return "problem " + std::to_string(getProblem() + 1) + " of " +
           std::to_string(listener_->gameState->getTotalProblem());
}

// --- The player

static std::pair<Node*, const PlayerMaker*> findPlayed(Node* node)
{
    for (const PlayerMaker& maker : getPlayerMakers())
        if (maker.plays(node)) return {node, &maker};
    for (Node* child : node->getDrawnChildren())
        if (auto found = findPlayed(child); found.first) return found;
    return {};
}

Player& Solver::getPlayer()
{
    for (float waited = 0; waited < 10; waited += kMoment) {
        Scene* scene = Director::getInstance()->getRunningScene();
        auto [node, maker] = scene ? findPlayed(scene) : std::pair<Node*, const PlayerMaker*>();
        if (!node) {
            driver_.wait(kMoment);
            continue;
        }
        if (node != played_ || playedGame_ != listener_->games) {
            player_ = maker->make(node);
            player_->driver_ = &driver_;
            played_ = node;
            playedGame_ = listener_->games;
        }
        return *player_;
    }
    throw Driver::Failure(AppController::getInstance()->getIsInGame() ? "this game has no player" : "no game runs");
}

bool Solver::awaitTurn()
{
    for (float waited = 0; !isOver(); waited += kMoment) {
        if (getPlayer().isReady() && !Director::getInstance()->getEventDispatcher()->isBlocked()) return true;
        if (waited >= kLongestPause)
            throw Driver::Failure(listener_->gameState->isLastProblem() ? "the game hangs: it doesn't report its end"
                                                                        : "the game hangs before " + describeProblem());
        fidget();
        driver_.wait(kMoment);
    }
    return false;
}

void Solver::attempt(const std::function<void()>& move)
{
    Ref<Node> keep(const_cast<Node*>(played_));
    auto isClosed = [this, problem = getProblem()] { return isOver() || getProblem() != problem; };
    player_->isJudged_ = [=, this, misses = listener_->misses] { return isClosed() || listener_->misses != misses; };
    player_->onWaiting_ = [=] {
        if (isClosed()) throw Finger::MoveDropped();
    };
    player_->onTouching_ = [this](bool isDragging) {
        touches_ += !isDragging;
        if (onTouching && onTouching(isDragging)) throw Finger::MoveDropped();
    };
    try {
        move();
    } catch (const Finger::MoveDropped&) {
        player_->lift();
    } catch (const Driver::Failure& failure) {
        throw Driver::Failure(describeProblem() + ": " + failure.what());
    }
}

// Eager hands go on touching while the game is busy.
void Solver::fidget()
{
    if (player_->point_ != Vec2() && player_->mayFidget() && !isOver() && driver_.getHabits().fidgets())
        player_->touchAgain();
}

// --- Playing

void Solver::step()
{
    if (!awaitTurn()) throw Driver::Failure("the game is over");
    attempt([this] { player_->move(); });
}

void Solver::solve()
{
    if (!awaitTurn()) throw Driver::Failure("the game is over");
    int problem = getProblem();
    float since = driver_.getSeconds();
    while (!isOver() && getProblem() == problem) {
        if (float pause = driver_.getHabits().drawPause(); pause > 0) {
            driver_.wait(pause);
            since += pause;
        }
        if (driver_.getSeconds() - since > kLongestProblem)
            throw Driver::Failure("the player doesn't get through " + describeProblem());
        int touches = touches_;
        if (getPlayer().isReady()) attempt([this] { player_->move(); });
        if (touches_ == touches) fidget();
        if (!isOver() && getProblem() == problem) driver_.wait(kBetweenMoves);
    }
}

bool Solver::solveWrong()
{
    constexpr float kVerdict = 5; // not every game reports a miss
    if (!awaitTurn()) throw Driver::Failure("the game is over");
    int solves = listener_->solves;
    std::string problem = describeProblem();
    bool isKnown = true;
    attempt([&] { isKnown = player_->moveWrong(); });
    for (float waited = 0; isKnown && waited < kVerdict && !player_->isJudged_(); waited += kMoment)
        driver_.wait(kMoment);
    if (isKnown && listener_->solves != solves) throw Driver::Failure(problem + ": a wrong answer is taken as right");
    return isKnown;
}

void Solver::finish()
{
    constexpr int kMostProblems = 1000;
    for (int problems = 0; awaitTurn(); ++problems) {
        if (problems == kMostProblems) throw Driver::Failure("the game has no end");
        solve();
    }
}

void Solver::solveAll()
{
    if (isOver() && !AppController::getInstance()->getIsInGame()) getPlayer(); // the next game is about to begin
    finish();
    if (!listener_->isWon) throw Driver::Failure("the game is complete, but not won");
}
