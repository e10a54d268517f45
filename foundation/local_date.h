#pragma once

#include <string>

// The local day of a UTC time stamp, as the app's language writes it: "2024.03.05" in Chinese,
// Japanese and Korean, else "05.03.2024". "" for "".
std::string formatLocalDate(const std::string& timestamp, char separator);
