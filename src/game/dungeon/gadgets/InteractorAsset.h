#pragma once

#include "framework/texts/CultureText.h"
#include "tree/base/DataAsset.h"

namespace Zorvan {
class Sprite;
}

namespace Zorvan::Game {

class FCameraLookProcedureSourceData;
class FFlipbookProcedureSourceData;

/// What the panel shows while the player stands at an interactor.
struct FInteractorDescribeDefine {
    CultureText title, article;
    Ptr<Sprite> icon, buttonIcon;
    static void Describe(RecordBuilder<FInteractorDescribeDefine>& record);
};

/// A kind of interactor, with what the panel shows of it.
class CommonInteractorAsset : public SkillAsset {
    ZORVAN_CLASS(CommonInteractorAsset, SkillAsset)
public:
    FInteractorDescribeDefine description;
};

/// The effects of an interactor: how it rises and falls, greets the player, opens and closes. The body appears at the
/// tick of the rising particle, and vanishes at the end of the falling one. Opening and closing take as long as their
/// camera looks. A step without a particle or a look takes no time.
struct FInteractorEffectData {
    FFlipbookProcedureSourceData *rise = nullptr, *fall = nullptr, *active = nullptr, *deactive = nullptr;
    FCameraLookProcedureSourceData *open = nullptr, *close = nullptr;

    void LoadData() const;
    static void Describe(RecordBuilder<FInteractorEffectData>& record);
};

/// The speeds of the body's animations. An animation with 0 keeps its own speed.
struct FFlipbookInteractorArgument {
    float appearSpeed = 0, idleSpeed = 0, fadeSpeed = 0;
    static void Describe(RecordBuilder<FFlipbookInteractorArgument>& record);
};

/// Holds effects that several interactors can share.
class FlipbookInteractorModelAsset : public SkillAsset {
    ZORVAN_CLASS(FlipbookInteractorModelAsset, SkillAsset)
public:
    FInteractorEffectData effect;
    FFlipbookInteractorArgument bodyArgument;

    void DataLoaded() override;
};

} // namespace Zorvan::Game
