/*
 * Dresses the skeleton for a problem, hangs numbers on its bones and tells where its parts are.
 */
#include "games/stage/hungry_caterpillar/larva_spine.h"

namespace HalvoGameCommon::HungryCaterpillar
{

bool LarvaSpine::init(const std::string& skeleton, const Problem& problem)
{
    flipped_ = problem.directionLeft;
    createSpine(skeleton + ".json", "larva_sort_larva.atlas");
    skeletonNode->setSkin("type" + std::to_string(problem.larvaType));
    // Spine shows a new skin's attachments once the slots are set up again.
    skeletonNode->setToSetupPose();
    return true;
}

void LarvaSpine::showNumber(int place, const std::string& text)
{
    Node* holder = addGroup(this, {}, {});
    attachNodeToBone("attachpoint_num" + std::to_string(place), holder, {}, {true, true, true});
    Node* row = addGroup(holder, {}, {}, anchor::middle);
    float width = 0;
    for (char digit : text)
        width += addPicture(row, std::string("image_larva-number_") + digit + ".png", {width, 0}, anchor::left)
                     ->getContentSize()
                     .width;
    // The middle anchor needs the full width to centre the digits: widths of 30 and 20 make a row
    // of 50.
    row->setContentSize({width, 0});
    if (flipped_) row->setScaleX(-1);
}

Vec2 LarvaSpine::getPartPosition(int part) const
{
    // Bones count from 1, so part 0 is "larva1". The result is in the parent's space, for a node
    // neither scaled nor turned.
    Skeleton::Bone bone;
    skeletonNode->getBone("larva" + std::to_string(part + 1), bone);
    return getPosition() + bone.world;
}

} // namespace HalvoGameCommon::HungryCaterpillar
