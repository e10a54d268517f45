#include "engine/services/http.h"

#include <gtest/gtest.h>

#include "engine/scene/director.h"
#include "engine/scene/scheduler.h"
#include "tests/engine/services/local_server.h"

using namespace engine;

class HttpTest : public testing::Test
{
protected:
    ~HttpTest() override { http->shutdown(); }

    Ref<HttpRequest> request(const std::string& url)
    {
        Ref<HttpRequest> request = HttpRequest::create();
        request->url = url;
        request->onResponse = [this](HttpRequest* from, auto& response) {
            answeredOn = std::this_thread::get_id();
            replies.emplace_back(from->url.substr(from->url.rfind('/') + 1), response);
        };
        return request;
    }
    void wait()
    {
        while (http->getPendingCount() > 0) std::this_thread::sleep_for(std::chrono::milliseconds(1));
        Director::getInstance()->getScheduler()->runQueued();
        Object::releaseAutoreleased();
    }

    std::thread::id answeredOn;
    std::vector<std::pair<std::string, HttpResponse>> replies;
    HttpClient* http = HttpClient::getInstance();
};

TEST_F(HttpTest, SendsWhatIsAskedAndAnswersOnTheEngineThread)
{
    std::string received;
    LocalServer server([&](auto& request) {
        received = request;
        return LocalServer::answer(std::string("a\0b", 3), "", 500);
    });
    auto post = request(server.url("post"));
    post->method = HttpRequest::Method::post;
    post->headers = {"X-Edition: maths"};
    post->body = "data=%7B%7D&b=1";
    http->send(post);
    std::this_thread::sleep_for(std::chrono::milliseconds(50));
    EXPECT_TRUE(replies.empty());
    wait();
    ASSERT_EQ(replies.size(), 1u);
    EXPECT_EQ(answeredOn, std::this_thread::get_id());
    EXPECT_TRUE(replies[0].second.succeeded); // any status is an answer
    EXPECT_EQ(replies[0].second.status, 500);
    EXPECT_EQ(replies[0].second.body, std::string("a\0b", 3));
    EXPECT_TRUE(received.starts_with("POST /post HTTP/1.1\r\n"));
    EXPECT_NE(received.find("\r\nX-Edition: maths\r\n"), std::string::npos);
    EXPECT_NE(received.find("\r\nContent-Type: application/x-www-form-urlencoded\r\n"), std::string::npos);
    EXPECT_TRUE(received.ends_with("\r\n\r\ndata=%7B%7D&b=1"));
}

TEST_F(HttpTest, UnpacksPackedBodies)
{
    constexpr char kPacked[] =
        "\x1f\x8b\x08\x00\x00\x00\x00\x00\x02\x03\xcb\x48\xcd\xc9\xc9\x07\x00\x86\xa6\x10\x36\x05"
        "\x00\x00\x00";
    std::string received;
    LocalServer server([&](auto& request) {
        received = request;
        return LocalServer::answer({kPacked, sizeof kPacked - 1}, "Content-Encoding: gzip\r\n");
    });
    auto get = request(server.url("packed"));
    get->headers = {"Accept-Encoding: gzip"};
    http->send(get);
    wait();
    EXPECT_EQ(replies.at(0).second.body, "hello");
    size_t asked = received.find("Accept-Encoding: gzip\r\n");
    ASSERT_NE(asked, std::string::npos);
    EXPECT_EQ(received.find("Accept-Encoding", asked + 1), std::string::npos);
}

TEST_F(HttpTest, QueuedRequestsWaitForEachOtherAndImmediateOnesDoNot)
{
    std::atomic<int> together{0}, met{0};
    std::atomic<bool> overlapped{false};
    LocalServer server([&](auto&) {
        if (++together > 1) overlapped = true;
        std::this_thread::sleep_for(std::chrono::milliseconds(20));
        --together;
        return LocalServer::answer("");
    });
    for (auto name : {"a", "b", "c"}) http->send(request(server.url(name)));
    wait();
    ASSERT_EQ(replies.size(), 3u);
    EXPECT_EQ(replies[0].first + replies[1].first + replies[2].first, "abc");
    EXPECT_FALSE(overlapped);

    LocalServer meeting([&](auto&) {
        ++met;
        for (int i = 0; i < 2000 && met < 3; ++i) std::this_thread::sleep_for(std::chrono::milliseconds(5));
        return LocalServer::answer(met < 3 ? "alone" : "");
    });
    for (int i = 0; i < 3; ++i) http->sendImmediately(request(meeting.url("d")));
    wait();
    ASSERT_EQ(replies.size(), 6u);
    for (auto& [name, response] : replies) EXPECT_EQ(response.body, "");
}

