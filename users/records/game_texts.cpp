#include "users/records/game_texts.h"

#include "users/records/record_writer.h"

static constexpr size_t kBlock = 256;

FileText GameTexts::write(UserExtRawInfoCC& record)
{
    ValueText start = RecordWriter::begin(record), end;
    start.key("gameHistory");
    start.openList();
    end.closeList();
    end.closeFile();
    FileText file{std::make_shared<const std::string>(std::move(start.text))};

    if (std::exchange(record.isSortedAnew, false)) blocks_.clear();
    auto& games = record.gameHistory;
    blocks_.resize((games.size() + kBlock - 1) / kBlock);
    auto first = games.begin();
    for (Block& block : blocks_) {
        auto last = first + std::min<ptrdiff_t>(kBlock, games.end() - first);
        size_t marked = size_t(std::count_if(first, last, [](auto& game) { return bool(game.needToUpload); }));
        if (block.games != size_t(last - first) || block.marked != marked)
            block = {size_t(last - first), marked,
                     std::make_shared<const std::string>(RecordWriter::writeEntries(first, last))};
        file.push_back(block.text);
        first = last;
    }
    file.push_back(std::make_shared<const std::string>(std::move(end.text)));
    return file;
}
