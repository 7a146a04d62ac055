#include "tree/widget/WindowRoot.h"

#include "engine/core/Describe.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/Button.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(EngineHUDChunk, EngineWidgetBranch, WidgetChildChunk, WindowRootBranch);
void CultureTextWidgetDefine::Describe(RecordBuilder<CultureTextWidgetDefine>& record) {
    record.Field("_textBlock", &CultureTextWidgetDefine::textBlock);
    record.Field("_cultureText", &CultureTextWidgetDefine::cultureText);
}
void CultureLabelDefine::Describe(RecordBuilder<CultureLabelDefine>& record) {
    record.Field("_labels", &CultureLabelDefine::labels);
}
ZORVAN_FIELDS(WidgetRootBranch, cultureLabel);
ZORVAN_FIELDS(WindowChunk, window);

void CultureLabelBehavior::Localize() {
    for (const CultureTextWidgetDefine& label : cultureLabelData->labels)
        if (label.textBlock) label.textBlock->SetText(label.cultureText.GetText());
}

void WidgetRootBranch::Construct() {
    SkillRootBranch::Construct();
    cultureLabelBehavior->cultureLabelData = &cultureLabel;
    cultureLabelBehavior->Localize();
}

void CloseWindowBehavior::BindButton(Button* button) { closeButtonList.push_back(button); }
void CloseWindowBehavior::BindButtons(const std::vector<Ptr<Button>>& buttons) {
    closeButtonList.insert(closeButtonList.end(), buttons.begin(), buttons.end());
}

void CloseWindowBehavior::Construct() {
    SkillLeaf::Construct();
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
WindowChunk* WindowRootBranch::GetWindowChunk() const { return thisChunk; }
void WindowRootBranch::SetWindowChunk(WindowChunk* value) { thisChunk = value; }

void WindowChunk::Construct() {
    if (!window) window = Get<WindowRootBranch>();
    if (!window) return;
    window->SetWindowChunk(this);
    window->Construct();
}

} // namespace Zorvan::Game
