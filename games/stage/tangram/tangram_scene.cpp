#include "games/stage/tangram/tangram_scene.h"

#include "gamekit/kit_game.h"

namespace HalvoGameCommon::Tangram
{

static const KitGame<TangramScene> tangram("Tangram");

bool TangramScene::init()
{
    if (!initFrame({.bank = "tangram.bank", .width = 2732, .debug = StageFrame::Debug::skip})) return false;
    addChild(ColorLayer::create({84, 186, 227}), -1);
    addBackdrop("table.png");
    addOnlooker(1, {266, 40});
    addDebugButton("Debug", {getContentSize().width - 25, 100}, anchor::topRight, 60, [this] {
        if (getStage()) getStage()->debugShowDebug();
    });
    return true;
}

size_t TangramScene::loadProblems()
{
    problems_ = readTangrams(getLevel(), readFigures(getSetting("imagedataFilePath")));
    return problems_.size();
}

ProblemStage* TangramScene::createStage(size_t index, Size size, bool continuing)
{
    return make<Tangram_stage>(problems_[index], !continuing, size, getVisibleWidth());
}

} // namespace HalvoGameCommon::Tangram
