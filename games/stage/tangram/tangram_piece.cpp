#include "games/stage/tangram/tangram_piece.h"

#include "gamekit/stagecraft.h"

namespace HalvoGameCommon::Tangram
{

static constexpr Size kButtonSize{140, 140};
static constexpr float kTurnTime = 0.1f;

bool Tangram_piece::init(int type, bool narrowScreen)
{
    const PieceType& kind = getPieceType(type);
    type_ = type;
    degree_ = kind.initialDegree;
    setCascadeOpacity(true);

    hitImage_ = Image::load(getImagePath_ui(getArtName() + ".png"));
    hitSprite_ = addPicture(this, getArtName() + ".png", {}, getBoxAnchor(type, degree_));
    hitSprite_->setVisible(false);
    float side = 1.5f * std::max(hitSprite_->getContentSize().width, hitSprite_->getContentSize().height);
    setContentSize({side, side});
    hitSprite_->setPosition(getMiddle(this));
    skeleton_ = place(this, StageSpine::create("7piece.json", kAtlas), getMiddle(this), anchor::middle, 1);

    rotateButton_ = place(this, StageSpine::create("rotate_btn.json", kAtlas), getMiddle(this));
    rotateButton_->setRotation(narrowScreen ? kind.narrowButtonAngle : kind.buttonAngle);
    rotateButton_->show_anim_loop(kind.buttonStyle == 2 ? "idle2_middle" : "idle1_basic");
    buttonArea_ = addGroup(rotateButton_, kButtonSize, {0, float(200 + 50 * kind.buttonStyle)}, anchor::middle);
    setSelect(false);

    TouchListener* listener = Stagecraft::addTouchListener(this);
    listener->setSwallowTouches(true);
    listener->onTouchBegan = [this](Touch* touch) { return pressButton(touch->getLocation()); };
    return true;
}

// --- Turning

Vec2 Tangram_piece::getButtonWorldPosition() const
{
    return rotateButton_->convertToWorldSpace(buttonArea_->getPosition());
}

bool Tangram_piece::pressButton(Vec2 worldPoint)
{
    if (!isVisible() || !rotateButton_->isVisible() || !Stagecraft::covers(buttonArea_, worldPoint)) return false;
    if (std::exchange(rotating_, true)) return true;
    onRotate();
    changePieceDeg((degree_ + 45) % 360, kTurnTime, [this] { rotating_ = false; });
    return true;
}

void Tangram_piece::changePieceDeg(int degree, float seconds, std::function<void()> done)
{
    degree_ = degree;
    float turn = float((degree - getPieceType(type_).initialDegree + 360) % 360);
    hitSprite_->setRotation(turn);
    if (seconds > 0)
        skeleton_->runAction(act::sequence({act::rotateTo(seconds, turn), act::call(std::move(done))}));
    else
        skeleton_->setRotation(turn);
}

// --- Looks

void Tangram_piece::showLook(bool lit, const std::string& move, bool withButton)
{
    skeleton_->skeletonNode->setSkin(lit ? "sel_on" : "sel_off");
    skeleton_->skeletonNode->setToSetupPose();
    skeleton_->show_anim_loop(getArtName() + move);
    skeleton_->skeletonNode->update(0); // its resting pose shows nothing
    rotateButton_->setVisible(withButton);
}

void Tangram_piece::setSelect(bool selected)
{
    selected_ = selected;
    showLook(selected, "", selected);
}

void Tangram_piece::setMove()
{
    showLook(true, "_move", false);
}

void Tangram_piece::setFailPre()
{
    showLook(false, "", false);
}

void Tangram_piece::showOnce(const std::string& move, std::function<void()> done)
{
    showLook(false, move, false);
    skeleton_->show_anim_onFinished(getArtName() + move, std::move(done));
}

} // namespace HalvoGameCommon::Tangram
