#pragma once

#include "tree/pool/SpawnableChunk.h"

namespace Zorvan::Game {

class RoleBranch;
class SkillModelBranch;

/// The base of the things that skills bring into the world: bullets, buffs, effects, items.
class Ability : public SpawnableChunk {
    ZORVAN_CLASS(Ability, SpawnableChunk)
public:
    Ptr<SkillModelBranch> skillModelRoot; ///< The branch that shows the object.

    RoleBranch* GetRoleObject() const;
    void SetRoleObject(RoleBranch* value);
};

} // namespace Zorvan::Game
