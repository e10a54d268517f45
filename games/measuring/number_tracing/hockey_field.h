#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "engine/engine.h"

class b2Body;

namespace HalvoGameCommon::Tracing
{

class HockeyPuck;

// A rink in which a number's pucks glide about until they rest. Of a number above ten, ten lie there counted.
class HockeyField : public ColorLayer
{
public:
    static HockeyField* create(Size size) { return make<HockeyField>(size); }
    using ColorLayer::init;
    bool init(Size size);

    void setNumber(int number); // the rink is empty then
    void createBalls();
    HockeyPuck* getFreePuck() const;       // one that isn't counted yet; may be null
    void enableReaction(const Node* only); // all other pucks ignore taps

    std::function<void()> onPuckPressed;

    void update(float) override;

    HockeyField();

protected:
    ~HockeyField() override;

private:
    struct Physics;
    struct Glider {
        HockeyPuck* puck;
        b2Body* body;
    };

    void createWalls();
    b2Body* launch(const HockeyPuck* puck);
    void onPressed(HockeyPuck* puck);
    int getReadyCounted() const { return number_ > 10 ? 10 : 0; }

    std::unique_ptr<Physics> physics_;
    std::vector<Glider> gliders_;
    Node* tenCounted_ = nullptr;
    int number_ = 0, pressedCount_ = 0;
};

} // namespace HalvoGameCommon::Tracing
