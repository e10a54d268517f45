#pragma once

#include <deque>
#include <string>
#include <vector>

#include "engine/animation/skeleton_data.h"

namespace engine
{

// What one track of a skeleton plays, and what follows it.
class Track
{
public:
    using Content = SkeletonData::Content;
    using Entry = Skeleton::Entry;

    struct Play {
        Ref<Entry> entry;
        const Content::Animation* animation = nullptr; // null: shows nothing
        float delay = 0;                               // after the end of the one before
    };
    // Something that listeners are to be told.
    struct Notice {
        Ref<Entry> entry;
        std::string event; // "": the entry is complete
    };

    // Blends from what is shown now when `mixSeconds` is above 0. Forgets the queue.
    void start(Play play, float mixSeconds, const Pose& shown);
    void append(Play play) { queue_.push_back(std::move(play)); }
    // The next one in the queue when its turn has come, or null.
    const Play* getDue() const;
    void startDue(float mixSeconds, const Pose& shown);
    void clear(); // the last pose stays, beneath all tracks
    void dropHeldPose() { held_ = {}; }

    void advance(float seconds, std::vector<Notice>& notices);

    void applyHeldPose(Pose& pose) const { apply(held_, pose); }
    void apply(const Content& content, Pose& pose) const;

    Entry* getEntry() const { return current_.entry; }

private:
    struct Mix {
        Pose from;
        std::vector<bool> moved; // by either of the two animations
        float time = 0, duration = 0;
    };

    void begin(Play play, float mixSeconds, const Pose& shown);
    static void apply(const Play& play, Pose& pose);
    void reportEvents(float after, float upTo, std::vector<Notice>& notices) const;
    void finishMix();

    Play current_, held_;
    std::deque<Play> queue_;
    Mix mix_;
    bool started_ = false, complete_ = false, loopEnded_ = false;
    float rested_ = 0; // since the end
};

} // namespace engine
