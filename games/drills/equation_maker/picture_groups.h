#pragma once

#include "engine/engine.h"
#include "games/drills/equation_maker/equation_problems.h"

namespace HalvoGameCommon::EquationMaker
{

// A sum's two heaps, or the things of a difference, around its origin. They pop up one by one, and then those that
// are taken away are used up.
class PictureGroups : public Node
{
public:
    static PictureGroups* create(const Problem& problem) { return make<PictureGroups>(problem); }
    bool init(const Problem& problem);

private:
    void addSum(const Problem& problem);
    void addDifference(const Problem& problem);
    void addRow(const std::string& path, int count, Vec2 first, float step);
    void addTen(const std::string& path, float x, Size cell);

    float time_ = 1; // when the next picture pops up
    std::vector<Sprite*> pictures_;
};

} // namespace HalvoGameCommon::EquationMaker
