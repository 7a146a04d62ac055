#pragma once

#include <vector>

#include "engine/ui/Button.h"
#include "engine/ui/InputField.h"

namespace Quorlimend::Services::Accounts::Sdk::UI {

/// A password field, or a password and its confirmation, with the two buttons that mask and unmask them together.
class PasswordFields final : public Zorvan::Component {
    ZORVAN_CLASS(PasswordFields, Zorvan::Component)
public:
    /// Adds the component to the first field. "See" is the button that shows while the text can be seen, so it masks.
    static PasswordFields* Bind(std::initializer_list<Zorvan::InputField*> fields, Zorvan::Button* see,
                                Zorvan::Button* notSee);
    /// Takes the buttons "See" and "NotSee" from below a node.
    static PasswordFields* Bind(std::initializer_list<Zorvan::InputField*> fields, const Zorvan::Node& buttons);

    void Mask() { SetMasked(true); }
    void Unmask() { SetMasked(false); }
    /// Empties and masks the fields.
    void Clear();
    /// Frames the fields in red for two seconds.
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
