#include "onboarding/earlier/email_view.h"

#include "app/app_controller.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_font_manager.h"
#include "onboarding/accounts/sign_up_view.h"
#include "ui/buttons/vesk_push_button.h"
#include "ui/buttons/vesk_shift_button_cc.h"
#include "ui/palette.h"
#include "ui/phone_scale.h"
#include "ui/place.h"
#include "ui/text/line_label.h"

static constexpr Size kSize{1694, 1156}, kField{890, 156}, kConfirmation{1500, 1000};
static constexpr float kTextX = 144, kFieldX = 120, kFieldTop = kSize.height - 670, kLinksY = 124;
static constexpr char kCross[] = "menu_ui/UserProfile/signin_button_cancel.png";

EmailView* EmailView::create(std::function<void(bool)> completion)
{
    return make<EmailView>(std::move(completion));
}

bool EmailView::init(std::function<void(bool)> completion)
{
    if (!initPanel(kSize, 160)) return false;
    setName("EmailView");
    auto below = [](float depth) { return Vec2(kTextX, kSize.height - depth); };
    addTitle(getAppText("[account]sign in"), below(144));
    addMessage(getAppText("[description]register_benefit"), below(344), 230);
    addMessage(getAppText("[account]enter email"), below(600), 60);
    addMessage("* " + getAppText("[description]register_again"), below(840), 50, 32);
    addMessage("* " + getAppText("[description]register_first"), below(890), 50, 32);

    VeskTextFieldCC* email = addField("email", getAppText("e-mail address"),
                                      {.size = kField, .radius = 8, .inset = 28, .fontSize = 56}, {kFieldX, kFieldTop});
    auto* submit =
        VeskShiftButtonCC::create({540, kField.height}, 10, 6, palette::green, palette::darkInk, palette::ink);
    submit->setTitle(getAppText("[button]submit"));
    submit->setName("submit");
    submit->addPressedCallback([this, email, completion = std::move(completion)] {
        fields_->detachAll();
        LoginManagerCC::getInstance()->tryLogin(this, email->getString(), closeOnSuccess([completion] {
                                                    if (completion) completion(true);
                                                }));
    });
    place(this, submit, {kSize.width - kFieldX, kFieldTop}, anchor::topRight);

    auto* cross = VeskPushButton::create();
    Node* mark = place(this, Sprite::create(kCross), {kTextX, kLinksY}, anchor::left);
    cross->drawWithBlank(
        mark->getContentSize(), [this](const std::string&) { dismiss(true); }, true, true);
    mark->addChild(cross, 0, "close");
    addLink(this, "later", getAppText("[button]register later"), {mark->getBoundingBox().maxX() + 10, kLinksY},
            anchor::left, [this] { showLaterConfirm(); });
    if (AppController::getInstance()->showDebug())
        addLink(this, "test", "TEST", {1024, kLinksY}, anchor::right,
                [this] { SignUpView::create("test", false)->show(this, true); });
    return true;
}

void EmailView::showLaterConfirm()
{
    constexpr Size kRoom{1250, 800};
    auto* popup = VeskPopupViewCC::create(nullptr, kConfirmation);
    popup->slidesFromTop = true;
    popup->setScale(getPhoneScale(kConfirmation));
    popup->addChild(RoundedRect::create(kConfirmation, 100, Color::white));
    Node* content = place(popup, Node::create(), getMiddle(popup));
    content->setContentSize(kRoom);

    auto addLine = [content, kRoom](const std::string& text, float size, Color color, float top) {
        VeskLabelV2::Property style = getLineStyle(size, color, kRoom.width);
        style.lineSpacing = 1.4f;
        place(content, createLabel(text, style), {0, top}, anchor::topLeft);
    };
    addLine(getAppText("[title]confirm signup later"), 80, {82, 197, 255}, 800);
    addLine(getAppText("createaccount_cancelwindow_description"), 60, palette::orange, 620);
    addLine("• " + getAppText("parents_profile_createaccount_description2") + "\n• " +
                getAppText("parents_profile_createaccount_description3") + "\n• " +
                getAppText("parents_profile_createaccount_description4"),
            40, palette::orange, 530);

    auto* stay = VeskShiftButtonCC::create({628, 156}, 5, 3, Color::white, palette::blue, palette::blue);
    stay->setTitle(getAppText("createaccount_cancelwindow_button"), VeskFontManager::getInstance()->getVeskFontName(),
                   60, palette::blue);
    stay->setName("stay");
    stay->addPressedCallback([popup] { popup->dismiss(false); });
    place(content, stay, {kRoom.width, 0}, anchor::bottomRight);
    addCrossLink(content, kCross, getAppText("[onboarding]signup_later"), {0, 22},
                 [popup, closeView = replies_.guard([this] { dismiss(true); })] {
                     popup->dismiss(false);
                     closeView();
                 })
        ->setName("leave");
    popup->show(nullptr, true);
}
