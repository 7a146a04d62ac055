#pragma once

#include <cstdint>
#include <string>

#include "service/common/DataHelper.h"
#include "service/common/JsonHelper.h"

namespace OstraCommon::Wrapper {

/// Keeps small values in the game's preferences and files in its folders. Objects become JSON texts.
template<class DataAgent, class JsonHelper> class DataFileAgent : public DataAgent,
                                                                  public Quorlimend::Data::IFileAgent {
public:
    using DataAgent::GetObject;
    using DataAgent::SetObject;
    using IFileAgent::ReadObject;
    using IFileAgent::WriteObject;

    bool HasKey(const std::string& key) override;
    void SetInt(const std::string& key, std::int32_t value) override;
    std::int32_t GetInt(const std::string& key, std::int32_t default_value) override;
    void SetString(const std::string& key, const std::string& value) override;
    std::string GetString(const std::string& key, const std::string& default_value) override;
    void SetFloat(const std::string& key, float value) override;
    float GetFloat(const std::string& key, float default_value) override;
    void GetObject(const std::string& key, Zorvan::JsonTarget into) override;
    void SetObject(const std::string& key, Zorvan::JsonSource t) override;
    void Save() override;
    /// Every preference goes, also those of other parts of the game.
    void DeleteData() override;

    /// Where the phone keeps the files of this application; on a desktop the game's internal folder.
    std::string GetInternalPersistentPath() override;
    /// Refuses, with an error in the log, to write into the folder of the files that came with the game.
    void WriteFile(const std::string& path, const std::string& contents) override;
    /// A missing file throws, but one that should have come with the game reads as empty.
    std::string ReadFile(const std::string& path) override;
    /// Refuses, with an error in the log, to write outside the persistent folder.
    void WriteByte(const std::string& path, const Zorvan::Bytes& contents) override;
    /// A missing file reads as empty.
    Zorvan::Bytes ReadByte(const std::string& path) override;
    void WriteObject(Zorvan::JsonSource obj, const std::string& path) override;
    void ReadObject(const std::string& path, Zorvan::JsonTarget into) override;
    bool Exists(const std::string& path) override;
    /// Harmless when there is no such file; without its folder it throws.
    void DeleteFile(const std::string& path) override;

    /// Makes the folder in which a path lies.
    void SolvePath(const std::string& path);
};

/// Stores the data of the shared utilities and the verification of names.
class ConcreteDataFileAgent final : public DataFileAgent<Quorlimend::Data::IDataAgent, Quorlimend::Utils::JsonHelper> {
};

} // namespace OstraCommon::Wrapper

namespace Quorlimend::Services::Core::Libs {

/// Stores the data of the service core, and can delete a single key.
class ConcreteDataFileAgent final : public OstraCommon::Wrapper::DataFileAgent<IDataAgent, JsonHelper> {
public:
    using DataFileAgent::ReadObject;
    void DeleteKey(const std::string& key) override;
    /// The service core passes over a missing file: the object stays as it is.
    void ReadObject(const std::string& path, Zorvan::JsonTarget into) override;
};

} // namespace Quorlimend::Services::Core::Libs
