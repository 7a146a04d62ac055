/*
 * Keeps the list of used accounts and the drop-down that shows it in step. The list itself lives
 * in the cache of the service core; each change here edits it in place, stores it and reloads the
 * options. Bind connects the drop-down to an account field, and a successful login puts its
 * account first. DropDownItemRemove works on the options alone and leaves the cached list as it
 * is.
 */
#include "service/accounts/screens/AccountDropdown.h"

#include <algorithm>

#include "service/accounts/screens/kit/UiUtil.h"
#include "service/accounts/state/AccountStateManager.h"
#include "service/core/QuorlimendServiceCore.h"

namespace Quorlimend::Services::Accounts::Sdk::UI {

namespace {

// Returns the cache's own list and not a copy, so edits count at once, but they are only stored by
// SaveAccounts.
std::vector<std::string>& GetUsedAccounts() { return AccountStateManager::Instance->Core->Cache.GetUsedAccounts(); }

} // namespace

AccountDropdown* AccountDropdown::Bind(const Node& parent, InputField* target) {
    auto& dropdown = Utils::UI::UiUtil::GetOrAddComponent<AccountDropdown>(*FindWidget(parent, "AccountDropdown"));
    dropdown.EnsureInitView();
    dropdown.TargetInputField = target;
    // The field is captured as a plain pointer, so it must live as long as this callback can be
    // called.
    dropdown.OnValueChange = [target](const std::string& account) { target->SetText(account); };
    return &dropdown;
}

void AccountDropdown::InitView() {
    accountsDropdown = Get<Zorvan::DropDown>();
    accountsDropdown->onValueChanged.AddListener(this, &AccountDropdown::OnDropdownValueChanged);
    ViewLoadAccounts();
    Listen(SdkEvents::LoginResultAction, &AccountDropdown::LoginResult);
    Node& removeButton = *FindWidget(GetNode(), "Template/Viewport/Content/Item/Button");
    // The component sits on the template of the entries, and its pointer to the drop-down is
    // static, so all remove buttons share the drop-down that was set last.
    Utils::UI::UiUtil::GetOrAddComponent<DropDownItemRemove>(removeButton).SetDropDown(accountsDropdown);
    AccountView::InitView();
}

void AccountDropdown::ViewLoadAccounts() {
    constexpr float EntryHeight = 50, GreatestHeight = 150;
    const std::vector<std::string>& accounts = GetUsedAccounts();
    // Empties the drop-down first, so that it shows the first account again. Otherwise it would keep the index of the
    // last choice, where another account may stand now.
    accountsDropdown->SetOptions({});
    accountsDropdown->SetOptions(accounts);
    if (accounts.empty()) return;
    // The list grows with its entries up to a limit: two accounts give a height of 100, while five
    // would need 250 and get 150.
    const float height = std::min(static_cast<float>(accounts.size()) * EntryHeight, GreatestHeight);
    Zorvan::UiRect::Of(*accountsDropdown->listTemplate).SetSizeDelta({0, height});
}

void AccountDropdown::AddAccounts(const std::string& account) {
    std::vector<std::string>& accounts = GetUsedAccounts();
    // Erasing first keeps each account in the list once: adding C to A, B, C gives C, A, B. The
    // parameter must not refer to an element of this list, since erasing moves the elements.
    std::erase(accounts, account);
    accounts.insert(accounts.begin(), account);
    SaveAccounts();
}

void AccountDropdown::RemoveAccount(const std::string& account) {
    std::erase(GetUsedAccounts(), account);
    SaveAccounts();
}

void AccountDropdown::SaveAccounts() {
    AccountStateManager::Instance->Core->Cache.SaveUsedAccounts();
    ViewLoadAccounts();
}

void AccountDropdown::InvokeFirstValue() {
    EnsureInitView();
    // Selected silently, so that listeners are not called when the list is empty.
    accountsDropdown->SetValueSilently(0);
    if (accountsDropdown->GetOptions().empty()) return;
    accountsDropdown->onValueChanged.Invoke(0);
    OnDropdownValueChanged(0);
}

void AccountDropdown::OnDropdownValueChanged(int index) {
    if (OnValueChange) OnValueChange(accountsDropdown->GetOptions().at(static_cast<std::size_t>(index)));
}

void AccountDropdown::OnPointerClick(const Zorvan::PointerEvent&) {
    const std::vector<std::string>& options = accountsDropdown->GetOptions();
    // The field can show another account than the last choice, such as one that was typed or has a new password.
    const auto shown = std::ranges::find(options, TargetInputField->GetText());
    // Example: with the options A, B, C and B in the field, the index becomes 1 and B stays. A
    // text that is not among the options keeps the old index, and the next line replaces it with
    // that option.
    if (shown != options.end()) accountsDropdown->SetValueSilently(static_cast<int>(shown - options.begin()));
    if (!options.empty()) TargetInputField->SetText(options.at(static_cast<std::size_t>(accountsDropdown->GetValue())));
}

void AccountDropdown::LoginResult(const AccountEventResult& result) {
    const std::string& account = AccountStateManager::Instance->State.View.LastLoginAccount;
    if (result.IsOk() && !account.empty()) AddAccounts(account);
}

DropDownItemRemove& DropDownItemRemove::SetDropDown(Zorvan::DropDown* dropdown) {
    _dropdown = dropdown;
    return *this;
}

void DropDownItemRemove::InitView() {
    Button = Get<Zorvan::Button>();
    Button->onClick.AddListener(this, &DropDownItemRemove::RemoveDropDownItem);
    AccountView::InitView();
    GetNode().SetActive(false);
}

void DropDownItemRemove::RemoveDropDownItem() {
    // The first child of the list is the template for its entries.
    const int index = GetNode().GetParent()->GetSiblingIndex() - 1;
    std::vector<std::string> options = _dropdown->GetOptions();
    if (index < 0 || index >= std::ssize(options)) return;
    options.erase(options.begin() + index);
    _dropdown->SetOptions(std::move(options));
    _dropdown->Close();
    // The routine runs on the drop-down and gets it as an argument, so it doesn't depend on this
    // entry, whose list has just been closed.
    _dropdown->StartRoutine(Reopen(_dropdown));
}

Zorvan::Routine DropDownItemRemove::Reopen(Ptr<Zorvan::DropDown> dropdown) {
    co_await Zorvan::RealSeconds(0.2);
    dropdown->Open();
}

} // namespace Quorlimend::Services::Accounts::Sdk::UI
