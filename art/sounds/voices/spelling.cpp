#include "art/sounds/voices/spelling.h"

#include <mecab.h>

#include <algorithm>
#include <filesystem>
#include <functional>
#include <map>
#include <memory>
#include <mutex>
#include <regex>

#include "art/sounds/voices/language.h"

namespace art::sound
{
namespace
{

using Text = std::wstring;
using Match = std::wsmatch;

// A path converts between the encodings whatever the locale.
Text widen(const std::string& text)
{
    std::u32string wide = std::filesystem::path(std::u8string(text.begin(), text.end())).u32string();
    return {wide.begin(), wide.end()};
}

std::string narrow(const Text& text)
{
    std::u8string bytes = std::filesystem::path(std::u32string(text.begin(), text.end())).u8string();
    return {bytes.begin(), bytes.end()};
}

void replace(Text& text, const Text& pattern, const Text& replacement)
{
    text = std::regex_replace(text, std::wregex(pattern), replacement);
}

void replace(Text& text, const Text& pattern, const std::function<Text(const Match&)>& replacement)
{
    const std::wregex expression(pattern);
    Text replaced;
    auto rest = text.cbegin();
    for (std::wsregex_iterator match(rest, text.cend(), expression), end; match != end; ++match) {
        replaced += Text(rest, (*match)[0].first) + replacement(*match);
        rest = (*match)[0].second;
    }
    text = replaced.append(rest, text.cend());
}

Text inWords(const Text& digits, const std::string& language)
{
    constexpr size_t kLongest = 4;
    return digits.size() > kLongest ? digits : widen(numberInWords(std::stoi(digits), language));
}

// Those that turn a fraction round have a sign for it.
void spellFractions(Text& text, const std::string& language)
{
    static const std::map<std::string, std::vector<Text>> kParts = {
        {"en", {L"half", L"third", L"quarter", L"fifth", L"sixth", L"seventh", L"eighth", L"ninth", L"tenth"}},
        {"fr",
         {L"demi", L"tier", L"quart", L"cinquième", L"sixième", L"septième", L"huitième", L"neuvième", L"dixième"}},
        {"de",
         {L"halb", L"Drittel", L"Viertel", L"Fünftel", L"Sechstel", L"Siebtel", L"Achtel", L"Neuntel", L"Zehntel"}},
        {"es", {L"medio", L"tercio", L"cuarto", L"quinto", L"sexto", L"séptimo", L"octavo", L"noveno", L"décimo"}},
        {"pt", {L"meio", L"terço", L"quarto", L"quinto", L"sexto", L"sétimo", L"oitavo", L"nono", L"décimo"}},
    };
    auto parts = kParts.find(language);
    if (parts == kParts.end()) return;
    replace(text, L"\\b([0-9]+)/([2-9]|10)\\b", [&](const Match& match) {
        Text count = match[1], part = parts->second[std::stoul(match[2]) - 2];
        bool isOne = count == L"1";
        if (isOne && language == "de") count = L"ein";
        if (isOne && language == "es") count = L"un";
        if (!isOne && part == L"half") return count + L" halves";
        if (!isOne && part == L"halb") return count + L" Halbe";
        return count + L" " + part + (isOne || language == "de" ? L"" : L"s");
    });
}

void spellSigns(Text& text, const std::string& language)
{
    struct Signs {
        Text minus, plus, equals, times, divided, fraction;
    };
    static const std::map<std::string, Signs> kSigns = {
        {"zh", {L"减", L"加", L"等于", L"乘", L"除以", L"分之"}},
        {"ja", {L"ひく", L"たす", L"わ", L"かける", L"わる", L"ぶんの"}},
        {"ko", {L"빼기", L"더하기", L"은(는)", L"곱하기", L"나누기", L"분의"}},
        {"en", {L"minus", L"plus", L"equals", L"times", L"divided by", {}}},
        {"fr", {L"moins", L"plusse", L"égale", L"fois", L"divisé par", {}}},
        {"de", {L"minus", L"plus", L"ist gleich", L"mal", L"geteilt durch", {}}},
        {"es", {L"menos", L"más", L"es igual a", L"por", L"entre", {}}},
        {"pt", {L"menos", L"mais", L"é igual a", L"vezes", L"dividido por", {}}},
    };
    const Signs& signs = kSigns.at(language);
    replace(text, L"([0-9]) ?[-−] ?(?=[0-9])", L"$1 " + signs.minus + L" ");
    replace(text, L" − ", L" " + signs.minus + L" ");
    if (!signs.fraction.empty()) replace(text, L"([0-9]+)/([0-9]+)", L"$2 " + signs.fraction + L" $1");
    replace(text, L" ?\\+ ?", L" " + signs.plus + L" ");
    replace(text, L" ?= ?", L" " + signs.equals + L" ");
    replace(text, L" ?× ?", L" " + signs.times + L" ");
    replace(text, L" ?÷ ?| / ", L" " + signs.divided + L" ");
}

// One and two have the gender of what they count: "una galleta", "cincuenta y un globos", "duas maçãs".
void spellGenders(Text& text, const std::string& language)
{
    static const struct {
        const char* language;
        Text digit, spoken, things;
    } kGenders[] = {
        {"es", L"1", L"una", L"(?!días|cada)[^ .,?!]{2,}as?|flores|partes"},
        {"es", L"1", L"un", L"(?!menos)[^ .,?!]{2,}(?:o|[oe]s)"},
        {"pt", L"1", L"uma", L"(?!dias|problemas)[^ .,?!]*[aã]s|flores|faces|partes"},
        {"pt", L"2", L"duas", L"(?!dias|problemas)[^ .,?!]*[aã]s|flores|faces|partes|e meia"},
    };
    for (const auto& gender : kGenders) {
        if (gender.language != language) continue;
        Text number = L"(^|[^0-9])([2-9]?)" + gender.digit, things = L" (?=(?:" + gender.things + L")(?:[ .,?!]|$))";
        replace(text, number + things, [&](const Match& match) {
            Text tens = match[2];
            if (tens == L"2" && language == "es")
                tens = L"veinti";
            else if (!tens.empty())
                tens += language == "es" ? L"0 y " : L"0 e ";
            return match.str(1) + tens + gender.spoken + L" ";
        });
    }
}

// Single words that the speakers know in another sense, or not at all.
void spellWords(Text& text, const std::string& language)
{
    static const std::map<std::string, std::vector<std::pair<Text, Text>>> kWords = {
        {"en",
         {{L"\\bRead\\b", L"Reed"},
          {L"\\ba(?= ?,?$)", L"uh"},
          {L"\\bcuboid", L"cue boyd"},
          {L"\\b(hexa|octa)gons\\b", L"$1gon's"},
          {L"\\bchameleon", L"kuh meelee un"},
          {L"\\bto(?=[.?!])", L"too"},
          {L"\\bMonday\\b", L"Munday"},
          {L"\\bTuesday\\b", L"Toozday"},
          {L"\\bWednesday\\b", L"Wenz day"},
          {L"\\bThursday\\b", L"Thurzday"},
          {L"\\bFriday\\b", L"Fryday"},
          {L"\\bSaturday\\b", L"Satterday"}}},
        {"fr",
         {{L"(^|[0-9] )plus(?= [0-9]|$)", L"$1plusse"},
          {L"\\bplus(?=[ \u00A0]?[.,?!])", L"plusse"},
          {L"\\b(de|en) plus\\b(?! grand| petit| en )", L"$1 plusse"},
          {L"\\bpentagone", L"pintagone"},
          {L"(^|[^0-9])1 (?=fois|heure)", L"$1une "},
          {L"(^|[^0-9])([2-6])1 (?=(pomme|poire|banane|fraise|carotte|fleur|voiture|rangée)s)", L"$1$020 et une "},
          {L"(^|[^0-9])9 (?=heures)", L"$1neuf "}}},
        {"de",
         {{L"(^|[^0-9])1 (?=mal|Uhr)", L"$1ein "},
          {L"\\bAugust\\b", L"[[aUg'Ust]]"},
          {L"\\bOrange(n?)\\b", L"[[or'aNZ@$1]]"},
          {L"\\borangefarbenen\\b", L"[[or'aNZ@f,arb@n@n]]"},
          {L"\\bChamäleon(s?)\\b", L"[[kam'E:le:On$1]]"},
          {L"\\bMarienkäfer\\b", L"[[mar'i:@nk,E:f3]]"},
          {L"\\bBeeren\\b", L"[[b'e:r@n]]"},
          {L"\\bErdbeeren\\b", L"[['e:rtb,e:r@n]]"},
          {L"\\bKarotte(n?)\\b", L"[[kar'Ot@$1]]"},
          {L"\\bKekse(n?)\\b", L"[[k'e:ks@$1]]"},
          {L"\\bKaninchen\\b", L"[[kan'i:nC@n]]"},
          {L"\\bRakete\\b", L"[[rak'e:t@]]"},
          {L"\\bgrößte(n?)\\b", L"[[gr'Y:st@$1]]"},
          {L"\\bunterste\\b", L"[['Unt3st@]]"},
          {L"\\bReihenfolge\\b", L"[[r'aI@nf,Olg@]]"},
          {L"\\bVögel\\b", L"[[f'Y:g@l]]"},
          {L"\\b[Ww]ovon\\b", L"[[vo:f'On]]"},
          {L"\\bWachsstift\\b", L"[[v'aksStIft]]"},
          {L"\\bBonbon(s?)\\b", L"[[bON'bON$1]]"},
          {L"\\bEistüten\\b", L"[['aIsty:t@n]]"},
          {L"\\bMonster\\b", L"[[m'Onst3]]"},
          {L"\\bOval\\b", L"[[o:v'A:l]]"},
          {L"\\bOvale\\b", L"[[o:v'A:l@]]"},
          {L"\\bEinern\\b", L"[['aIn3n]]"},
          {L"\\bDreiecksprisma\\b", L"[[dr'aIEkspr,IsmA:]]"},
          {L"\\bBlumen\\b", L"[[bl'u:m@n]]"},
          {L"\\b[Nn]ächste([ns]?)\\b", L"[[n'E:Cst@$1]]"},
          {L"\\bgehört\\b", L"[[g@h'Y:rt]]"},
          {L"\\bwerden\\b", L"[[v'e:rd@n]]"},
          {L"\\bwert\\b", L"[[v'e:rt]]"},
          {L"\\bTafel\\b", L"[[t'A:f@l]]"},
          {L"\\bFebruar\\b", L"[[f'e:bru:,A:r]]"},
          {L"\\bFädle\\b", L"[[f'E:dl@]]"},
          {L"\\bzu ein halb\\b", L"zur Hälfte"},
          {L"\\bzu ein(?= Viertel\\b)", L"zu einem"},
          {L"\\bcm\\b", L"Zentimeter"}}},
        {"es", {{L"\\bcm\\b", L"centímetros"}, {L"\\bveintiun\\b", L"veintiún"}}},
        {"pt",
         {{L"\\bcm\\b", L"centímetros"},
          {L"\\b([Pp])era", L"$1êra"},
          {L"(^| )e(?= ?,?$)", L"$1i"},
          {L"(^| )o(?= ?,?$)", L"$1u"}}},
        {"ja",
         {{L"(^|[^0-9])4(?=じ(?!ゅ))", L"$1よ"},
          {L"(^|[^0-9])7(?=じ(?!ゅ))", L"$1しち"},
          {L"(^|[^0-9])9(?=じ(?!ゅ))", L"$1く"}}},
    };
    auto words = kWords.find(language);
    if (words == kWords.end()) return;
    for (const auto& [written, spoken] : words->second) replace(text, written, spoken);
}

// The speaker knows one reading a character, but takes pinyin with a tone's number anywhere.
void spellChinese(Text& text)
{
    const Text numeral = L"零一二两三四五六七八九十百千几";
    const Text falling = L"个块片辆件位对份串袋粒次步",
               level = L"点只条根张本朵把支颗棵瓶杯碗双盒枚排行组天层堆群箱包筐篮盘头匹元角";

    replace(text, L"([0-9]) (?=[" + falling + level + L"])", L"$1");
    replace(text, L"第 ?2(?![0-9])", L"第二");
    replace(text, L"(^|[^0-9.])2(?=[" + falling + level + L"])", L"$1两");
    replace(text, L"[0-9]+", [](const Match& match) { return inWords(match.str(), "zh"); });

    const std::pair<Text, Text> readings[] = {
        {L"数一数", L" shu3 yi5 shu3 "},
        {L"量一量", L" liang2 yi5 liang2 "},
        {L"([^" + numeral + L" ])一(?=\\1(?![" + falling + level + L"]))", L"$1 yi5 "},
        {L"(^|[^第十零期之])一(?=[" + falling + L"共样半下定致])", L"$1 yi2 "},
        {L"(^|[^第十零期之])一(?=[" + level + L"百千起些直边种])", L"$1 yi4 "},
        {L"不(?=[够是对要见会用在再到放错动变算正])", L" bu2 "},
        {L"([" + numeral + L"少这那每哪]|yi4 )只", L"$1 zhi1 "},
        {L"([" + numeral + L"少每看]|yi4 )行", L"$1 hang2 "},
        {L"^只(?![有能点要看是用])", L" zhi1 "}, // behind a number's own clip
        {L"^行", L" hang2 "},
        {L"得(?=[到分数奖])", L" de2 "},
        {L"([" + numeral + L"获赢加减乘除])得", L"$1 de2 "},
        {L"数(?=[数到])", L" shu3 "},
        {L"([地着])数(?=[，。,])", L"$1 shu3 "},
        {L"(^|[^耳])朵", L"$1 duo3 "},
        {L"地(?=[图址上里方板])", L" di4 "},
        {L"测量", L"测 liang2 "},
        {L"重(?=[复新试])", L" chong2 "},
        {L"家长", L"家 zhang3 "},
        {L"([睡懒])觉", L"$1 jiao4 "},
        {L"空(?=[格位白])", L" kong4 "},
        {L"对称", L"对 chen4 "},
        {L"还(?=给)", L" huan2 "},
        {L"部分", L"部 fen5 "},
        {L"框", L" kuang4 "},
        {L"涂", L" tu2 "},
        {L"划(?=过)", L" hua2 "},
        {L"切(?=开)", L" qie1 "},
        {L"对应", L"对 ying4 "},
        {L"点着", L"点 zhe5 "},
        // Newer speakers don't know xiong, and change the tone of 一 within numbers.
        {L"熊", L" xong2 "},
        {L"几(?=点)", L" ji3 "},
        {L"一", L" yi1 "},
    };
    for (const auto& [written, spoken] : readings) replace(text, written, spoken);
}

Text toHiragana(Text text)
{
    for (wchar_t& letter : text)
        if (letter >= L'ァ' && letter <= L'ヶ') letter -= L'ァ' - L'ぁ';
    return text;
}

bool hasKanji(const Text& text)
{
    return std::ranges::any_of(text, [](wchar_t letter) { return letter >= L'一' && letter <= L'鿿'; });
}

// The speaker knows none.
Text readKanji(const Text& text)
{
    static std::mutex mutex;
    std::lock_guard lock(mutex);
    static const std::unique_ptr<MeCab::Tagger> tagger(MeCab::createTagger("-d /var/lib/mecab/dic/ipadic-utf8"));
    if (!tagger) throw std::runtime_error(std::string("no Japanese dictionary: ") + MeCab::getLastError());

    std::string bytes = narrow(text);
    Text read;
    for (const MeCab::Node* word = tagger->parseToNode(bytes.c_str()); word; word = word->next) {
        Text written = widen({word->surface, word->length}), features = widen(word->feature);
        Text spoken = features.substr(features.rfind(L',') + 1);
        if (word->rlength > word->length) read += L' ';
        read += (hasKanji(written) || features.starts_with(L"助詞")) && spoken != L"*" ? toHiragana(spoken) : written;
    }
    return read;
}

Text countInJapanese(const Text& digits, Text counter)
{
    static const Text kThings[] = {L"ひと", L"ふた", L"みっ", L"よっ", L"いつ", L"むっ", L"なな", L"やっ", L"ここの"};
    Text number = inWords(digits, "ja");
    if (counter == L"つ" && digits.size() == 1 && digits != L"0") return kThings[digits[0] - L'1'] + counter;
    if (counter == L"にん" && (digits == L"1" || digits == L"2")) return kThings[digits[0] - L'1'] + L"り";
    if (counter == L"にん") replace(number, L"よん$", L"よ");
    if (counter.empty() || counter == L"にん" || counter == L"つ") return number + counter;

    Text clipped = number;
    bool keepsSix = Text(L"さそと").find(counter[0]) != Text::npos;
    replace(clipped, keepsSix ? L"(い|は|じゅ)[ちう]$" : L"(い|ろ|は|じゅ|ひゃ)[ちくう]$", L"$1っ");
    // ひ, び and ぴ follow each other, and so do their kin.
    if (Text(L"ひほはふ").find(counter[0]) != Text::npos)
        counter[0] += clipped != number ? 2 : !number.ends_with(L"さん") ? 0 : counter[0] == L'ふ' ? 2 : 1;
    return clipped + counter;
}

void spellJapanese(Text& text)
{
    if (hasKanji(text)) text = readKanji(text);
    replace(text, L"は(?=[ 、。？！]|$)", L"わ");
    replace(text, L"へ(?=[ 、。？！]|$)", L"え");
    replace(text,
            L"([0-9]+)(?: "
            L"?(こ(?!たえ|[れこ])|かい|[ひぴ]き|[ほぽふぷ]ん|はい(?![っりる])|さ[つい]|[とそ]う|にん|つ(?![ぎかく])))?",
            [](const Match& match) { return countInJapanese(match[1], match[2]); });
    // A long vowel, but not in おうち and つくえのうえ.
    replace(text, L"([おこそとほもよろごぞどぼぽょ]|の(?!うえ))う(?!ち(?![ゃゅょ]))", L"$1お");
    replace(text, L"りょ", L"りよ"); // else it is りゃお
    // Else a vowel stands for the ん.
    replace(text, L"([んン])[じジ]", L"$1ぢ");
    replace(text, L"([んン])(?=[ざずぜぞばびぶべぼぱぴぷぺぽザズゼゾバビブベボパピプペポ])", L"$1'");
}

void spellKorean(Text& text)
{
    // Things are counted in other words than numbers are read.
    replace(
        text, L"([0-9]+) ?(마리|개|명|권|살|번|장|송이|그루|시|대|척|자루|봉지|줄|묶음|조각)", [](const Match& match) {
            static const Text kOnes[] = {L"", L"한", L"두", L"세", L"네", L"다섯", L"여섯", L"일곱", L"여덟", L"아홉"};
            int count = match[1].length() <= 2 ? std::stoi(match[1]) : 0;
            if (count < 1 || count > 20) return match.str();
            return (count == 20 ? L"스무" : (count >= 10 ? L"열" : L"") + kOnes[count % 10]) + L" " + match[2].str();
        });
    replace(text, L"[0-9]+", [](const Match& match) { return inWords(match.str(), "ko"); });
    const std::pair<Text, Text> readings[] = {
        {L"십일", L"시빌"}, {L"십이", L"시비"}, {L"십오", L"시보"},     {L"십육", L"심뉵"},
        {L"백육", L"뱅뉵"}, {L"여덟", L"여덜"}, {L"습니다", L"슴니다"},
    };
    for (const auto& [written, spoken] : readings) replace(text, written, spoken);
    replace(text, L"([가-힣]) 은\\(는\\)", [](const Match& match) {
        bool endsInConsonant = (match.str()[0] - L'가') % 28 > 0;
        return match.str(1) + (endsInConsonant ? L"은" : L"는");
    });
    replace(text, L"몇(?= ?(마리|명))", L"면");
}

} // namespace

std::string spell(const std::string& text, const std::string& language)
{
    Text spelt = widen(text);
    replace(spelt, L"‐", L"-");
    replace(spelt, L"½", L"1/2");
    replace(spelt, L"¼", L"1/4");
    spellFractions(spelt, language);
    spellSigns(spelt, language);
    if (language == "en")
        replace(spelt, L"[0-9]+(?![0-9]|st|nd|rd|th)",
                [](const Match& match) { return match.length() > 3 ? match.str() : inWords(match.str(), "en"); });
    spellGenders(spelt, language);
    spellWords(spelt, language);
    if (language == "zh") spellChinese(spelt);
    if (language == "ja") spellJapanese(spelt);
    if (language == "ko") spellKorean(spelt);
    replace(spelt, L" +", L" ");
    replace(spelt, L"^ | $", L"");
    return narrow(spelt);
}

} // namespace art::sound
