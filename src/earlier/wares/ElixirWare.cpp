/*
 * Hands an elixir's bonuses to a role and then destroys the ware. The bonuses are loaded and saved
 * through roleAffix, if that is an ElixirRoleAffix.
 */
#include "earlier/wares/ElixirWare.h"

#include "earlier/wares/RoleAffix.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_REGISTER(ElixirWare);

void ElixirWare::Mount(Role& role) {
    Ware::Mount(role);
    // Must come last, since Ware::Mount works on the ware that this destroys.
    Kill();
}

void ElixirWare::Read(const ElixirWareArchive& archive) {
    if (auto* affix = Cast<ElixirRoleAffix>(roleAffix)) affix->Read(archive.affix);
}

void ElixirWare::Write(ElixirWareArchive& archive) const {
    Ware::Write(archive);
    if (const auto* affix = Cast<ElixirRoleAffix>(roleAffix)) affix->Write(archive.affix);
}

void ElixirWare::FillDescriptionStream(WareDescriptionStream& stream) {
    if (roleAffix) roleAffix->FillDescriptionStream(stream);
}

} // namespace Zorvan::Game::Earlier
