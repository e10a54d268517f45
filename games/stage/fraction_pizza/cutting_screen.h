#pragma once

#include "games/stage/common/stage_button.h"
#include "games/stage/fraction_pizza/pizza_cutter.h"
#include "games/stage/fraction_pizza/pizza_server.h"

namespace HalvoGameCommon::FractionPizza
{

// A guest holds out a plate and asks for a fraction. The child cuts the pizza and serves that much.
class CuttingScreen : public Node
{
public:
    bool init(const Problem& problem, Size size);
    void start_game(float delay, std::function<void()> served);

    const Pizza* getPizza() const { return pizza_; }

private:
    void createQuestionArea();
    void createCuttingArea();
    void startDragging();

    Problem problem_;
    Sprite *hands_ = nullptr, *plate_ = nullptr, *outline_ = nullptr, *talkBubble_ = nullptr;
    FractionLabel *wanted_ = nullptr, *placed_ = nullptr;
    Pizza* pizza_ = nullptr;
    PizzaCutter* cutter_ = nullptr;
    StageButton *checkButton_ = nullptr, *resetButton_ = nullptr;
};

} // namespace HalvoGameCommon::FractionPizza
