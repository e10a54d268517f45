#pragma once

#include "games/stage/fraction_pizza/pizza_piece.h"

namespace HalvoGameCommon::FractionPizza
{

// The pieces of a pizza, a little apart. The node's position is its middle.
class Pizza : public Node
{
public:
    bool init(const Problem& problem, const PizzaCuts& cuts);
    void show(const PizzaCuts& cuts);

    const PizzaCuts& getCuts() const { return cuts_; }
    const std::vector<PizzaPiece*>& getPieces() const { return pieces_; }
    float getLineX(int line) const; // of a rectangle
    // Draws the borders between its pieces around the middle of another node.
    void makeAreaLines(Node* area, Color color) const;

private:
    void arrange();

    Ref<Image> whole_;
    PizzaCuts cuts_;
    std::vector<PizzaPiece*> pieces_;
    Node* firstCut_ = nullptr;
};

} // namespace HalvoGameCommon::FractionPizza
