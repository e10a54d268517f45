#pragma once

#include <string>

#include "ui/popups/vesk_popup_view_cc.h"

class VeskWebView;

// A web page over the whole window. A sign-in with Apple that was made in it ends here.
class VeskWebPopupView : public VeskPopupViewCC
{
public:
    static VeskWebPopupView* create(Node* parent, const std::string& url, const std::string& html);
    bool init(Node* parent, const std::string& url, const std::string& html);

    VeskWebView* getWebView() const { return webView_; }

private:
    void finishSignIn(const std::string& redirect);

    VeskWebView* webView_ = nullptr;
};
