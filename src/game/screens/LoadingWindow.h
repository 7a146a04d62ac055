#pragma once

#include <functional>
#include <map>

#include "framework/widgets/Window.h"
#include "game/screens/Screens.h"

namespace Zorvan::Game {

class PercentBar;

/// Covers the screen while another scene is loaded. It loads nothing itself: its bar moves for a given time, then the
/// window waits until the condition that was added last is true, and then calls a callback.
class LoadingWindow : public Runtime::Window {
    ZORVAN_CLASS(LoadingWindow, Runtime::Window)
public:
    static constexpr float enterTitlePercent = 0, enterHomePercent = 0.99f, enterBattlePercent = 0.99f,
                           finishedPercent = 1;

    /// Returns the filled fraction of the bar, from 0 to 1.
    float GetPercent() const;
    void SetPercent(float value);

    /// Moves the bar from one fraction to another. `duration` is in seconds of real time. Calls `action` at the end,
    /// unless StartLoad was called again or the window was closed before.
    void StartLoad(float begin, float end, float duration, Zorvan::Callback<> action = {});

    /// Adds a condition. After each movement of the bar, the window waits until the condition returns true. If there
    /// are several conditions, all are called every frame, but only the result of the last condition counts. Returns
    /// the number that RemoveWaitCondition needs.
    int AddWaitCondition(std::function<bool()> condition);
    void RemoveWaitCondition(int number) { waitConditionDelegate.erase(number); }

private:
    Ptr<PercentBar> _loadProgress;
    RoutineHandle slideCoroutine;
    std::map<int, std::function<bool()>> waitConditionDelegate;
    int conditionCount = 0;
    float currentPrecent = 0, nextPrecent = 0;
    Zorvan::Callback<> nextDelegate;

    Routine Slide(float duration);
    bool AskConditions() const;
};

} // namespace Zorvan::Game
