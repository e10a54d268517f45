#pragma once

#include <string>

namespace WordToEquation
{

inline std::string getProblemPath(const std::string& name)
{
    return "WordToEquation/" + name;
}

inline std::string getImagePath(const std::string& name)
{
    return getProblemPath("image/" + name);
}

} // namespace WordToEquation
