#pragma once

#include "engine/engine.h"
#include "engine/widgets/widget.h"

class VeskGameInfoCC;

// A recommended game with the level that a tap starts.
class ThinkingRecommendedGameIcon : public Widget
{
public:
    static constexpr Size kSize{480, 464};

    using Widget::init;
    bool init(const VeskGameInfoCC* game);
    void refresh(); // the next stage; of a finished game one at random
    int getLevel() const { return level_; }

private:
    const VeskGameInfoCC* game_ = nullptr;
    int level_ = 1;
    Node* badge_ = nullptr;
};
