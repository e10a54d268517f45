#pragma once

#include <string>

namespace engine
{

// What a page says, without its tags: a line for each paragraph, item or cell. A very long one is cut.
std::string readPageText(const std::string& html);

} // namespace engine
