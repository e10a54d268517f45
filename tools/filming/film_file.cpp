#include "tools/filming/film_file.h"

#include <epoxy/gl.h>

#include <algorithm>
#include <cstring>
#include <stdexcept>
#include <vector>

#include "engine/scene/director.h"
#include "engine/scene/view.h"

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
#include <libavutil/opt.h>
#include <libswscale/swscale.h>
}

static void check(bool works, const char* what)
{
    if (!works) throw std::runtime_error(std::string("the film's ") + what);
}

struct FilmFile::State {
    AVFormatContext* file = nullptr;
    AVCodecContext* codec = nullptr;
    SwsContext* converter = nullptr;
    AVFrame* frame = av_frame_alloc();
    AVPacket* packet = av_packet_alloc();
    std::vector<uint8_t> pixels, before; // RGBA, bottom row first
    std::vector<AVPacket*> packets;
    int64_t count = 0;

    ~State()
    {
        for (AVPacket*& one : packets) av_packet_free(&one);
        av_packet_free(&packet);
        av_frame_free(&frame);
        sws_freeContext(converter);
        avcodec_free_context(&codec);
        if (file) avio_closep(&file->pb);
        avformat_free_context(file);
    }

    void open(const std::string& path, int width, int height)
    {
        constexpr int kRate = FilmFile::kPicturesASecond;
        avformat_alloc_output_context2(&file, nullptr, "mp4", path.c_str());
        check(file && avio_open(&file->pb, path.c_str(), AVIO_FLAG_WRITE) >= 0, "file can't be written");
        const AVCodec* encoder = avcodec_find_encoder_by_name("libvpx-vp9");
        check(encoder, "encoder isn't there");
        codec = avcodec_alloc_context3(encoder);
        codec->width = width;
        codec->height = height;
        codec->pix_fmt = AV_PIX_FMT_YUV420P;
        codec->time_base = {1, kRate};
        codec->framerate = {kRate, 1};
        codec->gop_size = 10 * kRate;
        codec->thread_count = 1; // as many films are made at once as there are cores
        codec->flags |= AV_CODEC_FLAG_GLOBAL_HEADER;
        for (auto [name, value] : {std::pair("crf", "34"),
                                   {"b", "0"},
                                   {"deadline", "realtime"},
                                   {"cpu-used", "6"},
                                   {"tune-content", "screen"}})
            check(av_opt_set(codec, name, value, AV_OPT_SEARCH_CHILDREN) >= 0, "encoder has other settings");
        check(avcodec_open2(codec, encoder, nullptr) >= 0, "encoder doesn't start");
        AVStream* stream = avformat_new_stream(file, nullptr);
        avcodec_parameters_from_context(stream->codecpar, codec);
        check(avformat_write_header(file, nullptr) >= 0, "head can't be written");

        frame->width = width;
        frame->height = height;
        frame->format = codec->pix_fmt;
        check(av_frame_get_buffer(frame, 0) >= 0, "picture is too large");
        converter = sws_getContext(width, height, AV_PIX_FMT_RGBA, width, height, codec->pix_fmt, SWS_BICUBIC, nullptr,
                                   nullptr, nullptr);
        check(converter, "pictures can't be converted");
    }

    void encode(const AVFrame* picture)
    {
        check(avcodec_send_frame(codec, picture) >= 0, "picture can't be encoded");
        while (avcodec_receive_packet(codec, packet) >= 0) {
            packets.push_back(av_packet_alloc());
            av_packet_move_ref(packets.back(), packet);
        }
    }

    // A film that would be too long goes a little faster; one that leaves the voice no time, slower.
    void write()
    {
        constexpr int kShortest = 7 * FilmFile::kPicturesASecond, kLongest = 14 * FilmFile::kPicturesASecond;
        AVRational picture = av_mul_q(codec->time_base, {std::clamp(int(count), kShortest, kLongest), int(count)});
        for (AVPacket* one : packets) {
            one->duration = 1;
            av_packet_rescale_ts(one, picture, file->streams[0]->time_base);
            check(av_interleaved_write_frame(file, one) >= 0, "picture can't be written");
        }
    }
};

FilmFile::FilmFile(const std::string& path, int width, int height) : state_(std::make_unique<State>())
{
    state_->open(path, width, height);
}

FilmFile::~FilmFile() = default;

void FilmFile::takePicture()
{
    State& s = *state_;
    int width = s.frame->width, height = s.frame->height, stride = width * 4;
    engine::Rect screen = engine::View::getCurrent()->getFrame();
    s.pixels.resize(size_t(stride * height));
    glReadPixels(int(screen.size.width - float(width)) / 2, int(screen.size.height - float(height)) / 2, width, height,
                 GL_RGBA, GL_UNSIGNED_BYTE, s.pixels.data());
    check(std::memcmp(s.pixels.data(), &s.pixels[4], s.pixels.size() - 4) != 0, "picture is empty");
    check(++s.count < 60 * kPicturesASecond, "game doesn't come to an end");
    if (s.pixels == s.before) return; // the last one stays
    check(av_frame_make_writable(s.frame) >= 0, "picture has no room");
    const uint8_t* top = &s.pixels[size_t(stride * (height - 1))];
    int upwards = -stride;
    sws_scale(s.converter, &top, &upwards, 0, height, s.frame->data, s.frame->linesize);
    s.frame->pts = s.count - 1;
    s.encode(s.frame);
    std::swap(s.pixels, s.before);
}

void FilmFile::finish()
{
    State& s = *state_;
    if (s.frame->pts < s.count - 1) { // the last one stays to the end
        s.frame->pts = s.count - 1;
        s.encode(s.frame);
    }
    s.encode(nullptr);
    s.write();
    check(av_write_trailer(s.file) >= 0, "end can't be written");
}
