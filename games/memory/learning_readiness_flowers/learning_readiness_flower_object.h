#pragma once

#include "games/memory/common/game_files.h"
#include "games/memory/flowers/bed_object.h"

namespace LearningReadinessFlowers
{

// Yellow at rest and red while it is lit. Its tag is its id in the layout.
class LearningReadinessFlowerObject : public HalvoGameCommon::Flowers::BedObject
{
public:
    bool init(const Memory::GameFiles& files, int id);

    void lightUp() override;
    void onStart() override;
    void onTouch() override;
    void onSuccess() override;
    void onFail();

    void setCorrectNum(int number); // its place in the sequence, for the hint
    void setHintShown(bool shown);

private:
    void press(float hold, int opacityAfter);
    void throwPetal(Vec2 offset);

    Memory::GameFiles files_;
    Sprite *flower_ = nullptr, *shadow_ = nullptr;
    Node* number_ = nullptr;
};

} // namespace LearningReadinessFlowers
