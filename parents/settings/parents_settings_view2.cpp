/*
 * Lays out the device's settings in three sections, general, sound and download, and applies a
 * change the moment a control is used. init builds the sections from small add functions, which
 * place things at fixed heights, and then updateTimer fills the timer row. What needs a popup is
 * passed to the owner through the callbacks. updateTimer has to be called again whenever the
 * timer's option has changed.
 */
#include "parents/settings/parents_settings_view2.h"

#include "audio/audio_manager.h"
#include "audio/halvo_game_sound_manager.h"
#include "foundation/app_kvs_manager.h"
#include "foundation/language_manager.h"
#include "gamekit/dragging/vesk_drag_button.h"
#include "parents/common/account_rules.h"
#include "parents/common/looks.h"
#include "parents/lock_screen_timer.h"
#include "ui/buttons/picture_button.h"
#include "ui/buttons/vesk_push_button.h"
#include "ui/buttons/vesk_toggle.h"
#include "ui/text/line_label.h"

using namespace parents;
using HalvoGameCommon::HalvoGameSoundManager;
using HalvoGameCommon::VeskDragButton;

static constexpr float kMiddle = 1024;
// Sideways from there
static constexpr float kSectionX = -853, kIconX = -210, kTitleX = -145, kControlX = 658, kRuleWidth = 1710;
static constexpr float kHeight = 1270, kTextWidth = 500, kGap = 16, kKnobReach = 144;
static constexpr float kLanguageY = 1137, kDataY = 995, kTimerY = 852, kGateY = 709;
static constexpr float kSoundRuleY = 584, kMusicY = 471, kEffectY = 331, kDownloadRuleY = 222, kDownloadY = 118;
// The volumes given to AudioManager run from 0 to this in whole steps; the game kit takes shares
// of one instead.
static constexpr int kLoudest = 10;

bool ParentsSettingsView2::init()
{
    setContentSize({2 * kMiddle, kHeight});
    addGeneral();
    addSound();
    addDownload();
    for (float y : {kSoundRuleY, kDownloadRuleY})
        addRectangle(this, kHeadingBlue, {kMiddle - kRuleWidth / 2, y, kRuleWidth, 6});
    // Comes after addGeneral, which creates the button and the label it writes to.
    updateTimer();
    return true;
}

void ParentsSettingsView2::setTouchEnable(bool enabled)
{
    // Works through visibility: each direct child is hidden or shown, while the view itself stays
    // as it is.
    for (auto& child : getChildren()) child->setVisible(enabled);
}

// --- The sections

static Node* createDataSwitch()
{
    VeskToggle::Property look;
    look.offImage = "menu_ui/toggle-off.png";
    look.onImage = "menu_ui/toggle-on.png";
    look.fontName = Pen{bold, 60}.getFont();
    look.offTitle = getAppText("[switch]OFF");
    look.onTitle = getAppText("[switch]ON");
    look.offFontColor = {214, 209, 187};
    look.onFontColor = {255, 204, 36};
    look.offTitleAlignment = 2;
    look.onTitleAlignment = 0;
    look.maxTitleWidth = 110;
    auto* toggle = VeskToggle::create();
    toggle->setName("dataCollection");
    // The toggle shows what switchDataCollection gives back, not simply what was tapped, so where
    // the two differ it follows the result.
    toggle->drawWithProperty(look, [toggle](bool on) { toggle->setStatus(switchDataCollection(toggle, on)); });
    toggle->setStatus(isDataCollectionOn());
    return toggle;
}

static std::string getGateTitle()
{
    return getAppText(AppKVSManager::isParentalGateHardEnabled() ? "[parents]setting_parental_gate_hard"
                                                                 : "[parents]setting_parental_gate_normal");
}

void ParentsSettingsView2::addGeneral()
{
    addSection("parents_option_category_title1", kLanguageY);
    addRow("parents/myinfo_image_setting_language.png", "Language", kLanguageY);
    // create() runs init before the owner can set a callback, so the button gets a relay to the
    // member rather than the still empty function.
    addButton("language", LanguageManager::getInstance()->getCurrentLanguageString(), kLanguageY,
              relayTo(languageCallback));

    addRow("parents/myinfo_image_setting_data_collection.png", "Data Collection", kDataY);
    place(this, createDataSwitch(), {kMiddle + kControlX, kDataY});

    Node* title = addRow("parents/myinfo_image_setting_timer.png", "[school]timer", kTimerY);
    timerButton_ = addButton("timer", "", kTimerY, relayTo(timerCallback));
    // The time left goes between the title and the button, 16 from each. Both edges are measured
    // because the title's width depends on the language.
    float left = title->getBoundingBox().maxX() + kGap, room = timerButton_->getBoundingBox().minX() - kGap - left;
    timeLeftLabel_ = place(this, createLineLabel("", 52, palette::orange, room, Pen{semiBold, 52}.getFont()),
                           {left, kTimerY}, anchor::left);
    timeLeftLabel_->setName("timeLeft");

    addRow("parents/image-option-parental-gate-icon.png", "[parents]setting_parental_gate", kGateY);
    // The stored setting is flipped first, as getGateTitle reads it back for the new title. The
    // button is found by the name addButton gave it, since it doesn't exist yet when this function
    // is made.
    addButton("gate", getGateTitle(), kGateY, [this] {
        AppKVSManager::setParentalGateHardEnabled(!AppKVSManager::isParentalGateHardEnabled());
        getChildByName<VeskPushButton>("gate")->setTitle(getGateTitle());
    });
}

