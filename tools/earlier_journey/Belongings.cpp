/*
 * Turns the bags, roles and gacha of the running game into text. Tell sums them up in one line,
 * while List writes them out so that two moments can be compared as plain strings, as Story does
 * across a restart. Both read the global objects afresh on each call and keep no state, so those
 * objects must exist by then.
 */
#include "earlier_journey/Belongings.h"

#include <set>

#include "earlier/drops/GachaMachine.h"
#include "earlier/player/PlayerController.h"
#include "earlier/player/PlayerInventory.h"
#include "earlier/player/Role.h"
#include "earlier/player/RoleCultivation.h"
#include "earlier/player/RoleInventory.h"
#include "earlier/shell/HomeGameMode.h"
#include "earlier/wares/SkillWare.h"
#include "earlier/wares/SuiteWare.h"
#include "earlier/wares/WeaponWare.h"
#include "engine/core/Text.h"

namespace Zorvan::Game::Earlier {

namespace {

// An empty slot gives " -" instead of nothing, so the slots behind it keep their place in a role's
// line.
std::string NameWare(const Ware* ware) {
    if (!ware) return " -";
    return Concat(" ", PlayerInventory::GetMain()->GetAssetId(ware->source), "#", ware->GetUid());
}

std::string ListWare(const Ware& ware) {
    return Concat("ware", NameWare(&ware), " x", ware.GetStack(), " level ", ware.GetLevel(), ".", ware.GetSubLevel(),
                  " promotion ", ware.GetPromo(), " potential ", ware.GetPotential().value, "/",
                  ware.GetPotential().max, "\n");
}

// The slots come in a fixed order, so a piece that has moved to another slot changes the line even
// if the role wears the same wares.
std::string ListRole(const Role& role) {
    const RoleInventory& worn = *role.inventory;
    const RoleCultivation& ladder = *role.cultivation;
    std::string line =
        Concat("role ", role.GetTitle().GetText(), " promotion ", role.promo, " step ", ladder.GetMainLevel(), ".",
               ladder.GetSubLevel(), "+", ladder.divine, " wears", NameWare(worn.weapon));
    for (const SuiteWare* piece : {worn.head, worn.body, worn.hand, worn.foot, worn.amulet}) line += NameWare(piece);
    for (const SkillWare* skill : worn.soulSkills) line += NameWare(skill);
    return line + "\n";
}

// A prize that is neither a role nor a ware is listed as "nothing".
std::string ListPrize(const GachaResult& result) {
    const auto* role = Cast<Role>(result.dropItem);
    const auto* ware = Cast<Ware>(result.dropItem);
    const std::string title = role ? role->GetTitle().GetText() : ware ? ware->GetTitle().GetText() : "nothing";
    return Concat("won ", title, " at ", result.GetDateText(), "\n");
}

} // namespace

std::string Belongings::Tell() {
    const PlayerInventory& bags = *PlayerInventory::GetMain();
    return Concat(PlayerController::GetMain()->GetUsableRoles().size(), " roles, ", bags.weapon->wares.size(),
                  " weapons, ", bags.suite->wares.size(), " pieces, ", PlayerInventory::CountStack(bags.stuff->wares),
                  " materials, ", bags.fate, " fate, ", bags.exp, " experience, ", bags.wisdom.value, " wisdom");
}

std::string Belongings::List() {
    const PlayerInventory& bags = *PlayerInventory::GetMain();
    const GachaMachine& gacha = *HomeGameMode::GetMain()->gachaMachine;
    std::string list = Concat("fate ", bags.fate, " experience ", bags.exp, " uids ", bags.totalWareCount, " rolls ",
                              gacha.totalRollCount, " since a legend ", gacha.legendRollCount, " since an epic ",
                              gacha.epicRollCount, "\n");
    for (const Role* role : PlayerController::GetMain()->GetUsableRoles()) list += ListRole(*role);
    // The order within a bag is not kept.
    std::multiset<std::string> wares;
    // The sorted set puts the lines of all five bags into one order, whatever order the bags have.
    // It is a multiset so that two equal lines both stay.
    for (const WareGroupId id :
         {WareGroupId::weapon, WareGroupId::suite, WareGroupId::elixir, WareGroupId::stuff, WareGroupId::skill})
        for (const Ware* ware : bags.GetBagGroup(id)->wares) wares.insert(ListWare(*ware));
    for (const std::string& ware : wares) list += ware;
    // The history is not sorted: prizes that have changed places make the lists differ.
    for (const GachaResult& result : gacha.history.results) list += ListPrize(result);
    return list;
}

} // namespace Zorvan::Game::Earlier
