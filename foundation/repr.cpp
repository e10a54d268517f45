#include "foundation/repr.h"

#include "foundation/vesk_util.h"

namespace veskschool
{

std::string repr(bool value)
{
    return value ? "bool(true)" : "bool(false)";
}

std::string repr(float value)
{
    return "float(" + VeskUtil::dtos(double(value)) + ")";
}

std::string repr(const std::string& value)
{
    return "std::string(" + value + ")";
}

std::string repr(Vec2 value)
{
    return "engine::Vec2(x: " + VeskUtil::dtos(double(value.x)) + ", y: " + VeskUtil::dtos(double(value.y)) + ")";
}

std::string repr(Size value)
{
    return "engine::Size(width: " + VeskUtil::dtos(double(value.width)) +
           ", height: " + VeskUtil::dtos(double(value.height)) + ")";
}

std::string repr(const Rect& value)
{
    return "engine::Rect(origin: " + repr(value.origin) + ", size: " + repr(value.size) + ")";
}

std::string repr(Color value)
{
    return "engine::Color(r: " + std::to_string(value.r) + ", g: " + std::to_string(value.g) +
           ", b: " + std::to_string(value.b) + ", a: " + std::to_string(value.a) + ")";
}

std::string repr(const Touch& value)
{
    return "engine::Touch(id: " + std::to_string(value.getId()) + ", startPoint: " + repr(value.getStartLocation()) +
           ", point: " + repr(value.getLocation()) + ", prevPoint: " + repr(value.getPreviousLocation()) + ")";
}

} // namespace veskschool
