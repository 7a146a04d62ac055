#pragma once

#include <vector>

#include "earlier/wares/PromoSkillGroup.h"
#include "earlier/wares/RoleAffixSource.h"
#include "earlier/wares/WareDescriptionStream.h"

namespace Zorvan::Game::Earlier {

class WeaponWare;

/// The base of the components that choose the bonuses of a new ware, and describe on screens which bonuses it can have.
class RoleAffixGenerator : public SourceComponent {
    ZORVAN_CLASS(RoleAffixGenerator, SourceComponent)
public:
    /// The line of text for one bonus. {0} is the attribute's name, and {1} its value.
    CultureText propertyDescription;
    Ptr<WareSource> source; ///< The kind of ware to which the generator belongs. Null until Init.
    WareDescriptionStream stream;

    virtual void Init(WareSource& newSource) { source = &newSource; }
    /// Picks the bonuses of a new ware.
    virtual void Generate(Ware& ware) {}
    /// Returns the quality of the template from which wares of this kind are copied. Nothing calls this function.
    ItemQuality GetQuality() const;
    /// Returns the bonus effects that promotions of the ware unlock, or null if this kind of ware has no promotions.
    virtual PromoSkillGroup* GetPromoSkillGroup() const { return nullptr; }
    /// Returns the LegendrySource that describes the given item, or null.
    virtual LegendrySource* FindLegendrySource(const Item* item) const;

    /// Empties `stream`, fills it with the description of this kind of ware, and returns `stream`.
    virtual WareDescriptionStream& GetDesciptionStream();
    /// Describes the bonus effects that the ware `target.ware` has unlocked by promotions. Appends the text to
    /// `target`.
    virtual void FillWareDescription(WareDescriptionStream& target) const {}
    /// Appends the descriptions of the given bonus effects to `target`. Skips effects that `target.ware` hasn't
    /// unlocked yet by promotions.
    static void FillWareDescription(WareDescriptionStream& target, const std::vector<LegendrySource*>& legendries);

    /// Picks `count` different bonuses from `data` at random, and appends them to `result`. Skips attributes that a
    /// bonus in `ignored` changes already. Logs a warning if `data` has too few bonuses.
    static void BuildAffix(Ware& ware, const RoleAffixGenerateData& data, int count, RandInt rankRange,
                           RoleAffixValues& result, const RoleAffixValues& ignored = {});
    /// Picks a random number of bonuses from `data`, and appends them to `result`. priorList holds the weights for this
    /// number: the first weight is for one bonus, the second for two bonuses, and so on.
    static void BuildAffix(Ware& ware, const RoleAffixGenerateData& data, const std::vector<int>& priorList,
                           RandInt rankRange, RoleAffixValues& result);
    /// Appends all bonuses of `data` to `result`, each with a random rank from rankRange. If `result` has a bonus
    /// already, only changes the rank of that bonus.
    static void FillAffixes(Ware& ware, const RoleAffixGenerateData& data, RandInt rankRange, RoleAffixValues& result);
};

/// Gives a new elixir all bonuses of the list `main`, and some random bonuses of the list `sub`.
class ElixirRoleAffixGenerator : public RoleAffixGenerator {
    ZORVAN_CLASS(ElixirRoleAffixGenerator, RoleAffixGenerator)
public:
    Ptr<RoleAffixGenerateData> main, sub;

    void Init(WareSource& newSource) override;
    void Generate(Ware& ware) override;
    WareDescriptionStream& GetDesciptionStream() override;

private:
    /// The weights for picking how many sub bonuses a new elixir gets. The first weight is for one bonus, the second
    /// for two bonuses, and so on.
    std::vector<int> _subCount;
};

/// How many bonuses armor of one quality gets, and from which lists. Nothing uses this class.
class SuiteRoleAffixGenerateQuality : public SourceComponent {
    ZORVAN_CLASS(SuiteRoleAffixGenerateQuality, SourceComponent)
public:
    ItemQuality quality = ItemQuality::Normal;
    std::vector<int> mainCount{100}, subCount, hyperCount;
    Ptr<RoleAffixGenerateData> mainOverride, subOverride, hyperOverride;
};

/// Gives a new piece of armor one main bonus and two sub bonuses, all to different attributes.
class SuiteRoleAffixGenerator : public RoleAffixGenerator {
    ZORVAN_CLASS(SuiteRoleAffixGenerator, RoleAffixGenerator)
public:
    Ptr<RoleAffixGenerateData> main, sub, hyper;

    void Init(WareSource& newSource) override;
    void Generate(Ware& ware) override;
    WareDescriptionStream& GetDesciptionStream() override;

private:
    std::vector<Ptr<SuiteRoleAffixGenerateQuality>> _qualities; ///< Content may set it, but nothing uses it.
};

/// Gives a weapon its attack and all bonuses of the list `sub`. Their ranks follow from the weapon's level.
class WeaponRoleAffixGenerator : public RoleAffixGenerator {
    ZORVAN_CLASS(WeaponRoleAffixGenerator, RoleAffixGenerator)
public:
    Ptr<RoleAffixSource> attackLow, attackHigh;
    Ptr<RoleAffixGenerateData> sub;

    void Init(WareSource& newSource) override;
    void Generate(Ware& ware) override;
    /// Sets the weapon's bonuses to the values for its current level.
    void RefreshLevel(WeaponWare& weapon) const;
    PromoSkillGroup* GetPromoSkillGroup() const override { return _promoSkillGroup; }
    LegendrySource* FindLegendrySource(const Item* item) const override { return _promoSkillGroup->Find(item); }
    WareDescriptionStream& GetDesciptionStream() override;
    using RoleAffixGenerator::FillWareDescription;
    void FillWareDescription(WareDescriptionStream& target) const override;
    /// Returns the attack of the weapon's item, without the bonus for the weapon's level.
    RandInt GetBaseAttack() const;

private:
    PromoSkillGroup* _promoSkillGroup = New<PromoSkillGroup>();
    /// The line of the description that shows the weapon's attack. {0} is replaced by the attack.
    CultureText _mainPropertyDescription;
};

/// The generator of materials. Materials have no bonuses, so it only holds the texts that say where to find a material.
class StuffRoleAffixGenerator : public RoleAffixGenerator {
    ZORVAN_CLASS(StuffRoleAffixGenerator, RoleAffixGenerator)
public:
    std::vector<CultureText> dropLocationDescriptions;
};

} // namespace Zorvan::Game::Earlier
