#include "users/records/record_codec.h"

#include "foundation/vesk_device_data_cc.h"
#include "users/records/record_marker.h"
#include "users/records/record_reader.h"
#include "users/records/record_writer.h"
#include "users/records/upload_writer.h"
#include "users/user_info_cc.h"

static void decode(auto& record, const Value& source, bool fromServer)
{
    RecordReader reader(source, fromServer);
    walk(reader, record);
}

void decodeUserInfo(UserRawInfoCC& record, const Value& source, bool fromServer)
{
    decode(record, source, fromServer);
    record.userOptions.emplace("isHelpOptionEnabled", true);
    record.userOptions.emplace("isUsingMetricOnly", false);
    for (auto& [game, entry] : record.freechoiceInfo.freechoiceStatus)
        if (entry.needToUpload) record.freechoiceInfo.needToUpload = true;
}

void decodeUserExtInfo(UserExtRawInfoCC& record, const Value& source, bool fromServer)
{
    decode(record, source, fromServer);
}

void decodeDailyInfo(DailyRawInfoCC& record, const Value& source, bool fromServer)
{
    decode(record, source, fromServer);
}

void decodeDailyPlan(DailyPlanRaw& record, const Value& source, bool fromServer)
{
    decode(record, source, fromServer);
}

std::string encodeUserInfo(UserRawInfoCC& record)
{
    return RecordWriter::write(record);
}

std::string encodeDailyPlan(DailyPlanRaw& record)
{
    return RecordWriter::write(record);
}

Json::Value encodeUpload(UserInfoCC& child, std::vector<UploadMark*>& marks)
{
    Json::Value json = UploadWriter::write(child.user, marks);
    if (child.plan.needToUpload) json["dailyV2Info"] = UploadWriter::write(child.plan, marks);
    if (child.ext.needToUpload) {
        marks.push_back(&child.ext.needToUpload);
        for (auto& game : child.ext.gameHistory)
            if (game.needToUpload && game.installId == VeskDeviceDataCC::getInstance()->installId)
                json["gameHistory"].append(UploadWriter::write(game, marks));
    }
    return json;
}

void markForUpload(UserInfoCC& child)
{
    RecordMarker marker;
    walk(marker, child.user);
    walk(marker, child.plan);
}
