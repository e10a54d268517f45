#pragma once

#include <string>

#include "engine/drawing/label.h"
#include "engine/drawing/nine_slice.h"
#include "engine/widgets/control.h"

namespace engine
{

// A ready-made push button among the controls: a title on a picture, or either.
class ControlButton : public Control
{
public:
    static ControlButton* create(const std::string& title, const std::string& fontName, float fontSize);
    static ControlButton* create(NineSlice* background);
    bool init(Label* title, NineSlice* background);

    void setHighlightedBackground(NineSlice* background);
    void setPreferredSize(Size size); // never smaller than the title
    void setZoomOnTouch(bool zooms) { zooms_ = zooms; }
    Label* getTitleLabel() const { return title_; }

protected:
    bool onTouchBegan(Touch* touch) override;
    void onTouchMoved(Touch* touch) override;
    void onTouchEnded(Touch* touch) override;
    void onTouchCancelled(Touch* touch) override;
    void needsLayout() override;

private:
    Ref<Label> title_;
    Ref<NineSlice> background_, highlightedBackground_;
    Size preferred_;
    bool zooms_ = true, zoomed_ = false;
};

} // namespace engine
