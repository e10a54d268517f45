#include "engine/video/ffmpeg/open_decoder.h"

namespace engine
{

AVCodecContext* openDecoder(AVFormatContext* format, AVMediaType kind, int& stream)
{
    if (avformat_find_stream_info(format, nullptr) < 0) return nullptr;
    const AVCodec* decoder = nullptr;
    stream = av_find_best_stream(format, kind, -1, -1, &decoder, 0);
    if (stream < 0 || !decoder) return nullptr;
    AVCodecContext* codec = avcodec_alloc_context3(decoder);
    avcodec_parameters_to_context(codec, format->streams[stream]->codecpar);
    codec->thread_count = 0; // as many as there are cores
    codec->max_pixels = 16 << 20;
    if (avcodec_open2(codec, decoder, nullptr) < 0) avcodec_free_context(&codec);
    return codec;
}

} // namespace engine
