#pragma once

#include <string>
#include <vector>

#include "engine/engine.h"

class VeskPopupViewCC;

namespace engine
{
class Skeleton;
}

namespace Monster
{

// Badges of the AI practice or trophies of the brain-power games: all that their tabs differ in.
struct AwardKind {
    struct Award {
        std::string name;
        bool earned = false, isNew = false; // new: earned, but never opened
    };

    int tab;
    std::string pictures; // how the paths of its pictures begin
    std::string menuKey, titleKey, subtitleKey;
    std::vector<Award> (*getAll)();
    Skeleton* (*createFigure)(const Award& award); // for a cell
    VeskPopupViewCC* (*createPopup)(Node* parent, const std::string& name);

    bool hasNew() const;
    std::string getPicture(const std::string& name) const { return pictures + name + ".png"; }

    static const AwardKind& badges();
    static const AwardKind& trophies();
};

} // namespace Monster
