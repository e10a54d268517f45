#pragma once

#include <memory>
#include <string>

// Writes a film as small as pictures of flat colours let it be: VP9, which anybody may encode and play.
class FilmFile
{
public:
    static constexpr int kPicturesASecond = 20;

    FilmFile(const std::string& path, int width, int height);
    ~FilmFile();

    void takePicture(); // of the middle of the screen, as it has just been drawn
    void finish();

private:
    struct State;
    std::unique_ptr<State> state_;
};
