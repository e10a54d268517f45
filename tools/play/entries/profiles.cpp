#include "app/app_controller.h"
#include "menus/home/expansion_download_popup.h"
#include "profiles/account/account_popup.h"
#include "profiles/earlier/user_list_scene.h"
#include "profiles/earlier/user_profile_scene.h"
#include "profiles/user_list_scene2.h"
#include "profiles/user_profile_migration_scene.h"
#include "profiles/user_profile_scene2.h"
#include "tools/play/entries.h"
#include "users/user_manager_cc.h"

static SceneEntry describeEditor(const std::string& name, Scene* (*create)(), bool newChild)
{
    return {name, [=]() -> Node* {
                if (newChild) UserManagerCC::getInstance()->chooseNewUser();
                AppController::getInstance()->handleSlideInScene(create());
                return nullptr;
            }};
}

static SceneEntry describeDownload(const std::string& name, ExpansionDownloadPopup::State state)
{
    return {"ExpansionDownloadPopup." + name, [state]() -> Node* {
                auto* popup = ExpansionDownloadPopup::create(nullptr);
                popup->setState(state);
                popup->show(nullptr, true);
                return nullptr;
            }};
}

static SceneEntry describeAccount(const std::string& name, AccountPopup::Type type)
{
    return {"AccountPopup." + name, [type] {
                auto* popup = AccountPopup::create();
                popup->draw(type);
                return popup;
            }};
}

static const MoreScenes scenes({
    describeAccount("ManageAccount", AccountPopup::ManageAccount),
    describeAccount("EmailRequired", AccountPopup::EmailRequired),
    describeAccount("ConnectPhone", AccountPopup::ConnectPhone),
    {"UserListScene", UserListScene::createScene},
    {"UserListScene2", UserListScene2::createScene},
    {"UserProfileMigrationScene", UserProfileMigrationScene::createScene},
    describeEditor("UserProfileScene", UserProfileScene::createScene, false),
    describeEditor("UserProfileScene.new", UserProfileScene::createScene, true),
    describeEditor("UserProfileScene2", UserProfileScene2::createScene, false),
    describeEditor("UserProfileScene2.new", UserProfileScene2::createScene, true),
    describeDownload("again", ExpansionDownloadPopup::ConfirmRedownload),
    describeDownload("info", ExpansionDownloadPopup::Information),
});
