#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Values.h"

namespace Quorlimend::Utils::CsvUtil {

/// Reads tables of comma-separated values into records. The first row names the columns; a record says by its Describe
/// which fields it has, and each is filled from the column of its name.
///
/// Fields that hold commas or line breaks stand in quotes. Between them "" and \" are a quote, and \n is a line break.
/// Empty lines make no row, and a separator at the end of a line no field.
class CSVSerializer {
public:
    using Row = std::vector<std::string>;
    using Rows = std::vector<Row>;
    /// The place of each column by its header, and by the header's letters and digits alone in small letters.
    using Table = std::map<std::string, std::size_t, std::less<>>;

    /// Throws a std::invalid_argument for a table without a header or with two columns of one name, and for a text that
    /// does not fit its field.
    template<class T> static std::vector<T> Deserialize(std::string_view text) {
        return CreateArray<T>(ParseCSV(text, ','));
    }
    template<class T> static std::vector<T> Deserialize(const Rows& rows) { return CreateArray<T>(rows); }

    /// One record from a table in which each row names a field in one column and gives its value in another.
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

    /// Fields without a column, or whose column the row does not reach, keep their value.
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

    /// An empty text leaves the field as it is; a list is written with commas.
    static void SetValue(void* v, const Zorvan::Field& fieldinfo, const std::string& value);

private:
    using Fields = std::vector<const Zorvan::Field*>;

    template<class T> static const Fields& GetFields() {
        static const Fields& fields = *[] { // descriptions last to the very end
            Zorvan::RecordBuilder<T> record;
            T::Describe(record);
            return new Fields(record.fields);
        }();
        return fields;
    }
    static void FillIdValue(void* v, const Fields& fields, const Rows& rows, std::size_t id_col, std::size_t val_col);
};

} // namespace Quorlimend::Utils::CsvUtil
