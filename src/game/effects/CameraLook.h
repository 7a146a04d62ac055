#pragma once

#include <optional>

#include "framework/animation/CurveSource.h"
#include "framework/movement/CameraMovement.h"
#include "framework/timers/CoroutineTask.h"
#include "game/spells/CommonBuilders.h"
#include "tree/spell/Spell.h"

namespace Zorvan::Game {

class FFlipbookProcedureSourceData;
class RoleSlotAsset;

/// How the camera travels to something and back.
class FCameraLookEffectData : public PlainObject {
    ZORVAN_CLASS(FCameraLookEffectData, PlainObject)
public:
    FCameraLookEffectData();

    /// Real seconds of the way, and how many before its end the finish hook plays.
    float GetDuration() const { return duration; }
    /// Half the height of what is seen at the target; 0 leaves the zoom alone.

    Ptr<CurveSource> curve;
    float duration = 0, stay = 0, zoom = 0;
    Ptr<RoleSlotAsset> targetSlot;
    Vec3 targetOffset = Vec3(0);
    FFlipbookProcedureSourceData* onFinish;
};

/// The look that a hook asks of the player controller's camera.
class CameraLookEffectSourceBranch : public EffectSourceBranch {
    ZORVAN_CLASS(CameraLookEffectSourceBranch, EffectSourceBranch)
public:
    FCameraLookEffectData* GetCameraLook() const { return cameraLook; }

private:
    FCameraLookEffectData* cameraLook = New<FCameraLookEffectData>();
};

/// Takes the camera to a target and zooms in; played without a target, or stopped, it brings the camera back to what it
/// follows. It goes on while the game is paused, and a new look replaces the one under way.
class CameraLookEffectLeaf : public CommonAffectorLeaf {
    ZORVAN_CLASS(CameraLookEffectLeaf, CommonAffectorLeaf)
public:
    void Construct() override;
    void Play(FProbe* probe) override;
    void Play(FCameraLookEffectData* data, FProbe* probe);
    void Play(CameraMovement* camera, FCameraLookEffectData* data, FProbe* probe);
    void Stop(FProbe* probe) override;

    Node* GetTarget() const { return target; }
    void SetTarget(Node* value) { target = value; }
    Ptr<CameraMovement> cameraMovement;
    Ptr<FCameraLookEffectData> cameraLookData;

private:
    enum class Way { In, Out };

    Ptr<Node> target;
    /// Where the camera stood before it looked.
    Vec3 originPoint = Vec3(0);
    std::optional<CoroutineTask> zoomTask;
    /// Counts the looks, so that one notices when its own hook has begun the next.
    unsigned lookCount = 0;

    void Zoom(Way way, FProbe* probe);
    Routine Travel(Way way, Ref<FProbe> probe);
};

} // namespace Zorvan::Game
