#pragma once

#include "audio/halvo_game_sound_manager.h"
#include "engine/services/audio_engine.h"
#include "gamekit/param_manager.h"
#include "tests/engine/services/writable_folder.h"
#include "tests/engine/sound/wave.h"

// A bundle for one test, with the files of a kit game, and time that the test moves.
class GameFiles : public WritableFolder
{
protected:
    GameFiles() { engine::Clock::getInstance()->simulate(0); }
    ~GameFiles() override
    {
        engine::AudioEngine::getInstance()->end();
        engine::Clock::getInstance()->useRealTime();
        *params = paramsBefore_;
    }

    void packSheet(const std::string& rows)
    {
        params->sheetPath = "sheet.tsv";
        pack(params->sheetPath, rows);
    }
    void packSettings(const std::string& lines)
    {
        params->settingsPath = "settings.tsv";
        pack(params->settingsPath, lines);
    }

    HalvoGameCommon::ParamManager* params = HalvoGameCommon::ParamManager::getInstance();

private:
    HalvoGameCommon::ParamManager paramsBefore_ = *params;
};
