#pragma once

#include <functional>
#include <map>
#include <vector>

#include "framework/texts/CultureText.h"
#include "framework/widgets/Window.h"
#include "game/screens/Screens.h"

namespace Zorvan::Game {

class PercentBar;

/// Covers the screen while the scene changes. It loads nothing itself: its bar slides for a given time, waits for the
/// conditions that were added, and then runs a callback.
class LoadingWindow : public Runtime::Window {
    ZORVAN_CLASS(LoadingWindow, Runtime::Window)
public:
    static constexpr float enterTitlePercent = 0, enterHomePercent = 0.99f, enterBattlePercent = 0.99f,
                           finishedPercent = 1;

    /// These take a share from 0 to 1.
    float GetPercent() const;
    void SetPercent(float value);

    /// Slides the bar of the open window from one share to another, in seconds of real time. The callback does not run
    /// if another slide begins or the window is closed before the end.
    void StartLoad(float begin, float end, float duration, Zorvan::Callback<> action = {});

    /// Adds a condition for which each slide waits at its end. Only the result of the condition that was added last
    /// counts, but all of them are called in each frame. Returns the number that RemoveWaitCondition takes.
    int AddWaitCondition(std::function<bool()> condition);
    void RemoveWaitCondition(int number) { waitConditionDelegate.erase(number); }

    void OnEnable() override { ShowTip(); }

private:
    Ptr<PercentBar> _loadProgress;
    Ptr<AnyLabel> _tip;
    std::vector<Runtime::CultureText> _tips;
    /// Chooses the tip. Two scenes show the same one while the player goes from the first to the second.
    static inline std::size_t tipNumber = 0;
    RoutineHandle slideCoroutine;
    std::map<int, std::function<bool()>> waitConditionDelegate;
    int conditionCount = 0;
    float currentPrecent = 0, nextPrecent = 0;
    Zorvan::Callback<> nextDelegate;

    void ShowTip();
    Routine Slide(float duration);
    bool AskConditions() const;
};

} // namespace Zorvan::Game
