#include "ui/vesk_web_view.h"

#include "engine/engine.h"
#include "engine/widgets/web_view.h"
#include "foundation/localization_manager.h"
#include "foundation/mail_sender.h"
#include "foundation/native_alert.h"
#include "ui/buttons/vesk_button_cc.h"
#include "ui/palette.h"
#include "ui/phone_scale.h"
#include "ui/text/line_label.h"
#include "ui/text/vesk_label_v2.h"

static constexpr float kBarButton = 96;

float VeskWebView::getBarHeight()
{
    return kBarButton * getPhoneScale({kBarButton, kBarButton});
}

VeskWebView* VeskWebView::create(Size size, const std::string& url, const std::string& html)
{
    return make<VeskWebView>(size, url, html);
}

bool VeskWebView::init(Size size, const std::string& url, const std::string& html)
{
    if (!Node::init()) return false;
    setContentSize(size);
    addChild(ColorLayer::create(Color::white, size));
    float barHeight = getBarHeight();

    webView_ = WebView::create();
    webView_->setScalesPageToFit(true);
    webView_->setAnchorPoint({0, 0});
    webView_->setContentSize({size.width, size.height - (url.empty() ? 0 : barHeight)});
    webView_->setOnDidFinishLoading([this](WebView*, const std::string& address) {
        log("url: %s", address.c_str());
        updateButtons();
        if (auto finished = didFinishLoading_) finished();
    });
    webView_->setOnShouldStartLoading([this](WebView*, const std::string& address) { return startsLoading(address); });
    if (html.empty())
        webView_->loadUrl(url);
    else
        webView_->loadHtml(html);
    addChild(webView_);

    auto* bar = ColorLayer::create({249, 199, 23}, {size.width, barHeight});
    bar->setPosition(0, size.height - barHeight);
    bar->setVisible(!url.empty());
    addChild(bar);
    backButton_ = addBarButton(bar, barHeight / 2, "back", [this] { webView_->goBack(); });
    forwardButton_ = addBarButton(bar, barHeight * 2, "forward", [this] { webView_->goForward(); });
    forwardButton_->setScaleX(-forwardButton_->getScaleX());
    updateButtons();

    activityIndicator_ = Sprite::create("miscellaneous/image-sleeping-octopus.png");
    activityIndicator_->setPosition(Vec2(size) / 2);
    addChild(activityIndicator_);
    VeskLabelV2::Property style;
    style.fontSize = 60;
    style.textColor = palette::ink;
    style.size = {size.width * 0.9f, 0};
    style.shrinkToFit = true;
    auto* text = createLabel(getAppText("message_please_wait_long"), style);
    text->setAnchorPoint({0.5f, 0.5f});
    text->setPosition(Vec2(size) / 2 - Vec2(0, 300));
    addChild(text, 0, "loading");
    waitingText_ = url.empty() ? nullptr : text;
    text->setVisible(false);
    setActivityIndicator(true);
    return true;
}

VeskButtonCC* VeskWebView::addBarButton(Node* bar, float x, const std::string& name, std::function<void()> go)
{
    auto* button = VeskButtonCC::createImageButton("common_ui/browser_button_back.png");
    button->setPosition(Vec2(x, bar->getContentSize().height / 2));
    button->setScale(bar->getContentSize().height / kBarButton);
    button->setName(name);
    button->addPressedBlock([button, go] {
        button->setEnabled(false); // until the page has loaded
        go();
    });
    bar->addChild(button);
    return button;
}

void VeskWebView::updateButtons()
{
    constexpr int kFaint = 90;
    for (auto [button, usable] :
         {std::pair(backButton_, webView_->canGoBack()), std::pair(forwardButton_, webView_->canGoForward())}) {
        button->setEnabled(usable);
        button->setOpacity(usable ? 255 : kFaint);
    }
}

void VeskWebView::loadHTMLString(const std::string& html)
{
    webView_->loadHtml(html);
}

void VeskWebView::setActivityIndicator(bool show)
{
    webView_->setVisible(!show);
    if (waitingText_) waitingText_->setVisible(show);
    activityIndicator_->setVisible(show);
    activityIndicator_->stopAllActions();
    activityIndicator_->setPosition(Vec2(getContentSize()) / 2);
    if (show)
        activityIndicator_->runAction(
            act::repeatForever(act::sequence({act::moveBy(0.6f, {0, 10}), act::moveBy(0.6f, {0, -10})})));
}

bool VeskWebView::startsLoading(const std::string& address)
{
    static const std::string kMail = "mailto:";
    if (auto ask = shouldStartLoading_; ask && !ask(this, address)) return false;
    if (!address.starts_with(kMail)) {
        setActivityIndicator(true);
        return true;
    }
    std::string recipient = address.substr(kMail.size(), address.find('?') - kMail.size());
    MailSender::sendEmail(recipient, "", "", [] {
        NativeAlert::show("", getAppText("[description]warning cannot send email_retry"), getAppText("OK"));
    });
    return false;
}
