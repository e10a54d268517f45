#pragma once

#include "gamekit/dragging/draggable.h"

namespace FishTank
{

// A number or a sign: small in the tray, large under the finger and flat in its slot.
class EquationCard : public HalvoGameCommon::Draggable
{
public:
    enum class Face { small, held, placed };

    static EquationCard* create(const std::string& text, Face face) { return make<EquationCard>(text, face); }
    bool init(const std::string& text, Face face);

    const std::string& getText() const { return text_; }
    bool isInTray() const { return face_ == Face::small; }

    void lift();
    void settleAt(Vec2 slot);
    void goHome();

    Vec2 home;

private:
    void show(Face face);

    std::string text_;
    Face face_ = Face::small;
    Sprite* picture_ = nullptr;
    Label* label_ = nullptr;
};

} // namespace FishTank
