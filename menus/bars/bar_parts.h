#pragma once

#include <functional>
#include <string>

#include "engine/engine.h"

// What the bars above the menus have in common.
namespace bar
{

inline constexpr Color kYellow{249, 199, 23}, kYellowLine{173, 110, 16}, kBlue{22, 120, 188}, kBlueLine{13, 81, 127};
inline constexpr Color kPill{255, 212, 89}, kGold{255, 204, 36};

Node* createBackButton(std::function<void()> pressed);
Node* createUserIcon(std::function<void()> pressed);
Node* createParentsButton(const std::string& title, std::function<void()> pressed);
Node* createTimer(std::function<std::string()> getTime); // asks once a second
Sprite* createBadge(const std::string& text);            // of a school

// The parental gate over the asker's screen, and behind it the parents' area.
void openParentsArea(Node* asker);

// Brings HistoryManager's serverHistory up to date for that child, or tells that there is no
// connection. Nothing follows once the asker has left the stage.
void fetchHistory(Node* asker, const std::string& userId, std::function<void(bool succeeded)> done);

} // namespace bar
