#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <unordered_map>
#include <vector>

#include "earlier/drops/FinalGeneratorArchive.h"
#include "earlier/wares/StuffWare.h"
#include "earlier/wares/SuiteWare.h"
#include "earlier/wares/WareGroup.h"

namespace Zorvan::Game::Earlier {

class ClassSkillTree;
class EarlierSuiteFilter;
class PlayerInventoryArchiveFile;
class WareSourceAssetList;

/// The part of the DissolveFilter that is saved.
struct PlayerInventoryFilterArchive {
    int potentialHigh = 40;

    static void Describe(RecordBuilder<PlayerInventoryFilterArchive>& record);
};

/// When the player dissolves armor, a button selects many pieces at once. This filter decides which pieces the button
/// selects.
struct DissolveFilter {
    int potentialHigh = 40; ///< Only pieces of armor whose maximum potential is below this value are selected.
    bool _noOwner = false;  ///< If true, locked pieces and pieces that a role wears are not selected.

    bool VerifySuite(const SuiteWare& suite) const;
    void Read(const PlayerInventoryFilterArchive& archive) { potentialHigh = archive.potentialHigh; }
    void Write(PlayerInventoryFilterArchive& archive) const { archive.potentialHigh = potentialHigh; }

    static void Describe(RecordBuilder<DissolveFilter>& record);
};

/// Everything that the player owns between runs: currencies and wares. After a change, the caller has to save it with
/// the PlayerController.
class PlayerInventory : public ActorComponent {
    ZORVAN_CLASS(PlayerInventory, ActorComponent)
public:
    using Wares = std::vector<Ptr<Ware>>;
    static constexpr std::int64_t FirstUid = 100'000'000;

    WeaponWareGroup* weapon = New<WeaponWareGroup>();
    SuiteWareGroup* suite = New<SuiteWareGroup>();
    ElixirWareGroup* elixir = New<ElixirWareGroup>();
    StuffWareGroup* stuff = New<StuffWareGroup>();
    SkillWareGroup* skill = New<SkillWareGroup>();
    Ptr<WareSourceAssetList> sources; ///< Named "sourceList" in content files.
    DissolveFilter dissolveFilter;
    EarlierSuiteFilter* suiteFilter;
    EarlierSuiteFilter* roleSelectSuiteFilter = nullptr; ///< The filter for the list of armor on a role's page.

    std::int64_t exp = 0;
    PercentInt wisdom{100, 100}; ///< The wisdom that the player has, and the maximum.
    std::int64_t fate = 0;
    Ptr<WareSource> fateTokenSource;
    int fateRebornCost = 100;  ///< How much fate a rebirth costs.
    float fateRebornHeal = 50; ///< Percentage of the hero's health that a rebirth restores.

    FinalGeneratorArchive finalGeneratorData;
    Ptr<PlayerController> owner;
    std::int64_t totalWareCount = 0; ///< How many unique ids have been given to wares.

    PlayerInventory();
    /// Returns the default player's inventory, or null.
    static PlayerInventory* GetMain();
    void Init(PlayerController& newOwner);

    void RegisterSource(WareSource& source, const std::string& assetId);
    /// Returns the source that was registered with this id, or null.
    WareSource* GetWareSource(const std::string& assetId) const;
    /// Returns the id with which the source was registered, or an empty text.
    std::string GetAssetId(const WareSource* source) const;

    // No currency can fall below 0.

    void AddExp(std::int64_t value);
    void AddWisdom(int value);
    void AddFate(std::int64_t value);
    void AddCurrency(CurrencyType type, int value);
    /// Returns how many fate tokens the player has. The game never calls it.
    int GetFateToken() const { return CountStack(GetWares(fateTokenSource)); }
    void AddFateToken(int value);

    /// Adds a ware to its group. Logs an error if the inventory has no group for it.
    void AddWare(Ware& ware);
    void RemoveWare(Ware& ware);
    /// Adds `count` pieces of a material, or the same amount of a currency.
    void StackWare(WareSource& source, int count);
    /// Removes `count` pieces of a material, or all pieces if there are fewer.
    void ReduceWare(const WareSource& source, int count);
    void SortStuff();
    std::int64_t GenerateUid() { return FirstUid + totalWareCount++; }
    /// Makes sure that new wares never get this uid or a lower one.
    void ReserveUid(std::int64_t uid);

    /// Returns the group of wares with this id, or null if the inventory has none.
    WareGroup* GetBagGroup(WareGroupId id) const;
    Ware* GetWare(std::int64_t uid) const;
    /// Returns all wares from this source in the order in which the player got them.
    Wares GetWares(const WareSource* source) const;
    /// Returns the total number of pieces in the given stacks.
    static int CountStack(const Wares& wares);
    /// Returns whether the player has the required number of each material.
    bool HasStuffs(const std::vector<WareSourceCounter>& stuffs) const;
    /// Removes the materials. Their counts are multiplied by the scale and rounded down.
    void CostStuffs(const std::vector<WareSourceCounter>& stuffs, float scale);

    std::vector<Ware*> GetSuites(SuiteGroupId suiteGroupId) const;
    std::vector<Ware*> GetUnequipedSuites() const;
    static std::vector<Ware*> GetFilterSuites(const WareGroup& group, const DissolveFilter& filter);
    std::vector<Ware*> GetClassWeapons(const ClassSkillTree* classTree) const;

    /// Returns the player's weapon from this source, or null.
    WeaponWare* GetWeapon(const WareSource* source) const;
    /// Promotes the player's weapon that belongs to `source`: adds `value` to its promotion rank. Creates the weapon if
    /// the player doesn't have it. Returns null if the source isn't for weapons.
    WeaponWare* Promote(WareSource& source, int value);
    /// Call it after a change of the weapon's promotion rank. Destroys the weapon if the rank is 0.
    void RegisterPromo(WeaponWare& ware);

    void Read(const PlayerInventoryArchiveFile& archive);
    void Write(PlayerInventoryArchiveFile& archive) const;

private:
    std::map<std::string, Ptr<WareSource>> assetIdSourceDict;
    std::unordered_map<const WareSource*, std::string> sourceAssetIdDict;
    std::unordered_map<std::int64_t, Ptr<Ware>> uidWareDict;
    std::unordered_map<const WareSource*, Wares> sourceWareDict;
    std::unordered_map<const WareSource*, Ptr<WeaponWare>> sourceWeaponDict;

    /// Gives new uids to loaded pieces of armor whose uid is invalid or occurs twice.
    void MendUids(SuiteWareGroupArchive& saved);
};

} // namespace Zorvan::Game::Earlier
