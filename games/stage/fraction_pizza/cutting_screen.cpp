/*
 * Lays out the pizza screen and leads it from the order through cutting to serving. init builds
 * all with the buttons disabled; start_game sets the callbacks, then shows the order bubble and
 * the lines to cut. The end of cutting calls startDragging, where a PizzaServer reports the pieces
 * on the plate and at last enables the check button, which calls served.
 */
#include "games/stage/fraction_pizza/cutting_screen.h"

namespace HalvoGameCommon::FractionPizza
{

// From the middle of the lower edge.
static constexpr Vec2 kHands{-434, 1035}, kPlate{-434, 723}, kBubbleTop{-706, 1424}, kGuest{-294, 1092};
static constexpr Vec2 kResetTop{914, 276}; // clear of the arrow at a square pizza's corner
// Indexed by the shape's numeric value, so the entries must keep the order of that enum.
static constexpr Vec2 kBoards[] = {{542, 588}, {546, 586}, {547, 573}},
                      kPizzas[] = {{542, 716}, {546, 718}, {547, 712}}; // by shape
// On the plate.
static constexpr Vec2 kCheckTop{957, 235}, kPlacedFromTopLeft{94, -161.5f};
static constexpr float kBubbleBarY = 138, kFractionSize = 100, kPressedScale = 0.9f;
static constexpr Color kDimmed{165, 165, 165}, kNotYet{219, 27, 0}, kPlacedColor{88, 18, 7}, kBorderColor{196, 140, 96};
// The cutter and later the server share the top layer, above the pizza they work on.
enum { kPlateZ = 1, kHandsZ, kBubbleZ, kResetZ, kPizzaZ, kOverThePizzaZ };

bool CuttingScreen::init(const Problem& problem, Size size)
{
    // Stored before the two areas are built, since both read it, as do the callbacks of
    // startDragging.
    problem_ = problem;
    setContentSize(size);
    createQuestionArea();
    createCuttingArea();
    return true;
}

void CuttingScreen::createQuestionArea()
{
    Vec2 base(getMiddle(this).x, 0);
    addPicture(this, "guest.png", base + kGuest, anchor::bottom);
    hands_ = addPicture(this, "hands.png", base + kHands, anchor::bottom, kHandsZ);
    plate_ = addPicture(this, "question_area.png", base + kPlate, anchor::middle, kPlateZ);
    outline_ = addPicture(plate_, std::string("outline_") + getShapeName(problem_.shape) + ".png",
                          getMiddle(plate_) - Vec2(0, 5));
    // Dimmed while the pizza is being cut; startDragging tints them back to white.
    for (Node* node : {hands_, plate_, outline_}) node->setColor(kDimmed);
    // The offset counts from the plate's upper left corner, so its negative y leads down: on a
    // plate 400 high the label is at 238.5.
    placed_ = place(plate_, make<FractionLabel>(kFractionSize),
                    Vec2(0, plate_->getContentSize().height) + kPlacedFromTopLeft);
    placed_->setVisible(false);

    talkBubble_ = addPicture(this, "number_talkbox_01.png", base + kBubbleTop, anchor::top, kBubbleZ);
    talkBubble_->setVisible(false);
    wanted_ = place(talkBubble_, make<FractionLabel>(kFractionSize), {getMiddle(talkBubble_).x, kBubbleBarY});
    wanted_->show(problem_.numerator, problem_.denominator, Color::black);
}

void CuttingScreen::createCuttingArea()
{
    Vec2 base(getMiddle(this).x, 0);
    size_t shape = size_t(problem_.shape);
    addPicture(this, std::string("cutting_area_") + getShapeName(problem_.shape) + ".png", base + kBoards[shape]);
    pizza_ = place(this, make<Pizza>(problem_, PizzaCuts(problem_.shape, problem_.denominator)), base + kPizzas[shape],
                   anchor::middle, kPizzaZ);
    // Needs the finished pizza and takes the same position, so the two lie on top of each other.
    cutter_ = place(this, make<PizzaCutter>(pizza_), pizza_->getPosition(), anchor::middle, kOverThePizzaZ);

    // The name picks the pictures and also names the node. There is no pressed picture; the button
    // shrinks to 0.9 instead.
    auto createButton = [](const std::string& name) {
        auto* button =
            StageButton::create({"icon_" + name + "_on.png", "", "icon_" + name + "_off.png", kPressedScale});
        button->setName(name);
        button->setButtonEnabled(false);
        return button;
    };
    checkButton_ = place(plate_, createButton("check"), kCheckTop, anchor::top);
    resetButton_ = place(this, createButton("restart"), base + kResetTop, anchor::top, kResetZ);
}

void CuttingScreen::start_game(float delay, std::function<void()> served)
{
    resetButton_->onClick = [this] {
        cutter_->resetCutting();
        playEffect("button_reset_click.mp3");
    };
    // Holds its own copy of the callback, because the press comes long after start_game has
    // returned.
    checkButton_->onClick = [this, served] {
        // Disabled first, so a second tap can't serve twice.
        checkButton_->setButtonEnabled(false);
        served();
    };
    // The cutter decides when there is something to reset, and the button follows it.
    cutter_->onCanReset = [this](bool can) { resetButton_->setButtonEnabled(can); };
    cutter_->onFinished = [this] { startDragging(); };

    runAfter(this, delay, [this] {
        talkBubble_->setVisible(true);
        talkBubble_->setScale(0.5f);
        talkBubble_->runAction(popBigger(0.1f, 0.1f));
        playEffect("text_bubble_display.mp3");
    });
    // Comes 0.7 seconds after the bubble, so the order is seen before cutting begins.
    runAfter(this, delay + 0.7f, [this] { cutter_->showCuttableLines(); });
}

void CuttingScreen::startDragging()
{
    for (Node* node : {hands_, plate_, outline_}) node->runAction(act::tintTo(0.1f, Color::white));
    pizza_->makeAreaLines(outline_, kBorderColor);
    // Made just now, because the pieces to drag exist once the cutting is done. The numerator
    // tells it how many are wanted.
    auto* server = place(this, make<PizzaServer>(pizza_, outline_, problem_.numerator), pizza_->getPosition(),
                         anchor::middle, kOverThePizzaZ);
    // For an order of 3/4, one piece shows 1/4 on the plate and colours the order with kNotYet; at
    // three pieces it turns black. Each report sets the colour anew, so it follows the count both
    // ways.
    server->onPlaced = [this](int count) {
        placed_->setVisible(true);
        placed_->show(count, problem_.denominator, kPlacedColor);
        wanted_->show(problem_.numerator, problem_.denominator, count == problem_.numerator ? Color::black : kNotYet);
    };
    server->onFinished = [this] { checkButton_->setButtonEnabled(true); };
}

} // namespace HalvoGameCommon::FractionPizza
