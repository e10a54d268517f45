#pragma once

#include "engine/engine.h"

namespace HalvoGameCommon
{

// What the child drags along a glyph. Its picture points right; its children stay upright.
class TraceCursor : public Sprite
{
public:
    static TraceCursor* create();
    static TraceCursor* createWithFilename(const std::string& file) { return make<TraceCursor>(file); }
    using Sprite::init;
    bool init(const std::string& file); // false without that picture

    void setEnabled(bool enabled) { setVisible(enabled); }
    void popIn();

    Vec2 position, velocity; // it hides when it has no direction
    bool picked = false;
    float normalScale = 0, pickedScale = 0;
    bool scaleLocked = false;

    void onEnter() override;
    void onExit() override;
    void update(float) override;
};

} // namespace HalvoGameCommon
