/*
 * Puts the place in front of the message, so whoever catches it can show what() as it stands.
 */
#pragma once

#include <stdexcept>
#include <string>

namespace art
{

class RecipeMistake : public std::runtime_error
{
public:
    RecipeMistake(const std::string& place, const std::string& what) : std::runtime_error(place + ": " + what) {}
};

} // namespace art
