/*
 * Names the fields of the interactor settings for the engine's description macros and passes on
 * the load event. When an effect file has loaded, DataLoaded loads the hooks that it refers to.
 */
#include "game/dungeon/gadgets/InteractorAsset.h"

#include "engine/core/Describe.h"
#include "engine/render/Sprite.h"
#include "game/effects/CameraLook.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FInteractorDescribeDefine, title, article, icon, buttonIcon);
ZORVAN_FIELDS(CommonInteractorAsset, description);
ZORVAN_RECORD(FInteractorEffectData, rise, fall, active, deactive, open, close);
ZORVAN_RECORD(FFlipbookInteractorArgument, appearSpeed, idleSpeed, fadeSpeed);
ZORVAN_DESCRIBE(FlipbookInteractorModelAsset) {
    ZORVAN_OPTIONAL(effect, bodyArgument);
    type.Main("effect");
}

void FInteractorEffectData::LoadData() const {
    // `open` and `close` are converted to the base class for this list, which needs their full
    // type. A hook that is not set is null and is skipped.
    for (auto* hook : std::initializer_list<FFlipbookProcedureSourceData*>{rise, fall, active, deactive, open, close})
        if (hook) hook->LoadData();
}

void FlipbookInteractorModelAsset::DataLoaded() {
    SkillAsset::DataLoaded();
    effect.LoadData();
}

} // namespace Zorvan::Game
