#pragma once

#include <mutex>
#include <string>
#include <vector>

#include "service/common/LogHelper.h"

namespace OstraCommon::Wrapper {

/// Keeps the last lines of the service log in memory, where they can be searched, and passes them on to the game's log
/// while the helper's switch is on. Any thread.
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
    /// Beyond 200 lines the list is emptied before the next one comes in.
    void Keep(LogData record);

private:
    static constexpr std::size_t MaxCount = 200;

    std::mutex lock;
    std::vector<LogData> logDatas;

    template<class Test> bool Find(Test test, LogTexts& result);
};

/// Keeps the log of the shared utilities, the transport and the verification of names.
class ConcreteLog final : public LogSink<Quorlimend::Log::LogHelper> {
public:
    /// The lines come in as new ones, without their tags.
    void ReadLog(const std::string& data) override;
};

} // namespace OstraCommon::Wrapper

namespace Quorlimend::Services::Core::Libs {

/// Keeps the log of the service core and the accounts.
class ConcreteLog final : public OstraCommon::Wrapper::LogSink<LogHelper> {
public:
    /// The lines keep their tags and times, and are not shown again.
    void ReadLog(const std::string& data) override;
};

} // namespace Quorlimend::Services::Core::Libs
