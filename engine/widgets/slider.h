#pragma once

#include "engine/drawing/nine_slice.h"
#include "engine/widgets/widget.h"

namespace engine
{

// A bar filled up to a value, with a knob to move when it has a picture for one.
class Slider : public Widget
{
public:
    enum class Event { knobTouched, valueChanged };

    static Slider* create();
    bool init() override;

    void loadBarTexture(const std::string& file);
    void loadProgressBarTexture(const std::string& file);
    void loadKnobTexture(const std::string& file);
    void setScale9Enabled(bool enabled);
    void setMaxPercent(int maximum);
    void setPercent(int value); // raises no event
    int getPercent() const { return value_; }
    void setEventListener(std::function<void(Slider*, Event)> listener) { onEvent_ = std::move(listener); }
    Size getPictureSize() const override;
    bool hitTest(Vec2 worldPoint) const override; // the knob

protected:
    bool onTouchBegan(Touch* touch) override;
    void onTouchMoved(Touch* touch) override;
    void fitPictures() override;

private:
    void load(Ref<NineSlice>& part, const std::string& file, int z);
    void send(Event event);

    Ref<NineSlice> bar_, progress_, knob_;
    std::string progressFile_;
    int value_ = 0, maximum_ = 100;
    float grip_ = 0; // from the finger to the knob's middle
    bool scale9_ = false;
    std::function<void(Slider*, Event)> onEvent_;
};

} // namespace engine
