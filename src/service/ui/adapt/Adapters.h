#pragma once

#include <string>
#include <vector>

#include "engine/animation/Animator.h"
#include "engine/core/Event.h"
#include "engine/render/Camera.h"
#include "engine/ui/CanvasScaler.h"
#include "engine/ui/GridLayout.h"
#include "engine/ui/ScrollView.h"
#include "service/ui/adapt/AdaptBase.h"

// One adapter for each kind of component that a screen lays out twice. Two namespaces have the same names, so content
// writes them in full:
//
//     "Quorlimend::ScreenAdapt::CameraAdapt": {"PortraitConfig": {"orthographicSize": 9}}

namespace Quorlimend::ScreenAdapt {

/// Holds what an AnimatorAdapt does to its animator in one orientation of the screen.
struct AnimatorConfig {
    /// Each entry is a kind, a name and a value: "float|Speed|0.5". The kinds are int, float, bool and trigger.
    std::vector<std::string> animParams;
    /// The state to play; empty for none.
    std::string animName;
    static void Describe(Zorvan::RecordBuilder<AnimatorConfig>& record);
};

/// Sets an animator's parameters and plays a state.
class AnimatorAdapt : public AdaptBase<AnimatorConfig, Zorvan::Animator> {
    ZORVAN_CLASS(AnimatorAdapt, AdaptBehaviour)
public:
    void ApplyConfig(const AnimatorConfig& config) override;
};

using OstraEventString = Zorvan::Event<const std::string&>;

/// Holds the event that a CallbackAdapt raises in one orientation of the screen, and its argument.
struct CallbackConfig {
    std::string param;
    OstraEventString changeCallback;
    static void Describe(Zorvan::RecordBuilder<CallbackConfig>& record);
};

/// Raises an event, for whatever the other adapters cannot do.
class CallbackAdapt : public AdaptBase<CallbackConfig, Zorvan::Component> {
    ZORVAN_CLASS(CallbackAdapt, AdaptBehaviour)
public:
    void ApplyConfig(const CallbackConfig& config) override { config.changeCallback.Invoke(config.param); }
};

/// Holds the values that a CameraAdapt gives its camera in one orientation of the screen.
struct CameraConfig {
    float orthographicSize = 5;
    static void Describe(Zorvan::RecordBuilder<CameraConfig>& record);
};

/// Sets how much a camera sees.
class CameraAdapt : public AdaptBase<CameraConfig, Zorvan::Camera> {
    ZORVAN_CLASS(CameraAdapt, AdaptBehaviour)
public:
    void ApplyConfig(const CameraConfig& config) override;
    void CopyProperty(CameraConfig& config) override;
};

/// Holds the values that a CanvasAdapt gives its canvas in one orientation of the screen.
struct CanvasConfig {
    Zorvan::Vec2 referenceResolution{1280, 720};
    std::optional<float> matchWidthOrHeight;
    static void Describe(Zorvan::RecordBuilder<CanvasConfig>& record);
};

/// Sets the size that a canvas is laid out for.
class CanvasAdapt : public AdaptBase<CanvasConfig, Zorvan::CanvasScaler> {
    ZORVAN_CLASS(CanvasAdapt, AdaptBehaviour)
public:
    void ApplyConfig(const CanvasConfig& config) override;
    void CopyProperty(CanvasConfig& config) override;
};

/// Holds the values that a GridLayoutGroupAdapt gives its grid in one orientation of the screen.
struct GridLayoutGroupConfig {
    Zorvan::Padding padding;
    Zorvan::Vec2 cellSize{100, 100}, spacing{0, 0};
    Zorvan::Corner startCorner = Zorvan::Corner::UpperLeft;
    Zorvan::Axis startAxis = Zorvan::Axis::Horizontal;
    Zorvan::Alignment childAlignment = Zorvan::Alignment::TopLeft;
    Zorvan::GridConstraint constraint = Zorvan::GridConstraint::Flexible;
    int constraintCount = 2;
    static void Describe(Zorvan::RecordBuilder<GridLayoutGroupConfig>& record);
};

/// Sets the cells of a grid.
class GridLayoutGroupAdapt : public AdaptBase<GridLayoutGroupConfig, Zorvan::GridLayout> {
    ZORVAN_CLASS(GridLayoutGroupAdapt, AdaptBehaviour)
public:
    void ApplyConfig(const GridLayoutGroupConfig& config) override;
    void CopyProperty(GridLayoutGroupConfig& config) override;
};

/// Holds the place that a RectTransformAdapt gives its element in one orientation of the screen.
struct RectTransformConfig {
    /// The node is switched on or off only with useIsActive.
    bool useIsActive = false, isActive = true;
    Zorvan::Vec2 anchorMin{0.5f, 0.5f}, anchorMax{0.5f, 0.5f}, sizeDelta{100, 100};
    /// The local position is only noted; the anchored one places the node.
    Zorvan::Vec3 localPosition{0, 0, 0}, anchoredPosition{0, 0, 0};
    Zorvan::Vec3 localEulerAngles{0, 0, 0}, localScale{1, 1, 1};
    Zorvan::Vec2 pivot{0.5f, 0.5f};
    static void Describe(Zorvan::RecordBuilder<RectTransformConfig>& record);
};

/// Places an element of a screen.
class RectTransformAdapt : public AdaptBase<RectTransformConfig, Zorvan::UiRect> {
    ZORVAN_CLASS(RectTransformAdapt, AdaptBehaviour)
public:
    void ApplyConfig(const RectTransformConfig& config) override;
    void CopyProperty(RectTransformConfig& config) override;
};

/// Holds the directions in which the list of a ScrollRectAdapt scrolls in one orientation of the screen.
struct ScrollRectConfig {
    bool vertical = true, horizontal = true;
    static void Describe(Zorvan::RecordBuilder<ScrollRectConfig>& record);
};

/// Sets the directions in which a list scrolls.
class ScrollRectAdapt : public AdaptBase<ScrollRectConfig, Zorvan::ScrollView> {
    ZORVAN_CLASS(ScrollRectAdapt, AdaptBehaviour)
public:
    void ApplyConfig(const ScrollRectConfig& config) override;
    void CopyProperty(ScrollRectConfig& config) override;
};

/// Holds the place that a TransformAdapt gives its node in one orientation of the screen.
struct TransformConfig {
    /// Applies the values in every frame, so that nothing else can move the node.
    bool updateApply = false;
    bool isActive = true;
    Zorvan::Vec3 localPosition{0, 0, 0}, localEulerAngles{0, 0, 0}, localScale{1, 1, 1};
    static void Describe(Zorvan::RecordBuilder<TransformConfig>& record);
};

/// Places a node that has no rectangle.
class TransformAdapt : public AdaptBase<TransformConfig, Zorvan::Node> {
    ZORVAN_CLASS(TransformAdapt, AdaptBehaviour)
public:
    void ApplyConfig(const TransformConfig& config) override;
    void CopyProperty(TransformConfig& config) override;
    void OnLateFrame() override;
};

} // namespace Quorlimend::ScreenAdapt

