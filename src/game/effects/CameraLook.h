#pragma once

#include <optional>

#include "framework/animation/CurveSource.h"
#include "framework/movement/CameraMovement.h"
#include "framework/timers/CoroutineTask.h"
#include "game/spells/CommonAffectBuilder.h"
#include "tree/spell/Effect.h"

namespace Zorvan::Game {

class RoleSlotAsset;

/// The settings of a camera movement to a target and back, for example to a chest that opens.
class FCameraLookEffectData : public PlainObject {
    ZORVAN_CLASS(FCameraLookEffectData, PlainObject)
public:
    /// How the camera accelerates and slows down on its way.
    Ptr<CurveSource> curve;
    /// How many seconds of real time the camera takes to reach the target. The way back takes as long.
    float duration = 0;
    /// The finish hook plays this many seconds before the camera arrives.
    float stay = 0;
    /// Half the height of the visible area at the target, in units. If 0, the zoom does not change.
    float zoom = 0;
    /// The part of the target at which the camera looks.
    Ptr<RoleSlotAsset> targetSlot;
    Vec3 targetOffset = Vec3(0);
    /// The finish hook, which plays near the end of the movement. Only used if the camera shows the death of a hero or
    /// a boss.
    FFlipbookProcedureSourceData* onFinish;

    FCameraLookEffectData();
};

/// A component with the settings of a camera movement that hooks can start.
class CameraLookEffectSourceBranch : public EffectSourceBranch {
    ZORVAN_CLASS(CameraLookEffectSourceBranch, EffectSourceBranch)
public:
    FCameraLookEffectData* GetCameraLook() const { return cameraLook; }

private:
    FCameraLookEffectData* cameraLook = New<FCameraLookEffectData>();
};

/// The spells, listeners and effects of a hook, and a camera movement that starts after them.
class FCameraLookProcedureSourceData : public FFlipbookProcedureSourceData {
    ZORVAN_CLASS(FCameraLookProcedureSourceData, FFlipbookProcedureSourceData)
public:
    FCameraLookEffectData* GetCameraLook() const { return cameraLook ? cameraLook->GetCameraLook() : nullptr; }

private:
    Ptr<CameraLookEffectSourceBranch> cameraLook;
};

/// Moves the player's camera to a target and zooms in, even while the game is paused. Stop moves the camera back, and
/// so does Play without a target. A new movement replaces the current one.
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

    /// The position of the camera before it moved to the target.
    Vec3 originPoint = Vec3(0);
    std::optional<CoroutineTask> zoomTask;
    /// Counts the movements. A hook of a movement can start a new movement. The old movement notices this by the
    /// changed number, and stops.
    unsigned lookCount = 0;

    void Zoom(Way way, FProbe* probe);
    Routine Travel(Way way, Ref<FProbe> probe);
};

} // namespace Zorvan::Game
