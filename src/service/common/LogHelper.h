#pragma once

#include <atomic>
#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "service/common/Inject.h"
#include "service/common/Singleton.h"

namespace Zorvan {
template<class R> class JsonMembers;
}

namespace Quorlimend::Log {

/// The severity of a line in the service log.
enum class LogType : std::int32_t { Log = 0, Warning = 1, Error = 2 };

/// A line of the service log, with tags for searching.
struct LogData {
    LogType logType = LogType::Log;
    std::string Tag1;
    std::int32_t Tag2 = 0;
    std::string data;
    /// The time at which the line was created, in Unix seconds.
    std::int64_t UnixTick = 0;

    LogData() = default;
    LogData(std::string data, LogType logType, std::string tag1, std::int32_t tag2);
    const std::string& ToString() const { return data; }
    static void Describe(Zorvan::JsonMembers<LogData>& json);
};

/// The texts of log lines. Has no value if there is no log, or if a search finds nothing.
using LogTexts = std::optional<std::vector<std::string>>;

/// The interface of the service log. Any thread may call it.
class ILog {
public:
    virtual ~ILog() = default;
    virtual void ShowLog(const std::string& data, LogType logType) = 0;
    virtual void Log(const std::string& data) = 0;
    virtual void Log(const std::string& data, const std::string& tag) = 0;
    virtual void Log(const std::string& data, int tag) = 0;
    virtual void LogWarning(const std::string& message) = 0;
    virtual void LogWarning(const std::string& message, const std::string& tag) = 0;
    virtual void LogWarning(const std::string& message, int tag) = 0;
    virtual void LogError(const std::string& message) = 0;
    virtual void LogError(const std::string& message, const std::string& tag) = 0;
    virtual void LogError(const std::string& message, int tag) = 0;
    virtual LogTexts GetAllLog() = 0;
    virtual void ClearLog() = 0;
    virtual void AddLog(const std::string& data, LogType logType, const std::string& tag1, int tag2) = 0;
    /// Adds lines to the log. `data` is a JSON list of LogData.
    virtual void ReadLog(const std::string& data) = 0;
    virtual bool FindLog(const std::string& keyword, LogTexts& result) = 0;
    virtual bool FindTagLog(const std::string& tag, LogTexts& result) = 0;
    virtual bool FindTagLog(int tag, LogTexts& result) = 0;
};

/// Forwards each call to the ILog that Init has installed. Does nothing if there is none.
template<class Helper>
class LogFacade : public Common::Singleton<Helper>, public ILog, public Common::InitEx<std::shared_ptr<ILog>> {
public:
    /// Whether each line of the service log is also written to the game's own log.
    static bool IsShowLog() { return isShowLog; }
    static void SetShowLog(bool value) { isShowLog = value; }

    bool IsInit() const override { return isInit; }
    void SetInit(bool value) override { isInit = value; }
    void Init(std::shared_ptr<ILog> t, bool force) override {
        if (isInit && !force) {
            LogError("请勿重复设置log代理，如果需要重置代理，请将force参数改为true强制设置，"
                     "重置log代理可能造成当前日志数据丢失");
            return;
        }
        agent = std::move(t);
        isInit = true;
    }

    void ShowLog(const std::string& data, LogType logType) override {
        if (agent) agent->ShowLog(data, logType);
    }
    void Log(const std::string& data) override {
        if (agent) agent->Log(data);
    }
    void Log(const std::string& data, const std::string& tag) override {
        if (agent) agent->Log(data, tag);
    }
    void Log(const std::string& data, int tag) override {
        if (agent) agent->Log(data, tag);
    }
    void LogWarning(const std::string& message) override {
        if (agent) agent->LogWarning(message);
    }
    void LogWarning(const std::string& message, const std::string& tag) override {
        if (agent) agent->LogWarning(message, tag);
    }
    void LogWarning(const std::string& message, int tag) override {
        if (agent) agent->LogWarning(message, tag);
    }
    void LogError(const std::string& message) override {
        if (agent) agent->LogError(message);
    }
    void LogError(const std::string& message, const std::string& tag) override {
        if (agent) agent->LogError(message, tag);
    }
    void LogError(const std::string& message, int tag) override {
        if (agent) agent->LogError(message, tag);
    }
    LogTexts GetAllLog() override { return agent ? agent->GetAllLog() : std::nullopt; }
    void ClearLog() override {
        if (agent) agent->ClearLog();
    }
    void AddLog(const std::string& data, LogType logType, const std::string& tag1, int tag2) override {
        if (agent) agent->AddLog(data, logType, tag1, tag2);
    }
    void ReadLog(const std::string& data) override {
        if (agent) agent->ReadLog(data);
    }
    bool FindLog(const std::string& keyword, LogTexts& result) override {
        return agent ? agent->FindLog(keyword, result) : FindNothing(result);
    }
    bool FindTagLog(const std::string& tag, LogTexts& result) override {
        return agent ? agent->FindTagLog(tag, result) : FindNothing(result);
    }
    bool FindTagLog(int tag, LogTexts& result) override {
        return agent ? agent->FindTagLog(tag, result) : FindNothing(result);
    }

private:
    static inline std::atomic<bool> isShowLog = false;
    std::shared_ptr<ILog> agent;
    bool isInit = false;

    static bool FindNothing(LogTexts& result) {
        result.emplace();
        return false;
    }
};

/// The log for the identity check, the transport and the shared utilities of the service layer.
class LogHelper final : public LogFacade<LogHelper> {};

} // namespace Quorlimend::Log

namespace Quorlimend::Services::Core::Libs {

using Log::ILog;
using Log::LogData;
using Log::LogTexts;
using Log::LogType;
/// The log for the service core and the accounts.
class LogHelper final : public Log::LogFacade<LogHelper> {};

} // namespace Quorlimend::Services::Core::Libs
