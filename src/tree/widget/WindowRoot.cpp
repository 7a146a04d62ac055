/*
 * Connects close buttons to a window and shows or hides the window's chunk. WindowChunk::Construct
 * finds the branch, links itself to it and constructs it; the branch then makes itself the object
 * of its close behavior, which is how a pressed button reaches Close.
 */
#include "tree/widget/WindowRoot.h"

#include "engine/core/Describe.h"
#include "engine/ui/Button.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(WindowRootBranch);
ZORVAN_FIELDS(WindowChunk, window);

void CloseWindowBehavior::BindButton(Button* button) { closeButtonList.push_back(button); }
void CloseWindowBehavior::BindButtons(const std::vector<Ptr<Button>>& buttons) {
    closeButtonList.insert(closeButtonList.end(), buttons.begin(), buttons.end());
}

void CloseWindowBehavior::Construct() {
    SkillLeaf::Construct();
    // The list is read only here, so a button bound later gets no listener.
    for (const Ptr<Button>& button : closeButtonList)
        if (button) button->onClick.AddListener(this, &CloseWindowBehavior::CloseWindow);
}

WindowRootBranch* CloseWindowBehavior::GetWindow() const { return Cast<WindowRootBranch>(GetObject()); }
void CloseWindowBehavior::CloseWindow() {
    if (WindowRootBranch* window = GetWindow()) window->Close();
}

void WindowRootBranch::Construct() {
    WidgetRootBranch::Construct();
    closeWindowBehavior->SetObject(this);
}
void WindowRootBranch::Open(FProbe*) {
    if (thisChunk) thisChunk->SetActive(true);
}
void WindowRootBranch::Close(FProbe*) {
    if (thisChunk) thisChunk->SetActive(false);
}

void WindowChunk::Construct() {
    if (!window) window = Get<WindowRootBranch>();
    if (!window) return;
    // Open and Close do nothing while this is null, so it is set before Construct.
    window->thisChunk = this;
    window->Construct();
}

} // namespace Zorvan::Game
