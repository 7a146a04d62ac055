#include "service/common/CsvUtil.h"

#include <charconv>
#include <cmath>
#include <iostream>
#include <limits>
#include <stdexcept>

#include "engine/core/Text.h"

namespace Quorlimend::Utils::CsvUtil {

using Zorvan::Concat;
using Zorvan::Data;
using Zorvan::KindOf;
using Zorvan::ToLower;
using Zorvan::Trim;

namespace {

[[noreturn]] void Fail(std::string_view text, std::string_view expected) {
    throw std::invalid_argument(Concat("\"", text, "\" is not ", expected));
}

template<class V> V ParseNumber(std::string_view text, std::string_view expected) {
    std::string_view digits = Trim(text);
    if (digits.starts_with('+')) digits.remove_prefix(1);
    V value{};
    const auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), value);
    if (error != std::errc() || end != digits.data() + digits.size()) Fail(text, expected);
    return value;
}

template<class V> V Convert(const std::string& text) {
    if constexpr (std::is_same_v<V, std::string>) {
        return text;
    } else if constexpr (std::is_same_v<V, bool>) {
        const std::string word = ToLower(Trim(text));
        if (word != "true" && word != "false") Fail(text, "true or false");
        return word == "true";
    } else if constexpr (std::is_floating_point_v<V>) {
        return ParseNumber<V>(text, "a number");
    } else {
        if (text.find('.') == std::string::npos) return ParseNumber<V>(text, "a whole number that fits");
        const float rounded = std::nearbyint(ParseNumber<float>(text, "a number"));
        if (rounded < static_cast<float>(std::numeric_limits<V>::min()) ||
            rounded >= std::ldexp(1.0f, std::numeric_limits<V>::digits))
            Fail(text, "a whole number that fits");
        return static_cast<V>(rounded);
    }
}

/// Sets a field of type V or std::vector<V> from text. Returns false if the field has another type.
template<class V> bool SetAs(void* record, const Zorvan::Field& field, const std::string& text) {
    if (&field.GetKind() == &KindOf<V>()) {
        const V value = Convert<V>(text);
        field.Set(record, &value);
        return true;
    }
    if (&field.GetKind() == &KindOf<std::vector<V>>()) {
        std::vector<V> list;
        for (const std::string& piece : Zorvan::Split(text, ',')) list.push_back(Convert<V>(piece));
        field.Set(record, &list);
        return true;
    }
    return false;
}

template<class... V> bool SetAsOneOf(void* record, const Zorvan::Field& field, const std::string& text) {
    return (SetAs<V>(record, field, text) || ...);
}

bool IsLineBreak(char c) { return c == '\r' || c == '\n'; }

} // namespace

CSVSerializer::Rows CSVSerializer::ParseCSV(std::string_view text, char separator) {
    Rows rows;
    Row row;
    std::string field;
    const auto endField = [&] { row.push_back(std::exchange(field, {})); };
    const auto endRow = [&] {
        if (!field.empty()) endField();
        if (!row.empty()) rows.push_back(std::exchange(row, {}));
    };

    bool isQuoted = false;
    for (std::size_t i = 0; i < text.size(); ++i) {
        const char c = text[i], next = i + 1 < text.size() ? text[i + 1] : '\0';
        if (!isQuoted) {
            if (c == '"')
                isQuoted = true;
            else if (c == separator)
                endField();
            else if (IsLineBreak(c))
                endRow();
            else
                field += c;
        } else if ((c == '"' || c == '\\') && next == '"') {
            field += '"';
            ++i;
        } else if (c == '\\' && next == 'n') {
            field += '\n';
            ++i;
        } else if (c == '"') {
            isQuoted = false;
            endField();
            if (next == separator) ++i;
        } else {
            field += c;
        }
    }
    endRow();
    return rows;
}

CSVSerializer::Table CSVSerializer::ReadHeader(const Rows& rows) {
    if (rows.empty()) throw std::invalid_argument("the table has no header");
    const Row& header = rows.front();
    Table table;
    for (std::size_t i = 0; i < header.size(); ++i)
        if (!table.emplace(header[i], i).second)
            throw std::invalid_argument(Concat("the table has two columns named \"", header[i], "\""));
    // Also list each column under its simplified header. emplace keeps the exact header of another column.
    for (std::size_t i = 0; i < header.size(); ++i) {
        std::string plain = ToLower(header[i]);
        std::erase_if(plain, [](char c) { return !(c >= 'a' && c <= 'z') && !(c >= '0' && c <= '9'); });
        table.emplace(std::move(plain), i);
    }
    return table;
}

void CSVSerializer::SetValue(void* v, const Zorvan::Field& fieldinfo, const std::string& value) {
    if (value.empty()) return;
    try {
        if (SetAsOneOf<std::string, std::int32_t, std::int64_t, std::int16_t, std::uint32_t, std::uint64_t,
                       std::uint16_t, float, double, bool>(v, fieldinfo, value))
            return;
        // Enumerations are read by the names of their members.
        Zorvan::ReadContext context;
        fieldinfo.Read(Data(value), v, context);
        if (context.GetProblemCount() > 0) Fail(value, "a value of this field");
    } catch (const std::invalid_argument& error) {
        throw std::invalid_argument(Concat("column ", fieldinfo.GetName(), ": ", error.what()));
    }
}

void CSVSerializer::FillIdValue(void* v, const Fields& fields, const Rows& rows, std::size_t id_col,
                                std::size_t val_col) {
    Table table;
    for (std::size_t i = 1; i < rows.size(); ++i)
        if (id_col < rows[i].size() && !rows[i][id_col].empty()) table[std::string(Trim(rows[i][id_col], " "))] = i;
    for (const auto& field : fields) {
        const auto found = table.find(field->GetName());
        if (found == table.end())
            std::cout << "Miss " << field->GetName() << std::endl;
        else if (val_col < rows[found->second].size())
            SetValue(v, *field, rows[found->second][val_col]);
    }
}

} // namespace Quorlimend::Utils::CsvUtil
