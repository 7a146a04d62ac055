/*
 * Reads JSON text into a tree of Data and writes such a tree back as JSON. Parse lets the SAX
 * parser of nlohmann::json walk the text through a LineCounter, while Builder hangs each reported
 * value into the innermost open container. Both share one line number that lives in Parse, so
 * values and errors carry the line the parser has reached. Invalid text leaves as a DataError, to
 * which ParseFile adds the path. The accessors answer a mismatch with zero, null or an empty Data
 * instead of failing.
 */
#include "engine/core/Data.h"

#include <cmath>
#include <fstream>
#include <limits>
#include <sstream>
#include <unordered_set>

#include <nlohmann/json.hpp>

#include "engine/core/Text.h"

namespace Zorvan {

namespace {

/// An iterator over the JSON text that counts the lines while the parser moves it forward.
class LineCounter {
public:
    using iterator_category = std::input_iterator_tag;
    using value_type = char;
    using difference_type = std::ptrdiff_t;
    using pointer = const char*;
    using reference = const char&;

    // The count lives outside the iterator, so the copies that the parser makes all advance the
    // same number. A second pass over the text would count its lines again, hence the input
    // iterator tag.
    LineCounter(const char* at, int* line) : at(at), line(line) {}
    const char& operator*() const { return *at; }
    LineCounter& operator++() {
        if (*at == '\n') ++*line;
        ++at;
        return *this;
    }
    bool operator==(const LineCounter& other) const { return at == other.at; }
    bool operator!=(const LineCounter& other) const { return at != other.at; }

private:
    const char* at;
    int* line;
};

/// Rewrites an error message of the JSON parser for people who write content.
std::string Explain(std::string_view problem) {
    // A quote that is never closed runs into the line break, a control character that JSON forbids
    // inside strings.
    if (problem.find("control character") != std::string_view::npos) return "a text must end on the line it begins on";
    if (problem.find("invalid literal") != std::string_view::npos) return "expected a value; texts need double quotes";
    constexpr std::string_view sign = "expected ";
    const std::size_t place = problem.rfind(sign);
    // The clause counts only after "; ", because "unexpected end of input" contains the same
    // letters. Without such a clause, the text after the last " - " is the message.
    if (place == std::string_view::npos || problem.substr(place - 2, 2) != "; ")
        return std::string(problem.substr(problem.rfind(" - ") + 3));
    const std::string_view expected = problem.substr(place + sign.size());
    if (expected == "string literal") return "expected a name in double quotes";
    // The parser names just the closing bracket, though a comma could follow the value as well:
    // "expected '}'" becomes "expected a comma or '}'".
    return "expected " + std::string(expected == "'}'" || expected == "']'" ? "a comma or " : "") +
           std::string(expected);
}

/// Receives the events of the JSON parser and builds the tree of Data from them.
class Builder : public nlohmann::json_sax<nlohmann::json> {
public:
    Builder(Data& root, const int& line, Data::Quoting quoting) : line(line), quoting(quoting) {
        open.push_back(&root);
    }

    bool null() override { return Put(Data()); }
    bool boolean(bool value) override { return Put(Data(value)); }
    bool number_integer(std::int64_t value) override { return Put(Data(value)); }
    // The parser reports 5 here and -5 to number_integer. Numbers that fit are stored signed, so
    // only those above 9223372036854775807 take the unsigned form.
    bool number_unsigned(std::uint64_t value) override {
        if (value <= static_cast<std::uint64_t>(std::numeric_limits<std::int64_t>::max()))
            return Put(Data(static_cast<std::int64_t>(value)));
        return Put(Data(value));
    }
    bool number_float(double value, const std::string&) override { return Put(Data(value)); }
    bool string(std::string& value) override { return Put(Data(std::move(value))); }
    bool binary(nlohmann::json::binary_t&) override { return false; }
    bool start_object(std::size_t) override { return Open(Data::Record()); }
    bool end_object() override { return Close(); }
    bool start_array(std::size_t) override { return Open(Data::List()); }
    bool end_array() override { return Close(); }
    bool key(std::string& value) override {
        // The name waits in `name` until Place joins it to its value. A nested record can reuse
        // it, because Open places the record before its first key arrives.
        if (IsTaken(value)) throw DataError("the member \"" + value + "\" stands here twice", line);
        name = std::move(value);
        return true;
    }
    bool parse_error(std::size_t, const std::string& token, const nlohmann::json::exception& error) override {
        // Parse ignores the result of sax_parse, so it takes an exception to tell the caller that
        // the text is invalid.
        throw DataError("not valid JSON" + (token.empty() ? "" : " near " + token) + ": " + Explain(error.what()),
                        line);
    }

private:
    const int& line;
    const Data::Quoting quoting;
    // Leads from the root to the container being filled. The pointers survive the growth of the
    // vectors they point into, since only the innermost container gets new children and its
    // earlier ones are closed.
    std::vector<Data*> open;
    std::string name;
    /// For each record that is being read, the names of its members so far, to find duplicates. Stays empty while the
    /// record is small enough for a linear search.
    std::vector<std::unordered_set<std::string>> names{1};

