#pragma once

#include "engine/ui/DropDown.h"
#include "service/accounts/screens/AccountView.h"
#include "service/accounts/state/SdkEvents.h"

namespace Quorlimend::Services::Accounts::Sdk::UI {

/// The list of the accounts that were used on this machine, the latest first. It lies over the account field of a login
/// view and fills it. While the list is empty, it is hidden.
class AccountDropdown final : public AccountView {
    ZORVAN_CLASS(AccountDropdown, AccountView)
public:
    /// Called with the account that was chosen.
    std::function<void(const std::string&)> OnValueChange;
    Ptr<InputField> TargetInputField;

    /// Gives the node "AccountDropdown" below a parent this component, and has it fill a field.
    static AccountDropdown* Bind(const Node& parent, InputField* target);

    void InitView() override;

    /// Puts the account at the front of the remembered ones.
    void AddAccounts(const std::string& account);
    void RemoveAccount(const std::string& account);
    void ViewLoadAccounts();
    /// Reports the latest account to OnValueChange, if there is one.
    void InvokeFirstValue();

private:
    Ptr<Zorvan::DropDown> accountsDropdown;

    void OnDropdownValueChanged(int index);
    void OnSelect(int index);
    void LoginResult(const AccountEventResult& result);
    void SaveAccounts();
};

/// The button in each entry of the list that takes the entry out of it, though not out of the remembered accounts. It
/// hides itself, so players are not offered that.
class DropDownItemRemove final : public AccountView {
    ZORVAN_CLASS(DropDownItemRemove, AccountView)
public:
    Ptr<Zorvan::Button> Button;

    DropDownItemRemove& SetDropDown(Zorvan::DropDown* dropdown);
    void InitView() override;
    void RemoveDropDownItem();

private:
    static inline Ptr<Zorvan::DropDown> _dropdown;

    static Zorvan::Routine Reopen(Ptr<Zorvan::DropDown> dropdown);
};

} // namespace Quorlimend::Services::Accounts::Sdk::UI
