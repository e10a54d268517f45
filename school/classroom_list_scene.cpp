#include "school/classroom_list_scene.h"

#include <json/value.h>

#include "app/app_controller.h"
#include "audio/game_sound_manager.h"
#include "foundation/fields.h"
#include "foundation/localization_manager.h"
#include "net/account_manager_cc.h"
#include "net/network_manager_cc.h"
#include "profiles/child_choice.h"
#include "school/switch_class.h"
#include "ui/buttons/picture_button.h"
#include "ui/phone_scale.h"
#include "ui/place.h"
#include "ui/popups/general_popup_v2.h"
#include "ui/text/escape_braces.h"
#include "users/sync_manager_cc.h"
#include "users/user_manager_cc.h"

static void turnTo(ClassroomListScene::SceneType type)
{
    Director::getInstance()->replaceScene(ClassroomListScene::createScene(type));
}

Scene* ClassroomListScene::createScene(SceneType type)
{
    return createSceneWith(make<ClassroomListScene>(type), "ClassroomListScene");
}

bool ClassroomListScene::init(SceneType type)
{
    if (!SchoolList::init("[onboard]user_title")) return false;
    bool isNarrow = isNarrowScreen();
    place(this, Sprite::create(isNarrow ? "classroom/icn-sync-s.png" : "classroom/icn-sync-l.png"),
          Vec2(getContentSize()) - (isNarrow ? Vec2(80, 68) : Vec2(160, 60)), anchor::topRight);
    if (type == Classrooms) drawSelectClassroom();
    if (type == Students) drawSelectProfile();
    return true;
}

void ClassroomListScene::onExit()
{
    replies_.forget();
    SchoolList::onExit();
}

// --- The classes

void ClassroomListScene::drawSelectClassroom()
{
    const auto* classes = ClassroomManager::getInstance();
    std::vector<Node*> buttons;
    for (const auto& classroom : classes->getClassroomV()) {
        if (!classroom.registered) continue;
        bool current = classroom.code == classes->getCurrentClassroomCode();
        buttons.push_back(createButton(classroom.name, current, [=, this] {
            GameSoundManager::shared()->playGeneralSelectEffect();
            current ? openCurrentClass() : askForPin(classroom);
        }));
    }
    addGrid(createHeading(getAppText("[newclass]login_list_selectclass")), buttons);
}

void ClassroomListScene::openCurrentClass()
{
    NetworkManagerCC::getInstance()->userGetProfiles(
        AccountManagerCC::getInstance()->getAccountId(), replies_.guard([](bool succeeded, Json::Value& data) {
            if (!succeeded) return GeneralPopupV2::getErrorMessageAndAlert(fields::getText(data, "errorCode"));
            ClassroomManager::getInstance()->syncProfile(data);
            turnTo(Students);
        }));
}

void ClassroomListScene::askForPin(const ClassroomManager::Classroom& classroom)
{
    addChild(SwitchClass::create(classroom, [] { turnTo(Students); }));
}

// --- The students

void ClassroomListScene::drawSelectProfile()
{
    constexpr float kNameX = 88, kAreaBeyondName = 100;
    const auto* classes = ClassroomManager::getInstance();
    auto* arrow = Sprite::create("classroom/icon-arrow-left-w-s.png");
    Vec2 left{0, getMiddle(arrow).y};
    Node* name = place(arrow, createHeading(escapeBraces(classes->getCurrentClassroomName())), left + Vec2(kNameX, 0),
                       anchor::left);
    auto* back = createTouchArea({name->getBoundingBox().size.width + kAreaBeyondName, getButtonHeight()}, [] {
        GameSoundManager::shared()->playMenuBackEffect();
        turnTo(Classrooms);
    });
    place(arrow, back, left, anchor::left)->setName("classes");

    std::vector<Node*> buttons;
    for (const auto& student : classes->getProfileV()) {
        bool playedLast = student.userId == classes->getCurrentUserId();
        Node* button = createButton(
            student.name, playedLast, [this, id = student.userId] { chooseStudent(id); }, student.userId);
        if (playedLast) addCheckMark(button);
        buttons.push_back(button);
    }
    addGrid(arrow, buttons);
}

void ClassroomListScene::chooseStudent(const std::string& userId)
{
    GameSoundManager::shared()->playGeneralSelectEffect();
    ClassroomManager::getInstance()->setCurrentUserId(userId);
    SyncManagerCC::getInstance()->userDownload(replies_.guard([userId](bool succeeded, const std::string& error) {
        if (!succeeded) return GeneralPopupV2::getErrorMessageAndAlert(error);
        // Else whoever played last would get this one's stars.
        const UserInfoCC* student = UserManagerCC::getInstance()->findUserInfo(userId);
        if (!student || student->user.isHidden) return GeneralPopupV2::getErrorMessageAndAlert("CU02");
        makeChildCurrent(userId);
        AppController::getInstance()->startPlay();
    }));
}
