#include "games/prototypes/figures/figures_scene.h"

#include "app/app_game.h"
#include "app/level_bank.h"
#include "audio/play_sound.h"
#include "foundation/format_text.h"
#include "gamekit/stagecraft.h"

namespace Figures
{

using namespace HalvoGameCommon::Stagecraft;

static const AppGame<FiguresScene, LevelBank> figures("Figures");

static constexpr Vec2 kOrigin{1026, 7};
static constexpr float kCell = 205, kBlock = 201;
static constexpr FigureType kWanted = FigureType::triangle;

bool FiguresScene::init()
{
    if (!initScreen("FiguresScene")) return false;
    setContentSize({2048, 1440});
    place(this, Sprite::create("Figures/fallingshape_background.png"), {}, anchor::bottomLeft);
    return true;
}

void FiguresScene::prepareNewGameWithLevel(const Json::Value&)
{
    for (size_t block = 0; block < wall_.getBlocks().size(); ++block) addFigure(block);
}

void FiguresScene::addFigure(size_t index)
{
    static const char* const names[] = {"circle",    "oval",     "triangle", "square",
                                        "rectangle", "pentagon", "hexagon",  "star"};
    const Block& block = wall_.getBlocks()[index];
    const int variants = block.type == FigureType::oval                                      ? 4
                         : block.type == FigureType::triangle && block.width == block.height ? 6
                                                                                             : 2;
    const std::string stem = formatText("Figures/fallingshape_%d_%d_block", block.width, block.height);
    const Vec2 cells{float(block.width), float(block.height)};

    Node* figure = place(this, Sprite::create(stem + ".png"),
                         kOrigin + Vec2(float(block.column), float(block.row)) * kCell + cells * (kBlock / 2));
    figure->setCascadeOpacity(true);
    place(figure, Sprite::create(stem + formatText("_%s_%d.png", names[int(block.type)], randomInt(1, variants))),
          getMiddle(figure));
    figures_.push_back(figure);

    auto* listener = addTouchListener(figure);
    listener->setSwallowTouches(true);
    listener->onTouchBegan = [figure](Touch* touch) { return covers(figure, touch->getLocation()); };
    listener->onTouchEnded = [this, index](Touch*) {
        if (wall_.getBlocks()[index].type != kWanted) return wiggleBlock(index);
        if (std::ranges::none_of(figures_, [](Node* one) { return one && one->getNumberOfRunningActions() > 0; }))
            fadeOut(index);
    };
}

void FiguresScene::fadeOut(size_t block)
{
    runSteps(figures_[block],
             {act::scaleBy(0.2f, 0.1f), act::call([] { playSound("counting-zipped.mp3"); }), act::fadeOut(0.1f),
              act::delay(0.1f), act::call([this, block] { moveDown(block); }), act::removeSelf()});
}

void FiguresScene::moveDown(size_t block)
{
    figures_[block] = nullptr;
    for (const FigureWall::Fall& fall : wall_.remove(block))
        runSteps(figures_[fall.block],
                 {act::delay(0.1f * float(fall.turn)), ease::in(act::moveBy(0.3f, {0, -kCell * float(fall.rows)}), 7),
                  act::call([] { playSound(formatText("Figures/Blockbounce_0%d.mp3", randomInt(1, 6))); })});
}

void FiguresScene::wiggleBlock(size_t block)
{
    auto shift = [](float seconds, float x) { return ease::backOut(act::moveBy(seconds, {x, 0})); };
    playSound("glass_shaking.mp3");
    runSteps(figures_[block], {shift(0.05f, 4), shift(0.1f, -8), shift(0.075f, 6), shift(0.05f, -4), shift(0.025f, 2)});
}

} // namespace Figures
