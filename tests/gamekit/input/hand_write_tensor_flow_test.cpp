#include "gamekit/input/hand_write_tensor_flow.h"

#include <gmock/gmock.h>

#include "engine/engine.h"
#include "tests/gamekit/input/picture_reader.h"

using HalvoGameCommon::HandWriteTensorFlow;
using Candidates = HandWriteTensorFlow::Candidates;

TEST(HandWriteTensorFlow, UnderstandsTheDevicesAnswer)
{
    const std::pair<const char*, Candidates> cases[] = {
        {"1,0.04;7,0.93", {{"7", 0.93f}, {"1", 0.04f}}},
        {"1,0;7,0.97;3,-1", {{"7", 0.97f}}},
        {"1,0.5,x;;42;,;5,0.2", {{"5", 0.2f}}},
        {"", {}},
    };
    for (auto& [text, candidates] : cases) EXPECT_EQ(HandWriteTensorFlow::parse(text), candidates) << text;
}

TEST(HandWriteTensorFlow, IsReadyWhenItHasReadTheSample)
{
    auto* device = PictureReader::install();
    auto* reader = HandWriteTensorFlow::getInstance();
    auto check = [&](int ready, const std::string& result) {
        device->ready = ready;
        bool heard = !reader->isReady();
        reader->initWithSampleImage([&](bool outcome) { heard = outcome; });
        if (ready > 0) device->answer(result);
        EXPECT_EQ(heard, reader->isReady());
        return reader->isReady();
    };
    EXPECT_TRUE(check(1, "7,0.97;1,0.02"));
    EXPECT_FALSE(check(1, "7,0.97;1,0"));
    EXPECT_FALSE(check(1, ""));
    EXPECT_FALSE(check(0, ""));
    engine::Director::getInstance()->reset();
    Host::setInstance(nullptr);
}
