#pragma once

#include "menus/progress_indicator_cc.h"

// A gauge that covers the share of the problems that have been begun. It never shrinks.
class leveltest_ProgressIndicator : public ProgressIndicatorCC
{
public:
    bool init() override;
    void setGameState(VeskGameStateCC* state) override;
    using ProgressIndicatorCC::update;
    void update() override;

private:
    Node* gauge_ = nullptr;
};
