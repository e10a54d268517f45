#include "parents/profile/class_panel.h"

#include "app/app_controller.h"
#include "engine/widgets/scroll_view.h"
#include "foundation/fields.h"
#include "net/classroom_manager.h"
#include "net/network_manager_cc.h"
#include "parents/common/account_rules.h"
#include "parents/common/looks.h"
#include "school/classroom.h"
#include "ui/popups/general_popup_v2.h"

using namespace parents;

static constexpr Size kRow{1712, 200};
static constexpr float kHeight = 1078, kTitleDrop = 120, kHeader = kTitleDrop + 52, kRowPitch = 248, kFoot = 48;

static void signOut(const std::string& code)
{
    auto* classes = ClassroomManager::getInstance();
    bool isCurrent = code == classes->getCurrentClassroomCode();
    auto leave = [=] {
        classes->registerClassroom(code, "", false);
        if (isCurrent) classes->setDefaultClassroom();
        AppController::getInstance()->handleTransitionToParentPage(0);
    };
    isCurrent ? signOutSafely(leave) : leave();
}

static Node* createRow(const ClassroomManager::Classroom& classroom)
{
    constexpr ButtonLook kLook{6, 4, {255, 217, 47}, palette::ink, palette::ink, {bold, 48}};
    Node* row = createStretched("classroom/frame1.png", kRow);
    place(row, createLine(classroom.name, {semiBold, 56, palette::darkInk}, {1200, 0}), {64, 100}, anchor::left);
    auto* button = createButton(getAppText("[newclass]selectclass_logout"), {305, 104}, kLook, [code = classroom.code] {
        GeneralPopupV2::confirm(getAppText("[newclass]logout_confirm"), [code] { signOut(code); });
    });
    place(row, button, {1648, 100}, anchor::right)->setName("signOut-" + classroom.code);
    return row;
}

bool ClassPanel::init()
{
    float width = Director::getInstance()->getWinSize().width, left = (width - kRow.width) / 2;
    setContentSize({width, kHeight});
    auto classrooms = ClassroomManager::getInstance()->getClassroomV();
    std::erase_if(classrooms, [](auto& classroom) { return !classroom.registered; });
    float top = std::max(kHeight, kHeader + kRowPitch * float(classrooms.size()) + kFoot);

    auto* list = ScrollView::create();
    list->setContentSize(getContentSize());
    list->setInnerContainerSize({width, top});
    list->setPropagateTouchEvents(false);
    addChild(list);

    place(list, createLine(getAppText("[newclass]teacherpage_classinfo"), {semiBold, 50, palette::darkInk}, {1200, 0}),
          {left, top - kTitleDrop}, anchor::left);
    place(list, createAddButton(), {left + kRow.width, top - kTitleDrop}, anchor::right);
    float y = top - kHeader;
    for (auto& classroom : classrooms) place(list, createRow(classroom), {left, y -= kRowPitch}, anchor::bottomLeft);
    return true;
}

void ClassPanel::onExitTransitionDidStart()
{
    Node::onExitTransitionDidStart();
    replies_.forget();
}

Node* ClassPanel::createAddButton()
{
    constexpr ButtonLook kLook{6, 4, {253, 202, 61}, palette::ink, palette::ink, {semiBold, 48}};
    constexpr float kGap = 12;
    auto* button = createButton("", {440, 104}, kLook, [this] { addClass(); });
    button->setName("addClass");

    auto* icon = Sprite::create("classroom/icon-plus.png");
    Label* title = createLine(getAppText("[newclass]selectclass_addclass"), kLook.pen, {340, 0});
    Node* pair = createBox({icon->getContentSize().width + kGap + title->getBoundingBox().size.width, 0});
    place(pair, icon, {0, 0}, anchor::left);
    place(pair, title, {pair->getContentSize().width, 0}, anchor::right);
    button->addChildToFront(pair);
    return button;
}

void ClassPanel::addClass()
{
    auto answered = [](bool succeeded, Json::Value& reply) {
        if (!succeeded) return GeneralPopupV2::getErrorMessageAndAlert(fields::getText(reply, "errorCode"));
        ClassroomManager::getInstance()->syncClassroom(reply);
        AppController::getInstance()->replaceSceneSlideInR(
            [] { return Classroom::createScene(Classroom::SigninClassroom, Classroom::Title); });
    };
    replies_.forget();
    NetworkManagerCC::getInstance()->classroomSiteInfo(ClassroomManager::getInstance()->getCurrentSiteCode(),
                                                       replies_.guard(answered));
}
