#pragma once

#include <vector>

#include "engine/ui/Button.h"
#include "engine/ui/InputField.h"

namespace Quorlimend::Services::Accounts::Sdk::UI {

/// One or two password fields, with the buttons that show and hide their text.
class PasswordFields final : public Zorvan::Component {
    ZORVAN_CLASS(PasswordFields, Zorvan::Component)
public:
    /// Adds this component to the first field. Pressing `see` hides the passwords, and pressing `notSee` makes them
    /// readable. Only one of the two buttons is visible at a time.
    static PasswordFields* Bind(std::initializer_list<Zorvan::InputField*> fields, Zorvan::Button* see,
                                Zorvan::Button* notSee);
    /// Adds this component to the first field. `buttons` is the parent node of two buttons: "See" hides the passwords,
    /// and "NotSee" makes them readable.
    static PasswordFields* Bind(std::initializer_list<Zorvan::InputField*> fields, const Zorvan::Node& buttons);

    void Mask() { SetMasked(true); }
    void Unmask() { SetMasked(false); }
    /// Empties the fields, and hides the text that is typed from now on.
    void Clear();
    /// Shows a red frame around the fields for two seconds, and gives the first one the keyboard focus. Called when the
    /// two passwords differ.
    void MarkDifferent();

private:
    std::vector<Zorvan::Ptr<Zorvan::InputField>> fields;
    Zorvan::Ptr<Zorvan::Button> seeButton, notSeeButton;
    Zorvan::RoutineHandle marking;

    void SetMasked(bool isMasked);
    void ShowMarks(bool areShown);
    static Zorvan::Routine HideMarksLater(Zorvan::Ptr<PasswordFields> self);
};

} // namespace Quorlimend::Services::Accounts::Sdk::UI
