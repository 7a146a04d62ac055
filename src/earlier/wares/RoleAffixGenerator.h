#pragma once

#include <vector>

#include "earlier/wares/PromoSkillGroup.h"
#include "earlier/wares/RoleAffixSource.h"
#include "earlier/wares/WareDescriptionStream.h"

namespace Zorvan::Game::Earlier {

class WeaponWare;

/// Gives the new wares of a source their affixes, and describes what such a ware will have.
class RoleAffixGenerator : public SourceComponent {
    ZORVAN_CLASS(RoleAffixGenerator, SourceComponent)
public:
    CultureText propertyDescription; ///< The line of one affix: {0} is the attribute's name, {1} its value.
    Ptr<WareSource> source;          ///< Null until Init.
    WareDescriptionStream stream;

    virtual void Init(WareSource& newSource) { source = &newSource; }
    virtual void Generate(Ware& ware) {}
    /// Returns the quality of the source's template.
    ItemQuality GetQuality() const;
    virtual PromoSkillGroup* GetPromoSkillGroup() const { return nullptr; }
    /// Returns the source of a legendry's item, or null.
    virtual LegendrySource* FindLegendrySource(const Item* item) const;

    /// Describes the kind of ware anew, in its own stream.
    virtual WareDescriptionStream& GetDesciptionStream();
    /// Adds the lines of the legendries that the stream's ware has by its promotion.
    virtual void FillWareDescription(WareDescriptionStream& target) const {}
    static void FillWareDescription(WareDescriptionStream& target, const std::vector<LegendrySource*>& legendries);

    /// Appends so many different affixes, picked by their weights, or as many as there are. Keys that the ignored
    /// values have are left out.
    static void BuildAffix(Ware& ware, const RoleAffixGenerateData& data, int count, RandInt rankRange,
                           RoleAffixValues& result, const RoleAffixValues& ignored = {});
    /// Appends a random number of affixes. The list holds the weights of 1, 2, 3 and so on.
    static void BuildAffix(Ware& ware, const RoleAffixGenerateData& data, const std::vector<int>& priorList,
                           RandInt rankRange, RoleAffixValues& result);
    /// Gives the list one value of every source, or a new rank to the one that it has.
    static void FillAffixes(Ware& ware, const RoleAffixGenerateData& data, RandInt rankRange, RoleAffixValues& result);
};

/// An elixir gets all main affixes, and some of the sub affixes.
class ElixirRoleAffixGenerator : public RoleAffixGenerator {
    ZORVAN_CLASS(ElixirRoleAffixGenerator, RoleAffixGenerator)
public:
    Ptr<RoleAffixGenerateData> main, sub;

    void Init(WareSource& newSource) override;
    void Generate(Ware& ware) override;
    WareDescriptionStream& GetDesciptionStream() override;

private:
    std::vector<int> _subCount; ///< The weights of one sub affix, of two, and so on.
};

/// Says how many affixes the pieces of one quality would get, and from where. Pieces are made alike at present.
class SuiteRoleAffixGenerateQuality : public SourceComponent {
    ZORVAN_CLASS(SuiteRoleAffixGenerateQuality, SourceComponent)
public:
    ItemQuality quality = ItemQuality::Normal;
    std::vector<int> mainCount{100}, subCount, hyperCount;
    Ptr<RoleAffixGenerateData> mainOverride, subOverride, hyperOverride;
};

/// A piece of armor gets one main affix and two sub affixes, all with different keys.
class SuiteRoleAffixGenerator : public RoleAffixGenerator {
    ZORVAN_CLASS(SuiteRoleAffixGenerator, RoleAffixGenerator)
public:
    Ptr<RoleAffixGenerateData> main, sub, hyper;

    void Init(WareSource& newSource) override;
    void Generate(Ware& ware) override;
    WareDescriptionStream& GetDesciptionStream() override;

private:
    std::vector<Ptr<SuiteRoleAffixGenerateQuality>> _qualities;
};

/// A weapon gets its attack and all sub affixes, at the rank of its level.
class WeaponRoleAffixGenerator : public RoleAffixGenerator {
    ZORVAN_CLASS(WeaponRoleAffixGenerator, RoleAffixGenerator)
public:
    Ptr<RoleAffixSource> attackLow, attackHigh;
    Ptr<RoleAffixGenerateData> sub;

    void Init(WareSource& newSource) override;
    void Generate(Ware& ware) override;
    void RefreshLevel(WeaponWare& weapon) const;
    PromoSkillGroup* GetPromoSkillGroup() const override { return _promoSkillGroup; }
    LegendrySource* FindLegendrySource(const Item* item) const override { return _promoSkillGroup->Find(item); }
    WareDescriptionStream& GetDesciptionStream() override;
    using RoleAffixGenerator::FillWareDescription;
    void FillWareDescription(WareDescriptionStream& target) const override;
    /// Returns the attack of the source's item, before any level.
    RandInt GetBaseAttack() const;

private:
    PromoSkillGroup* _promoSkillGroup = New<PromoSkillGroup>();
    CultureText _mainPropertyDescription; ///< {0} is the attack.
};

/// A material gets no affixes. This says where it is found.
class StuffRoleAffixGenerator : public RoleAffixGenerator {
    ZORVAN_CLASS(StuffRoleAffixGenerator, RoleAffixGenerator)
public:
    std::vector<CultureText> dropLocationDescriptions;
};

} // namespace Zorvan::Game::Earlier
