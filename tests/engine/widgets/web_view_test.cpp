#include "engine/widgets/web_view.h"

#include <filesystem>
#include <unistd.h>

#include "engine/services/files.h"
#include "engine/services/http.h"
#include "tests/engine/services/local_server.h"
#include "tests/engine/widgets/stage.h"

namespace engine
{

class WebViewTest : public Stage
{
protected:
    void SetUp() override
    {
        Stage::SetUp();
        view = WebView::create();
        view->setAnchorPoint({});
        view->setContentSize({800, 600});
        view->setOnDidFinishLoading([this](WebView*, const std::string& url) { finished.push_back(url); });
        scene->addChild(view);
    }
    void TearDown() override
    {
        view = nullptr;
        Stage::TearDown();
    }

    void load(const std::string& html)
    {
        view->loadHtml(html);
        frame();
    }
    float getScrolled() const // from the top
    {
        auto* scroll = view->getScrollView();
        return scroll->getInnerContainerPosition().y + scroll->getInnerContainerSize().height - 600;
    }

    using Addresses = std::vector<std::string>;
    Ref<WebView> view;
    Addresses finished;
};

static const std::string kBigLink = R"(<body style="margin: 0"><a style="display: block; height: 300px" href=)";
static const std::string kLong = R"(<div style="height: 3000px">long</div>)";

TEST_F(WebViewTest, EveryLoadFinishesInALaterFrame)
{
    view->loadHtml("text");
    EXPECT_EQ(finished, Addresses());
    frame();
    EXPECT_EQ(finished, Addresses{""});
    view->loadHtml("");
    frame();
    for (const char* address : {"no/such/file.html", "mailto:a@example.org"}) {
        view->loadUrl(address);
        frame();
        EXPECT_EQ(finished.back(), address);
    }
    EXPECT_EQ(finished.size(), 4u);
}

TEST_F(WebViewTest, AnUnfinishedLoadSurvivesLeavingTheStage)
{
    view->loadHtml("text");
    view->removeFromParent();
    frame();
    EXPECT_EQ(finished, Addresses());
    scene->addChild(view);
    frame();
    EXPECT_EQ(finished, Addresses{""});
}

TEST_F(WebViewTest, TheOwnerDecidesAboutAddresses)
{
    Addresses asked;
    view->setOnShouldStartLoading([&](WebView* sender, const std::string& url) {
        asked.push_back(url);
        if (url.find("kids") != std::string::npos) sender->loadHtml("For kids", "kids");
        return url.find("allowed") != std::string::npos;
    });
    view->loadUrl("stopped");
    frames(0.1f);
    EXPECT_EQ(finished, Addresses());
    view->loadUrl("allowed");
    frames(0.1f);
    view->loadUrl("kids.html");
    frames(0.1f);
    EXPECT_EQ(asked, (Addresses{"stopped", "allowed", "kids.html"}));
    EXPECT_EQ(finished, (Addresses{"allowed", "kids"}));
}

TEST_F(WebViewTest, LinksLeadToOtherPagesAndBack)
{
    std::string folder = testing::TempDir() + "web-view-" + std::to_string(getpid()) + "/";
    std::string start = folder + "start.html", next = folder + "next.html";
    auto* files = Files::getInstance();
    files->createDirectory(folder);
    files->writeString(kBigLink + "next.html>on</a>", start);
    files->writeString(kBigLink + "mailto:a@example.org>out</a>", next);

    view->loadUrl(start);
    frame();
    EXPECT_FALSE(view->canGoBack());
    tap({400, 300});
    frame();
    tap({400, 300});
    frame();
    EXPECT_EQ(finished, (Addresses{start, next, "mailto:a@example.org"}));
    EXPECT_FALSE(view->canGoForward());

    view->goBack();
    frame();
    view->goBack();
    frame();
    EXPECT_EQ(finished.back(), start);
    EXPECT_FALSE(view->canGoBack());
    view->goForward();
    frame();
    EXPECT_EQ(finished.back(), next);
    EXPECT_TRUE(view->canGoForward());
    view->loadHtml("new");
    frame();
    EXPECT_FALSE(view->canGoForward());
    std::filesystem::remove_all(folder);
}

TEST_F(WebViewTest, AFingerScrollsAndDoesNotTap)
{
    load(kBigLink + "elsewhere>link</a>" + kLong);
    EXPECT_EQ(getScrolled(), 0);
    press({400, 100});
    moveTo({400, 400}, 10);
    EXPECT_NEAR(getScrolled(), 300, 30);
    lift();
    frame();
    EXPECT_EQ(finished, Addresses{""});
    float atLift = getScrolled();
    frames(0.5f);
    EXPECT_GT(getScrolled(), atLift + 50) << "it coasts";
}

TEST_F(WebViewTest, ALinkIntoThePageScrollsThere)
{
    load(kBigLink + "#part>link</a>" + kLong + "<p id=part style='margin: 0'>here</p>" + kLong);
    tap({400, 300});
    frame();
    EXPECT_EQ(getScrolled(), 2 * 3300);
    EXPECT_EQ(finished, Addresses{""});
}

TEST_F(WebViewTest, APageThatIsTooWideIsMadeSmallerOnRequest)
{
    load("<div style='width: 1576px; height: 2000px'>wide</div>"); // 1600 with its margins, the view has 400
    float height = view->getScrollView()->getInnerContainerSize().height;
    view->setScalesPageToFit(true);
    EXPECT_NEAR(view->getScrollView()->getInnerContainerSize().height, height / 4, 20);
}

// --- From the network

class WebPageTest : public WebViewTest
{
protected:
    void TearDown() override
    {
        WebViewTest::TearDown();
        HttpClient::getInstance()->shutdown();
    }

