/*
 * Pairs a page's name with the function that builds it, and declares the list of such pairs along
 * with builders that share one signature.
 */
#pragma once

#include <string>
#include <vector>

#include "engine/scene/node.h"

// A page fills a stage of its own, the window's size.
struct SamplerPage {
    std::string name;
    // The stage arrives empty, as wide as the window but 120 units lower.
    void (*build)(engine::Node* stage);
};

const std::vector<SamplerPage>& getSamplerPages();

void showPopups(engine::Node* stage);
void showOtherKeypads(engine::Node* stage);
void showHandwriting(engine::Node* stage);
void showPictureReading(engine::Node* stage);
void showVoiceRecording(engine::Node* stage);
void showSubQuestions(engine::Node* stage);
void showFireworks(engine::Node* stage);
void showEditBoxes(engine::Node* stage);
void showTextFields(engine::Node* stage);
void showGeneralPopups(engine::Node* stage);
void showTutorials(engine::Node* stage);
void showSignInWidgets(engine::Node* stage);
