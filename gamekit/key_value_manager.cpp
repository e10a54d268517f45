#include "gamekit/key_value_manager.h"

#include "gamekit/simple_util.h"

KeyValueManager* KeyValueManager::getInstance()
{
    static KeyValueManager manager;
    return &manager;
}

void KeyValueManager::load(const std::string& file)
{
    init();
    for (const auto& row : SimpleUtil::readTSV(Files::getInstance()->getString(file)))
        if (row.size() >= 2) add(row[0], row[1]);
}

std::string KeyValueManager::find(const std::string& key, const std::string& otherwise) const
{
    auto found = values_.find(key);
    return found == values_.end() ? otherwise : found->second;
}
