/*
 * Fills its area with a teacher's panel, a class's panel or a grid of children's cards, whichever
 * fits how the account is used. Each path sets the content size from what it puts in. A card's
 * callbacks carry the child's id; both go through choose first and stop if it refuses, then open
 * the next scene from a server reply that passes through replies.guard.
 */
#include "parents/profile/parents_user_info_view2.h"

#include "app/app_controller.h"
#include "daily/daily_v2_manager.h"
#include "foundation/analytics.h"
#include "menus/bars/bar_parts.h"
#include "net/account_manager_cc.h"
#include "parents/common/looks.h"
#include "parents/common/teacher_panel.h"
#include "parents/profile/class_panel.h"
#include "parents/profile/parents_user_info_folder2.h"
#include "parents/report/parents_user_detail_scene.h"
#include "profiles/user_profile_scene2.h"
#include "users/user_manager_cc.h"

using namespace parents;

bool ParentsUserInfoView2::init()
{
    logsEvents = true;
    const auto* account = AccountManagerCC::getInstance();
    if (account->isUsedInSchool())
        showPanel(createTeacherPanel());
    else if (account->isUsedInClassroom())
        showPanel(ClassPanel::create());
    else
        drawProfiles();
    return true;
}

void ParentsUserInfoView2::showPanel(Node* panel)
{
    setContentSize(panel->getContentSize());
    addChild(panel);
}

void ParentsUserInfoView2::drawProfiles()
{
    constexpr Size kCard = ParentsUserInfoFolder2::folderSize;
    constexpr float kWidth = 1800, kGap = 45, kHeader = 99;
    constexpr int kColumns = 3;
    const auto* account = AccountManagerCC::getInstance();
    std::vector<UserInfoCC*> children = UserManagerCC::getInstance()->getUserInfoList();
    bool hasRoom = int(children.size()) < account->getMaxUserCnt();
    // The division rounds up, and hasRoom counts as one more card: 3 children with room give (3 +
    // 1 + 2) / 3 = 2 rows, without room (3 + 0 + 2) / 3 = 1.
    int rows = (int(children.size()) + hasRoom + kColumns - 1) / kColumns;
    float height = (kCard.height + kGap) * float(rows) + kHeader;
    setContentSize({kWidth, height});

    place(this, createLine(getAppText("parents_profile_category_title3"), {bold, 48}), {kGap, height - kGap},
          anchor::topLeft);
    if (!account->isRemoteAccess()) addTrashButtons({kWidth, height - 82}, anchor::right);

    // Each call moves on to the next cell and returns its middle, so it must be called once per
    // card, in display order. Rows count down because y grows upwards: with 2 rows, index 4 is
    // column 1 of the lower row, at (597 + 276, 0 + 150.5).
    auto takePlace = [&, index = -1]() mutable {
        ++index;
        return Vec2((kCard.width + kGap) * float(index % kColumns),
                    (kCard.height + kGap) * float(rows - 1 - index / kColumns)) +
               Vec2(kCard) / 2;
    };
    for (const UserInfoCC* child : children) {
        std::string id = child->user.userId;
        int level = child->user.dailyInfo.dailyLevel;
        int percent = DailyV2Manager::getInstance(id)->getProgressPerLevel(level).percent;
        auto* card = ParentsUserInfoFolder2::create(child->getScreenName(), level, percent, child->isBound());
        card->profileCallback = [this, id] { editProfile(id); };
        card->reportCallback = [this, id] { openReport(id); };
        addFolder(card, id, takePlace());
    }
    if (hasRoom && !account->isRemoteAccess())
        place(this, ParentsUserInfoFolder2::createEmpty(), takePlace())->profileCallback = [this] { addProfile(); };
}

void ParentsUserInfoView2::editProfile(const std::string& userId)
{
    if (!choose(userId)) return;
    // The reply has no success flag, so the profile opens whatever the outcome.
    fetchGameStats(
        replies.guard([] { AppController::getInstance()->handleSlideInScene(UserProfileScene2::createScene()); }));
    Analytics::LogEvent("Open_User_Profile_Change", "from", "Parents");
}

void ParentsUserInfoView2::openReport(const std::string& userId)
{
    if (!choose(userId)) return;
    bar::fetchHistory(this, userId, replies.guard([](bool succeeded) {
        // Without the history there is nothing to open. True makes the report slide out again when
        // it is dismissed.
        if (succeeded) AppController::getInstance()->handleSlideInScene(ParentsUserDetailScene::createScene(true));
    }));
    Analytics::LogEvent("Open_User_Progress", "from", "Parents");
}
