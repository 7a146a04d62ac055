#include "service/common/LogHelper.h"

#include "engine/storage/JsonShape.h"
#include "service/common/TimeUtil.h"

namespace Quorlimend::Log {

LogData::LogData(std::string data, LogType logType, std::string tag1, std::int32_t tag2)
    : logType(logType), Tag1(std::move(tag1)), Tag2(tag2), data(std::move(data)),
      UnixTick(Utils::TimeUtil::Unix(Zorvan::DateTime::Now())) {}

void LogData::Describe(Zorvan::JsonMembers<LogData>& json) {
    json.Member("logType", &LogData::logType)
        .Member("Tag1", &LogData::Tag1)
        .Member("Tag2", &LogData::Tag2)
        .Member("data", &LogData::data)
        .Member("UnixTick", &LogData::UnixTick);
}

} // namespace Quorlimend::Log
