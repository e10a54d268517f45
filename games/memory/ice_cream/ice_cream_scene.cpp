#include "games/memory/ice_cream/ice_cream_scene.h"

#include "gamekit/kit_game.h"
#include "gamekit/stagecraft.h"
#include "games/memory/ice_cream/ice_cream_stand.h"

namespace HalvoGameCommon::IceCream
{

static const KitGame<IceCreamScene> iceCream("IceCream");

static constexpr float kIdleSeconds = 3;

bool IceCreamScene::init()
{
    if (!HalvoGameScene::init()) return false;
    idle_ = Memory::TickTimer::addTo(this, [this](float seconds) { nonPlayingTimer(seconds); });
    stand_ = place(this, make<IceCreamStand>(Memory::GameFiles::ofKitGame()), {}, anchor::bottomLeft);
    stand_->onOpened = [this] { idle_->start(); };
    stand_->onDropped = [this](bool) { idle_->reset(); };
    stand_->onPlayingOn = [this] { idle_->reset(); };
    stand_->onMatched = [this] { onSolve(); };
    stand_->onOutOfHearts = [this] { onMiss(); };
    return true;
}

size_t IceCreamScene::loadProblems()
{
    puzzles_ = generatePuzzles(getLevel());
    return puzzles_.size();
}

void IceCreamScene::setProblem()
{
    const ConePuzzle& puzzle = puzzles_.front();
    stand_->present(puzzle, IceCreamStand::getStacking(countScoops(puzzle.target)));
}

void IceCreamScene::nonPlayingTimer(float seconds)
{
    if (seconds >= kIdleSeconds) stand_->shakeCones();
}

bool IceCreamScene::showHint()
{
    idle_->isPaused = true;
    stand_->stopShaking();
    return false;
}

void IceCreamScene::hideHint()
{
    idle_->isPaused = false;
    idle_->reset();
}

void IceCreamScene::onSolve()
{
    idle_->stop();
    win();
}

void IceCreamScene::onMiss()
{
    idle_->stop();
    lose();
    playEffect("snd_icecream_fail.mp3");
}

} // namespace HalvoGameCommon::IceCream
