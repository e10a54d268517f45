#include "menus/home/english_app_banner.h"

#include "engine/animation/skeleton.h"
#include "foundation/event_manager.h"
#include "foundation/spine_util.h"
#include "menus/home/english_app_popup.h"
#include "ui/buttons/picture_button.h"

bool EnglishAppBanner::isDue()
{
    const auto* events = EventManager::getInstance();
    return events->isEventEnable("20200529_vesk_english_kr") || events->isEventEnable("20200529_vesk_english_cn");
}

bool EnglishAppBanner::init(VeskLayer* home)
{
    constexpr Size kSize{341, 527};
    constexpr int kPopupZ = 7;
    setName("englishAppBanner");
    setContentSize(kSize);
    setVisible(false);

    popup = EnglishAppPopup::create(home);
    popup->closedCallback = [this] { unschedule("replay"); };
    home->addChild(popup, kPopupZ);

    skeleton = popup->createSkeleton("promotion_btn_ani.json");
    skeleton->setPosition(kSize);
    addChild(skeleton);
    texts[0] = EnglishAppPopup::addText(skeleton, "banner1");
    texts[1] = EnglishAppPopup::addText(skeleton, "banner2");
    addChild(createTouchArea(kSize, [this] { popup->open(); }));
    return true;
}

void EnglishAppBanner::show()
{
    setVisible(true);
    for (Sprite* text : texts) {
        text->setOpacity(0);
        text->runAction(act::fadeIn(1));
    }
    play("btn_enable");
    auto replay = [this](float) {
        if (!popup->isVisible()) play("btn_show");
    };
    schedule(replay, "replay", 5, kForever, 3);
}

void EnglishAppBanner::play(const std::string& animation)
{
    float seconds = skeleton->setAnimation(0, animation, false)->end;
    SpineUtil::runActionNodeWithBone(skeleton, "text_1", texts[0], {}, seconds, true);
    SpineUtil::runActionNodeWithBone(skeleton, "text_2", texts[1], {}, seconds, true);
}
