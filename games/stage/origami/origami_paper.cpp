/*
 * Draws the sheet as the layers of its folded piece, each as a face and as an edge a little lower.
 * setFoldsMade moves and colours them for any state between open and folded, and foldTo plays it
 * over time. A cut goes into the stencil of each layer, in the piece's own coordinates, so it
 * moves with the layer and appears mirrored on opening.
 */
#include "games/stage/origami/origami_paper.h"

#include <algorithm>

#include "engine/action/tween.h"

namespace HalvoGameCommon::Origami
{

static constexpr float kFoldTime = 0.7f, kIntroTime = 0.5f, kThickness = 9, kCreaseWidth = 3;

bool OrigamiPaper::init(const Folding& folding, PaperColor color)
{
    folding_ = folding;
    color_ = color;
    // Added before the faces, so that all edges lie beneath them. A face and its edge share an
    // index, on which setFoldsMade relies.
    Node* below = addGroup(this, {}, {0, -kThickness});
    for (size_t i = 0; i < folding.countLayers(); ++i) {
        edges_.push_back(addLayer(below));
        edges_.back().sheet->setColor(color.line);
        faces_.push_back(addLayer(this));
    }
    setFoldsMade(0);
    return true;
}

OrigamiPaper::Layer OrigamiPaper::addLayer(Node* parent)
{
    Layer layer{ClippingNode::create(), DrawNode::create(), DrawNode::create()};
    // White, so that setColor alone decides the colour. The inverted stencil leaves the sheet out
    // where holes are drawn.
    layer.sheet->drawPolygon(folding_.getPiece(), Color::white);
    layer.clipper->setStencil(layer.holes);
    layer.clipper->setInverted(true);
    layer.clipper->addChild(layer.sheet);
    parent->addChild(layer.clipper);
    return layer;
}

void OrigamiPaper::showAnimIntroPaper(std::function<void()> then)
{
    setVisible(true);
    setScale(0);
    setRotation(-25);
    runAction(act::sequence(
        {act::spawn({ease::backOut(act::scaleTo(kIntroTime, 1)), ease::out(act::rotateTo(kIntroTime, 0), 2)}),
         act::call(std::move(then))}));
}

void OrigamiPaper::setFoldsMade(float folds)
{
    constexpr float kShade = 0.22f; // of a layer that stands upright
    foldsMade_ = folds;
    for (size_t i = 0; i < faces_.size(); ++i) {
        Affine way = folding_.getLayer(i, folds);
        faces_[i].clipper->setAdditionalTransform(way);
        edges_[i].clipper->setAdditionalTransform(way);
        // Odd layers go with the first fold and turn over at 0.5, layer 2 at 1.5: the moment when
        // the flap stands upright. Layer 0 keeps its front.
        bool showsBack = i > 0 && folds > (i & 1 ? 0.5f : 1.5f);
        Color color = showsBack ? color_.back : color_.front;
        // The determinant is the share of its area that a layer still shows: 1 when flat or
        // mirrored, 0 when upright, where the light falls to 0.78.
        float light = 1 - kShade * (1 - std::min(1.f, std::abs(way.a * way.d - way.b * way.c)));
        faces_[i].sheet->setColor({int(color.r * light), int(color.g * light), int(color.b * light)});
    }
}

void OrigamiPaper::foldTo(size_t folds, std::function<void()> then)
{
    std::vector<Action*> steps;
    int step = float(folds) > foldsMade_ ? 1 : -1;
    // One turn for each fold: from 0 to 2 it plays 0 to 1, then 1 to 2. It should start from a
    // whole count, as a fraction is dropped and the paper would jump. With nothing to fold, the
    // callback still runs.
    for (int from = int(foldsMade_); from != int(folds); from += step) {
        auto turn = [=, this](float share) { setFoldsMade(float(from) + float(step) * share); };
        steps.push_back(ease::sineInOut(Tween::create(kFoldTime, [turn](Node*) { return turn; })));
    }
    steps.push_back(act::call([=, this] {
        setFoldsMade(float(folds));
        then();
    }));
    runAction(act::sequence(steps));
}

void OrigamiPaper::cut(const Polygon& hole, Vec2 within)
{
    // The list copies the vectors, but the layers hold pointers, so the drawing reaches the real
    // nodes.
    for (const auto& layers : {faces_, edges_})
        for (const Layer& layer : layers) {
            drawFilled(layer.holes, hole, within, Color::white);
            drawOutline(layer.holes, hole, kCreaseWidth + 1, Color::white); // leaves no thread along a fold
        }
}

void OrigamiPaper::showCreases()
{
    constexpr Color kCrease{232, 232, 232};
    Polygon piece = folding_.getPiece();
    // Each layer outlines the piece; on the open sheet the edges that meet inside are the creases.
    for (const Layer& face : faces_) face.sheet->drawPolygon(piece, Color::transparent, kCreaseWidth, kCrease);
}

} // namespace HalvoGameCommon::Origami
