#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/engine.h"

namespace HalvoGameCommon::StackedOperation
{

constexpr float kCell = 236, kSmallCell = 166; // a digit's; one that is carried or borrowed

enum class BoxColor { yellow, pink, green, purple };
enum class BoxState { hidden, filled, focused, glowing, pale };

BoxColor getColumnColor(int column); // of the ones, tens and hundreds

// A row of square cells with a digit in each, or with `single` one cell for all of them.
class StackedOperationBox : public Node
{
public:
    struct ColorInfo {
        Color background, border, separator, pale;
    };
    static constexpr Color kInk{19, 56, 88};

    static StackedOperationBox* create(const std::string& number, BoxColor color, bool single);
    bool init(const std::string& number, BoxColor color, bool single);

    void setBoxState(BoxState state);
    void setBoxColor(BoxColor color);
    const ColorInfo& getColors() const;
    void setPulsing(bool on);
    void setDashLineVisible(bool visible);

    void setDigits(const std::string& digits); // from the left; the other cells stay empty
    std::string getShownDigits() const;
    void setLabelVisible(bool visible, int opacity = 255);
    void setTextColor(Color color);
    void popDigits();

    // Of a box with one cell. The second keeps its middle and its content size.
    void setBoxSize(float cell);
    void scaleAnimation(float cell, float duration);
    void appendZeros(int count, std::function<void()> done); // it grows to the right

private:
    NineSlice* addFrame(const std::string& picture, float margin);
    Label* addDigit(const std::string& text, Size box = {});

    BoxColor color_ = BoxColor::yellow;
    NineSlice *background_ = nullptr, *border_ = nullptr, *focusFrame_ = nullptr, *glow_ = nullptr;
    std::vector<Label*> labels_; // from the left, each in a holder that is moved and scaled
    std::vector<Node*> separators_;
};

} // namespace HalvoGameCommon::StackedOperation
