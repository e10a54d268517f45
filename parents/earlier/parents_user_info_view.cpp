#include "parents/earlier/parents_user_info_view.h"

#include "foundation/analytics.h"
#include "parents/common/looks.h"
#include "parents/earlier/parents_user_info_folder.h"
#include "parents/report/parents_user_detail_scene.h"
#include "users/history_manager.h"
#include "users/user_manager_cc.h"

using namespace parents;

void addEarlierPanel(Node* view, Size size, const std::string& titleKey)
{
    view->setContentSize(size);
    place(view, createStretched("menu_ui/parents_userinfo_bg.png", size), getMiddle(view), anchor::middle, -1);
    place(view, createLine(getAppText(titleKey), {semiBold, 40}), {125, size.height - 56}, anchor::topLeft);
}

bool ParentsUserInfoView::init()
{
    constexpr int kColumns = 3;
    constexpr Vec2 kCorner{66, 50}, kPitch{645, 430};
    std::vector<UserInfoCC*> children = UserManagerCC::getInstance()->getUserInfoList();
    int count = int(children.size()), lastRow = std::max(0, count - 1) / kColumns;
    float height = 631 + kPitch.y * float(lastRow);
    addEarlierPanel(this, {1978, height}, "[parents]user_info_title");
    addTrashButtons({1878, height - 60}, anchor::middle);

    auto getPlace = [&](int index) {
        return kCorner + Vec2(ParentsUserInfoFolder::kSize) / 2 +
               Vec2(kPitch.x * float(index % kColumns), kPitch.y * float(lastRow - index / kColumns));
    };
    for (int i = 0; i < count; ++i) {
        const UserInfoCC* child = children[size_t(i)];
        std::string id = child->user.userId;
        addFolder(ParentsUserInfoFolder::create(child, [this, id] { openReport(id); }), id, getPlace(i));
    }
    if (count < kColumns) place(this, ParentsUserInfoFolder::createEmpty([this] { addProfile(); }), getPlace(count));
    return true;
}

void ParentsUserInfoView::openReport(const std::string& userId)
{
    bool isAnother = userId != UserManagerCC::getInstance()->currentUserId;
    if (!choose(userId)) return;
    if (isAnother) HistoryManager::getInstance()->serverHistory = {}; // it tells of the child before
    fetchGameStats(
        replies.guard([] { Director::getInstance()->pushScene(ParentsUserDetailScene::createScene(false)); }));
    Analytics::LogEvent("Open_User_Detail", "from", "Parents");
}
