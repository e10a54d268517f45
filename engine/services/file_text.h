#pragma once

#include <memory>
#include <string>
#include <vector>

namespace engine
{

// A file's content in pieces, which who hands it over may keep.
using FileText = std::vector<std::shared_ptr<const std::string>>;

inline FileText makeFileText(std::string text)
{
    return {std::make_shared<const std::string>(std::move(text))};
}

} // namespace engine
