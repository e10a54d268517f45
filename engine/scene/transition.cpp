#include "engine/scene/transition.h"

#include "engine/action/actions.h"
#include "engine/drawing/file_textures.h"
#include "engine/drawing/renderer.h"
#include "engine/scene/director.h"
#include "engine/scene/layer.h"

namespace engine
{

bool TransitionScene::init(float duration, Scene* incoming)
{
    if (!incoming || !Scene::init()) return false;
    duration_ = duration;
    incoming_ = incoming;
    outgoing_ = Director::getInstance()->getRunningScene();
    return true;
}

void TransitionScene::onEnter()
{
    Scene::onEnter();
    if (outgoing_) outgoing_->onExitTransitionDidStart();
    incoming_->onEnter();
}

// Either scene may be shown again.
static void putBack(Scene* scene)
{
    if (!scene) return;
    scene->setPosition(0, 0);
    scene->setScale(1);
    scene->setRotation(0);
    scene->setVisible(true);
}

void TransitionScene::onExit()
{
    Scene::onExit();
    putBack(incoming_);
    putBack(outgoing_);
    if (outgoing_ && outgoing_ != incoming_) outgoing_->onExit();
    incoming_->onEnterTransitionDidFinish();
}

void TransitionScene::finish()
{
    if (finished_) return;
    finished_ = true;
    Director::getInstance()->endTransition(this);
}

void TransitionScene::visit(Renderer& renderer, const Affine& parentToWorld)
{
    visitScenes(renderer, parentToWorld);
    Scene::visit(renderer, parentToWorld);
}

void TransitionScene::visitScenes(Renderer& renderer, const Affine& toWorld)
{
    if (outgoing_) visitWithinEdges(outgoing_, renderer, toWorld);
    visitWithinEdges(incoming_, renderer, toWorld);
}

void TransitionScene::visitWithinEdges(Scene* scene, Renderer& renderer, const Affine& toWorld)
{
    renderer.pushClipRect({Vec2(), scene->getContentSize()}, toWorld * scene->getNodeToParentTransform());
    scene->visit(renderer, toWorld);
    renderer.popClipRect();
}

namespace
{

// One scene, then the other, under a layer of colour that closes and opens.
class Fade : public TransitionScene
{
public:
    bool init(float duration, Scene* incoming, Color color)
    {
        color_ = color;
        return TransitionScene::init(duration, incoming);
    }

    void onEnter() override
    {
        TransitionScene::onEnter();
        auto* cover = ColorLayer::create(color_.withAlpha(0));
        addChild(cover);
        float half = getDuration() / 2;
        cover->runAction(act::sequence(
            {act::fadeIn(half), act::call([this] { turn(); }), act::fadeOut(half), act::call([this] { finish(); })}));
    }

protected:
    void visitScenes(Renderer& renderer, const Affine& toWorld) override
    {
        if (showsIncoming_)
            incoming_->visit(renderer, toWorld);
        else if (outgoing_)
            outgoing_->visit(renderer, toWorld);
    }

private:
    // Nothing is seen now, so the scenes' large pictures needn't be there at the same time.
    void turn()
    {
        showsIncoming_ = true;
        FileTextures::getInstance()->beginFrame();
        FileTextures::getInstance()->evictHidden();
    }

    Color color_;
    bool showsIncoming_ = false;
};

// The incoming scene comes in from one side and pushes the other out.
class Slide : public TransitionScene
{
public:
    bool init(float duration, Scene* incoming, float from)
    {
        from_ = from;
        return TransitionScene::init(duration, incoming);
    }

    void onEnter() override
    {
        TransitionScene::onEnter();
        float width = getContentSize().width;
        incoming_->setPosition(from_ * width, 0);
        incoming_->runAction(
            act::sequence({ease::out(act::moveTo(getDuration(), {0, 0}), 2), act::call([this] { finish(); })}));
        if (!outgoing_) return;
        leaving_ = ease::out(act::moveTo(getDuration(), {-from_ * width, 0}), 2);
        outgoing_->runAction(leaving_);
    }

    void onExit() override
    {
        if (leaving_) outgoing_->stopAction(leaving_);
        TransitionScene::onExit();
    }

private:
    Ref<Action> leaving_;
    float from_ = 1;
};

} // namespace

namespace transition
{

TransitionScene* fade(float duration, Scene* incoming, Color through)
{
    return make<Fade>(duration, incoming, through);
}

TransitionScene* slideInFromRight(float duration, Scene* incoming)
{
    return make<Slide>(duration, incoming, 1.f);
}
TransitionScene* slideInFromLeft(float duration, Scene* incoming)
{
    return make<Slide>(duration, incoming, -1.f);
}

} // namespace transition

} // namespace engine
