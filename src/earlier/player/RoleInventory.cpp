/*
 * Fills the slots of one role with skills, weapon and armor, counts the worn pieces of each armor
 * set, and converts the slots to and from a save record. Init gives the role its own wares, and
 * Read then mounts the saved ones. A saved ware that the player's inventory can't supply leaves
 * its id in `missing`. Write starts from those ids, so they survive a load and a save. The wares
 * come from the player's inventories, which must exist before Read or Write runs.
 */
#include "earlier/player/RoleInventory.h"

#include <algorithm>
#include <array>

#include "earlier/items/Item.h"
#include "earlier/items/Legendry.h"
#include "earlier/player/PlayerController.h"
#include "earlier/player/PlayerInventory.h"
#include "earlier/player/Role.h"
#include "earlier/player/RoleArchive.h"
#include "earlier/player/RoleCultivation.h"
#include "earlier/player/SkillInventory.h"
#include "earlier/wares/SkillWare.h"
#include "earlier/wares/SuiteSource.h"
#include "earlier/wares/WareSource.h"
#include "earlier/wares/WeaponWare.h"
#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "framework/basics/CollectionExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(RoleInventory, soulSkills, promoSkillGroup);

namespace {

/// The members that hold one piece of armor in a RoleInventory and in its save record.
struct ArmorSlot {
    // Pointers to members let one loop handle all five slots in both Read and Write.
    Ptr<SuiteWare> RoleInventory::*worn;
    std::int64_t RoleInventoryArchive::*savedUid;
};

/// The slots in the order of SuiteGroupId.
constexpr std::array<ArmorSlot, 5> ArmorSlots = {{{&RoleInventory::head, &RoleInventoryArchive::headUid},
                                                  {&RoleInventory::body, &RoleInventoryArchive::bodyUid},
                                                  {&RoleInventory::hand, &RoleInventoryArchive::handUid},
                                                  {&RoleInventory::foot, &RoleInventoryArchive::footUid},
                                                  {&RoleInventory::amulet, &RoleInventoryArchive::amuletUid}}};

} // namespace

void RoleInventory::InitSource(Role& owner) {
    _owner = &owner;
    promoSkillGroup->Init(owner.cultivation);
}

void RoleInventory::Init(Role& owner) {
    InitSource(owner);
    playerInventory = PlayerInventory::GetMain();
    // InitDefault uses both the player's inventory and the skill list without checking them again.
    if (playerInventory && owner.skillList) InitDefault();
}

// Sorts the role's own items into slots by their group id, and ignores items of other groups. If
// two items share a group, the later one replaces the earlier one in the slot.
void RoleInventory::InitDefault() {
    for (ItemSource* node : _owner->skillList->nextNodes) {
        if (!node || !node->item) continue;
        node->Init();
        const SkillGroupId slot = node->item->GetGroupId();
        if (slot == SkillGroupId::mainSpell) MountSkill(*node, mainSkill);
        if (slot == SkillGroupId::subSpell) MountSkill(*node, subSkill);
        if (slot == SkillGroupId::dashSpell) MountSkill(*node, dashSkill);
        if (slot == SkillGroupId::magicSpell) MountSkill(*node, magicSkill);
        // Rank 0 means that the player doesn't own the role. Such a role still gets its skills,
        // but no weapon, because mounting would create one in the player's inventory.
        if (slot == SkillGroupId::mainWeapon && _owner->promo >= 1) MountOwnWeapon();
    }
}

// Reuses the player's ware for this skill if there is one, and keeps its rank. Otherwise it
// creates the ware at rank 1 and registers it as a role skill.
void RoleInventory::MountSkill(const ItemSource& itemSource, Ptr<SkillWare>& slot) {
    WareSource* source = itemSource.wareSource;
    if (!source || !Cast<SkillWare>(source->ware))
        return Log::Error(itemSource.GetNode().name, ": a role's own skill needs a WareSource that makes skills");
    SkillInventory& skills = *playerInventory->owner->skillInventory;
    slot = skills.GetWare(source);
    if (!slot) {
        source->Init();
        slot = Cast<SkillWare>(source->Spawn(&GetNode()));
        slot->skillTree = _owner->classSkillTree;
        skills.RegisterRoleSkill(*slot);
        slot->SetPromo(1);
        // From now on GetWare finds this ware, so another role with the same source shares it
        // instead of creating a second one.
        skills.AddWare(*slot);
    }
    slot->Attach();
}

// The first item in the equip group counts as the role's weapon, and later ones are ignored.
WareSource* RoleInventory::GetOwnWeaponSource() const {
    if (!_owner->skillList) return nullptr;
    for (const ItemSource* node : _owner->skillList->nextNodes)
        if (node && node->group == ItemSourceGroup::equip) return node->Get<WareSource>();
    return nullptr;
}

WeaponWare* RoleInventory::GetOwnWeapon() {
    WareSource* source = GetOwnWeaponSource();
    if (!source || !playerInventory) return nullptr;
    WeaponWare* own = playerInventory->GetWeapon(source);
    // Promoting by 1 is what creates a weapon that the player doesn't have yet.
    return own ? own : playerInventory->Promote(*source, 1);
}

void RoleInventory::MountOwnWeapon() {
    WeaponWare* own = GetOwnWeapon();
    if (!own) return;
    // Keeps the id of a missing saved weapon across Mount. While this id is set, Write saves it
    // instead of the weapon that the role now wears.
    const std::string chosen = missing.weaponSource;
    own->Mount(*_owner);
    missing.weaponSource = chosen;
}

bool RoleInventory::IsSkillValid(int index) const { return index < Role::validSkillWareCount; }

