#pragma once

#include "framework/animation/CurveSource.h"
#include "framework/animation/Timeline.h"
#include "tree/spell/Spell.h"

namespace Zorvan::Runtime {
class CameraMovement;
} // namespace Zorvan::Runtime

namespace Zorvan::Game {

class DungeonArenaLeaf;
class DungeonStageLeaf;
class GateLeaf;

/// Settings for the movement with which the next room replaces the current one.
struct FArenaSlideEffectData {
    Ptr<CurveSource> curve;
    /// In seconds.
    float duration = 1;
    /// In units. If the hero has used a gate at the side, the rooms move sideways by distanceX. Otherwise they move
    /// vertically by distanceY.
    float distanceX = 67, distanceY = 50;
    static void Describe(RecordBuilder<FArenaSlideEffectData>& record);
};

/// Moves the current room out of the view and the next room into it, while the camera moves to its position in the next
/// room. The camera does not follow the hero until the next arena begins.
class ArenaSlideEffectLeaf : public SpellLeaf {
    ZORVAN_CLASS(ArenaSlideEffectLeaf, SpellLeaf)
public:
    const FArenaSlideEffectData* dataPointer = nullptr;
    /// The gate that the hero has used, or null.
    GateLeaf* gatePointer = nullptr;

    void Construct() override;
    void StartSlide(DungeonArenaLeaf* currentArena, DungeonArenaLeaf* destArena);
    /// Moves both rooms. `value` is the progress of the slide, from 0 to 1.
    void UpdateSlide(float value);
    void SlideStopped();
    Vec3 CalculateIn() const;
    Vec3 CalculateOut() const;

    void SetStage(DungeonStageLeaf* value);

private:
    DungeonStageLeaf* thisStagePointer = nullptr;
    Vec3 originPosition{}, inPosition{}, outPosition{}, originCameraPosition{}, destCameraPosition{};
    DungeonArenaLeaf *currentArenaPointer = nullptr, *destArenaPointer = nullptr;
    Ptr<CameraMovement> cameraMovement;
    Timeline timeline;
};

} // namespace Zorvan::Game
