#include "games/everyday/days_and_weeks/tick_song.h"

#include "audio/audio_manager.h"
#include "foundation/format_text.h"
#include "foundation/vesk_util.h"
#include "games/everyday/days_and_weeks/days_and_weeks_card.h"
#include "ui/place.h"

namespace DaysAndWeeks
{

static constexpr Color kWord{255, 230, 148}, kSung{84, 58, 38};
static constexpr Size kWordBox{420, 110};
static constexpr Vec2 kRowMiddle{1024, 290}, kRowStep{420, 0}, kColumnMiddle{1650, 720}, kColumnStep{0, -130};
static constexpr float kLetterShift = 15, kBesideWord = 30;

bool TickSong::init(const std::string& name, bool isInARow)
{
    file_ = kFolder + "Sounds/Song/" + name;
    isInARow_ = isInARow;
    for (auto& row : VeskUtil::readTSV(Files::getInstance()->getString(file_ + ".tsv"))) {
        row.resize(2);
        words_.push_back({float(VeskUtil::stod(row[0])), row[1]});
    }
    page_ = place(this, Node::create(), {});
    notes_ = place(this, Node::create(), {});
    notes_->setVisible(false);
    groupA_ = addNotes('A', {0, 74}, {{-104, 4}, {-38, 16}, {0, 0}});
    groupB_ = addNotes('B', {-102, -106}, {{102, 0}, {51, 20}, {0, 0}});
    return true;
}

Node* TickSong::addNotes(char group, Vec2 position, const std::vector<Vec2>& places)
{
    Node* notes = place(notes_, Node::create(), position);
    int number = 0;
    for (Vec2 at : places) {
        auto* note = Sprite::create(kFolder + formatText("days_effect_group%c_note%02d.png", group, ++number));
        Vec2 bob{0, number == 2 ? -10.f : 10.f};
        place(notes, note, at)
            ->runAction(act::repeatForever(act::sequence({act::moveTo(0.5f, at + bob), act::moveTo(0.5f, at - bob)})));
    }
    return notes;
}

void TickSong::play(std::function<void()> done)
{
    showPage(0);
    std::vector<Action*> steps;
    for (size_t i = 0; i < words_.size(); ++i)
        steps.insert(steps.end(), {act::delay(words_[i].delay), act::call([this, i] { sing(i); })});
    steps.push_back(act::call([this, done] {
        isPlaying_ = false;
        AudioManager::getInstance()->stopBGM();
        done();
    }));
    runAction(act::sequence(steps));
    isPlaying_ = true;
    AudioManager::getInstance()->playBGM(file_ + ".mp3", true);
}

void TickSong::onExit()
{
    if (std::exchange(isPlaying_, false)) AudioManager::getInstance()->stopBGM();
    Node::onExit();
}

void TickSong::showPage(size_t first)
{
    page_->removeAllChildren();
    size_t end = first, shortest = SIZE_MAX, longest = 0;
    for (; end < words_.size() && !words_[end].text.empty(); ++end) {
        shortest = std::min(shortest, words_[end].text.size());
        longest = std::max(longest, words_[end].text.size());
    }
    const Vec2 step = isInARow_ ? kRowStep : kColumnStep;
    Vec2 at = (isInARow_ ? kRowMiddle : kColumnMiddle) - step * ((float(end - first) - 1) / 2);
    for (size_t i = first; i < end; ++i, at += step) {
        // In a row a long word keeps its distance from the one before.
        size_t length = words_[i].text.size(), usual = (shortest + longest) / 2;
        float shift = isInARow_ && length > usual ? kLetterShift * float(length - usual) : 0;
        at.x += shift;
        page_->setPositionX(page_->getPositionX() - shift);
        words_[i].label = place(page_, createText(words_[i].text, 82, kWordBox, kWord), at);
    }
}

void TickSong::sing(size_t index)
{
    Label* label = words_[index].label;
    notes_->setVisible(label);
    if (!label) return showPage(index + 1);
    label->setTextColor(kSung);
    notes_->setPosition(label->getPosition());
    if (isInARow_) return;
    float beside = label->getTextSize().width / 2 + kBesideWord;
    groupA_->setPosition(-beside, 0);
    groupB_->setPosition(beside, 0);
}

} // namespace DaysAndWeeks
