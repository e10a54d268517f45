/*
 * Runs the splash scene against local servers and checks which address the app keeps, what it says
 * of the device before consent, and that a server without an answer doesn't hold up the start.
 * SplashTest points three environment variables at one LocalServer under different paths. Its
 * reply says yes only to the time request below the path named in good, and collects the requests
 * in said. A test sets good, replaces the running scene by a new splash scene and lets it settle.
 */
#include "app/splash_scene.h"

#include <future>
#include <mutex>

#include "engine/services/key_value_store.h"
#include "foundation/analytics.h"
#include "foundation/vesk_device_data_cc.h"
#include "net/network_manager_cc.h"
#include "tests/app/small_games.h"
#include "tests/engine/services/local_server.h"
#include "users/user_manager_cc.h"

// Outside the United States, with three servers that answer as told
class SplashTest : public AppRun
{
protected:
    SplashTest()
    {
        // The variables must be set before a splash scene asks for its servers. The last argument
        // of setenv replaces a value that is already there.
        for (auto [name, path] :
             {std::pair("API_ROOT_CHINA", "china/"), {"API_ROOT_BYPASS", "bypass/"}, {"API_ROOT", "main/"}})
            setenv(("DAVADADE_" + std::string(name)).c_str(), server.url(path).c_str(), 1);
        device->localeCountry = "KR";
        // This is a marker and no address that answers: if it is still there after a start, no
        // server was chosen.
        network->setServerAddress("built-in");
        // Lets the start that AppRun began come to rest before a test puts its own scene in place.
        settle();
    }
    ~SplashTest() override
    {
        for (const char* name : {"API_ROOT_CHINA", "API_ROOT_BYPASS", "API_ROOT"})
            unsetenv(("DAVADADE_" + std::string(name)).c_str());
        device->localeCountry = "US";
        network->setServerAddress(addressBefore_);
    }

    std::string reply(const std::string& request)
    {
        std::lock_guard lock(saying); // several servers are asked at once
        said += request;
        // The blanks on both sides make this the whole path of the request, as in "
        // /bypass/service/time ". While good is still empty, the text has two slashes in a row and
        // the paths set above don't match it.
        if (request.find(" /" + good + "/service/time ") == std::string::npos)
            return LocalServer::answer("{\"result\":false}");
        return LocalServer::answer("{\"result\":true}");
    }

    NetworkManagerCC* network = NetworkManagerCC::getInstance();
    VeskDeviceDataCC* device = VeskDeviceDataCC::getInstance();
    std::string good, said;
    std::mutex saying;
    // Stands after good, said and saying because its handler uses them: members die in reverse
    // order, so the server goes before they do.
    LocalServer server{[this](const std::string& request) { return reply(request); }};

private:
    // Read while the members are set up, before the constructor's body writes the marker.
    std::string addressBefore_ = network->getServerAddress();
};

TEST_F(SplashTest, ChoosesAServerThatWorks)
{
    // "none" is no server's path, so all three refuse and the marker stays.
    for (auto& [root, chosen] :
         std::map<std::string, std::string>{{"bypass", server.url("bypass/")}, {"none", "built-in"}}) {
        good = root;
        // Clears the choice of the round before, which could otherwise pass for this one's.
        network->setServerAddress("built-in");
        director->replaceScene(SplashScene::createScene());
        EXPECT_EQ(settle(), "TitleScene3");
        EXPECT_EQ(network->getServerAddress(), chosen);
    }
}

TEST_F(SplashTest, TellsNothingOfTheDeviceBeforeTheFirstAnswer)
{
    good = "main";
    KeyValueStore::getInstance()->removeAll(); // a new device
    // Forgets the requests from the fixture's own start, which don't belong to this test.
    said.clear();
    director->replaceScene(SplashScene::createScene());
    EXPECT_EQ(settle(), "TitleScene3");
    for (const char* secret : {"Id", "locale", "vm"}) EXPECT_EQ(said.find(secret), std::string::npos) << said;

    Analytics::agreeToPolicy();
    director->replaceScene(SplashScene::createScene());
    // The identity need not be sent in the first round, so up to five are given and the loop stops
    // as soon as it is seen.
    for (int i = 0; i < 5 && said.find("installId") == std::string::npos; ++i) settle();
    EXPECT_NE(said.find("installId"), std::string::npos);
}

TEST_F(SplashTest, LeavesASilentServerAlone)
{
    std::promise<void> end;
    // Each request to this server waits until end gets its value. The future is shared because
    // several requests may wait for it.
    LocalServer silent([said = end.get_future().share()](const std::string&) {
        said.wait();
        return LocalServer::answer("{\"result\":true}");
    });
    // Only the main address leads to the silent server; the other two still refuse at once, as
    // good is empty.
    setenv("DAVADADE_API_ROOT", silent.url("").c_str(), 1);
    director->replaceScene(SplashScene::createScene());
    // Sixty frames of a tenth make six seconds of the app's time, within which the title must
    // appear without an answer.
    for (int tenths = 0; tenths < 60; ++tenths) director->runFrame(0.1f);
    EXPECT_EQ(director->getRunningScene()->getName(), "TitleScene3");
    EXPECT_EQ(network->getServerAddress(), "built-in");

    end.set_value(); // what comes late is still of use
    settle();
    EXPECT_EQ(network->getServerAddress(), silent.url(""));
    // The late answer changes the address but must not bring another scene.
    EXPECT_EQ(director->getRunningScene()->getName(), "TitleScene3");
}

// Uses AppRun itself, without the servers above: the start in its constructor has already stored
// these values.
TEST_F(AppRun, TheFirstStartMakesAChild)
{
    auto* store = KeyValueStore::getInstance();
    EXPECT_EQ(store->getString("FirstAppVersion"), "1.0.0");
    EXPECT_TRUE(store->getBool("isFirstDefaultUser"));
    EXPECT_EQ(UserManagerCC::getInstance()->getStoredName(), "Your Name");
}
