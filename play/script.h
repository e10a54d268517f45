#pragma once

#include <istream>
#include <string>
#include <vector>

class Driver;

// Plays commands, one a line; "#" starts a comment:
//     wait SECONDS
//     tap "text shown" | tap #node-name | tap X Y
//     press WHAT, as tap; move X Y, release, drag X1 Y1 X2 Y2 [SECONDS]
//     draw X1 Y1 X2 Y2 X3 Y3 ...: a stroke through all these points
//     type "text", key back
//     see "text" [SECONDS], see #name [SECONDS], gone "text" [SECONDS]
//     shot NAME, tree [#name]
//     background, foreground, date "YYYY-MM-DD hh:mm"
// Its first command may set options as the command line does, which wins:
//     options --sampler --size 2400x1080 --dpi 420
class Script
{
public:
    explicit Script(std::istream& lines) : lines_(lines) {}

    std::vector<std::string> readOptions(); // before play()
    // False at the first line that fails; getError() tells which and why.
    bool play(Driver& driver);
    const std::string& getError() const { return error_; }

private:
    static std::vector<std::string> split(const std::string& line);
    static void run(Driver& driver, const std::vector<std::string>& words);

    bool readLine();

    std::istream& lines_;
    std::vector<std::string> words_; // of the line that comes next
    int number_ = 0;
    std::string error_;
};
