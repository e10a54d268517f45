#pragma once

#include <functional>

#include "engine/engine.h"

class UserInfoCC;

// The three panes of the my-info scene. `advanced` tells of challenges in place of the daily plan
// and the missions.
namespace myinfo
{

Node* createAdventurePane(const UserInfoCC* child, bool advanced);
Node* createHistoryPane(const UserInfoCC* child, bool advanced);
Node* createSettingsPane(const UserInfoCC* child, std::function<void()> fontChanged);

} // namespace myinfo
