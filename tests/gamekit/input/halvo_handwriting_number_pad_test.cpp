#include "gamekit/input/halvo_handwriting_number_pad.h"

#include "engine/drawing/image.h"
#include "gamekit/earlier/h_input_handwriting_sketch.h"
#include "tests/gamekit/input/answer_pads.h"
#include "tests/gamekit/input/picture_reader.h"

using namespace HalvoGameCommon;
using testing::ElementsAre;
using testing::IsEmpty;

class PicturePads : public AnswerPads
{
protected:
    void SetUp() override
    {
        device = PictureReader::install();
        AnswerPads::SetUp();
        director()->setDrawing(false);
    }
    void TearDown() override
    {
        director()->setDrawing(true);
        AnswerPads::TearDown();
        Host::setInstance(nullptr);
    }

    void write(Vec2 from, Vec2 to)
    {
        press(from);
        moveTo(to, 8);
        lift();
        frames(0.1f);
    }

    // The light part of a picture, from the top left.
    static Rect getInk(const std::string& path)
    {
        Image* image = Image::load(path);
        std::optional<Rect> ink;
        for (int y = 0; y < image->getHeight(); ++y)
            for (int x = 0; x < image->getWidth(); ++x)
                if (image->getPixels()[4 * (y * image->getWidth() + x)] > 128) {
                    Rect pixel(float(x), float(y), 1, 1);
                    ink = ink ? ink->unite(pixel) : pixel;
                }
        return ink.value_or(Rect());
    }

    PictureReader* device = nullptr;
};

TEST_F(PicturePads, ShowTheDeviceALightNumberInTheMiddle)
{
    const struct {
        Vec2 from, to;
        float longest;
    } cases[] = {{{300, 200}, {300, 400}, 200}, {{100, 100}, {900, 900}, 512}};
    auto* pad = show(HalvoHandwritingNumberPad::create());
    for (auto& [from, to, longest] : cases) {
        write(from, to);
        Rect ink = getInk(device->pictures.back());
        EXPECT_NEAR(ink.midX(), 512, 2);
        EXPECT_NEAR(ink.midY(), 512, 2);
        EXPECT_NEAR(std::max(ink.size.width, ink.size.height), longest, 50);
        device->answer("1,0.9");
        pad->clear();
    }
}

TEST_F(PicturePads, BelieveTheChildWhenInDoubt)
{
    const std::pair<const char*, const char*> cases[] = {
        {"1,0.6;7,0.3", "7"}, {"1,0.9;7,0.05", "1"}, {"4,0.5;9,0.4", "4"}, {"", ""}};
    auto* pad = show(HalvoHandwritingNumberPad::create(), 7);
    for (auto& [result, answer] : cases) {
        write({300, 200}, {300, 400});
        device->answer(result);
        EXPECT_EQ(pad->getAnswer(), answer);
        pad->clear();
    }
}

TEST_F(PicturePads, AskOnceMoreForWhatWasWrittenMeanwhile)
{
    auto* pad = show(HalvoHandwritingNumberPad::create());
    for (float x : {100.f, 300.f, 500.f}) write({x, 200}, {x, 400});
    EXPECT_EQ(device->pictures.size(), 1u);
    device->answer("1,1");
    frames(0.1f);
    EXPECT_EQ(device->pictures.size(), 2u);
    device->answer("111,1");
    EXPECT_EQ(pad->getAnswer(), "111");
    frames(0.1f);
    EXPECT_THAT(device->askers, IsEmpty());
}

TEST_F(PicturePads, IgnoreAnswersThatComeTooLate)
{
    auto* pad = show(HalvoHandwritingNumberPad::create());
    write({300, 200}, {300, 400});
    pad->clear();
    device->answer("1,1");
    EXPECT_EQ(pad->getAnswer(), "");
    write({300, 200}, {300, 400});
    pad->removeFromParent();
    frame();
    device->answer("1,1");
}

TEST_F(PicturePads, DontWaitForAPictureThatCantBeStored)
{
    std::string blocked = files->getWritablePath() + "savewrite.jpg/full";
    ASSERT_TRUE(files->createDirectory(blocked));
    auto* pad = show(HalvoHandwritingNumberPad::create());
    write({300, 200}, {300, 400});
    std::filesystem::remove_all(std::filesystem::path(blocked).parent_path());
    write({400, 200}, {400, 400});
    device->answer("11,1");
    EXPECT_EQ(pad->getAnswer(), "11");
}

class SketchTest : public PicturePads
{
protected:
    template <class Sketch>
    Sketch* show(HalvoHandwritingSketch::Property look)
    {
        look.size = {600, 400};
        look.brush = "halvogamecommon/controls/inputsystem/numberpad/handwriting_numberpad_writing_brush.png";
        auto* sketch = Sketch::create(look);
        sketch->onStrokeBegan = sketch->onStrokeEnded = [] {};
        sketch->onRead = [this](const HandWriteTensorFlow::Candidates& read) { counts.push_back(read.size()); };
        scene->addChild(sketch);
        sketch->clear();
        frame();
        return sketch;
    }
    std::vector<size_t> counts;
};

TEST_F(SketchTest, TakesStrokesBack)
{
    auto* sketch = show<HalvoHandwritingSketch>({.historyDepth = 2});
    auto getWidth = [&] {
        frames(0.1f);
        Rect ink = getInk(device->pictures.back());
        device->answer("");
        return ink.size.width;
    };
    write({100, 100}, {100, 300});
    float one = getWidth();
    write({400, 100}, {400, 300});
    EXPECT_NEAR(getWidth(), one + 300, 2);
    sketch->undo_history();
    EXPECT_NEAR(getWidth(), one, 2);
    sketch->undo_history();
    frames(0.1f);
    EXPECT_THAT(device->askers, IsEmpty()); // nothing there any more
    sketch->undo_history();
    EXPECT_THAT(counts, ElementsAre(0, 0, 0, 0));
}

TEST_F(SketchTest, WaitsForTheNextStroke)
{
    show<HalvoHandwritingSketch>({.patience = 0.5f});
    write({100, 100}, {100, 300});
    frames(0.3f);
    write({400, 100}, {400, 300});
    frames(0.3f);
    EXPECT_THAT(device->pictures, IsEmpty());
    frames(0.3f);
    EXPECT_EQ(device->pictures.size(), 1u);
}

TEST_F(SketchTest, MayShowItsCanvasAsItIs)
{
    show<HInput::HInput_handwriting_sketch>({});
    write({100, 100}, {100, 300});
    EXPECT_THAT(device->pictures.back(), testing::EndsWith("/saveWrite.jpg"));
    Rect ink = getInk(device->pictures.back());
    EXPECT_NEAR(ink.midX(), 100, 2);
    EXPECT_NEAR(ink.midY(), 200, 2);
}
