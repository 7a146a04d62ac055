/*
 * Turns a value and its maximum into a filled share, and draws it with a slider or a moving mask.
 * Both bars keep a PercentInt that changes through SetValue, which redraws at once.
 */
#include "game/screens/PercentBar.h"

#include <cmath>

#include "engine/core/Describe.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "framework/basics/TransformExtention.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(PercentBar) {
    ZORVAN_REQUIRED(slider);
    ZORVAN_OPTIONAL(text, fillArea, fillAreaBackground, fillImage, background, _value);
}
ZORVAN_DESCRIBE(MaskPercentBuildingBar) {
    ZORVAN_REQUIRED(_mask);
    ZORVAN_OPTIONAL(_maskStart, _maskFinish, _value);
}

namespace {

float ShareOfGauge(const PercentInt& gauge) { return gauge.max == 0 ? 0 : gauge.GetCent(); }

PercentInt GaugeOfShare(float share) {
    // Rounding down keeps an unfinished bar below full: 0.999 becomes 99 of 100. NaN and infinity
    // become 0, because converting them to int is undefined.
    return {std::isfinite(share) ? static_cast<int>(std::floor(share * 100)) : 0, 100};
}

} // namespace

PercentInt PercentBarLibrary::ToPercentInt(const Percent& percent) {
    return {RoundToInt(percent.value), RoundToInt(percent.max)};
}

void PercentBar::OnStart() {
    if (!fillAreaBackground || !fillArea) return;
    UiRect& ground = UiRect::Of(*fillAreaBackground);
    // Leaves the same margin on both sides: a fill area 200 wide and an offset of 5 give 190. A
    // width of 0 is skipped.
    if (const float width = UiRect::Of(*fillArea).GetSize().x; width > 0)
        ground.SetSizeDelta({width - 2 * ground.GetAnchoredPosition().x, 0});
}

void PercentBar::Refresh() {
    const float share = GetProgress();
    slider->SetValue(share);
    // A bar hidden by SetSliderVisible must stay hidden, so fillArea is touched only while the
    // background is active.
    if (IsSliderVisible()) Widgets::SetShown(fillArea, share > 0);
    if (text) text->SetText(_value.ToFractionText());
}

void PercentBar::SetValue(const PercentInt& value) {
    _value = value;
    Refresh();
}

float PercentBar::GetProgress() const { return ShareOfGauge(_value); }
void PercentBar::SetProgress(float value) { SetValue(GaugeOfShare(value)); }
float PercentBar::GetDetailProgress() const { return slider->GetValue(); }
// Lasts until the next Refresh, which sets the slider back to the share of _value.
void PercentBar::SetDetailProgress(float value) { slider->SetValue(value); }

bool PercentBar::IsSliderVisible() const { return background && background->GetNode().IsActive(); }

void PercentBar::SetSliderVisible(bool value) {
    Widgets::SetShown(fillArea, value);
    Widgets::SetShown(background, value);
}

Color PercentBar::GetColor() const { return fillImage->color; }
void PercentBar::SetColor(const Color& value) { fillImage->color = value; }
Color PercentBar::GetTextColor() const { return text->color; }
void PercentBar::SetTextColor(const Color& value) { text->color = value; }

void MaskPercentBuildingBar::Refresh() {
    // The clamp stops the mask at _maskFinish for a value such as 120 of 100.
    TransformExtention::SetLocalPosition2D(*_mask, _maskStart + (_maskFinish - _maskStart) * Clamp01(GetProgress()));
}

void MaskPercentBuildingBar::SetValue(const PercentInt& value) {
    _value = value;
    Refresh();
}

float MaskPercentBuildingBar::GetProgress() const { return ShareOfGauge(_value); }
void MaskPercentBuildingBar::SetProgress(float value) { SetValue(GaugeOfShare(value)); }

} // namespace Zorvan::Game
