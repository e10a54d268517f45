#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "engine/widgets/scroll_view.h"

namespace engine
{

class HtmlPage;
class WebFiles;

// Shows HTML documents, local ones and those of the network: text, style sheets, pictures and links, but no scripts.
// What can't be shown finishes loading as a page that says so. Every load begins in a later frame; one from the
// network finishes with its text, and its pictures follow.
class WebView : public Widget
{
public:
    static WebView* create();
    bool init() override;

    void loadUrl(const std::string& url);
    void loadHtml(const std::string& html, const std::string& baseUrl = "");
    // Whether a page that is too wide is made smaller.
    void setScalesPageToFit(bool scales);
    bool canGoBack() const { return place_ > 0; }
    bool canGoForward() const { return place_ + 1 < int(history_.size()); }
    void goBack();
    void goForward();

    // Asked about every address before it is loaded, also when a server sends on. False stops the load; may load
    // something else from inside.
    void setOnShouldStartLoading(std::function<bool(WebView*, const std::string& url)> callback);
    void setOnDidFinishLoading(std::function<void(WebView*, const std::string& url)> callback);

    ScrollView* getScrollView() const { return scroll_; }
    void onEnter() override;

    WebView();

protected:
    ~WebView() override;
    void onSizeChanged() override;

private:
    class Sheet;
    struct Load {
        std::string address;
        std::optional<std::string> html; // else it is read from the address
        int place = -1;                  // in the history; -1 is a new one
        int redirects = 0;               // that led to it
        bool isFromWeb = false;          // no file of this device then
    };

    void request(Load load);
    void startLoading();
    std::optional<std::string> getHtml(const Load& load);
    void build();
    void layOut();
    void scrollTo(const std::string& part);
    void tap(Vec2 pagePoint);

    std::optional<Load> next_;
    std::vector<Load> history_;
    int place_ = -1;
    std::shared_ptr<WebFiles> files_;
    std::unique_ptr<HtmlPage> page_;
    bool isLoading_ = false;
    float pointsPerPixel_ = 1;
    bool scalesPage_ = false;
    Ref<ScrollView> scroll_;
    Ref<Widget> sheet_;
    std::function<bool(WebView*, const std::string&)> onShouldStart_;
    std::function<void(WebView*, const std::string&)> onDidFinish_;
};

} // namespace engine
