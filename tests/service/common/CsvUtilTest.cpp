/*
 * Checks how CSV text is split into rows and how rows become records. ParseCSV does the splitting;
 * Deserialize matches the header row with the fields that Entry describes and makes one record per
 * further row, while DeserializeIdValue fills a single record from rows of names and values. Text
 * that fits no record ends in std::invalid_argument.
 */
#include "service/common/CsvUtil.h"

#include <stdexcept>

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using Quorlimend::Utils::CsvUtil::CSVSerializer;
using testing::ElementsAre;

namespace {

// The values are neither zero-based nor consecutive, so a name has to be looked up in the table
// below; its position would give the wrong value.
enum class Side { Left = 1, Right = 4 };
constexpr Zorvan::Detail::EnumName<Side> sides[] = {{"Left", Side::Left}, {"Right", Side::Right}};
constexpr const auto& NamesOf(Side) { return sides; }

// The count starts at 7 so that a field left alone can be told from one that was set to zero.
struct Entry {
    std::string id = "none", chinese;
    std::int32_t count = 7;
    std::int16_t small = 0;
    float weight = 0;
    bool isNew = false;
    Side side = Side::Left;
    std::vector<std::int32_t> steps;
    std::vector<std::string> words;

    static void Describe(Zorvan::RecordBuilder<Entry>& record) {
        record.Field("id", &Entry::id).Field("chinese", &Entry::chinese).Field("count", &Entry::count);
        record.Field("small", &Entry::small).Field("weight", &Entry::weight).Field("isNew", &Entry::isNew);
        record.Field("side", &Entry::side).Field("steps", &Entry::steps).Field("words", &Entry::words);
    }
};

} // namespace

TEST(CsvUtil, SplitsRowsAndFields) {
    // An empty field is kept between separators or when quoted, but dropped at the end of a line,
    // and blank lines make no row. Inside quotes, a doubled quote or \" stands for a quote and \n
    // for a line break. A closing quote ends its field even without a separator, so "tail" becomes
    // a field of its own.
    const struct {
        const char* text;
        CSVSerializer::Rows rows;
    } cases[] = {
        {"a,,b\n", {{"a", "", "b"}}},
        {"a,b,\r\n\r\nc", {{"a", "b"}, {"c"}}},
        {R"("x,""y\n\"z",end)", {{"x,\"y\n\"z", "end"}}},
        {"\"two\nlines\",1\n2,3", {{"two\nlines", "1"}, {"2", "3"}}},
        {R"(front"and back"tail,1)", {{"frontand back", "tail", "1"}}},
        {R"(a,"")", {{"a", ""}}},
        {",\n", {{""}}},
        {"", {}},
    };
    for (const auto& expected : cases) EXPECT_EQ(CSVSerializer::ParseCSV(expected.text, ','), expected.rows);
    EXPECT_EQ(CSVSerializer::ParseCSV("a;b,c", ';'), (CSVSerializer::Rows{{"a", "b,c"}}));
}

TEST(CsvUtil, FillsRecordsByTheirColumns) {
    // Headers are matched as written or in small letters without blanks, so "Chinese" finds the
    // field chinese. The unknown column is skipped.
    const auto entries =
        CSVSerializer::Deserialize<Entry>("Chinese,id,Is New,unknown,count,small,weight,side,steps,words\n"
                                          "文本,one,TRUE,?,-3,2.5,1.25,Right,\"1,2,3\",\"a,b\"\n"
                                          ",two\n");
    ASSERT_EQ(entries.size(), 2u);
    EXPECT_EQ(entries[0].chinese, "文本");
    EXPECT_EQ(entries[0].id, "one");
    EXPECT_FALSE(entries[0].isNew) << "the field isNew matches neither \"Is New\" nor \"isnew\"";
    EXPECT_EQ(entries[0].count, -3);
    EXPECT_EQ(entries[0].small, 2) << "halves go to the even neighbour";
    EXPECT_EQ(entries[0].weight, 1.25f);
    EXPECT_EQ(entries[0].side, Side::Right);
    EXPECT_THAT(entries[0].steps, ElementsAre(1, 2, 3));
    EXPECT_THAT(entries[0].words, ElementsAre("a", "b"));
    EXPECT_EQ(entries[1].id, "two");
    EXPECT_EQ(entries[1].count, 7) << "columns that a row does not reach leave the field alone";
}

TEST(CsvUtil, FillsOneRecordFromNamesAndValues) {
    // Columns count from zero, so names are in 1 and values in 2. The blanks around "id" are
    // ignored, the row without a name is skipped, and "side" has no value and keeps its default.
    const auto entry =
        CSVSerializer::DeserializeIdValue<Entry>("note,name,value\nx, id ,key\ny,count,12\nz,,5\nw,side", 1, 2);
    EXPECT_EQ(entry.id, "key");
    EXPECT_EQ(entry.count, 12);
    EXPECT_EQ(entry.side, Side::Left);
}

TEST(CsvUtil, RefusesWhatFitsNoRecord) {
    // A header without rows is valid and gives no records, whereas a text without even a header is
    // refused below.
    EXPECT_TRUE(CSVSerializer::Deserialize<Entry>("id,count\n").empty());
    // Also refused are a column named twice, numbers outside their type, such as 70000 for 16
    // bits, and lists not separated by commas.
    for (const char* text : {"", "id,id\na,b", "count\ntwelve", "count\n99999999999", "small\n70000.0", "weight\nheavy",
                             "isNew\nmaybe", "side\nUp", "steps\n1;2"})
        EXPECT_THROW(CSVSerializer::Deserialize<Entry>(text), std::invalid_argument) << text;
}
