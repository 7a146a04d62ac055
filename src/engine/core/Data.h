#pragma once

#include <cstdint>
#include <stdexcept>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace Zorvan {

/// One value of a JSON text with all that is below it: the form in which content and saves are read and written.
/// It keeps the order of its members, exact 64-bit integers, and the line it stood on.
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

    /// How many lists and records may stand inside one another in a text that is read.
    static constexpr std::size_t MaxDepth = 200;

    /// Reads a JSON text, in which comments are allowed. Throws a DataError that names the line.
    static Data Parse(std::string_view json);
    /// Reads a JSON file, in which comments are allowed. Throws a DataError that names the file and the line.
    static Data ParseFile(const std::string& path);

    /// Returns the JSON text, on one line or indented by two blanks a level.
    std::string ToJson(bool indented = false) const;

    Kind GetKind() const { return kind; }
    bool IsNone() const { return kind == Kind::None; }
    bool IsBool() const { return kind == Kind::Bool; }
    bool IsInteger() const { return kind == Kind::Integer; }
    bool IsNumber() const { return kind == Kind::Integer || kind == Kind::Real; }
    bool IsText() const { return kind == Kind::Text; }
    bool IsList() const { return kind == Kind::List; }
    bool IsRecord() const { return kind == Kind::Record; }

    /// Returns the value, or false if it is of another kind.
    bool AsBool() const { return kind == Kind::Bool && integer != 0; }
    /// Returns a whole number, or a real one without its fraction. Other kinds give 0, but true gives 1.
    std::int64_t AsInteger() const;
    std::uint64_t AsUnsigned() const { return static_cast<std::uint64_t>(AsInteger()); }
    /// Returns the number, or 0 if the value is of another kind.
    double AsReal() const;
    /// Returns the text, or an empty one if the value is of another kind.
    const std::string& AsText() const { return text; }

    /// Returns the elements of a list. All other kinds have none.
    const std::vector<Data>& GetItems() const { return items; }
    std::vector<Data>& GetItems() { return items; }
    void Append(Data value) { items.push_back(std::move(value)); }

    /// Returns the members of a record in their order. All other kinds have none.
    const std::vector<Member>& GetMembers() const { return members; }
    std::vector<Member>& GetMembers() { return members; }
    /// Returns the member with a name, or null.
    const Data* Find(std::string_view name) const;
    Data* Find(std::string_view name);
    /// Returns the member with a name, or an empty value if there is none.
    const Data& operator[](std::string_view name) const;
    /// Sets the member with a name. A new one goes to the end.
    void Set(std::string_view name, Data value);

    /// Returns the line at which the value stands in its text, from 1 on, or 0 if it was made in code.
    int GetLine() const { return line; }
    void SetLine(int value) { line = value; }

    /// Returns what the value is, for error messages: «the text "abc"», «a list».
    std::string Describe() const;

private:
    explicit Data(Kind kind) : kind(kind) {}

    Kind kind = Kind::None;
    bool isUnsigned = false;
    bool isSingle = false;
    int line = 0;
    std::int64_t integer = 0;
    double real = 0;
    std::string text;
    std::vector<Data> items;
    std::vector<Member> members;

    void Write(std::string& out, int indent, int depth) const;
};

/// A text that is no JSON, or JSON that does not fit what it should describe.
class DataError : public std::runtime_error {
public:
    DataError(std::string message, int line) : std::runtime_error(std::move(message)), line(line) {}
    int GetLine() const { return line; }

private:
    int line;
};

/// Appends a text as a JSON string, with its quotes.
void AppendJsonText(std::string& out, std::string_view text);

} // namespace Zorvan
