#pragma once

#include <string>

#include "engine/core/Log.h"
#include "service/common/DataHelper.h"
#include "service/common/JsonHelper.h"

namespace OstraCommon::Wrapper {

/// Converts records to and from JSON with the engine's functions. Files are read and written through DataHelper.
template<class DataHelper> class JsonSink final : public Quorlimend::Utils::IJson {
public:
    using IJson::LoadJson;
    using IJson::ParseJson;
    using IJson::SaveJson;
    using IJson::ToJson;

    std::string ToJson(Zorvan::JsonSource data, bool isPretty) override {
        return Zorvan::WriteJson(data, {.isIndented = isPretty});
    }
    /// Throws a JsonError if the text does not match the type.
    void ParseJson(const std::string& json, Zorvan::JsonTarget into) override { Zorvan::ReadJson(json, into); }
    void SaveJson(Zorvan::JsonSource obj, const std::string& filePath, bool isPretty) override {
        DataHelper::GetInstance().WriteFile(filePath, ToJson(obj, isPretty));
    }
    void LoadJson(const std::string& filePath, Zorvan::JsonTarget into) override {
        ParseJson(DataHelper::GetInstance().ReadFile(filePath), into);
    }
};

using ConcreteJson = JsonSink<Quorlimend::Data::DataHelper>;

} // namespace OstraCommon::Wrapper

namespace Quorlimend::Services::Core::Libs {

using ConcreteJson = OstraCommon::Wrapper::JsonSink<DataHelper>;

/// Reads JSON without throwing. The game never uses this class.
class ConcreteJsonExtension {
public:
    /// Parses the text as a T. If the text is invalid, logs the error and returns defaultValue.
    template<class T> static T ToJsonOrDefault(const std::string& json, T defaultValue) {
        try {
            return Zorvan::FromJson<T>(json);
        } catch (const std::exception& error) {
            Zorvan::Log::Exception(error);
            return defaultValue;
        }
    }
};

} // namespace Quorlimend::Services::Core::Libs
