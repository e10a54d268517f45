#pragma once

#include <functional>

#include "engine/engine.h"

// Language, music and data collection in the earlier parents' area.
class ParentsSettingsView : public Node
{
public:
    static ParentsSettingsView* create() { return make<ParentsSettingsView>(); }
    bool init() override;

    std::function<void()> languageCallback;

private:
    void addRow(const std::string& name, const std::string& titleKey, float y, Node* control);
    Node* createLanguageButton();
};
