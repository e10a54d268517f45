#pragma once

#include "app/vesk_game_scene.h"

class SampleGameProblemBank : public ProblemBank
{
public:
    Json::Value generateParameters(int level) override;
};

// For developers: it shows the answer that it expects, and has a button for each thing that a game tells the app.
class SampleGameScene : public VeskGameScene
{
public:
    bool init() override;
    void prepareNewGameWithLevel(const Json::Value& parameters) override { answers_ = parameters["answers"]; }
    void handleStart() override;
    void handleAnswerEntered(std::string& answer) override;
    void onCorrect() override;

private:
    void addButton(const std::string& name, const std::string& title, Vec2 position, int width,
                   std::function<void()> pressed);
    Json::Value getAnswer() const;
    void startNewStage();
    void onIncorrect();
    void clear();

    Json::Value answers_;
    Node* panel_ = nullptr;
    Label* answerLabel_ = nullptr;
};
