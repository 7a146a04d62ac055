/*
 * Exercises the real-name service through its binary protocol: checking ID numbers, storing birth
 * dates, copying them between ids and counting play time. SendRpc packs an opcode and typed fields
 * into a request, and Call turns the reply into a short text such as "1 1990-05-01/00 0", so that
 * a test can compare whole replies. The small helpers Set, Get, Copy and GetTime fix the opcode,
 * the order of the fields and the layout of the reply. Records build up in the back end during a
 * test, so the order of the calls matters.
 */
#include "BackendTest.h"
#include "backend/identity/IdNumber.h"
#include "service/common/TimeUtil.h"
#include "service/transport/NetPack.h"
#include "service/transport/RpcEnum.h"

namespace Zorvan::Backend {
namespace {

using Quorlimend::Net::NetData::NetPack;

// A Field's type decides how many bytes it takes on the wire, so a test has to write 99.0f for a
// float and a plain whole number for an Int32.
class IdentityTest : public BackendTest {
protected:
    using Field = std::variant<std::string, bool, std::int32_t, float>;
    static inline const std::string Game = "zorvan", Name = "李明";
    // The last character is a check digit. For Adult the weighted sum of the first 17 digits is
    // 189, which leaves 2 when divided by 11 and so calls for X. Minor was born on 1 June 2017 and
    // is 12 on the fixture's day.
    static inline const std::string Adult = "91000019900501001X", Minor = "910000201706010012";
    // The day number of 15 March 2030, the date of the fixture's clock. It has to change together
    // with that clock.
    static constexpr std::int32_t Today = 11'031;

