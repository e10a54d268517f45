#pragma once

#include "engine/drawing/image.h"
#include "games/stage/common/stage_effects.h"
#include "games/stage/common/stage_spine.h"
#include "games/stage/tangram/piece_types.h"

namespace HalvoGameCommon::Tangram
{

using namespace StageKit;

inline constexpr char kAtlas[] = "tangram.atlas";

// One of the seven. While it is selected it has a button that turns it.
class Tangram_piece : public Node
{
public:
    bool init(int type, bool narrowScreen);

    int getType() const { return type_; }
    int getDegree() const { return degree_; }
    bool isSelected() const { return selected_; }
    bool isSolid(Vec2 worldPoint) const { return isSolidAt(hitSprite_, hitImage_, worldPoint); }
    Vec2 getButtonWorldPosition() const;

    void changePieceDeg(int degree, float seconds = 0, std::function<void()> done = {});
    void setSelect(bool selected);
    void setMove();
    void setFailPre();
    void showOnce(const std::string& move, std::function<void()> done); // "_start" or "_fail"

    bool placed = false;
    std::function<void()> onRotate;

private:
    void showLook(bool lit, const std::string& move, bool withButton);
    bool pressButton(Vec2 worldPoint);
    std::string getArtName() const { return "piece_0" + std::to_string(type_); }

    int type_ = 0, degree_ = 0;
    bool selected_ = false, rotating_ = false;
    StageSpine *skeleton_ = nullptr, *rotateButton_ = nullptr;
    Node* buttonArea_ = nullptr;
    Sprite* hitSprite_ = nullptr; // never seen
    Ref<Image> hitImage_;
};

} // namespace HalvoGameCommon::Tangram
