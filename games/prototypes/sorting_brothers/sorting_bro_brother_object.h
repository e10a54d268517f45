#pragma once

#include "gamekit/figures/editor_figure.h"
#include "games/prototypes/sorting_brothers/sorting_bro_problem_bank.h"

namespace SortingBrothers
{

// He sits in his box; his balloon shows what he wants, and how many more.
class SortingBroBrotherObject : public HalvoGameCommon::EditorFigure
{
public:
    static SortingBroBrotherObject* create(int place, const Wish& wish, int needed)
    {
        return make<SortingBroBrotherObject>(place, wish, needed);
    }
    using Node::init;
    bool init(int place, const Wish& wish, int needed);

    const Thing& getWish() const { return wish_; }
    bool isDone() const { return needed_ == 0; }
    Node* getArea() const { return getPart("layoutArea"); } // a drop in it is meant for him

    void take(Node* picture);
    void refuse();

private:
    Thing wish_;
    int needed_ = 0;
    Label* label_ = nullptr;
};

} // namespace SortingBrothers
