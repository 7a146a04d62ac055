#pragma once

#include <string>
#include <vector>

#include "engine/core/Event.h"
#include "engine/ui/Control.h"

namespace Zorvan {

class AnyLabel;

/// Shows one of several options. A click opens a list of all options. The list is a copy of `listTemplate`, an inactive
/// descendant of this node. The first button in the list is copied for each option, and stays hidden itself.
class DropDown final : public Control, public ClickHandler {
    ZORVAN_CLASS(DropDown, Control)
public:
    Event<int> onValueChanged;
    /// Raised when the player has chosen an option, even if that option was already chosen before.
    Event<int> onSelected;
    Ptr<Node> listTemplate;

    const std::vector<std::string>& GetOptions() const { return options; }
    void SetOptions(std::vector<std::string> value);
    /// Returns the index of the option that is shown.
    int GetValue() const { return value; }
    void SetValue(int newValue);
    void SetValueSilently(int newValue);

    /// Opens the list, unless there are no options.
    void Open();
    void Close();
    bool IsOpen() const { return static_cast<bool>(list); }
    /// Returns the drop-down whose list is open, or null if none is.
    static DropDown* GetOpen();

    void OnPointerClick(const PointerEvent&) override;
    void OnEnable() override;
    void OnDisable() override;

private:
    std::vector<std::string> options;
    int value = 0;
    Ptr<AnyLabel> caption; ///< The label that shows the chosen option.
    static inline Ptr<DropDown> lastOpened;
    /// `list` is the open list. `ground` is an invisible element behind the list. A click on this element closes the
    /// list. Both are null while the list is closed.
    Ptr<Node> list, ground;

    void MakeGround();
    void MakeEntries();
    void Choose(int index);
};

} // namespace Zorvan
