#include "school/earlier/school_welcome_view.h"

#include "app/app_controller.h"
#include "audio/game_sound_manager.h"
#include "foundation/app_settings.h"
#include "foundation/browser.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_font_manager.h"
#include "onboarding/forms/keyboard_lift.h"
#include "onboarding/styles.h"
#include "school/looks.h"
#include "school/teacher_sign_in.h"
#include "ui/buttons/picture_button.h"
#include "ui/buttons/text_link.h"
#include "ui/buttons/vesk_shift_button_cc.h"
#include "ui/rounded_rect.h"
#include "ui/text/line_label.h"

using namespace Onboarding201910;

static constexpr Color kPanelBlue{72, 189, 255}, kSignUpBlue{82, 197, 255}, kSignInGreen{165, 242, 78};
static constexpr float kLeft = 100, kEmailY = 860, kPasswordY = kEmailY - 200, kSignInY = kPasswordY - 70;

static VeskLabelV2::Property getSmallPrint()
{
    return styles::text(AppController::getInstance()->isThisPhone() ? 42 : 28, Color::white);
}

SchoolWelcomeView* SchoolWelcomeView::create(Node* parent)
{
    return make<SchoolWelcomeView>(parent);
}

bool SchoolWelcomeView::init(Node* parent)
{
    if (!VeskPopupViewCC::init(parent, Director::getInstance()->getWinSize())) return false;
    bool phone = AppController::getInstance()->isThisPhone();
    Size size(Vec2(getContentSize()) - (phone ? Vec2(480, 320) : Vec2(120, 160)));
    Node* panel = place(this, RoundedRect::create(size, 96, kPanelBlue), getMiddle(this));
    KeyboardLift::addTo(panel);

    addPicture(panel, school::kIllustration, {size.width, 0}, anchor::bottomRight);
    place(panel,
          createLineLabel(getAppText("school_classroon_title"), phone ? 100 : 110, Color::white, size.width - 400,
                          VeskFontManager::getInstance()->getVeskLightFontName()),
          {kLeft, size.height - (phone ? 100 : 120)}, anchor::left);
    addForm(panel);
    addSiteLink(panel);

    auto leave = [this] {
        GameSoundManager::shared()->playGeneralSelectEffect();
        dismiss(true);
    };
    place(panel, createPictureButton("School/teacher_button_close_normal.png", "", leave), Vec2(size) - Vec2(124, 124))
        ->setName("close");
    place(panel, TextLink::create(getAppText("[button]Exit"), getSmallPrint(), leave), {kLeft, 100}, anchor::left);
    return true;
}

void SchoolWelcomeView::addForm(Node* panel)
{
    VeskEditBox::Property style;
    style.fontName = VeskFontManager::getInstance()->getVeskRegularFontName();
    style.textColor = style.activeTextColor = palette::ink;
    style.placeholderColor = palette::blue;
    style.normalImage = getPicture("button-input-normal.png");
    style.activeImage = getPicture("button-input-selected.png");
    style.textInset = 50;
    school::TeacherBoxes boxes(style);
    place(panel, boxes.email, {kLeft, kEmailY}, anchor::bottomLeft);
    place(panel, boxes.password, {kLeft, kPasswordY}, anchor::bottomLeft);

    std::string font = VeskFontManager::getInstance()->getVeskFontName();
    auto* signIn = VeskShiftButtonCC::create({540, 80}, 0, 6, kSignInGreen, {0, 0, 0, 51}, palette::ink);
    signIn->setTitle(getAppText("[account]sign in"), font, 40, palette::ink);
    signIn->addPressedCallback([this, boxes] {
        school::signInTeacher(this, boxes.email->getString(), boxes.password->getString(), replies_.guard([this] {
            AppController::getInstance()->handleTransitionToTitlePage();
            dismiss(true);
        }));
    });
    place(panel, signIn, {kLeft, kSignInY}, anchor::left)->setName("signIn");

    VeskLabelV2::Property note = getSmallPrint();
    note.size.width = 32 * note.fontSize;
    addText(panel, getAppText("school_classroom_description_1"), note, {kLeft, kSignInY - 140}, anchor::left);
    auto* signUp = VeskShiftButtonCC::create({400, 72}, 0, 4, Color::white, kSignUpBlue, palette::ink);
    signUp->setTitle(getAppText("school_classroom_signup"), font, 40, kSignUpBlue);
    signUp->addPressedCallback(school::openSignUpPage);
    place(panel, signUp, {kLeft, 220}, anchor::left)->setName("signUp");
}

void SchoolWelcomeView::addSiteLink(Node* panel)
{
    std::string site = getAppSetting("web_site");
    size_t scheme = site.find("://");
    std::string host = scheme == std::string::npos ? site : site.substr(scheme + 3);

    float x = panel->getContentSize().width - 540;
    addPicture(panel, "School/teacher_button_linkIndicator.png", {x, 60});
    addText(panel, getAppText("[parents]visit"), styles::text(24, Color::white), {x + 30, 70}, anchor::left);
    Node* name = place(panel, createLineLabel(host, 24, Color::white), {x + 30, 40}, anchor::left);
    auto* area = createTouchArea({name->getBoundingBox().size.width + 60, 100}, [site] { Browser::openBrowser(site); });
    place(panel, area, {x - 30, 60}, anchor::left)->setName("site");
}
