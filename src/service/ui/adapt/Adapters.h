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

// Components that give other components different values in landscape and in portrait orientation. No content of the
// game uses them. Two namespaces have the same names, so content must write them in full, for example:
// "Quorlimend::ScreenAdapt::CameraAdapt": {"PortraitConfig": {"orthographicSize": 9}}

namespace Quorlimend::ScreenAdapt {

/// What an AnimatorAdapt does to its animator in one orientation of the screen.
struct AnimatorConfig {
    /// The parameters to set, each as type, name and value: "float|Speed|0.5". The types are int, float, bool and
    /// trigger.
    std::vector<std::string> animParams;
    /// The name of the animation state to play, or empty for none.
    std::string animName;
    static void Describe(Zorvan::RecordBuilder<AnimatorConfig>& record);
};

/// Sets an animator's parameters and plays a state when the screen turns.
class AnimatorAdapt : public AdaptBase<AnimatorConfig, Zorvan::Animator> {
    ZORVAN_CLASS(AnimatorAdapt, AdaptBehaviour)
public:
    void ApplyConfig(const AnimatorConfig& config) override;
};

using OstraEventString = Zorvan::Event<const std::string&>;

/// The event that a CallbackAdapt raises in one orientation of the screen, and its argument.
struct CallbackConfig {
    std::string param;
    OstraEventString changeCallback;
    static void Describe(Zorvan::RecordBuilder<CallbackConfig>& record);
};

/// Raises an event when the screen turns. Use this for changes that no other adapter can make.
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

/// Sets the size of a camera's view when the screen turns.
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

/// Sets the reference resolution of a canvas when the screen turns.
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

/// Sets the layout of a grid when the screen turns.
class GridLayoutGroupAdapt : public AdaptBase<GridLayoutGroupConfig, Zorvan::GridLayout> {
    ZORVAN_CLASS(GridLayoutGroupAdapt, AdaptBehaviour)
public:
    void ApplyConfig(const GridLayoutGroupConfig& config) override;
    void CopyProperty(GridLayoutGroupConfig& config) override;
};

/// Holds the position that a RectTransformAdapt gives its UI element in one orientation of the screen.
struct RectTransformConfig {
    /// isActive is applied to the node only if useIsActive is true.
    bool useIsActive = false, isActive = true;
    Zorvan::Vec2 anchorMin{0.5f, 0.5f}, anchorMax{0.5f, 0.5f}, sizeDelta{100, 100};
    /// localPosition has no effect. anchoredPosition sets the position of the element.
    Zorvan::Vec3 localPosition{0, 0, 0}, anchoredPosition{0, 0, 0};
    Zorvan::Vec3 localEulerAngles{0, 0, 0}, localScale{1, 1, 1};
    Zorvan::Vec2 pivot{0.5f, 0.5f};
    static void Describe(Zorvan::RecordBuilder<RectTransformConfig>& record);
};

/// Sets the position, size and scale of a UI element when the screen turns.
class RectTransformAdapt : public AdaptBase<RectTransformConfig, Zorvan::UiRect> {
    ZORVAN_CLASS(RectTransformAdapt, AdaptBehaviour)
public:
    void ApplyConfig(const RectTransformConfig& config) override;
    void CopyProperty(RectTransformConfig& config) override;
};

/// Says in which directions a list can scroll in one orientation of the screen. Used by ScrollRectAdapt.
struct ScrollRectConfig {
    bool vertical = true, horizontal = true;
    static void Describe(Zorvan::RecordBuilder<ScrollRectConfig>& record);
};

/// Sets the directions in which a list scrolls when the screen turns.
class ScrollRectAdapt : public AdaptBase<ScrollRectConfig, Zorvan::ScrollView> {
    ZORVAN_CLASS(ScrollRectAdapt, AdaptBehaviour)
public:
    void ApplyConfig(const ScrollRectConfig& config) override;
    void CopyProperty(ScrollRectConfig& config) override;
};

/// Holds the position that a TransformAdapt gives its node in one orientation of the screen.
struct TransformConfig {
    /// If true, the values are applied in every frame, so that nothing else can move the node.
    bool updateApply = false;
    bool isActive = true;
    Zorvan::Vec3 localPosition{0, 0, 0}, localEulerAngles{0, 0, 0}, localScale{1, 1, 1};
    static void Describe(Zorvan::RecordBuilder<TransformConfig>& record);
};

/// Sets the position, rotation and scale of a node when the screen turns. For UI elements, use RectTransformAdapt.
class TransformAdapt : public AdaptBase<TransformConfig, Zorvan::Node> {
    ZORVAN_CLASS(TransformAdapt, AdaptBehaviour)
public:
    void ApplyConfig(const TransformConfig& config) override;
    void CopyProperty(TransformConfig& config) override;
    void OnLateFrame() override;
};

} // namespace Quorlimend::ScreenAdapt

/// Adapters for the identity screens. They work like the adapters in Quorlimend::ScreenAdapt, but the AdaptManager of
/// the identity screens calls them.
namespace Quorlimend::RealName::ScreenAdapt {

/// Makes an adapter use the AdaptManager of the identity screens.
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
