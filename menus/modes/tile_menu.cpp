#include "menus/modes/tile_menu.h"

#include <algorithm>
#include <utility>

#include "app/app_controller.h"
#include "audio/music_manager_cc.h"
#include "foundation/vesk_util.h"
#include "menus/bars/title_bar2.h"
#include "menus/modes/menu_tile.h"
#include "menus/title_scene3.h"
#include "parents/lock_screen_timer.h"
#include "ui/place.h"
#include "ui/run_after.h"

static constexpr float kTakenByBar = 140;

bool TileMenu::init()
{
    if (!VeskLayer::init()) return false;
    LockScreenTimer::getInstance()->setPlayingTimerEnabled(true);
    auto [width, height] = getContentSize();
    isNarrow = width / height < 1.34f;

    addChild(ColorLayer::create({249, 189, 23}));
    auto* ground = Sprite::create("Menu/modeselection/original-image-mode-select-abcd-elements.png");
    place(this, ground, {width / 2, 0}, anchor::bottom)
        ->setScale(std::max(1.f, width / ground->getContentSize().width));

    auto* bar = TitleBar2::create();
    bar->drawWithState(TitleBar2::MainMenu, [this] { backKeyPressed(); });
    addChild(bar, 1);
    tileContainer = place(this, Node::create(), {width / 2, (height - kTakenByBar) / 2}, anchor::middle, 2);
    return true;
}

Rect TileMenu::addTile(MenuTile* tile, const std::string& name, Vec2 bottomLeft)
{
    tile->setPosition(bottomLeft);
    tileContainer->addChild(tile, 0, name);
    return tile->getBoundingBox();
}

void TileMenu::fitTiles(Size margins)
{
    Rect block;
    for (auto& tile : tileContainer->getChildren()) block = block.unite(tile->getBoundingBox());
    auto [width, height] = getContentSize();
    tileContainer->setContentSize(block.size);
    tileContainer->setScale(std::min((width - margins.width) / block.size.width,
                                     (height - kTakenByBar - margins.height) / block.size.height));
    if (hasShownEntryAnimation()) return;
    for (auto& tile : tileContainer->getChildren()) tile->setPositionY(tile->getPositionY() + height);
}

void TileMenu::onEnter()
{
    VeskLayer::onEnter();
    AppController::getInstance()->setCurrentGameMode(GameModeEnum::none);
}

void TileMenu::onEnterTransitionDidFinish()
{
    VeskLayer::onEnterTransitionDidFinish();
    MusicManagerCC::getInstance()->playBGM(BGMTypeEnum::title);
    if (std::exchange(hasShownEntryAnimation(), true)) return;

    float longest = 0;
    for (Node* tile : tileContainer->getChildren()) {
        float seconds = dropIn(tile, getContentSize().height, float(randomInt(20, 60)) / 100);
        VeskUtil::setTouchEnabledAll(tile, false); // a press would stop it in its fall
        runAfter(tile, seconds, [tile] { VeskUtil::setTouchEnabledAll(tile, true); });
        longest = std::max(longest, seconds);
    }
    scheduleOnce([this](float) { onFirstDrawingFinished(); }, longest);
}

void TileMenu::onExit()
{
    VeskLayer::onExit();
    auto* app = AppController::getInstance();
    if (app->getCurrentGameMode() != GameModeEnum::practice) app->uncache(this, false);
}

void TileMenu::backKeyPressed()
{
    AppController::getInstance()->replaceScene(TitleScene3::createScene);
}
