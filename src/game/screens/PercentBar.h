#pragma once

#include "framework/basics/PercentInt.h"
#include "game/screens/Screens.h"
#include "tree/base/Percent.h"

namespace Zorvan::Game {

namespace PercentBarLibrary {

/// Both numbers rounded, a half to the even neighbour.
PercentInt ToPercentInt(const Percent& percent);

} // namespace PercentBarLibrary

/// The gauge of health, mana, score and loading: a bar, and if it has one a text such as "75/100". A gauge whose
/// maximum is 0 reads as empty.
class PercentBar : public Widget {
    ZORVAN_CLASS(PercentBar, Widget)
public:
    void OnStart() override;
    void Refresh() override;

    const PercentInt& GetValue() const { return _value; }
    void SetValue(const PercentInt& value);
    void SetValue(float value, float max) { SetValue(PercentBarLibrary::ToPercentInt({value, max})); }
    /// From 0 to 1. Setting it keeps whole percents, rounded down.
    float GetProgress() const;
    void SetProgress(float value);
    /// The bar alone, without the gauge and the text.
    float GetDetailProgress() const;
    void SetDetailProgress(float value);

    bool IsSliderVisible() const;
    void SetSliderVisible(bool value);
    Color GetColor() const;
    void SetColor(const Color& value);
    Color GetTextColor() const;
    void SetTextColor(const Color& value);

    Ptr<AnyLabel> text;

private:
    Ptr<Slider> slider;
    Ptr<Node> fillArea, fillAreaBackground;
    Ptr<Image> fillImage, background;
    PercentInt _value;
};

/// A gauge made of sprites, as turrets carry it: it moves a mask from one place to another.
class MaskPercentBuildingBar : public Component {
    ZORVAN_CLASS(MaskPercentBuildingBar, Component)
public:
    void Refresh();

    void SetValue(const PercentInt& value);
    /// From 0 to 1. Setting it keeps whole percents, rounded down.
    float GetProgress() const;
    void SetProgress(float value);

private:
    Ptr<Node> _mask;
    /// The local places of the mask when the gauge is empty and when it is full.
    Vec2 _maskStart = Vec2(0), _maskFinish = Vec2(0);
    PercentInt _value;
};

} // namespace Zorvan::Game
