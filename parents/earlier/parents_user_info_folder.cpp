#include "parents/earlier/parents_user_info_folder.h"

#include "daily/course_text.h"
#include "parents/common/looks.h"
#include "users/user_manager_cc.h"

using namespace parents;

static constexpr Color kText{89, 86, 78};

static int getPercent(const UserInfoCC* child)
{
    constexpr int kLastMonsterLevel = 6;
    if (child->user.dailyInfo.dailyLevel > kLastMonsterLevel)
        return int(UserManagerCC::challengeLabProgressInfo(child)["percentage"].asFloat() * 100);
    ValueMap monsters = UserManagerCC::monsterProgressInfo(child);
    return monsters["captured"].asInt() * 100 / std::max(1, monsters["total"].asInt());
}

ParentsUserInfoFolder* ParentsUserInfoFolder::create(const UserInfoCC* child, std::function<void()> pressed)
{
    return make<ParentsUserInfoFolder>(child, std::move(pressed));
}

Node* ParentsUserInfoFolder::createEmpty(std::function<void()> pressed)
{
    Node* card = createImageButton("addChild", "menu_ui/parents_userinfo_button_add.png", std::move(pressed));
    place(card, createLine(getAppText("[parents]add_new_user"), {semiBold, 28, kSlate}), {kSize.width / 2, 105.5f});
    return card;
}

bool ParentsUserInfoFolder::init(const UserInfoCC* child, std::function<void()> pressed)
{
    int level = child->user.dailyInfo.dailyLevel;
    setContentSize(kSize);
    place(this, createImageButton("report", "menu_ui/parents_userinfo_userbg.png", std::move(pressed)),
          getMiddle(this));
    place(this, createLine(shortenName(child->getScreenName()), {semiBold, 42, {84, 215, 255}}, {380, 50}), {20, 346},
          anchor::bottomLeft);
    place(this, createLine(getCourseText(level), {semiBold, 40, kText}), {34, 231}, anchor::bottomLeft);
    place(this, createLine(getAppText("[myinfo]Number of questions solved"), {semiBold, 26, kText}), {34, 133},
          anchor::bottomLeft);
    place(this, createLine(std::to_string(child->user.totalStars()), {semiBold, 50, kText}), {504, 41},
          anchor::bottomRight);

    Node* more = place(this, createLine(getAppText("[parents]more"), {semiBold, 28, kSlate}, {90, 50}), {536, 386},
                       anchor::right);
    place(this, Sprite::create("menu_ui/parents_userinfo_button_more.png"), {more->getBoundingBox().minX() - 3, 384},
          anchor::right);
    place(this,
          createGauge({480, 30}, "",
                      level > 4 ? "menu_ui/parents_userinfo_gauge_levelE.png"
                                : "menu_ui/parents_userinfo_gauge_levelA-D.png",
                      getPercent(child)),
          {276.5f, 214.5f});
    if (child->isBound()) place(this, Sprite::create("menu_ui/parents_icon_sync-line.png"), {494, 304});
    addDeleteButton();
    return true;
}
