#pragma once

#include <initializer_list>
#include <string>

// What can be told of an address or a password without the server. Each check gives the key of
// the text that says what is wrong, or "".
std::string checkEmail(const std::string& address);
std::string checkEmailRepeat(const std::string& address, const std::string& repeat);
std::string checkPassword(const std::string& password);
std::string checkPasswordRepeat(const std::string& password, const std::string& repeat);

// Alerts the first fault:
//     if (!passesChecks({checkEmail(address), checkPassword(password)})) return;
bool passesChecks(std::initializer_list<std::string> faults);

// For a new phone account, whose parent signs in by code and never sees it.
std::string generatePassword();
