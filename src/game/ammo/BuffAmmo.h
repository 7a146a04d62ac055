#pragma once

#include "game/ammo/CommonAmmo.h"

namespace Zorvan::Game {

class CommonBuffBranch;
class CommonBuffSourceChunk;

/// The top component of a buff or a debuff. If content sets no root branch, the first CommonBuffBranch on this node or
/// below is the root branch.
class BuffAmmoChunk : public CommonAmmoChunk {
    ZORVAN_CLASS(BuffAmmoChunk, CommonAmmoChunk)
public:
    /// Creates the leaf of the root branch: a debuff if the settings in _buffSource say so, otherwise a buff.
    void OnConstruction() override;
    AmmoBranch* GetAmmoRootBranch() const override;
    CommonBuffSourceChunk* GetSource() const { return _buffSource; }
    CommonBuffBranch* GetCommonBuff() const;

private:
    Ptr<CommonBuffBranch> _buff;
    Ptr<CommonBuffSourceChunk> _buffSource;
};

} // namespace Zorvan::Game
