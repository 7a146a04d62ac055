#pragma once

#include "framework/texts/CultureText.h"
#include "tree/base/DataAsset.h"

namespace Zorvan {
class Sprite;
}

namespace Zorvan::Game {

class FCameraLookProcedureSourceData;
class FFlipbookProcedureSourceData;

/// What the panel says while the player stands at an interactor.
struct FInteractorDescribeDefine {
    CultureText title, article;
    Ptr<Sprite> icon, buttonIcon;
    static void Describe(RecordBuilder<FInteractorDescribeDefine>& record);
};

/// A kind of interactor, with what the panel says of it.
class CommonInteractorAsset : public SkillAsset {
    ZORVAN_CLASS(CommonInteractorAsset, SkillAsset)
public:
    FInteractorDescribeDefine description;
};

/// How an interactor comes and goes, greets the player, opens and closes. The body appears with the tick of the rising
/// particle and is removed with the end of the falling one; open and close end when their camera looks do. A step
/// without a particle or a look takes no time.
struct FInteractorEffectData {
    FFlipbookProcedureSourceData *rise = nullptr, *fall = nullptr, *active = nullptr, *deactive = nullptr;
    FCameraLookProcedureSourceData *open = nullptr, *close = nullptr;

    void LoadData() const;
    static void Describe(RecordBuilder<FInteractorEffectData>& record);
};

/// The speeds of the body's animations; 0 leaves one as it is.
struct FFlipbookInteractorArgument {
    float appearSpeed = 0, idleSpeed = 0, fadeSpeed = 0;
    static void Describe(RecordBuilder<FFlipbookInteractorArgument>& record);
};

/// The effects that several interactors may share.
class FlipbookInteractorModelAsset : public SkillAsset {
    ZORVAN_CLASS(FlipbookInteractorModelAsset, SkillAsset)
public:
    FInteractorEffectData effect;
    FFlipbookInteractorArgument bodyArgument;

    void DataLoaded() override;
};

} // namespace Zorvan::Game
