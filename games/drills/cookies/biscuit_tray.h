#pragma once

#include <functional>
#include <vector>

#include "engine/engine.h"
#include "games/drills/cookies/cookies_problems.h"

namespace HalvoGameCommon::Cookies
{

// One paw brings the first number's biscuits from below; the other, from above, brings more or takes some away.
class BiscuitTray : public ClippingRectangleNode
{
public:
    static BiscuitTray* create() { return make<BiscuitTray>(); }
    bool init() override;

    void setProblem(const Problem& problem); // empties the tray
    void playFirstTerm(std::function<void()> done);
    void playSecondTerm();
    void breakOff(); // the paws leave; what is under way gets there

private:
    void runPaw(Node* paw, const std::vector<Vec2>& places, float line, const std::string& sound,
                std::function<void()> done);
    void bring(const std::vector<Vec2>& places, float line, const std::string& picture);
    void takeAway();
    Sprite* addBiscuit(const std::string& picture, Vec2 position);
    bool isUnderWay(const Node* biscuit) const;

    Places places_;
    bool adds_ = true;
    float step_ = 0; // a paw's way in, or out
    Node *biscuits_ = nullptr, *firstPaw_ = nullptr, *secondPaw_ = nullptr;
};

} // namespace HalvoGameCommon::Cookies
