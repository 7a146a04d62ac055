#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Values.h"

namespace Quorlimend::Utils::CsvUtil {

/// Reads tables of comma-separated values into records. The first row holds the names of the columns. The values of a
/// column go into the field with the same name, if the record's Describe lists this field.
///
/// A value with commas or line breaks must be in quotes. Inside quotes, "" and \" mean a quote, and \n means a line
/// break. Empty lines are ignored. A separator at the end of a line is ignored, too.
class CSVSerializer {
public:
    using Row = std::vector<std::string>;
    using Rows = std::vector<Row>;
    /// Maps headers to the indexes of their columns. Each column is listed under its exact header, and under a
    /// simplified header with only lower-case letters and digits.
    using Table = std::map<std::string, std::size_t, std::less<>>;

    /// Returns a record for each row after the header. Throws a std::invalid_argument if the table has no header or
    /// repeats a column's name, or if a value does not match its field.
    template<class T> static std::vector<T> Deserialize(std::string_view text) {
        return CreateArray<T>(ParseCSV(text, ','));
    }
    template<class T> static std::vector<T> Deserialize(const Rows& rows) { return CreateArray<T>(rows); }

    /// Reads one record from a table that has a row for each field. id_col is the index of the column with the names of
    /// the fields. value_col is the index of the column with the values. The game never calls this.
    template<class T> static T DeserializeIdValue(std::string_view text, std::size_t id_col, std::size_t value_col) {
        return CreateIdValue<T>(ParseCSV(text, ','), id_col, value_col);
    }
    template<class T> static T DeserializeIdValue(const Rows& rows, std::size_t id_col, std::size_t value_col) {
        return CreateIdValue<T>(rows, id_col, value_col);
    }

    static Rows ParseCSV(std::string_view text, char separator);
    static Table ReadHeader(const Rows& rows);

    template<class T> static std::vector<T> CreateArray(const Rows& rows) {
        const Table table = ReadHeader(rows);
        std::vector<T> records;
        for (std::size_t i = 1; i < rows.size(); ++i) records.push_back(Create<T>(rows[i], table));
        return records;
    }

    /// Returns a record with the values of one row. The table says which column belongs to which field. Fields without
    /// a value in the row keep their default.
    template<class T> static T Create(const Row& cols, const Table& table) {
        T record{};
        for (const auto& field : GetFields<T>()) {
            const auto column = table.find(field->GetName());
            if (column != table.end() && column->second < cols.size()) SetValue(&record, *field, cols[column->second]);
        }
        return record;
    }

    template<class T> static T CreateIdValue(const Rows& rows, std::size_t id_col, std::size_t val_col) {
        T record{};
        FillIdValue(&record, GetFields<T>(), rows, id_col, val_col);
        return record;
    }

    /// Converts the text to the field's type and stores it in the record v. An empty text changes nothing. The elements
    /// of a list are separated by commas.
    static void SetValue(void* v, const Zorvan::Field& fieldinfo, const std::string& value);

private:
    using Fields = std::vector<const Zorvan::Field*>;

    template<class T> static const Fields& GetFields() {
        static const Fields& fields = *[] { // never freed, since records may be read until the program ends
            Zorvan::RecordBuilder<T> record;
            T::Describe(record);
            return new Fields(record.fields);
        }();
        return fields;
    }
    static void FillIdValue(void* v, const Fields& fields, const Rows& rows, std::size_t id_col, std::size_t val_col);
};

} // namespace Quorlimend::Utils::CsvUtil
