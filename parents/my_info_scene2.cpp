#include "parents/my_info_scene2.h"

#include "app/app_controller.h"
#include "engine/widgets/scroll_view.h"
#include "foundation/analytics.h"
#include "menus/bars/title_bar2.h"
#include "parents/common/looks.h"
#include "parents/my_info/info_sub_view2.h"
#include "parents/my_info/panes.h"
#include "profiles/child_choice.h"
#include "users/user_manager_cc.h"

using namespace parents;

Scene* MyInfoScene2::createScene()
{
    return createSceneWith(make<MyInfoScene2>(), "MyInfoScene2");
}

void MyInfoScene2::onEnter()
{
    VeskLayer::onEnter();
    Analytics::SetCurrentScreen("MyInfoScene", "MyInfoScene");
    initUI(UserManagerCC::getInstance()->isAdvancedMode());
}

void MyInfoScene2::onExit()
{
    VeskLayer::onExit();
    removeAllChildren();
    TextureCache::getInstance()->removeUnused();
}

void MyInfoScene2::backKeyPressed()
{
    if (AppController::getInstance()->getIsInGame()) return;
    AppController::getInstance()->openMainMenu();
}

void MyInfoScene2::initUI(bool advanced)
{
    constexpr int kBarZ = 100;
    removeAllChildren();
    Size room(getContentSize().width, getContentSize().height - kTitleBarHeight);
    place(this, createStretched("MyInfo/myinfo_bg.png", room), {0, 0}, anchor::bottomLeft);
    auto* titleBar = TitleBar2::create();
    titleBar->drawWithState(TitleBar2::MyInfo, [this] { backKeyPressed(); });
    addChild(titleBar, kBarZ);

    const UserInfoCC* child = UserManagerCC::getInstance()->getCurrentUserInfo();
    if (!child) return;
    AppController::getInstance()->cummulateNonPlayingSeconds();

    float scale = room.width / 2048, gap = 12 * scale;
    Size pane = InfoSubView2::kSize * scale;
    auto* view = ScrollView::create();
    view->setContentSize(room);
    view->setInnerContainerSize({room.width, pane.height + 2 * gap});
    view->setBounceEnabled(true);
    view->setTouchEnabled(scale > 1);
    addChild(view);

    Vec2 middle = Vec2(view->getInnerContainerSize()) / 2, step(pane.width + gap, 0);
    place(view, myinfo::createAdventurePane(child, advanced), middle - step)->setScale(scale);
    place(view, myinfo::createHistoryPane(child, advanced), middle)->setScale(scale);
    place(view, myinfo::createSettingsPane(child, [this] { changeFont(); }), middle + step)->setScale(scale);
}

void MyInfoScene2::changeFont()
{
    useCurrentChildsFont();
    AppController::getInstance()->forceReloadViews();
    rebuildSoon(this, [this] { initUI(UserManagerCC::getInstance()->isAdvancedMode()); });
}
