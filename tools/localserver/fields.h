#pragma once

#include <json/value.h>
#include <string>

#include "tools/localserver/refusal.h"

// Members of what the app has sent. A missing one is empty; one of another kind fails the request.
namespace localserver
{

inline const Json::Value& getMember(const Json::Value& object, const std::string& name,
                                    bool (Json::Value::*isKind)() const)
{
    require(object.isObject() || object.isNull());
    const Json::Value& member = object[name];
    require(member.isNull() || (member.*isKind)());
    return member;
}

inline std::string getText(const Json::Value& object, const std::string& name)
{
    return getMember(object, name, &Json::Value::isString).asString();
}

inline int getInt(const Json::Value& object, const std::string& name)
{
    return getMember(object, name, &Json::Value::isInt).asInt();
}

inline double getNumber(const Json::Value& object, const std::string& name)
{
    return getMember(object, name, &Json::Value::isNumeric).asDouble();
}

inline const Json::Value& getObject(const Json::Value& object, const std::string& name)
{
    return getMember(object, name, &Json::Value::isObject);
}

inline const Json::Value& getArray(const Json::Value& object, const std::string& name)
{
    return getMember(object, name, &Json::Value::isArray);
}

inline std::vector<std::string> getTexts(const Json::Value& object, const std::string& name)
{
    std::vector<std::string> texts;
    for (const Json::Value& element : getArray(object, name)) {
        require(element.isString());
        texts.push_back(element.asString());
    }
    return texts;
}

} // namespace localserver
