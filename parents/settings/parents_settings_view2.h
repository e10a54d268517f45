#pragma once

#include <functional>

#include "engine/engine.h"

class VeskLabelV2;
class VeskPushButton;

// The settings of the device. They act at once; what needs a popup is the scene's to show.
class ParentsSettingsView2 : public Node
{
public:
    static ParentsSettingsView2* create() { return make<ParentsSettingsView2>(); }
    bool init() override;

    void updateTimer();
    void setTouchEnable(bool enabled); // the knobs don't notice that a page is hidden

    std::function<void()> languageCallback, timerCallback, downloadCallback, downloadInfoCallback;

private:
    void addGeneral();
    void addSound();
    void addDownload();

    Node* addSection(const std::string& titleKey, float y);
    Node* addRow(const std::string& icon, const std::string& titleKey, float y); // gives the title
    VeskPushButton* addButton(const std::string& name, const std::string& title, float y, std::function<void()> tapped);
    void addVolume(const std::string& name, float y, int volume, std::function<void(int)> changed,
                   std::function<void()> released);

    VeskLabelV2* timeLeftLabel_ = nullptr;
    VeskPushButton* timerButton_ = nullptr;
};
