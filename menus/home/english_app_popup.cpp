#include "menus/home/english_app_popup.h"

#include <utility>

#include "audio/audio_manager.h"
#include "engine/animation/skeleton.h"
#include "foundation/app_settings.h"
#include "foundation/browser.h"
#include "foundation/event_manager.h"
#include "foundation/language_manager.h"
#include "foundation/spine_util.h"
#include "foundation/vesk_analytics.h"
#include "ui/buttons/picture_button.h"
#include "ui/place.h"
#include "ui/popups/parental_gate_view.h"
#include "ui/skeleton_steps.h"

static const std::string kFolder = "event/20200529_vesk_english/";

Skeleton* EnglishAppPopup::createSkeleton(const std::string& file) const
{
    auto* made = SpineUtil::createSkeletonAnimation(kFolder + file, kFolder + "promotionpopup_ani.atlas");
    made->setSkin(forChina_ ? "cn" : "eng");
    return made;
}

Sprite* EnglishAppPopup::addText(Node* parent, const std::string& name)
{
    const auto* language = LanguageManager::getInstance();
    std::string code = language->isKo() || language->isJa() || language->isZh() ? language->getAppLanguageCode() : "en";
    return place(parent, Sprite::create(kFolder + code + "_" + name + ".png"), {0, 0});
}

bool EnglishAppPopup::init(VeskLayer* home)
{
    forChina_ = EventManager::getInstance()->isEventEnable("20200529_vesk_english_cn");
    setName("englishAppPopup");
    setContentSize(home->getContentSize());
    setVisible(false);
    addChild(createTouchArea(getContentSize()));

    skeleton_ = place(this, createSkeleton("promotion_popup_ani.json"), getMiddle(this));
    title_ = addText(skeleton_, "title");
    description_ = addText(skeleton_, "description");
    downloadPicture_ = addText(skeleton_, "download");
    underline_ = place(skeleton_, Sprite::create(kFolder + "underline.png"), {0, -328});

    closeButton_ =
        createPictureButton(kFolder + "btn_close_normal.png", kFolder + "btn_close_press.png", [this] { close(); });
    place(skeleton_, closeButton_, {766, 624}, anchor::top)->setName("close");
    place(skeleton_, createTouchArea({426, 596}, [this, home] { download(home); }), {0, 250}, anchor::top)
        ->setName("download");
    return true;
}

void EnglishAppPopup::open()
{
    track("vmEventRovoRudovadBanner");
    voiceId_ = AudioManager::getInstance()->playEffect(kFolder + "rovorudovad_title_part1.mp3").second;
    setVisible(true);
    playThenLoop(skeleton_, 0, "popup_open", "popup_loop");

    for (auto [text, bone] :
         {std::pair{title_, "text_title"}, {description_, "text_sub"}, {downloadPicture_, "text_download"}}) {
        text->stopAllActions();
        text->setOpacity(0);
        text->runAction(act::fadeIn(1));
        SpineUtil::runActionNodeWithBone(skeleton_, bone, text, {}, 0, true);
    }

    float stretch = downloadPicture_->getContentSize().width / underline_->getContentSize().width;
    underline_->stopAllActions();
    underline_->setVisible(false);
    underline_->setScale(0.01f, 1);
    underline_->runAction(act::sequence({act::delay(1.7f), act::show(), act::scaleTo(0.3f, stretch, 1)}));
    closeButton_->setVisible(false);
    closeButton_->runAction(act::sequence({act::delay(1), act::show()}));
}

void EnglishAppPopup::close()
{
    AudioManager::getInstance()->stopEffect(std::exchange(voiceId_, -1));
    setVisible(false);
    if (closedCallback) closedCallback();
}

void EnglishAppPopup::download(VeskLayer* home)
{
    track("vmEventRovoRudovadParentalGate");
    ParentalGateView::create()->showWithCompletionBlock(home, [self = Ref<EnglishAppPopup>(this)](bool passed) {
        if (!passed) return;
        self->track("vmEventRovoRudovadAppStore");
        Browser::openBrowser(getAppSetting("english_app_site") + "/cn/download");
    });
}

void EnglishAppPopup::track(const std::string& event) const
{
    VeskAnalytics::trackEvent(event, std::map<std::string, std::string>{{"appType", forChina_ ? "cn" : "kr"}});
}