void ParentsSettingsView2::addSound()
{
    auto* audio = AudioManager::getInstance();
    auto* kit = HalvoGameSoundManager::getInstance();
    addSection("sound_setting_title", kMusicY);
    place(this, createLine(getAppText("sound_setting_note"), {semiBold, 32, {89, 86, 78}}, {kTextWidth, 0}),
          {kMiddle + kSectionX, 400}, anchor::left);

    // Both sound systems have to be set, each in its own range: a volume of 7 is 7 for the app's
    // and 0.7 for the kit's.
    auto setMusic = [=](int volume) {
        audio->setVolumeBGM(volume);
        kit->setBGMSoundVolume(float(volume) / kLoudest);
    };
    addRow("icon-option-bgm.png", "Background Music", kMusicY);
    addVolume("music", kMusicY, audio->getVolumeBGM(), setMusic, {});

    auto setEffects = [=](int volume) {
        audio->setVolumeEffect(volume);
        kit->setEffectSoundVolume(float(volume) / kLoudest);
        kit->setVoiceSoundVolume(float(volume) / kLoudest);
    };
    addRow("icon-option-effect.png", "sound_setting_menu_se", kEffectY);
    // Plays one sound when the knob is let go, not at each step of the drag; the music passes an
    // empty function instead.
    addVolume("effects", kEffectY, audio->getVolumeEffect(), setEffects,
              [audio] { audio->playEffect("GeneralSelect.mp3"); });
}

void ParentsSettingsView2::addDownload()
{
    Rect title = addSection("data_download_title", kDownloadY)->getBoundingBox();
    place(this, createPictureButton("menu_ui/button-info-normal.png", "", relayTo(downloadInfoCallback)),
          {title.maxX() + 55, kDownloadY})
        ->setName("downloadInfo");
    addRow("icon-option-download.png", "data_download_desc_00", kDownloadY);
    addButton("download", getAppText("data_download_button_02"), kDownloadY, relayTo(downloadCallback));
}

void ParentsSettingsView2::updateTimer()
{
    const auto* timer = LockScreenTimer::getInstance();
    bool isOff = timer->option == LockScreenTimer::LockScreenOptionType::off;
    timerButton_->setTitle(timer->getOptionToString() + (isOff ? "" : " " + getAppText("[school]timer_length")));

    auto redraw = [this, timer] {
        timeLeftLabel_->changeText(timer->isCounting() ? "(" + timer->getPlayingTimerToString() + ")" : "");
    };
    // Fills the label at once, since the repeated action waits a second before its first call.
    redraw();
    // Without this, each further call would leave another repeating redraw on the label, and
    // switching the timer off wouldn't end the old one.
    timeLeftLabel_->stopAllActions();
    if (!isOff) timeLeftLabel_->runAction(act::repeatForever(act::sequence({act::delay(1), act::call(redraw)})));
}

// --- Their pieces

Node* ParentsSettingsView2::addSection(const std::string& titleKey, float y)
{
    return place(this, createLine(getAppText(titleKey), {bold, 48, kHeadingBlue}, {kTextWidth, 0}),
                 {kMiddle + kSectionX, y}, anchor::left);
}

Node* ParentsSettingsView2::addRow(const std::string& icon, const std::string& titleKey, float y)
{
    place(this, Sprite::create("menu_ui/" + icon), {kMiddle + kIconX, y});
    return place(this, createLine(getAppText(titleKey), {semiBold, 52}, {kTextWidth, 0}), {kMiddle + kTitleX, y},
                 anchor::left);
}

VeskPushButton* ParentsSettingsView2::addButton(const std::string& name, const std::string& title, float y,
                                                std::function<void()> tapped)
{
    VeskPushButton::Property look;
    look.normalImage = "menu_ui/button-language.png";
    look.fontName = Pen{bold, 60}.getFont();
    look.fontColor = palette::ink;
    look.pressDepth = 0;
    auto* button = VeskPushButton::create();
    button->setName(name);
    button->drawWithProperty(title, look, [tapped = std::move(tapped)](auto) { tapped(); });
    return place(this, button, {kMiddle + kControlX, y});
}

void ParentsSettingsView2::addVolume(const std::string& name, float y, int volume, std::function<void(int)> changed,
                                     std::function<void()> released)
{
    Vec2 origin(kMiddle + kControlX, y);
    // Ten steps over 288 make 28.8 each, from 1538 at volume 0 to 1826 at volume 10; volume 7 puts
    // the knob at 1739.6.
    float quietX = origin.x - kKnobReach, step = 2 * kKnobReach / kLoudest;
    place(this, Sprite::create("menu_ui/button-scroll-bar.png"), origin);

    VeskDragButton::Property look;
    look.normalImage = "menu_ui/button-scroll-button.png";
    look.returnToOrigin = false;
    look.fixY = true;
    look.minX = -kKnobReach;
    look.maxX = kKnobReach;
    auto* knob = VeskDragButton::create();
    // The inverse of the placing below, rounded to the nearest step: a knob at 1700 gives 162 /
    // 28.8 = 5.6, so volume 6. It reads the position when called, so it needs the knob to be made
    // before it.
    auto moved = [=] { changed(int(std::lround((knob->getPositionX() - quietX) / step))); };
    knob->drawWithProperty("", look, {}, moved, std::move(released));
    // The origin is the middle of the bar, from which the reach goes to both sides; the knob
    // itself is then placed where the volume is.
    knob->setOriginPos(origin);
    place(this, knob, {quietX + step * float(volume), y})->setName(name);
}
