#pragma once

// From the first tap of two to the second, at most. What comes up or goes away meanwhile isn't what the second one
// means.
inline constexpr float kDoubleTapSeconds = 0.45f;
