/*
 * Writes tables of texts into a temporary folder and checks what CultureText makes of them: lookup
 * by id, choice of language, placeholders and reports of mistakes. The fixture makes the folder
 * known to Assets and starts in Chinese. The tables and the language in force are shared state:
 * tables come from SetStaticStringTables or are found in the text folder at the first lookup, and
 * Assets::Clear takes them away again.
 */
#include <gtest/gtest.h>

#include "LogCapture.h"
#include "TemporaryFolder.h"
#include "engine/core/Describe.h"
#include "framework/texts/StringTableList.h"
#include "framework/texts/TextReport.h"

namespace Zorvan::Runtime {

namespace {

class Sign : public Asset {
    ZORVAN_CLASS(Sign, Asset)
public:
    CultureText title;
};
ZORVAN_FIELDS(Sign, title);

class TextsTest : public testing::Test {
protected:
    const TemporaryFolder folder;

    TextsTest() {
        Assets::AddFolder(folder.GetPath());
        // The language outlives a test, and one of them leaves it on English.
        CultureText::SetEnglish(false);
    }
    // The folder member is destroyed after this body, so the assets go first.
    ~TextsTest() override { Assets::Clear(); }
    void Write(const char* path, const char* text) const { folder.Write(path, text); }
};

} // namespace

TEST_F(TextsTest, TablesSplitAtCommasOutsideQuotes) {
    // The first line is skipped whatever it says. Lines may end in a lone carriage return, a
    // fourth value is dropped, blanks around a value go, and rows with two values or no id are
    // left out. An id of two quotes is not the same as none, and that row stays with an empty id.
    Write("a.csv", "whatever,stands,here\r\n"
                   "greet,你好,Hello,more\r"
                   "a,\"b,c\", d \n"
                   "two,values\n"
                   ",no,id\n"
                   "\"\",quoted,empty\n"
                   "last,\"say \"\"x\"\"\",\"\n");
    const auto owned = std::make_unique<StringTable>();
    StringTable& table = *owned;
    ASSERT_TRUE(table.Import(folder / "a.csv"));
    const std::vector<CultureText> expected = {CultureText("greet", "你好", "Hello"), CultureText("a", "b,c", "d"),
                                               CultureText("", "quoted", "empty")};
    // The odd quote at the end of the last line turns its commas round: one value, so no row.
    EXPECT_EQ(table.GetRows(), expected);
    LogCapture log;
    // A file that cannot be read leaves the rows of the last import in place.
    EXPECT_FALSE(table.Import(folder / "none.csv"));
    EXPECT_EQ(table.GetRows(), expected);
    EXPECT_NE(log.GetErrors(), "");
}

TEST_F(TextsTest, IdsAreLookedUpInTheListOfTheGame) {
    // x and y stand in b.csv too, z just here. The nested list's row wins, so x gives b and z
    // gives a.
    Write("a.csv", "id,zh,en\nx,a,\ny,a,\nz,a,\nhurt,造成 {0} 点,\n");
    Write("b.csv", "id,zh,en\nx,b,\ny,b,\n");
    Write("nested.json", R"({"type": "StringTableList", "stringTables": ["b.csv"]})");
    // The article's id is the part of the name between Culture and the language, and the byte
    // order mark in front is not part of the text.
    Write("CultureX_zh.txt", "\xEF\xBB\xBFlong");
    Write("CultureX_en.txt", "wide");
    Write("keys.csv", "keyword,title,description\n\"[fire]\",x,gone\n");
    Write("list.json", R"({"type": "StringTableList", "stringTables": ["a.csv"], "stringTableLists": ["nested.json"],
        "cultureArticles": ["CultureX_zh.txt"], "itemKeywordTable": "keys.csv"})");
    LogCapture log;
    auto* list = Assets::Load<StringTableList>("list.json");
    ASSERT_TRUE(list);
    EXPECT_EQ(log.GetErrors(), "");

    const CultureText greeting("X", "Hi", "Ho"), unknown("?", "own"), plain("", "own");
    EXPECT_EQ(greeting.GetText(), "Hi"); // as long as there are no tables
    list->Load();
    const auto late = std::make_unique<StringTable>();
    list->AddTable(*late);
    // Shares its id with the article, whose text still wins after the second Load.
    late->AddRow({"X", "late", ""});
    list->Load();
    CultureText::SetStaticStringTables(list);
    EXPECT_EQ(greeting.GetText(), "long");
    EXPECT_EQ(greeting.zh + greeting.en, "HiHo");
    EXPECT_EQ(list->GetText("X").en, "wide");
    EXPECT_EQ(CultureText("x").GetText() + CultureText("z").GetText(), "ba");
    // An id without a row gives this mark instead of the text's own words; a text with no id gives
    // its words.
    EXPECT_EQ(unknown.GetText(), "<Zh/None>");
    EXPECT_EQ(plain.GetText(), "own");
    EXPECT_EQ(CultureText("hurt").Fill(12), "造成 12 点");

    ItemKeywordDictionary words;
    words.InitDict(*list->GetItemKeywordTable());
    EXPECT_EQ(words.GetKeywordTitle("\"[fire]\"").GetText(), "b");
    EXPECT_EQ(words.GetKeywordDescription("\"[fire]\"").GetText(), "<Zh/None>");
    EXPECT_EQ(words.GetKeywordTitle("[fire]").GetText(), "<Zh/None>");

