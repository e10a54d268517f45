#pragma once

#include <map>
#include <string>
#include <vector>

namespace engine
{

// Files in the writable folder that are there, but can't be read or that nobody understands. What is written in the
// place of one leaves it beside itself.
class UnreadableFiles
{
public:
    static constexpr char kBeside[] = ".unreadable"; // ends its name then, perhaps with a number behind it

    static UnreadableFiles* getInstance();

    void add(const std::string& path, bool isUnread = false); // an unread one may be whole at the next try
    void remove(const std::string& path);                     // it has been read after all
    void clear();                                             // another folder is used
    bool isUnread(const std::string& path) const;
    std::vector<std::string> takeNew(); // those since the last call

    void makeRoom(const std::string& path);            // before it is written
    static void removeBeside(const std::string& path); // all that lies beside it

private:
    std::map<std::string, bool> files_; // unread ones are true
    std::vector<std::string> new_;
};

} // namespace engine
