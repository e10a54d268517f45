#include "net/network_manager_cc.h"

#include <gmock/gmock.h>
#include <json/value.h>
#include <mutex>
#include <thread>

#include "engine/services/http.h"
#include "foundation/vesk_device_data_cc.h"
#include "net/connection_blocker.h"
#include "tests/engine/services/local_server.h"
#include "tests/ui/screen.h"
#include "ui/popups/vesk_popup_view_cc.h"

using testing::ElementsAre;

class NetworkManagerTest : public Screen
{
protected:
    NetworkManagerTest() { network->setServerAddress(server.url("")); }
    ~NetworkManagerTest() override { network->setServerAddress(""); }
    void TearDown() override
    {
        held = false;
        network->shutdown();
        Screen::TearDown();
    }

    void send(const std::string& path, bool blocker = false, bool spinner = false)
    {
        Json::Value request;
        network->sendRequest(
            path, request, [this, path](bool, Json::Value&) { told += path; }, blocker, spinner,
            [this, path] { told += "-" + path; });
    }
    void settle()
    {
        held = false;
        while (HttpClient::getInstance()->getPendingCount() > 0)
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        frame();
    }
    Node* getBlocker() const
    {
        for (auto& child : scene->getChildren())
            if (dynamic_cast<ConnectionBlocker*>(child.get())) return child;
        return nullptr;
    }
    // Whether the screen takes touches.
    bool isOpen()
    {
        int before = touches;
        tap({1000, 700});
        return touches > before;
    }
    void listen()
    {
        auto* listener = TouchListener::create();
        listener->onTouchBegan = [this](Touch*) { return ++touches > 0; };
        director()->getEventDispatcher()->addListener(listener, put(Node::create(), {}));
    }

    std::atomic<bool> held = false; // replies wait
    int touches = 0;
    std::string told, received;
    LocalServer server{[this](const std::string& request) {
        received = request;
        while (held) std::this_thread::sleep_for(std::chrono::milliseconds(1));
        return LocalServer::answer(R"({"result":true})");
    }};
    NetworkManagerCC* network = NetworkManagerCC::getInstance();
};

TEST_F(NetworkManagerTest, PostsTheFieldsAndThoseOfEveryRequest)
{
    auto* device = VeskDeviceDataCC::getInstance();
    device->appVersion = "1.2", device->installId = "i";
    Json::Value request;
    request["text"] = "a b&";
    request["product"] = "other";
    network->sendRequest("account/check", request, {});
    settle();
    EXPECT_TRUE(received.starts_with("POST /account/check HTTP/1.1\r\n"));
    EXPECT_TRUE(received.ends_with("\r\n\r\ntext=%7B%22appVersion%22%3A%221.2%22%2C%22installId%22%3A%22i%22%2C"
                                   "%22product%22%3A%22davadade%22%2C%22text%22%3A%22a%20b%26%22%7D%0A"));
}

TEST_F(NetworkManagerTest, TheBlockerWaitsForEveryReply)
{
    listen();
    held = true;
    send("a", true);
    send("b", true);
    EXPECT_FALSE(isOpen());
    frames(2.4f);
    EXPECT_EQ(getBlocker()->getOpacity(), 0);
    frames(0.4f);
    EXPECT_EQ(getBlocker()->getOpacity(), 255);
    settle();
    EXPECT_EQ(told, "ab");
    EXPECT_FALSE(getBlocker());
    EXPECT_TRUE(isOpen());
}

TEST_F(NetworkManagerTest, TheBlockerCoversAPopupToo)
{
    auto* popup = VeskPopupViewCC::create(scene);
    popup->show(nullptr, false);
    auto* listener = TouchListener::create();
    listener->onTouchBegan = [this](Touch*) { return ++touches > 0; };
    director()->getEventDispatcher()->addListener(listener, popup);
    frame();
    EXPECT_TRUE(isOpen());
    held = true;
    send("a", true);
    frame();
    EXPECT_FALSE(isOpen());
    settle();
    EXPECT_TRUE(isOpen());
}

TEST_F(NetworkManagerTest, WhoCancelsHearsOfThatAlone)
{
    held = true;
    send("a", true);
    send("b");
    frame();
    Vec2 cancel = getBlocker()->getChildByName("cancel")->getPosition();
    tap(cancel);
    frames(1);
    EXPECT_TRUE(getBlocker()) << "it can't be seen yet";
    frames(2);
    tap(cancel);
    frames(1);
    EXPECT_FALSE(getBlocker());
    settle();
    EXPECT_EQ(told, "-ab");
    send("c", true);
    EXPECT_TRUE(getBlocker());
    settle();
    EXPECT_EQ(told, "-abc");
}

TEST_F(NetworkManagerTest, TheSpinnersSceneTakesTouchesAgainWhereverItIs)
{
    listen();
    held = true;
    send("a", false, true);
    EXPECT_FALSE(isOpen());
    EXPECT_FALSE(scene->getChildByName("_global_spinner")->isVisible());
    frames(1.1f);
    EXPECT_TRUE(scene->getChildByName("_global_spinner")->isVisible());
    director()->pushScene(Scene::create());
    frame();
    settle();
    director()->popScene();
    frame();
    EXPECT_TRUE(isOpen());
}

TEST_F(NetworkManagerTest, TheNearestServerIsTheFirstToAnswerRight)
{
    std::vector<std::string> found;
    auto tell = [&](bool, const std::string& root) { found.push_back(root); };
    LocalServer closed([](auto&) { return LocalServer::answer(R"({"result":false})"); });
    LocalServer missing([](auto&) { return LocalServer::answer(R"({"result":true})", "", 404); });
    std::string gone = LocalServer([](auto&) { return ""; }).url("");
    std::vector<std::string> wrong = {closed.url(""), gone, missing.url("")}, all = wrong;
    all.push_back(server.url(""));

    network->getNearestEndpoint(wrong, "service/time", "\"result\":true", tell);
    network->getNearestEndpoint(all, "service/time", "\"result\":true", tell);
    network->getNearestEndpoint({}, "service/time", "\"result\":true", tell);
    EXPECT_TRUE(found.empty());
    settle();
    EXPECT_THAT(found, testing::UnorderedElementsAre("", server.url(""), ""));
}
