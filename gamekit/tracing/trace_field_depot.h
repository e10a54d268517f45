/*
 * Builds the paths of the tracing field's picture, sound and numeral files from one prefix, so
 * they move together when assetPrefix() changes.
 */
#pragma once

#include <string>

namespace HalvoGameCommon
{

// The tracing field's own files.
struct TraceFieldDepot {
    static std::string assetPrefix() { return "main/common/controls/tracefield"; }
    static std::string cursorFilename() { return assetPrefix() + "/tracefield_cursor.png"; }
    static std::string soundForTrace() { return assetPrefix() + "/sound/sfx_pencilloop.mp3"; }
    static std::string glyphForNumber(int number) // 0 to 20
    {
        // 7 gives number_7.json in that folder; the range is not checked here.
        return assetPrefix() + "/glyphs/number/number_" + std::to_string(number) + ".json";
    }
    static constexpr float cursorMaxRadius() { return 123.9f; }
};

} // namespace HalvoGameCommon