    bool IsTaken(const std::string& wanted) {
        constexpr std::size_t few = 32;
        const Data& record = *open.back();
        if (record.GetMembers().size() < few) return record.Find(wanted) != nullptr;
        auto& known = names.back();
        // The first 32 names are compared one by one. The 33rd finds the set empty, fills it with
        // those 32 and adds itself. From then on the set alone decides, so each new name must
        // enter it.
        if (known.empty()) {
            for (const Data::Member& member : record.GetMembers()) known.insert(member.first);
        }
        return !known.insert(wanted).second;
    }
    Data& Place(Data value) {
        value.SetLine(line);
        if (quoting == Data::Quoting::Forbidden) value.ForbidQuoting();
        Data& parent = *open.back();
        if (parent.IsList()) {
            parent.Append(std::move(value));
            return parent.GetItems().back();
        }
        if (parent.IsRecord()) {
            parent.GetMembers().emplace_back(std::move(name), std::move(value));
            return parent.GetMembers().back().second;
        }
        // No container is open yet, so the value becomes the root itself. A text that is just 7
        // gives a root of 7.
        parent = std::move(value);
        return parent;
    }
    bool Put(Data value) {
        Place(std::move(value));
        return true;
    }
    bool Open(Data value) {
        Data& placed = Place(std::move(value));
        if (&placed == open.back()) return true; // the constructor has already added the root to `open`
        // The root counts too. The limit also bounds how deep Write recurses on a parsed tree.
        if (open.size() == Data::MaxDepth)
            throw DataError(Concat("more than ", Data::MaxDepth, " lists and records stand inside one another"), line);
        open.push_back(&placed);
        names.emplace_back();
        return true;
    }
    bool Close() {
        // A size of 1 means that the root itself ends. Open never pushed it, so it is not popped.
        if (open.size() == 1) return true;
        open.pop_back();
        names.pop_back();
        return true;
    }
};

void AppendReal(std::string& out, double value, bool isSingle) {
    if (!std::isfinite(value)) {
        out += "0.0"; // JSON has no infinity and no NaN
        return;
    }
    const std::string text = isSingle ? FormatNumber(static_cast<float>(value)) : FormatNumber(value, "");
    out += text;
    // If a real is formatted as 3, the suffix keeps Parse from reading it back as an Integer.
    if (text.find_first_of(".E") == std::string::npos) out += ".0";
}

} // namespace

Data Data::Parse(std::string_view json, Quoting quoting) {
    Data root;
    int line = 1;
    Builder builder(root, line, quoting);
    LineCounter begin(json.data(), &line), end(json.data() + json.size(), &line);
    try {
        // The last two arguments reject text after the top-level value and skip comments in the
        // JSON.
        nlohmann::json::sax_parse(begin, end, &builder, nlohmann::json::input_format_t::json, true, true);
    } catch (const DataError& error) {
        // Messages from Builder can repeat names and tokens of the text, so only the line is kept.
        if (quoting == Quoting::Forbidden) throw DataError("not valid JSON", error.GetLine());
        throw;
    }
    return root;
}

Data Data::ParseFile(const std::string& path, Quoting quoting) {
    std::ifstream file(path, std::ios::binary);
    if (!file) throw DataError(path + ": there is no such file, or it cannot be read", 0);
    std::ostringstream text;
    text << file.rdbuf();
    try {
        return Parse(text.str(), quoting);
    } catch (const DataError& error) {
        // The line goes into the message, as in "a.json:3: ", and is also passed on for GetLine.
        throw DataError(Concat(path, ":", error.GetLine(), ": ", error.what()), error.GetLine());
    }
}

std::int64_t Data::AsInteger() const {
    if (kind == Kind::Integer || kind == Kind::Bool) return integer;
    // The negated comparison catches NaN as well. The bound lies just below 2^63, about 9.223e18,
    // from where on the cast would be undefined. Other reals lose their fraction, so -2.7 gives
    // -2.
    if (kind != Kind::Real || !(std::abs(real) < 9.2e18)) return 0;
    return static_cast<std::int64_t>(real);
}

double Data::AsReal() const {
    if (kind == Kind::Real) return real;
    if (kind != Kind::Integer) return 0;
    // Large unsigned numbers share the signed field: 18446744073709551615 is held as -1, and the
    // inner cast restores it before the conversion.
    return isUnsigned ? static_cast<double>(static_cast<std::uint64_t>(integer)) : static_cast<double>(integer);
}

const Data* Data::Find(std::string_view name) const {
    for (const Member& member : members)
        if (member.first == name) return &member.second;
    return nullptr;
}

Data* Data::Find(std::string_view name) { return const_cast<Data*>(std::as_const(*this).Find(name)); }

// A missing member reads as one empty Data shared by all calls, so data["a"]["b"] needs no check
// in between. Use Find to tell a missing member from a null one.
const Data& Data::operator[](std::string_view name) const {
    static const Data none;
    const Data* found = Find(name);
    return found ? *found : none;
}

// A replaced member keeps its position and a new one goes last, so Write puts members out in the
// order they were first added.
void Data::Set(std::string_view name, Data value) {
    if (Data* found = Find(name))
        *found = std::move(value);
    else
        members.emplace_back(std::string(name), std::move(value));
}

std::string Data::Describe() const {
    switch (kind) {
    case Kind::None: return "nothing";
    case Kind::Bool: return !isQuotable ? "true or false" : integer ? "true" : "false";
    case Kind::Integer:
    case Kind::Real: return isQuotable ? "the number " + ToJson() : "a number";
    case Kind::Text: return isQuotable ? "the text " + ToJson() : "a text";
    case Kind::List: return "a list";
    case Kind::Record: return "a record";
    }
    return "nothing";
}

std::string Data::ToJson(bool indented) const {
    std::string out;
    Write(out, indented ? 2 : 0, 0);
    return out;
}

void Data::Write(std::string& out, int indent, int depth) const {
    // Does nothing if `indent` is 0, which keeps the JSON on one line. With 2, the members of the
    // root start after 2 spaces and the items of a list among them after 4.
    auto newLine = [&](int level) {
        if (indent == 0) return;
        out += '\n';
        out.append(static_cast<std::size_t>(indent * level), ' ');
    };
    switch (kind) {
    case Kind::None: out += "null"; break;
    case Kind::Bool: out += integer ? "true" : "false"; break;
    case Kind::Integer:
        out += isUnsigned ? std::to_string(static_cast<std::uint64_t>(integer)) : std::to_string(integer);
        break;
    case Kind::Real: AppendReal(out, real, isSingle); break;
    case Kind::Text: AppendJsonText(out, text); break;
    case Kind::List:
        out += '[';
        for (std::size_t i = 0; i < items.size(); ++i) {
            if (i) out += ',';
            newLine(depth + 1);
            items[i].Write(out, indent, depth + 1);
        }
        // The closing bracket returns to the level of the list itself. An empty list stays
        // together as [].
        if (!items.empty()) newLine(depth);
        out += ']';
        break;
    case Kind::Record:
        out += '{';
        for (std::size_t i = 0; i < members.size(); ++i) {
            if (i) out += ',';
            newLine(depth + 1);
            AppendJsonText(out, members[i].first);
            out += indent ? ": " : ":";
            members[i].second.Write(out, indent, depth + 1);
        }
        if (!members.empty()) newLine(depth);
        out += '}';
        break;
    }
}

void AppendJsonText(std::string& out, std::string_view text) {
    static const char* const digits = "0123456789abcdef";
    out += '"';
    for (std::size_t at = 0; at < text.size(); ++at) {
        const char c = text[at];
        switch (c) {
        case '"': out += "\\\""; break;
        case '\\': out += "\\\\"; break;
        case '\n': out += "\\n"; break;
        case '\r': out += "\\r"; break;
        case '\t': out += "\\t"; break;
        case '\b': out += "\\b"; break;
        case '\f': out += "\\f"; break;
        default:
            if (static_cast<unsigned char>(c) < 0x20) {
                out += "\\u00";
                out += digits[(c >> 4) & 15];
                out += digits[c & 15];
            } else if (static_cast<unsigned char>(c) < 0x80) {
                out += c;
            } else {
                // Replaces invalid UTF-8, which would make the whole text unreadable.
                AppendCodePoint(out, NextCodePoint(text, at));
                // NextCodePoint has moved `at` past the bytes it read, and the loop adds one more.
                // For a two-byte character at 0, `at` goes to 2, back to 1, then to 2 again.
                --at;
            }
        }
    }
    out += '"';
}

} // namespace Zorvan
