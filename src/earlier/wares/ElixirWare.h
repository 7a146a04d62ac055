#pragma once

#include "earlier/wares/Ware.h"

namespace Zorvan::Game::Earlier {

struct ElixirWareArchive;

/// An elixir that the player owns. It permanently raises the attributes of the role that drinks it.
class ElixirWare : public Ware {
    ZORVAN_CLASS(ElixirWare, Ware)
public:
    WareGroupId GetGroupId() const override { return WareGroupId::elixir; }
    /// Called when a role drinks the elixir. Adds the elixir's bonuses to the role's attributes, where they stay, and
    /// destroys the elixir.
    void Mount(Role& role) override;
    void Read(const ElixirWareArchive& archive);
    void Write(ElixirWareArchive& archive) const;
    void FillDescriptionStream(WareDescriptionStream& stream) override;
};

} // namespace Zorvan::Game::Earlier
