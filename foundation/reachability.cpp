#include "foundation/reachability.h"

#include "host/host.h"

bool Reachability::isOnline()
{
    return Host::getInstance()->isOnline();
}
