#pragma once

#include "gamekit/figures/editor_figure.h"
#include "games/arithmetic/number_balance/equations.h"

namespace HalvoGameCommon::RazozaridIvuvevuve
{

// The beam with its two plates, which stay level, and the shelf in front of it.
class Scale : public EditorFigure
{
public:
    enum class Lean { left, level, right }; // the side that is down

    static Scale* create() { return make<Scale>(); }
    using EditorFigure::init;
    bool init() override;

    Vec2 getPlace(size_t place) const; // in the world
    float getShelfHeight() const;

    void leanTo(Lean lean); // it only wobbles where it leans so already
    void wobble();
    void setLastLoaded(Plate plate) { lastLoaded_ = plate; }
    void holdLevel(bool on); // for a look at the answer
    bool isTilting() const { return isTilting_; }
    bool isMoving() const;

    void blinkSums(const Tokens& tokens);
    void hideSums();
    void showEqualSign(bool visible);

    void keepPlatesLevel();

private:
    Node* beam_ = nullptr;
    std::array<Node*, 2> plates_{};
    std::array<Label*, 2> sums_{};
    Lean lean_ = Lean::level;
    Plate lastLoaded_ = Plate::right;
    bool isTilting_ = false;
};

} // namespace HalvoGameCommon::RazozaridIvuvevuve
