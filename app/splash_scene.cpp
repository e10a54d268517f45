/*
 * Shows the logo while a server is chosen and the account, the first child and the start-up events
 * are dealt with, then goes on to the title scene. onEnter() starts two timers: one begins the
 * choice of server, the other ends the waiting after 5 seconds. Both paths meet in
 * onSelectServerFinished() and leave(), and isServerChosen_ and hasLeft_ let each of these do its
 * work once, whoever comes first.
 */
#include "app/splash_scene.h"

#include <utility>

#include "app/app_controller.h"
#include "audio/game_sound_manager.h"
#include "engine/services/key_value_store.h"
#include "foundation/app_kvs_manager.h"
#include "foundation/app_settings.h"
#include "foundation/device_info.h"
#include "foundation/time_manager_cc.h"
#include "foundation/vesk_analytics.h"
#include "foundation/vesk_device_data_cc.h"
#include "host/host.h"
#include "menus/title_scene3.h"
#include "net/account_manager_cc.h"
#include "net/expansion_download_manager.h"
#include "net/network_manager_cc.h"
#include "users/user_manager_cc.h"

Scene* SplashScene::createScene()
{
    Scene* scene = Scene::create();
    scene->addChild(make<SplashScene>(), 0, "splash");
    return scene;
}

bool SplashScene::init()
{
    if (!Layer::init()) return false;
    addChild(ColorLayer::create(Color::white));
    auto* logo = Sprite::create("System/halvo.png");
    logo->setPosition(getContentSize().width / 2, getContentSize().height / 2);
    addChild(logo);
    return true;
}

// --- The server

static std::vector<std::string> getServerRoots()
{
    std::vector<std::string> roots;
    // Settings that are empty are skipped, so the list can be shorter than three or empty.
    for (const char* name : {"api_root_china", "api_root_bypass", "api_root"})
        if (std::string root = getAppSetting(name); !root.empty()) roots.push_back(root);
    return roots;
}

// In development a test server that is set replaces whatever root was found. If there is nothing
// to choose, the address stays as it was.
static void useServer(const std::string& root)
{
    bool isDevelopment = AppKVSManager::getEnviroment() == AppKVSManager::Env::development;
    std::string test = isDevelopment ? getAppSetting("api_root_test") : "";
    const std::string& chosen = test.empty() ? root : test;
    if (!chosen.empty()) NetworkManagerCC::getInstance()->setServerAddress(chosen);
}

void SplashScene::selectServer()
{
    // No search for the US: the address in place is kept, apart from a test server.
    if (VeskDeviceDataCC::getInstance()->localeCountry == "US") return onSelectServerFinished();
    NetworkManagerCC::getInstance()->getNearestEndpoint(
        getServerRoots(), "service/time", "\"result\":true",
        [splash = Ref<SplashScene>(this)](bool, const std::string& root) {
            useServer(root);
            splash->onSelectServerFinished();
        });
}

void SplashScene::onEnter()
{
    Layer::onEnter();
    constexpr float kLogoSeen = 0.02f; // in the second frame
    constexpr float kPatience = 5;
    scheduleOnce([this](float) { selectServer(); }, kLogoSeen);
    scheduleOnce([this](float) { goOnWithoutAnswer(); }, kPatience);
}

void SplashScene::goOnWithoutAnswer()
{
    // Set before the call below, which reads it to decide whether to wait for the account check.
    isLate_ = true;
    // If the server was chosen after 2 seconds, only the account check is still open and the
    // splash can leave; if not, the preparations have yet to run.
    isServerChosen_ ? leave() : onSelectServerFinished();
}

// --- Before the home scene

static std::string getFirstAppVersion()
{
    auto* store = KeyValueStore::getInstance();
    std::string version = store->getString("FirstAppVersion");
    if (!version.empty()) return version;
    version = DeviceInfo::getAppVersion();
    store->setString("FirstAppVersion", version);
    store->flush();
    // A signed-in account or a current user shows that the app was in use before this note
    // existed, so that isn't counted as a first launch.
    if (!AccountManagerCC::getInstance()->isSignedIn() && UserManagerCC::getInstance()->currentUserId.empty())
        VeskAnalytics::trackEvent("vmFirstLaunching");
    return version;
}

static void createFirstChild()
{
    auto* store = KeyValueStore::getInstance();
    if (store->getBool("isFirstDefaultUser")) return;
    // A kill may have come between the child and this note.
    if (!UserManagerCC::getInstance()->getCurrentUserInfo()) UserManagerCC::getInstance()->createDefaultUser();
    store->setBool("isFirstDefaultUser", true);
    store->flush();
}

void SplashScene::onSelectServerFinished()
{
    if (!isRunning() || std::exchange(isServerChosen_, true)) return; // a new day may have begun with another splash
    auto* account = AccountManagerCC::getInstance();
    auto* device = VeskDeviceDataCC::getInstance();
    auto* downloads = ExpansionDownloadManager::getInstance();
    auto environment = AppKVSManager::getEnviroment();
    // Paths that skipped the search, for the US or after 5 seconds, get the test server here,
    // before the requests below.
    useServer("");
    if (account->isSignedIn() && AppKVSManager::getLastSignInEnviroment() != environment) account->signOff(false, true);
    TimeManagerCC::getTimestamp(); // asks for the server's clock
    GameSoundManager::shared()->preloadEffect("UISounds/Title_Boom.mp3");
    if (downloads->haveToReadAsset()) downloads->getAssetInfo();

    // Must run before createFirstChild(), since it takes a missing current user as the sign of a
    // first launch.
    std::string firstVersion = getFirstAppVersion();
    createFirstChild();
    VeskAnalytics::trackEvent("vmSplash",
                              std::map<std::string, std::string>{{"firstAppVersion", firstVersion},
                                                                 {"country", device->localeCountry},
                                                                 {"language", Host::getInstance()->getLanguage()},
                                                                 {"device", DeviceInfo::getDeviceName()}});
    device->setDeviceID(AppKVSManager::getGoogleDeviceID());
    // In time, the splash leaves when the check answers or when the 5 seconds are up. When late,
    // the check is still started, but nothing waits for it.
    if (!isLate_) return account->checkId([splash = Ref<SplashScene>(this)] { splash->leave(); });
    account->checkId({});
    leave();
}

void SplashScene::leave()
{
    // Both the account check and the timer can end up here; the second to come finds hasLeft_ set,
    // so the scene is replaced once.
    if (!isRunning() || std::exchange(hasLeft_, true)) return;
    AppController::getInstance()->replaceScene(TitleScene3::createScene);
}
