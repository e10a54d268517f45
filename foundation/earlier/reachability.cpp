#include "foundation/earlier/reachability.h"

#include "host/host.h"

bool Reachability::isOnline()
{
    return Host::getInstance()->isOnline();
}
