#pragma once

#include "ui/popups/popup_panel.h"

// A popup on top of everything that the back key doesn't know of.
class PopupBase : public PopupPanel
{
public:
    static PopupBase* create(Node* parent);
    static PopupBase* create(Node* parent, Size contentSize);
    bool init(Node* parent);
    bool init(Node* parent, Size contentSize);

    // It comes onto the node it was made with, whatever the first argument says.
    virtual void show(Node*, bool animated);
    virtual void show(Node*, bool animated, float delay);
    virtual void show(Node* node, bool animated, std::function<void()> whenDismissed);
    void dismiss(bool animated) override;
    void backKeyPressed() { dismiss(true); } // for its owner to call

    // Whether a popup that leaves at once still lives until the next frame.
    void setApplyRetainForDismiss(bool retain) { applyRetainForDismiss_ = retain; }

private:
    bool applyRetainForDismiss_ = true;
};
