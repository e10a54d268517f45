#pragma once

#include "engine/services/file_text.h"
#include "users/records/user_ext_raw_info_cc.h"

// A child's second file, which holds all games that it has ever finished. Their texts hardly
// ever change, so they are kept, in blocks.
class GameTexts
{
public:
    // False when the file isn't one that write() has made.
    bool read(const std::string& file, UserExtRawInfoCC& record);
    engine::FileText write(UserExtRawInfoCC& record); // the whole file; nothing when it is as the last one
    void forgetLast() { last_.clear(); }              // it isn't on the disk

private:
    struct Block {
        size_t hash = 0; // of the games that the text tells of
        std::shared_ptr<const std::string> text;
    };
    std::vector<Block> blocks_;
    engine::FileText last_;
};
