#include "ui/vesk_web_view.h"

#include "engine/widgets/web_view.h"
#include "host/test_host.h"
#include "net/network_manager_cc.h"
#include "onboarding/earlier/vesk_web_popup_view.h"
#include "tests/ui/app_screen.h"
#include "tests/ui/app_server.h"
#include "ui/buttons/vesk_button_cc.h"

class VeskWebViewTest : public AppScreen
{
protected:
    static constexpr const char* kPage = "document/privacy_policy_en.html";

    template <class T>
    static T* find(Node* node)
    {
        for (auto& child : node->getChildren()) {
            if (auto* match = dynamic_cast<T*>(child.get())) return match;
            if (T* match = find<T>(child.get())) return match;
        }
        return nullptr;
    }
    static std::string getUsable(Node* page)
    {
        std::string usable;
        Node* bar = find<VeskButtonCC>(page)->getParent();
        for (const char* name : {"back", "forward"})
            if (bar->getChildByName<VeskButtonCC>(name)->isEnabled()) usable += name;
        return usable;
    }
};

TEST_F(VeskWebViewTest, HidesThePageUntilItsOwnerRevealsIt)
{
    for (const std::string url : {kPage, ""}) {
        auto* page = put(VeskWebView::create({1000, 800}, url, url.empty() ? "<p>text</p>" : ""), {0, 0});
        auto* web = find<WebView>(page);
        bool finished = false;
        page->setOnDidFinishLoading([&] { finished = true; });
        EXPECT_FALSE(web->isVisible());
        EXPECT_EQ(page->getChildByName("loading")->isVisible(), !url.empty());
        frames(0.1f);
        EXPECT_TRUE(finished);
        page->setActivityIndicator(false);
        EXPECT_TRUE(web->isVisible());
        EXPECT_FALSE(page->getChildByName("loading")->isVisible());
        EXPECT_EQ(web->getContentSize().height, url.empty() ? 800 : 704);
        page->removeFromParent();
    }
}

TEST_F(VeskWebViewTest, GoesBackAndForward)
{
    auto* page = put(VeskWebView::create({1000, 800}, kPage, ""), {0, 0});
    frames(0.1f);
    EXPECT_EQ(getUsable(page), "");
    page->loadHTMLString("<p>next</p>");
    frames(0.1f);
    EXPECT_EQ(getUsable(page), "back");
    find<WebView>(page)->goBack();
    frames(0.1f);
    EXPECT_EQ(getUsable(page), "forward");
}

TEST_F(VeskWebViewTest, ALinkToAnAddressWritesAMail)
{
    auto own = std::make_unique<TestHost>();
    TestHost* host = own.get();
    Host::setInstance(std::move(own));
    auto* page = put(VeskWebView::create({1000, 800}, kPage, ""), {0, 0});
    frames(0.1f);
    find<WebView>(page)->loadUrl("mailto:privacy@example.org?subject=Data");
    frames(0.1f);
    ASSERT_EQ(host->mails.size(), 1u);
    EXPECT_EQ(host->mails[0].to, "privacy@example.org");
    EXPECT_EQ(getUsable(page), "") << "the page is still the first";
    page->removeFromParent();
    Host::setInstance(nullptr);
}

TEST_F(VeskWebViewTest, OnlyTheOwnServerEndsASignIn)
{
    std::string server = "https://server.example/", path = "signinAppleOtherPlatformsRedirect/", id(44, 'a');
    NetworkManagerCC::getInstance()->setServerAddress(server);
    for (auto& [address, accepted] : std::initializer_list<std::pair<std::string, bool>>{
             {server + path + id, true},
             {server + path + "ab", false},
             {"https://elsewhere.example/" + path + id, false},
         }) {
        Ref<VeskWebPopupView> popup = VeskWebPopupView::create(nullptr, address, "");
        popup->show(layer, false);
        frames(0.5f);
        EXPECT_EQ(popup->getParent() == nullptr, accepted) << address;
        EXPECT_FALSE(find<WebView>(popup)->isVisible()); // nothing was opened
        popup->dismiss(false);
    }
    AppServer::settle(); // the accepted one goes on to an account, which fails here
    NetworkManagerCC::getInstance()->setServerAddress("");
}
