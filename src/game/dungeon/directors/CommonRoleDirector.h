#pragma once

#include "tree/base/Transform.h"
#include "tree/domain/Directors.h"

namespace Zorvan::Game {

class CommonSummonerLeaf;

/// Base class for directors that spawn the player's character.
class CommonRoleDirectorLeaf : public RoleDirectorLeaf {
    ZORVAN_CLASS(CommonRoleDirectorLeaf, RoleDirectorLeaf)
public:
    void Construct() override;

    /// Spawns a character and gives the player control of it. Returns null if this fails.
    RolePawn* SpawnRole(RolePawn* pawnClass, const FTransform& transform, FProbe* probe);
    template<class T> T* SpawnRole(RolePawn* pawnClass, const FTransform& transform, FProbe* probe) {
        return Cast<T>(SpawnRole(pawnClass, transform, probe));
    }
    Node* GetPlayerStart() const;
    void SetPlayerStart(Node* value);

protected:
    void SetUp() override;
    /// Returns the position where the player appears. If no player start is set, this is the origin.
    FTransform GetStartTransform() const;

private:
    CommonSummonerLeaf* summonerLeaf = nullptr;
};

} // namespace Zorvan::Game
