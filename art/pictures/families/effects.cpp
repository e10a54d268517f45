#include "art/pictures/family.h"

namespace art
{

// Effects change all that the layers before them drew.

static void filter(Sketch& sketch, const std::string& steps)
{
    std::string id = sketch.newId();
    sketch.wrap(0, "filter='url(#" + id + ")'");
    sketch.draw("<filter id='%s' x='0' y='0' width='%g' height='%g' filterUnits='userSpaceOnUse' "
                "color-interpolation-filters='sRGB'>%s</filter>",
                id.c_str(), sketch.width(), sketch.height(), steps.c_str());
}

// all-grey: as if it were out of reach.
static Family grey("all-grey", [](Layer&, Sketch& sketch) {
    filter(sketch, "<feColorMatrix type='saturate' values='0.12'/><feComponentTransfer>"
                   "<feFuncR type='linear' slope='0.55' intercept='0.36'/><feFuncG type='linear' slope='0.55' "
                   "intercept='0.355'/><feFuncB type='linear' slope='0.55' intercept='0.345'/></feComponentTransfer>");
});

// all-darker 15: pressed.
static Family darker("all-darker", [](Layer& layer, Sketch& sketch) {
    float slope = 1 - layer.number("by", 15) / 100;
    filter(sketch, format("<feComponentTransfer><feFuncR type='linear' slope='%g'/><feFuncG type='linear' slope='%g'/>"
                          "<feFuncB type='linear' slope='%g'/></feComponentTransfer>",
                          slope, slope * 0.98f, slope));
});

// all-flat COLOR: its silhouette, for shadows and stencils.
static Family flat("all-flat", [](Layer& layer, Sketch& sketch) {
    filter(sketch, format("<feFlood flood-color='%s'/><feComposite in2='SourceAlpha' operator='in'/>",
                          layer.color("dark").svg().c_str()));
});

// all-outlined COLOR line=6: a line around the whole silhouette, as on a sticker.
static Family outlined("all-outlined", [](Layer& layer, Sketch& sketch) {
    filter(sketch, format("<feMorphology in='SourceAlpha' operator='dilate' radius='%g' result='fat'/>"
                          "<feGaussianBlur in='fat' stdDeviation='0.8' result='soft'/><feFlood flood-color='%s'/>"
                          "<feComposite in2='soft' operator='in'/><feMerge><feMergeNode/>"
                          "<feMergeNode in='SourceGraphic'/></feMerge>",
                          layer.number("line", 6), layer.color("white").svg().c_str()));
});

// all-moved x=0 y=8: for pressed states.
static Family moved("all-moved", [](Layer& layer, Sketch& sketch) {
    sketch.wrap(0, format("transform='translate(%g %g)'", layer.number("x", 0), layer.number("y", 0)));
});

// all-shadowed COLOR x=0 y=8: its silhouette beneath it.
static Family shadowed("all-shadowed", [](Layer& layer, Sketch& sketch) {
    float x = layer.number("x", 0), y = layer.number("y", 8);
    filter(sketch, format("<feOffset in='SourceAlpha' dx='%g' dy='%g' result='moved'/><feFlood flood-color='%s'/>"
                          "<feComposite in2='moved' operator='in'/><feMerge><feMergeNode/>"
                          "<feMergeNode in='SourceGraphic'/></feMerge>",
                          x, y, layer.color("navy/25").svg().c_str()));
});

} // namespace art
