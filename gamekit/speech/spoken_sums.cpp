#include "gamekit/speech/spoken_sums.h"

#include "audio/halvo_game_sound_manager.h"
#include "foundation/format_text.h"
#include "gamekit/param_manager.h"
#include "gamekit/simple_util.h"

namespace HalvoGameCommon
{

static const std::string& getLanguage()
{
    return ParamManager::getInstance()->options.language;
}

std::string getWordClip(const std::string& word)
{
    std::string file = HalvoGameSoundManager::_voiceFormat;
    SimpleUtil::replace(file, "%s", word + ".mp3");
    return file;
}

// A Korean particle depends on how the number before it ends.
static bool endsInVowel(int number)
{
    int digit = number % 10;
    return digit == 2 || digit == 4 || digit == 5 || digit == 9;
}

static std::string getEqualsWord(int numberBefore)
{
    if (getLanguage() == "ko") return endsInVowel(numberBefore) ? "equals_n" : "equals_e";
    return getLanguage() == "zh-Hans" ? "equal_zh" : "equals";
}

std::vector<std::string> getEquationClips(const std::vector<std::string>& tokens)
{
    static const std::map<std::string, std::string> kSigns = {{"+", "plus"},  {"-", "minus"}, {"−", "minus"},
                                                              {"x", "times"}, {"×", "times"}, {"/", "divide"},
                                                              {"÷", "divide"}};
    std::vector<std::string> clips;
    int number = 0;
    for (const std::string& token : tokens) {
        if (token == "=")
            clips.push_back(getWordClip(getEqualsWord(number)));
        else if (kSigns.contains(token))
            clips.push_back(getWordClip(kSigns.at(token)));
        else
            clips.push_back(HalvoGameSoundManager::getNumberFile(number = SimpleUtil::stoi(token)));
    }
    if (getLanguage() == "ko" && SimpleUtil::vectorIn(tokens, "="))
        clips.push_back(getWordClip(endsInVowel(number) ? "equal_ko_wa" : "equal_ko_gwa"));
    return clips;
}

std::vector<std::string> getTimesTableClips(int a, int b)
{
    std::string fact = formatText("sounds_multiplication_table_%s/voc_%d_%d", getLanguage().c_str(), a, b);
    return {fact + "_1.mp3", fact + "_2.mp3"};
}

} // namespace HalvoGameCommon
