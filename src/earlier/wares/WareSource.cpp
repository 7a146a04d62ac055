/*
 * Creates wares from the template `ware` of a source and gives them to the player. Spawn makes a
 * copy and links it to the source, and Generate also adds bonuses. The Drop functions choose by
 * the template's class: weapons and skills are promoted by 1, armor is produced with a potential,
 * and materials are stacked. Init should run before these, since it finds the parts that they use,
 * such as the affix generator.
 */
#include "earlier/wares/WareSource.h"

#include "earlier/items/Item.h"
#include "earlier/items/ItemSource.h"
#include "earlier/player/ClassSkillTree.h"
#include "earlier/player/PlayerController.h"
#include "earlier/player/PlayerInventory.h"
#include "earlier/player/SkillInventory.h"
#include "earlier/player/WareProducer.h"
#include "earlier/shell/HomeGameMode.h"
#include "earlier/wares/RoleAffixGenerator.h"
#include "earlier/wares/SkillWare.h"
#include "earlier/wares/SuiteSource.h"
#include "earlier/wares/WareFormula.h"
#include "earlier/wares/WareUpgrade.h"
#include "earlier/wares/WeaponWare.h"
#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "engine/scene/Scenes.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(WareSource) {
    type.Field("affixGenerator", &WareSource::roleAffixGenerator).Field("itemInfo", &WareSource::info);
    ZORVAN_OPTIONAL(ware, suiteSource, stackMax, baseQuality, classTree, _skillPromo, itemSource, formula, upgrade);
}
ZORVAN_RECORD(WareSourceAssetGuid, source, assetId);
ZORVAN_FIELDS(WareSourceAssetList, sources);
ZORVAN_FIELDS(WareSourceList, wares, assetList);

void WareSource::Init() {
    if (stackMax < 1) {
        Log::Warning(GetNode().name, " has a stack maximum of ", stackMax, "; it is taken as 1");
        stackMax = 1;
    }
    // A part that is already set is kept; otherwise it is looked up on the node. It may still be
    // null, so each Init call depends on the result. The suiteSource isn't looked up this way and
    // counts only if it is set.
    const auto find = [&]<class T>(Ptr<T>& part) {
        if (!part) part = Get<T>();
        return static_cast<bool>(part);
    };
    if (find(roleAffixGenerator)) roleAffixGenerator->Init(*this);
    if (suiteSource) suiteSource->Init();
    if (find(formula)) formula->Init(*this);
    if (find(upgrade)) upgrade->Init();
    if (find(itemSource)) itemSource->Init();
    if (find(info)) info->InitDict();
    if (_skillPromo.HasRank()) promoChannel.Init(_skillPromo, _skillPromo.channels);
}

Ware* WareSource::Spawn(Node* parent) {
    if (!ware) return nullptr;
    Ware& spawned = Instantiate(*ware, parent);
    // The source must be set before Init, so that the ware's Init can rely on it.
    spawned.source = this;
    spawned.Init();
    return &spawned;
}

// The bonuses are generated before PostGenerate, which can therefore use them. The ware becomes a
// child of the inventory's node, but this function doesn't call AddWare.
Ware* WareSource::Generate(PlayerInventory& inventory) {
    Ware* generated = Spawn(&inventory.GetNode());
    if (!generated) return nullptr;
    if (roleAffixGenerator) roleAffixGenerator->Generate(*generated);
    generated->PostGenerate();
    return generated;
}

// Returns null for elixirs and materials. Materials are given out through DropByRank instead.
Actor* WareSource::Drop(ItemQuality quality) {
    if (Cast<WeaponWare>(ware)) return DropWeapon(quality);
    if (Cast<SuiteWare>(ware)) return DropSuiteEquip(quality);
    return Cast<SkillWare>(ware) ? DropSkill(quality) : nullptr;
}

// The meaning of `rank` depends on the template: for armor it is the potential, for materials the
// number of pieces. Null is also the result when materials were stacked, so it doesn't signal
// failure.
Actor* WareSource::DropByRank(int rank) {
    PlayerInventory* inventory = PlayerInventory::GetMain();
    if (inventory && Cast<SuiteWare>(ware)) return WareProducer::SpawnEquip(*this, rank, *inventory);
    if (Cast<StuffWare>(ware)) DropStuff(rank);
    return nullptr;
}

// The quality is ignored, as it is in DropSkill. The result is null if there is no main inventory.
WeaponWare* WareSource::DropWeapon(ItemQuality) {
    PlayerInventory* inventory = PlayerInventory::GetMain();
    return inventory ? inventory->Promote(*this, 1) : nullptr;
}

SkillWare* WareSource::DropSkill(ItemQuality) {
    const PlayerController* player = PlayerController::GetMain();
    return player ? player->skillInventory->Promote(*this, 1) : nullptr;
}

// A valid quality is turned into a random potential and goes through DropByRank. With
// ItemQuality::Invalid, the home mode's producer decides, and the result is null outside that
// mode.
SuiteWare* WareSource::DropSuiteEquip(ItemQuality quality) {
    if (quality != ItemQuality::Invalid) return Cast<SuiteWare>(DropByRank(WareProducer::GetRandPotential(quality)));
    const HomeGameMode* home = HomeGameMode::GetMain();
    return home && home->equipProducer ? Cast<SuiteWare>(home->equipProducer->Produce(*this)) : nullptr;
}

void WareSource::DropStuff(int count) {
    if (PlayerInventory* inventory = PlayerInventory::GetMain()) inventory->StackWare(*this, count);
}

void WareSource::FillDescription() {
    if (roleAffixGenerator) roleAffixGenerator->GetDesciptionStream();
}

// Sets the source and promotion on the template itself, not on a copy, so the template keeps the
// last promotion described. Without a template, item source or item, the stream stays untouched.
void WareSource::FillPromoDescription(DescriptionStream& stream, int promo) {
    if (!ware || !itemSource || !itemSource->item) return;
    ware->source = this;
    ware->SetPromo(promo);
    stream.ware = ware;
    stream.SetPromo(promo);
    stream.item = itemSource->item;
    itemSource->item->FillDescription(stream, baseQuality);
}

} // namespace Zorvan::Game::Earlier
