#include "engine/engine.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_font_manager.h"
#include "menus/home/debug_tts_popup.h"
#include "menus/home/kakao_connect.h"
#include "menus/home/quickstart_guide_scene.h"
#include "onboarding/check_box.h"
#include "onboarding/multiline_label.h"
#include "school/switch_class.h"
#include "tools/sampler/pages.h"
#include "ui/buttons/vesk_push_button.h"
#include "ui/earlier/tutorial_view.h"
#include "ui/earlier/vesk_speech_button_v2.h"
#include "ui/palette.h"
#include "ui/place.h"
#include "ui/popups/general_popup.h"
#include "ui/popups/general_popup_v2.h"
#include "ui/rounded_rect.h"
#include "ui/text/line_label.h"
#include "ui/text/vesk_edit_box.h"
#include "ui/text/vesk_text_field_cc.h"
#include "ui/tutorials/tutorial_video_scene.h"

static constexpr Color kPale{197, 228, 239};

// Buttons in rows, for all that covers the page.
static void addOpeners(Node* stage, std::vector<std::pair<std::string, std::function<void()>>> openers)
{
    constexpr int kColumns = 3;
    VeskPushButton::Property style;
    style.fontName = VeskFontManager::getInstance()->getVeskFontName();
    style.fontSize = 50;
    style.fontColor = palette::blue;
    style.normalImage = "ui/button3_normal.png";
    style.activeImage = "ui/button3_active.png";
    int number = 0;
    for (auto& [title, open] : openers) {
        auto* button = VeskPushButton::create();
        button->drawWithProperty(title, style, [open](const std::string&) { open(); });
        button->setPosition(stage->getContentSize().width / 2 + float(number % kColumns - 1) * 640,
                            1270 - float(number / kColumns) * 200);
        stage->addChild(button);
        ++number;
    }
}

void showEditBoxes(Node* stage)
{
    VeskEditBox::Property style;
    style.fontName = VeskFontManager::getInstance()->getVeskRegularFontName();
    style.fontSize = 64;
    style.textColor = style.activeTextColor = palette::blue;
    style.wrongTextColor = palette::orange;
    style.disabledTextColor = kPale;
    style.placeholderColor = palette::hint;
    style.normalImage = "ui/edit1_normal.png";
    style.wrongImage = "ui/edit1_wrong.png";
    style.disabledImage = "ui/edit1_disable.png";

    VeskEditBox* last = nullptr;
    float y = 1180;
    auto add = [&](const std::string& name, const std::string& placeholder) {
        auto* box = VeskEditBox::create();
        box->initWithInfo(placeholder, style);
        box->setName(name);
        box->setAnchorPoint({0.5f, 0});
        box->setPosition(stage->getContentSize().width / 2, y);
        stage->addChild(box);
        if (last) last->setReturnTarget(box);
        last = box;
        y -= 190;
        return box;
    };
    add("mail", getAppText("[teacher]signin_email"))->setEmailEnabled();
    auto* password = add("password", getAppText("password"));
    password->setPasswordEnabled();
    password->setMaxLength(20);
    style.manualLabel = true;
    style.textHAlignment = 1;
    add("name", getAppText("[placeholder]Name"))->setMaxLength(14);
    add("year", getAppText("[onboard]user_year_default"))->setNumericEnabled();
    auto* wrong = add("wrong", "");
    wrong->setString("DavaDade");
    wrong->setWrong();
    add("disabled", getAppText("[placeholder]Name"))->setEnable(false);
    add("long", getAppText("[description]warning cannot send email_retry"));
}

void showTextFields(Node* stage)
{
    auto* form = Node::create();
    form->setContentSize(stage->getContentSize());
    stage->addChild(form);
    Ref<VeskTextFieldParent> group = VeskTextFieldParent::create(form);
    float y = 900;
    for (const char* placeholder : {"[teacher]signin_email", "password"}) {
        auto* frame = RoundedRect::create({890, 156}, 78, palette::sky);
        frame->setAnchorPoint({0.5f, 0.5f});
        frame->setPosition(form->getContentSize().width / 2, y);
        form->addChild(frame);
        auto* field = VeskTextFieldCC::create(getAppText(placeholder), 56);
        field->setName(placeholder);
        field->setAnchorPoint({0, 0.5f});
        field->setPosition(56, 78);
        field->setTouchAreaEnabled(true);
        field->setTouchSize({890, 156});
        field->setTextColor(Color::white);
        field->textFieldParent = group;
        frame->addChild(field);
        y -= 220;
    }
}