TEST_F(HttpTest, NoAnswerFailsAtOnce)
{
    std::string gone = LocalServer([](auto&) { return ""; }).url("gone");
    LocalServer silent([](auto&) { return ""; });
    for (auto& url : {gone, silent.url("silent"), std::string("file:///etc/hostname"), std::string("")})
        http->send(request(url));
    wait();
    ASSERT_EQ(replies.size(), 4u);
    for (auto& [name, response] : replies) {
        SCOPED_TRACE(name);
        EXPECT_FALSE(response.succeeded);
        EXPECT_EQ(response.status, -1);
        EXPECT_FALSE(response.error.empty());
    }
}

TEST_F(HttpTest, NothingLeavesThisMachineInTheClear)
{
    int received = 0;
    LocalServer server([&](auto&) {
        ++received;
        return LocalServer::answer("", "Location: /elsewhere\r\n", 302);
    });
    std::string port = server.url("").substr(16); // ":40123/"
    for (auto host : {"0.0.0.0", "127.0.0.1@0.0.0.0", "127.0.0.1"}) http->send(request("http://" + (host + port)));
    wait();
    EXPECT_EQ(received, 1) << "only the last one, and it isn't sent on";
    for (auto& [name, response] : replies) EXPECT_FALSE(response.succeeded);
}

TEST_F(HttpTest, WhatIsForThisMachineIsShownToNoProxy)
{
    LocalServer proxy([](auto&) { return LocalServer::answer("a proxy"); });
    LocalServer server([](auto&) { return LocalServer::answer("the server"); });
    setenv("http_proxy", proxy.url("").c_str(), 1);
    http->send(request(server.url("signin")));
    wait();
    unsetenv("http_proxy");
    EXPECT_EQ(replies.at(0).second.body, "the server");
}

TEST_F(HttpTest, AClearedCallbackDropsTheReply)
{
    LocalServer server([](auto&) { return LocalServer::answer("late"); });
    auto get = request(server.url("late"));
    http->send(get);
    get->onResponse = nullptr;
    wait();
    EXPECT_TRUE(replies.empty());
    EXPECT_EQ(get->getReferenceCount(), 1);
}

TEST_F(HttpTest, AReplyWithoutEndFails)
{
    LocalServer server([](auto&) { return LocalServer::answer(std::string(33 << 20, 'x')); });
    http->send(request(server.url("endless")));
    wait();
    EXPECT_FALSE(replies.at(0).second.succeeded);
    EXPECT_TRUE(replies[0].second.body.empty());
}

TEST_F(HttpTest, NeitherATricklingNorAnAbandonedExchangeHoldsUpTheNext)
{
    std::atomic<bool> over{false};
    LocalServer trickling([](auto&) { return LocalServer::answer(std::string(100, 'x')); });
    trickling.trickle = 1;
    LocalServer silent([&](auto&) {
        while (!over) std::this_thread::sleep_for(std::chrono::milliseconds(5));
        return "";
    });
    LocalServer server([](auto&) { return LocalServer::answer("here"); });

    http->setReadTimeout(1);
    http->send(request(trickling.url("trickling")));
    http->setReadTimeout(60);
    auto abandoned = request(silent.url("abandoned"));
    http->send(abandoned);
    http->send(request(server.url("next")));
    abandoned->abandon();
    wait();
    over = true;
    ASSERT_EQ(replies.size(), 2u);
    EXPECT_FALSE(replies[0].second.succeeded);
    EXPECT_EQ(replies[1].second.body, "here");
}

TEST_F(HttpTest, WhatStillMovesMayTakeItsTime)
{
    LocalServer server([](auto&) { return LocalServer::answer(std::string(2000, 'x')); });
    server.trickle = 50; // for four seconds
    http->setReadTimeout(1);
    http->send(request(server.url("slow")));
    http->setReadTimeout(60);
    wait();
    EXPECT_EQ(replies.at(0).second.body.size(), 2000u);
}

TEST_F(HttpTest, ASilentServerRunsIntoTheReadTimeout)
{
    std::atomic<bool> over{false};
    LocalServer server([&](auto&) {
        while (!over) std::this_thread::sleep_for(std::chrono::milliseconds(5));
        return LocalServer::answer("");
    });
    http->setReadTimeout(1);
    http->send(request(server.url("silent")));
    http->setReadTimeout(60);
    wait();
    over = true;
    EXPECT_FALSE(replies.at(0).second.succeeded);
}
