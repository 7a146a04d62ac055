#include "service/privacy/CommonPopWindowView.h"

#include "engine/core/Describe.h"
#include "engine/scene/Scenes.h"
#include "service/common/ConcreteResources.h"
#include "service/ui/Widgets.h"

namespace Quorlimend::Privacy {

using OstraCommon::UI::FindWidget;
using Zorvan::AnyLabel;
using Zorvan::Button;

ZORVAN_REGISTER(CommonPopWindowView);

void CommonPopWindowView::Init(const std::string& title, const std::string& content, const std::string& confirmLabel,
                               const std::string& cancelLabel, PopWindowType popWindowType, Action onConfirm,
                               Action onCancel) {
    SetTitle(title);
    SetContent(content);
    SetButton(confirmLabel, cancelLabel);
    m_oncConfirmClick = std::move(onConfirm);
    m_onCancelClick = std::move(onCancel);
    type = popWindowType;
}

void CommonPopWindowView::SetButton(const std::string& confirmLabel, const std::string& cancelLabel) {
    FindWidget<AnyLabel>(confirmButton->GetNode(), "Text")->SetText(confirmLabel);
    FindWidget<AnyLabel>(cancelButton->GetNode(), "Text")->SetText(cancelLabel);
}

void CommonPopWindowView::OnCreate() {
    titleText = FindWidget<AnyLabel>(GetNode(), "view/title");
    contentText = FindWidget<AnyLabel>(GetNode(), "view/content");
    confirmButton = FindWidget<Button>(GetNode(), "view/Panel/btn_confirm");
    cancelButton = FindWidget<Button>(GetNode(), "view/Panel/btn_cancel");
    confirmButton->onClick.AddListener([this] { Answer(m_oncConfirmClick); });
    cancelButton->onClick.AddListener([this] { Answer(m_onCancelClick); });
}

void CommonPopWindowView::OnStart() {
    if (type != PopWindowType::SingleOption) return;
    cancelButton->GetNode().SetActive(false);
    confirmButton->isBack = true;
}

void CommonPopWindowView::Answer(const Action& callback) {
    GetNode().Destroy();
    if (callback) callback();
}

void CommonUIUtils::ShowWindowOneButton(const std::string& title, const std::string& content,
                                        const std::string& confirmLabel, Action callback) {
    if (const CommonPopWindowView* prefab = GetPrefab())
        Zorvan::Instantiate(*prefab).Init(title, content, confirmLabel, "", PopWindowType::SingleOption,
                                          std::move(callback), nullptr);
}

void CommonUIUtils::ShowWindowTwoButton(const std::string& title, const std::string& content,
                                        const std::string& confirmLabel, const std::string& cancelLabel,
                                        Action onConfirm, Action onCancel) {
    if (const CommonPopWindowView* prefab = GetPrefab())
        Zorvan::Instantiate(*prefab).Init(title, content, confirmLabel, cancelLabel, PopWindowType::DoubleOption,
                                          std::move(onConfirm), std::move(onCancel));
}

CommonPopWindowView* CommonUIUtils::GetPrefab() {
    return OstraCommon::Wrapper::ConcreteResources().Load<CommonPopWindowView>(PREFAB_PATH);
}

} // namespace Quorlimend::Privacy
