/*
 * Changes what a sketch has gained since a mark by wrapping it in SVG filters and masks.
 * applyEffects() tries the effects in a fixed order, and each works on the result of those before
 * it: the outline follows the edge of a bite, and the shadow falls from the outlined shape. The
 * small functions above it build the text of filter steps, which filter() defines under a new id
 * and applies.
 */
#include "art/pictures/effects.h"

#include <algorithm>
#include <cstdio>
#include <stdexcept>

namespace art
{

static void filter(Sketch& sketch, size_t since, const std::string& steps)
{
    std::string id = sketch.newId();
    sketch.wrap(since, "filter='url(#" + id + ")'");
    // The filter covers the whole sketch, which gives outlines and shadows room beyond the shape.
    // Without sRGB the steps would reckon in linear light, and the slopes would give other tones.
    sketch.draw("<filter id='%s' x='0' y='0' width='%g' height='%g' filterUnits='userSpaceOnUse' "
                "color-interpolation-filters='sRGB'>%s</filter>",
                id.c_str(), sketch.width(), sketch.height(), steps.c_str());
}

// Each channel from 0 to 1 becomes slope * value + add. With the 0.55 and 0.355 of "grey", black
// rises to 0.355 and white sinks to 0.905.
static std::string linear(float slope, float add)
{
    std::string steps = "<feComponentTransfer>";
    for (char channel : {'R', 'G', 'B'})
        steps += format("<feFunc%c type='linear' slope='%g' intercept='%g'/>", channel, slope, add);
    return steps + "</feComponentTransfer>";
}

// Floods the area with the colour and keeps it only where the input named by "of" is opaque. That
// input is SourceAlpha or the result of an earlier step in the same filter.
static std::string silhouette(const std::string& color, const std::string& of)
{
    auto parsed = Color::parse(color);
    if (!parsed) throw std::runtime_error("there is no colour " + color);
    return format("<feFlood flood-color='%s'/><feComposite in2='%s' operator='in'/>", parsed->svg().c_str(),
                  of.c_str());
}

// The first node names no input and so takes the result of the step before; the source goes on top
// of it.
static const char kUnderSource[] = "<feMerge><feMergeNode/><feMergeNode in='SourceGraphic'/></feMerge>";

static std::string biteMask(Sketch& sketch, float x, float y, float size, float more)
{
    std::string id = sketch.newId();
    sketch.draw("<mask id='%s'><rect width='%g' height='%g' fill='white'/>", id.c_str(), sketch.width(),
                sketch.height());
    // White keeps the picture, and the circles, black by default, take it away. At x = 100 and
    // size 20 the middle one is centred at 95, the ones 22 above and below at 105, which gives the
    // edge its teeth.
    for (float step : {-1.1f, 0.f, 1.1f})
        sketch.draw("<circle cx='%g' cy='%g' r='%g'/>", x + (step == 0 ? -0.25f : 0.25f) * size, y + step * size,
                    size + more);
    sketch.add("</mask>");
    return "mask='url(#" + id + ")'";
}

static void bite(Sketch& sketch, size_t since, const std::string& place)
{
    float x = 0, y = 0;
    if (std::sscanf(place.c_str(), "%f,%f", &x, &y) != 2)
        throw std::runtime_error("a bite is at a point: bitten=150,84");
    float size = std::min(sketch.width(), sketch.height()) * 0.15f;
    std::string whole = sketch.since(since);

    sketch.cut(since);
    sketch.add(whole);
    filter(sketch, since, silhouette("sand+35", "SourceAlpha"));
    std::string inside = biteMask(sketch, x, y, size, 0);
    sketch.wrap(since, inside);

    size_t fruit = sketch.mark();
    sketch.add(whole);
    // The fruit's bite is wider than that of the pale copy beneath, so a rim of the pale one shows
    // between them: in a sketch of 200 by 200 the size is 30 and the rim 8.4.
    std::string outside = biteMask(sketch, x, y, size, size * 0.28f);
    sketch.wrap(fruit, outside);
}

void applyEffects(Layer& layer, Sketch& sketch, size_t since)
{
    if (layer.flag("grey"))
        filter(sketch, since, "<feColorMatrix type='saturate' values='0.12'/>" + linear(0.55f, 0.355f));
    // 15 gives a slope of 0.85; 0 counts as not asked for.
    if (float percent = layer.number("darker", 0)) filter(sketch, since, linear(1 - percent / 100, 0));
    if (std::string place = layer.value("bitten"); !place.empty()) bite(sketch, since, place);
    if (std::string color = layer.value("flat"); !color.empty())
        filter(sketch, since, silhouette(color, "SourceAlpha"));
    // The silhouette is widened, softened a little at its edge and coloured, then laid under the
    // source.
    if (std::string color = layer.value("outline"); !color.empty())
        filter(sketch, since,
               format("<feMorphology in='SourceAlpha' operator='dilate' radius='%g'/><feGaussianBlur "
                      "stdDeviation='0.8' result='fat'/>",
                      layer.number("thick", 6)) +
                   silhouette(color, "fat") + kUnderSource);
    if (std::string color = layer.value("shadow"); !color.empty())
        filter(sketch, since,
               format("<feOffset in='SourceAlpha' dy='%g' result='low'/>", layer.number("drop", 8)) +
                   silhouette(color, "low") + kUnderSource);
}

} // namespace art
