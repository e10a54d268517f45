#pragma once

#include <string>
#include <vector>

// An equation of plus and minus with a "?" somewhere: "12 - ? = 5".
struct QuickFact {
    explicit QuickFact(const std::string& text); // all else in it only parts the numbers

    std::vector<std::string> tokens; // numbers, "+", "-", "=" and "?"
    int answer = 0;
};
