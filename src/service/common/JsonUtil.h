#pragma once

#include <string>

#include "engine/storage/Json.h"

namespace DuveRed::Util {

/// Records as JSON texts and files, which may be encrypted: the configuration of a distribution is such a file. Texts
/// are always indented, and members are found by their names in any case.
class JsonUtil {
public:
    template<class T> static std::string ToJson(const T& data, bool isPretty = false) {
        return Write(Zorvan::JsonSource::Of(data));
    }
    /// Throws a JsonError for a text that does not fit.
    template<class T> static T ParseJson(const std::string& json) {
        return Zorvan::FromJson<T>(json, {.ignoresCase = true});
    }

    template<class T> static void SaveJson(const T& obj, const std::string& filePath, bool isPretty = false) {
        WriteText(ToJson(obj), filePath);
    }
    /// An empty file gives the default value, with an error in the log.
    template<class T> static T LoadJson(const std::string& filePath) {
        const std::string text = ReadText(filePath);
        return text.empty() ? T() : ParseJson<T>(text);
    }

    template<class T>
    static void SaveJsonWithCrypt(const T& obj, const std::string& filePath, const std::string& secret) {
        WriteText(Encrypt(ToJson(obj), secret), filePath);
    }
    /// Whatever goes wrong gives the default value. A file that is missing or cannot be reached does so without a word,
    /// everything else is an error in the log.
    template<class T> static T LoadJsonWithCrypt(const std::string& filePath, const std::string& secret) {
        T value{};
        return Load(Zorvan::JsonTarget::Of(value), filePath, secret) ? value : T();
    }

private:
    static std::string Write(Zorvan::JsonSource data);
    static std::string Encrypt(const std::string& text, const std::string& secret);
    static void WriteText(const std::string& text, const std::string& filePath);
    static std::string ReadText(const std::string& filePath);
    static bool Load(Zorvan::JsonTarget into, const std::string& filePath, const std::string& secret);
};

} // namespace DuveRed::Util
