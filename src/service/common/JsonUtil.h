#pragma once

#include <string>

#include "engine/storage/Json.h"

namespace DuveRed::Util {

/// Reads and writes records as JSON texts and files. Files may be encrypted. Written JSON is always indented. When
/// reading, the case of member names does not matter.
class JsonUtil {
public:
    template<class T> static std::string ToJson(const T& data, bool isPretty = false) {
        return Write(Zorvan::JsonSource::Of(data));
    }
    /// Throws a JsonError if the text does not match the type.
    template<class T> static T ParseJson(const std::string& json) {
        return Zorvan::FromJson<T>(json, {.ignoresCase = true});
    }

    template<class T> static void SaveJson(const T& obj, const std::string& filePath, bool isPretty = false) {
        WriteText(ToJson(obj), filePath);
    }
    /// Reads a record from a JSON file. If the file is empty, logs an error and returns a default value.
    template<class T> static T LoadJson(const std::string& filePath) {
        const std::string text = ReadText(filePath);
        return text.empty() ? T() : ParseJson<T>(text);
    }

    /// Writes a record to an encrypted JSON file. The game never calls this.
    template<class T>
    static void SaveJsonWithCrypt(const T& obj, const std::string& filePath, const std::string& secret) {
        WriteText(Encrypt(ToJson(obj), secret), filePath);
    }
    /// Reads a record from an encrypted JSON file. If the file is missing or can't be opened, returns a default value.
    /// If the file is empty or damaged, logs an error and returns a default value.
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