    Answer SendRpc(std::uint16_t opcode, const std::vector<Field>& fields) {
        NetPack pack(std::uint16_t(128));
        pack.SetOpCode(opcode);
        // A variant holds one type at a time, so exactly one of the four writes happens for each
        // field.
        for (const Field& field : fields) {
            if (const auto* text = std::get_if<std::string>(&field)) pack.WriteString(*text);
            if (const auto* flag = std::get_if<bool>(&field)) pack.WriteBool(*flag);
            if (const auto* whole = std::get_if<std::int32_t>(&field)) pack.WriteInt32(*whole);
            if (const auto* real = std::get_if<float>(&field)) pack.WriteFloat(*real);
        }
        const Bytes bytes = pack.GetPack();
        // The pack can contain zero bytes, so the string is built from a range and not from a
        // pointer, which would end at the first of them.
        return backend.Send("POST", "/client_rpc", std::string(bytes.begin(), bytes.end()));
    }
    /// Returns the reply's code, and after a success its fields: a Date, a Byte, a Hash, a Text, an Integer, a Float.
    std::string Call(std::uint16_t opcode, const std::vector<Field>& fields, std::string_view layout = "") {
        const std::string body = SendRpc(opcode, fields).body;
        NetPack reply(Bytes(body.begin(), body.end()));
        const int code = reply.ReadUInt16();
        std::string text = std::to_string(code);
        // Fields follow only a success. The exception is a refused change of a number, opcode 162
        // with code 143, which carries one byte. Other codes stand alone.
        for (const char kind : code == 1 ? layout : code == 143 && opcode == 162 ? "B" : "") {
            using Quorlimend::Utils::TimeUtil;
            if (kind == 'D') text += TimeUtil::ToDateTime(reply.ReadInt64()).ToString(" yyyy-MM-dd/HH");
            if (kind == 'B') text += Concat(" ", int(reply.ReadUInt8()));
            // The value of a hash is not compared. It shows up in the text only if it is zero.
            if (kind == 'H' && reply.ReadUInt32() == 0) text += " without a hash";
            if (kind == 'T') text += reply.ReadString();
            if (kind == 'I') text += Concat(" ", reply.ReadInt32());
            if (kind == 'F') text += Concat(" ", reply.ReadFloat());
        }
        // Together with the next check this proves the layout: the reply has neither too few bytes
        // for it nor any left over.
        EXPECT_FALSE(reply.IsShort());
        EXPECT_EQ(reply.GetLeftBuf().size(), 0u);
        return text;
    }
    // The protocol wants the number and name first and the id third, while the tests name the id
    // first.
    std::string Set(const std::string& id, const std::string& number) {
        return Call(162, {number, Name, id, true, Game}, "DBHT");
    }
    // Get reads one byte more than Set: 1 while a check is pending, otherwise 0. The byte before
    // it counts the changes that are left.
    std::string Get(const std::string& id, const std::string& game = Game) { return Call(163, {id, game}, "DBHTB"); }
    std::string Copy(const std::string& from, const std::string& to) { return Call(166, {from, to, Game}, "DBT"); }
    std::string GetTime(const std::string& id) { return Call(164, {id, Game}, "IIF"); }
};

// Zero stands for a refused number. Among the refused are a wrong check digit, a missing
// character, a trailing line break, 29 February in the year 2023, which has none, and a birth date
// that lies after the fixture's day.
TEST_F(IdentityTest, ChecksTheFormOfANumber) {
    const std::pair<std::string, int> cases[] = {
        {Adult, 19900501},
        {"91000019900501001x", 19900501},
        {"910000900501001", 19900501},
        {"910000199005010013", 0},
        {"91000019900501001", 0},
        {Adult + "\n", 0},
        {"91000090050100X", 0},
        {LocalBackend::MakeIdNumber("19900501", "100000"), 0},
        {LocalBackend::MakeIdNumber("20230229"), 0},
        {LocalBackend::MakeIdNumber("00000101"), 0},
        {LocalBackend::MakeIdNumber("20300401"), 0},
    };
    for (const auto& [text, birthDate] : cases)
        EXPECT_EQ(IdNumber::Parse(text).value_or(IdNumber()).birthDate, birthDate) << text;
}

TEST_F(IdentityTest, KeepsABirthDateAndAllowsOneChange) {
    EXPECT_EQ(Get("7"), "4");
    EXPECT_EQ(Call(135, {"7", Game}), "4");
    EXPECT_EQ(Set("7", Minor), "1 2017-06-01/00 1");
    // Sending the same number again does not use up the one change.
    EXPECT_EQ(Set("7", Minor), "1 2017-06-01/00 1");
    EXPECT_EQ(Call(135, {"7", Game}), "1");
    EXPECT_EQ(Get("7", "another game"), "4");
    EXPECT_EQ(Set("7", Adult), "1 1990-05-01/00 0");
    // Code 143 with 0 changes left: the change to Adult was the last one.
    EXPECT_EQ(Set("7", Minor), "143 0");
    backend.Start();
    EXPECT_EQ(Get("7"), "1 1990-05-01/00 0 0");
    EXPECT_EQ(Set("7", "910000900501001"), "1 1990-05-01/00 0") << "the old form names the same person";

    EXPECT_EQ(Copy("unknown", "8"), "4");
    EXPECT_EQ(Set("device", Minor), "1 2017-06-01/00 1");
    EXPECT_EQ(Copy("device", "8"), "1 2017-06-01/00 1");
    EXPECT_EQ(Get("8"), "1 2017-06-01/00 1 0");
    // A copy obeys the same limit as a direct change, so it cannot replace the birth date of "7"
    // either.
    EXPECT_EQ(Copy("device", "7"), "143");
    // Neither names nor numbers may reach the log or the files, also not after a refused change.
    for (const std::string& secret : {Name, Adult, Minor}) EXPECT_THAT(ReadAllTraces(), Not(HasSubstr(secret)));
}

TEST_F(IdentityTest, TheDocumentedNumbersDoWhatTheManualSays) {
    const std::string manual = Files::ReadText(ZORVAN_ASSETS "/../docs/service.md");
    std::string codes;
    // Takes each number from the manual's table and sends it under its first ten characters as the
    // id. Rows that begin alike would share an id and count as changes of one record.
    for (const Pattern::Match& row : Pattern(R"(\| `([0-9X]{18})` \|)").FindAll(manual))
        codes += Split(Set(row.groups[1].substr(0, 10), row.groups[1]), ' ').at(0) + " ";
    // One code for each row, in the manual's order, so a new row there needs its code here.
    EXPECT_EQ(codes, "1 1 1 146 146 6 10 143 150 151 2 ");
    EXPECT_EQ(Get("9101501990"), "4");
}

TEST_F(IdentityTest, APendingCheckIsDecidedAfterAMinute) {
    const std::string passing = LocalBackend::MakeIdNumber("19900501", "910146");
    const std::string failing = LocalBackend::MakeIdNumber("19900501", "910147");
    Set("minor", Minor);
    // Code 146 means that the check is pending. The person "minor" already has a confirmed birth
    // date, unlike the other two.
    EXPECT_EQ(Set("passes", passing) + Set("fails", failing) + Set("minor", failing), "146146146");
    Wait(50);
    EXPECT_EQ(Get("passes"), "1 1990-05-01/00 1 1");
    EXPECT_EQ(Get("fails"), "1 1990-05-01/00 1 1");
    // A pending change leaves the confirmed date in force; the claimed date of 1990 does not show.
    EXPECT_EQ(Get("minor"), "1 2017-06-01/00 1 1");
    Wait(10);
    EXPECT_EQ(Get("passes"), "1 1990-05-01/00 1 0");
    // Sixty seconds have passed. The failed claim leaves nothing behind, while "minor" falls back
    // on the date from before.
    EXPECT_EQ(Get("fails"), "4");
    EXPECT_EQ(Get("minor"), "1 2017-06-01/00 1 0");
    EXPECT_EQ(Split(Set("passes", passing), ' ').at(0), "1") << "a confirmed person is not checked again";
}

TEST_F(IdentityTest, NeverLowersADaysSeconds) {
    EXPECT_EQ(GetTime("7"), "4");
    // Each report builds on the state that the ones before it have left, so the order matters. An
    // amount spent in February reads as 0 in March. A new day starts its own seconds but keeps the
    // month's amount, here 12.5. Earlier days, fewer seconds, a day in the future, 90000 seconds,
    // which is more than a day's 86400, and an infinite amount change nothing.
    const std::pair<std::vector<Field>, std::string> cases[] = {
        {{"7", Today - 20, 50, Game, 99.0f}, "1 11011 50 0"},
        {{"7", Today - 15, 60, Game, 99.0f}, "1 11016 60 0"}, // the last day of February
        {{"7", Today - 14, 70, Game, 3.0f}, "1 11017 70 3"},
        {{"7", Today - 1, 900, Game, 12.5f}, "1 11030 900 12.5"},
        {{"7", Today, 600, Game}, "1 11031 600 12.5"},
        {{"7", Today, 300, Game}, "1 11031 600 12.5"},
        {{"7", Today - 1, 1200, Game}, "1 11031 600 12.5"},
        {{"7", Today, 700, Game, 20.0f}, "1 11031 700 20"},
        {{"7", Today + 400, 1, Game}, "1 11031 700 20"},
        {{"7", Today, 90'000, Game}, "1 11031 700 20"},
        {{"7", Today, 800, Game, std::numeric_limits<float>::infinity()}, "1 11031 700 20"},
    };
    for (const auto& [report, stored] : cases) {
        Call(165, report);
        EXPECT_EQ(GetTime("7"), stored);
    }
}

TEST_F(IdentityTest, RefusesRequestsThatAreCutShortOrEmpty) {
    EXPECT_EQ(SendRpc(162, {Adult, Name, "7", false}).status, 400);
    // The boolean takes one byte where the amount needs the four of a float, so the request ends
    // too early.
    EXPECT_EQ(SendRpc(165, {"7", Today, 60, Game, true}).status, 400);
    for (const std::uint16_t opcode : {135, 162, 163, 164, 165, 166}) EXPECT_EQ(SendRpc(opcode, {}).status, 400);
    EXPECT_EQ(Call(162, {Adult, " ", "7", false, Game}), "10");
    EXPECT_EQ(Set("", Adult), "10");
    EXPECT_EQ(Set("7", "910000199005010013"), "10");
    // None of the refused requests has stored anything: both lookups answer 4.
    EXPECT_EQ(Get("7") + GetTime("7"), "44");
}

TEST_F(IdentityTest, OverHttpsTheAddressesNameTheHttpPort) {
    const std::string address = Concat("localhost:", backend.GetHttpPort());
    EXPECT_EQ(backend.Send("GET", "/addr?game=zorvan").body, address);
    EXPECT_EQ(backend.Send("GET", "http://" + address + "/addr").body, address);
    // Call cannot read this reply, because it begins with a 32-bit number instead of a 16-bit
    // code.
    const std::string body = SendRpc(static_cast<std::uint16_t>(Quorlimend::Net::RpcEnum::Rpc_get_meta), {"sdk"}).body;
    NetPack reply(Bytes(body.begin(), body.end()));
    reply.ReadInt32();
    EXPECT_EQ(reply.ReadString(), "localhost");
    EXPECT_EQ(reply.ReadUInt16(), backend.GetHttpPort());
}

} // namespace
} // namespace Zorvan::Backend
