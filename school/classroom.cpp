#include "school/classroom.h"

#include <json/value.h>

#include "app/app_controller.h"
#include "audio/game_sound_manager.h"
#include "engine/drawing/nine_slice.h"
#include "foundation/fields.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_font_manager.h"
#include "foundation/vesk_util.h"
#include "net/account_manager_cc.h"
#include "net/network_manager_cc.h"
#include "onboarding/forms/keyboard_lift.h"
#include "onboarding/onboarding_scene.h"
#include "onboarding/styles.h"
#include "parents/parents_scene4.h"
#include "school/class_selector.h"
#include "school/looks.h"
#include "school/teacher_sign_in.h"
#include "ui/buttons/picture_button.h"
#include "ui/buttons/vesk_shift_button_cc.h"
#include "ui/phone_scale.h"
#include "ui/popups/general_popup_v2.h"
#include "ui/text/line_label.h"

using namespace Onboarding201910;

static constexpr float kNarrowFormWidth = 1280, kSideColumn = 992;
static constexpr int kAboveTheForm = 1;
static constexpr char kClassErrors[] = "CLS3"; // how their codes begin

static bool isClassroomDevice()
{
    return AccountManagerCC::getInstance()->isUsedInClassroom();
}

static void slideBackTo(const AppController::SceneFactory& createScene)
{
    AppController::getInstance()->replaceSceneSlideInR(createScene, true);
}

static void returnToParentsArea()
{
    slideBackTo([] { return ParentsScene4::createScene("", ParentsScene4::Profile); });
}

Scene* Classroom::createScene(SceneType type, BackScene backScene)
{
    return createSceneWith(make<Classroom>(type, backScene), "Classroom");
}

bool Classroom::init(SceneType type, BackScene backScene)
{
    if (!VeskLayer::init()) return false;
    backScene_ = backScene;
    float width = getContentSize().width;
    wide_ = !isNarrowScreen();
    formX_ = (wide_ ? width - kSideColumn : width) / 2;
    formWidth_ = wide_ ? width / 2 : kNarrowFormWidth;

    school::addBackground(this);
    drawDescription();
    addChild(content_ = Node::create());
    KeyboardLift::addTo(content_);
    if (type == Select) drawSelect();
    if (type == SigninSchool) drawSigninSchool();
    if (type == SigninClassroom) drawSigninClassroom();
    return true;
}

void Classroom::onExit()
{
    replies_.forget();
    VeskLayer::onExit();
    AppController::getInstance()->uncache(this, false);
}

// A frame later: the button that asks for it is part of the old view.
void Classroom::turnTo(void (Classroom::*draw)())
{
    replies_.forget();
    scheduleOnce(
        [this, draw](float) {
            content_->removeAllChildren();
            (this->*draw)();
        },
        0, "turn");
}

// --- Around every view

void Classroom::drawDescription()
{
    constexpr float kRuleLength = 1888, kRuleY = 404, kIllustrationFoot = 40;
    auto [width, height] = getContentSize();
    std::string text = getAppText("[newclass]login_classroom_desc");
    VeskLabelV2::Property style = styles::text(wide_ ? 56 : 40, Color::white);
    style.highlightFontName = VeskFontManager::getInstance()->getVeskSemiBoldFontName();
    style.highlightFontSize = wide_ ? 64 : 48;
    style.lineSpacing = 1.4f;
    style.size.width = wide_ ? 784 : kRuleLength;

    if (wide_) {
        VeskUtil::replaceAll(text, "에 오", "에}\n{오");
        place(this, ColorLayer::create(Color::white, {4, 1216}), {width - kSideColumn, 160}, anchor::bottomLeft);
        addText(this, text, style, {width - 888, height / 2}, anchor::left);
        addPicture(this, school::kIllustration, {width - kSideColumn / 2, kIllustrationFoot}, anchor::bottom)
            ->setScale(0.8f);
    } else {
        float left = (width - kRuleLength) / 2;
        place(this, ColorLayer::create(Color::white, {kRuleLength, 4}), {left, kRuleY}, anchor::bottomLeft);
        addText(this, text, style, {left, 214}, anchor::left);
        addPicture(this, school::kIllustration, {width - left, kIllustrationFoot}, anchor::bottomRight)
            ->setScale(0.55f);
    }
}

