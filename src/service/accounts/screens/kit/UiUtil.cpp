#include "service/accounts/screens/kit/UiUtil.h"

#include "engine/core/Text.h"
#include "engine/ui/InputField.h"
#include "service/accounts/screens/kit/AccountServiceAutoDestroy.h"
#include "service/accounts/utils/ResourcesHelper.h"
#include "service/ui/Widgets.h"

namespace Quorlimend::Services::Accounts::Utils::UI {

using OstraCommon::UI::FindLivingChild;

namespace {

constexpr const char* LoadingWindowName = "ui_loading";

} // namespace

Zorvan::Node* UiUtil::InstantiateTemplate(const std::string& name, Node* parent) {
    const Node* original = ResourcesHelper::GetInstance().Load<Node>("AccountSdkPrefabs/" + name);
    if (!original) return nullptr;
    Node& copy = Zorvan::Instantiate(*original, parent);
    copy.name = name;
    return &copy;
}

void UiUtil::ShowLoadingWindow(Node* parent, float destroyTime) {
    if (!parent) return;
    Node* window = FindLivingChild(*parent, LoadingWindowName);
    if (!window) window = InstantiateTemplate(LoadingWindowName, parent);
    if (!window) return;
    auto& timer = GetOrAddComponent<AccountServiceAutoDestroy>(*window);
    timer.CancelDestroy();
    timer.d_time = destroyTime;
    timer.OnTaken();
}

void UiUtil::HideLoadingWindow(Node* parent) {
    if (Node* window = parent ? FindLivingChild(*parent, LoadingWindowName) : nullptr) window->Destroy();
}

void UiUtil::LimitInputFieldLength(InputField& inputField, const std::string& data, std::uint8_t length) {
    inputField.SetText(Zorvan::Utf16Prefix(data, length));
}

} // namespace Quorlimend::Services::Accounts::Utils::UI
