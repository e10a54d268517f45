#include "menus/modes/mission_challenge_choice_scene.h"

#include "app/app_controller.h"
#include "engine/animation/skeleton.h"
#include "foundation/analytics.h"
#include "foundation/localization_manager.h"
#include "foundation/spine_util.h"
#include "foundation/vesk_font_manager.h"
#include "menus/bars/title_bar2.h"
#include "menus/modes/menu_tile.h"
#include "menus/modes/modes.h"
#include "ui/place.h"
#include "ui/text/line_label.h"

static const std::string kFolder = "Menu/modeselection/";
static constexpr float kWidth = 1904, kChallengeHeight = 512, kMissionHeight = 704, kGap = 40, kBarHeight = 160;

static MenuTile* createTile(const std::string& name, const std::string& titleKey, float height, float figureDepth,
                            bool moves, void (*open)())
{
    constexpr float kTextX = 72, kTextWidth = 560; // as far as the veil of a locked tile
    std::string picture = kFolder + "mode_" + name + "_bg";
    auto* tile = MenuTile::create(
        {picture + ".png", picture + "_pressed.png", picture + "_dimed.png", 12, {kWidth, height}}, open);
    tile->setName(name);

    auto* figure =
        SpineUtil::createSkeletonAnimation(kFolder + "main_" + name + ".json", kFolder + "main_sellection.atlas");
    tile->carry(figure, {kWidth - 632, height - figureDepth});
    if (moves) figure->setAnimation(0, "idle", true);

    tile->carry(createLineLabel(getAppText(titleKey), 80, {254, 250, 237}, kTextWidth), {kTextX, height - 66},
                anchor::topLeft);
    auto style = getLineStyle(48, Color::white, kTextWidth, VeskFontManager::getInstance()->getVeskRegularFontName());
    style.shrinkToFit = false;
    style.lineSpacing = 1.5f;
    tile->carry(createLabel(getAppText("[menu_desc]" + name), style), {kTextX, height - 190}, anchor::topLeft);
    return tile;
}

Scene* MissionChallengeChoiceScene::createScene()
{
    return createSceneWith(make<MissionChallengeChoiceScene>(), "MissionChallengeChoiceScene");
}

bool MissionChallengeChoiceScene::init()
{
    if (!VeskLayer::init()) return false;
    AppController::getInstance()->setCurrentGameMode(GameModeEnum::none);
    addChild(ColorLayer::create({255, 212, 62}));
    auto* bar = TitleBar2::create();
    bar->drawWithState(TitleBar2::MissionChallenge, [this] { backKeyPressed(); });
    addChild(bar, 999);
    initView();
    return true;
}

void MissionChallengeChoiceScene::initView()
{
    constexpr Size kVeil{1264, 488};
    auto* container = place(this, Node::create(), getMiddle(this) - Vec2(0, kBarHeight / 2));
    container->setContentSize({kWidth, kChallengeHeight + kGap + kMissionHeight});

    bool unlocked = modes::isChallengeUnlocked();
    auto* challenge = createTile("challenge", "CHALLENGE", kChallengeHeight, 244, unlocked, modes::openChallenges);
    container->addChild(challenge);
    if (!unlocked)
        challenge->lock(kFolder + "mode_challenge_lock_bg.png", {Vec2(challenge->getContentSize()) - kVeil, kVeil},
                        kFolder + "mode_icn_lock_challenge_" + modes::getLockLanguage() + ".png");
    place(container, createTile("mission", "MISSION", kMissionHeight, 340, true, modes::openMissions),
          {0, kChallengeHeight + kGap}, anchor::bottomLeft);
}

void MissionChallengeChoiceScene::onEnter()
{
    Analytics::SetCurrentScreen("MissionChallengeChoiceScene", "MissionChallengeChoiceScene");
    VeskLayer::onEnter();
}

void MissionChallengeChoiceScene::backKeyPressed()
{
    modes::backToMainMenu();
}
