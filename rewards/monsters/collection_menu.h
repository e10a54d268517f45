#pragma once

#include <functional>
#include <string>

#include "engine/engine.h"

namespace Monster
{

struct AwardKind;
struct MonsterStatusList;

// The collection's tabs, down its left side: each group of monsters with a bar of how many are
// caught, then badges and trophies with a bar that lights up while one is new.
class CollectionMenu : public Node
{
public:
    void drawTabs(const MonsterStatusList& list, int selectedTab);
    static float getHeightOf(int tab);

    std::function<void(int tab)> onTap;

private:
    Node* addItem(int tab, const std::string& picture, const std::string& title, float touchHeight);
    void addGroup(const MonsterStatusList& list, int group);
    void addAwards(const AwardKind& kind);

    int selected_ = 0;
};

} // namespace Monster
