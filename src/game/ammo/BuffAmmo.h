#pragma once

#include "game/ammo/CommonAmmo.h"

namespace Zorvan::Game {

class CommonBuffBranch;
class CommonBuffSourceChunk;

/// The object of a buff or a debuff. Where content names no root branch, it is the first buff on the object or below.
class BuffAmmoChunk : public CommonAmmoChunk {
    ZORVAN_CLASS(BuffAmmoChunk, CommonAmmoChunk)
public:
    /// Lets the root branch create the leaf that the source asks for, and then constructs the object.
    void OnConstruction() override;
    AmmoBranch* GetAmmoRootBranch() const override;
    CommonBuffSourceChunk* GetSource() const { return _buffSource; }
    CommonBuffBranch* GetCommonBuff() const;

private:
    Ptr<CommonBuffBranch> _buff;
    Ptr<CommonBuffSourceChunk> _buffSource;
};

} // namespace Zorvan::Game
