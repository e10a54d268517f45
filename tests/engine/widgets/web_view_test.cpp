#include "engine/widgets/web_view.h"

#include <filesystem>
#include <unistd.h>

#include "engine/services/files.h"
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
    for (const char* address : {"https://example.org/help?a=1", "no/such/file.html", "mailto:a@example.org"}) {
        view->loadUrl(address);
        frame();
        EXPECT_EQ(finished.back(), address);
    }
    EXPECT_EQ(finished.size(), 5u);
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
    files->writeString(kBigLink + "https://example.org>out</a>", next);

    view->loadFile(start);
    frame();
    EXPECT_FALSE(view->canGoBack());
    tap({400, 300});
    frame();
    tap({400, 300});
    frame();
    EXPECT_EQ(finished, (Addresses{start, next, "https://example.org"}));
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

} // namespace engine
