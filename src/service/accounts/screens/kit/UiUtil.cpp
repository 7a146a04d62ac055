#include "service/accounts/screens/kit/UiUtil.h"

#include "engine/core/Text.h"
#include "engine/ui/InputField.h"
#include "service/accounts/screens/kit/AccountServiceAutoDestroy.h"
#include "service/accounts/utils/ResourcesHelper.h"

namespace Quorlimend::Services::Accounts::Utils::UI {

namespace {

constexpr const char* LoadingWindowName = "ui_loading";

/// A window that was hidden in this frame is still among the children, but does not count.
Zorvan::Node* FindLoadingWindow(const Zorvan::Node& parent) {
    for (Zorvan::Node* child : parent.GetChildren())
        if (child->GetName() == LoadingWindowName && !child->IsDoomed()) return child;
    return nullptr;
}

} // namespace

Zorvan::Node* UiUtil::InstantiateTemplate(const std::string& name, Node* parent) {
    const Node* original = ResourcesHelper::GetInstance().Load<Node>("AccountSdkPrefabs/" + name);
    if (!original) return nullptr;
    Node& copy = Zorvan::Instantiate(*original, parent);
    copy.SetName(name);
    return &copy;
}

void UiUtil::ShowLoadingWindow(Node* parent, float destroyTime) {
    if (!parent) return;
    Node* window = FindLoadingWindow(*parent);
    if (!window) window = InstantiateTemplate(LoadingWindowName, parent);
    if (!window) return;
    auto& timer = GetOrAddComponent<AccountServiceAutoDestroy>(*window);
    timer.CancelDestroy();
    timer.d_time = destroyTime;
    timer.OnTaken();
}

void UiUtil::HideLoadingWindow(Node* parent) {
    if (Node* window = parent ? FindLoadingWindow(*parent) : nullptr) window->Destroy();
}

void UiUtil::LimitInputFieldLength(InputField& inputField, const std::string& data, std::uint8_t length) {
    inputField.SetText(Zorvan::Utf16Prefix(data, length));
}

} // namespace Quorlimend::Services::Accounts::Utils::UI
