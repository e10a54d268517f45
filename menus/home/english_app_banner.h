#pragma once

#include <string>

#include "ui/vesk_layer.h"

namespace engine
{
class Skeleton;
}
class EnglishAppPopup;

// Tells of the makers' app for learning English. It stays hidden until show(); a tap opens its popup.
class EnglishAppBanner : public Node
{
public:
    static bool isDue();
    static EnglishAppBanner* create(VeskLayer* home) { return make<EnglishAppBanner>(home); }
    using Node::init;
    bool init(VeskLayer* home);

    void show(); // and again every few seconds, until the popup has been closed

private:
    void play(const std::string& animation);

    Skeleton* skeleton_ = nullptr;
    Sprite* texts_[2] = {};
    EnglishAppPopup* popup_ = nullptr;
};
