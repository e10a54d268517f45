#pragma once

#include <functional>

#include "engine/animation/skeleton.h"
#include "engine/engine.h"

namespace HalvoGameCommon::DizaviDez
{

constexpr Color kInk{65, 64, 62};

// A pad with a number, which bears the frog only if that is the answer.
class Lotus : public Node
{
public:
    using Callback = std::function<void(Lotus*)>;

    static Lotus* create(int number, Callback touched) { return make<Lotus>(number, std::move(touched)); }
    using Node::init;
    bool init(int number, Callback touched);

    void showNumber(bool shown) { numberLabel_->setVisible(shown); }

    void idle();
    void onLanding(const std::string& sentence);
    void onLandingFail();
    void retire(); // it is only the frog's seat now

private:
    void play(const std::string& animation);

    Node *numberLabel_ = nullptr, *touchArea_ = nullptr;
    Skeleton *pondAnimation_ = nullptr, *padSplash_ = nullptr;
};

} // namespace HalvoGameCommon::DizaviDez
