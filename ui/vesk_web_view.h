#pragma once

#include <functional>
#include <string>

#include "engine/scene/node.h"

namespace engine
{
class WebView;
}
class VeskButtonCC;

// A page under a bar with back and forward. It stays hidden behind a waiting picture until
// its owner reveals it, as a rule when it has loaded.
class VeskWebView : public Node
{
public:
    // The text where there is one, else the address. Without an address there is no bar.
    static VeskWebView* create(Size size, const std::string& url, const std::string& html);
    bool init(Size size, const std::string& url, const std::string& html);

    static float getBarHeight(); // larger on phones
    void loadHTMLString(const std::string& html);
    void setActivityIndicator(bool show);
    void setOnDidFinishLoading(std::function<void()> callback) { didFinishLoading_ = std::move(callback); }
    // Asked before each address is opened; false stops that.
    void setOnShouldStartLoading(std::function<bool(Node*, const std::string& url)> callback)
    {
        shouldStartLoading_ = std::move(callback);
    }

private:
    VeskButtonCC* addBarButton(Node* bar, float x, const std::string& name, std::function<void()> go);
    void updateButtons();
    bool startsLoading(const std::string& address); // or else it has written a mail

    WebView* webView_ = nullptr;
    Sprite* activityIndicator_ = nullptr;
    Node* waitingText_ = nullptr;
    VeskButtonCC *backButton_ = nullptr, *forwardButton_ = nullptr;
    std::function<void()> didFinishLoading_;
    std::function<bool(Node*, const std::string&)> shouldStartLoading_;
};