void Classroom::drawFrame(const std::string& titleKey, Height titleY, std::function<void()> goBack)
{
    auto* back = addPicture(content_, "classroom/icn-back-w.png", {151, 1398});
    back->addChild(createTouchArea(back->getContentSize(), std::move(goBack)), 0, "back");
    float room = wide_ ? formWidth_ : 2 * (formX_ - back->getBoundingBox().maxX()) - 80;
    addText(content_, getAppText(titleKey), styles::line(wide_ ? 115 : 100, room, Color::white), getPlace(titleY));
}

// --- The choice

void Classroom::drawSelect()
{
    drawFrame("[newclass]login_selection_title", {1359, 1033}, [this] {
        slideBackTo([this] {
            return OnboardingScene::createScene("selectAccountType", backScene_ == Parent ? "parent" : "title");
        });
    });
    addChoice("school", "[newclass]login_selection_schoolcode", {233, 255, 169}, {1128, 751},
              &Classroom::drawSigninClassroom);
    addChoice("email", "[newclass]login_selection_email", {110, 238, 215}, {890, 513}, &Classroom::drawSigninSchool);
}

void Classroom::addChoice(const std::string& name, const std::string& titleKey, Color face, Height y,
                          void (Classroom::*draw)())
{
    constexpr float kIconRoom = 200;
    auto* button = VeskShiftButtonCC::create({formWidth_, 190}, 6, 10, face, palette::ink, palette::ink);
    button->setName(name + "Choice");
    auto* title = createLabel(getAppText(titleKey), styles::line(64, formWidth_ - 2 * kIconRoom, palette::ink));
    button->addChildToFront(title);
    auto* icon = Sprite::create("classroom/icon-" + name + "-l.png");
    icon->setAnchorPoint(anchor::bottomLeft);
    button->addChildToFront(icon, {66, 36});
    button->addPressedCallback([this, draw] {
        GameSoundManager::shared()->playGeneralSelectEffect();
        turnTo(draw);
    });
    place(content_, button, getPlace(y));
}

// --- A teacher

void Classroom::drawSigninSchool()
{
    drawFrame("[newclass]login_selection_email", {1359, 1033}, [this] { turnTo(&Classroom::drawSelect); });
    school::TeacherBoxes boxes(school::getBoxStyle(wide_, formWidth_));
    place(content_, boxes.email, getPlace({1155, 848}));
    place(content_, boxes.password, getPlace({979, 632}));

    VeskPushButton::Property style = school::getButtonStyle(wide_, formWidth_);
    style.fontSize = 64;
    addButton(content_, "signIn", getAppText("[onboard]signin"), style, getPlace({803, 417}), [boxes] {
        school::signInTeacher(nullptr, boxes.email->getString(), boxes.password->getString(),
                              [] { AppController::getInstance()->handleTransitionToTitlePage(); });
    });
}

// --- A class

void Classroom::drawSigninClassroom()
{
    siteCode_.clear();
    siteConfirmed_ = false;
    drawFrame("[newclass]login_selection_schoolcode", {1359, 1231},
              [this] { isClassroomDevice() ? returnToParentsArea() : turnTo(&Classroom::drawSelect); });
    addCodeRow(getPlace({1139, 956}).y);
    selector_ =
        place(content_, ClassSelector::create(wide_, formWidth_), getPlace({1031, 828}), anchor::top, kAboveTheForm);

    auto* password =
        school::createBox("password", "[newclass]login_list_password", school::getBoxStyle(wide_, formWidth_));
    password->setPasswordEnabled();
    place(content_, password, getPlace({787, 525}));
    addButton(content_, "signIn", getAppText("[account]sign in"), school::getButtonStyle(wide_, formWidth_),
              getPlace({611, 308}), [this, password] { signInClass(password->getString()); });

    if (!isClassroomDevice()) return;
    siteCode_ = ClassroomManager::getInstance()->getCurrentSiteCode();
    codeBox_->setString(siteCode_);
    showClasses();
}

