#pragma once

#include <string>

namespace localserver
{

std::string makeId(); // that nobody can guess: an id is all that a request has to show

std::string hashPassword(const std::string& password); // with a salt of its own
bool isPassword(const std::string& password, const std::string& hash);

} // namespace localserver
