#pragma once

#include "games/boards/cuckoo/cuckoo_hole.h"

namespace HalvoGameCommon::Cuckoo
{

// A hole with a sliding cover. Behind it sits a bird if the hole is in the sequence, and else hangs a leaf.
class CuckooBird : public CuckooHole
{
public:
    static constexpr float kDanceSeconds = 3.2f; // then the covers close

    static CuckooBird* create(int number);

    void setAnswerOrder(int order) override;
    void peekAnswer(float delay) override;
    void onTouchInOrder() override;
    void onTouchOutOfOrder() override;
    void onTouchMiss() override;
    void celebrate(int sequenceLength) override;

private:
    void addBird();
    void addCover();
    void setEyesOpen(bool open);
    void open(bool stayOpen);
    void close();
    void dance();
    void dropLeaf();

    Sprite *body_ = nullptr, *eyes_ = nullptr, *leaf_ = nullptr, *cover_ = nullptr;
};

} // namespace HalvoGameCommon::Cuckoo
