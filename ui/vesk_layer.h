#pragma once

#include "engine/scene/events.h"
#include "engine/scene/layer.h"
#include "ui/popups/vesk_layer_modal.h"

// The base of the app's scenes: takes the back key and leads it to the popup on top.
class VeskLayer : public Layer, public VeskLayerModal
{
public:
    bool init() override;

    // With a popup over a popup it is the upper one's; no key goes further up than that.
    virtual void onKeyReleased(Key key);
    virtual void onResume() {} // the app has come back to the foreground
};
