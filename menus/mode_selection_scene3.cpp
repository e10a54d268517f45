#include "menus/mode_selection_scene3.h"

#include "app/app_controller.h"
#include "engine/animation/skeleton.h"
#include "foundation/localization_manager.h"
#include "foundation/spine_util.h"
#include "foundation/vesk_font_manager.h"
#include "menus/modes/menu_tile.h"
#include "menus/modes/modes.h"
#include "ui/place.h"
#include "ui/skeleton_steps.h"
#include "ui/text/line_label.h"

static const std::string kFolder = "Menu/modeselection/";
static constexpr Color kDarkTitle{51, 51, 51}, kBlueTitle{44, 150, 242};
static constexpr float kGapX = 48, kGapY = 40, kTitleY = 77;

namespace
{

struct TileSizes {
    Size tall, monster, brainPower;
};

} // namespace

static constexpr TileSizes kNarrow{{604, 904}, {600, 328}, {600, 536}}, kWide{{672, 1076}, {672, 356}, {672, 680}};

static void addTitle(MenuTile* tile, const std::string& key, float y = kTitleY, Color color = kDarkTitle,
                     float width = 580)
{
    auto style = getLineStyle(48, color, width, VeskFontManager::getInstance()->getVeskSemiBoldFontName());
    style.alignment = 1;
    tile->carry(createLabel(getAppText(key), style), {getMiddle(tile).x, y});
}

Scene* ModeSelectionScene3::createScene()
{
    return createSceneWith(make<ModeSelectionScene3>(), "ModeSelectionScene3");
}

bool ModeSelectionScene3::init()
{
    if (!TileMenu::init()) return false;

    float y = 0;
    if (isNarrow) {
        Rect practice = addTile(createAIPracticeTile(), "aiPractice", {0, 0});
        y = addTile(createMissionTile(), "mission", {practice.maxX() + kGapX, 0}).maxY() + kGapY;
    }
    Rect daily = addTile(createDailyTile(), "daily", {0, y});
    float x = addTile(createFreeChoiceTile(), "freeChoice", {daily.maxX() + kGapX, y}).maxX() + kGapX;
    Rect monsters = addTile(createMonsterTile(), "monsters", {x, y});
    x = addTile(createBrainPowerTile(), "brainPower", {x, monsters.maxY() + kGapY}).maxX() + kGapX;
    if (!isNarrow) {
        Rect mission = addTile(createMissionTile(), "mission", {x, 0});
        addTile(createAIPracticeTile(), "aiPractice", {x, mission.maxY() + kGapY});
    }
    fitTiles({0.07f * getContentSize().width, isNarrow ? 176 : 0.2f * getContentSize().height});

    newBadgeAnimation_->setVisible(tilesHaveDropped);
    newBadgeAnimation_->setAnimation(0, "idle", true);
    return true;
}

void ModeSelectionScene3::onFirstDrawingFinished()
{
    newBadgeAnimation_->setVisible(true);
    playThenLoop(newBadgeAnimation_, 0, "appear", "idle");
}

// --- Tiles

std::string ModeSelectionScene3::getPicture(const std::string& name) const
{
    return kFolder + name + (isNarrow ? "_s.png" : "_l.png");
}

MenuTile* ModeSelectionScene3::createFramedTile(const std::string& face, Size size, void (*open)())
{
    auto* tile = MenuTile::create(
        {kFolder + "mode_bg.png", kFolder + "mode_bg_pressed.png", kFolder + "mode_bg_dimed.png", 8, size}, open);
    tile->carry(Sprite::create(getPicture(face)), {size.width / 2, size.height - 10}, anchor::top);
    return tile;
}

MenuTile* ModeSelectionScene3::createPaintedTile(const std::string& name, Size size, std::function<void()> open)
{
    return MenuTile::create({getPicture(name), getPicture(name + "_pressed"), kFolder + "mode_bg_dimed.png", 8, size},
                            std::move(open));
}

MenuTile* ModeSelectionScene3::createDailyTile()
{
    auto* tile = createFramedTile("mode_daily_bg", (isNarrow ? kNarrow : kWide).tall, modes::openDaily);
    tile->carryTally();
    addTitle(tile, "DAILY");
    return tile;
}

MenuTile* ModeSelectionScene3::createFreeChoiceTile()
{
    auto* tile = createFramedTile("mode_free", (isNarrow ? kNarrow : kWide).tall, modes::openFreeChoice);
    addTitle(tile, "FREE CHOICE");
    return tile;
}

MenuTile* ModeSelectionScene3::createMonsterTile()
{
    auto* tile = createPaintedTile("mode_monster", (isNarrow ? kNarrow : kWide).monster, modes::openCollection);
    addTitle(tile, "MONSTER COLLECTION", 64);
    return tile;
}

MenuTile* ModeSelectionScene3::createBrainPowerTile()
{
    auto* tile = createFramedTile("mode_brain", (isNarrow ? kNarrow : kWide).brainPower, modes::openBrainPower);
    addTitle(tile, "BRAIN POWER");
    newBadgeAnimation_ = SpineUtil::createSkeletonAnimation(kFolder + "new_icon.json", kFolder + "new_icon.atlas");
    tile->carry(newBadgeAnimation_, Vec2(tile->getContentSize()) - Vec2(32, 32));
    tile->reorderChild(newBadgeAnimation_, 2); // above the overlay
    return tile;
}

MenuTile* ModeSelectionScene3::createAIPracticeTile()
{
    auto* tile = createPaintedTile("mode_ai", {}, modes::openAIPractice);
    bool locked = !modes::isAIPracticeUnlocked();
    if (!isNarrow)
        addTitle(tile, "AI PRACTICE2", kTitleY, kBlueTitle);
    else if (!locked) // the lock's words stand in its place
        addTitle(tile, "AI PRACTICE2", getMiddle(tile).y + 4, kBlueTitle, 560);
    if (locked)
        tile->lock(kFolder + "mode_ai_lock_bg.png", {{}, tile->getContentSize()},
                   kFolder + "mode_icn_lock_ai_" + modes::getLockLanguage() + (isNarrow ? "_4_3.png" : "_2_1.png"));
    return tile;
}

MenuTile* ModeSelectionScene3::createMissionTile()
{
    bool withChallenges = AppController::getInstance()->isMainLanguage();
    auto* tile =
        createPaintedTile("mode_mission", {}, withChallenges ? modes::openMissionsAndChallenges : modes::openMissions);
    addTitle(tile, withChallenges ? "MISSION_CHALLENGE" : "MISSION", getMiddle(tile).y + (isNarrow ? 4 : 59),
             kBlueTitle, 500);
    return tile;
}
