#include "games/everyday/days_and_weeks/days_and_weeks_sound_manager.h"

#include "audio/audio_manager.h"
#include "audio/play_sound.h"
#include "foundation/language_manager.h"

namespace DaysAndWeeks
{

DaysAndWeeksSoundManager* DaysAndWeeksSoundManager::shared()
{
    static DaysAndWeeksSoundManager manager;
    return &manager;
}

void DaysAndWeeksSoundManager::playEffect(const std::string& name)
{
    playSound(kFolder + "Sounds/" + name);
}

void DaysAndWeeksSoundManager::speakName(Kind kind, int index)
{
    const std::string language = LanguageManager::getInstance()->getBundleFolderName() + "/";
    const std::string clip = kind == Kind::week     ? "DaysOfWeek/" + language + kDayNames[index]
                             : kind == Kind::months ? "MonthsOfYear/" + language + kMonthNames[index]
                                                    : "DaysOfMonth/" + language + std::to_string(index);
    auto* audio = AudioManager::getInstance();
    audio->stopEffect(spoken_);
    spoken_ = audio->playEffect(clip + ".mp3").second;
}

} // namespace DaysAndWeeks
