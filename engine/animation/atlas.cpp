/*
 * Reads an atlas from JSON text, checking each region before it is stored.
 */
#include "engine/animation/atlas.h"

#include "engine/animation/json_reader.h"

namespace engine
{

Atlas Atlas::parse(const std::string& text)
{
    auto root = json::parse(text);
    Atlas atlas;
    atlas.page = json::text(root, "page");
    for (const auto& [name, box] : json::members(json::object(root, "regions"))) {
        // Turns false at the first entry that is no number, so GetFloat() below is reached with
        // four numbers only.
        bool numbers = box.IsArray() && box.Size() == 4;
        for (int i = 0; numbers && i < 4; ++i) numbers = box[i].IsNumber();
        if (!numbers)
            throw json::Error(std::string("region \"") + name.GetString() + "\" must be [x, y, width, height]");
        atlas.regions[name.GetString()] =
            Rect(box[0].GetFloat(), box[1].GetFloat(), box[2].GetFloat(), box[3].GetFloat());
    }
    return atlas;
}

} // namespace engine
