#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/widgets/scroll_view.h"

class VeskPushButton;

// Children or classes to choose from, in rows that hang from the top and scroll when they are many.
class ChooserGrid : public ScrollView
{
public:
    struct Cells {
        int columns = 2;
        Vec2 first;     // the first one's corner: from the left edge, and down from the top
        Size pitch;     // from one to the next
        float foot = 0; // added below the last row's pitch
    };

    // Each item's top left corner goes to its cell's.
    static ChooserGrid* create(Size size, const Cells& cells, const std::vector<Node*>& items);
    using ScrollView::init;
    bool init(Size size, const Cells& cells, const std::vector<Node*>& items);

    void addFromTop(Node* node, Vec2 place); // a heading; y goes down

    // The wide button of a name, which is shown as it was typed. The current one is filled.
    // `large`: for phones. A drag that begins on it scrolls the grid.
    static VeskPushButton* createButton(const std::string& name, float width, bool large, bool current,
                                        std::function<void()> whenTapped);
    static Sprite* createCheckMark(bool large);
};
