#pragma once

#include "tree/pool/SpawnableChunk.h"

namespace Zorvan::Game {

class RoleBranch;
class SkillModelBranch;

/// Base class for the objects that skills create: bullets, buffs, effects, items.
class Ability : public SpawnableChunk {
    ZORVAN_CLASS(Ability, SpawnableChunk)
public:
    Ptr<SkillModelBranch> skillModelRoot; ///< The component for the object's visible body.

    RoleBranch* GetRoleObject() const;
    void SetRoleObject(RoleBranch* value);
};

} // namespace Zorvan::Game
