#include "game/screens/LoadingWindow.h"

#include "engine/core/Describe.h"
#include "engine/scene/Time.h"
#include "engine/ui/AnyLabel.h"
#include "game/screens/PercentBar.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(LoadingWindow) { ZORVAN_REQUIRED(_loadProgress); }

float LoadingWindow::GetPercent() const { return _loadProgress->GetProgress(); }

void LoadingWindow::SetPercent(float value) {
    _loadProgress->SetProgress(value);
    Widgets::ShowText(_loadProgress->text, FormatNumber(value, "P0"));
}

void LoadingWindow::StartLoad(float begin, float end, float duration, Zorvan::Callback<> action) {
    currentPrecent = begin;
    nextPrecent = end;
    nextDelegate = std::move(action);
    slideCoroutine.Stop();
    // Opens the window first, because a routine cannot start on an inactive node.
    Open();
    StartRoutine(slideCoroutine, Slide(duration));
}

Routine LoadingWindow::Slide(float duration) {
    for (float time = 0; time < duration;) {
        time += Time::GetUnscaledDelta();
        SetPercent(Lerp(currentPrecent, nextPrecent, Clamp01(time / duration)));
        co_await NextFrame();
    }
    SetPercent(nextPrecent);
    while (!AskConditions()) co_await NextFrame();
    slideCoroutine.Reset();
    currentPrecent = nextPrecent;
    // Resets nextDelegate before the call, because the callback may call StartLoad again.
    std::exchange(nextDelegate, {})();
}

int LoadingWindow::AddWaitCondition(std::function<bool()> condition) {
    waitConditionDelegate.emplace(++conditionCount, std::move(condition));
    return conditionCount;
}

bool LoadingWindow::AskConditions() const {
    bool holds = true;
    // Iterates over a copy, because a condition may remove itself.
    for (const auto& [number, condition] : std::map(waitConditionDelegate)) holds = condition();
    return holds;
}

} // namespace Zorvan::Game
