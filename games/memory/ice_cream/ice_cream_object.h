#pragma once

#include "games/memory/common/game_files.h"

namespace HalvoGameCommon::IceCream
{

// A scoop. Its position is the middle of its foot; it is unseen until onShow().
class IceCreamObject : public Node
{
public:
    bool init(const Memory::GameFiles& files, int kind, int flavour);

    int getKind() const { return kind_; }
    void setShadow(const std::string& name);

    void onShow();
    void onTouch();
    void onLanded() { shadow_->setVisible(true); }
    void splash(); // to both sides, in its parent
    void pop();
    void fadeAway();

private:
    Memory::GameFiles files_;
    int kind_ = 0, flavour_ = 0;
    Sprite *scoop_ = nullptr, *shadow_ = nullptr;
};

} // namespace HalvoGameCommon::IceCream
