#pragma once

#include <functional>
#include <map>

#include "framework/timers/CoroutineTask.h"
#include "framework/widgets/Window.h"
#include "game/screens/Screens.h"

namespace Zorvan::Game {

class PercentBar;

/// Covers the screen while the scene changes. It loads nothing itself: its bar slides for a given time, waits for the
/// conditions that were registered, and then calls whoever asked for the slide.
class LoadingWindow : public Runtime::Window {
    ZORVAN_CLASS(LoadingWindow, Runtime::Window)
public:
    static constexpr float enterTitlePercent = 0, enterHomePercent = 0.99f, enterBattlePercent = 0.99f,
                           finishedPercent = 1;

    /// From 0 to 1.
    float GetPercent() const;
    void SetPercent(float value);

    /// Slides the bar of the open window for so many real seconds, beginning at once. A slide that is replaced, or
    /// whose window is closed, never calls its action.
    void StartLoad(float begin, float end, float duration, Zorvan::Callback<> action = {});

    /// At the end of each slide all conditions are asked once a frame, until the one that was added last holds. Gives
    /// the number by which the condition is removed.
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

/// Blocks the screen during a request, and shows that it waits only when the request takes long.
class LagWaitingPanel : public Widget {
    ZORVAN_CLASS(LagWaitingPanel, Widget)
public:
    void OnCreate() override;
    void Show();
    void Hide();

private:
    Ptr<Node> _effectLayout;
    /// Seconds of game time.
    float _displayLagTime = 1;
    CoroutineTask coroutineTask{*this};
};

} // namespace Zorvan::Game
