#include "engine/animation/track.h"

#include <cmath>

namespace engine
{

void Track::start(Play play, float mixSeconds, const Pose& shown)
{
    queue_.clear();
    begin(std::move(play), mixSeconds, shown);
}

void Track::startDue(float mixSeconds, const Pose& shown)
{
    Play next = std::move(queue_.front());
    queue_.pop_front();
    begin(std::move(next), mixSeconds, shown);
}

void Track::begin(Play play, float mixSeconds, const Pose& shown)
{
    mix_ = {};
    if (mixSeconds > 0) {
        mix_ = {shown, std::vector<bool>(shown.size()), 0, mixSeconds};
        for (const auto* animation : {current_.animation, play.animation}) {
            if (!animation) continue;
            for (const auto& [place, curve] : animation->curves) mix_.moved[place] = true;
        }
    }
    current_ = std::move(play);
    held_ = {};
    started_ = complete_ = loopEnded_ = false;
    rested_ = 0;
}

void Track::clear()
{
    if (current_.entry) held_ = std::exchange(current_, {});
    queue_.clear();
    mix_ = {};
}

void Track::advance(float seconds, std::vector<Notice>& notices)
{
    finishMix();
    if (!current_.entry) return;
    mix_.time += seconds;
    loopEnded_ = false;
    Entry& entry = *current_.entry;
    float step = seconds * entry.timeScale;
    if (!current_.animation || step <= 0) return;

    // A key at 0 is passed by the first step, and again by each new loop.
    float before = started_ || entry.time > 0 ? entry.time : -1;
    started_ = true;
    entry.time += step;
    if (entry.time < entry.end) {
        complete_ = false;
        reportEvents(before, entry.time, notices);
        return;
    }
    if (complete_) {
        entry.time = entry.end;
        rested_ += step;
        return;
    }
    reportEvents(before, entry.end, notices);
    notices.push_back({current_.entry, ""});
    if (entry.loop) {
        entry.time = std::fmod(entry.time, entry.end);
        loopEnded_ = true;
        reportEvents(-1, entry.time, notices);
    } else {
        rested_ = entry.time - entry.end;
        entry.time = entry.end;
        complete_ = true;
    }
}

void Track::reportEvents(float after, float upTo, std::vector<Notice>& notices) const
{
    for (const auto& event : current_.animation->events) {
        if (event.time > after && event.time <= upTo) notices.push_back({current_.entry, event.name});
    }
}

const Track::Play* Track::getDue() const
{
    if (queue_.empty()) return nullptr;
    bool ended = !current_.entry || loopEnded_ || (complete_ && rested_ >= queue_.front().delay);
    return ended ? &queue_.front() : nullptr;
}

// A track that has blended back to those beneath it is empty.
void Track::finishMix()
{
    if (mix_.time < mix_.duration) return;
    mix_ = {};
    if (current_.entry && current_.entry->animation.empty()) current_ = {};
}

void Track::apply(const Play& play, Pose& pose)
{
    if (!play.animation) return;
    for (const auto& [place, curve] : play.animation->curves) pose[place] = curve.sample(play.entry->time);
}

void Track::apply(const Content& content, Pose& pose) const
{
    apply(current_, pose);
    if (mix_.time >= mix_.duration) return;
    float progress = mix_.time / mix_.duration;
    size_t slots = content.bones.size() * kChannels;
    for (size_t i = 0; i < pose.size(); ++i) {
        if (!mix_.moved[i]) continue;
        int channel = int(i % kChannels);
        if (i >= slots && channel == kSlotPicture) continue;
        float way = pose[i] - mix_.from[i];
        if (i < slots && channel == kBoneTurn) way = std::remainder(way, 360.f);
        pose[i] = mix_.from[i] + way * progress;
    }
}

} // namespace engine
