/*
 * Checks how records turn into JSON and back, guided by the static Describe function in which each
 * record lists its members. Account gathers many kinds of members in one record, MakeAccount fills
 * it with values that are easily lost on the way, and ErrorOf turns a failed read into text that
 * can be compared. The tests go through exact output, the round trip, styles, defaults and null,
 * error messages and oversized input. The last one covers the reading of dates by itself.
 */
#include <limits>

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/storage/JsonShape.h"

using namespace Zorvan;

namespace {

// DeepBlue is 4 but stands second, so mixing up a value with its position would show.
enum class Paint { Red = 0, DeepBlue = 4 };
// The parameter has no name because only its type matters: it picks this table among overloads for
// other enums.
constexpr std::array<Detail::EnumName<Paint>, 2> NamesOf(Paint) {
    return {{{"Red", Paint::Red}, {"DeepBlue", Paint::DeepBlue}}};
}

/// A record whose kind is chosen by its "type".
struct Grant {
    virtual ~Grant() = default;
    // Sees the parsed data before any object exists, so it can pick the type to create. A type
    // text other than "Password" gives a plain Grant.
    static std::shared_ptr<Grant> MakeFor(const Data& data);
    // Virtual, so that a pointer to the base still leads to the members of the derived record.
    virtual const JsonShape& GetShape() const { return ShapeOf<Grant>(); }

    std::string type;
    static void Describe(JsonMembers<Grant>& json) { json.Member("type", &Grant::type); }
};
struct PasswordGrant : Grant {
    const JsonShape& GetShape() const override { return ShapeOf<PasswordGrant>(); }

    bool isForced = false;
    // Inherit puts the members of the base first, which is why "type" precedes "forceLogin" in the
    // expected output.
    static void Describe(JsonMembers<PasswordGrant>& json) {
        json.Inherit<Grant>().Member("forceLogin", &PasswordGrant::isForced);
    }
};
std::shared_ptr<Grant> Grant::MakeFor(const Data& data) {
    if (data["type"].AsText() == "Password") return std::make_shared<PasswordGrant>();
    return std::make_shared<Grant>();
}

struct Account {
    Guid id;
    std::string name = "nobody";
    std::optional<std::string> title;
    std::int64_t created = 0;
    std::uint32_t hash = 0;
    Paint color = Paint::Red;
    std::vector<Paint> likes;
    std::tuple<bool, std::int64_t> pending{false, 0};
    std::map<Paint, int> counts;
    std::map<int, std::string> slots;
    DateTimeOffset since;
    std::optional<DateTimeOffset> until;
    std::vector<std::shared_ptr<Grant>> grants;
    Data extra;
    bool IsOld() const { return created < 10; }

    // The order of these calls is the order in the output. JsonNotNull makes a null for name an
    // error, and JsonByName writes likes as names even in the default style, where color is
    // written as a number. isOld comes from a function, so there is no field to read it into.
    static void Describe(JsonMembers<Account>& json) {
        json.Member("id", &Account::id)
            .Member("name", &Account::name, JsonNotNull)
            .Member("title", &Account::title)
            .Member("created", &Account::created)
            .Member("hash", &Account::hash)
            .Member("color", &Account::color)
            .Member("likes", &Account::likes, JsonByName)
            .Member("pending", &Account::pending)
            .Member("counts", &Account::counts)
            .Member("slots", &Account::slots)
            .Member("since", &Account::since)
            .Member("until", &Account::until)
            .Member("grants", &Account::grants)
            .Member("extra", &Account::extra)
            .Computed("isOld", &Account::IsOld);
    }
};

// Has a required member, so an empty record is an error here, while Account would keep its
// defaults.
struct Strict {
    int a = 0;
    static void Describe(JsonMembers<Strict>& json) { json.Member("a", &Strict::a, JsonRequired); }
};

Account MakeAccount() {
    Account account;
    account.id = Guid::Parse("00112233-4455-6677-8899-aabbccddeeff");
    // A double cannot hold this number exactly, so a detour through floating point would change
    // it.
    account.created = std::numeric_limits<std::int64_t>::max();
    // No name belongs to 77, so the bare number has to survive writing and reading.
    account.color = static_cast<Paint>(77);
    account.likes = {Paint::DeepBlue};
    account.pending = {true, 5};
    account.counts = {{Paint::DeepBlue, 2}};
    account.slots = {{1, "x"}, {20, "y"}};
    // The last part counts ten-millionths of a second, so 2'500'000 is written as .25, and the
    // offset of 8 * 60 minutes as +08:00.
    account.since = {DateTime::FromParts({2024, 3, 1, 8, 30, 0, 2'500'000}), 8 * 60};
    auto password = std::make_shared<PasswordGrant>();
    password->type = "Password";
    password->isForced = true;
    account.grants = {password};
    account.extra = Data::Parse(R"({"free": [1, null]})");
    return account;
}

// Gives "no JSON" for broken syntax, the message itself for a wrong shape and an empty text for
// success. Other exceptions pass through and fail the test.
template<class T> std::string ErrorOf(std::string_view json, JsonStyle style = {}) {
    try {
        FromJson<T>(json, style);
    } catch (const JsonSyntaxError&) {
        return "no JSON";
    } catch (const JsonShapeError& error) {
        return error.what();
    }
    return "";
}

} // namespace

