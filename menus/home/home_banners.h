#pragma once

#include <functional>
#include <string>

#include "ui/vesk_layer.h"

namespace engine
{
class Skeleton;
}
class EnglishAppBanner;

// The campaigns on the home scene of a family's account: one on the left, one on the right.
// They are drawn out of sight, and only show() brings them in.
class HomeBanners
{
public:
    explicit HomeBanners(VeskLayer* home) : home_(home) {}

    void manageBanner(); // draws those that are due and not there yet
    void drawBannerConnectKakao();
    void show(bool atLaunch);

    bool isBelowLanguageSwitch = false;

private:
    void drawLeft();
    void drawRight();
    Sprite* addBanner(Sprite* picture, std::function<std::string()> getLink);
    Sprite* addRightBanner(Sprite* picture, std::function<std::string()> getLink);

    VeskLayer* home_;
    Sprite *leftCampaignBanner_ = nullptr, *rightCampaignBanner_ = nullptr;
    Sprite *launcherBanner202305_ = nullptr, *launcherBanner202302_ = nullptr;
    Skeleton* kakaoConnectBanner_ = nullptr;
    EnglishAppBanner* englishAppBanner_ = nullptr;
};
