#include "levelfinder/placement/level_finder_complete_scene.h"

#include "audio/play_sound.h"
#include "engine/animation/skeleton.h"
#include "foundation/format_text.h"
#include "foundation/localization_manager.h"
#include "foundation/spine_util.h"
#include "foundation/vesk_util.h"
#include "levelfinder/level_finder_manager.h"
#include "levelfinder/placement/notice_card.h"
#include "ui/place.h"
#include "ui/run_after.h"

namespace LevelFinder
{

static void showParticle(Node* card)
{
    auto* burst = SpineUtil::createSkeletonAnimation("LevelFinder/Arts/fx_levelpupup_ani.json",
                                                     "LevelFinder/Arts/fx_levelpupup_ani.atlas");
    place(card, burst, getMiddle(card))->setAnimation(0, "enable", false);
}

bool LevelFinderCompleteScene::init()
{
    if (!initOverlay(kDimBehindCard)) return false;
    std::string level = LevelFinderManager::getInstance()->getResultLevelName();
    Node* card = createNoticeCard({.picture = "image-level-" + VeskUtil::stringToLower(level) + "-result-deco",
                                   .title = getAppText("[user]level_test_recommended_level") + "-Level " + level,
                                   .body = fillText(getAppText("[user]level_test_result"), {level}),
                                   .bodyGap = 60,
                                   .button = getAppText("[button]OK"),
                                   .pressed = [this] { runAfter(this, 0, [this] { pressDone(); }); }});
    place(this, card, Vec2(Director::getInstance()->getWinSize()) / 2 + Vec2(0, getMiddle(card).y));
    card->runAction(act::sequence({createDrop([] { playSound("LevelFinder/Sounds/popup_result.mp3"); }),
                                   act::delay(0.1f), act::call([card] { showParticle(card); })}));
    return true;
}

} // namespace LevelFinder
