#include "ui/earlier/subtitle.h"

#include <algorithm>
#include <optional>
#include <sstream>

#include "foundation/vesk_util.h"

static const std::string kArrow = "-->";

Subtitle* Subtitle::create()
{
    return make<Subtitle>();
}

void Subtitle::setFileName(const std::string& path)
{
    entries_.clear();
    std::istringstream file(Files::getInstance()->getString(path));
    std::optional<SubtitleStruct> cue;
    for (std::string line; !VeskUtil::safegetline(file, line).eof();) {
        line = VeskUtil::trim(line);
        size_t arrow = line.find(kArrow);
        if (arrow != std::string::npos) {
            cue = {getSecondFromTimeCode(line.substr(0, arrow)),
                   getSecondFromTimeCode(line.substr(arrow + kArrow.size())), ""};
        } else if (cue) {
            cue->text = line;
            entries_.push_back(*cue);
            cue.reset();
        }
    }
}

float Subtitle::getSecondFromTimeCode(const std::string& code)
{
    auto parts = VeskUtil::split(code, ':');
    parts.resize(3);
    std::replace(parts[2].begin(), parts[2].end(), ',', '.');
    return float(VeskUtil::stod(parts[0]) * 3600 + VeskUtil::stod(parts[1]) * 60 + VeskUtil::stod(parts[2]));
}

void Subtitle::start()
{
    stopAllActions();
    if (entries_.empty()) return;
    runAction(act::repeatForever(act::sequence({act::call([this] { poll(); }), act::delay(0.1f)})));
}

void Subtitle::onExit()
{
    stopAllActions();
    Node::onExit();
}

void Subtitle::poll()
{
    if (!videoView_) return;
    float now = float(videoView_->getPositionMilliseconds()) / 1000;
    auto entry = std::find_if(entries_.begin(), entries_.end(),
                              [now](const SubtitleStruct& line) { return line.start < now && now < line.end; });
    show(entry == entries_.end() ? "" : entry->text);
}

void Subtitle::show(const std::string& text)
{
    if (text == currentText_) return;
    currentText_ = text;
    if (text.empty()) removeAllChildren();
    if (auto listener = statusListener_) listener(text.empty() ? 0 : 1, text);
}
