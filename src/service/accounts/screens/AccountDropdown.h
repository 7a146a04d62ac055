#pragma once

#include "engine/ui/DropDown.h"
#include "service/accounts/screens/AccountView.h"
#include "service/accounts/state/SdkEvents.h"

namespace Quorlimend::Services::Accounts::Sdk::UI {

/// A drop-down list in the login forms with the accounts that were used on this device, latest first. Choosing an
/// account fills in the account field. A click on the drop-down itself fills in the account that it shows.
class AccountDropdown final : public AccountView, public Zorvan::ClickHandler {
    ZORVAN_CLASS(AccountDropdown, AccountView)
public:
    /// Called with the account that was chosen.
    std::function<void(const std::string&)> OnValueChange;
    Ptr<InputField> TargetInputField;

    /// Adds this component to the node "AccountDropdown" below parent. When the player chooses an account, it is
    /// written into target.
    static AccountDropdown* Bind(const Node& parent, InputField* target);

    void InitView() override;
    void OnPointerClick(const Zorvan::PointerEvent&) override;

    /// Puts the account at the top of the list of used accounts, and stores the list on the device.
    void AddAccounts(const std::string& account);
    /// Removes the account from the stored list of used accounts. The game never calls this.
    void RemoveAccount(const std::string& account);
    void ViewLoadAccounts();
    /// Selects the latest account, if there is one, and calls OnValueChange with it.
    void InvokeFirstValue();

private:
    Ptr<Zorvan::DropDown> accountsDropdown;

    void OnDropdownValueChanged(int index);
    void LoginResult(const AccountEventResult& result);
    void SaveAccounts();
};

/// A button that removes an entry from the visible AccountDropdown, but not from the stored accounts. The button is
/// always hidden, so players can't use it.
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
