#pragma once

#include <cstdint>
#include <string>

#include "service/common/DataHelper.h"
#include "service/common/JsonHelper.h"

namespace OstraCommon::Wrapper {

/// Stores small values in the game's preferences, and files in the game's folders. Objects are stored as JSON.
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
    /// Deletes all preferences, including those of other parts of the game.
    void DeleteData() override;

    /// Returns the app's private folder on a phone, and the game's internal folder on a desktop.
    std::string GetInternalPersistentPath() override;
    /// Writes a text file. For a path among the game's assets, logs an error and writes nothing.
    void WriteFile(const std::string& path, const std::string& contents) override;
    /// Returns the file's text. If a file among the game's assets is missing, returns an empty text. If any other file
    /// is missing, throws a FileError.
    std::string ReadFile(const std::string& path) override;
    /// Writes a binary file. For a path outside the persistent folder, logs an error and writes nothing.
    void WriteByte(const std::string& path, const Zorvan::Bytes& contents) override;
    /// Returns the file's bytes, or none if the file is missing.
    Zorvan::Bytes ReadByte(const std::string& path) override;
    void WriteObject(Zorvan::JsonSource obj, const std::string& path) override;
    void ReadObject(const std::string& path, Zorvan::JsonTarget into) override;
    bool Exists(const std::string& path) override;
    /// Deletes a file. Does nothing if there is no such file, but throws a FileError if its folder is missing.
    void DeleteFile(const std::string& path) override;

    /// Creates the folder that contains the file with this path, unless the folder exists.
    void SolvePath(const std::string& path);
};

/// Stores values and files for the service layer's shared utilities and for the identity check.
class ConcreteDataFileAgent final : public DataFileAgent<Quorlimend::Data::IDataAgent, Quorlimend::Utils::JsonHelper> {
};

} // namespace OstraCommon::Wrapper

namespace Quorlimend::Services::Core::Libs {

/// Stores values and files for the service core. Use DeleteKey to delete a single value.
class ConcreteDataFileAgent final : public OstraCommon::Wrapper::DataFileAgent<IDataAgent, JsonHelper> {
public:
    using DataFileAgent::ReadObject;
    void DeleteKey(const std::string& key) override;
    /// Reads an object from a JSON file. If the file is missing, leaves the object unchanged.
    void ReadObject(const std::string& path, Zorvan::JsonTarget into) override;
};

} // namespace Quorlimend::Services::Core::Libs
