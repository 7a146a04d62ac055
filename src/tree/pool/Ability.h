#pragma once

#include "tree/pool/SpawnableChunk.h"

namespace Zorvan::Game {

class RoleBranch;
class SkillModelBranch;

/// The base of the things that skills bring into the world: bullets, buffs, effects, items.
class Ability : public SpawnableChunk {
    ZORVAN_CLASS(Ability, SpawnableChunk)
public:
    RoleBranch* GetRoleObject() const;
    void SetRoleObject(RoleBranch* value);
    /// The branch that shows the object.
    SkillModelBranch* GetModelBranch() const;
    void SetModelBranch(SkillModelBranch* value);

private:
    Ptr<SkillModelBranch> skillModelRoot;
};

} // namespace Zorvan::Game
