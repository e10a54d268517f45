#pragma once

#include <functional>
#include <string>

#include "ui/vesk_layer.h"

namespace engine
{
class Skeleton;
}

// What the banner of the English app opens. Behind the parental gate it leads to that app's page.
class EnglishAppPopup : public Node
{
public:
    static EnglishAppPopup* create(VeskLayer* home) { return make<EnglishAppPopup>(home); } // hidden
    using Node::init;
    bool init(VeskLayer* home);

    void open();
    std::function<void()> closedCallback;

    // The campaign's art, which the banner shares
    Skeleton* createSkeleton(const std::string& file) const;
    static Sprite* addText(Node* parent, const std::string& name); // in the app's language

private:
    void close();
    void download(VeskLayer* home);
    void track(const std::string& event) const;

    bool forChina_ = false;
    Skeleton* skeleton_ = nullptr;
    Sprite *title_ = nullptr, *description_ = nullptr, *downloadPicture_ = nullptr, *underline_ = nullptr;
    Node* closeButton_ = nullptr;
    int voiceId_ = -1;
};
