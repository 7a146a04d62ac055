#include "service/common/ConcreteLog.h"

#include <stdexcept>

#include "engine/core/Log.h"
#include "engine/storage/JsonShape.h"
#include "service/common/JsonHelper.h"

namespace OstraCommon::Wrapper {

using Quorlimend::Log::LogData;

template<class Helper> void LogSink<Helper>::ShowLog(const std::string& data, LogType logType) {
    using Zorvan::LogLevel;
    const LogLevel level = logType == LogType::Error     ? LogLevel::Error
                           : logType == LogType::Warning ? LogLevel::Warning
                                                         : LogLevel::Info;
    Zorvan::Log::Write(level, data);
}

template<class Helper> Quorlimend::Log::LogTexts LogSink<Helper>::GetAllLog() {
    LogTexts all;
    if (!Find([](const LogData&) { return true; }, all)) all.emplace();
    return all;
}

template<class Helper> void LogSink<Helper>::ClearLog() {
    std::lock_guard guard(lock);
    logDatas.clear();
}

template<class Helper>
void LogSink<Helper>::AddLog(const std::string& data, LogType logType, const std::string& tag1, int tag2) {
    Keep(LogData(data, logType, tag1, tag2));
    if (Helper::IsShowLog()) ShowLog(data, logType);
}

template<class Helper> void LogSink<Helper>::Keep(LogData record) {
    std::lock_guard guard(lock);
    if (logDatas.size() > MaxCount) logDatas.clear();
    logDatas.push_back(std::move(record));
}

template<class Helper> bool LogSink<Helper>::FindLog(const std::string& keyword, LogTexts& result) {
    return Find([&](const LogData& record) { return record.data.find(keyword) != std::string::npos; }, result);
}

template<class Helper> bool LogSink<Helper>::FindTagLog(const std::string& tag, LogTexts& result) {
    return Find([&](const LogData& record) { return record.Tag1 == tag; }, result);
}

template<class Helper> bool LogSink<Helper>::FindTagLog(int tag, LogTexts& result) {
    return Find([&](const LogData& record) { return record.Tag2 == tag; }, result);
}

template<class Helper> template<class Test> bool LogSink<Helper>::Find(Test test, LogTexts& result) {
    std::vector<std::string> texts;
    {
        std::lock_guard guard(lock);
        for (const LogData& record : logDatas)
            if (test(record)) texts.push_back(record.data);
    }
    if (texts.empty())
        result.reset();
    else
        result = std::move(texts);
    return result.has_value();
}

template class LogSink<Quorlimend::Log::LogHelper>;
template class LogSink<Quorlimend::Services::Core::Libs::LogHelper>;

namespace {

template<class JsonHelper> std::vector<LogData> ParseRecords(const std::string& json) {
    auto records = JsonHelper::GetInstance().template ParseJson<std::shared_ptr<std::vector<LogData>>>(json);
    if (!records) throw std::invalid_argument("the text holds no list of log lines");
    return std::move(*records);
}

} // namespace

void ConcreteLog::ReadLog(const std::string& data) {
    for (const LogData& record : ParseRecords<Quorlimend::Utils::JsonHelper>(data))
        AddLog(record.data, record.logType, "", -1);
}

} // namespace OstraCommon::Wrapper

namespace Quorlimend::Services::Core::Libs {

void ConcreteLog::ReadLog(const std::string& data) {
    for (LogData& record : OstraCommon::Wrapper::ParseRecords<JsonHelper>(data)) Keep(std::move(record));
}

} // namespace Quorlimend::Services::Core::Libs
