#pragma once

#include "ui/popups/popup_base.h"

// Covers its parent. Its content swells into sight and shrinks away.
class ThinkingPopup : public PopupBase
{
public:
    using PopupBase::show;
    void show(Node* parent, bool animated, std::function<void()> whenDismissed) override;
    void dismiss(bool animated) override;

protected:
    bool initWithContent(Node* parent, Node* content);
    virtual void onShown() {}
    bool isShown() const { return shown_; } // whole, and not leaving

    Node* content_ = nullptr;

private:
    bool shown_ = false;
};
