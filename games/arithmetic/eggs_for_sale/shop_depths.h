#pragma once

namespace HalvoGameCommon::RedoRozOred
{

// What lies over what in the shop.
enum Depth {
    kWall,
    kCustomer,
    kCounter,
    kQuestion,
    kTray,
    kSelectedArea = 90,
    kDimming = kSelectedArea,
    kLiftedEggs = 101, // and one more for each row
    kOutline = 120,
    kHand,
    kBubble = 999,
    kTopmost
};

} // namespace HalvoGameCommon::RedoRozOred
