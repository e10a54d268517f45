#include "gamekit/input/hand_write_tensor_flow.h"

#include <algorithm>

#include "engine/drawing/image.h"
#include "engine/engine.h"
#include "gamekit/simple_util.h"
#include "host/host.h"

namespace HalvoGameCommon
{

static const std::string kFolder = "halvogamecommon/controls/inputsystem/tensorflow/number/";

HandWriteTensorFlow* HandWriteTensorFlow::getInstance()
{
    static HandWriteTensorFlow reader;
    return &reader;
}

void HandWriteTensorFlow::start(int mode, std::function<void(bool)> done)
{
    auto* files = Files::getInstance();
    std::string labels = kFolder + "digit_230216_model.txt";
    Host::getInstance()->initPictureReader(files->getFullPath(kFolder + "digit_230216_model.tflite"),
                                           files->exists(labels) ? files->getString(labels) : "", false, mode,
                                           [done = std::move(done)](int ready) { done(ready > 0); });
}

void HandWriteTensorFlow::recognitionHandWriteImage(const std::string& path, int width, int height,
                                                    std::function<void(const Candidates&)> done)
{
    Host::getInstance()->readPicture(path, width, height,
                                     [done = std::move(done)](const std::string& result) { done(parse(result)); });
}

void HandWriteTensorFlow::initWithSampleImage(std::function<void(bool)> done)
{
    constexpr int kSampleMode = 1;
    const std::string kAnswer = "1";
    auto finish = [this, done = std::move(done)](bool ready) {
        ready_ = ready;
        done(ready);
    };
    ready_ = false;
    start(kSampleMode, [=, this](bool started) {
        std::string path = Files::getInstance()->getFullPath(kFolder + "tensorflow_sample_number.jpg");
        auto* sample = started ? Image::load(path) : nullptr;
        if (!sample) return finish(false);
        recognitionHandWriteImage(path, sample->getWidth(), sample->getHeight(), [=](const Candidates& candidates) {
            finish(std::ranges::find(candidates, kAnswer, &Candidate::label) != candidates.end());
        });
    });
}

HandWriteTensorFlow::Candidates HandWriteTensorFlow::parse(const std::string& result)
{
    Candidates candidates;
    for (const std::string& entry : SimpleUtil::split(result, ';')) {
        auto fields = SimpleUtil::split(entry, ',');
        if (fields.size() != 2) continue;
        float confidence = SimpleUtil::stof(fields[1]);
        if (confidence > 0) candidates.push_back({fields[0], confidence});
    }
    std::ranges::stable_sort(candidates, std::greater(), &Candidate::confidence);
    return candidates;
}

} // namespace HalvoGameCommon
