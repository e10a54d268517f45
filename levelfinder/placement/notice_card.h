#pragma once

#include <functional>
#include <string>

#include "engine/engine.h"

namespace LevelFinder
{

inline constexpr int kDimBehindCard = 216;

// What stands on the cards before and after the placement test.
struct Notice {
    std::string picture, title, body;
    float bodyGap; // below the title
    std::string button;
    std::function<void()> pressed; // once
};

Node* createNoticeCard(const Notice& notice);

} // namespace LevelFinder
