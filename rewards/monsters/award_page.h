#pragma once

#include <functional>
#include <string>
#include <vector>

#include "rewards/monsters/awards.h"

namespace engine
{
class ScrollView;
}

namespace Monster
{

// All badges or all trophies, on a page that slides over the right side of the collection.
class AwardPage : public Node
{
public:
    using Chosen = std::function<void(const std::string& name)>;

    // Its tail points at the menu, at the height `menuY`.
    bool init(const AwardKind& kind, float menuY, Chosen chosen);
    using Node::init;

    void show(bool slideIn); // with the first new award in sight, or else the first one earned
    void hide();             // and removes itself
    void markSeen(const std::string& name);

private:
    void addTitle(Node* sheet);
    Size addCells(Node* sheet); // what they cover, from the top left
    Node* createCell(const AwardKind::Award& award);
    void scrollToRow(int row, int rows);

    const AwardKind* kind_ = nullptr;
    std::vector<AwardKind::Award> awards_;
    Chosen chosen_;
    ScrollView* scroll_ = nullptr;
    Node* sheet_ = nullptr;
    int cellsPerRow_ = 1;
};

} // namespace Monster
