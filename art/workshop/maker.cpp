/*
 * Holds the one list of makers, created at the first call so that static Registered objects can
 * add to it in whatever order they are initialised.
 */
#include "art/workshop/maker.h"

namespace art
{

std::vector<std::unique_ptr<Maker>>& allMakers()
{
    static std::vector<std::unique_ptr<Maker>> makers;
    return makers;
}

} // namespace art
