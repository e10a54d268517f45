#pragma once

#include "games/stage/origami/folding.h"
#include "games/stage/origami/paper_drawing.h"

namespace HalvoGameCommon::Origami
{

// A sheet around its position. It is drawn as the layers of the folded piece, each with the same holes, so the open
// sheet shows their true mirror images.
class OrigamiPaper : public Node
{
public:
    bool init(const Folding& folding, PaperColor color);

    void showAnimIntroPaper(std::function<void()> then);
    void setFoldsMade(float folds);
    void foldTo(size_t folds, std::function<void()> then); // or opens, fold by fold
    void cut(const Polygon& hole, Vec2 within);            // through all layers
    void showCreases();

private:
    struct Layer {
        ClippingNode* clipper;
        DrawNode *holes, *sheet;
    };
    Layer addLayer(Node* parent);

    Folding folding_;
    PaperColor color_;
    float foldsMade_ = 0;
    std::vector<Layer> faces_, edges_; // an edge is the paper's thickness, seen below its face
};

} // namespace HalvoGameCommon::Origami
