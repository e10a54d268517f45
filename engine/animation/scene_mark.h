#pragma once

#include <string>

namespace engine
{

// By its id a timeline finds a node again, wherever a copy of it hangs.
class SceneMark
{
public:
    virtual ~SceneMark() = default;

    std::string sceneId;
};

template <class Base>
class Marked : public Base, public SceneMark
{
};

} // namespace engine
