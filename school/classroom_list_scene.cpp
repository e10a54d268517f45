#include "school/classroom_list_scene.h"

#include <json/value.h>

#include "app/app_controller.h"
#include "audio/game_sound_manager.h"
#include "foundation/fields.h"
#include "foundation/localization_manager.h"
#include "net/account_manager_cc.h"
#include "net/network_manager_cc.h"
#include "onboarding/styles.h"
#include "profiles/child_choice.h"
#include "profiles/chooser_grid.h"
#include "school/switch_class.h"
#include "ui/buttons/picture_button.h"
#include "ui/buttons/vesk_shift_button_cc.h"
#include "ui/phone_scale.h"
#include "ui/popups/general_popup_v2.h"
#include "ui/text/escape_braces.h"
#include "ui/text/line_label.h"
#include "users/sync_manager_cc.h"
#include "users/user_manager_cc.h"

using namespace Onboarding201910;

static constexpr float kColumnGap = 88, kCloseY = 88;

struct ClassroomListScene::Measures {
    float titleSize, titleY, topBand, bottomBand;
    Vec2 syncInset;
    float headingSize, headingDepth;
    float firstRow, buttonHeight, rowGap;
    BarButton close;
};

const ClassroomListScene::Measures& ClassroomListScene::getMeasures() const
{
    static constexpr Measures narrow{.titleSize = 88,
                                     .titleY = 1424,
                                     .topBand = 223,
                                     .bottomBand = 272,
                                     .syncInset = {80, 68},
                                     .headingSize = 64,
                                     .headingDepth = 90,
                                     .firstRow = 204,
                                     .buttonHeight = 118,
                                     .rowGap = 104,
                                     .close = {{249, 104}, 4, 48}};
    static constexpr Measures wide{.titleSize = 104,
                                   .titleY = 1412,
                                   .topBand = 247,
                                   .bottomBand = 304,
                                   .syncInset = {160, 60},
                                   .headingSize = 92,
                                   .headingDepth = 142,
                                   .firstRow = 303,
                                   .buttonHeight = 170,
                                   .rowGap = 150,
                                   .close = {{358, 136}, 6, 64}};
    return wide_ ? wide : narrow;
}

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
    if (!ProfileChooser::init()) return false;
    wide_ = !isNarrowScreen();
    margin_ = 0.043f * getContentSize().width;
    columnWidth_ = (getContentSize().width - 2 * margin_ - kColumnGap) / 2;
    drawFrame();
    if (type == Classrooms) drawSelectClassroom();
    if (type == Students) drawSelectProfile();
    return true;
}

void ClassroomListScene::onExit()
{
    replies_.forget();
    ProfileChooser::onExit();
    AppController::getInstance()->uncache(this, false);
}

// --- Both lists

void ClassroomListScene::drawFrame()
{
    const Measures& m = getMeasures();
    Size size = getContentSize();
    addText(this, getAppText("[onboard]user_title"), styles::line(m.titleSize, size.width - 2 * margin_, Color::white),
            {margin_, m.titleY}, anchor::left);
    addPicture(this, wide_ ? "classroom/icn-sync-l.png" : "classroom/icn-sync-s.png", Vec2(size) - m.syncInset,
               anchor::topRight);
    for (float y : {m.bottomBand, size.height - m.topBand})
        place(this, ColorLayer::create(kRule, {size.width, 4}), {0, y}, anchor::left, 1);

    auto* close =
        place(this, createBarButton("[school]close", m.close), {size.width - margin_, kCloseY}, anchor::bottomRight);
    close->setName("close");
    close->addPressedCallback([] {
        GameSoundManager::shared()->playMenuBackEffect();
        AppController::getInstance()->handleTransitionToTitlePage();
    });
}

Node* ClassroomListScene::createHeading(const std::string& text) const
{
    return createLabel(text, styles::semiBold(styles::line(getMeasures().headingSize, 2 * columnWidth_, Color::white)));
}

void ClassroomListScene::addGrid(Node* heading, const std::vector<Node*>& buttons)
{
    const Measures& m = getMeasures();
    ChooserGrid::Cells cells{.first = {margin_, m.firstRow},
                             .pitch = {columnWidth_ + kColumnGap, m.buttonHeight + m.rowGap},
                             .foot = -m.rowGap / 2};
    auto [width, height] = getContentSize();
    height -= m.topBand + m.bottomBand;
    addScenery(m.bottomBand, height - m.firstRow - float((buttons.size() + 1) / 2) * cells.pitch.height);
    auto* grid = ChooserGrid::create({width, height}, cells, buttons);
    heading->setAnchorPoint(anchor::left);
    grid->addFromTop(heading, {margin_, m.headingDepth});
    place(this, grid, {0, m.bottomBand}, anchor::bottomLeft);
}

// --- The classes

void ClassroomListScene::drawSelectClassroom()
{
    const auto* classes = ClassroomManager::getInstance();
    std::vector<Node*> buttons;
    for (const auto& classroom : classes->getClassroomV()) {
        if (!classroom.registered) continue;
        bool current = classroom.code == classes->getCurrentClassroomCode();
        buttons.push_back(ChooserGrid::createButton(classroom.name, columnWidth_, wide_, current, [=, this] {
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
    auto* back = createTouchArea({name->getBoundingBox().size.width + kAreaBeyondName, getMeasures().buttonHeight}, [] {
        GameSoundManager::shared()->playMenuBackEffect();
        turnTo(Classrooms);
    });
    place(arrow, back, left, anchor::left)->setName("classes");

    const std::string& current = UserManagerCC::getInstance()->currentUserId;
    auto students = classes->getProfileV();
    // Else it is only the first to have arrived, or to follow one who has left the class.
    bool hasChosen = std::ranges::any_of(
        students, [classes](const auto& student) { return student.userId == classes->getCurrentUserId(); });
    std::vector<Node*> buttons;
    for (const auto& student : students) {
        bool plays = hasChosen && student.userId == current;
        Node* button = ChooserGrid::createButton(student.name, columnWidth_, wide_, plays,
                                                 [this, id = student.userId] { chooseStudent(id); });
        if (plays) {
            Sprite* mark = ChooserGrid::createCheckMark(wide_);
            place(button, mark, Vec2(button->getContentSize()) + Vec2(mark->getContentSize()) / 4, anchor::topRight);
        }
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
