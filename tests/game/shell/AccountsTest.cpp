/*
 * Drives registration and login through AccountEntrance and checks three things: the result codes,
 * which account is current afterwards, and what Account.sav holds. Tests about an existing file
 * put it in place before StartGame and then look at how the table came out of it. Restart followed
 * by StartGame stands for a later session, which has nothing but the file to go by. Where a
 * failure is provoked, TakeErrors collects the report.
 */
#include "engine/crypto/PasswordHash.h"
#include "game/shell/ShellTest.h"

namespace Zorvan::Game {
namespace {

using Result = AccountEntrance::Result;
using testing::HasSubstr;
using testing::Not;

class AccountsTest : public ShellTest {
protected:
    // Goes up with each run of the callback, so a refused login that still let the player in would
    // show.
    int logins = 0;

    Result Login(const std::string& name, const std::string& password) {
        return AccountEntrance::Get()->Login(
            name, password, [this] { ++logins; }, true);
    }
    // Gives the uid text of the current account, or "nobody" when there is none, so tests can
    // compare it without a null check.
    static std::string CurrentFolder() {
        const Account* account = AccountProcessorLeaf::Get()->GetCurrent();
        return account ? account->GetUidString() : "nobody";
    }
};

TEST_F(AccountsTest, AreRegisteredOnceAndOpenOnlyToTheirPassword) {
    StartGame();
    EXPECT_EQ(AccountEntrance::Get()->NewAccount(Ada, "ember"), Result::Success);
    EXPECT_EQ(AccountEntrance::Get()->NewAccount(Ada, "other"), Result::NameTaken);
    EXPECT_THAT(ReadBytes("Account.sav"), Not(HasSubstr("ember")));

    Restart();
    StartGame();
    EXPECT_EQ(Login(Bo, "ember"), Result::NoSuchAccount);
    EXPECT_EQ(Login(Ada, "other"), Result::WrongPassword);
    // The stored hash is itself tried as a password, and must be refused like any other wrong
    // text.
    const std::string hash = AccountEntrance::Get()->GetAccountDataTable().GetAccountByName(Ada)->_password;
    EXPECT_EQ(Login(Ada, hash), Result::WrongPassword);
    EXPECT_EQ(CurrentFolder(), "nobody");
    EXPECT_EQ(logins, 0);
    EXPECT_EQ(Login(Ada, "ember"), Result::Success);
    EXPECT_EQ(CurrentFolder(), "100000001");
    EXPECT_EQ(logins, 1);
}

TEST_F(AccountsTest, FromAnOlderFileAreMadeSafe) {
    // The saved count of 0 contradicts the uid 100000007, so the next number has to come from the
    // accounts: 100000008. The two records with uid 0 must be dropped, even though their passwords
    // match.
    WriteSave("Account.sav", R"({"accountDataTable": {"_totalUserCount": 0, "_accounts": [
        {"_uid": 100000007, "_userName": "old", "_password": "in the clear"},
        {"_uid": 0, "_userName": "../outside", "_password": "x"}, {"_uid": 0, "_userName": "local", "_password": "x"}]}})");
    StartGame();
    EXPECT_EQ(Login("../outside", "x"), Result::NoSuchAccount);
    EXPECT_EQ(Login("local", "x"), Result::NoSuchAccount);
    EXPECT_EQ(Login("old", "in the clear"), Result::Success);
    EXPECT_THAT(ReadBytes("Account.sav"), Not(HasSubstr("in the clear")));
    // The second login is checked against whatever has replaced the clear text, so it shows that
    // the replacement still fits the password.
    EXPECT_EQ(Login("old", "in the clear"), Result::Success);
    AccountEntrance::Get()->NewAccount(Ada, "ember");
    EXPECT_EQ(CurrentFolder(), "100000008") << "no number is given out twice";
}

