#pragma once

#include <json/value.h>

#include "engine/drawing/page_node.h"
#include "gamekit/figures/onlooker.h"
#include "gamekit/input/halvo_number_pad.h"
#include "games/number/common/number_game_scene.h"

class JotPlane;

namespace DazuvoRazed
{

// Big Numbers: written sums and differences on the pages of a notepad, answered on the keypad.
class DazuvoRazedScene : public NumberGames::NumberGameScene
{
public:
    bool init() override;
    void prepareNewGameWithLevel(const Json::Value& parameters) override;
    void handleStart() override;
    void handleAnswerEntered(std::string& answer) override;
    bool showHint() override;
    void hideHint() override;

    int getAnswer() const { return problems_[index_]["answer"].asInt(); }

private:
    PageNode* addPage(int z); // with the current problem on it
    void startNewStage();
    void onSolved();
    void turnPage();

    Json::Value problems_;
    Json::ArrayIndex index_ = 0;
    bool isOpen_ = false; // for an answer
    float viewLeft_ = 0;
    HalvoGameCommon::HalvoNumberPad* pad_ = nullptr;
    HalvoGameCommon::Onlooker* onlooker_ = nullptr;
    PageNode* page_ = nullptr;
    JotPlane* scratchPad_ = nullptr;
};

} // namespace DazuvoRazed
