#include "gamekit/speech/spoken_sums.h"

#include <filesystem>

#include "gamekit/param_manager.h"
#include "gamekit/problems/formula.h"
#include "tests/ui/screen.h"

using namespace HalvoGameCommon;

class SpokenSumsTest : public Screen
{
protected:
    ~SpokenSumsTest() override { ParamManager::getInstance()->setupDavaDadeOptions({}); }
    static void speak(const char* language)
    {
        ParamManager::getInstance()->setupDavaDadeOptions({.language = language});
    }
};

TEST_F(SpokenSumsTest, EqualsGoesByLanguageAndByTheNumberBeforeIt)
{
    const std::tuple<const char*, const char*, const char*> cases[] = {
        {"en", "12/3=4", "c_012 divide c_003 equals c_004 "},
        {"zh-Hans", "3x4=12", "c_003 times c_004 equal_zh c_012 "},
        {"ko", "3+4=7", "c_003 plus c_004 equals_n c_007 equal_ko_gwa "},
        {"ko", "10=15-5", "c_010 equals_e c_015 minus c_005 equal_ko_wa "},
    };
    for (auto [language, equation, words] : cases) {
        speak(language);
        std::string said;
        for (auto& clip : getEquationClips(splitFormula(equation).tokens))
            said += std::filesystem::path(clip).stem().string() + " ";
        EXPECT_EQ(said, words);
    }
}

TEST_F(SpokenSumsTest, EveryLanguageHasTheClips)
{
    for (const char* language : {"en", "de", "es", "fr", "ja", "ko", "pt", "zh-Hans"}) {
        speak(language);
        for (auto& clips : {getEquationClips(splitFormula("1+2-3x4/5=0").tokens), getTimesTableClips(1, 12)})
            for (auto& clip : clips) EXPECT_TRUE(Files::getInstance()->exists(clip)) << clip;
    }
}
