#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

#include "engine/engine.h"
#include "gamekit/dragging/vesk_drag_button_property.h"

namespace HalvoGameCommon
{

class HalvoGameLabel;
class VeskSlot;

// An answer that a child drags into the slot that expects its title. Elsewhere it slides back.
class VeskDragButton : public Node
{
public:
    using Property = VeskDragButtonProperty;
    using Callback = std::function<void()>;

    static VeskDragButton* create() { return make<VeskDragButton>(); }
    // `missed`: over a free slot that expects another.
    void drawWithProperty(const std::string& title, const Property& property, Callback picked, Callback moved = {},
                          Callback released = {}, Callback dropped = {}, Callback missed = {});

    const std::string& getTitle() const { return title_; }
    HalvoGameLabel* getTitleLabel() const { return label_; }
    NineSlice* getBackground() const { return background_; }                   // null without an image
    void registerSlot(const std::vector<VeskSlot*>& slots) { slots_ = slots; } // siblings of the button
    void setOriginPos(Vec2 position) { origin_ = position; }
    void setEnable(bool enable); // also ends a drag that was cut off
    bool isEnable() const { return enabled_; }
    void setPreferedSize(Size size);

    // Further things that the game has it do, by name.
    void regsiterSubAction(const std::string& name, std::function<void(const std::string&)> action);
    void runSubAction(const std::string& name, const std::string& argument);

    static bool _isGlobalHolding; // while set, none can be picked up

protected:
    bool onTouchBegan(Touch* touch);
    void onTouchMoved(Touch* touch);
    void onTouchEnded(Touch* touch) { letGo(touch); }

    Property property_;
    HalvoGameLabel* label_ = nullptr;

private:
    Vec2 keepInRange(Vec2 position) const;
    void setRaised(bool raised);
    void letGo(Touch* touch); // null: the touch was cancelled, and no slot is asked
    bool dropInto(VeskSlot* slot);
    void goBack();

    std::string title_;
    NineSlice* background_ = nullptr;
    std::vector<VeskSlot*> slots_;
    VeskSlot* slot_ = nullptr;
    std::map<std::string, std::function<void(const std::string&)>> subActions_;
    Callback picked_, moved_, released_, dropped_, missed_;
    Vec2 origin_;
    static constexpr int kNoFinger = -1;
    int finger_ = kNoFinger;
    bool holding_ = false; // by the finger, or on the way back
    bool raised_ = false, enabled_ = true;
};

} // namespace HalvoGameCommon
