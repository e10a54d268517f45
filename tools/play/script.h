#pragma once

#include <deque>
#include <functional>
#include <istream>
#include <optional>
#include <string>
#include <vector>

#include "tools/play/script_line.h"

// Plays commands on a running app.
class Script
{
public:
    static constexpr char kCommands[] = R"(A script has a command a line; "#" starts a comment.
  wait SECONDS
  tap PLACE                 a text that is shown, in quotes; #node-name; or a point: X Y
  press PLACE, move PLACE, release
  drag PLACE PLACE [SECONDS]
  draw X Y X Y ...          a stroke through all these points
  type "text"               \n is the return key, \b takes a letter back
  key back
  see WHAT [SECONDS]        waits until that text or #node-name can be seen, 10 seconds at most
  gone WHAT [SECONDS]
  solve                     the game's player solves the problem at hand; waits until it takes touches
  solve wrong               gives one wrong answer
  solve all                 plays to the end, which must be won
  solve step [N]            makes one move, or N: for a shot in mid-play
  solve shots NAME          solves, and writes NAME-1.png and on while its finger is down or drags (12 at most)
  shot NAME                 writes NAME.png
  tree [WHAT]               prints the nodes: class, name, text, place and size
  scene NAME, home          goes to the home scene by any means; the first then opens one of --scenes
  game NAME LEVEL           the same, and starts one of --games
  background, foreground
  restart                   the app is ended and launched anew; only in a script file
  rough STEPS               plays at random, as a toddler does; must find home again, and no way past the gate
  offline, online           the server can't be reached any more, and again
  date "YYYY-MM-DD hh:mm"
  options --size 2400x1080  first of all: as on the command line, which wins
)";

    Script(std::istream& lines, std::string name) : lines_(lines), name_(std::move(name)) {}

    // They throw a Driver::Failure that tells the line.
    std::vector<std::string> readOptions(); // before anything else
    void check();                           // whether all lines can be understood
    void play(Driver& driver);              // up to a restart; the next call goes on behind a line that failed

    // --- Once checked
    bool hasRestart() const;
    bool skipPastRestart(); // false when there is none

private:
    struct Step {
        int line;
        std::function<void(Driver&)> run; // empty for a restart
    };
    bool readLine();
    bool readStep();
    void attempt(const std::function<void()>& part) const;

    std::istream& lines_;
    std::string name_;
    int number_ = 0;
    bool checked_ = false;
    std::optional<ScriptLine> line_; // read, but no step yet
    std::deque<Step> steps_;
};