    Assets::Clear(); // and without tables the texts are on their own again
    EXPECT_EQ(greeting.GetText(), "Hi");
}

TEST_F(TextsTest, TheFolderOfTextsIsInstalledByItselfAndTheLanguagePicksTheColumn) {
    std::filesystem::create_directories(folder / "text");
    Write("text/texts.json", R"({"type": "StringTableList", "folder": "text"})");
    // half has no English, so its Chinese stands in for it below.
    Write("text/a.csv", "id,zh,en\nsword,剑,Sword\nhalf,半,\n");
    Write("text/keys.csv", "keyword,title,description\n[fire],sword,half\n");
    Write("text/CultureTale_zh.txt", "从前");
    Write("text/CultureTale_en.txt", "Once");
    auto read = [] {
        return CultureText("sword").GetText() + CultureText("half").GetText() + CultureText("Tale").GetText();
    };
    LogCapture log;
    // This first lookup finds and installs the list; nothing above has loaded it.
    EXPECT_EQ(read(), "剑半从前");
    CultureText::SetEnglish(true);
    EXPECT_EQ(read(), "Sword半Once");
    EXPECT_TRUE(CultureText::GetStaticStringTables()->GetItemKeywordTable());
    EXPECT_EQ(log.GetErrors(), "");

    EXPECT_EQ(CultureText("swrod").GetText(), "<En/None>");
    const std::string errors = log.GetErrors();
    EXPECT_NE(errors.find("swrod"), std::string::npos);
    CultureText("swrod").GetText();
    EXPECT_EQ(log.GetErrors(), errors) << "each id is reported once";
}

TEST_F(TextsTest, ATextWrittenInPlaceCountsInsteadOfTheIdThatATemplateHas) {
    // Each is read over a text with the id bolt. Words written without an id clear it, a lone en
    // fills zh as well, and a bare string is an id.
    const struct {
        const char* json;
        CultureText expected;
    } texts[] = {
        {R"({"zh": "鞭", "en": "Lash"})", CultureText("", "鞭", "Lash")},
        {R"({"en": "Lash"})", CultureText("", "Lash", "Lash")},
        {R"({"_id": "lash", "zh": "鞭"})", CultureText("lash", "鞭")},
        {R"("lash")", CultureText("lash")},
    };
    for (const auto& [json, expected] : texts) {
        CultureText text("bolt");
        ReadContext context;
        KindOf<CultureText>().Read(Data::Parse(json), &text, context);
        EXPECT_EQ(text, expected) << json;
    }
}

TEST_F(TextsTest, EachMistakeIsOneLineWithItsPlace) {
    Write("text/texts.json", R"({"type": "StringTableList", "folder": "text"})");
    Write("text/a.csv", "id,zh,en\n"
                        "good,好,\"Good, indeed\"\n"
                        "cut,切,Cut, and gone\n"
                        "\n"
                        "short,短\n"
                        "spare,余,Spare,,\n"
                        "part,伤,Part\n"
                        "hurt,伤 {0} 点 {1},Hurt\n");
    Write("sign.json", "{\"type\": \"Sign\",\n\"title\": \"shrot\"}");
    LogCapture log;
    // The first lookup reads the tables, which puts their two messages ahead of the others.
    EXPECT_EQ(CultureText("good").GetText() + CultureText("spare").GetText(), "好余");
    ASSERT_TRUE(Assets::Load<Sign>("sign.json"));
    EXPECT_EQ(CultureText("hurt").Fill(12), "伤 {0} 点 {1}");
    // The finished sentence is traced back to the row whose pattern fits it whole; the row part,
    // whose text is the 伤 it starts with, is not taken.
    ReportText("伤 12 点 <null>", "is not whole");
    EXPECT_EQ(log.GetErrors(),
              "text/a.csv:3: expected three values as in \"id,zh,en\"; one with a comma stands in double quotes\n"
              "text/a.csv:5: expected three values as in \"id,zh,en\"; one with a comma stands in double quotes\n"
              "sign.json:2: title: no table of texts has the id \"shrot\"\n"
              "text/a.csv:8: hurt: expected placeholders for no more than 1 values\n"
              "text/a.csv:8: hurt: is not whole\n");
}

TEST_F(TextsTest, PlaceholdersAreFilledAndCounted) {
    EXPECT_EQ(CultureText("", "{1}").Fill(12), "{1}");
    EXPECT_EQ(CultureText("", "{0:0.#} of {1}").Fill(1.25f, "ten"), "1.3 of ten");
    EXPECT_EQ(CultureText("", "{{0}}").Fill(), "{{0}}");
    // The count is the highest index plus one, so the missing {1} is counted too.
    EXPECT_EQ(CultureText("", "a {0} b {2:0.#}").GetArgCount(), 3);
    EXPECT_EQ(CultureText("", "a {{0}}").GetArgCount(), 0);
    EXPECT_FALSE(CultureText().IsValid());
    EXPECT_TRUE(CultureText("*").IsValid() && CultureText("*").IsWild());
}

} // namespace Zorvan::Runtime
