#pragma once

#include "engine/drawing/sprite.h"

namespace engine
{

// A picture that appears clockwise from the top, as if a clock's hand uncovered it.
class RadialSprite : public Sprite
{
public:
    static RadialSprite* create(const std::string& file);

    void setPercentage(float percentage);
    float getPercentage() const { return percentage_; }
    // From nothing to the whole picture.
    void fill(float seconds);

    void update(float seconds) override;
    void draw(Renderer& renderer, const Affine& nodeToWorld) override;

private:
    float percentage_ = 0, perSecond_ = 0;
};

} // namespace engine
