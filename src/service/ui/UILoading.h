#pragma once

#include <vector>

#include "engine/content/Assets.h"
#include "service/ui/BaseUIView.h"
#include "service/ui/SimpleAnimator.h"

namespace OstraCommon::UI {

/// The frames of the loading indicator.
class LoadingSprites final : public Zorvan::Asset {
    ZORVAN_CLASS(LoadingSprites, Zorvan::Asset)
public:
    std::vector<Zorvan::Ptr<Zorvan::Sprite>> loadingSprites;
};

/// Covers the screen while a request runs. A parent has at most one. It goes by itself after a while of game time,
/// which may stand still, so whoever shows it also hides it.
class UILoading final : public BaseUIView {
    ZORVAN_CLASS(UILoading, BaseUIView)
public:
    /// Shows the parent's indicator for so many seconds from now. Without a parent nothing is shown.
    static void ShowLoadingWindow(Zorvan::Node* parent, float destroyTime);
    static void HideLoadingWindow(Zorvan::Node* parent);

    void InitView() override;
    /// The first argument is a float: the seconds until the indicator goes.
    void ShowView(const ViewArguments& objects = {}) override;
    void HideView(const ViewArguments& objects = {}) override;

private:
    Zorvan::Ptr<SimpleAnimator> _simpleAnimator;
    Zorvan::RoutineHandle delayedDestroy;

    Zorvan::Routine HideAfter(float seconds);
};

} // namespace OstraCommon::UI
