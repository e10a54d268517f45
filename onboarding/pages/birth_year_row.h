#pragma once

#include <functional>
#include <string>

#include "engine/scene/node.h"

namespace Onboarding201910
{

// Four places for the digits of a year, from its origin to the right.
class BirthYearRow : public Node
{
public:
    static BirthYearRow* create(std::function<void(int year)> whenComplete);
    bool init(std::function<void(int year)> whenComplete);

    void type(char digit);
    void erase(); // the last digit

private:
    void redraw();

    std::function<void(int)> whenComplete_;
    std::string digits_;
};

} // namespace Onboarding201910
