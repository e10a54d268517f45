#pragma once

#include <string>

#include "menus/progress_indicator_cc.h"

// A star that flies to the current problem's ball in the title bar and loses sparks on its
// way. Goes when it is over.
class SuccessFlight : public Node
{
public:
    struct Look {
        std::string star;
        float scale = 1;
        bool spins = true;
        std::string flash;               // where it arrives; "": none
        std::string sparks, sparkEnding; // pictures 1 to `sparkKinds` are called so
        int sparkKinds = 1;
    };

    static SuccessFlight* create(const Look& look, int sparks, Vec2 target, ProgressIndicatorCC* progress);
    bool init(const Look& look, int sparks, Vec2 target, ProgressIndicatorCC* progress);

private:
    void addSpark(const std::string& picture, float delay);
    void fly(Vec2 target, bool spins);
    void arrive();

    Sprite *star_ = nullptr, *flash_ = nullptr;
    Ref<ProgressIndicatorCC> progress_;
};
