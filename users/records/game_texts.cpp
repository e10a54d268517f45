#include "users/records/game_texts.h"

#include "users/records/record_codec.h"
#include "users/records/record_reader.h"
#include "users/records/record_writer.h"

static constexpr size_t kBlock = 256;
static constexpr std::string_view kGames = "<key>gameHistory</key><array>", kGamesEnd = "</array>",
                                  kGameEnd = "</dict>";

// Of what tells one game from another, and of its mark. Most games in a row are of one installation.
static size_t hashGames(auto first, auto last)
{
    size_t hash = 0, install = 0;
    for (const std::string* id = nullptr; first != last; ++first) {
        if (!id || *id != first->installId) {
            id = &first->installId;
            install = std::hash<std::string>()(*id);
        }
        hash = (hash + install + size_t(first->logNum) * 2 + bool(first->needToUpload)) * 0x9E3779B97F4A7C15;
    }
    return hash;
}

// Block by block: the tree of ten years would take more than a hundred megabytes.
bool GameTexts::read(const std::string& file, UserExtRawInfoCC& record)
{
    size_t start = file.find(kGames) + kGames.size(), end = file.find(kGamesEnd, start);
    if (start < kGames.size() || end == std::string::npos) return false;
    ValueMap fields = parseValueMap(file.substr(0, start) + file.substr(end));
    if (fields.empty()) return false;
    UserExtRawInfoCC read;
    decodeUserExtInfo(read, Value(std::move(fields)), false);

    std::vector<Block> blocks;
    while (start < end) {
        size_t next = start;
        for (size_t games = 0; games < kBlock && next < end; ++games) {
            size_t last = file.find(kGameEnd, next);
            next = last < end ? last + kGameEnd.size() : end;
        }
        std::string text = file.substr(start, next - start);
        const Value list(parseValueMap("<plist><dict><key>games</key><array>" + text + "</array></dict></plist>"));
        if (list.asMap().empty()) return false;
        std::vector<GameHistoryRawEntryCC> games;
        RecordReader(list, false).list("games", games);
        blocks.push_back({hashGames(games.begin(), games.end()), std::make_shared<const std::string>(std::move(text))});
        std::ranges::move(games, std::back_inserter(read.gameHistory));
        start = next;
    }
    record = std::move(read);
    blocks_ = std::move(blocks);
    return true;
}

FileText GameTexts::write(UserExtRawInfoCC& record)
{
    ValueText start = RecordWriter::begin(record), end;
    start.key("gameHistory");
    start.openList();
    end.closeList();
    end.closeFile();
    FileText file = makeFileText(std::move(start.text));

    auto& games = record.gameHistory;
    blocks_.resize((games.size() + kBlock - 1) / kBlock);
    auto first = games.begin();
    for (Block& block : blocks_) {
        auto last = first + std::min<ptrdiff_t>(kBlock, games.end() - first);
        if (size_t hash = hashGames(first, last); !block.text || block.hash != hash)
            block = {hash, std::make_shared<const std::string>(RecordWriter::writeEntries(first, last))};
        file.push_back(block.text);
        first = last;
    }
    file.push_back(std::make_shared<const std::string>(std::move(end.text)));

    if (std::ranges::equal(file, last_, [](auto& a, auto& b) { return a == b || *a == *b; })) return {};
    return last_ = file;
}