SuiteWare* RoleInventory::GetSuite(SuiteGroupId slot) const {
    // The slot id is the index into ArmorSlots, so the table must follow the order of
    // SuiteGroupId. An id outside 0 to 4 makes at() throw.
    return this->*ArmorSlots.at(static_cast<int>(slot)).worn;
}

void RoleInventory::SetSuite(SuiteGroupId slot, SuiteWare* ware) {
    Ptr<SuiteWare>& worn = this->*ArmorSlots.at(static_cast<int>(slot)).worn;
    // The old piece must leave the set count before the slot is overwritten, since afterwards
    // nothing here refers to it.
    if (worn) RemoveSuite(*worn);
    worn = ware;
    if (!ware) return;
    AddSuite(*ware);
    // A newly worn piece replaces the missing one, so the old uid must no longer be saved.
    missing.*ArmorSlots.at(static_cast<int>(slot)).savedUid = 0;
}

void RoleInventory::AddSuite(SuiteWare& ware) {
    const Ptr<SuiteSource>& source = ware.source->suiteSource;
    if (!source) return;
    const auto found = std::ranges::find(suiteDict, source, &WornSuite::source);
    WornSuite& suite = found == suiteDict.end() ? suiteDict.emplace_back(WornSuite{source, {}}) : *found;
    // Adding the same piece twice counts it once.
    CollectionExtention::AddUnique(suite.pieces, Ptr<SuiteWare>(&ware));
}

void RoleInventory::RemoveSuite(const SuiteWare& ware) {
    // The entry of a set stays in suiteDict without pieces, so the set keeps its place if a piece
    // is put on again.
    for (WornSuite& suite : suiteDict) std::erase(suite.pieces, &ware);
}

int RoleInventory::CountSuite(const SuiteSource* suiteSource) const {
    for (const WornSuite& suite : suiteDict)
        if (suite.source == suiteSource) return static_cast<int>(suite.pieces.size());
    return 0;
}

void RoleInventory::SetSoulSkill(int slot, SkillWare* ware) {
    soulSkills.at(slot) = ware;
    // The saved list may be shorter than the number of slots, so it is resized before it is
    // indexed.
    missing.skillSources.resize(soulSkills.size());
    missing.skillSources[slot].clear();
}

// Bonuses add up: if a set has bonuses for 2 and 4 pieces, three pieces give the first and four
// give both.
std::vector<LegendrySource*> RoleInventory::GetSuiteLegendries() const {
    std::vector<LegendrySource*> legendries;
    for (const WornSuite& suite : suiteDict)
        for (const SuiteWareCountAffix& bonus : suite.source->affixes)
            if (bonus.legendry && bonus.wareCountRequire <= std::ssize(suite.pieces))
                legendries.push_back(bonus.legendry);
    return legendries;
}

void RoleInventory::Read(const RoleInventoryArchive& archive) {
    ReadWeapon(archive.weaponSource);
    for (const ArmorSlot& slot : ArmorSlots) {
        const std::int64_t uid = archive.*slot.savedUid;
        if (auto* piece = Cast<SuiteWare>(playerInventory->GetWare(uid))) {
            piece->Mount(*_owner);
        } else {
            // An uid without a matching piece is kept, so that Write can save it again.
            missing.*slot.savedUid = uid;
            playerInventory->ReserveUid(uid);
        }
    }
    ReadSoulSkills(archive.skillSources);
}

// Mounts the saved weapon, or else keeps its id and falls back to the role's own weapon. The
// role's promotion rank must be loaded before this, because it decides about the fallback.
void RoleInventory::ReadWeapon(const std::string& assetId) {
    if (WeaponWare* saved = playerInventory->GetWeapon(playerInventory->GetWareSource(assetId)))
        return saved->Mount(*_owner);
    // This must come before MountOwnWeapon, which restores the id that it finds here.
    missing.weaponSource = assetId;
    if (_owner->promo < 1) return;
    Log::Warning("The saved weapon '", assetId, "' is missing, so its role takes its own");
    MountOwnWeapon();
}

void RoleInventory::ReadSoulSkills(const std::vector<std::string>& assetIds) {
    const SkillInventory& skills = *playerInventory->owner->skillInventory;
    // All ids count as missing at first. SetSoulSkill then clears the entry of each slot that it
    // changes.
    missing.skillSources = assetIds;
    // If the record has 5 entries but the role has 3 slots, only entries 0 to 2 are mounted.
    for (int slot = 0; slot < std::min(std::ssize(soulSkills), std::ssize(assetIds)); ++slot)
        if (SkillWare* skill = skills.GetWare(playerInventory->GetWareSource(assetIds[slot])))
            skill->MountSoul(*_owner, slot);
}

void RoleInventory::Write(RoleInventoryArchive& archive) const {
    const auto idOf = [&](const Ware* ware) { return ware ? playerInventory->GetAssetId(ware->source) : ""; };
    // Missing ids go in first. Worn armor and soul skills then overwrite the entries of their
    // slots, while a worn weapon is written only if no weapon is missing.
    archive = missing;
    if (missing.weaponSource.empty()) archive.weaponSource = idOf(weapon);
    for (const ArmorSlot& slot : ArmorSlots)
        if (const SuiteWare* piece = this->*slot.worn) archive.*slot.savedUid = piece->GetUid();
    // Gives the record one entry per slot: new entries are empty texts, and surplus ones are cut
    // off.
    archive.skillSources.resize(soulSkills.size());
    for (std::size_t slot = 0; slot < soulSkills.size(); ++slot)
        if (soulSkills[slot]) archive.skillSources[slot] = idOf(soulSkills[slot]);
}

} // namespace Zorvan::Game::Earlier
