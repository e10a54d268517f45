#pragma once

#include "gamekit/input/number_keypad.h"

namespace LevelFinder
{

// The keypad of the placement test. A cursor stands in its display until something is typed.
class LFNumberPad : public HalvoGameCommon::NumberKeypad
{
public:
    static LFNumberPad* create(Size size) { return make<LFNumberPad>(size); }
    using NumberKeypad::init;
    bool init(Size size);
    void clear() override;

protected:
    void playKeySound(int key) override;

private:
    Node* cursor_ = nullptr;
};

} // namespace LevelFinder
