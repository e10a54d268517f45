#pragma once

#include <string>
#include <vector>

#include "ui/popups/popup_panel.h"
#include "ui/popups/vesk_layer_modal.h"

// The base of most popups. Shown over a modal, it gets the back key and closes by it.
class VeskPopupViewCC : public PopupPanel, public VeskLayerModal
{
public:
    static VeskPopupViewCC* create(Node* parent);
    static VeskPopupViewCC* create(Node* parent, Size contentSize);
    // A white panel round `content` with a close button, or with `extra` in its place.
    static VeskPopupViewCC* createInfoPopup(Node* parent, Node* content, const std::vector<Node*>& extra = {});
    bool init(Node* parent);
    bool init(Node* parent, Size contentSize);

    virtual void show(VeskLayerModal* modal, bool animated);
    // The panel comes after `delay` seconds; touches are blocked from now on.
    virtual void show(VeskLayerModal* modal, bool animated, float delay);
    virtual void show(VeskLayerModal* modal, bool animated, std::function<void()> whenDismissed);
    void dismiss(bool animated) override;
    void backKeyPressed() override { dismiss(true); }

    // `area`: the part of the popup that counts, as it lies now.
    void setAllowDismissByTouchingOutsideV2(Node* area);

    void cleanup() override;

protected:
    void addCloseLink(Node* panel, const std::string& textKey, Vec2 place); // `place`: the middle of its left edge
};
