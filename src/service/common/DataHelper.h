#pragma once

#include <cstdint>
#include <memory>
#include <stdexcept>
#include <string>

#include "engine/crypto/Bytes.h"
#include "engine/storage/Json.h"
#include "service/common/Inject.h"
#include "service/common/LogHelper.h"
#include "service/common/Singleton.h"

namespace Quorlimend::Data {

/// The interface of a store for small values, which are kept between two runs of the game.
class IDataAgent {
public:
    virtual ~IDataAgent() = default;
    virtual bool HasKey(const std::string& key) = 0;
    virtual void SetInt(const std::string& key, std::int32_t value) = 0;
    virtual std::int32_t GetInt(const std::string& key, std::int32_t default_value) = 0;
    virtual void SetString(const std::string& key, const std::string& value) = 0;
    virtual std::string GetString(const std::string& key, const std::string& default_value) = 0;
    virtual void SetFloat(const std::string& key, float value) = 0;
    virtual float GetFloat(const std::string& key, float default_value) = 0;
    /// Reads the object that is stored under the key. If there is none, leaves the target object unchanged.
    virtual void GetObject(const std::string& key, Zorvan::JsonTarget into) = 0;
    virtual void SetObject(const std::string& key, Zorvan::JsonSource t) = 0;
    /// Writes all stored values to the disk now.
    virtual void Save() = 0;
    /// Deletes all stored values.
    virtual void DeleteData() = 0;

    template<class T> T GetObject(const std::string& key) {
        return Zorvan::MakeFilled<T>([&](Zorvan::JsonTarget into) { GetObject(key, into); });
    }
    template<class T> void SetObject(const std::string& key, const T& t) { SetObject(key, Zorvan::JsonSource::Of(t)); }
};

/// The interface for reading and writing files.
class IFileAgent {
public:
    virtual ~IFileAgent() = default;
    virtual std::string GetInternalPersistentPath() = 0;
    virtual void WriteFile(const std::string& path, const std::string& contents) = 0;
    virtual std::string ReadFile(const std::string& path) = 0;
    virtual void WriteByte(const std::string& path, const Zorvan::Bytes& contents) = 0;
    virtual Zorvan::Bytes ReadByte(const std::string& path) = 0;
    virtual void WriteObject(Zorvan::JsonSource obj, const std::string& path) = 0;
    /// Reads an object from a JSON file. If the file is empty, leaves the target object unchanged.
    virtual void ReadObject(const std::string& path, Zorvan::JsonTarget into) = 0;
    virtual bool Exists(const std::string& path) = 0;
    virtual void DeleteFile(const std::string& path) = 0;

    template<class T> void WriteObject(const T& obj, const std::string& path) {
        WriteObject(Zorvan::JsonSource::Of(obj), path);
    }
    template<class T> T ReadObject(const std::string& path) {
        return Zorvan::MakeFilled<T>([&](Zorvan::JsonTarget into) { ReadObject(path, into); });
    }
};

/// Thrown if the storage is used before DataHelper::Init was called.
class MissingAgentError : public std::logic_error {
public:
    MissingAgentError() : std::logic_error("there is no storage yet: DataHelper::Init comes first") {}
};

/// Forwards each call to the storage that Init has installed. Throws a MissingAgentError if there is none.
template<class Helper, class DataAgent, class LogHelper> class DataFacade
    : public Common::Singleton<Helper>,
      public DataAgent,
      public IFileAgent,
      public Common::InitEx<std::shared_ptr<DataAgent>, std::shared_ptr<IFileAgent>> {
public:
    using DataAgent::GetObject;
    using DataAgent::SetObject;
    using IFileAgent::ReadObject;
    using IFileAgent::WriteObject;

    bool IsInit() const override { return isInit; }
    void SetInit(bool value) override { isInit = value; }
    void Init(std::shared_ptr<DataAgent> t, std::shared_ptr<IFileAgent> u, bool force) override {
        if (isInit && !force) {
            LogHelper::GetInstance().LogError("请勿重复设置数据代理，如果需要重置代理，请将force参数改为true强制设置，"
                                              "重复设置数据代理可能造成当前数据状态丢失");
            return;
        }
        dataAgent = std::move(t);
        fileAgent = std::move(u);
        isInit = true;
    }

    bool HasKey(const std::string& key) override { return Data().HasKey(key); }
    void SetInt(const std::string& key, std::int32_t value) override { Data().SetInt(key, value); }
    std::int32_t GetInt(const std::string& key, std::int32_t default_value) override {
        return Data().GetInt(key, default_value);
    }
    void SetString(const std::string& key, const std::string& value) override { Data().SetString(key, value); }
    std::string GetString(const std::string& key, const std::string& default_value) override {
        return Data().GetString(key, default_value);
    }
    void SetFloat(const std::string& key, float value) override { Data().SetFloat(key, value); }
    float GetFloat(const std::string& key, float default_value) override { return Data().GetFloat(key, default_value); }
    void GetObject(const std::string& key, Zorvan::JsonTarget into) override { Data().GetObject(key, into); }
    void SetObject(const std::string& key, Zorvan::JsonSource t) override { Data().SetObject(key, t); }
    void Save() override { Data().Save(); }
    void DeleteData() override { Data().DeleteData(); }

    std::string GetInternalPersistentPath() override { return Files().GetInternalPersistentPath(); }
    void WriteFile(const std::string& path, const std::string& contents) override { Files().WriteFile(path, contents); }
    std::string ReadFile(const std::string& path) override { return Files().ReadFile(path); }
    void WriteByte(const std::string& path, const Zorvan::Bytes& contents) override {
        Files().WriteByte(path, contents);
    }
    Zorvan::Bytes ReadByte(const std::string& path) override { return Files().ReadByte(path); }
    void WriteObject(Zorvan::JsonSource obj, const std::string& path) override { Files().WriteObject(obj, path); }
    void ReadObject(const std::string& path, Zorvan::JsonTarget into) override { Files().ReadObject(path, into); }
    bool Exists(const std::string& path) override { return Files().Exists(path); }
    void DeleteFile(const std::string& path) override { Files().DeleteFile(path); }

protected:
    DataAgent& Data() const {
        if (!dataAgent) throw MissingAgentError();
        return *dataAgent;
    }
    IFileAgent& Files() const {
        if (!fileAgent) throw MissingAgentError();
        return *fileAgent;
    }

private:
    std::shared_ptr<DataAgent> dataAgent;
    std::shared_ptr<IFileAgent> fileAgent;
    bool isInit = false;
};

/// Gives the service layer's shared utilities and the identity check access to stored values and files.
class DataHelper final : public DataFacade<DataHelper, IDataAgent, Log::LogHelper> {};

} // namespace Quorlimend::Data

namespace Quorlimend::Services::Core::Libs {

using Data::IFileAgent;
/// A store for small values in which a single key can be deleted.
class IDataAgent : public Data::IDataAgent {
public:
    virtual void DeleteKey(const std::string& key) = 0;
};
/// Gives the service core access to stored values and files.
class DataHelper final : public Data::DataFacade<DataHelper, IDataAgent, LogHelper> {
public:
    void DeleteKey(const std::string& key) override { Data().DeleteKey(key); }
};

} // namespace Quorlimend::Services::Core::Libs
