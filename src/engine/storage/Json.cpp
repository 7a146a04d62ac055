/*
 * Connects JSON text with the shapes that describe C++ types. WriteJson lets the shape build a
 * Data tree and prints it, and ReadJson parses the text into such a tree and passes it to the
 * shape. The functions in Detail convert single values, and throw a JsonShapeError if a value does
 * not fit.
 */
#include "engine/storage/Json.h"

#include <charconv>
#include <limits>

#include "engine/core/Text.h"
#include "engine/storage/JsonShape.h"

namespace Zorvan {

std::string WriteJson(JsonSource source, const JsonStyle& style) {
    return source.shape.Write(source.value, style).ToJson(style.isIndented);
}

void ReadJson(std::string_view json, JsonTarget target, const JsonStyle& style) {
    // This check comes before parsing, because the tree needs far more memory than the text.
    if (json.size() > MaxJsonSize) throw JsonSyntaxError("the text is too long to be read as JSON");
    Data data;
    try {
        // A blank text skips the parser and leaves the data in its default state.
        if (!Trim(json).empty()) data = Data::Parse(json, Data::Quoting::Forbidden);
    } catch (const DataError& error) {
        throw JsonSyntaxError(Concat("line ", error.GetLine(), ": ", error.what()));
    }
    target.shape.Read(data, target.value, style);
}

namespace Detail {

void ThrowShapeError(std::string_view expected, const Data& found) {
    // The place is still empty here. JsonShapeError::In can put the names of the outer members
    // before it.
    throw JsonShapeError("", Concat("expected ", expected, ", found ", found.Describe()));
}

bool ParseWhole(std::string_view text, std::int64_t& value) {
    // from_chars accepts a minus sign but no plus sign.
    if (text.starts_with('+')) text.remove_prefix(1);
    const auto [end, problem] = std::from_chars(text.data(), text.data() + text.size(), value);
    // The second condition rejects leftovers, such as the "a" in "12a".
    return problem == std::errc() && end == text.data() + text.size();
}

std::int64_t ReadWhole(const Data& from, std::int64_t least, std::int64_t most) {
    std::int64_t value = from.AsInteger();
    // For a text, ParseWhole overwrites the value, so the range check below applies to numbers and
    // texts alike.
    const bool isWhole = from.IsInteger() || (from.IsText() && ParseWhole(from.AsText(), value));
    if (!isWhole || value < least || value > most) ThrowShapeError("a whole number in its range", from);
    return value;
}

std::uint64_t ReadUnsigned(const Data& from) {
    if (from.IsInteger()) return from.AsUnsigned();
    std::uint64_t value = 0;
    const std::string& text = from.AsText();
    // For an unsigned type, from_chars accepts no minus sign, so the text "-1" throws.
    const auto [end, problem] = std::from_chars(text.data(), text.data() + text.size(), value);
    if (problem != std::errc() || end != text.data() + text.size()) ThrowShapeError("a whole number", from);
    return value;
}

double ReadReal(const Data& from) {
    if (!from.IsNumber()) ThrowShapeError("a number", from);
    return from.AsReal();
}

bool ReadBool(const Data& from) {
    if (!from.IsBool()) ThrowShapeError("true or false", from);
    return from.AsBool();
}

std::string ReadText(const Data& from) {
    if (from.IsList() || from.IsRecord()) ThrowShapeError("a text", from);
    return from.IsText() ? from.AsText() : from.ToJson();
}

bool AreNamesEqual(std::string_view a, std::string_view b, bool ignoresCase) {
    return a == b || (ignoresCase && a.size() == b.size() && ToLower(a) == ToLower(b));
}

} // namespace Detail

} // namespace Zorvan
