/*
 * Passes on the ids of Host; without a device id, each call makes another.
 */
#include "foundation/uuid_generator.h"

#include "host/host.h"

std::string UUIDGenerator::randomUUID()
{
    return Host::getInstance()->getRandomUUID();
}

std::string UUIDGenerator::getDeviceID()
{
    std::string id = Host::getInstance()->getDeviceID();
    return id.empty() ? randomUUID() : id;
}
