#pragma once

#include <vector>

#include "engine/engine.h"
#include "engine/widgets/widget.h"

class ThinkingRecommendedGameIcon;
class ThinkingScrollView;
class VeskGameInfoCC;

// A strip of up to five games that start at a tap, the unfinished ones first.
class ThinkingRecommendedView : public Widget
{
public:
    using Widget::init;
    bool init(std::vector<VeskGameInfoCC*> games);
    void refresh();
    ThinkingScrollView* getStrip() const { return strip_; }

private:
    void startGame(VeskGameInfoCC* game, int level);

    ThinkingScrollView* strip_ = nullptr;
    std::vector<ThinkingRecommendedGameIcon*> tiles_;
    bool tapEnabled_ = true;
};
