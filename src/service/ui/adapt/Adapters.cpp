/*
 * Copies layout values between the configs and the objects they describe. AdaptBase picks the
 * config for the orientation and calls ApplyConfig and CopyProperty only if the target exists,
 * which is why these methods use GetComponent without a null check. A TransformAdapt can also
 * apply its values in every frame, independent of the manager's calls.
 */
#include "service/ui/adapt/Adapters.h"

#include <cstdlib>

#include "engine/animation/HashName.h"
#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"

namespace Quorlimend::ScreenAdapt {

using namespace Zorvan;

ZORVAN_RECORD(AnimatorConfig, animParams, animName);
ZORVAN_RECORD(CallbackConfig, param, changeCallback);
ZORVAN_RECORD(CameraConfig, orthographicSize);
ZORVAN_RECORD(CanvasConfig, referenceResolution, matchWidthOrHeight);
ZORVAN_RECORD(GridLayoutGroupConfig, padding, cellSize, spacing, startCorner, startAxis, childAlignment, constraint,
              constraintCount);
ZORVAN_RECORD(RectTransformConfig, useIsActive, isActive, anchorMin, anchorMax, sizeDelta, localPosition,
              anchoredPosition, localEulerAngles, localScale, pivot);
ZORVAN_RECORD(ScrollRectConfig, vertical, horizontal);
ZORVAN_RECORD(TransformConfig, updateApply, isActive, localPosition, localEulerAngles, localScale);

// The two configs are members of the AdaptBase template, but ZORVAN_CLASS names AdaptBehaviour as
// the base, so each adapter lists them itself.
ZORVAN_FIELDS(AnimatorAdapt, LandscapeConfig, PortraitConfig);
ZORVAN_FIELDS(CallbackAdapt, LandscapeConfig, PortraitConfig);
ZORVAN_FIELDS(CameraAdapt, LandscapeConfig, PortraitConfig);
ZORVAN_FIELDS(CanvasAdapt, LandscapeConfig, PortraitConfig);
ZORVAN_FIELDS(GridLayoutGroupAdapt, LandscapeConfig, PortraitConfig);
ZORVAN_FIELDS(RectTransformAdapt, LandscapeConfig, PortraitConfig);
ZORVAN_FIELDS(ScrollRectAdapt, LandscapeConfig, PortraitConfig);
ZORVAN_FIELDS(TransformAdapt, LandscapeConfig, PortraitConfig);

namespace {

// Applies one entry such as "float|Speed|0.5", which sets the parameter Speed to 0.5. The type may
// be in upper or lower case, but the name is hashed as written.
void SetAnimatorParameter(Animator& animator, const std::string& entry) {
    std::vector<std::string> parts = Split(entry, '|');
    // Makes sure that three parts exist, so "trigger|Jump" gets an empty value and further parts
    // are dropped. This must come before value is bound, since value refers to an element of
    // parts.
    parts.resize(3);
    const std::string kind = ToLower(parts[0]), &value = parts[2];
    const int parameter = HashName(parts[1]);
    if (kind == "int")
        animator.SetInteger(parameter, std::atoi(value.c_str()));
    else if (kind == "float")
        animator.SetFloat(parameter, std::strtof(value.c_str(), nullptr));
    else if (kind == "bool")
        animator.SetBool(parameter, ToLower(value) == "true");
    else if (kind == "trigger")
        animator.SetTrigger(parameter);
    else
        Zorvan::Log::Error("不支持的类型：", kind);
}

/// Copies the values that TransformConfig and RectTransformConfig have in common.
template<class Config> void CopyPlace(const Node& node, Config& config) {
    config.isActive = node.IsActive();
    config.localPosition = node.GetLocalPosition();
    config.localEulerAngles = ToEuler(node.GetLocalRotation());
    config.localScale = node.GetLocalScale();
}

} // namespace

// Sets the parameters in list order before it plays the state. This class doesn't override
// CopyProperty, so Reset only creates empty configs where none exist.
void AnimatorAdapt::ApplyConfig(const AnimatorConfig& config) {
    for (const std::string& entry : config.animParams) SetAnimatorParameter(*GetComponent(), entry);
    if (!config.animName.empty()) GetComponent()->Play(HashName(config.animName));
}

void CameraAdapt::ApplyConfig(const CameraConfig& config) {
    GetComponent()->orthographicSize = config.orthographicSize;
}

void CameraAdapt::CopyProperty(CameraConfig& config) { config.orthographicSize = GetComponent()->orthographicSize; }

void CanvasAdapt::ApplyConfig(const CanvasConfig& config) {
    GetComponent()->referenceSize = config.referenceResolution;
    // A config without this value passes the absence on to the canvas, rather than keeping the
    // previous value.
    GetComponent()->matchWidthOrHeight = config.matchWidthOrHeight;
}

void CanvasAdapt::CopyProperty(CanvasConfig& config) {
    // The values must stay in the order in which CanvasConfig declares its members. The same holds
    // for the other configs that are filled from a list in braces.
    config = {GetComponent()->referenceSize, GetComponent()->matchWidthOrHeight};
}

// Writes all values, so a member that was never set overwrites the grid with its default, for
// example a cellSize of 100 by 100.
void GridLayoutGroupAdapt::ApplyConfig(const GridLayoutGroupConfig& config) {
    GridLayout& grid = *GetComponent();
    grid.padding = config.padding;
    grid.cellSize = config.cellSize;
    grid.spacing = config.spacing;
    grid.startCorner = config.startCorner;
    grid.startAxis = config.startAxis;
    grid.childAlignment = config.childAlignment;
    grid.constraint = config.constraint;
    grid.constraintCount = config.constraintCount;
}

void GridLayoutGroupAdapt::CopyProperty(GridLayoutGroupConfig& config) {
    const GridLayout& grid = *GetComponent();
    config = {grid.padding,   grid.cellSize,       grid.spacing,    grid.startCorner,
              grid.startAxis, grid.childAlignment, grid.constraint, grid.constraintCount};
}

void RectTransformAdapt::ApplyConfig(const RectTransformConfig& config) {
    UiRect& rect = *GetComponent();
    // Without useIsActive, the node stays shown or hidden as other code left it.
    if (config.useIsActive) GetNode().SetActive(config.isActive);
    rect.SetAnchorMin(config.anchorMin);
    rect.SetAnchorMax(config.anchorMax);
    rect.SetSizeDelta(config.sizeDelta);
    // Drops the third coordinate, which CopyProperty fills with 0.
    rect.SetAnchoredPosition(Vec2(config.anchoredPosition));
    GetNode().SetLocalRotation(FromEuler(config.localEulerAngles));
    GetNode().SetLocalScale(config.localScale);
    rect.SetPivot(config.pivot);
}

// Leaves useIsActive unchanged, so the copied isActive has no effect until that flag is set.
// localPosition is copied too, although ApplyConfig doesn't read it.
void RectTransformAdapt::CopyProperty(RectTransformConfig& config) {
    const UiRect& rect = *GetComponent();
    CopyPlace(GetNode(), config);
    config.anchorMin = rect.GetAnchorMin();
    config.anchorMax = rect.GetAnchorMax();
    config.sizeDelta = rect.GetSizeDelta();
    config.anchoredPosition = Vec3(rect.GetAnchoredPosition(), 0);
    config.pivot = rect.GetPivot();
}

void ScrollRectAdapt::ApplyConfig(const ScrollRectConfig& config) {
    GetComponent()->isVertical = config.vertical;
    GetComponent()->isHorizontal = config.horizontal;
}

void ScrollRectAdapt::CopyProperty(ScrollRectConfig& config) {
    config = {GetComponent()->isVertical, GetComponent()->isHorizontal};
}

void TransformAdapt::ApplyConfig(const TransformConfig& config) {
    Node& node = GetNode();
    // There is no flag like useIsActive here: each call overwrites the active state.
    node.SetActive(config.isActive);
    node.SetLocalPosition(config.localPosition);
    node.SetLocalRotation(FromEuler(config.localEulerAngles));
    node.SetLocalScale(config.localScale);
}

// Doesn't touch updateApply, which belongs to the adapter and has no counterpart in the node.
void TransformAdapt::CopyProperty(TransformConfig& config) { CopyPlace(GetNode(), config); }

void TransformAdapt::OnLateFrame() {
    // GetCurrentConfig reads the screen size anew, so the right set is used even before the
    // manager has reported a turn. Each orientation has its own updateApply, so one can hold the
    // node in place while the other leaves it free.
    if (const auto& config = GetCurrentConfig(); config && config->updateApply) ApplyConfig(*config);
}

} // namespace Quorlimend::ScreenAdapt

namespace Quorlimend::RealName::ScreenAdapt {

// In this namespace the names mean the identity screens' own classes. They add no fields, so they
// are only registered, and their configs come from the shared adapters they derive from.
ZORVAN_REGISTER(AnimatorAdapt, CallbackAdapt, CameraAdapt, CanvasAdapt, GridLayoutGroupAdapt, RectTransformAdapt,
                ScrollRectAdapt, TransformAdapt);

} // namespace Quorlimend::RealName::ScreenAdapt
