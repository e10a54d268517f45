#include "tools/filming/film_maker.h"

#include <fcntl.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <set>
#include <sstream>
#include <stdexcept>

#include "art/sounds/voices/voice_table.h"
#include "art/workshop/files.h"
#include "art/workshop/game_folders.h"

namespace fs = std::filesystem;

static std::set<std::string> findGuided(const std::string& place, const fs::path& voices)
{
    const std::string mark = "/tutorial_guide_";
    std::set<std::string> games;
    for (const auto& row : art::sound::readVoiceTable(place, art::readFile(voices)))
        for (const auto& clip : row.clips)
            if (size_t at = clip.file.rfind(mark); at != std::string::npos)
                games.insert(fs::path(clip.file.substr(at + mark.size())).stem());
    return games;
}

static std::vector<fs::path> findInputs(const fs::path& project, const fs::path& game)
{
    fs::path group = game.parent_path();
    std::vector<fs::path> inputs;
    for (const fs::path& folder : {game, group / "common", project / "gamekit"})
        for (const fs::path& file : art::filesBelow(folder)) inputs.push_back(file);
    for (const fs::path& file : art::filesBelow(project / "tests/games" / group.filename()))
        if (file.stem().string().ends_with("_player")) inputs.push_back(file);
    return inputs;
}

std::vector<art::Job> FilmMaker::jobs(const fs::path& project)
{
    std::vector<art::Job> jobs;
    for (const fs::path& folder : art::gameFolders(project))
        for (const fs::path& voices : art::filesBelow(folder, {".voices"})) {
            std::string place = voices.lexically_relative(project).generic_string();
            for (const std::string& game : findGuided(place, voices)) {
                std::string file = "video/tutorial/tutorial_video_" + game + ".mp4";
                jobs.push_back({place, {file}, game, findInputs(project, folder), [=, this](const fs::path& bundle) {
                                    // Beside the bundle, where it is neither shipped nor counted
                                    std::string unfinished = bundle.string() + "." + game + ".mp4";
                                    film(game, unfinished);
                                    fs::rename(unfinished, bundle / file);
                                }});
            }
        }
    return jobs;
}

static std::string readLastLine(const std::string& path)
{
    std::istringstream text(art::readFile(path));
    std::string last;
    for (std::string line; std::getline(text, line);)
        if (!line.empty()) last = line;
    return last;
}

void FilmMaker::film(const std::string& game, const std::string& path) const
{
    std::string complaints = path + ".log";
    posix_spawn_file_actions_t files;
    posix_spawn_file_actions_init(&files);
    posix_spawn_file_actions_addopen(&files, STDOUT_FILENO, "/dev/null", O_WRONLY, 0);
    posix_spawn_file_actions_addopen(&files, STDERR_FILENO, complaints.c_str(), O_WRONLY | O_CREAT | O_TRUNC, 0644);
    std::string option = "--game", name = game, target = path, program = program_;
    char* words[] = {program.data(), option.data(), name.data(), target.data(), nullptr};
    pid_t child = 0;
    int status = posix_spawn(&child, program.c_str(), &files, nullptr, words, environ);
    posix_spawn_file_actions_destroy(&files);
    if (status == 0) waitpid(child, &status, 0);
    std::string reason = status == 0 ? "" : readLastLine(complaints);
    fs::remove(complaints);
    if (status != 0) throw std::runtime_error(game + " can't be filmed: " + reason);
}
