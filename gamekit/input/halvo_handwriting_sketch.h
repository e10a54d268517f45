#pragma once

#include <memory>
#include <string>

#include "engine/drawing/render_texture.h"
#include "gamekit/input/hand_write_tensor_flow.h"
#include "gamekit/input/writing_field.h"

namespace HalvoGameCommon
{

// Has the device read a picture of what is written, after each stroke.
class HalvoHandwritingSketch : public WritingField
{
public:
    struct Property {
        Size size{};
        std::string brush{}; // light, on a transparent ground
        float brushScale = 1;
        Color color{};        // of the ink as shown
        int historyDepth = 0; // strokes that can be taken back
        float patience = 0;   // seconds without a new stroke before it is read
    };
    static HalvoHandwritingSketch* create(const Property& look) { return make<HalvoHandwritingSketch>(look); }
    using WritingField::init;
    bool init(const Property& look);

    // Nothing for an empty field. Comes again when more was written meanwhile.
    std::function<void(const HandWriteTensorFlow::Candidates&)> onRead;

    void clear() override;
    void undo_history();

    void update(float) override;
    void onExit() override;

protected:
    void draw(Vec2 from, Vec2 to) override;
    void addStroke(const engine::Stroke& stroke) override;

    // What the device is shown, and how its reader is started.
    virtual RenderTexture* takePicture();
    virtual int getReaderMode() const { return 0; }
    virtual std::string getPictureFile() const { return "savewrite.jpg"; }

    RenderTexture* canvas_ = nullptr;

private:
    struct Snapshot {
        Ref<RenderTexture> canvas;
        bool empty;
    };
    void drawStamps();
    void remember();
    void check_image();
    void finishReading(const HandWriteTensorFlow::Candidates& candidates);

    Property look_;
    std::vector<Vec2> stamps_;      // to come onto the canvas in the next frame
    std::vector<Snapshot> history_; // the last one is the canvas as it is
    bool empty_ = true, readAgain_ = false;
    std::shared_ptr<bool> readerStarted_ = std::make_shared<bool>(false);
    std::shared_ptr<bool> reading_; // what an answer belongs to; it may come too late
};

} // namespace HalvoGameCommon
