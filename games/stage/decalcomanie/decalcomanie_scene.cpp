#include "games/stage/decalcomanie/decalcomanie_scene.h"

#include "gamekit/kit_game.h"

namespace HalvoGameCommon::Decalcomanie
{

static const KitGame<DecalcomanieScene> decalcomanie("Decalcomanie");

bool DecalcomanieScene::init()
{
    if (!initFrame({.bank = "decalcomanie.bank"})) return false;
    addBackdrop("decal_bg.png");
    addOnlooker(4, {880, 90});
    return true;
}

size_t DecalcomanieScene::loadProblems()
{
    problems_ = Decalcomanie::loadProblems(getLevel(), getSetting("objectFilePath"));
    setProgressIndicatorEnabled(problems_.size() > 1);
    return problems_.size();
}

ProblemStage* DecalcomanieScene::createStage(size_t index, Size size, bool)
{
    constexpr float kNarrowWindow = 2400;
    auto* stage = make<Decalcomanie_stage>(problems_[index], size);
    if (size.width < kNarrowWindow) stage->setScale(0.9f);
    return stage;
}

} // namespace HalvoGameCommon::Decalcomanie
