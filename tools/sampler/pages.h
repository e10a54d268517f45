#pragma once

#include <string>
#include <vector>

#include "engine/scene/node.h"

// A page fills a stage of its own, the window's size.
struct SamplerPage {
    std::string name;
    void (*build)(engine::Node* stage);
};

const std::vector<SamplerPage>& getSamplerPages();

void showTexts(engine::Node* stage);
void showShapes(engine::Node* stage);
void showPictures(engine::Node* stage);
void showActions(engine::Node* stage);
void showSkeletons(engine::Node* stage);
void showEditorScene(engine::Node* stage);
void showForms(engine::Node* stage);
void showList(engine::Node* stage);
void showSound(engine::Node* stage);
void showDocument(engine::Node* stage);
void showPhysics(engine::Node* stage);
void showLabels(engine::Node* stage);
void showPushButtons(engine::Node* stage);
void showRoundedButtons(engine::Node* stage);
void showSwitches(engine::Node* stage);
void showPopups(engine::Node* stage);
void showScratchPads(engine::Node* stage);
void showKitGame(engine::Node* stage);
void showKeypad(engine::Node* stage);
void showOtherKeypads(engine::Node* stage);
void showHandwriting(engine::Node* stage);
void showPictureHandwriting(engine::Node* stage);
void showAnswerBoxes(engine::Node* stage);
void showSubQuestions(engine::Node* stage);
void showFireworks(engine::Node* stage);
void showEditBoxes(engine::Node* stage);
void showTextFields(engine::Node* stage);
void showGeneralPopups(engine::Node* stage);
void showTutorials(engine::Node* stage);
