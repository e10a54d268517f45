// The home scene's buttons.

#include "app/app_controller.h"
#include "app/splash_scene.h"
#include "audio/game_sound_manager.h"
#include "engine/services/key_value_store.h"
#include "foundation/language_manager.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_analytics.h"
#include "foundation/vesk_font_manager.h"
#include "gamekit/param_manager.h"
#include "menus/home/debug_tts_popup.h"
#include "menus/home/language_switch.h"
#include "menus/home/save_state_view.h"
#include "menus/title_scene3.h"
#include "net/account_manager_cc.h"
#include "net/classroom_manager.h"
#include "net/expansion_download_manager.h"
#include "net/school_manager_cc.h"
#include "school/carts/manage_cart_view.h"
#include "ui/buttons/vesk_shift_button_cc.h"
#include "ui/palette.h"
#include "ui/place.h"
#include "ui/text/line_label.h"
#include "users/user_info_cc.h"
#include "users/user_manager_cc.h"

static constexpr Size kSmall{368, 126}, kName{656, 126}, kGo{684, 305};
static constexpr float kLeft = 35, kTopRowY = 1377, kNameY = 566, kGoY = 320;
static constexpr int kCornerZ = 1, kMiddleZ = 3;
static constexpr Color kMint{167, 216, 180};

static void setTitle(VeskShiftButtonCC* button, const std::string& title, float fontSize = 56)
{
    button->setTitle(title, VeskFontManager::getInstance()->getVeskFontName(), fontSize, palette::ink);
}

static VeskShiftButtonCC* createButton(const std::string& name, const std::string& title, Size size, Color face,
                                       std::function<void()> pressed)
{
    auto* button = VeskShiftButtonCC::create(size, 10, 4, face, palette::darkInk, palette::ink);
    button->setName(name);
    setTitle(button, title);
    button->addPressedCallback(std::move(pressed));
    return button;
}

void TitleScene3::drawLanguageButton()
{
    constexpr float kMargin = 34;
    auto* button = LanguageSwitch::create([this](int type) { offerLanguage(type); });
    banners.isBelowLanguageSwitch = button != nullptr;
    if (button) place(this, button, Vec2(getContentSize()) - Vec2(kMargin, kMargin), anchor::topRight, kCornerZ);
}

void TitleScene3::drawParentsButton()
{
    std::string title = getAppText(isSchoolOrClassroom_ ? "[teacher]menu_teacher_button" : "PARENTS");
    auto* last = createButton("parents", title, kSmall, kMint, [this] {
        VeskAnalytics::trackEvent("vmParents");
        GameSoundManager::shared()->playGeneralSelectEffect();
        openParentsArea(0);
    });
    place(this, last, {kLeft, kTopRowY}, anchor::bottomLeft, kCornerZ);

    const auto* school = SchoolManagerCC::getInstance();
    if (isUsedInSchool_ && school->getCarts().size() > 1) {
        last = createButton("cart", school->getName(AccountManagerCC::getInstance()->currentGroupEmail), kSmall, kMint,
                            [] { AppController::getInstance()->replaceScene(ManageCartView::createScene); });
        place(this, last, {kLeft + kSmall.width + 20, kTopRowY}, anchor::bottomLeft, kCornerZ);
    }
    Rect box = last->getBoundingBox();
    saveState_ = place(this, SaveStateView::create(), {box.maxX() + 103, box.midY()}, anchor::middle, kCornerZ);
}

void TitleScene3::drawNameButton()
{
    removeChild(nameButton_);
    nameButton_ = nullptr;
    if (isRemoteAccess_ || isUsedInSchool_ || wantsSignIn_) return;

    const auto* users = UserManagerCC::getInstance();
    if (isUsedInClassroom_) {
        constexpr float kTextX = 152, kTextWidth = 452;
        nameButton_ = createButton("classroom", "", kName, palette::yellow, [this] { chooseClassroom(); });
        nameButton_->addChildToFront(Sprite::create("classroom/icon-school-s.png"), {85, 52});
        auto* name =
            createLineLabel(ClassroomManager::getInstance()->getCurrentClassroomName(), 56, palette::ink, kTextWidth);
        nameButton_->addChildToFront(name); // in the middle, if the picture leaves that much room
        name->setPositionX(std::max(name->getPositionX(), kTextX + name->getBoundingBox().size.width / 2));
    } else if (!hasNoUsers_) {
        nameButton_ = createButton("name", users->getScreenName(), kName, palette::yellow, [this] { chooseChild(); });
    } else {
        return;
    }
    place(this, nameButton_, {getMiddle(this).x, kNameY}, anchor::middle, kMiddleZ);

    if (!isUsedInClassroom_ && !users->isSync()) return;
    auto* cloud = Sprite::create("user/sync_image_cloud.png");
    cloud->setName("cloud");
    place(cloud, Sprite::create("user/sync_image_online.png"), getMiddle(cloud));
    nameButton_->addChildToFront(cloud, Vec2(kName) - Vec2(30, 25));
}

void TitleScene3::drawGoButton()
{
    removeChild(goButton_);
    goButton_ = VeskShiftButtonCC::create(kGo, 14, 11, palette::yellow, palette::darkInk, palette::ink);
    goButton_->setName("go");
    setTitle(goButton_, getAppText(hasNoUsers_ && !wantsSignIn_ && !awaitsChildren() ? "Create Profile" : "[button]GO"),
             178);
    goButton_->addPressedCallback([this] { go(); });
    place(this, goButton_, {getMiddle(this).x, kGoY}, anchor::middle, kMiddleZ);
}

void TitleScene3::showChild()
{
    checkStatus();
    drawNameButton();
    drawGoButton();
}

// --- For developers

static void resetApp()
{
    AccountManagerCC::getInstance()->signOff(false, true);
    ExpansionDownloadManager::getInstance()->clear();
    KeyValueStore::getInstance()->removeAll();
    LanguageManager::getInstance()->changeLanguage(LanguageManager::getLanguageType("ko"));
    Director::getInstance()->replaceScene(SplashScene::createScene());
}

void TitleScene3::drawDebugView()
{
    auto add = [this](const std::string& title, float y, int z, std::function<void()> pressed) {
        return place(this, createButton(title, title, kSmall, Color::gray, std::move(pressed)), {kLeft, y},
                     anchor::bottomLeft, z);
    };
    add("RESET", 1225, kCornerZ, resetApp);
    add("TTS", 1075, kCornerZ, [this] { DebugTTSPopup::create(this)->show(this, false); });

    auto* kit = HalvoGameCommon::ParamManager::getInstance();
    auto getTitle = [kit] { return kit->isTestingWorksheets() ? "WorkSheetTest ON" : "WorkSheetTest OFF"; };
    auto* worksheets = add(getTitle(), 100, kMiddleZ, {});
    worksheets->addPressedCallback([=] {
        kit->worksheetTest = !kit->isTestingWorksheets();
        setTitle(worksheets, getTitle());
    });
}
