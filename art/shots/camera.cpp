#include "art/shots/camera.h"

#include <cairo.h>

#include <algorithm>
#include <cmath>

#include "art/pictures/name_choice.h"
#include "art/workshop/recipe_mistake.h"
#include "engine/animation/ease.h"

namespace art
{

static constexpr double kDegree = M_PI / 180;

float Camera::Moment::sample(const Part& part, Channel channel, float otherwise) const
{
    if (!animation) return otherwise;
    auto channels = animation->motions.find(part.name);
    if (channels == animation->motions.end() || !channels->second.contains(channel)) return otherwise;
    const std::vector<MotionKey>& keys = channels->second.at(channel);
    auto next = std::find_if(keys.begin(), keys.end(), [&](const MotionKey& key) { return key.time > time; });
    if (next == keys.begin()) return next->value;
    const MotionKey& key = next[-1];
    if (next == keys.end()) return key.value;
    auto ease = engine::Ease::line;
    engine::findEase(key.ease, ease);
    return key.value + (next->value - key.value) * engine::bend(ease, (time - key.time) / (next->time - key.time));
}

const Look& Camera::Moment::look(const Part& part) const
{
    std::string name;
    if (animation && animation->looks.contains(part.name))
        for (const auto& change : animation->looks.at(part.name))
            if (change.time <= time) name = change.look;
    return *std::find_if(part.looks.begin(), part.looks.end(), [&](const Look& look) { return look.name == name; });
}

Camera::Moment Camera::momentOf(const Shot& shot, size_t frame) const
{
    if (shot.animation.empty()) return {};
    for (const Animation& animation : figure_.animations)
        if (animation.name == shot.animation)
            return {&animation, shot.from + (animation.length - shot.from) * float(frame) / float(shot.frames.size())};
    throw RecipeMistake(shot.place, "there is no animation \"" + shot.animation + "\"");
}

// From each part's own space, y up, to the picture's.
std::map<std::string, cairo_matrix_t> Camera::pose(const Shot& shot, const Moment& moment) const
{
    std::map<std::string, cairo_matrix_t> places;
    cairo_matrix_init(&places[""], shot.scale, 0, 0, -shot.scale, shot.originX, shot.originY);
    for (const Part& part : figure_.parts) {
        cairo_matrix_t place = places[part.on];
        cairo_matrix_translate(&place, part.x + moment.sample(part, Channel::x, 0),
                               part.y + moment.sample(part, Channel::y, 0));
        cairo_matrix_rotate(&place, (part.turn + moment.sample(part, Channel::turn, 0)) * kDegree);
        cairo_matrix_scale(&place, part.scaleX * moment.sample(part, Channel::scaleX, 1),
                           part.scaleY * moment.sample(part, Channel::scaleY, 1));
        places[part.name] = place;
    }
    return places;
}

const Pixels& Camera::drawn(const Look& look)
{
    if (auto known = drawn_.find(&look); known != drawn_.end()) return known->second;
    try {
        NameChoice skin = NameChoice::expand("{" + (figure_.skins.empty() ? "default" : figure_.skins[0]) + "}")[0];
        std::vector<std::string> layers;
        for (const std::string& layer : look.layers) layers.push_back(skin.fillIn(layer));
        return drawn_.emplace(&look, studio_.draw(layers, look.width, look.height)).first->second;
    } catch (const std::exception& mistake) {
        throw RecipeMistake(look.place, mistake.what());
    }
}

Pixels Camera::take(const Shot& shot, size_t frame)
{
    constexpr double kTooSmall = 1e-3; // of its area
    Moment moment = momentOf(shot, frame);
    auto places = pose(shot, moment);
    std::vector<const Part*> parts;
    for (const Part& part : figure_.parts)
        if (!part.looks.empty()) parts.push_back(&part);
    std::stable_sort(parts.begin(), parts.end(), [](const Part* a, const Part* b) { return a->z < b->z; });

    Pixels picture =
        shot.ground.empty() ? Pixels(shot.width, shot.height) : studio_.draw(shot.ground, shot.width, shot.height);
    std::unique_ptr<cairo_t, decltype(&cairo_destroy)> pen(cairo_create(picture.surface()), cairo_destroy);
    for (const Part* part : parts) {
        const cairo_matrix_t& place = places[part->name];
        float alpha = moment.sample(*part, Channel::alpha, part->alpha);
        if (alpha <= 0 || std::abs(place.xx * place.yy - place.xy * place.yx) < kTooSmall) continue;
        const Look& look = moment.look(*part);
        cairo_set_matrix(pen.get(), &place);
        cairo_scale(pen.get(), 1, -1);
        cairo_set_operator(pen.get(), part->glows ? CAIRO_OPERATOR_ADD : CAIRO_OPERATOR_OVER);
        cairo_set_source_surface(pen.get(), drawn(look).surface(), -part->pivotX - look.width / 2.0,
                                 part->pivotY - look.height / 2.0);
        cairo_paint_with_alpha(pen.get(), alpha);
    }
    cairo_surface_flush(picture.surface());
    return picture;
}

Camera::Spot Camera::locate(const Shot& shot, size_t frame, const std::string& part) const
{
    auto places = pose(shot, momentOf(shot, frame));
    auto place = places.find(part);
    if (place == places.end()) throw RecipeMistake(shot.place, "there is no part \"" + part + "\"");
    const cairo_matrix_t& at = place->second;
    return {float(at.x0), float(at.y0), float(std::atan2(at.yx, at.xx) / kDegree)};
}

} // namespace art
