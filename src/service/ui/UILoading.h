#pragma once

#include <vector>

#include "engine/content/Assets.h"
#include "service/ui/BaseUIView.h"
#include "service/ui/SimpleAnimator.h"

namespace OstraCommon::UI {

/// The sprites of the animated loading indicator.
class LoadingSprites final : public Zorvan::Asset {
    ZORVAN_CLASS(LoadingSprites, Zorvan::Asset)
public:
    std::vector<Zorvan::Ptr<Zorvan::Sprite>> loadingSprites;
};

/// Covers the screen with a loading indicator while a request runs. Each parent node has at most one indicator.
///
/// The indicator disappears after some seconds of game time. Callers must still call HideLoadingWindow, since game time
/// may stand still.
class UILoading final : public BaseUIView {
    ZORVAN_CLASS(UILoading, BaseUIView)
public:
    /// Shows the parent's loading indicator for destroyTime seconds of game time. Does nothing if the parent is null.
    static void ShowLoadingWindow(Zorvan::Node* parent, float destroyTime);
    static void HideLoadingWindow(Zorvan::Node* parent);

    void InitView() override;
    /// The first argument is a float: the seconds until the indicator disappears.
    void ShowView(const ViewArguments& objects = {}) override;
    void HideView(const ViewArguments& objects = {}) override;

private:
    Zorvan::Ptr<SimpleAnimator> _simpleAnimator;
    Zorvan::RoutineHandle delayedDestroy;

    Zorvan::Routine HideAfter(float seconds);
};

} // namespace OstraCommon::UI
