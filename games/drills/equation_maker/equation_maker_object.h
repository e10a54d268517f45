#pragma once

#include "engine/engine.h"
#include "games/drills/equation_maker/equation_problems.h"

namespace HalvoGameCommon::EquationMaker
{

// A card: an item's number, sign or pictures, on a wooden block unless it is fixed. Anchored at its middle.
class EquationMakerObject : public Node
{
public:
    static constexpr Color kInk{165, 96, 83};

    static EquationMakerObject* create(const Item& item, Layout layout, const std::string& picture);
    bool init(const Item& item, Layout layout, const std::string& picture);
    static std::string getBlockPath(const std::string& name, Layout layout);

    const Item& getItem() const { return item_; }
    void setLoose(bool loose); // it has a side and a shadow until it lies in its slot
    bool isLoose() const { return depth_->isVisible(); }

private:
    Sprite* addPicture(Node* parent, const std::string& path, Vec2 position);
    void addText(Layout layout);
    void setObjectCard(const std::string& picture);
    void setObjectAndNumberCard(const std::string& picture);
    void fillBowl(const std::string& path, Vec2 middle, float height);

    Item item_;
    Node *depth_ = nullptr, *face_ = nullptr; // their origins are the card's middle
};

} // namespace HalvoGameCommon::EquationMaker
