#pragma once

#include "tree/base/Transform.h"
#include "tree/domain/Directors.h"

namespace Zorvan::Game {

class CommonSummonerLeaf;

/// The base of the directors that bring the player's character into a scene.
class CommonRoleDirectorLeaf : public RoleDirectorLeaf {
    ZORVAN_CLASS(CommonRoleDirectorLeaf, RoleDirectorLeaf)
public:
    void Construct() override;

    /// Spawns a character, which the player controls from then on. Returns null if that fails.
    RolePawn* SpawnRole(RolePawn* pawnClass, const FTransform& transform, FProbe* probe);
    template<class T> T* SpawnRole(RolePawn* pawnClass, const FTransform& transform, FProbe* probe) {
        return Cast<T>(SpawnRole(pawnClass, transform, probe));
    }
    Node* GetPlayerStart() const;
    void SetPlayerStart(Node* value);

protected:
    void SetUp() override;
    /// Returns the place at which the player appears. Without a player start that is the origin.
    FTransform GetStartTransform() const;

private:
    CommonSummonerLeaf* summonerLeaf = nullptr;
};

} // namespace Zorvan::Game