TEST(Json, WithstandsTextsThatAreMeantToHarm) {
    using Numbers = std::vector<int>;
    // The brackets are balanced, so only their depth is wrong. A reader that recursed for each of
    // them without a limit would run out of stack instead of reporting an error.
    EXPECT_THROW(FromJson<Numbers>(std::string(400'000, '[') + std::string(400'000, ']')), JsonSyntaxError);
    // This is valid JSON apart from its size: the two brackets take it just past the limit.
    EXPECT_THROW(FromJson<Numbers>("[" + std::string(MaxJsonSize, ' ') + "]"), JsonSyntaxError);

    // The text is left open after a comma so that each check can append its own last member: a new
    // name gives 50'001 members, a repeated "m7" must be refused.
    std::string wide = "{";
    for (int i = 0; i < 50'000; ++i) wide += "\"m" + std::to_string(i) + "\":0,";
    EXPECT_EQ(Data::Parse(wide + "\"last\":0}").GetMembers().size(), 50'001u);
    EXPECT_THROW(Data::Parse(wide + "\"m7\":0}"), DataError) << "a name stands twice";
}

TEST(Json, WritesEachKindOfMember) {
    // The members title and until are missing from the expected text because an empty optional is
    // left out in the default style. Tuples become records with Item1 and Item2, and map keys
    // become texts.
    EXPECT_EQ(ToJson(MakeAccount()),
              R"({"id":"00112233-4455-6677-8899-aabbccddeeff","name":"nobody","created":9223372036854775807,"hash":0,)"
              R"("color":77,"likes":["DeepBlue"],"pending":{"Item1":true,"Item2":5},"counts":{"DeepBlue":2},)"
              R"("slots":{"1":"x","20":"y"},"since":"2024-03-01T08:30:00.25+08:00",)"
              R"("grants":[{"type":"Password","forceLogin":true}],"extra":{"free":[1,null]},"isOld":false})");
}

TEST(Json, ReadsBackWhatItWrites) {
    const Account account = MakeAccount();
    for (const JsonStyle style :
         {JsonStyle{}, JsonStyle{.isIndented = true, .writesLongAsText = true, .writesNull = true}}) {
        // Reading is given no style, so the default reader has to accept indentation, numbers
        // written as text and explicit nulls.
        const Account read = FromJson<Account>(ToJson(account, style));
        // Comparing the default output of both covers all described members without a comparison
        // operator for Account.
        EXPECT_EQ(ToJson(read), ToJson(account));
        EXPECT_EQ(read.created, account.created);
        // The cast succeeds only if MakeFor chose the derived type while reading.
        EXPECT_TRUE(std::dynamic_pointer_cast<PasswordGrant>(read.grants.at(0))->isForced);
    }
}

TEST(Json, FollowsTheHabitsOfThePartner) {
    Account account;
    account.created = 1'700'000'000'000;
    const std::string json = ToJson(account, {.writesLongAsText = true, .writesEnumNames = true, .writesNull = true});
    EXPECT_THAT(json, testing::HasSubstr(R"("created":"1700000000000")"));
    EXPECT_THAT(json, testing::HasSubstr(R"("color":"Red")"));
    EXPECT_THAT(json, testing::HasSubstr(R"("title":null)"));
    // Names of members must match exactly unless the style says otherwise; an unmatched one is
    // skipped and the default stays.
    EXPECT_EQ(FromJson<Account>(R"({"NAME": "x"})").name, "nobody");
    EXPECT_EQ(FromJson<Account>(R"({"NAME": "x"})", {.ignoresCase = true}).name, "x");
}

TEST(Json, KeepsDefaultsAndTellsNullFromMissing) {
    // A null is accepted for an optional and for a list, and the name of an enum value is found
    // regardless of case, unlike the name of a member.
    const Account account = FromJson<Account>(R"({"unknown": 1, "title": null, "likes": null, "color": "deepblue"})");
    EXPECT_TRUE(account.id.IsEmpty());
    EXPECT_EQ(account.name, "nobody");
    // A date that was not in the text stays at its default, in year 1.
    EXPECT_EQ(account.since.local.GetParts().year, 1);
    EXPECT_EQ(account.color, Paint::DeepBlue);

    EXPECT_THAT(ErrorOf<Account>(R"({"name": null})"), testing::StartsWith("name: "));
    EXPECT_THAT(ErrorOf<Account>(R"({"created": null})"), testing::StartsWith("created: "));
    EXPECT_THAT(ErrorOf<Strict>("{}"), testing::HasSubstr("a: "));
    // A null and an empty text both give an empty pointer, so the required member of Strict is not
    // asked for.
    EXPECT_EQ(FromJson<std::shared_ptr<Strict>>("null"), nullptr);
    EXPECT_EQ(FromJson<std::shared_ptr<Strict>>(""), nullptr);
}

TEST(Json, TellsBrokenTextFromWrongShapeAndNeverQuotesValues) {
    EXPECT_EQ(ErrorOf<Account>("{\"name\": "), "no JSON");
    EXPECT_EQ(ErrorOf<Account>("name"), "no JSON");
    // Each expected text is only the beginning of a message. It starts with the path to the faulty
    // member, such as grants[0].forceLogin, unless the outermost value itself is wrong.
    const struct {
        const char* json;
        const char* expected;
    } cases[] = {
        {R"([1])", "expected a record, found a list"},
        {R"({"hash": -1})", "hash: expected a whole number in its range, found a number"},
        {R"({"created": "secret"})", "created: expected a whole number in its range, found a text"},
        {R"({"grants": [{"type": "Password", "forceLogin": 3}]})", "grants[0].forceLogin: expected true or false"},
        {R"({"slots": {"1": "a", "01": "b"}})", "slots: failed to parse json property 01"},
        {R"({"slots": {"abc": "a"}})", "slots: failed to parse json property abc into"},
        {R"({"counts": {"green": 1}})", "counts: failed to parse json property green"},
        {R"({"since": "2024-02-30T00:00:00Z"})", "since: expected a date and time"},
    };
    for (const auto& test : cases) {
        const std::string error = ErrorOf<Account>(test.json);
        EXPECT_THAT(error, testing::StartsWith(test.expected)) << test.json;
        // Messages name the path and the kind of value found, but not the value, which could be
        // confidential and end up in a log.
        EXPECT_THAT(error, testing::Not(testing::HasSubstr("secret")));
    }
}

TEST(DateTimeOffset, ReadsWhatServersSend) {
    const auto parse = [](std::string_view text) {
        DateTimeOffset value;
        return DateTimeOffset::TryParse(text, value) ? value.GetUtc().ToString("yyyy-MM-dd HH:mm:ss") : "none";
    };
    // Results are compared in UTC, so the offset is subtracted: 08:30 at +08:00 is 00:30, and
    // 08:30 at -0130 becomes 10:00.
    EXPECT_EQ(parse("2024-03-01T08:30:00+08:00"), "2024-03-01 00:30:00");
    EXPECT_EQ(parse("2024-03-01T08:30:00.1234567Z"), "2024-03-01 08:30:00");
    EXPECT_EQ(parse("2024-03-01T08:30:00-0130"), "2024-03-01 10:00:00");
    // A date alone counts as midnight, without a shift.
    EXPECT_EQ(parse("2024-03-01"), "2024-03-01 00:00:00");
    EXPECT_EQ(parse("2024-13-01T08:30:00Z"), "none");
    EXPECT_EQ(parse("yesterday"), "none");
}
