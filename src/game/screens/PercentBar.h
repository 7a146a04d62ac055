#pragma once

#include <algorithm>

#include "framework/basics/PercentInt.h"
#include "game/screens/Screens.h"
#include "tree/base/Percent.h"

namespace Zorvan::Game {

namespace PercentBarLibrary {

/// Rounds both numbers to integers. A number exactly between two integers is rounded to the even one: 2.5 to 2, and 3.5
/// to 4.
PercentInt ToPercentInt(const Percent& percent);

} // namespace PercentBarLibrary

/// Shows a value and its maximum as a bar, for example health or the progress of loading. If the bar has a label, also
/// shows them as text, such as "75/100". If the maximum is 0, the bar is empty.
class PercentBar : public Widget {
    ZORVAN_CLASS(PercentBar, Widget)
public:
    Ptr<AnyLabel> text;

    void OnStart() override;
    void Refresh() override;

    const PercentInt& GetValue() const { return _value; }
    void SetValue(const PercentInt& value);
    void SetValue(float value, float max) { SetValue(PercentBarLibrary::ToPercentInt({value, max})); }
    /// Shows the health of a role. Any health above 0 is shown as at least 1.
    void SetHealth(float health, float max) { SetValue(health > 0 ? std::max(health, 1.0f) : 0, max); }
    /// Returns the filled fraction of the bar, from 0 to 1. SetProgress rounds the fraction down to whole percents.
    float GetProgress() const;
    void SetProgress(float value);
    /// Returns the fraction of the bar that is drawn as filled. SetDetailProgress changes only the drawing, but not the
    /// value and its text.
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

/// A bar that shows a value and its maximum by moving a mask over a sprite. It is used for turrets.
class MaskPercentBuildingBar : public Component {
    ZORVAN_CLASS(MaskPercentBuildingBar, Component)
public:
    void Refresh();

    void SetValue(const PercentInt& value);
    /// Returns the filled fraction of the bar, from 0 to 1. SetProgress rounds the fraction down to whole percents.
    float GetProgress() const;
    void SetProgress(float value);

private:
    Ptr<Node> _mask;
    /// The positions of the mask when the bar is empty and when it is full.
    Vec2 _maskStart = Vec2(0), _maskFinish = Vec2(0);
    PercentInt _value;
};

} // namespace Zorvan::Game
