#pragma once

#include <memory>
#include <string>

#include "engine/storage/Json.h"
#include "service/common/Inject.h"
#include "service/common/LogHelper.h"
#include "service/common/Singleton.h"

namespace Quorlimend::Utils {

/// The interface for converting records to and from JSON. A JSON null is read as an empty value: an empty text or list,
/// a null pointer, or a record with default values. For a number, null is an error.
class IJson {
public:
    virtual ~IJson() = default;
    virtual std::string ToJson(Zorvan::JsonSource data, bool isPretty) = 0;
    virtual void ParseJson(const std::string& json, Zorvan::JsonTarget into) = 0;
    virtual void SaveJson(Zorvan::JsonSource obj, const std::string& filePath, bool isPretty) = 0;
    virtual void LoadJson(const std::string& filePath, Zorvan::JsonTarget into) = 0;

    template<class T> std::string ToJson(const T& data, bool isPretty) {
        return ToJson(Zorvan::JsonSource::Of(data), isPretty);
    }
    template<class T> T ParseJson(const std::string& json) {
        return Zorvan::MakeFilled<T>([&](Zorvan::JsonTarget into) { ParseJson(json, into); });
    }
    template<class T> void SaveJson(const T& obj, const std::string& filePath, bool isPretty) {
        SaveJson(Zorvan::JsonSource::Of(obj), filePath, isPretty);
    }
    template<class T> T LoadJson(const std::string& filePath) {
        return Zorvan::MakeFilled<T>([&](Zorvan::JsonTarget into) { LoadJson(filePath, into); });
    }
};

/// Forwards each call to the IJson that Inject has installed. If none is installed, logs an error and returns an empty
/// value.
template<class Helper, class LogHelper>
class JsonFacade : public Common::Singleton<Helper>, public IJson, public Common::Inject<std::shared_ptr<IJson>> {
public:
    using IJson::LoadJson;
    using IJson::ParseJson;
    using IJson::SaveJson;
    using IJson::ToJson;

    void Inject(std::shared_ptr<IJson> t) override { json = std::move(t); }

    std::string ToJson(Zorvan::JsonSource data, bool isPretty) override {
        return IsThere("ToJson") ? json->ToJson(data, isPretty) : "";
    }
    void ParseJson(const std::string& text, Zorvan::JsonTarget into) override {
        if (IsThere("ParseJson")) json->ParseJson(text, into);
    }
    void SaveJson(Zorvan::JsonSource obj, const std::string& filePath, bool isPretty) override {
        if (IsThere("SaveJson")) json->SaveJson(obj, filePath, isPretty);
    }
    void LoadJson(const std::string& filePath, Zorvan::JsonTarget into) override {
        if (IsThere("LoadJson")) json->LoadJson(filePath, into);
    }

private:
    std::shared_ptr<IJson> json;

    bool IsThere(const std::string& operation) const {
        if (!json) LogHelper::GetInstance().LogError(operation + " fail, IJson is null");
        return json != nullptr;
    }
};

/// Converts JSON for the service layer's shared utilities and the identity check.
class JsonHelper final : public JsonFacade<JsonHelper, Log::LogHelper> {};

} // namespace Quorlimend::Utils

namespace Quorlimend::Services::Core::Libs {

using Utils::IJson;
/// Converts JSON for the service core.
class JsonHelper final : public Utils::JsonFacade<JsonHelper, LogHelper> {};

} // namespace Quorlimend::Services::Core::Libs
