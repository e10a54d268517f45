#include "school/earlier/school_login_popup.h"

#include "foundation/vesk_font_manager.h"
#include "onboarding/styles.h"
#include "school/looks.h"
#include "ui/buttons/picture_button.h"
#include "ui/buttons/vesk_shift_button_cc.h"

using namespace Onboarding201910;

static constexpr float kBgMargin = 50, kLeft = 100;
static constexpr Size kBox{600, 80};

SchoolLoginPopup* SchoolLoginPopup::create(Node* parent)
{
    return make<SchoolLoginPopup>(parent);
}

bool SchoolLoginPopup::init(Node* parent)
{
    if (!VeskPopupViewCC::init(parent, Director::getInstance()->getWinSize())) return false;
    fields_ = VeskTextFieldParent::create(this);
    Size size(Vec2(getContentSize()) - Vec2(kBgMargin, kBgMargin) * 2);
    Node* panel = place(this, RoundedRect::create(size, 48, {82, 197, 255}), getMiddle(this));
    addPicture(panel, school::kIllustration, {size.width, 1}, anchor::bottomRight);
    place(panel, createPictureButton("School/teacher_button_close_normal.png", "", [this] { dismiss(true); }),
          Vec2(size) - Vec2(50, 50), anchor::topRight)
        ->setName("close");
    Node* title = addText(panel, "스쿨버전으로 로그인", styles::text(100, Color::white), {kLeft, size.height - 200},
                          anchor::topLeft);
    addText(title, "스쿨버전으로 로그인하세요.", styles::text(40, Color::white), {0, -200}, anchor::topLeft);

    auto* email = addBox(panel, "email", "이메일 계정", 400);
    auto* password = addBox(panel, "password", "비밀번호", 300);
    password->setPasswordEnabled(true);

    auto* signIn = VeskShiftButtonCC::create({kBox.width, 94}, 4, 8, palette::green, palette::darkInk, palette::ink);
    signIn->setTitle("로그인", VeskFontManager::getInstance()->getVeskFontName(), 40, palette::darkInk);
    signIn->addPressedCallback([=, this] {
        fields_->detachAll();
        LoginManagerCC::getInstance()->loginSchool(this, email->getString(), password->getString(), closeOnSuccess());
    });
    place(panel, signIn, {kLeft, 195}, anchor::left)->setName("signIn");
    return true;
}

VeskTextFieldCC* SchoolLoginPopup::addBox(Node* panel, const std::string& name, const std::string& placeholder, float y)
{
    Node* box = place(panel, RoundedRect::create(kBox, kBox.height / 2, Color::white), {kLeft, y}, anchor::left);
    box->setName(name);
    auto* field = VeskTextFieldCC::create(placeholder, 40);
    field->setTextColor(kGreyText);
    field->setTouchAreaEnabled(true);
    field->setTouchSize(kBox);
    field->textFieldParent = fields_;
    return place(box, field, getMiddle(box));
}