void Classroom::addCodeRow(float y)
{
    codeBox_ = school::createBox("schoolCode", "[newclass]login_list_schoolcode",
                                 school::getBoxStyle(wide_, wide_ ? 0.67f * formWidth_ : 898));
    codeBox_->textChangedCallback = [this](const std::string& text) {
        codeEntered_ = !text.empty();
        dimConfirmButton(!codeEntered_);
    };
    place(content_, codeBox_, {formX_ - formWidth_ / 2, y}, anchor::left);

    Size size = wide_ ? Size(0.3f * formWidth_, 176) : Size(358, 130);
    confirmButton_ = NineSlice::createCentered(wide_ ? "classroom/lined-btn-w-m.png" : "classroom/lined-btn-w-s.png");
    confirmButton_->setContentSize(size);
    place(content_, confirmButton_, {formX_ + formWidth_ / 2, y}, anchor::right);
    confirmLabel_ = addText(confirmButton_, getAppText("[newclass]login_schoolcode_confirm"),
                            styles::semiBold(styles::line(wide_ ? 80 : 64, 0.8f * size.width, Color::white)),
                            getMiddle(confirmButton_));
    confirmButton_->addChild(createTouchArea(size, [this] { confirmSite(); }), 0, "confirm");
    dimConfirmButton(true);
}

void Classroom::dimConfirmButton(bool dim)
{
    confirmButton_->setCascadeOpacity(true);
    confirmButton_->setOpacity(dim ? 127 : 255);
    VeskUtil::setOpacityAll(confirmLabel_, dim ? 229 : 255);
}

void Classroom::confirmSite()
{
    if (codeEntered_ && !siteConfirmed_) askForClasses();
}

void Classroom::askForClasses()
{
    TextInput::getInstance()->close();
    std::string code = codeBox_->getString();
    if (code.empty()) return GeneralPopupV2::alert(getAppText("[newclass]enter_sitecode"), {});
    NetworkManagerCC::getInstance()->classroomSiteInfo(code, replies_.guard([this](bool succeeded, Json::Value& data) {
        if (succeeded) return takeSite(data);
        std::string error = fields::getText(data, "errorCode");
        if (error.starts_with(kClassErrors)) return GeneralPopupV2::alert(getAppText("[newclass]unknown_sitecode"), {});
        GeneralPopupV2::getErrorMessageAndAlert(error);
    }));
}

void Classroom::takeSite(const Json::Value& site)
{
    auto* classes = ClassroomManager::getInstance();
    siteCode_ = fields::getText(site, "siteCodeName");
    if (siteCode_ != classes->getCurrentSiteCode()) classes->reset(); // those are another school's
    classes->syncClassroom(site);
    if (!classes->getClassroomV().empty()) showClasses();
}

void Classroom::showClasses()
{
    siteConfirmed_ = true;
    codeBox_->addChild(createTouchArea(codeBox_->getContentSize()), kAboveTheForm);
    dimConfirmButton(false);
    confirmLabel_->setVisible(false);
    addPicture(confirmButton_, "classroom/icon-check-w-s.png", getMiddle(confirmButton_) + Vec2(0, 2.5f))
        ->setName("confirmed");
    selector_->setClasses(ClassroomManager::getInstance()->getClassroomV());
}

void Classroom::signInClass(const std::string& password)
{
    if (!siteConfirmed_) return askForClasses(); // none has been chosen yet
    std::string classCode = selector_->getClassCode();
    NetworkManagerCC::getInstance()->classroomClassSignin(
        siteCode_, classCode, password, replies_.guard([this, classCode](bool succeeded, Json::Value& data) {
            if (!succeeded || fields::getText(data, "accountId").empty())
                return GeneralPopupV2::getErrorMessageAndAlert(fields::getText(data, "errorCode"));
            takeClass(classCode, data);
        }));
}

void Classroom::takeClass(const std::string& classCode, const Json::Value& account)
{
    auto* classes = ClassroomManager::getInstance();
    std::string accountId = fields::getText(account, "accountId");
    classes->registerClassroom(classCode, accountId, true);
    if (isClassroomDevice()) return returnToParentsArea();

    classes->setCurrentClassroomCode(classCode, accountId);
    classes->setCurrentSiteCode(siteCode_);
    AccountManagerCC::getInstance()->signIn(fields::getText(account, "email"), accountId,
                                            fields::getText(account, "groupId"), "classroom", false);
    AppController::getInstance()->returnToTitlePage();
}
