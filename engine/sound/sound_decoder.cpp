#include "engine/sound/sound_decoder.h"

#include <algorithm>
#include <opusfile.h>

#include "engine/video/film_library.h"

namespace engine
{

namespace
{
class OpusSound : public SoundDecoder
{
public:
    explicit OpusSound(std::shared_ptr<const std::string> bytes)
        : bytes_(std::move(bytes)),
          file_(op_open_memory(reinterpret_cast<const unsigned char*>(bytes_->data()), bytes_->size(), nullptr))
    {
        if (file_) op_set_dither_enabled(file_, 0); // it takes a third of the time
    }
    ~OpusSound() override { op_free(file_); }

    bool isOpen() const { return file_; }
    double getSeconds() const override { return double(op_pcm_total(file_, -1)) / kRate; }

    bool read(std::vector<int16_t>& samples) override
    {
        constexpr size_t kLongestPacket = kRate * 120 / 1000;
        samples.resize(kLongestPacket * 2);
        int frames;
        do frames = op_read_stereo(file_, samples.data(), int(samples.size()));
        while (frames == OP_HOLE); // a damaged packet is left out
        samples.resize(size_t(std::max(frames, 0)) * 2);
        return frames > 0;
    }

private:
    std::shared_ptr<const std::string> bytes_;
    OggOpusFile* file_;
};
} // namespace

std::unique_ptr<SoundDecoder> SoundDecoder::open(std::shared_ptr<const std::string> bytes)
{
    std::unique_ptr<SoundDecoder> decoder;
    if (auto opus = std::make_unique<OpusSound>(bytes); opus->isOpen())
        decoder = std::move(opus);
    else if (auto* films = getFilmLibrary(); films && !bytes->empty())
        decoder = films->openSound(bytes);
    constexpr double kLongest = 3600;
    return decoder && decoder->getSeconds() > 0 && decoder->getSeconds() <= kLongest ? std::move(decoder) : nullptr;
}

} // namespace engine
