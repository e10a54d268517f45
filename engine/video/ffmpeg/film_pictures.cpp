#include "engine/video/ffmpeg/films.h"
#include "engine/video/ffmpeg/open_decoder.h"

extern "C" {
#include <libswscale/swscale.h>
}

namespace engine
{

namespace
{
struct FilmStream {
    AVFormatContext* format = nullptr;
    AVCodecContext* codec = nullptr;
    SwsContext* converter = nullptr;
    AVPacket* packet = av_packet_alloc();
    AVFrame *shown = av_frame_alloc(), *next = av_frame_alloc();
    int index = -1;
    int width = 0, height = 0; // of the first picture: later ones are fitted to it
    bool atEnd = false;        // `next` holds nothing any more
    double first = 0;          // the first picture's time
    double end = 0;            // of the last picture decoded
    double frameLength = 0;    // where a picture doesn't tell its own

    ~FilmStream()
    {
        av_frame_free(&shown);
        av_frame_free(&next);
        av_packet_free(&packet);
        sws_freeContext(converter);
        avcodec_free_context(&codec);
        avformat_close_input(&format);
    }

    bool open(const std::string& path)
    {
        av_log_set_level(AV_LOG_FATAL);
        if (avformat_open_input(&format, path.c_str(), nullptr, nullptr) < 0) return false;
        codec = openDecoder(format, AVMEDIA_TYPE_VIDEO, index);
        if (!codec) return false;

        AVRational rate = av_guess_frame_rate(format, format->streams[index], nullptr);
        frameLength = rate.num > 0 ? av_q2d(av_inv_q(rate)) : 1 / 25.;
        decodeNext();
        first = end - frameLength;
        width = codec->width;
        height = codec->height;
        return !atEnd && width > 0 && height > 0;
    }

    void sendPacket()
    {
        while (av_read_frame(format, packet) >= 0) {
            bool ours = packet->stream_index == index;
            if (ours) avcodec_send_packet(codec, packet); // a damaged one is left out
            av_packet_unref(packet);
            if (ours) return;
        }
        avcodec_send_packet(codec, nullptr);
    }

    void decodeNext()
    {
        constexpr double kLongestStill = 10; // a time farther off is a damaged one
        int result;
        while ((result = avcodec_receive_frame(codec, next)) == AVERROR(EAGAIN)) sendPacket();
        atEnd = result < 0;
        if (atEnd) return;
        int64_t time = next->best_effort_timestamp;
        double start = time == AV_NOPTS_VALUE ? end : double(time) * av_q2d(format->streams[index]->time_base);
        if (isOpen() && start > end + kLongestStill) start = end;
        end = start + frameLength;
    }

    bool isOpen() const { return width > 0; }
    double getNextStart() const { return end - frameLength - first; }

    bool convert(uint8_t* pixels)
    {
        auto layout = AVPixelFormat(shown->format);
        converter = sws_getCachedContext(converter, shown->width, shown->height, layout, width, height, AV_PIX_FMT_RGBA,
                                         SWS_BILINEAR, nullptr, nullptr, nullptr);
        if (!converter) return false;
        const int *from = sws_getCoefficients(shown->colorspace), *to = sws_getCoefficients(SWS_CS_DEFAULT);
        sws_setColorspaceDetails(converter, from, shown->color_range == AVCOL_RANGE_JPEG, to, 1, 0, 1 << 16, 1 << 16);
        int stride = width * 4;
        return sws_scale(converter, shown->data, shown->linesize, 0, shown->height, &pixels, &stride) > 0;
    }
};

class FilmPictures : public Film
{
public:
    explicit FilmPictures(std::unique_ptr<FilmStream> stream)
        : stream_(std::move(stream)), pixels_(size_t(stream_->width) * size_t(stream_->height) * 4)
    {
    }

    int getWidth() const override { return stream_->width; }
    int getHeight() const override { return stream_->height; }
    const uint8_t* getPixels() const override { return pixels_.data(); }

    bool hasSound() const override
    {
        return av_find_best_stream(stream_->format, AVMEDIA_TYPE_AUDIO, -1, -1, nullptr, 0) >= 0;
    }

    bool goTo(double seconds) override
    {
        bool moved = false;
        while (!stream_->atEnd && stream_->getNextStart() <= seconds) {
            std::swap(stream_->shown, stream_->next);
            stream_->decodeNext();
            moved = true;
        }
        return moved && stream_->convert(pixels_.data());
    }

    bool isOver(double seconds) const override { return stream_->atEnd && seconds >= stream_->end - stream_->first; }

private:
    std::unique_ptr<FilmStream> stream_;
    std::vector<uint8_t> pixels_;
};
} // namespace

std::unique_ptr<Film> openFilm(const std::string& path)
{
    auto stream = std::make_unique<FilmStream>();
    if (path.empty() || !stream->open(path)) return nullptr;
    return std::make_unique<FilmPictures>(std::move(stream));
}

} // namespace engine
