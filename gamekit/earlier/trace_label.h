#pragma once

#include <map>

#include "gamekit/tracing/trace_string.h"

namespace HalvoGameCommon
{

// The glyph of a knot file to look at, as large as fits into an area.
class TraceLabel : public Node
{
public:
    static TraceLabel* createWithFile(const std::string& path, float lineWidth, Size area, Color color);

    void setTraceFilePath(const std::string& path);
    void alterStrokeColor(size_t stroke, Color color); // it lies over the others then

private:
    void drawTrace();

    TraceString traceString_;
    float lineWidth_ = 0; // and the margin
    Size areaSize_;
    Color strokeColor_;
    std::map<size_t, Color> strokeColors_;
};

} // namespace HalvoGameCommon
