#pragma once

#include "game/roles/RoleSource.h"

namespace Zorvan::Game {

class FFlipbookProcedureSourceData;

/// The effects and spells for a role's birth, for each hit that hurts it, and for its death.
struct FRoleActionDefine {
    FFlipbookProcedureSourceData *_born, *_hurt, *_dead;

    FRoleActionDefine();
    void LoadData();

    static void Describe(RecordBuilder<FRoleActionDefine>& record);
};

/// The effects and spells for a hero's flight into a room and out of it.
struct FHeroActionDefine {
    FFlipbookProcedureSourceData *_flyIn, *_flyOut;

    FHeroActionDefine();
    void LoadData();

    static void Describe(RecordBuilder<FHeroActionDefine>& record);
};

/// The part of a role's source that contains the effects for birth, hits and death.
class RoleActionSourceBranch : public CommonRoleSourceBranch {
    ZORVAN_CLASS(RoleActionSourceBranch, CommonRoleSourceBranch)
public:
    FRoleActionDefine _roleAction;

    void DataLoaded() override;
};

/// The part of a hero's source that contains the effects for birth, hits, death and flights.
class HeroActionSourceBranch : public RoleActionSourceBranch {
    ZORVAN_CLASS(HeroActionSourceBranch, RoleActionSourceBranch)
public:
    FHeroActionDefine _heroAction;

    void DataLoaded() override;
};

} // namespace Zorvan::Game
