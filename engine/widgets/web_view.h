#pragma once

#include <memory>

#include "engine/widgets/widget.h"

namespace engine
{

// Shows local HTML documents: paragraphs, headings, lists, pictures and links.
// Addresses on the network can't be shown here; they finish loading as a page that says so.
class WebView : public Widget
{
public:
    static WebView* create();
    bool init() override;

    void loadUrl(const std::string& url);
    void loadHtml(const std::string& html, const std::string& baseUrl = "");
    void loadFile(const std::string& file);
    void setScalesPageToFit(bool scales) { scalesPage_ = scales; }
    bool canGoBack() const;
    bool canGoForward() const;
    void goBack();
    void goForward();

    // False stops the load; may load something else from inside.
    void setOnShouldStartLoading(std::function<bool(WebView*, const std::string& url)> callback);
    void setOnDidFinishLoading(std::function<void(WebView*, const std::string& url)> callback);

    void visit(Renderer& renderer, const Affine& parentToWorld) override;
    void draw(Renderer& renderer, const Affine& nodeToWorld) override;

    WebView();

protected:
    ~WebView() override;
    bool onTouchBegan(Touch* touch) override;
    void onTouchMoved(Touch* touch) override;
    void onTouchEnded(Touch* touch) override;
    void onSizeChanged() override;

private:
    struct Page;
    std::unique_ptr<Page> page_;
    bool scalesPage_ = false;
};

} // namespace engine
