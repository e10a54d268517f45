/*
 * Draws the backdrop and board, and turns the level's problems into stages. loadProblems keeps the
 * problems and returns their number; createStage reads them by index, so it needs loadProblems to
 * have run and an index below that number.
 */
#include "games/stage/origami/origami_scene.h"

#include "gamekit/kit_game.h"
#include "games/stage/origami/origami_stage_foldncut.h"
#include "games/stage/origami/origami_stage_guessnopen.h"

namespace HalvoGameCommon::Origami
{

static const KitGame<OrigamiScene> origami("Origami");

bool OrigamiScene::init()
{
    constexpr Vec2 kBoardCorner{430, 24};
    if (!initFrame({.bank = "origami.bank", .width = 2732, .completeDelay = 3.5f})) return false;
    addBackdrop("bg.png");
    float width = addPicture(getRoot(), "board.png", kBoardCorner, anchor::bottomLeft)->getContentSize().width;
    // One picture makes both halves: the mirrored copy starts where the first ends, at 430 plus
    // its width.
    addPicture(getRoot(), "board.png", kBoardCorner + Vec2(width, 0), anchor::bottomLeft)->setFlippedX(true);
    return true;
}

size_t OrigamiScene::loadProblems()
{
    problems_ = ProblemBook::load().drawProblems(getLevel());
    return problems_.size();
}

ProblemStage* OrigamiScene::createStage(size_t index, Size size, bool)
{
    const Problem& problem = problems_[index];
    if (problem.isGuess) return make<Origami_stage_guessnopen>(problem, size);
    return make<Origami_stage_foldncut>(problem, size);
}

} // namespace HalvoGameCommon::Origami
