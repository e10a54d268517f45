#pragma once

#include <string>

#include "engine/drawing/sprite_frame.h"
#include "engine/scene/node.h"

namespace engine
{

// A picture whose borders keep their size while its middle stretches.
class NineSlice : public Node
{
public:
    // `insets`: the stretching rectangle in picture pixels from the top left; an
    // empty one means the middle third. `part`: only that part of the file is used.
    static NineSlice* create(const std::string& file, const Rect& insets = {}, const Rect& part = {});
    static NineSlice* create(SpriteFrame* frame, const Rect& insets = {});
    static NineSlice* create();
    // The usual one: only the pixel at the centre stretches.
    static NineSlice* createCentered(const std::string& file);

    void setPicture(const std::string& file, const Rect& insets = {}, const Rect& part = {});
    void setPicture(SpriteFrame* frame, const Rect& insets = {});
    void setInsets(const Rect& insets) { insets_ = insets; }
    const Rect& getInsets() const { return insets_; }
    Size getOriginalSize() const; // the picture's
    SpriteFrame* getSpriteFrame() const { return frame_; }

    void draw(Renderer& renderer, const Affine& nodeToWorld) override;

    NineSlice() { anchor_ = {0.5f, 0.5f}; }

private:
    Ref<SpriteFrame> frame_;
    Rect insets_;
};

} // namespace engine
