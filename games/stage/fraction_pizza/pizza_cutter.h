#pragma once

#include "games/stage/common/stage_spine.h"
#include "games/stage/fraction_pizza/cutting_arrow.h"
#include "games/stage/fraction_pizza/pizza.h"

namespace HalvoGameCommon::FractionPizza
{

// Offers the arrows of a pizza's lines, turn by turn, until it lies in equal pieces. It stands where the pizza does.
class PizzaCutter : public Node
{
public:
    bool init(Pizza* pizza);
    void showCuttableLines();
    void resetCutting();

    std::function<void(bool)> onCanReset;
    std::function<void()> onFinished;

private:
    // The cutter runs along the x axis of its skeleton, or along the y axis for strips.
    struct Stroke {
        std::string animation;
        Vec2 position;
        float rotation = 0;
    };

    void addArrows(int line);
    void addArrow(int line, Vec2 from, Vec2 to, float angle, Stroke stroke);
    void removeArrows();
    void offer();
    void cut(int line, const Stroke& stroke);
    void checkHaveAnswer();

    Pizza* pizza_ = nullptr;
    PizzaCuts uncut_;
    std::vector<CuttingArrow*> arrows_;
    StageSpine* wheel_ = nullptr;
};

} // namespace HalvoGameCommon::FractionPizza
