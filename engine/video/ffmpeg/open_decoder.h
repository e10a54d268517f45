#pragma once

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
}

namespace engine
{

// For the opened file's best stream of that kind, whose number goes to `stream`; null without one.
AVCodecContext* openDecoder(AVFormatContext* format, AVMediaType kind, int& stream);

} // namespace engine
