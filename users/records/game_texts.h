#pragma once

#include "engine/services/file_text.h"
#include "users/records/user_ext_raw_info_cc.h"

// A child's second file holds all games that it has ever finished. A game's text changes only
// when the server has got it, so the texts are kept, in blocks.
class GameTexts
{
public:
    // The whole file. Without changes all its pieces are equal to those of the last time.
    engine::FileText write(UserExtRawInfoCC& record);

private:
    struct Block {
        size_t games = 0, marked = 0;
        std::shared_ptr<const std::string> text;
    };
    std::vector<Block> blocks_;
};
