#pragma once

#include "game/roles/RoleSource.h"

namespace Zorvan::Game {

class FFlipbookProcedureSourceData;

/// The effects and spells of a role's birth, of each hit that hurts it, and of its death.
struct FRoleActionDefine {
    FFlipbookProcedureSourceData *_born, *_hurt, *_dead;

    FRoleActionDefine();
    void LoadData();

    static void Describe(RecordBuilder<FRoleActionDefine>& record);
};

/// The effects and spells of a hero's flight into a room and out of it.
struct FHeroActionDefine {
    FFlipbookProcedureSourceData *_flyIn, *_flyOut;

    FHeroActionDefine();
    void LoadData();

    static void Describe(RecordBuilder<FHeroActionDefine>& record);
};

/// The part of a role's source that holds the effects of its birth, its wounds and its death.
class RoleActionSourceBranch : public CommonRoleSourceBranch {
    ZORVAN_CLASS(RoleActionSourceBranch, CommonRoleSourceBranch)
public:
    FRoleActionDefine _roleAction;

    void DataLoaded() override;
};

/// The part of a hero's source that holds the effects of its birth, its wounds, its death and its flights.
class HeroActionSourceBranch : public RoleActionSourceBranch {
    ZORVAN_CLASS(HeroActionSourceBranch, RoleActionSourceBranch)
public:
    FHeroActionDefine _heroAction;

    void DataLoaded() override;
};

} // namespace Zorvan::Game
