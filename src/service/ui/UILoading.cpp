#include "service/ui/UILoading.h"

#include "engine/core/Describe.h"
#include "engine/render/Sprite.h"
#include "service/common/ResourcesHelper.h"
#include "service/ui/UiUtil.h"
#include "service/ui/Widgets.h"

namespace OstraCommon::UI {

using namespace Zorvan;

ZORVAN_FIELDS(LoadingSprites, loadingSprites);
ZORVAN_REGISTER(UILoading);

void UILoading::ShowLoadingWindow(Node* parent, float destroyTime) {
    if (!parent) return;
    if (auto* loading = UiUtil::GetCommonView<UILoading>(*parent)) loading->ShowView({destroyTime});
}

void UILoading::HideLoadingWindow(Node* parent) {
    const Node* node = parent ? FindLivingChild(*parent, "UILoading") : nullptr;
    if (auto* loading = node ? node->Get<UILoading>() : nullptr) loading->HideView();
}

void UILoading::InitView() {
    _simpleAnimator = &UiUtil::GetOrAddComponent<SimpleAnimator>(GetNode());
    auto& resources = Quorlimend::Resources::ResourcesHelper::GetInstance();
    if (const auto* frames = resources.Load<LoadingSprites>("Common/loading_sprites"))
        _simpleAnimator->sprites = frames->loadingSprites;
    _simpleAnimator->image = FindWidget<Image>(GetNode(), "Image");
    _simpleAnimator->isRepeat = true;
    _simpleAnimator->interval = 0.1f;
    _simpleAnimator->RunAnim();
    BaseUIView::InitView();
}

void UILoading::ShowView(const ViewArguments& objects) {
    constexpr float UsualSeconds = 3;
    delayedDestroy.Stop();
    StartRoutine(delayedDestroy, HideAfter(FindArgument<float>(objects, 0).value_or(UsualSeconds)));
}

Routine UILoading::HideAfter(float seconds) {
    co_await Seconds(seconds);
    HideView();
}

void UILoading::HideView(const ViewArguments& objects) {
    BaseUIView::HideView(objects);
    GetNode().Destroy();
}

} // namespace OstraCommon::UI
