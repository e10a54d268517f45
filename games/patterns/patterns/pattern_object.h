#pragma once

#include "gamekit/dragging/vesk_drag_button.h"

namespace HalvoGameCommon::Patterns
{

struct Theme;

// A thing, car, doll or flag: in the row, or to be dragged into it.
class PatternObject : public VeskDragButton
{
public:
    struct Look {
        std::string picture;
        int rank = 0; // of a doll or flag, in its row from the smallest number on
    };
    static PatternObject* create(const Theme* theme, const std::string& value, const Look& look);
    static PatternObject* createEngine(const Theme* train);
    using VeskDragButton::init;
    bool init(const Theme* theme, const std::string& value, const Look& look);

    void cheer(); // jumps or shakes, with its own note
    void turnWheels(float seconds, float distance);

    Callback onPlaced, onMissed;

private:
    void addShadow(const std::string& picture);
    void addWheels();
    void placeTitle();
    void lift();
    void putDown();
    void fix();
    void jump();
    void shake();

    const Theme* theme_ = nullptr;
    int rank_ = 0;
    Node* shadow_ = nullptr;
    std::vector<Node*> wheels_;
};

} // namespace HalvoGameCommon::Patterns
