#include "art/sounds/voices/spelling.h"

#include <gtest/gtest.h>

TEST(Spelling, TheSpeakersGetWhatTheyReadRightly)
{
    const struct {
        const char *language, *written, *spoken;
    } cases[] = {
        {"zh", "有3只猫", "有三 zhi1 猫"},
        {"zh", "只有2只", "只有两 zhi1"},
        {"zh", "1只鸟", "yi4 zhi1 鸟"},
        {"zh", "一共", "yi2 共"},
        {"zh", "100", "yi4 百"},
        {"zh", "第1个", "第一个"},
        {"zh", "21个", "二十一个"},
        {"zh", "2点", "两点"},
        {"zh", "一乘二", "一乘二"},
        {"zh", "数一数", "shu3 yi5 shu3"},
        {"zh", "看一看", "看 yi5 看"},
        {"zh", "不够", "bu2 够"},
        {"zh", "得到", "de2 到"},
        {"zh", "5个5个地数，得数是几", "五个五个地 shu3 ， de2 数是几"},
        {"zh", "1005", "yi4 千零五"},
        {"zh", "2310", "两千三百一十"},
        {"zh", "5 - 3 + 4 = 6", "五 减 三 加 四 等于 六"},
        {"zh", "3/4", "四 分之 三"},
        {"ja", "今日は何個食べますか", "きょーわなんこたべますか"},
        {"ja", "1こ、6こ、8こ、10こ、7こ", "いっこ、ろっこ、はっこ、じゅっこ、ななこ"},
        {"ja", "1本と3本と6匹", "いっぽんとさん'ぼんとろっぴき"},
        {"ja", "うしが 8とう、ふねが 1そう", "うしが はっとお、ふねが いっそお"},
        {"ja", "2人と4人", "ふたりとよにん"},
        {"ja", "はなは 3つ", "はなわ みっつ"},
        {"ja", "りょうほう まえへ", "りよおほお まええ"},
        {"ja", "どようび、そのうち おうちの つくえのうえ", "どよおび、そのうち おうちの つくえのうえ"},
        {"ja", "4じと 14じゅう", "よじと じゅうよんぢゅう"},
        {"ja", "3008 - 1", "さん'ぜんはち ひく いち"},
        {"ko", "8마리", "여덜 마리"},
        {"ko", "3대", "세 대"},
        {"ko", "16", "심뉵"},
        {"ko", "몇 마리", "면 마리"},
        {"ko", "3 + 4 - 2", "삼 더하기 사 빼기 이"},
        {"fr", "dix-sept, 5 - 3", "dix-sept, 5 moins 3"},
        {"fr", "1 plus 3", "1 plusse 3"},
        {"fr", "1 fois 3, 11 fois 3", "une fois 3, 11 fois 3"},
        {"fr", "le plus grand", "le plus grand"},
        {"fr", "Où y en a‐t‐il le plus ? 2 de plus que 5.", "Où y en a-t-il le plusse ? 2 de plusse que 5."},
        {"de", "1 mal 3", "ein mal 3"},
        {"de", "1/3 und 3/4", "ein Drittel und 3 Viertel"},
        {"de", "1/2, 2/2", "ein halb, 2 Halbe"},
        {"es", "1/3 y 2/3", "un tercio y 2 tercios"},
        {"pt", "2 maçãs, 2 patos, 12 horas, 2 horas", "duas maçãs, 2 patos, 12 horas, duas horas"},
        {"es", "1 galleta, 21 globos, 31 fresas, 1 más", "una galleta, veintiún globos, 30 y una fresas, 1 más"},
        {"pt", "21 maçãs, 32 crianças", "20 e uma maçãs, 30 e duas crianças"},
        {"pt", "Encontre o,", "Encontre u,"},
        {"pt", " e ,", "i ,"},
        {"pt", "um caminhão", "um caminhão"},
        {"en", "Send a heart to a", "Send a heart to uh"},
        {"en", "1/2, 2/2 and 3/8", "one half, two halves and three eighths"},
        {"en", "Read it on Monday. Where does it go to?", "Reed it on Munday. Where does it go too?"},
        {"en", "21 and 1005, the 2nd and 12th", "twenty one and 1005, the 2nd and 12th"},
    };
    for (auto [language, written, spoken] : cases) EXPECT_EQ(art::sound::spell(written, language), spoken) << written;
}
