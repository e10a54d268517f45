#include "games/stage/tangram/target_panel.h"

#include "engine/widgets/button.h"

namespace HalvoGameCommon::Tangram
{

namespace
{

struct Control {
    float x, reach; // of its number; from that to its buttons
    int (*read)(const Target&);
    void (*change)(Target&, int step);
};

constexpr Control kControls[] = {
    {150, 80, [](const Target& target) { return int(std::lround(target.corner.x)); },
     [](Target& target, int step) { target.corner.x += float(step); }},
    {430, 80, [](const Target& target) { return int(std::lround(target.corner.y)); },
     [](Target& target, int step) { target.corner.y += float(step); }},
    {690, 60, [](const Target& target) { return target.degree; },
     [](Target& target, int step) { target.degree = (target.degree + 45 * step + 360) % 360; }}};

} // namespace

void addTargetControls(Node* parent, Vec2 left, Tangram_slot* slot, Tangram_piece* piece)
{
    constexpr float kFontSize = 50;
    constexpr int kOverThePieces = 10;
    auto follow = [slot, piece] {
        piece->setPosition(slot->getPosition());
        piece->changePieceDeg(slot->getTarget().degree);
    };
    piece->setSelect(false);
    follow();

    Node* row = addGroup(parent, {}, left, anchor::bottomLeft, kOverThePieces);
    place(row, createGameLabel(std::to_string(slot->getType()) + " : ", kFontSize, Color::white), {});
    for (const Control& control : kControls) {
        int stored = control.read(slot->getTarget());
        Label* number = place(row, createGameLabel(std::to_string(stored), kFontSize, Color::white), {control.x, 0});
        for (int step : {-1, 1}) {
            auto press = [=] {
                Target target = slot->getTarget();
                control.change(target, step);
                slot->setTarget(target);
                follow();
                number->setString(std::to_string(control.read(target)));
                number->setColor(control.read(target) == stored ? Color::white : Color(255, 0, 0));
            };
            place(row, createTextButton(step < 0 ? "−" : "+", kFontSize, press),
                  {control.x + float(step) * control.reach, 0});
        }
    }
}

} // namespace HalvoGameCommon::Tangram
