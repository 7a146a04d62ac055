#pragma once

#include <stdexcept>
#include <string>
#include <string_view>

namespace Zorvan {

class Data;
class JsonShape;
template<class T> const JsonShape& ShapeOf();

// Converts records to JSON and back, for servers and for the files of the service layer. A record lists its members
// once (see JsonShape.h), and ToJson and FromJson convert it. These functions throw if the JSON does not fit. Content
// and saved games are read by engine/core/Values.h instead, which logs each error and goes on.

/// The form in which JSON is written and read. Servers and files expect different forms.
struct JsonStyle {
    bool isIndented = false;
    /// Writes signed 64-bit integers as texts, for receivers that would round such numbers.
    bool writesLongAsText = false;
    /// Writes the names of enumeration values instead of their numbers. When JSON is read, both are accepted.
    bool writesEnumNames = false;
    /// Writes members without a value as null instead of omitting them.
    bool writesNull = false;
    /// Ignores upper and lower case in the names of members when JSON is read.
    bool ignoresCase = false;
};

/// The base class of all errors in reading JSON. Catch it to handle all of them in the same way.
class JsonError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

/// Thrown if a text is not valid JSON, or if it is too long or too deeply nested.
class JsonSyntaxError : public JsonError {
public:
    using JsonError::JsonError;
};

/// Thrown if JSON does not fit the record that is read from it. The message names the member but never contains its
/// value, which may be secret.
class JsonShapeError : public JsonError {
public:
    JsonShapeError(const std::string& place, const std::string& problem)
        : JsonError(place.empty() ? problem : place + ": " + problem), place(place), problem(problem) {}
    /// Returns a copy of this error that also names the member `outer`, which contains the wrong member.
    JsonShapeError In(const std::string& outer) const {
        return {place.empty() || place.front() == '[' ? outer + place : outer + "." + place, problem};
    }

private:
    std::string place, problem;
};

/// Refers to a value of any type that can be written as JSON. A function that takes a JsonSource accepts all these
/// types without being a template.
struct JsonSource {
    const JsonShape& shape;
    const void* value;
    template<class T> static JsonSource Of(const T& value) { return {ShapeOf<T>(), &value}; }
};
/// Refers to a variable of any type that can be read from JSON. A function that takes a JsonTarget accepts all these
/// types without being a template.
struct JsonTarget {
    const JsonShape& shape;
    void* value;
    template<class T> static JsonTarget Of(T& value) { return {ShapeOf<T>(), &value}; }
};

/// Creates a T, fills it with the function, and returns it. This must not be inlined, because the compiler would then
/// warn of uninitialized memory in an empty std::optional.
template<class T, class Function> [[gnu::noinline]] T MakeFilled(Function fill) {
    T value{};
    fill(JsonTarget::Of(value));
    return value;
}

/// The longest text that ReadJson accepts, in bytes. Reading needs about fifty times as much memory as the text.
constexpr std::size_t MaxJsonSize = std::size_t{8} << 20;

std::string WriteJson(JsonSource source, const JsonStyle& style = {});
/// Reads JSON into a variable. Members that are missing in the text keep their values, and unknown members are ignored.
/// An empty text is read like null. Throws a JsonSyntaxError or a JsonShapeError.
void ReadJson(std::string_view json, JsonTarget target, const JsonStyle& style = {});

template<class T> std::string ToJson(const T& value, const JsonStyle& style = {}) {
    return WriteJson(JsonSource::Of(value), style);
}
template<class T> T FromJson(std::string_view json, const JsonStyle& style = {}) {
    return MakeFilled<T>([&](JsonTarget target) { ReadJson(json, target, style); });
}

} // namespace Zorvan
