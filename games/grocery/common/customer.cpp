#include "games/grocery/common/customer.h"

#include "games/grocery/common/resources.h"

namespace Grocery
{

bool Customer::init()
{
    animal_ = pick(std::vector<Animal>{{"alligator", {-180, -180}, 25},
                                       {"hedgehog", {-30, -80}, 160},
                                       {"pig", {0, -120}, 180},
                                       {"raccoon", {-30, -80}, 130}});
    setLocalZOrder(kCustomerZ);
    show(Face::normal);
    return true;
}

void Customer::show(Face face)
{
    const char* ending = face == Face::success ? "_success.png" : face == Face::fail ? "_fail.png" : ".png";
    setTexture(kArtFolder + "WG_" + animal_.name + ending);
}

} // namespace Grocery
