#pragma once

#include "framework/texts/CultureText.h"
#include "tree/base/DataAsset.h"

namespace Zorvan {
class Sprite;
}

namespace Zorvan::Game {

class FCameraLookProcedureSourceData;
class FFlipbookProcedureSourceData;

/// The description of an interactor. A panel shows it while the player is near the interactor.
struct FInteractorDescribeDefine {
    CultureText title, article;
    Ptr<Sprite> icon, buttonIcon;
    static void Describe(RecordBuilder<FInteractorDescribeDefine>& record);
};

/// Base class for files that define a kind of interactor, with its description.
class CommonInteractorAsset : public SkillAsset {
    ZORVAN_CLASS(CommonInteractorAsset, SkillAsset)
public:
    FInteractorDescribeDefine description;
};

/// The effects of an interactor. `rise` is played when it appears, and `fall` when it disappears. `active` is played
/// when the player comes near, and `deactive` when the player leaves. `open` and `close` are played when the player
/// opens and closes the interactor. These two can also move the camera.
struct FInteractorEffectData {
    FFlipbookProcedureSourceData *rise = nullptr, *fall = nullptr, *active = nullptr, *deactive = nullptr;
    FCameraLookProcedureSourceData *open = nullptr, *close = nullptr;

    void LoadData() const;
    static void Describe(RecordBuilder<FInteractorEffectData>& record);
};

/// The speeds of the body's animations. 0 means the normal speed of the animation.
struct FFlipbookInteractorArgument {
    float appearSpeed = 0, idleSpeed = 0, fadeSpeed = 0;
    static void Describe(RecordBuilder<FFlipbookInteractorArgument>& record);
};

/// A file with the effects of an interactor. Several interactors can share it.
class FlipbookInteractorModelAsset : public SkillAsset {
    ZORVAN_CLASS(FlipbookInteractorModelAsset, SkillAsset)
public:
    FInteractorEffectData effect;
    FFlipbookInteractorArgument bodyArgument;

    void DataLoaded() override;
};

} // namespace Zorvan::Game
