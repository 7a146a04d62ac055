#pragma once

#include <optional>

#include "framework/animation/CurveSource.h"
#include "framework/movement/CameraMovement.h"
#include "framework/timers/CoroutineTask.h"
#include "game/spells/CommonAffectBuilder.h"
#include "tree/spell/Effect.h"

namespace Zorvan::Game {

class RoleSlotAsset;

/// How the camera travels to something and back, for example to a chest that opens.
class FCameraLookEffectData : public PlainObject {
    ZORVAN_CLASS(FCameraLookEffectData, PlainObject)
public:
    /// How the camera accelerates and slows down on its way.
    Ptr<CurveSource> curve;
    /// Seconds of real time that the camera takes for its way.
    float duration = 0;
    /// Seconds before the end of the way at which the finish hook plays.
    float stay = 0;
    /// Half the height, in units, of what the player sees at the target. With 0 the zoom stays as it is.
    float zoom = 0;
    /// The part of the target at which the camera looks.
    Ptr<RoleSlotAsset> targetSlot;
    Vec3 targetOffset = Vec3(0);
    /// The finish hook. It plays for the look at a death, but not for one that another hook asks for.
    FFlipbookProcedureSourceData* onFinish;

    FCameraLookEffectData();
};

/// Holds a look that hooks can ask of the player's camera.
class CameraLookEffectSourceBranch : public EffectSourceBranch {
    ZORVAN_CLASS(CameraLookEffectSourceBranch, EffectSourceBranch)
public:
    FCameraLookEffectData* GetCameraLook() const { return cameraLook; }

private:
    FCameraLookEffectData* cameraLook = New<FCameraLookEffectData>();
};

/// What content puts into a hook that also moves the camera. The look follows the effects.
class FCameraLookProcedureSourceData : public FFlipbookProcedureSourceData {
    ZORVAN_CLASS(FCameraLookProcedureSourceData, FFlipbookProcedureSourceData)
public:
    FCameraLookEffectData* GetCameraLook() const { return cameraLook ? cameraLook->GetCameraLook() : nullptr; }

private:
    Ptr<CameraLookEffectSourceBranch> cameraLook;
};

/// Moves the player's camera to a target and zooms in. If it is stopped, or played without a target, the camera returns
/// to what it follows. That goes on while the game is paused. A new look replaces the current one.
class CameraLookEffectLeaf : public CommonAffectorLeaf {
    ZORVAN_CLASS(CameraLookEffectLeaf, CommonAffectorLeaf)
public:
    Ptr<Node> target;
    Ptr<CameraMovement> cameraMovement;
    Ptr<FCameraLookEffectData> cameraLookData;

    void Construct() override;
    void Play(FProbe* probe) override;
    void Play(FCameraLookEffectData* data, FProbe* probe);
    void Play(CameraMovement* camera, FCameraLookEffectData* data, FProbe* probe);
    void Stop(FProbe* probe) override;

private:
    enum class Way { In, Out };

    /// Where the camera was before it looked.
    Vec3 originPoint = Vec3(0);
    std::optional<CoroutineTask> zoomTask;
    /// Counts the looks. By it a look notices that its own hook has begun the next one.
    unsigned lookCount = 0;

    void Zoom(Way way, FProbe* probe);
    Routine Travel(Way way, Ref<FProbe> probe);
};

} // namespace Zorvan::Game
