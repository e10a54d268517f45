#pragma once

#include <string>

// A monster of the collection, and the quiz that catches it.
class MonsterInformationCC
{
public:
    std::string monsterId, variationId, gameName;
    int level = 1;
};
