#pragma once

#include <string>

#include "engine/core/Log.h"
#include "service/common/DataHelper.h"
#include "service/common/JsonHelper.h"

namespace OstraCommon::Wrapper {

/// Serialises with the game's own JSON reader and writer, and keeps files through the storage of the same library.
template<class DataHelper> class JsonSink final : public Quorlimend::Utils::IJson {
public:
    using IJson::LoadJson;
    using IJson::ParseJson;
    using IJson::SaveJson;
    using IJson::ToJson;

    std::string ToJson(Zorvan::JsonSource data, bool isPretty) override {
        return Zorvan::WriteJson(data, {.isIndented = isPretty});
    }
    /// Throws a JsonError for a text that does not fit.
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

/// Reads JSON texts whose faults shall not stop the caller.
class ConcreteJsonExtension {
public:
    /// A text that does not fit is logged and gives the default.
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
