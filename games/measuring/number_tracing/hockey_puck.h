#pragma once

#include "gamekit/buttons/vesk_button_cc.h"

namespace HalvoGameCommon::Tracing
{

// A puck to count. The first tap gives it its number.
class HockeyPuck : public VeskButtonCC
{
public:
    static HockeyPuck* create();

    void count(int number);
    bool isCounted() const { return number_ > 0; }
    void sayNumber() const;

    bool pressable = true;

protected:
    void onPressStateChangedToNormal() override;
    void onPressStateChangedToPressed() override;

private:
    int number_ = 0;
    Node* pressShade_ = nullptr;
};

} // namespace HalvoGameCommon::Tracing
