#include "menus/modes/mode_selection_scene2.h"

#include "app/app_controller.h"
#include "engine/services/key_value_store.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_font_manager.h"
#include "menus/modes/ai_first_overlay.h"
#include "menus/modes/menu_tile.h"
#include "menus/modes/modes.h"
#include "ui/palette.h"
#include "ui/place.h"
#include "ui/text/line_label.h"
#include "users/user_manager_cc.h"

static const std::string kPictures = "modeselection/button-mode-select-";
static constexpr float kGapX = 50, kGapY = 41, kTitleY = 99, kRowTitleY = 111;

static MenuTile* createTile(const std::string& stem, void (*open)())
{
    std::string name = kPictures + stem + "-bg-";
    return MenuTile::create({name + "normal.png", name + "touched.png", name + "touched-screen.png", 10}, open);
}

static MenuTile* withTitle(MenuTile* tile, const std::string& key, float y = kTitleY, float width = 380,
                           Color color = palette::ink)
{
    auto style = getLineStyle(60, color, width, VeskFontManager::getInstance()->getVeskSemiBoldFontName());
    style.highlightColor = {64, 157, 236};
    tile->carry(createLabel(getAppText(key), style), {getMiddle(tile).x, y});
    return tile;
}

static MenuTile* createChallengeTile(const std::string& stem, float titleY, Vec2 corner)
{
    auto* tile = withTitle(createTile(stem, modes::pushChallenges), "Challenge", titleY);
    tile->carry(Sprite::create(kPictures + "challenge-element-left.png"), corner, anchor::bottomLeft);
    tile->carry(Sprite::create(kPictures + "challenge-element-right.png"),
                {tile->getContentSize().width - corner.x, corner.y}, anchor::bottomRight);
    return tile;
}

Scene* ModeSelectionScene2::createScene()
{
    return createSceneWith(make<ModeSelectionScene2>(), "ModeSelectionScene2");
}

bool ModeSelectionScene2::init()
{
    if (!TileMenu::init()) return false;
    bool showAITile = modes::isAIPracticeUnlocked();
    showChallengeTile_ = modes::isChallengeUnlocked() && AppController::getInstance()->isMainLanguage();

    float y = showAITile && isNarrow ? addBottomRow() + kGapY : 0;
    auto* daily = createTile("adventure-blue", modes::openDaily);
    daily->carryTally();
    float x = addTile(withTitle(daily, "DAILY"), "daily", {0, y}).maxX() + kGapX;
    auto* free = withTitle(createTile("adventure", modes::openFreeChoice), "FREE CHOICE", kTitleY, 380, Color::white);
    x = addTile(free, "freeChoice", {x, y}).maxX() + kGapX;
    y = addTile(createTile("monster", modes::openCollection), "monsters", {x, y}).maxY() + kGapY;
    x = addTile(withTitle(createTile("mission", modes::openMissions), "MISSION"), "mission", {x, y}).maxX() + kGapX;
    if (showAITile && !isNarrow) addRightColumn(x);
    fitTiles({208, 222});
    return true;
}

float ModeSelectionScene2::addBottomRow()
{
    auto* tile =
        showChallengeTile_
            ? withTitle(createTile("ai-pad-short", modes::openAIPractice), "AI PRACTICE2", kRowTitleY, 476)
            : withTitle(createTile("ai-pad-wide", modes::openAIPractice), "AI DAILY PRACTICE", kRowTitleY, 780);
    Rect practice = addTile(tile, "aiPractice", {0, 0});
    if (showChallengeTile_)
        addTile(createChallengeTile("challenge-pad-short", kRowTitleY, {144, 34}), "challenge",
                {practice.maxX() + kGapX, 0});
    return practice.maxY();
}

void ModeSelectionScene2::addRightColumn(float x)
{
    auto* tile = createTile(showChallengeTile_ ? "phone-ai-short" : "phone-ai-long", modes::openAIPractice);
    Rect practice = addTile(withTitle(tile, "AI PRACTICE2", kTitleY, 402), "aiPractice", {x, 0});
    if (showChallengeTile_)
        addTile(createChallengeTile("phone-challenge", 159, {26, 79}), "challenge", {x, practice.maxY() + kGapY});
}

void ModeSelectionScene2::showAIFirstAnimation()
{
    auto* tile = tileContainer->getChildByName<MenuTile>("aiPractice");
    if (!tile) return;
    std::string layout = std::string(isNarrow ? "43" : "21") + (showChallengeTile_ ? "efg" : "cd");
    addChild(AIFirstOverlay::create(tile, layout), 3);
    KeyValueStore::getInstance()->setBool("isFirstAIPractice&" + UserManagerCC::getInstance()->currentUserId, false);
}
