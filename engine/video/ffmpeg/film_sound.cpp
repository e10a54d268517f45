#include "engine/video/ffmpeg/films.h"
#include "engine/video/ffmpeg/open_decoder.h"

#include <algorithm>
#include <cstring>
#include <limits>

extern "C" {
#include <libswresample/swresample.h>
}

namespace engine
{

namespace
{
struct SoundStream {
    struct Layout {
        int format = 0, rate = 0, channels = 0;
        bool operator==(const Layout&) const = default;
    };

    std::shared_ptr<const std::string> bytes;
    size_t position = 0;
    AVIOContext* input = nullptr;
    AVFormatContext* format = nullptr;
    AVCodecContext* codec = nullptr;
    SwrContext* resampler = nullptr;
    AVPacket* packet = av_packet_alloc();
    AVFrame* frame = av_frame_alloc();
    int stream = -1;
    Layout layout;

    ~SoundStream()
    {
        av_frame_free(&frame);
        av_packet_free(&packet);
        swr_free(&resampler);
        avcodec_free_context(&codec);
        avformat_close_input(&format);
        if (input) av_freep(&input->buffer);
        avio_context_free(&input);
    }

    static int readBytes(void* self, uint8_t* buffer, int size)
    {
        auto& state = *static_cast<SoundStream*>(self);
        size_t count = std::min(size_t(size), state.bytes->size() - state.position);
        if (count == 0) return AVERROR_EOF;
        std::memcpy(buffer, state.bytes->data() + state.position, count);
        state.position += count;
        return int(count);
    }

    static int64_t seekBytes(void* self, int64_t offset, int whence)
    {
        auto& state = *static_cast<SoundStream*>(self);
        auto size = int64_t(state.bytes->size());
        if (whence & AVSEEK_SIZE) return size;
        if (whence == SEEK_CUR) offset += int64_t(state.position);
        if (whence == SEEK_END) offset += size;
        if (offset < 0 || offset > size) return AVERROR(EINVAL);
        state.position = size_t(offset);
        return offset;
    }

    bool open()
    {
        constexpr int kBuffer = 16384;
        input = avio_alloc_context(static_cast<uint8_t*>(av_malloc(kBuffer)), kBuffer, 0, this, readBytes, nullptr,
                                   seekBytes);
        format = avformat_alloc_context();
        format->pb = input;
        if (avformat_open_input(&format, nullptr, nullptr, nullptr) < 0) return false;
        codec = openDecoder(format, AVMEDIA_TYPE_AUDIO, stream);
        return codec && codec->sample_rate > 0;
    }

    bool readPacket()
    {
        while (av_read_frame(format, packet) >= 0) {
            if (packet->stream_index == stream) return true;
            av_packet_unref(packet);
        }
        return false;
    }

    // Games wait for a sound's end, so a damaged file isn't believed that it is longer than
    // its packets. Some files don't tell their length at all, or only guess at it.
    double measure()
    {
        bool told = format->duration > 0 && format->duration_estimation_method != AVFMT_DURATION_FROM_BITRATE;
        double seconds = told ? double(format->duration) / AV_TIME_BASE : std::numeric_limits<double>::infinity();
        int64_t length = 0;
        while (readPacket()) {
            length += packet->duration;
            av_packet_unref(packet);
        }
        av_seek_frame(format, stream, 0, AVSEEK_FLAG_BACKWARD);
        double packets = double(length) * av_q2d(format->streams[stream]->time_base);
        return packets > 0 ? std::min(packets, seconds) : told ? seconds : 0;
    }

    bool decodeFrame()
    {
        for (;;) {
            int result = avcodec_receive_frame(codec, frame);
            if (result >= 0) return true;
            if (result != AVERROR(EAGAIN)) return false;
            bool more = readPacket();
            avcodec_send_packet(codec, more ? packet : nullptr); // a damaged packet is left out
            av_packet_unref(packet);
        }
    }

    // Files put together from several may change their layout on the way.
    bool prepareResampler()
    {
        Layout now{frame->format, frame->sample_rate, frame->ch_layout.nb_channels};
        if (resampler && now == layout) return true;
        layout = now;
        swr_free(&resampler);
        AVChannelLayout stereo = AV_CHANNEL_LAYOUT_STEREO;
        swr_alloc_set_opts2(&resampler, &stereo, AV_SAMPLE_FMT_S16, SoundDecoder::kRate, &frame->ch_layout,
                            AVSampleFormat(frame->format), frame->sample_rate, 0, nullptr);
        // One channel goes to both sides unweakened.
        constexpr double kBoth[] = {1, 1};
        if (resampler && now.channels == 1) swr_set_matrix(resampler, kBoth, 1);
        return resampler && swr_init(resampler) >= 0;
    }
};

class FilmSound : public SoundDecoder
{
public:
    explicit FilmSound(std::unique_ptr<SoundStream> stream) : stream_(std::move(stream)), seconds_(stream_->measure())
    {
    }

    double getSeconds() const override { return seconds_; }

    bool read(std::vector<int16_t>& samples) override
    {
        SoundStream& s = *stream_;
        bool decoded = s.decodeFrame();
        if (decoded ? !s.prepareResampler() : !s.resampler) return false;
        int count = decoded ? s.frame->nb_samples : 0; // at the end comes what the resampler has kept back
        int room = swr_get_out_samples(s.resampler, count);
        samples.resize(size_t(std::max(room, 0)) * 2);
        auto out = reinterpret_cast<uint8_t*>(samples.data());
        auto in = decoded ? const_cast<const uint8_t**>(s.frame->extended_data) : nullptr;
        int frames = swr_convert(s.resampler, &out, room, in, count);
        samples.resize(size_t(std::max(frames, 0)) * 2);
        return decoded ? frames >= 0 : frames > 0;
    }

private:
    std::unique_ptr<SoundStream> stream_;
    double seconds_;
};
} // namespace

std::unique_ptr<SoundDecoder> openFilmSound(std::shared_ptr<const std::string> bytes)
{
    av_log_set_level(AV_LOG_FATAL);
    auto stream = std::make_unique<SoundStream>();
    stream->bytes = std::move(bytes);
    return stream->open() ? std::make_unique<FilmSound>(std::move(stream)) : nullptr;
}

} // namespace engine
