#pragma once

#include <map>

#include "art/figures/figure.h"
#include "art/pictures/studio.h"

typedef struct _cairo_matrix cairo_matrix_t;

namespace art
{

// Draws the moments of a shot as the engine would show them, in the figure's first skin.
class Camera
{
public:
    Camera(const Figure& figure, const Studio& studio) : figure_(figure), studio_(studio) {}

    Pixels take(const Shot& shot, size_t frame);

    struct Spot {
        float x = 0, y = 0; // pixels from the top left
        float turn = 0;     // degrees, clockwise
    };
    Spot locate(const Shot& shot, size_t frame, const std::string& part) const;

private:
    struct Moment {
        const Animation* animation = nullptr; // none: at rest
        float time = 0;

        float sample(const Part& part, Channel channel, float otherwise) const;
        const Look& look(const Part& part) const;
    };

    Moment momentOf(const Shot& shot, size_t frame) const;
    std::map<std::string, cairo_matrix_t> pose(const Shot& shot, const Moment& moment) const;
    const Pixels& drawn(const Look& look);

    const Figure& figure_;
    const Studio& studio_;
    std::map<const Look*, Pixels> drawn_;
};

} // namespace art
