#pragma once

#include <string>
#include <vector>

#include "engine/core/Event.h"
#include "engine/ui/Control.h"

namespace Zorvan {

class AnyLabel;

/// Shows one of several options, and opens a list to choose another. The list is a copy of a template, an inactive node
/// below this one; its first button is the template of the entries and stays in the list, hidden, before them.
class DropDown final : public Control, public ClickHandler {
    ZORVAN_CLASS(DropDown, Control)
public:
    Event<int> onValueChanged;
    /// The player has chosen an option, be it the one that was shown already.
    Event<int> onSelected;
    Ptr<Node> listTemplate;

    const std::vector<std::string>& GetOptions() const { return options; }
    void SetOptions(std::vector<std::string> value);
    /// Sets the index of the option that is shown.
    void SetValue(int newValue);
    void SetValueSilently(int newValue);

    void Open();
    void Close();
    bool IsOpen() const { return static_cast<bool>(list); }
    /// Returns the drop-down whose list lies over everything else now, or null.
    static DropDown* GetOpen();

    void OnPointerClick(const PointerEvent&) override;
    void OnEnable() override;
    void OnDisable() override;

private:
    std::vector<std::string> options;
    int value = 0;
    Ptr<AnyLabel> caption; ///< Shows the chosen option.
    static inline Ptr<DropDown> lastOpened;
    /// The open list, and what lies under it to catch taps beside it.
    Ptr<Node> list, ground;

    void MakeGround();
    void MakeEntries();
    void Choose(int index);
};

} // namespace Zorvan
