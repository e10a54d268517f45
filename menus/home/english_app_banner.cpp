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

    popup_ = EnglishAppPopup::create(home);
    popup_->closedCallback = [this] { unschedule("replay"); };
    home->addChild(popup_, kPopupZ);

    skeleton_ = popup_->createSkeleton("promotion_btn_ani.json");
    skeleton_->setPosition(kSize);
    addChild(skeleton_);
    texts_[0] = EnglishAppPopup::addText(skeleton_, "banner1");
    texts_[1] = EnglishAppPopup::addText(skeleton_, "banner2");
    addChild(createTouchArea(kSize, [this] { popup_->open(); }));
    return true;
}

void EnglishAppBanner::show()
{
    setVisible(true);
    for (Sprite* text : texts_) {
        text->setOpacity(0);
        text->runAction(act::fadeIn(1));
    }
    play("btn_enable");
    auto replay = [this](float) {
        if (!popup_->isVisible()) play("btn_show");
    };
    schedule(replay, "replay", 5, kForever, 3);
}

void EnglishAppBanner::play(const std::string& animation)
{
    float seconds = skeleton_->setAnimation(0, animation, false)->end;
    SpineUtil::runActionNodeWithBone(skeleton_, "text_1", texts_[0], {}, seconds, true);
    SpineUtil::runActionNodeWithBone(skeleton_, "text_2", texts_[1], {}, seconds, true);
}
