#include "engine/action/actions.h"
#include "engine/drawing/render_texture.h"
#include "engine/scene/director.h"
#include "engine/scene/transition.h"

namespace engine
{

namespace
{

// Both scenes go on; a picture of the outgoing one, taken anew each frame, fades away.
class CrossFade : public TransitionScene
{
public:
    void onEnter() override
    {
        TransitionScene::onEnter();
        Size size = getContentSize();
        if (const View* view = Director::getInstance()->getView()) pixelsPerPoint_ = view->getPixelsPerPoint();
        picture_ = RenderTexture::create(int(size.width * pixelsPerPoint_), int(size.height * pixelsPerPoint_));
        if (picture_) {
            picture_->getSprite()->runAction(act::fadeOut(getDuration()));
            picture_->setPosition(size.width / 2, size.height / 2);
            picture_->setScale(1 / pixelsPerPoint_);
            addChild(picture_);
        }
        runAction(act::sequence({act::delay(getDuration()), act::call([this] { finish(); })}));
    }

protected:
    void visitScenes(Renderer& renderer, const Affine& toWorld) override
    {
        if (picture_ && outgoing_) {
            picture_->beginWithClear(Color::transparent);
            outgoing_->visit(renderer, Affine::scaling(pixelsPerPoint_, pixelsPerPoint_));
            picture_->end();
        }
        incoming_->visit(renderer, toWorld);
    }

private:
    Ref<RenderTexture> picture_;
    float pixelsPerPoint_ = 1; // a pixel of the picture is one of the screen
};

} // namespace

TransitionScene* transition::crossFade(float duration, Scene* incoming)
{
    return make<CrossFade>(duration, incoming);
}

} // namespace engine