    void serve(const std::string& path, const std::string& body, const std::string& type = "text/html",
               const std::string& headers = "", int status = 200)
    {
        answers[path] = LocalServer::answer(body, "Content-Type: " + type + "\r\n" + headers, status);
    }
    void open(const std::string& path)
    {
        view->loadUrl(server.url(path));
        for (int round = 0; round < 8; ++round) {
            frame();
            while (HttpClient::getInstance()->getPendingCount() > 0)
                std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
    }
    float getPageHeight() const { return view->getScrollView()->getInnerContainerSize().height / 2; } // in its pixels
    static std::string makePicture(int height)
    {
        std::string file = testing::TempDir() + "web-page-" + std::to_string(getpid()) + ".png";
        Image::create(10, height)->save(file);
        std::string bytes = Files::getInstance()->getString(file);
        std::filesystem::remove(file);
        return bytes;
    }

    std::map<std::string, std::string> answers; // told before the page is opened
    LocalServer server{[this](const std::string& request) {
        std::string path = request.substr(5, request.find(' ', 5) - 5);
        return answers.contains(path) ? answers.at(path) : LocalServer::answer("", "", 404);
    }};
};

TEST_F(WebPageTest, APageComesWithItsStyleSheetsAndPictures)
{
    serve("help/page.html", R"(<link rel="stylesheet" href="../looks/all.css"><p>text</p>
        <img src="tall.png"><img src="missing.png"><div class="framed"></div>)");
    serve("looks/all.css", "@import 'more.css'; p { margin: 0; height: 1000px }", "text/css");
    serve("looks/more.css", "@import 'all.css'; body { margin: 0 } img { display: block }", "text/css");
    serve("help/tall.png", makePicture(500), "image/png");
    open("help/page.html");
    EXPECT_EQ(getPageHeight(), 1500);
    EXPECT_EQ(finished, Addresses{server.url("help/page.html")}) << "once";
}

TEST_F(WebPageTest, ReadsNothingOfThisDevice)
{
    std::string file = testing::TempDir() + "web-page-own-" + std::to_string(getpid()) + ".png";
    Image::create(10, 900)->save(file);
    serve("page", "<body style='margin: 0'><img style='display: block' src='file://" + file + "'><img src='" + file +
                      "'><p style='margin: 0; height: 400px'>text</p>");
    open("page");
    EXPECT_LT(getPageHeight(), 500);
    std::filesystem::remove(file);
}

TEST_F(WebPageTest, LeadsToNoFileOfThisDevice)
{
    std::string file = testing::TempDir() + "web-page-own-" + std::to_string(getpid()) + ".html";
    Files::getInstance()->writeString("<div style='height: 5000px'>own</div>", file);
    serve("sends", "", "text/html", "Location: file://" + file + "\r\n", 302);
    serve("links", kBigLink + "'file://" + file + "'>link</a>");
    open("sends");
    EXPECT_EQ(finished, Addresses{"file://" + file});
    EXPECT_LT(getPageHeight(), 1000);
    open("links");
    tap({400, 300});
    frames(0.1f);
    EXPECT_EQ(finished.size(), 3u);
    EXPECT_LT(getPageHeight(), 1000);
    std::filesystem::remove(file);
}

TEST_F(WebPageTest, TheOwnerIsAskedWhereAServerSendsOn)
{
    Addresses asked;
    view->setOnShouldStartLoading([&](WebView*, const std::string& url) {
        asked.push_back(url);
        return url.find("secret") == std::string::npos;
    });
    serve("old", "", "text/html", "Location: /new/\r\n", 301);
    serve("new/", "<a style='display: block; height: 300px' href='further'>on</a>");
    serve("new/further", "", "text/html", "Location: /secret\r\n", 302);
    open("old");
    EXPECT_EQ(finished, Addresses{server.url("new/")});
    EXPECT_FALSE(view->canGoBack());
    open("new/further");
    EXPECT_EQ(finished.size(), 1u);
    EXPECT_EQ(asked,
              (Addresses{server.url("old"), server.url("new/"), server.url("new/further"), server.url("secret")}));
}

TEST_F(WebPageTest, WhatIsNoPageSaysSo)
{
    serve("file", "%PDF", "application/pdf");
    serve("around", "", "text/html", "Location: /around\r\n", 302);
    serve("endless", std::string(3 << 20, 'x'));
    for (const char* path : {"file", "around", "endless", "nowhere"}) {
        open(path);
        ASSERT_FALSE(finished.empty()) << path;
        EXPECT_EQ(finished.back(), server.url(path));
    }
}

} // namespace engine
