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

// For the files.
engine::ValueMap encodeUserInfo(UserRawInfoCC& record);
engine::ValueMap encodeUserExtInfo(UserExtRawInfoCC& record);
engine::ValueMap encodeDailyPlan(DailyPlanRaw& record);

// What the server lacks of a child. The marks of all that it holds are added to the list.
Json::Value encodeUpload(UserInfoCC& child, std::vector<UploadMark*>& marks);
