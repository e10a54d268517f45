#pragma once

#include <functional>
#include <map>

#include "engine/engine.h"

namespace HalvoGameCommon
{
class VeskDragButton;
}

namespace HalvoGameCommon::DaduviRiri
{

inline constexpr float NUMBER_DISTANCE = 120, PICKER_WIDTH = 166, BORDER_HEIGHT = 300;

// A wheel of numbers, the smallest on top. The one that rests at the picker's own position is chosen.
// It isn't clipped; its font is the game's setting "pickerFont".
class Picker : public Node
{
public:
    struct Property {
        int minNumber = 0, maxNumber = 9;
    };

    static Picker* create() { return make<Picker>(); }
    // Builds it anew, with the smallest number chosen; moveTo() brings that to its place.
    void drawWithProperty(Property range, std::function<void(int)> onNumberChanged = {});

    int getNumber() const { return number_; }
    int getMinNumber() const { return range_.minNumber; }
    int getTheNearestNumber() const;
    void moveTo(int number, bool animated); // doesn't choose it
    void setEnable(bool enable);

private:
    Node* createColumn();
    float getOffset(int number) const; // of its label, above the picker's position
    void onMoved();

    Property range_;
    int number_ = -1;
    VeskDragButton* dragButton_ = nullptr;
    std::map<int, Label*> labels_;
};

} // namespace HalvoGameCommon::DaduviRiri
