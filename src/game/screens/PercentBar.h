#pragma once

#include "framework/basics/PercentInt.h"
#include "game/screens/Screens.h"
#include "tree/base/Percent.h"

namespace Zorvan::Game {

namespace PercentBarLibrary {

/// Rounds both numbers, a half to the even neighbor. A value above 0 becomes at least 1, since 0 means that nothing is
/// left: who still lives has some health to show.
PercentInt ToPercentInt(const Percent& percent);

} // namespace PercentBarLibrary

/// Shows a value and its maximum as a bar, such as health, mana or the progress of loading, and with a text such as
/// "75/100" if it has a label. With a maximum of 0 the bar is empty.
class PercentBar : public Widget {
    ZORVAN_CLASS(PercentBar, Widget)
public:
    Ptr<AnyLabel> text;

    void OnStart() override;
    void Refresh() override;

    const PercentInt& GetValue() const { return _value; }
    void SetValue(const PercentInt& value);
    void SetValue(float value, float max) { SetValue(PercentBarLibrary::ToPercentInt({value, max})); }
    /// These take a share from 0 to 1. Setting one keeps whole percents, rounded down.
    float GetProgress() const;
    void SetProgress(float value);
    /// These reach only the bar itself, and leave the value and its text as they are.
    float GetDetailProgress() const;
    void SetDetailProgress(float value);

    bool IsSliderVisible() const;
    void SetSliderVisible(bool value);
    Color GetColor() const;
    void SetColor(const Color& value);
    Color GetTextColor() const;
    void SetTextColor(const Color& value);

private:
    Ptr<Slider> slider;
    Ptr<Node> fillArea, fillAreaBackground;
    Ptr<Image> fillImage, background;
    PercentInt _value;
};

/// Shows a value and its maximum by moving a mask over a sprite. Turrets carry such a bar.
class MaskPercentBuildingBar : public Component {
    ZORVAN_CLASS(MaskPercentBuildingBar, Component)
public:
    void Refresh();

    void SetValue(const PercentInt& value);
    /// These take a share from 0 to 1. Setting one keeps whole percents, rounded down.
    float GetProgress() const;
    void SetProgress(float value);

private:
    Ptr<Node> _mask;
    Vec2 _maskStart = Vec2(0), _maskFinish = Vec2(0); ///< Where the mask is when the bar is empty, and when it is full.
    PercentInt _value;
};

} // namespace Zorvan::Game
