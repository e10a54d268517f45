#pragma once

#include <string>
#include <vector>

#include "engine/engine.h"

// One of ten monsters that moves frame by frame, around the view's origin. A badge rides on its belly.
class MonsterAnimationView : public Node
{
public:
    bool initWithMonsterIndex(int index); // 1 to 10; any other shows the nearest
    void startAnimating();                // at a chance frame
    void updateAnimation();
    void stopAnimating(); // nothing shows then

    Ref<Sprite> badge; // set before the start

private:
    struct Frame {
        std::string picture;
        Vec2 badgePlace; // in the picture, from its top left
        float badgeTurn = 0;
    };

    std::vector<Frame> frames;
    size_t cursor = 0;
    Sprite* picture = nullptr;
};
