#pragma once

#include <string>

namespace MissingNumber
{

inline const std::string kImages = "MissingNumber/";

} // namespace MissingNumber
