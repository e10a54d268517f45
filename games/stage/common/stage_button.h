#pragma once

#include <functional>
#include <string>

#include "engine/engine.h"

namespace HalvoGameCommon::StageKit
{

// Pictures of the game's "ui" folder. A look without one shows the normal picture.
struct ButtonLooks {
    std::string normal, pressed = {}, disabled = {};
    float pressedScale = 1;
};

// A button that is down just while the finger is on it: sliding off lets it up, sliding back presses it again.
class StageButton : public Node
{
public:
    static StageButton* create(ButtonLooks looks) { return make<StageButton>(std::move(looks)); }
    bool init(ButtonLooks looks);

    void setLooks(ButtonLooks looks);
    void setButtonEnabled(bool enabled); // a finger that holds it is forgotten
    bool isButtonEnabled() const { return state_ != State::disabled; }
    Node* getFace() const { return face_; } // what is added to it shrinks with a press

    std::function<void()> onDown, onUp, onClick;

private:
    enum class State { disabled, normal, down, outside };

    bool isUnder(const Touch* touch) const;
    bool press(Touch* touch);
    void slide(Touch* touch);
    void lift(Touch* touch, bool clicks);
    void show(State state);

    ButtonLooks looks_;
    Sprite* face_ = nullptr;
    State state_ = State::normal;
    int finger_ = 0;
};

} // namespace HalvoGameCommon::StageKit
