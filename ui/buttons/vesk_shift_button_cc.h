#pragma once

#include <string>

#include "ui/buttons/vesk_control.h"

namespace engine
{
class RenderTexture;
}
class RoundedRect;

// A raised button: its face sits `depth` above a darker side and drops onto it while pressed.
class VeskShiftButtonCC : public VeskControl
{
public:
    // A radius of 0 or less: round ends. `content` lies on the face.
    static VeskShiftButtonCC* create(Size size, float borderWidth, float depth, Color faceColor, Color sideColor,
                                     Color borderColor, float cornerRadius = 0, bool clip = false,
                                     Node* content = nullptr);
    bool init(Size size, float borderWidth, float depth, Color faceColor, Color sideColor, Color borderColor,
              float cornerRadius, bool clip, Node* content);

    void setTitle(const std::string& title, const std::string& fontName, float fontSize, Color color);
    void setTitle(const std::string& title); // bold, half as high as the button
    void setLabel(Node* label);
    Size getLabelSize() const;
    void addChildToFront(Node* child); // in the face's middle
    void addChildToFront(Node* child, Vec2 position);

    void addPressedCallback(std::function<void()> callback) { pressedCallback_ = std::move(callback); }
    void setTouchStatus(bool on) { touchStatus_ = on; } // off: a press still shows, but does nothing
    void setUseDarkCover(bool on) { useDarkCover_ = on; }

    int pressedOpacity = 204; // of the face
    int darkCoverOpacity = 0; // over the pressed button

    void onEnter() override;
    void visit(Renderer& renderer, const Affine& parentToWorld) override;

protected:
    void needsLayout() override;

private:
    RoundedRect* addPart(Size size, float radius, Color color, Vec2 position, int z);

    RoundedRect *face_ = nullptr, *border_ = nullptr;
    Ref<Node> title_, darkCover_;
    Ref<RenderTexture> picture_; // of the whole button, while it isn't opaque
    ClippingNode* clipNode_ = nullptr;
    Vec2 upPosition_, downPosition_;
    float cornerRadius_ = 0, depth_ = 0;
    bool useDarkCover_ = true, touchStatus_ = true;
    std::function<void()> pressedCallback_;
};
