#pragma once

#include <stdexcept>
#include <string>
#include <string_view>

namespace Zorvan {

class Data;
class JsonShape;
template<class T> const JsonShape& ShapeOf();

// How records travel between the game, its servers and the files of the service layer. A record says once which members
// it has (see JsonShape.h); ToJson and FromJson do the rest. Content and saves have a reader of their own, in
// engine/core/Values.h: it reports mistakes and goes on, this one refuses what does not fit.

/// The habits in which one partner differs from the next.
struct JsonStyle {
    bool isIndented = false;
    /// Writes 64-bit integers as texts, for partners that would round them.
    bool writesLongAsText = false;
    /// Writes enumerations by their names. Both names and numbers can be read.
    bool writesEnumNames = false;
    /// Writes members that have no value as null instead of leaving them out.
    bool writesNull = false;
    /// Finds members by their names in any case.
    bool ignoresCase = false;
};

/// The base of all errors in reading JSON. Catch it where a bad reply or file is handled in one way, whatever is wrong.
class JsonError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

/// The text is no JSON at all, or too long or too deeply nested to be read.
class JsonSyntaxError : public JsonError {
public:
    using JsonError::JsonError;
};

/// The JSON does not fit the record it is read into. The message names the place and never quotes the value, which may
/// be a secret.
class JsonShapeError : public JsonError {
public:
    JsonShapeError(const std::string& place, const std::string& problem)
        : JsonError(place.empty() ? problem : place + ": " + problem), place(place), problem(problem) {}
    /// Returns this error as it looks from one level higher.
    JsonShapeError In(const std::string& outer) const {
        return {place.empty() || place.front() == '[' ? outer + place : outer + "." + place, problem};
    }

private:
    std::string place, problem;
};

/// A value of any type whose shape is known, for operations that cannot be templates.
struct JsonSource {
    const JsonShape& shape;
    const void* value;
    template<class T> static JsonSource Of(const T& value) { return {ShapeOf<T>(), &value}; }
};
/// A place for a value of any type whose shape is known, which ReadJson fills.
struct JsonTarget {
    const JsonShape& shape;
    void* value;
    template<class T> static JsonTarget Of(T& value) { return {ShapeOf<T>(), &value}; }
};

/// Makes a value and has it filled. It stays out of line, else the compiler warns of what an empty std::optional leaves
/// unset.
template<class T, class Function> [[gnu::noinline]] T MakeFilled(Function fill) {
    T value{};
    fill(JsonTarget::Of(value));
    return value;
}

/// In bytes. Reading takes some fifty times the room of the text.
constexpr std::size_t MaxJsonSize = std::size_t{8} << 20;

std::string WriteJson(JsonSource source, const JsonStyle& style = {});
/// Members that the text does not have keep their values; unknown ones are passed over. An empty text stands for null.
/// Throws a JsonSyntaxError or a JsonShapeError.
void ReadJson(std::string_view json, JsonTarget target, const JsonStyle& style = {});

template<class T> std::string ToJson(const T& value, const JsonStyle& style = {}) {
    return WriteJson(JsonSource::Of(value), style);
}
template<class T> T FromJson(std::string_view json, const JsonStyle& style = {}) {
    return MakeFilled<T>([&](JsonTarget target) { ReadJson(json, target, style); });
}

} // namespace Zorvan
