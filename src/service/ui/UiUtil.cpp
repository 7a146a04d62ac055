/*
 * Finds view templates in the lists that PrefabAdapter resources hold, and forwards requests for
 * loading indicators and dialogs to the classes that implement them. A missing adapter or entry
 * gives null, which InstantiateView passes on to its caller.
 */
#include "service/ui/UiUtil.h"

#include "engine/ui/InputField.h"
#include "service/common/ResourcesHelper.h"
#include "service/ui/PrefabAdapter.h"
#include "service/ui/UILoading.h"

namespace OstraCommon::UI {

Zorvan::Node* UiUtil::GetViewPrefab(const std::string& adapterPath, std::string_view viewName) {
    auto& resources = Quorlimend::Resources::ResourcesHelper::GetInstance();
    // For the folder "Common" this loads "Common/prefab_adapter". The name must match exactly, and
    // the first matching entry wins, so a later duplicate has no effect.
    if (const auto* adapter = resources.Load<PrefabAdapter>(adapterPath + "/prefab_adapter"))
        for (const View2Prefab& entry : adapter->view2Prefabs)
            if (entry.ViewName == viewName) return entry.Prefab;
    return nullptr;
}

void UiUtil::ShowLoadingWindow(Node* parent, float destroyTime) { UILoading::ShowLoadingWindow(parent, destroyTime); }

void UiUtil::HideLoadingWindow(Node* parent) { UILoading::HideLoadingWindow(parent); }

// The type of the actions selects the dialog: plain actions open the small one.
UIWindowDialog* UiUtil::ShowDialogWindow(Node* parent, const std::string& title, const std::string& content,
                                         const Action& onConfirm, const Action& onCancel,
                                         DialogOption hideConfirmOrCancel) {
    return UIWindowDialog::ShowDialog(parent, title, content, onConfirm, onCancel, hideConfirmOrCancel);
}

// Actions paired with a label open the big dialog, which can show text on its buttons.
UIWindowDialog* UiUtil::ShowDialogWindow(Node* parent, const std::string& title, const std::string& content,
                                         const LabeledAction& onConfirm, const LabeledAction& onCancel,
                                         DialogOption hideConfirmOrCancel) {
    return UIWindowDialog::ShowNewDialog(parent, title, content, onConfirm, onCancel, hideConfirmOrCancel);
}

void UiUtil::SetInputFieldPassword(Zorvan::InputField& inputField) { inputField.SetPassword(true); }

void UiUtil::SetInputFieldStandard(Zorvan::InputField& inputField) { inputField.SetPassword(false); }

} // namespace OstraCommon::UI
