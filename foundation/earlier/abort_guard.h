#pragma once

#include <functional>

// 1 when the function aborted, 0 when it came back. What it held is lost then, so this is
// for foreign code at the end of its use. One call at a time.
int try_and_catch_abort(const std::function<void()>& function);