TEST_F(AccountsTest, AreNotRegisteredOverAFileThatTheSystemWillNotRead) {
    // A file written below this name turns Account.sav into a folder: it exists but cannot be
    // read, so registration must be refused and the content left alone.
    saves.Write("Save/Account.sav/in the way", "");
    StartGame();
    EXPECT_EQ(AccountEntrance::Get()->NewAccount(Ada, "ember"), Result::NotStored);
    EXPECT_EQ(CurrentFolder(), "nobody");
    EXPECT_TRUE(HasSave("Account.sav/in the way"));
    EXPECT_NE(TakeErrors(), "");
}

TEST_F(AccountsTest, BeginAnewBesideACopyOfADamagedFile) {
    // This file can be read but not understood, so registration goes ahead once the old bytes have
    // been copied.
    saves.Write("Save/Account.sav", "damaged");
    StartGame();
    EXPECT_EQ(AccountEntrance::Get()->NewAccount(Ada, "ember"), Result::Success);
    EXPECT_EQ(ReadBytes("Account.sav.1.broken"), "damaged");
    EXPECT_NE(TakeErrors(), "");
    Restart();
    StartGame();
    EXPECT_EQ(Login(Ada, "ember"), Result::Success);
}

TEST_F(AccountsTest, NeverTakeOverTheFolderOfOneThatTheFileHasLost) {
    for (const char* table : {"", R"({"accountDataTable": []})"}) {
        std::filesystem::remove(PathOf("Account.sav"));
        if (*table) WriteSave("Account.sav", table);
        // The folders 100000001 and 100000002 are still there although the table no longer lists
        // their accounts, so the new account must get 100000003.
        for (const char* folder : {"100000001", "100000002"}) saves.Write(Concat("Save/", folder, "/kept"), "");
        StartGame();
        AccountEntrance::Get()->NewAccount(Ada, "ember");
        EXPECT_EQ(CurrentFolder(), "100000003") << table;
        Restart();
    }
    TakeErrors();
}

TEST_F(AccountsTest, KeepEvenTheHighestNumber) {
    // This uid is the largest signed 64-bit number; adding one to it to find the next would
    // overflow.
    WriteSave("Account.sav", R"({"accountDataTable": {"_accounts": [
        {"_uid": 9223372036854775807, "_userName": "last", "_password": "x"}]}})");
    StartGame();
    EXPECT_EQ(AccountEntrance::Get()->NewAccount(Ada, "ember"), Result::Success);
    Login("last", "x");
    EXPECT_EQ(CurrentFolder(), "9223372036854775807");
}

TEST_F(AccountsTest, CanBeReadOnlyByTheOwnerOfTheirFile) {
    namespace fs = std::filesystem;
    const auto isPrivate = [&](const char* file) {
        // The comparison is exact, so one extra permission bit fails it.
        return fs::status(PathOf(file)).permissions() == (fs::perms::owner_read | fs::perms::owner_write);
    };
    WriteSave("Account.sav", R"({"policyAgreed": "of the wrong kind"})");
    fs::permissions(PathOf("Account.sav"), fs::perms::others_read, fs::perm_options::add);
    StartGame();
    EXPECT_TRUE(isPrivate("Account.sav"));
    // Registration writes the file anew, so its permissions are checked a second time.
    AccountEntrance::Get()->NewAccount(Ada, "ember");
    EXPECT_TRUE(isPrivate("Account.sav"));
    EXPECT_TRUE(isPrivate("Account.sav.1.broken"));
    TakeErrors();
}

TEST_F(AccountsTest, ForTestersNeedAHashedPassword) {
    StartGame();
    // The second password is not hashed, so that account must be reported and left out, while the
    // first one still works.
    AccountEntrance::Get()->GetAccountDataTable().SetInnerAccounts(
        {{"tester", HashPassword("probe"), "", InnerAccountLevel::Low},
         {"careless", "probe", "", InnerAccountLevel::Low}});
    EXPECT_NE(TakeErrors(), "");
    EXPECT_EQ(Login("careless", "probe"), Result::NoSuchAccount);
    EXPECT_EQ(Login("tester", "probe"), Result::Success);
    EXPECT_EQ(CurrentFolder(), "tester");
}

} // namespace
} // namespace Zorvan::Game
