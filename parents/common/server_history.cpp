/*
 * Turns the server's stored JSON reply into a ServerHistory, and supplies the thumbnails and the
 * empty-list message to go with it. Entries that can't be matched to a known game are dropped
 * while reading, so each game kept has an info pointer.
 */
#include "parents/common/server_history.h"

#include "app/game_manager_cc.h"
#include "foundation/fields.h"
#include "foundation/vesk_util.h"
#include "parents/common/looks.h"
#include "users/history_manager.h"

ServerHistory ServerHistory::read()
{
    const Json::Value& reply = HistoryManager::getInstance()->serverHistory;
    ServerHistory history;
    history.gamesInDay = fields::getInt(reply, "gameCountLast1Days");
    history.gamesInWeek = fields::getInt(reply, "gameCountLast7Days");
    history.dailyStepsToday = fields::getInt(reply, "dailyStepToday");
    for (const Json::Value& entry : fields::getArray(reply, "gameHistoryV")) {
        // The field joins a game and its level with a caret: "abc^3" is game "abc" at level 3. An
        // entry without a level, such as "abc", is skipped.
        std::vector<std::string> pieces = VeskUtil::splitWithTrim(fields::getText(entry, "gn"), '^');
        if (pieces.size() < 2 || pieces[1].empty()) continue;
        if (VeskGameInfoCC* info = GameManagerCC::shared()->getGameInfo(pieces[0]))
            history.games.push_back({info, VeskUtil::stoi(pieces[1]), fields::getInt(entry, "sc"),
                                     fields::getInt(entry, "fc"), fields::getText(entry, "dt")});
    }
    return history;
}

Sprite* createThumbnail(std::string picture)
{
    // Tries the name as given, then with .png turned into .jpg, and last a stock picture. The
    // parameter is a copy because the second try rewrites it.
    if (Sprite* sprite = Sprite::createIfExists(picture)) return sprite;
    VeskUtil::replaceAll(picture, ".png", ".jpg");
    if (Sprite* sprite = Sprite::createIfExists(picture)) return sprite;
    bool isMonster = picture.find("monster") != std::string::npos;
    return Sprite::create(isMonster ? getMonsterThumbnail("A.M.1")
                                    : "thumbnail/freechoice_image_thumbnail_CountingMC.png");
}

std::string getMonsterThumbnail(const std::string& monsterId)
{
    return "thumbnail/monster/" + monsterId + ".jpg";
}

Node* createNoGamesMessage(float width)
{
    Node* message = parents::createLine(getAppText("[parents]no_history"), {parents::regular, 34}, {width, 0});
    message->setName("noGames");
    // A negative x hangs the picture to the left of the text, outside the message's own width.
    place(message, Sprite::create("menu_ui/little_monster.png"), {-20, getMiddle(message).y}, anchor::right);
    return message;
}
