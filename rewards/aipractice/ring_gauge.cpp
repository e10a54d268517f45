/*
 * Draws a bar of ring segments in up to two colours, with the count at its upper right. Each
 * change of the count rebuilds the whole picture, so the number may also go down.
 */
#include "rewards/aipractice/ring_gauge.h"

#include <algorithm>

#include "aipractice/ai_art.h"
#include "ui/place.h"

static constexpr int kFull = AIPracticeManager::kGaugeFull;
static const std::string kPictures = "ai_image_common_resource_ring_gauge_";

bool RingGauge::init(int rings)
{
    constexpr Size kSize{736, 197};
    setContentSize(kSize);
    setRings(rings);
    return true;
}

void RingGauge::setRings(int rings)
{
    constexpr Vec2 kLabelFromCorner{-8, 15};
    removeAllChildren();
    Node* bar = place(this, aiArt::createPicture(kPictures + "bg"), {}, anchor::bottomLeft);
    bar->setName("gaugeBg");
    addLap(bar, "blue", rings);
    // With a full gauge of 15, 18 rings put 3 green segments over the first blue ones; 7 rings ask
    // for -8, and the loop draws nothing.
    addLap(bar, "green", rings - kFull);
    place(this, aiArt::createShare(rings, kFull), Vec2(bar->getContentSize()) + kLabelFromCorner, anchor::bottomRight);
}

void RingGauge::addLap(Node* bar, const std::string& color, int segments)
{
    constexpr float kMargin = 12, kGap = 8;
    Vec2 pen(kMargin, kMargin);
    for (int i = 0; i < std::min(segments, kFull); ++i) {
        const char* shape = i == 0 ? "_left" : i == kFull - 1 ? "_right" : "_center";
        Node* segment = place(bar, aiArt::createPicture(kPictures + color + shape), pen, anchor::bottomLeft);
        pen.x += segment->getContentSize().width + kGap;
    }
}
