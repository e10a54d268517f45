#pragma once

#include <filesystem>
#include <unistd.h>

#include "engine/engine.h"
#include "engine/services/file_writer.h"
#include "engine/services/key_value_store.h"
#include "foundation/language_manager.h"
#include "net/network_manager_cc.h"
#include "tests/engine/widgets/stage.h"

// A stage in one of the app's languages, with the app's own pictures and fonts.
class Screen : public engine::Stage
{
protected:
    Screen()
    {
        files->setWritablePath(testing::TempDir() + "davadade-" + std::to_string(getpid()) + "/");
        KeyValueStore::getInstance()->reload();
        NetworkManagerCC::getInstance()->setServerAddress("http://localhost:1/"); // nobody answers
        setLanguage("en");
    }
    ~Screen() override
    {
        setLanguage("zh-Hans");
        NetworkManagerCC::getInstance()->setServerAddress(serverBefore_);
        FileWriter::getInstance()->finish();
        std::filesystem::remove_all(files->getWritablePath());
        if (std::filesystem::exists(writableBefore_)) files->setWritablePath(writableBefore_); // an app's may be gone
        KeyValueStore::getInstance()->reload();
    }

    static void setLanguage(const std::string& code)
    {
        LanguageManager::getInstance()->changeLanguage(LanguageManager::getLanguageType(code));
    }

    template <class T>
    T* put(T* node, Vec2 place)
    {
        node->setPosition(place);
        scene->addChild(node);
        return node;
    }

    Files* files = Files::getInstance();

private:
    std::string writableBefore_ = files->getWritablePath();
    std::string serverBefore_ = NetworkManagerCC::getInstance()->getServerAddress();
};
