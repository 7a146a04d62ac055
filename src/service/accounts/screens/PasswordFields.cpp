/*
 * Treats a set of password fields as one unit, so that masking, clearing and marking affect them
 * together. Bind puts the component on the first field's node and connects the two buttons, and
 * SetMasked keeps the fields and the visible button in step. MarkDifferent starts a timer that
 * removes the marks, and keeps its handle in marking.
 */
#include "service/accounts/screens/PasswordFields.h"

#include "service/accounts/screens/kit/UiUtil.h"
#include "service/ui/Widgets.h"

namespace Quorlimend::Services::Accounts::Sdk::UI {

PasswordFields* PasswordFields::Bind(std::initializer_list<Zorvan::InputField*> fields, Zorvan::Button* see,
                                     Zorvan::Button* notSee) {
    // The first entry is read without a test, so the list must not be empty. MarkDifferent relies
    // on this too.
    auto& group = (*fields.begin())->GetNode().Add<PasswordFields>();
    group.fields.assign(fields.begin(), fields.end());
    group.seeButton = see;
    group.notSeeButton = notSee;
    see->onClick.AddListener(&group, &PasswordFields::Mask);
    notSee->onClick.AddListener(&group, &PasswordFields::Unmask);
    // ShowMarks looks up "DiffImage" in each field, so even a single field that is not compared
    // with another needs this node.
    group.ShowMarks(false);
    return &group;
}

PasswordFields* PasswordFields::Bind(std::initializer_list<Zorvan::InputField*> fields, const Zorvan::Node& buttons) {
    using OstraCommon::UI::FindWidget;
    return Bind(fields, FindWidget<Zorvan::Button>(buttons, "See"), FindWidget<Zorvan::Button>(buttons, "NotSee"));
}

void PasswordFields::SetMasked(bool isMasked) {
    for (Zorvan::InputField* field : fields) {
        if (isMasked)
            Utils::UI::UiUtil::SetInputFieldInvisible(*field);
        else
            Utils::UI::UiUtil::SetInputFieldVisible(*field);
    }
    OstraCommon::UI::SetShown(seeButton, !isMasked);
    OstraCommon::UI::SetShown(notSeeButton, isMasked);
}

void PasswordFields::Clear() {
    for (Zorvan::InputField* field : fields) field->SetText("");
    Mask();
}

void PasswordFields::MarkDifferent() {
    fields.front()->Focus();
    ShowMarks(true);
    // Without this, an older timer would cut the new marks short. If the passwords differ at 0 and
    // again at 1.5 seconds, the marks now stay until 3.5 instead of vanishing at 2.
    marking.Stop();
    // Runs independently of the node, so that the marks also disappear if the form is closed within these two seconds.
    marking = Zorvan::Routines::StartFree(HideMarksLater(this));
}

Zorvan::Routine PasswordFields::HideMarksLater(Zorvan::Ptr<PasswordFields> self) {
    co_await Zorvan::RealSeconds(2);
    if (self) self->ShowMarks(false);
}

void PasswordFields::ShowMarks(bool areShown) {
    for (Zorvan::InputField* field : fields)
        OstraCommon::UI::FindWidget(field->GetNode(), "DiffImage")->SetActive(areShown);
}

} // namespace Quorlimend::Services::Accounts::Sdk::UI
