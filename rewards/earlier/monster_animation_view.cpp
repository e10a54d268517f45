/*
 * Plays a monster as a loop of textures on one sprite and moves a badge along with them. A table
 * gives one frame for each usable row, and a repeated action steps a cursor through them 24 times
 * a second. Initialise first, then set the badge, then start.
 */
#include "rewards/earlier/monster_animation_view.h"

#include <algorithm>
#include <cstdlib>

#include "foundation/format_text.h"
#include "foundation/vesk_util.h"

static constexpr float kZoom = 2; // the frames are drawn at half their size

bool MonsterAnimationView::initWithMonsterIndex(int index)
{
    constexpr int kMonsters = 10;
    index = std::clamp(index, 1, kMonsters);
    std::string folder = formatText("MonsterSystem/ani/ani4Mon%d/", index);
    frames.clear();
    for (auto& row : VeskUtil::readTSV(Files::getInstance()->getString(folder + "badge.tsv"))) {
        // Short rows are skipped before a number is given out, so pictures are counted by the rows
        // kept: the first kept row takes picture 00000.
        if (row.size() < 3) continue;
        auto number = [&row](size_t column) { return std::strtof(row[column].c_str(), nullptr); };
        frames.push_back(
            {folder + formatText("ani4Mon%d_%05zu.png", index, frames.size()), {number(0), number(1)}, number(2)});
    }

    removeAllChildren();
    picture = frames.empty() ? Sprite::create() : Sprite::create(frames[0].picture);
    picture->setScale(kZoom);
    addChild(picture);
    setContentSize(picture->getBoundingBox().size);
    return !frames.empty();
}

void MonsterAnimationView::startAnimating()
{
    constexpr float kFrameSeconds = 1.f / 24;
    if (frames.empty()) return;
    picture->setVisible(true);
    // Stopping takes the badge off the view, so a restart has to add it again; the view's own
    // reference keeps it alive in between.
    if (badge && !badge->getParent()) addChild(badge);
    cursor = size_t(randomInt(0, int(frames.size()) - 1));
    stopAllActions();
    runAction(act::repeatForever(act::sequence({act::delay(kFrameSeconds), act::call([this] { updateAnimation(); })})));
    updateAnimation();
}

void MonsterAnimationView::updateAnimation()
{
    if (frames.empty()) return;
    const Frame& frame = frames[cursor];
    cursor = (cursor + 1) % frames.size();
    picture->setTexture(frame.picture);
    if (!badge) return;
    auto [width, height] = getContentSize();
    // The table measures from the picture's top left with y downwards, the view from its middle
    // with y upwards. In a view of 400 by 300, a badge at 50, 30 goes to -100, 90.
    badge->setPosition(kZoom * frame.badgePlace.x - width / 2, height / 2 - kZoom * frame.badgePlace.y);
    badge->setRotation(frame.badgeTurn);
}

void MonsterAnimationView::stopAnimating()
{
    stopAllActions();
    if (picture) picture->setVisible(false);
    if (badge) badge->removeFromParent();
}
