#include "foundation/fields.h"

#include <json/value.h>

namespace fields
{

const Json::Value& get(const Json::Value& object, const std::string& key)
{
    return object.isObject() ? object[key] : Json::Value::nullSingleton();
}

static const Json::Value& getAs(Json::ValueType kind, const Json::Value& object, const std::string& key)
{
    const Json::Value& member = get(object, key);
    return member.isConvertibleTo(kind) ? member : Json::Value::nullSingleton();
}

const Json::Value& getArray(const Json::Value& object, const std::string& key)
{
    return getAs(Json::arrayValue, object, key);
}

std::string getText(const Json::Value& object, const std::string& key)
{
    return getAs(Json::stringValue, object, key).asString();
}

double getNumber(const Json::Value& object, const std::string& key)
{
    return getAs(Json::realValue, object, key).asDouble();
}

int getInt(const Json::Value& object, const std::string& key)
{
    return getAs(Json::intValue, object, key).asInt();
}

bool getFlag(const Json::Value& object, const std::string& key)
{
    return getAs(Json::booleanValue, object, key).asBool();
}

} // namespace fields
