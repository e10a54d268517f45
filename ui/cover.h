#pragma once

// What stands in the running scene under this name lies over its screen and takes touches and the back key: it is a
// VeskLayerModal.
inline constexpr char kCoverName[] = "cover";
