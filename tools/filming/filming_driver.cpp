#include "tools/filming/filming_driver.h"

#include <cmath>

#include "engine/drawing/label.h"
#include "engine/scene/director.h"
#include "tools/filming/film_file.h"

using namespace engine;
using HalvoGameCommon::ClickHand;

static constexpr int kFramesASecond = 60;
static constexpr int kVisible = 255;

FilmingDriver::FilmingDriver(std::unique_ptr<Application> app, const Options& options, FilmFile& film)
    : Driver(std::move(app), options), film_(film)
{
}

void FilmingDriver::startCamera()
{
    isFilming_ = true;
    hand_ = ClickHand::create();
    hand_->setOpacity(0);
    fingertip_ = {1700, -300}; // below the screen
}

void FilmingDriver::frame()
{
    constexpr int kRest = 30, kFade = 12; // frames until the hand goes, and while it does
    Driver::frame();
    ++framesHeld_;
    if (!isFilming_) return;
    if (!isDown_ && framesHeld_ > kRest) hand_->setOpacity(std::max(0, hand_->getOpacity() - kVisible / kFade));
    if (frames_++ % (kFramesASecond / FilmFile::kPicturesASecond) == 0) takePicture();
}

// --- Pictures. One film serves all languages, so words become lines; and the game's own hand gives way.

static std::string withoutWords(const std::string& text)
{
    std::string lines;
    for (size_t i = 0; i < text.size(); ++i) {
        auto lead = uint8_t(text[i]);
        bool isChinese = lead >= 0xe3 && lead <= 0xed;
        lines += isChinese ? "\u2014" : text.substr(i, 1);
        if (isChinese) i += 2;
    }
    return lines;
}

static void prepare(Node* node, std::vector<std::function<void()>>& restore)
{
    if (!node->isVisible()) return;
    if (dynamic_cast<ClickHand*>(node)) {
        node->setVisible(false);
        restore.push_back([node] { node->setVisible(true); });
    }
    if (auto* label = dynamic_cast<Label*>(node)) {
        std::string text = label->getString(), lines = withoutWords(text);
        if (lines != text) {
            label->setString(lines);
            restore.push_back([=] { label->setString(text); });
        }
    }
    for (Node* child : node->getDrawnChildren()) prepare(child, restore);
}

void FilmingDriver::takePicture()
{
    Director* director = Director::getInstance();
    std::vector<std::function<void()>> restore;
    if (Scene* scene = director->getRunningScene()) prepare(scene, restore);
    director->setOverlay(hand_); // only now, or it would take the touches
    if (!director->drawIfChanged()) director->drawNow();
    film_.takePicture();
    director->setOverlay(nullptr);
    for (const auto& undo : restore) undo();
}

// --- The hand

// What has been seen twice may go on more quickly.
float FilmingDriver::getHaste() const
{
    return std::clamp(float(touches_) * 0.3f + 0.4f, 1.f, 2.f);
}

// The game stands still until the hand is there, or what swims and falls would be gone.
bool FilmingDriver::approach(Vec2 point)
{
    constexpr float kSpeed = 1300, kNear = 20, kLook = 0.2f; // points a second; points; seconds
    Vec2 from = fingertip_;
    float way = (point - from).length();
    if (!isFilming_ || (way < kNear && hand_->getOpacity() == kVisible)) return false;
    auto countPictures = [this](float seconds) {
        return int(std::ceil(seconds / getHaste() * FilmFile::kPicturesASecond));
    };
    int moving = countPictures(way / kSpeed), looking = way > 10 * kNear ? countPictures(kLook) : 0;
    hand_->setOpacity(kVisible);
    framesHeld_ = 0;
    for (int i = 1; i <= moving + looking; ++i) {
        float part = std::min(1.f, float(i) / float(std::max(moving, 1)));
        hand_->setPosition(from.lerp(point, part * part * (3 - 2 * part)));
        takePicture();
    }
    fingertip_ = point;
    return true;
}

void FilmingDriver::turnHand(bool isDown)
{
    isDown ? hand_->pressAnimation(false) : hand_->releaseAnimation(false);
    isDown_ = isDown;
    framesHeld_ = 0;
}

void FilmingDriver::press(Vec2 point, int finger)
{
    if (isFilming_) {
        approach(point);
        hand_->setPosition(fingertip_ = point);
        turnHand(true);
        ++touches_;
    }
    Driver::press(point, finger);
}

void FilmingDriver::moveTo(Vec2 point, int finger)
{
    constexpr float kSpeed = 900;
    Vec2 from = fingertip_;
    float frames = (point - from).length() / kSpeed / getHaste() * kFramesASecond;
    int steps = isFilming_ ? std::max(1, int(std::ceil(frames))) : 1;
    for (int i = 1; i <= steps; ++i) {
        fingertip_ = from.lerp(point, float(i) / float(steps));
        if (isFilming_) hand_->setPosition(fingertip_);
        Driver::moveTo(fingertip_, finger);
    }
}

void FilmingDriver::release(int finger)
{
    constexpr int kTap = 12; // frames
    while (isFilming_ && float(framesHeld_) * getHaste() < kTap) frame();
    if (isFilming_ && isDown_) turnHand(false);
    Driver::release(finger);
}
