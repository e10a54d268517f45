#pragma once

#include <functional>

// A spinner in the corner of the running scene, which takes no touches meanwhile. The result
// ends that.
std::function<void()> showRequestSpinner();
