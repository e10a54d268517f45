#include "levelfinder/placement/level_finder_start_scene.h"

#include "foundation/localization_manager.h"
#include "levelfinder/placement/notice_card.h"
#include "rewards/result_overlay.h"
#include "ui/place.h"

namespace LevelFinder
{

static Vec2 getPlaceAboveScreen(const Node* card)
{
    Size window = Director::getInstance()->getWinSize();
    return {window.width / 2, window.height + getMiddle(card).y};
}

bool LevelFinderStartScene::init()
{
    setName("startCard");
    addChild(ResultOverlay::createDimLayer(kDimBehindCard));
    card_ = createNoticeCard(
        {.picture = "image-lever-find",
         .title = getAppText("[user]find_level"),
         .body = getAppText("[user]level_test_desc_03") + "\n" + getAppText("[user]level_test_desc_04"),
         .bodyGap = 81,
         .button = getAppText("[button]START"),
         .pressed = [this] { animationJumpUp(); }});
    place(this, card_, getPlaceAboveScreen(card_));
    card_->runAction(act::sequence({act::delay(1.7f), ResultOverlay::createDrop()}));
    return true;
}

void LevelFinderStartScene::animationJumpUp()
{
    constexpr Vec2 kDown{0, -60};
    card_->runAction(
        act::sequence({act::moveBy(0.06f, kDown), act::moveBy(0.06f, -kDown),
                       act::moveTo(0.12f, getPlaceAboveScreen(card_)), act::call([this] { removeFromParent(); })}));
}

} // namespace LevelFinder
