/*
 * Puts a popup over a map, silences the map's sound and leads the child's answer back to the
 * caller. The popup keeps the callback, joins the map and then builds one layout by its type,
 * either on a panel or on a stage. Buttons end in close, at once or after fadeAway; it restarts
 * the daily music, runs the callback if the child confirmed, and takes the popup off the map. The
 * OK of TryAgain is the exception: it runs the callback and leaves the popup where it is.
 */
#include "daily/notification.h"

#include "audio/audio_manager.h"
#include "audio/music_manager_cc.h"
#include "audio/play_sound.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_font_manager.h"
#include "foundation/vesk_util.h"
#include "ui/buttons/picture_button.h"
#include "ui/buttons/vesk_push_button.h"
#include "ui/buttons/vesk_shift_button_cc.h"
#include "ui/palette.h"
#include "ui/place.h"
#include "ui/run_after.h"
#include "ui/skeleton_steps.h"
#include "ui/text/line_label.h"
#include "users/user_info_cc.h"
#include "users/user_manager_cc.h"

namespace Daily
{
namespace
{
constexpr int kPopupZ = 9999;
constexpr float kPanelMiddle = 677;
constexpr Vec2 kOk{kPanelMiddle, 187};
constexpr Color kInk = palette::ink, kYellow{255, 217, 47}, kGreen{173, 255, 82}, kLavender{176, 182, 255};
constexpr char kAtlas[] = "popup/dailymap_popup";

std::string getFont()
{
    return VeskFontManager::getInstance()->getVeskSemiBoldFontName();
}

} // namespace

void Notification::show(Node* map, Type type, std::function<void()> onClose)
{
    auto* popup = make<Notification>();
    popup->onClose_ = std::move(onClose);
    map->addChild(popup, kPopupZ, "notification");
    popup->open(type);
}

// Lays a touch area as large as the window first, so that the buttons added later lie over it. The
// music stopped here comes back in close, the sound effects do not.
void Notification::open(Type type)
{
    setContentSize(Director::getInstance()->getWinSize());
    place(this, createTouchArea(getContentSize()), getMiddle(this));
    AudioManager::getInstance()->stopBGM();
    AudioManager::getInstance()->stopEffectAll();

    switch (type) {
    case LevelUp:
        return openLevelUp();
    case BreakTime:
        return openBreakTime();
    case TryAgain:
        return openTryAgain();
    case MonsterHide:
        return openMonsterHide();
    case NewMonster:
        return openNewMonster();
    case Trophy:
        drawPrize("trophy", "adventure_get_trophy_title", "adventure_get_trophy_desc1");
        return;
    case Star:
        return openStar();
    case Costume:
    case Vehicle:
        return openOutfit(type);
    }
}

Node* Notification::createText(const std::string& text, float fontSize, Color color, float width) const
{
    auto style = getLineStyle(fontSize, color, width, getFont());
    style.alignment = 1;
    style.lineSpacing = 1.55f;
    return createLabel(text, style);
}

// The node's name follows from the face colour: lavender makes it "cancel", any other colour "ok".
// Another button in lavender would therefore be named "cancel" as well, whatever it does.
VeskShiftButtonCC* Notification::createButton(const std::string& key, Color face, std::function<void()> pressed)
{
    auto* button = VeskShiftButtonCC::create({574, 216}, 10, 6, face, palette::darkInk, kInk);
    button->setTitle(getAppText(key), getFont(), 100, kInk);
    button->addPressedCallback(std::move(pressed));
    button->setName(face == kLavender ? "cancel" : "ok");
    return button;
}

VeskShiftButtonCC* Notification::createOkButton(std::function<void()> pressed)
{
    return createButton("[button]OK_childview", kYellow, std::move(pressed));
}

// The callback may take down the map and this popup with it, so `keep` holds the popup until the
// last line has used it. Moving the callback out of the member lets it run at most once and keeps
// it alive while it runs. Without a confirmation it is dropped uncalled.
void Notification::close(bool confirmed)
{
    Ref<Notification> keep(this);
    MusicManagerCC::getInstance()->playBGM(BGMTypeEnum::daily);
    if (auto closed = std::exchange(onClose_, nullptr); confirmed && closed) closed();
    if (Director::getInstance()->isOnStack(getScene())) removeFromParent(); // else it leaves with the map
}

// --- Panels

void Notification::drawPanel(const std::string& picture)
{
    backAnimation_ = place(this, createSkeleton("popup/popup_dimd_ani", kAtlas), getMiddle(this));
    playOnce(backAnimation_, 0, "in");
    panel_ = place(this, createPicture(picture), getMiddle(this));
}

void Notification::drawYellowPanel(const std::string& title, const std::string& body)
{
    drawPanel("image-pop-up-yellow-bg");
    place(panel_, createText(title, kTitleSize, kInk), {kPanelMiddle, 691});
    place(panel_, createText(body, kBodySize, kInk), {kPanelMiddle, 514});
}

void Notification::openLevelUp()
{
    // Read before levelUp moves the child on, because the text names both levels: going from 2 to
    // 3, the heading shows level 3 and the body level 2.
    int finished = UserManagerCC::getInstance()->getCurrentUserInfo()->user.dailyInfo.dailyLevel;
    int next = DailyV2Manager::getInstance()->levelUp();

    drawPanel("image-pop-up-bg");
    playThenLoop(place(panel_, createSkeleton("popup/popup_fx_celebration", kAtlas), {kPanelMiddle, 678}), 0, "open",
                 "idle");
    std::string level = getLevelTitle(next);
    std::string body = getAppText("adventure_levelup_desc1") + "\n" + getAppText("adventure_levelup_desc2");
    // The %d takes the level's name, which is a string, so this is a plain text replacement and
    // not number formatting.
    VeskUtil::replaceAll(body, "%d", DailyV2Manager::getLevelName(finished));
    // The same words twice: the pale copy is added later and 5 units lower, so a white edge stays
    // visible above it.
    place(panel_, createLineLabel(level, 150, Color::white, 546, getFont()), {kPanelMiddle, 966});
    place(panel_, createLineLabel(level, 150, {212, 235, 255}, 546, getFont()), {kPanelMiddle, 961});
    place(panel_, createText(getAppText("[daily]level_up_title"), kTitleSize, kPaper), {kPanelMiddle, 633});
    place(panel_, createText(body, kBodySize, kPaper), {kPanelMiddle, 461});
    place(panel_, createOkButton([this] { close(true); }), kOk);
    playLater(0, "UISounds/UI_StarChime.mp3");
}

void Notification::openBreakTime()
{
    drawYellowPanel(getAppText("adventure_break_time_title"),
                    getAppText("adventure_break_time_desc1") + "\n" + getAppText("adventure_break_time_desc2"));
    place(panel_, createSkeleton("popup/popup_limited_ani", kAtlas), {677.5f, 1050.5f})->setAnimation(0, "idle", true);
    place(panel_, createOkButton([this] { fadeAway(true); }), kOk);
}

// OK does not go through close: the callback stays in onClose_ and the music stays off. Touches
// are turned off before the callback runs, so a second tap cannot run it again. Cancel closes
// without confirming, and the callback is never called.
void Notification::openTryAgain()
{
    auto goOn = [this] {
        VeskUtil::setTouchEnabledAll(this, false);
        if (onClose_) onClose_();
    };
    drawYellowPanel(getAppText("adventure_monster_try_again_title"),
                    getAppText("adventure_monster_try_again_desc1") + "\n" +
                        getAppText("adventure_monster_try_again_desc2"));
    place(panel_, createPicture("image-pop-up-illust-full"), {434, 860}, anchor::bottomLeft);
    place(panel_, createButton("[button]CANCEL", kLavender, [this] { fadeAway(false); }), {86, 79}, anchor::bottomLeft);
    // The left edges are 86 and 695 and the buttons 574 wide, so the first ends at 660 and the gap
    // of 35 lies around the middle of the panel.
    place(panel_, createButton("[button]OK_childview", kGreen, goOn), {695, 79}, anchor::bottomLeft);
}

// Only for popups made with drawPanel, as a stage has no panel_. Turning off the panel's touches
// first keeps a second tap from starting another close. The panel is gone after 0.3 seconds, and
// the close at 0.5 leaves the backdrop a little longer for its "out".
void Notification::fadeAway(bool confirmed)
{
    VeskUtil::setTouchEnabledAll(panel_, false);
    VeskUtil::setOpacityAll(panel_, 255);
    playOnce(backAnimation_, 0, "out");
    panel_->runAction(act::fadeOut(0.3f));
    runAfter(this, 0.5f, [this, confirmed] { close(confirmed); });
}

void Notification::playLater(float seconds, const std::string& sound)
{
    // The sound's name is captured by copy, since the caller's string may be gone when it plays.
    runAfter(this, seconds, [sound] { playSound(sound); });
}

} // namespace Daily
