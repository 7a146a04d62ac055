#pragma once

#include <cstdint>
#include <stdexcept>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace Zorvan {

/// A JSON value with everything inside it. Content and saves are read and written in this form. Members keep their
/// order, 64-bit integers stay exact, and each value knows its line in the file.
class Data {
public:
    enum class Kind : std::uint8_t { None, Bool, Integer, Real, Text, List, Record };
    using Member = std::pair<std::string, Data>;

    Data() = default;
    Data(bool value) : kind(Kind::Bool), integer(value) {}
    Data(int value) : kind(Kind::Integer), integer(value) {}
    Data(unsigned value) : kind(Kind::Integer), integer(value) {}
    Data(std::int64_t value) : kind(Kind::Integer), integer(value) {}
    Data(std::uint64_t value) : kind(Kind::Integer), isUnsigned(true), integer(static_cast<std::int64_t>(value)) {}
    Data(double value) : kind(Kind::Real), real(value) {}
    Data(float value) : kind(Kind::Real), isSingle(true), real(value) {}
    Data(std::string value) : kind(Kind::Text), text(std::move(value)) {}
    Data(std::string_view value) : kind(Kind::Text), text(value) {}
    Data(const char* value) : kind(Kind::Text), text(value) {}

    static Data List() { return Data(Kind::List); }
    static Data Record() { return Data(Kind::Record); }

    /// The deepest nesting of lists and records that Parse accepts.
    static constexpr std::size_t MaxDepth = 200;

    /// Whether error messages may quote the parsed text. Use Forbidden if the text may contain names, passwords or ids,
    /// as the player's files and the answers of servers do.
    enum class Quoting : std::uint8_t { Allowed, Forbidden };
    /// Parses a JSON text, which may contain comments. Throws a DataError with the line if the text is not valid.
    static Data Parse(std::string_view json, Quoting quoting = Quoting::Allowed);
    /// Parses a JSON file, which may contain comments. Throws a DataError that names file and line if the file cannot
    /// be read or is not valid.
    static Data ParseFile(const std::string& path, Quoting quoting = Quoting::Allowed);

    /// Returns the value as JSON text: on one line or, if `indented`, on several lines with two spaces for each level.
    std::string ToJson(bool indented = false) const;

    Kind GetKind() const { return kind; }
    bool IsNone() const { return kind == Kind::None; }
    bool IsBool() const { return kind == Kind::Bool; }
    bool IsInteger() const { return kind == Kind::Integer; }
    bool IsNumber() const { return kind == Kind::Integer || kind == Kind::Real; }
    bool IsText() const { return kind == Kind::Text; }
    bool IsList() const { return kind == Kind::List; }
    bool IsRecord() const { return kind == Kind::Record; }

    /// Returns the boolean, or false if the value is not a boolean.
    bool AsBool() const { return kind == Kind::Bool && integer != 0; }
    /// Returns an integer as it is and a real number without its fraction. Returns 1 for true, and 0 for everything
    /// else.
    std::int64_t AsInteger() const;
    std::uint64_t AsUnsigned() const { return static_cast<std::uint64_t>(AsInteger()); }
    /// Returns the number, or 0 if the value is not a number.
    double AsReal() const;
    /// Returns the text, or an empty text if the value is not a text.
    const std::string& AsText() const { return text; }

    /// Returns the elements of a list, or an empty vector if the value is not a list.
    const std::vector<Data>& GetItems() const { return items; }
    std::vector<Data>& GetItems() { return items; }
    void Append(Data value) { items.push_back(std::move(value)); }

    /// Returns the members of a record in their order, or an empty vector if the value is not a record.
    const std::vector<Member>& GetMembers() const { return members; }
    std::vector<Member>& GetMembers() { return members; }
    /// Returns the value of the member with the given name, or null if there is none.
    const Data* Find(std::string_view name) const;
    Data* Find(std::string_view name);
    /// Returns the value of the member with the given name. If there is none, returns a value of the kind None.
    const Data& operator[](std::string_view name) const;
    /// Sets the value of the member with the given name. Adds the member at the end if there is none.
    void Set(std::string_view name, Data value);

    /// Returns the line of the parsed text on which the value was found, counted from 1. Returns 0 if the value was
    /// made in code.
    int GetLine() const { return line; }
    void SetLine(int value) { line = value; }

    /// Describes the value for error messages, such as «the text "abc"» or «a list». After a call of ForbidQuoting,
    /// names only the kind of the value, such as «a text».
    std::string Describe() const;
    void ForbidQuoting() { isQuotable = false; }

private:
    explicit Data(Kind kind) : kind(kind) {}

    Kind kind = Kind::None;
    bool isUnsigned = false;
    bool isSingle = false;
    bool isQuotable = true;
    int line = 0;
    std::int64_t integer = 0;
    double real = 0;
    std::string text;
    std::vector<Data> items;
    std::vector<Member> members;

    void Write(std::string& out, int indent, int depth) const;
};

/// Thrown for text that is not valid JSON, and for JSON that does not have the expected form.
class DataError : public std::runtime_error {
public:
    DataError(std::string message, int line) : std::runtime_error(std::move(message)), line(line) {}
    int GetLine() const { return line; }

private:
    int line;
};

/// Appends a text as a JSON string, with quotes and escapes.
void AppendJsonText(std::string& out, std::string_view text);

} // namespace Zorvan
