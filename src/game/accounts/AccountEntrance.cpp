#include "game/accounts/AccountEntrance.h"

#include "engine/core/Log.h"
#include "engine/crypto/PasswordHash.h"
#include "framework/timers/AwaitTask.h"
#include "game/accounts/AccountProcessor.h"
#include "game/accounts/GameService.h"
#include "game/accounts/QuorliCentral.h"
#include "game/saves/AccountArchiveFile.h"
#include "game/shell/GameConfig.h"
#include "game/shell/GameLayer.h"
#include "game/shell/GameSystem.h"
#include "service/common/OstraCommonWrapper.h"

namespace Zorvan::Game {

namespace {

/// Returns the last characters of an account's name for the log. They are enough to distinguish accounts, but do not
/// reveal the name.
std::string MaskAccountName(const std::string& name) {
    constexpr std::size_t shown = 2;
    return "***" + (name.size() > 3 * shown ? name.substr(name.size() - shown) : "");
}

} // namespace

AccountEntrance::AccountEntrance() : accountFile(New<AccountArchiveFile>()) {}

AccountEntrance* AccountEntrance::Get() {
    GameSystem* game = GameSystem::Get();
    return game ? game->GetAccountEntrance() : nullptr;
}

void AccountEntrance::Construct() {
    Leaf::Construct();
    accountFile->Load();
    GetAccountDataTable().SetInnerAccounts(GameConfigAsset::Get()->innerAccounts);
}

AccountDataTable& AccountEntrance::GetAccountDataTable() const { return accountFile->accountDataTable; }

std::string AccountEntrance::GetLastUserName() const {
    const Account* last = GetAccountDataTable().GetAccountByUidString(accountFile->lastUserAccount);
    return last ? last->_userName : "";
}

void AccountEntrance::QuorliLogin(const SdkState& userState, Action onLoginSucceed) {
    // Before a player has entered the game, a local account can already be current. The user of the service then
    // replaces this account.
    const bool isChoosing = GameLayer::Get().IsAwaitingLogin();
    if (const Account* current = AccountProcessorLeaf::Get()->GetCurrent();
        current && (current->userState || !isChoosing))
        return Log::Info("User ", MaskAccountName(current->_userName), " is already login.");
    loginUserName = std::to_string(userState.userId);
    LoadGameVerifyed(userState);
    loginSucceedAction = std::move(onLoginSucceed);
    CheckIdentity();
}

void AccountEntrance::LoadGameVerifyed(const SdkState& userState) { AccountProcessorLeaf::Get()->SetUser(userState); }

AccountEntrance::Result AccountEntrance::Login(const std::string& userName, const std::string& password,
                                               Action onLoginSucceed, bool realName) {
    loginUserName = userName;
    if (const Result result = LoadGame(userName, password); result != Result::Success) return result;
    loginSucceedAction = std::move(onLoginSucceed);
    if (realName)
        CheckIdentity();
    else
        ExecuteLogin();
    return Result::Success;
}

void AccountEntrance::CheckIdentity() {
    GameService& service = QuorliCentral::Get()->GetSdk();
    if (!service.IsAvailable() || !QuorliCentral::Get()->IsConstructed()) return ExecuteLogin();
    Log::Info("Set real name Uid = (", MaskAccountName(loginUserName), ").");
    service.SetRealNameUid(loginUserName);
    if (service.IsRealNameInit()) {
        resumingIdentity.Stop();
        GetObject()->StartRoutine(resumingIdentity, ResumeRealNameProgramAsync());
    } else {
        service.InitRealName();
        service.ResumeRealNameLogic();
        ExecuteRealNameLogin();
    }
}

AccountEntrance::Result AccountEntrance::LoadGame(const std::string& userName, const std::string& password) {
    Account* account = GetAccountDataTable().GetAccountByName(userName);
    if (!account || !account->HasUsableFolder()) return Result::NoSuchAccount;
    if (!account->HasPassword(password)) return Result::WrongPassword;
    if (!IsPasswordHash(account->_password)) account->_password = HashPassword(password);
    AccountProcessorLeaf::Get()->SetCurrent(*account);
    accountFile->Save();
    return Result::Success;
}

AccountEntrance::Result AccountEntrance::NewAccount(const std::string& userName, const std::string& password) {
    const Account* account = GetAccountDataTable().NewAccount(userName, password);
    if (!account) return Result::NameTaken;
    AccountProcessorLeaf::Get()->SetCurrent(*account);
    if (accountFile->Save()) return Result::Success;
    // The account was not saved and would be missing after a restart. Removes it at once.
    GetAccountDataTable().DeleteAccount(userName);
    AccountProcessorLeaf::Get()->SetCurrent(std::nullopt);
    return Result::NotStored;
}

void AccountEntrance::QuickStart() {
    if (!GameLayer::Get().IsAwaitingLogin()) return;
    AccountProcessorLeaf::Get()->SetCurrent(Account::admin);
    GameLayer::Get().StartGame();
}

void AccountEntrance::Logout() {
    QuorliCentral::Get()->Logout();
    EndLogin();
}

void AccountEntrance::EndLogin() {
    resumingIdentity.Stop();
    GameService& service = QuorliCentral::Get()->GetSdk();
    if (service.IsRealNameInit()) service.PauseRealNameLogic();
    loginUserName.clear();
    loginSucceedAction = nullptr;
}

void AccountEntrance::ExecuteLogin() {
    if (const Action action = std::exchange(loginSucceedAction, nullptr)) action();
}

void AccountEntrance::ExecuteRealNameLogin() {
    const Callback<> execute(this, &AccountEntrance::ExecuteLogin);
    if (!QuorliCentral::Get()->GetSdk().AwaitRealNameGuide(execute)) ExecuteLogin();
}

Routine AccountEntrance::ResumeRealNameProgramAsync() {
    constexpr double patience = 8;
    GameService& service = QuorliCentral::Get()->GetSdk();
    const Task<RealNameRecord> record = service.GetRealNameInfo();
    co_await AwaitTask(record, patience);
    service.ResumeRealNameLogic();
    service.CheckCADPALimit(record.IsDone() ? record.GetResult() : RealNameRecord());
    ExecuteLogin();
}

void AccountEntrance::SetRealNameWrapper() {
    Quorlimend::Common::CommonWrapper::SetWrapper(std::make_shared<OstraCommon::Config::OstraCommonWrapper>(), true);
    GameService& service = QuorliCentral::Get()->GetSdk();
    service.verifyRealNameResultEvent.Add({this, &AccountEntrance::OnVerifyRealNameResult});
    service.getRealNameEvent.Add({this, &AccountEntrance::OnGetRealName});
}

void AccountEntrance::OnVerifyRealNameResult() {
    Log::Info("OnVerifyRealNameResult");
    ExecuteLogin();
}

void AccountEntrance::OnGetRealName() {
    Log::Info("OnGetRealName");
    if (loginSucceedAction) ExecuteRealNameLogin();
}

} // namespace Zorvan::Game
