/*
 * Deletes objects when their count reaches 0, and holds autoreleased ones in one pool until the
 * frame loop drains it.
 */
#include "engine/base/object.h"

#include <vector>

namespace engine
{

static std::vector<Object*>& pool()
{
    static std::vector<Object*> objects;
    return objects;
}

void Object::release()
{
    if (--count_ == 0) delete this;
}

void Object::autorelease()
{
    pool().push_back(this);
}

void Object::releaseAutoreleased()
{
    // Destructors may hand in more.
    while (!pool().empty()) {
        // Swapping first keeps the loop valid: a destructor that autoreleases grows the pool, not
        // the vector being walked.
        std::vector<Object*> objects;
        objects.swap(pool());
        for (Object* object : objects) object->release();
    }
}

} // namespace engine
