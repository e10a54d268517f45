#include "school/earlier/school_popup.h"

#include "app/app_controller.h"
#include "engine/drawing/nine_slice.h"
#include "foundation/language_manager.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_font_manager.h"
#include "foundation/vesk_util.h"
#include "onboarding/forms/keyboard_lift.h"
#include "onboarding/styles.h"
#include "school/looks.h"
#include "school/teacher_sign_in.h"
#include "ui/buttons/picture_button.h"

using namespace Onboarding201910;

// Shares of the screen's width. On a phone the form stands left of the invitation, else above it.
static constexpr float kMargin = 0.043f, kPhoneForm = 0.51f;
static constexpr int kPopupZ = 9999;

SchoolPopup* SchoolPopup::create()
{
    return make<SchoolPopup>();
}

void SchoolPopup::draw(Type type)
{
    removeAllChildren();
    Size size = Director::getInstance()->getWinSize();
    setContentSize(size);
    setLocalZOrder(kPopupZ);
    addChild(createTouchArea(size));
    if (type != SignIn) return;

    bool phone = AppController::getInstance()->isThisPhone();
    school::addBackground(this);
    std::string cross = phone ? "School/icn-class-close-l" : "School/icn-class-close-s";
    place(this, createPictureButton(cross + ".png", cross + "-pressed.png", [this] { removeFromParent(); }),
          Vec2(size) - (phone ? Vec2(143, 147.5f) : Vec2(119, 122)))
        ->setName("close");
    drawForm(phone);
    drawInvitation(phone);
}

void SchoolPopup::drawForm(bool phone)
{
    float screen = getContentSize().width, width = phone ? kPhoneForm * screen : 1040;
    float x = phone ? kMargin * screen + width / 2 : screen / 2;
    auto* form = Node::create();
    addChild(form);
    KeyboardLift::addTo(form);

    std::string title = getAppText("school_classroon_title");
    if (phone) VeskUtil::replaceAll(title, "모드에 ", "모드에\n");
    VeskLabelV2::Property titleStyle = styles::text(phone ? 115 : 80, Color::white);
    titleStyle.alignment = 1;
    titleStyle.lineSpacing = 1.5f;
    titleStyle.size.width = phone ? width : 0;
    addText(form, title, titleStyle, {x, phone ? 1119.f : 1240.f});

    school::TeacherBoxes boxes(school::getBoxStyle(phone, width));
    place(form, boxes.email, {x, phone ? 766.f : 1034.f});
    place(form, boxes.password, {x, phone ? 550.f : 858.f});

    VeskPushButton::Property style = school::getButtonStyle(phone, width);
    style.fontName = VeskFontManager::getInstance()->getVeskFontName();
    style.fontColor = palette::ink;
    addButton(form, "signIn", getAppText("[account]sign in"), style, {x, phone ? 334.f : 682.f}, [boxes] {
        school::signInTeacher(nullptr, boxes.email->getString(), boxes.password->getString(),
                              [] { AppController::getInstance()->handleTransitionToTitlePage(); });
    });
}

void SchoolPopup::drawInvitation(bool phone)
{
    constexpr float kInset = 80;
    float screen = getContentSize().width, margin = kMargin * screen, right = screen - margin;
    float width = screen - 2 * margin - (phone ? kPhoneForm * screen + 120 : 0);
    auto* frame = NineSlice::createCentered("School/class-line-white.png");
    frame->setContentSize({width, phone ? 1036.f : 337.f});
    place(this, frame, {right, phone ? 250.f : 88.f}, anchor::bottomRight);

    float fontSize = (phone ? 57.f : 40.f) * (LanguageManager::getInstance()->isEn() ? 0.9f : 1);
    VeskLabelV2::Property textStyle = styles::text(fontSize, Color::white);
    textStyle.lineSpacing = 1.5f;
    textStyle.size.width = (phone ? 0.78f : 0.6f) * width;
    Node* text = addText(this, getAppText("school_classroom_description_1"), textStyle,
                         phone ? Vec2(right - 0.89f * width, 1166) : Vec2(margin + kInset, 256),
                         phone ? anchor::topLeft : anchor::left);

    std::string pictures = phone ? "School/btn-parents-lined-bl-m" : "School/btn-parents-lined-bl-s";
    VeskPushButton::Property style;
    style.fontName = VeskFontManager::getInstance()->getVeskFontName();
    style.fontSize = phone ? 64 : 48;
    style.fontColor = school::fontColorMain;
    style.normalImage = pictures + ".png";
    style.activeImage = pictures + "-pressed.png";
    Vec2 position = phone ? text->getBoundingBox().origin - Vec2(0, kInset) : Vec2(right - kInset, 258);
    addButton(this, "signUp", getAppText("school_classroom_signup"), style, position, school::openSignUpPage)
        ->setAnchorPoint(phone ? anchor::topLeft : anchor::right);
}
