#pragma once

#include <json/forwards.h>
#include <vector>

#include "engine/base/value.h"

class UploadMark;
class UserInfoCC;
struct DailyPlanRaw;
struct DailyRawInfoCC;
struct UserExtRawInfoCC;
struct UserRawInfoCC;

// What a file lacks takes its default; what the server leaves out stays.
void decodeUserInfo(UserRawInfoCC& record, const engine::Value& source, bool fromServer);
void decodeUserExtInfo(UserExtRawInfoCC& record, const engine::Value& source, bool fromServer);
void decodeDailyInfo(DailyRawInfoCC& record, const engine::Value& source, bool fromServer);
void decodeDailyPlan(DailyPlanRaw& record, const engine::Value& source, bool fromServer);

// The files' texts. That of a child's games is in game_texts.h.
std::string encodeUserInfo(UserRawInfoCC& record);
std::string encodeDailyPlan(DailyPlanRaw& record);

// What the server lacks of a child. The marks of all that it holds are added to the list.
Json::Value encodeUpload(UserInfoCC& child, std::vector<UploadMark*>& marks);
void markForUpload(UserInfoCC& child); // all of it but the finished games
