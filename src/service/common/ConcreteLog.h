#pragma once

#include <mutex>
#include <string>
#include <vector>

#include "service/common/LogHelper.h"

namespace OstraCommon::Wrapper {

/// Keeps the latest lines of the service log in memory, where they can be searched. If Helper::IsShowLog is true, also
/// writes them to the game's own log. Thread-safe.
template<class Helper> class LogSink : public Quorlimend::Log::ILog {
public:
    using LogData = Quorlimend::Log::LogData;
    using LogTexts = Quorlimend::Log::LogTexts;
    using LogType = Quorlimend::Log::LogType;

    void ShowLog(const std::string& data, LogType logType) override;
    void Log(const std::string& data) override { AddLog(data, LogType::Log, "", -1); }
    void Log(const std::string& data, const std::string& tag) override { AddLog(data, LogType::Log, tag, -1); }
    void Log(const std::string& data, int tag) override { AddLog(data, LogType::Log, "", tag); }
    void LogWarning(const std::string& message) override { AddLog(message, LogType::Warning, "", -1); }
    void LogWarning(const std::string& message, const std::string& tag) override {
        AddLog(message, LogType::Warning, tag, -1);
    }
    void LogWarning(const std::string& message, int tag) override { AddLog(message, LogType::Warning, "", tag); }
    void LogError(const std::string& message) override { AddLog(message, LogType::Error, "", -1); }
    void LogError(const std::string& message, const std::string& tag) override {
        AddLog(message, LogType::Error, tag, -1);
    }
    void LogError(const std::string& message, int tag) override { AddLog(message, LogType::Error, "", tag); }

    LogTexts GetAllLog() override;
    void ClearLog() override;
    void AddLog(const std::string& data, LogType logType, const std::string& tag1, int tag2) override;
    bool FindLog(const std::string& keyword, LogTexts& result) override;
    bool FindTagLog(const std::string& tag, LogTexts& result) override;
    bool FindTagLog(int tag, LogTexts& result) override;

protected:
    /// Adds a line to the lines in memory. If there are more than 200 lines already, deletes all of them first.
    void Keep(LogData record);

private:
    static constexpr std::size_t MaxCount = 200;

    std::mutex lock;
    std::vector<LogData> logDatas;

    template<class Test> bool Find(Test test, LogTexts& result);
};

/// Keeps the log lines of the identity check, the transport and the shared utilities of the service layer.
class ConcreteLog final : public LogSink<Quorlimend::Log::LogHelper> {
public:
    /// Reads a JSON list of LogData and logs the text of each element as a new line, without its tags.
    void ReadLog(const std::string& data) override;
};

} // namespace OstraCommon::Wrapper

namespace Quorlimend::Services::Core::Libs {

/// Keeps the log lines of the service core and the accounts.
class ConcreteLog final : public OstraCommon::Wrapper::LogSink<LogHelper> {
public:
    /// Reads a JSON list of LogData and keeps the lines with their tags and times. The lines are not written to the
    /// game's own log.
    void ReadLog(const std::string& data) override;
};

} // namespace Quorlimend::Services::Core::Libs
