#include "tests/engine/video/film_maker.h"

#include <algorithm>
#include <cstring>

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
}

namespace
{
constexpr int kWidth = 64, kHeight = 48, kPicturesPerSecond = 25, kSoundRate = 8000;

class FilmMaker
{
public:
    explicit FilmMaker(const std::string& path)
    {
        avformat_alloc_output_context2(&file_, nullptr, "mov", path.c_str());
        avio_open(&file_->pb, path.c_str(), AVIO_FLAG_WRITE);
        pictures_ = addCodec(AV_CODEC_ID_MPEG4);
        pictures_->width = kWidth;
        pictures_->height = kHeight;
        pictures_->pix_fmt = AV_PIX_FMT_YUV420P;
        pictures_->time_base = {1, kPicturesPerSecond};
        pictures_->gop_size = 10;
        pictures_->bit_rate = 1000000;
    }

    ~FilmMaker()
    {
        avcodec_free_context(&pictures_);
        avcodec_free_context(&sound_);
        avio_closep(&file_->pb);
        avformat_free_context(file_);
    }

    void addSound()
    {
        sound_ = addCodec(AV_CODEC_ID_PCM_S16LE);
        sound_->sample_fmt = AV_SAMPLE_FMT_S16;
        sound_->sample_rate = kSoundRate;
        sound_->ch_layout = AV_CHANNEL_LAYOUT_MONO;
        sound_->time_base = {1, kSoundRate};
    }

    bool start()
    {
        for (auto* codec : {pictures_, sound_}) {
            if (!codec) continue;
            if (avcodec_open2(codec, nullptr, nullptr) < 0) return false;
            AVStream* stream = avformat_new_stream(file_, nullptr);
            avcodec_parameters_from_context(stream->codecpar, codec);
            stream->time_base = codec->time_base;
        }
        return avformat_write_header(file_, nullptr) >= 0;
    }

    void writePicture(int number, engine::Color color)
    {
        AVFrame* frame = av_frame_alloc();
        frame->width = kWidth;
        frame->height = kHeight;
        frame->format = AV_PIX_FMT_YUV420P;
        frame->pts = number;
        av_frame_get_buffer(frame, 0);
        float r = color.r, g = color.g, b = color.b;
        const float planes[] = {16 + 0.257f * r + 0.504f * g + 0.098f * b, 128 - 0.148f * r - 0.291f * g + 0.439f * b,
                                128 + 0.439f * r - 0.368f * g - 0.071f * b};
        for (int i = 0; i < 3; ++i)
            std::memset(frame->data[i], int(planes[i]), size_t(frame->linesize[i] * (i ? kHeight / 2 : kHeight)));
        encode(pictures_, 0, frame);
        av_frame_free(&frame);
    }

    void writeSound(float seconds)
    {
        AVFrame* frame = av_frame_alloc();
        frame->nb_samples = int(seconds * kSoundRate);
        frame->format = AV_SAMPLE_FMT_S16;
        frame->ch_layout = AV_CHANNEL_LAYOUT_MONO;
        frame->pts = 0;
        av_frame_get_buffer(frame, 0);
        auto* samples = reinterpret_cast<int16_t*>(frame->data[0]);
        for (int i = 0; i < frame->nb_samples; ++i) samples[i] = int16_t(i % 40 * 50 - 1000);
        encode(sound_, 1, frame);
        av_frame_free(&frame);
    }

    bool finish()
    {
        encode(pictures_, 0, nullptr);
        return av_write_trailer(file_) >= 0 && allWell_;
    }

private:
    static AVCodecContext* addCodec(AVCodecID id) { return avcodec_alloc_context3(avcodec_find_encoder(id)); }

    void encode(AVCodecContext* codec, int stream, const AVFrame* frame)
    {
        allWell_ &= avcodec_send_frame(codec, frame) >= 0;
        AVPacket* packet = av_packet_alloc();
        while (avcodec_receive_packet(codec, packet) >= 0) {
            packet->stream_index = stream;
            if (codec == pictures_) packet->duration = 1;
            av_packet_rescale_ts(packet, codec->time_base, file_->streams[stream]->time_base);
            allWell_ &= av_interleaved_write_frame(file_, packet) >= 0;
        }
        av_packet_free(&packet);
    }

    AVFormatContext* file_ = nullptr;
    AVCodecContext *pictures_ = nullptr, *sound_ = nullptr;
    bool allWell_ = true;
};
} // namespace

bool makeFilm(const std::string& path, const std::vector<engine::Color>& pictures, float soundSeconds)
{
    FilmMaker maker(path);
    if (soundSeconds > 0) maker.addSound();
    if (!maker.start()) return false;
    for (size_t i = 0; i < pictures.size(); ++i) maker.writePicture(int(i), pictures[i]);
    if (soundSeconds > 0) maker.writeSound(soundSeconds);
    return maker.finish();
}
