#include "onboarding/earlier/vesk_web_popup_view.h"

#include "foundation/app_settings.h"
#include "foundation/vesk_util.h"
#include "net/network_manager_cc.h"
#include "onboarding/bridges/social_login.h"
#include "ui/buttons/vesk_button_cc.h"
#include "ui/vesk_web_view.h"

VeskWebPopupView* VeskWebPopupView::create(Node* parent, const std::string& url, const std::string& html)
{
    return make<VeskWebPopupView>(parent, url, html);
}

bool VeskWebPopupView::init(Node* parent, const std::string& url, const std::string& html)
{
    Size window = Director::getInstance()->getWinSize();
    if (!VeskPopupViewCC::init(parent, window)) return false;
    webView_ = VeskWebView::create(window, url, html);
    webView_->setOnDidFinishLoading([this] { webView_->setActivityIndicator(false); });
    webView_->setOnShouldStartLoading([this](Node*, const std::string& address) {
        if (address.find("/signinAppleOtherPlatformsRedirect") == std::string::npos) return true;
        finishSignIn(address);
        return false;
    });
    addChild(webView_);

    auto* close = VeskButtonCC::createImageButton("common_ui/browser_button_close.png");
    float corner = VeskWebView::getBarHeight() / 2;
    close->setPosition(Vec2(window) - Vec2(corner, corner));
    close->setScale(2 * corner / close->getContentSize().height);
    close->setName("close");
    close->addPressedBlock([this] { dismiss(true); });
    webView_->addChild(close);
    return true;
}

// Anybody's page could name an account: only our server's word counts.
static bool isOwnServer(const std::string& address)
{
    for (const std::string& root : {NetworkManagerCC::getInstance()->getServerAddress(), getAppSetting("api_root")})
        if (!root.empty() && address.starts_with(root)) return true;
    return false;
}

void VeskWebPopupView::finishSignIn(const std::string& redirect)
{
    constexpr size_t kShortestId = 40;
    std::string id = VeskUtil::splitWithTrim(redirect, '/').back();
    if (id.size() < kShortestId || !isOwnServer(redirect)) return;
    SocialLogin::onAppleSignInSucceededAll(id, "", "", "");
    dismiss(true);
}
