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

/// What is saved of the DissolveFilter.
struct PlayerInventoryFilterArchive {
    int potentialHigh = 40;

    static void Describe(RecordBuilder<PlayerInventoryFilterArchive>& record);
};

/// Decides which pieces of armor are selected for dissolving at the press of a button.
struct DissolveFilter {
    int potentialHigh = 40; ///< Only pieces whose potential has a lower maximum pass.
    bool _noOwner = false;  ///< Locked and worn pieces do not pass.

    bool VerifySuite(const SuiteWare& suite) const;
    void Read(const PlayerInventoryFilterArchive& archive) { potentialHigh = archive.potentialHigh; }
    void Write(PlayerInventoryFilterArchive& archive) const { archive.potentialHigh = potentialHigh; }

    static void Describe(RecordBuilder<DissolveFilter>& record);
};

/// What the player owns between runs: currencies and wares. Whoever changes it saves it, through the controller.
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
    Ptr<WareSourceAssetList> sources; ///< Content calls it "sourceList".
    DissolveFilter dissolveFilter;
    EarlierSuiteFilter* suiteFilter;
    EarlierSuiteFilter* roleSelectSuiteFilter = nullptr; ///< A second one, for the page of a role's armor.

    std::int64_t exp = 0;
    PercentInt wisdom{100, 100};
    std::int64_t fate = 0;
    Ptr<WareSource> fateTokenSource;
    int fateRebornCost = 100;  ///< The fate that a rebirth costs.
    float fateRebornHeal = 50; ///< The percentage of health that a rebirth restores.

    FinalGeneratorArchive finalGeneratorData;
    Ptr<PlayerController> owner;
    std::int64_t totalWareCount = 0; ///< How many uids have been handed out.

    PlayerInventory();
    /// Returns the default player's inventory, or null.
    static PlayerInventory* GetMain();
    void Init(PlayerController& newOwner);

    void RegisterSource(WareSource& source, const std::string& assetId);
    /// These return null, or an empty id, for what is not registered.
    WareSource* GetWareSource(const std::string& assetId) const;
    std::string GetAssetId(const WareSource* source) const;

    // No currency goes below 0.

    void AddExp(std::int64_t value);
    void AddWisdom(int value);
    void AddFate(std::int64_t value);
    void AddCurrency(CurrencyType type, int value);
    int GetFateToken() const { return CountStack(GetWares(fateTokenSource)); }
    void AddFateToken(int value);

    /// A ware that belongs to none of the five groups is an error line.
    void AddWare(Ware& ware);
    void RemoveWare(Ware& ware);
    /// Adds so many units of a material or of a currency.
    void StackWare(WareSource& source, int count);
    /// Removes so many units of a material, or all that there are.
    void ReduceWare(const WareSource& source, int count);
    void SortStuff();
    std::int64_t GenerateUid() { return FirstUid + totalWareCount++; }
    /// Keeps new wares from getting this uid or a lower one.
    void ReserveUid(std::int64_t uid);

    /// Returns null for an id that has no group here.
    WareGroup* GetBagGroup(WareGroupId id) const;
    Ware* GetWare(std::int64_t uid) const;
    /// Returns the wares of a source in the order in which they came; the list is empty when there are none.
    Wares GetWares(const WareSource* source) const;
    static int CountStack(const Wares& wares);
    /// Returns whether it holds so many of each material.
    bool HasStuffs(const std::vector<WareSourceCounter>& stuffs) const;
    /// Removes the materials, each count scaled and rounded down.
    void CostStuffs(const std::vector<WareSourceCounter>& stuffs, float scale);

    std::vector<Ware*> GetSuites(SuiteGroupId suiteGroupId) const;
    std::vector<Ware*> GetUnequipedSuites() const;
    static std::vector<Ware*> GetFilterSuites(const WareGroup& group, const DissolveFilter& filter);
    std::vector<Ware*> GetClassWeapons(const ClassSkillTree* classTree) const;

    /// Returns null when the player does not have that weapon.
    WeaponWare* GetWeapon(const WareSource* source) const;
    /// Changes the promotion of a weapon, which is made if need be. Returns null when the source makes no weapons.
    WeaponWare* Promote(WareSource& source, int value);
    /// Keeps a weapon with a promotion, and kills one without.
    void RegisterPromo(WeaponWare& ware);

    void Read(const PlayerInventoryArchiveFile& archive);
    void Write(PlayerInventoryArchiveFile& archive) const;

private:
    std::map<std::string, Ptr<WareSource>> assetIdSourceDict;
    std::unordered_map<const WareSource*, std::string> sourceAssetIdDict;
    std::unordered_map<std::int64_t, Ptr<Ware>> uidWareDict;
    std::unordered_map<const WareSource*, Wares> sourceWareDict;
    std::unordered_map<const WareSource*, Ptr<WeaponWare>> sourceWeaponDict;

    /// Makes the count of uids, and the uids of saved pieces, such that none is given twice.
    void MendUids(SuiteWareGroupArchive& saved);
};

} // namespace Zorvan::Game::Earlier
