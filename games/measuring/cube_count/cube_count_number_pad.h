#pragma once

#include "gamekit/input/number_keypad.h"

namespace HalvoGameCommon::CubeCount
{

// Takes two digits, and shows the question while there are none. It starts disabled.
class CubeCountNumberPad : public NumberKeypad
{
public:
    static CubeCountNumberPad* create() { return make<CubeCountNumberPad>(); }
    bool init() override;
    void clearAnswerLabel() override;

    std::function<void(const std::string& entry)> onSubmit;

private:
    void addQuestion();
    void playKeySound(int key) override;

    Node* question_ = nullptr;
};

} // namespace HalvoGameCommon::CubeCount
