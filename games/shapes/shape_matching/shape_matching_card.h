#pragma once

#include "gamekit/dragging/draggable.h"
#include "games/shapes/shape_matching/card_sets.h"

namespace engine
{
class ParticleSystem;
}

namespace HalvoGameCommon::ShapeMatching
{

// Shows a picture, a name or a count, and shines while it touches its partner.
class ShapeMatchingCard : public Draggable
{
public:
    static constexpr Size defaultSize{480, 630}; // the room that a card is dealt

    static ShapeMatchingCard* create(const CardInfo& info);
    using Draggable::init;
    bool init(const CardInfo& info);

    const std::string& getShape() const { return shape_; }
    bool isLinked() const { return linked_; }
    void setLinked(bool linked);
    void stopParticle();

    ShapeMatchingCard* partner = nullptr;
    bool isFirst = false, isMatched = false;

private:
    void addCount(const std::string& content, const std::string& thing);
    void addName();
    void createShiningParticle();

    std::string shape_;
    bool linked_ = false;
    std::vector<ParticleSystem*> shine_;
};

std::string getShapeName(const std::string& shape); // in the child's language

} // namespace HalvoGameCommon::ShapeMatching
