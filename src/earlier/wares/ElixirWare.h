#pragma once

#include "earlier/wares/Ware.h"

namespace Zorvan::Game::Earlier {

struct ElixirWareArchive;

/// Raises a role's attributes for good when the role drinks it.
class ElixirWare : public Ware {
    ZORVAN_CLASS(ElixirWare, Ware)
public:
    WareGroupId GetGroupId() const override { return WareGroupId::elixir; }
    /// The role drinks it: its effect stays, and the ware is gone.
    void Mount(Role& role) override;
    void Read(const ElixirWareArchive& archive);
    void Write(ElixirWareArchive& archive) const;
    void FillDescriptionStream(WareDescriptionStream& stream) override;
};

} // namespace Zorvan::Game::Earlier