/// The identity screens have these adapters too, but register them with a manager of their own.
namespace Quorlimend::RealName::ScreenAdapt {

/// Turns an adapter into one that obeys the manager of the identity screens.
template<class Adapter> class WithOwnManager : public Adapter {
protected:
    AdaptManager* FindManager() const override { return AdaptManager::Instance; }
};

#define ZORVAN_REAL_NAME_ADAPTER(Name)                                        \
    class Name final : public WithOwnManager<Quorlimend::ScreenAdapt::Name> { \
        ZORVAN_CLASS(Name, Quorlimend::ScreenAdapt::Name)                     \
    }

ZORVAN_REAL_NAME_ADAPTER(AnimatorAdapt);
ZORVAN_REAL_NAME_ADAPTER(CallbackAdapt);
ZORVAN_REAL_NAME_ADAPTER(CameraAdapt);
ZORVAN_REAL_NAME_ADAPTER(CanvasAdapt);
ZORVAN_REAL_NAME_ADAPTER(GridLayoutGroupAdapt);
ZORVAN_REAL_NAME_ADAPTER(RectTransformAdapt);
ZORVAN_REAL_NAME_ADAPTER(ScrollRectAdapt);
ZORVAN_REAL_NAME_ADAPTER(TransformAdapt);

#undef ZORVAN_REAL_NAME_ADAPTER

} // namespace Quorlimend::RealName::ScreenAdapt
