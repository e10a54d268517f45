/*
 * Fills an animation from recipe lines and then joins the pieces. Named moves draw through a Pen,
 * channel names take keys in seconds, and "look" and "blink" record changes of look. The pieces
 * are gathered per part without regard to each other. joinMoves has to come after them: it sorts
 * them, makes one row of keys per channel and throws where two moves overlap. addPlay copies the
 * joined motions of a character, so that character must have been through joinMoves before.
 */
#include "art/figures/moves.h"

#include <algorithm>
#include <cmath>
#include <functional>
#include <stdexcept>

#include "art/figures/pen.h"
#include "art/pictures/sketch.h"

namespace art
{

namespace
{

using Move = std::function<void(Pen&)>;

// Steady ones first: they end as they begin, so that they can go on for ever.
const std::map<std::string, Move>& moves()
{
    // Key times here run from 0 to 1 over the span of the move, and the word in a key shapes the
    // way to the next one. Values for x, y and turn are offsets from rest, so 0 is at rest, while
    // scale and alpha rest at 1.
    static const std::map<std::string, Move> all = {
        {"bob",
         [](Pen& pen) {
             pen.draw(Channel::y, {{0, 0}, {0.5f, pen.number(0, 10)}, {1, 0}});
         }},
        {"drift", [](Pen& pen) { pen.swing(Channel::x, pen.number(0, 20)); }},
        {"sway", [](Pen& pen) { pen.swing(Channel::turn, pen.number(0, 5)); }},
        {"wave",
         [](Pen& pen) {
             // With 25 it turns to 25, back to 7.5, to 25 again and then home, which makes two
             // strokes.
             float way = pen.number(0, 25);
             pen.draw(Channel::turn, {{0, 0}, {0.25f, way}, {0.5f, way * 0.3f}, {0.75f, way}, {1, 0}});
         }},
        {"breathe",
         [](Pen& pen) {
             pen.stretch({{0, 0}, {0.5f, pen.number(0, 4) / 100}, {1, 0}});
         }},
        {"beat",
         [](Pen& pen) {
             pen.scale({{0, 1}, {0.5f, 1 + pen.number(0, 8) / 100}, {1, 1}});
         }},
        {"spin",
         [](Pen& pen) {
             // A full turn looks like none, so whole numbers repeat without a seam, and "line"
             // keeps the pace even across it.
             pen.draw(Channel::turn, {{0, 0, "line"}, {1, -360 * pen.number(0, 1)}});
         }},
        {"gleam",
         [](Pen& pen) {
             pen.draw(Channel::alpha, {{0, 1}, {0.5f, pen.number(0, 40) / 100}, {1, 1}});
         }},
        {"hop",
         [](Pen& pen) {
             // The part stays down until 0.2, is at the top at 0.5 and lands at 0.8. The stretch
             // follows these times, with a squash at 0.15 before the jump and another at 0.87
             // after landing, so change both together.
             float height = pen.number(0, 60);
             pen.draw(Channel::y, {{0, 0, "hold"}, {0.2f, 0, "out"}, {0.5f, height, "in"}, {0.8f, 0}, {1, 0}});
             pen.stretch({{0, 0}, {0.15f, -0.14f}, {0.3f, 0.1f}, {0.5f, 0}, {0.78f, 0.08f}, {0.87f, -0.16f}, {1, 0}});
         }},
        {"shake", [](Pen& pen) { pen.tremble(Channel::x, pen.number(0, 12)); }},
        {"wobble", [](Pen& pen) { pen.tremble(Channel::turn, pen.number(0, 10)); }},
        {"squash",
         [](Pen& pen) {
             // With 18 the stretch goes to -0.18 at 0.3, swings over to 0.09 at 0.65 and ends at
             // 0.
             float by = pen.number(0, 18) / 100;
             pen.stretch({{0, 0}, {0.3f, -by}, {0.65f, by / 2}, {1, 0}});
         }},

        {"pop",
         [](Pen& pen) {
             pen.scale({{0, 0, "over"}, {1, 1}});
         }},
        {"shrink",
         [](Pen& pen) {
             pen.scale({{0, 1, "in"}, {1, 0}});
         }},
        {"appear",
         [](Pen& pen) {
             pen.draw(Channel::alpha, {{0, 0, "line"}, {1, 1}});
         }},
        {"fade",
         [](Pen& pen) {
             pen.draw(Channel::alpha, {{0, 1, "line"}, {1, 0}});
         }},
        {"hide",
         [](Pen& pen) {
             // Both keys are 0, so the part stays unseen for the whole span.
             pen.draw(Channel::alpha, {{0, 0, "hold"}, {1, 0}});
         }},
        {"drop",
         [](Pen& pen) {
             // With 300 it falls from 300 to 0 at 0.55, bounces up to 30 at 0.75 and lies still
             // from 0.95. The strongest squash, at 0.62, belongs just after the first landing.
             float height = pen.number(0, 300);
             pen.draw(Channel::y,
                      {{0, height, "in"}, {0.55f, 0, "out"}, {0.75f, height * 0.1f, "in"}, {0.95f, 0}, {1, 0}});
             pen.stretch({{0, 0.06f}, {0.5f, 0.1f}, {0.62f, -0.16f}, {0.8f, 0.04f}, {1, 0}});
         }},
        {"come",
         [](Pen& pen) {
             // The numbers say where the part comes from, relative to its place. Both are 0 if
             // left out, and then it doesn't move.
             pen.draw(Channel::x, {{0, pen.number(0, 0), "out"}, {1, 0}});
             pen.draw(Channel::y, {{0, pen.number(1, 0), "out"}, {1, 0}});
         }},
        {"leave",
         [](Pen& pen) {
             pen.draw(Channel::x, {{0, 0, "in"}, {1, pen.number(0, 0)}});
             pen.draw(Channel::y, {{0, 0, "in"}, {1, pen.number(1, 0)}});
         }},
        // Up with a little swing beyond the place of rest.
        {"rise",
         [](Pen& pen) {
             pen.draw(Channel::y, {{0, -pen.number(0, 300), "over"}, {1, 0}});
         }},
        {"open",
         [](Pen& pen) {
             pen.draw(Channel::turn, {{0, 0, "over"}, {1, pen.number(0, 90)}});
         }},
        {"close",
         [](Pen& pen) {
             pen.draw(Channel::turn, {{0, pen.number(0, 90), "in"}, {1, 0}});
         }},
        // From the middle of its carrier out to its place and beyond, where it fades.
        {"burst",
         [](Pen& pen) {
             // Offsets count from the place of rest, so -part.x is the middle of the carrier. With
             // 130 beyond is 0.3: a part at x = 100 goes from -100 to 30, which is 130 percent of
             // the way out.
             float beyond = pen.number(0, 130) / 100 - 1;
             pen.draw(Channel::x, {{0, -pen.part.x, "out"}, {1, pen.part.x * beyond}});
             pen.draw(Channel::y, {{0, -pen.part.y, "out"}, {1, pen.part.y * beyond}});
             pen.scale({{0, 0.2f, "out"}, {0.4f, 1}, {1, 0.5f}});
             pen.draw(Channel::alpha, {{0, 0, "line"}, {0.05f, 1, "hold"}, {0.55f, 1, "line"}, {1, 0}});
         }},
    };
    return all;
}

// "scale" stands for two channels that get the same keys, so width and height change alike.
const std::map<std::string, std::vector<Channel>>& channels()
{
    static const std::map<std::string, std::vector<Channel>> all = {
        {"x", {Channel::x}},          {"y", {Channel::y}},
        {"turn", {Channel::turn}},    {"scale", {Channel::scaleX, Channel::scaleY}},
        {"width", {Channel::scaleX}}, {"height", {Channel::scaleY}},
        {"alpha", {Channel::alpha}},
    };
    return all;
}

// "turn 0=0 0.4=60 1=0 out": the values at some seconds.
void addKeys(Animation& animation, const Part& part, const std::vector<Channel>& wanted, Words& words)
{
    // One ease serves all keys of the line. It has to be taken out first, because each word left
    // over must be a key.
    std::string ease = "smooth";
    for (const char* other : {"line", "hold", "in", "out", "over"})
        if (words.take(other)) ease = other;
    std::vector<MotionKey> keys;
    while (!words.isEmpty()) {
        std::string word = words.next("key");
        size_t equals = word.find('=');
        if (equals == std::string::npos) throw std::runtime_error("\"" + word + "\" must be as 0.5=20");
        // "0.4=60" means 60 at 0.4 seconds, not at a fraction of a span as in the named moves.
        keys.push_back({Words::toNumber(word.substr(0, equals)), Words::toNumber(word.substr(equals + 1)), ease});
        if (keys.back().time > animation.length + 1e-3f) throw std::runtime_error(word + " comes after the end");
    }
    if (keys.empty()) throw std::runtime_error("there is no key as 0.5=20");
    // The keys go in as a move of their own. Their order isn't checked here: joinMoves throws if
    // one goes back in time.
    for (Channel channel : wanted) animation.moves[part.name][channel].push_back(keys);
}

void addLook(Animation& animation, const Part& part, const std::string& look, float from, float to)
{
    bool isKnown = std::any_of(part.looks.begin(), part.looks.end(), [&](const Look& l) { return l.name == look; });
    if (!isKnown) throw std::runtime_error(part.name + " has no look \"" + look + "\"");
    auto& changes = animation.looks[part.name];
    changes.push_back({from, look});
    // In an animation of 2 s, a look from 0.5 to 1.2 gives changes at 0.5 and 1.2. One that lasts
    // until the end needs no second change.
    if (to < animation.length) changes.push_back({to, ""});
}

} // namespace

void addMove(Animation& animation, const Part& part, Words& words)
{
    std::string name = words.next("move");
    if (auto keyed = channels().find(name); keyed != channels().end()) {
        addKeys(animation, part, keyed->second, words);
    } else if (name == "look") {
        std::string look = words.next("look");
        Span span(animation, words);
        addLook(animation, part, look, span.from, span.to);
    } else if (name == "blink") {
        // The eyes shut for 0.13 s however long the animation is: with 2 s, from 0.6 to 0.73 and
        // from 1.44 to 1.57. The part must have a look "shut", or addLook throws.
        for (float at : {0.3f, 0.72f})
            addLook(animation, part, "shut", at * animation.length, at * animation.length + 0.13f);
    } else {
        auto move = moves().find(name);
        if (move == moves().end()) throw std::runtime_error("there is no move \"" + name + "\"");
        Pen pen(animation, part, words);
        move->second(pen);
    }
    // Has to come last, since the branches above take their words out one by one.
    words.checkEmpty();
}

void addPlay(Animation& animation, const std::string& name, const Figure& character, Words& words)
{
    std::string wanted = words.next("animation of the character");
    auto found = std::find_if(character.animations.begin(), character.animations.end(),
                              [&](const Animation& a) { return a.name == wanted; });
    if (found == character.animations.end()) throw std::runtime_error(character.file + " can't " + wanted);
    Span span(animation, words);
    words.checkEmpty();
    // speed stretches time, so above 1 the character moves slower. "play wave x2 0-3" with a wave
    // of 1 s makes once and speed 1.5: the rounds start at 0 and 1.5, and a key at 0.4 lands at
    // 0.6 and 2.1.
    float once = (span.to - span.from) / float(span.times), speed = once / found->length;
    for (int i = 0; i < span.times; ++i) {
        float start = span.from + float(i) * once;
        for (const auto& [part, channels] : found->motions) {
            for (const auto& [channel, keys] : channels) {
                std::vector<MotionKey> moved = keys;
                for (MotionKey& key : moved) key.time = start + key.time * speed;
                // Each round is a move of its own. The last key of one and the first of the next
                // may fall on the same time, which joinMoves sorts out.
                animation.moves[name + "." + part][channel].push_back(std::move(moved));
            }
        }
        for (const auto& [part, changes] : found->looks)
            for (const auto& change : changes)
                animation.looks[name + "." + part].push_back({start + change.time * speed, change.look});
    }
}

void joinMoves(Animation& animation)
{
    // Keys no further apart than this count as simultaneous. If one move ends at 1 s with 20 and
    // the next begins there with 0, the 0 is put at 1.002 s, so the value jumps and times still
    // rise. If both values agree, one key is enough, and it takes the ease of the move that
    // follows.
    constexpr float kInstant = 0.001f;
    for (auto& [part, channels] : animation.moves) {
        for (auto& [channel, moves] : channels) {
            std::stable_sort(moves.begin(), moves.end(),
                             [](const auto& a, const auto& b) { return a.front().time < b.front().time; });
            // Keys are appended, so motions should hold nothing for this channel yet.
            auto& joined = animation.motions[part][channel];
            for (const auto& keys : moves) {
                for (MotionKey key : keys) {
                    if (joined.empty() || key.time > joined.back().time + kInstant) {
                        joined.push_back(key);
                        continue;
                    }
                    // A move from 0 to 1 s and another from 0.5 s clash here, and so do keys in
                    // the wrong order within one line, as "0.5=20 0.2=0".
                    if (key.time < joined.back().time - kInstant)
                        throw std::runtime_error("two moves of " + part + format(" want the same at %g s", key.time));
                    // The one before ends here: either it goes on from there, or it jumps.
                    if (std::abs(key.value - joined.back().value) < 1e-4f)
                        joined.back().ease = key.ease;
                    else
                        joined.push_back({joined.back().time + 2 * kInstant, key.value, key.ease});
                }
            }
        }
    }
    // Stable sorting keeps changes at the same time in the order they were added, so a look added
    // after another one's end also follows it here.
    auto earlier = [](const auto& a, const auto& b) { return a.time < b.time; };
    for (auto& [part, changes] : animation.looks) std::stable_sort(changes.begin(), changes.end(), earlier);
    std::stable_sort(animation.events.begin(), animation.events.end(), earlier);
}

} // namespace art
