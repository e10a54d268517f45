#pragma once

// What stands in the running scene under this name lies over all popups. From the moment that it can be seen, the back
// key is its own: it is a VeskLayerModal.
inline constexpr char kCoverName[] = "cover";
