#pragma once

#include <string>

namespace HalvoGameCommon
{

// The child's options for the running game.
struct DavaDadeOptions {
    std::string language = "en"; // the app language's code
    bool leftHanded = false;
    bool dyslexicFont = false;
    bool numberPadInput = false; // a keypad in place of handwriting
    bool helpOption = true;
    bool metricOnly = true;
};

// What a kit game needs to know before it starts.
class ParamManager
{
public:
    static ParamManager* getInstance();

    void setupDavaDade();                                    // at launch
    void setupDavaDadeOptions(const DavaDadeOptions& child); // at every game start

    bool debugEnabled = false; // the developer's buttons are there
    bool worksheetTest = false;
    bool isTestingWorksheets() const { return debugEnabled && worksheetTest; } // play every row of a sheet
    std::string productId;
    DavaDadeOptions options;

    // The running kit game's files.
    std::string fontPath, sheetPath, settingsPath;

private:
    ParamManager() = default;
};

} // namespace HalvoGameCommon