void showSignInWidgets(Node* stage)
{
    using Onboarding201910::MultilineLabel;
    Vec2 middle = getMiddle(stage);
    auto* state = place(stage, createLineLabel("off", 60, palette::ink), middle + Vec2(0, 300));
    auto* box = Onboarding201910::CheckBox::create();
    box->initWithImage("button-check-normal.png", "button-check-selected.png",
                       [state](bool on) { state->changeText(on ? "on" : "off"); });
    box->setName("checkBox");
    place(stage, box, middle + Vec2(-200, 300));

    MultilineLabel::Property look{.fontSize = 60, .textColor = palette::ink, .highlightColor = palette::blue};
    look.underlineHighlight = look.boldHighlight = true;
    look.lineSpacing = 1.6f;
    auto* text = MultilineLabel::create();
    std::string line = getAppText("onboarding_title2_subtitle3_description3_1");
    text->initWithInfo(line + "\n" + line, look);
    MultilineLabel::scaleToWidth(text, stage->getContentSize().width - 200);
    place(stage, text, middle);
    for (int i = 0; text->getTouchArea(i).size != Size(); ++i) { // what a finger finds
        Rect area = text->getTouchArea(i);
        auto* mark = ColorLayer::create(kPale, {area.size.width - 6, area.size.height});
        mark->setPosition(area.origin);
        text->addChild(mark, -1);
    }
}

void showGeneralPopups(Node* stage)
{
    auto show = [](GeneralPopup::State state, bool toRead = false, std::function<void()> agreed = {}) {
        return [=] {
            auto* popup = GeneralPopup::create(nullptr);
            popup->closeMode = toRead;
            popup->completionCallback = agreed;
            popup->setState(state);
            popup->show(nullptr, true);
        };
    };
    auto draw = [](GeneralPopupV2::Type type) {
        return [=] {
            auto* popup = GeneralPopupV2::create();
            popup->draw(type);
            Director::getInstance()->getRunningScene()->addChild(popup);
            popup->open();
        };
    };
    auto openGuide = [] {
        Director::getInstance()->replaceScene(QuickstartGuideScene::createScene(QuickstartGuideScene::titlePage));
    };
    auto add = [](auto create) { return [=] { Director::getInstance()->getRunningScene()->addChild(create()); }; };
    addOpeners(stage, {
                          {"Offline", show(GeneralPopup::NoInternet)},
                          {"Update", show(GeneralPopup::UpdateOffer)},
                          {"No mail", show(GeneralPopup::MailNotSent)},
                          {"Terms", show(GeneralPopup::TermsOfService)},
                          {"Privacy", show(GeneralPopup::PrivacyPolicy, true)},
                          {"Note", show(GeneralPopup::TermsRequiredNotice)},
                          {"Moving", show(GeneralPopup::ServiceMigrationNotice)},
                          {"Guide", show(GeneralPopup::MovieGuide, false, openGuide)},
                          {"Password", show(GeneralPopup::PasswordRules)},
                          {"No net", draw(GeneralPopupV2::NoInternet)},
                          {"Banner", add([] { return KakaoConnect::create(KakaoConnect::KakaoConnectBanner, ""); })},
                          {"Connect", add([] { return KakaoConnect::create(KakaoConnect::KakaoConnectPopup, ""); })},
                          {"Language", draw(GeneralPopupV2::ChangeLanguage)},
                          {"Class", add([] { return SwitchClass::create({}, {}); })},
                          {"Alert", [] { GeneralPopupV2::getErrorMessageAndAlert("CA01"); }},
                          {"Confirm", [] { GeneralPopupV2::confirm(getAppText("[newclass]logout_confirm"), {}); }},
                          {"Long text",
                           [] {
                               std::string text = getAppText("[description]warning cannot send email_retry");
                               GeneralPopupV2::alert(text + " " + text + " " + text, {});
                           }},
                      });
}

void showTutorials(Node* stage)
{
    addOpeners(stage, {
                          {"Film",
                           [] {
                               auto* director = Director::getInstance();
                               director->pushScene(TutorialVideoScene::createScene("Counting", Scene::create(), true));
                           }},
                          {"Pictures",
                           [stage] {
                               auto* view = TutorialView::create();
                               view->setupTutorial("Counting");
                               stage->addChild(view, 1);
                           }},
                          {"Speech", [] { DebugTTSPopup::create(nullptr)->show(nullptr, true); }},
                      });
    auto* speaker = VeskSpeechButtonV2::create();
    speaker->setSpeechSentence(getAppText("[button]OK"));
    speaker->setPosition(Vec2(stage->getContentSize()) / 2);
    stage->addChild(speaker);
}
