#pragma once

#include <functional>
#include <string>
#include <string_view>

namespace engine
{

// Visits the entries in archive order; a name that ends in "/" is a folder. False
// when the bytes are no archive or the visitor says stop.
bool readZip(std::string_view bytes,
             const std::function<bool(const std::string& name, const std::string& content)>& visit);

} // namespace engine
