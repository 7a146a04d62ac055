#pragma once

#include "earlier/wares/RoleAffixValue.h"
#include "earlier/wares/Ware.h"
#include "earlier/wares/WareArchive.h"

namespace Zorvan::Game::Earlier {

class RoleAffixGenerateData;

/// The base of the components that hold a ware's bonuses to the attributes of a role. Subclasses keep the bonuses in
/// lists, which a RoleAffixGenerator fills.
class RoleAffix : public WareComponent {
    ZORVAN_CLASS(RoleAffix, WareComponent)
public:
    void Attach(RoleProxy& proxy) { AttachAffixes(GetValues(), proxy); }
    void Detach(RoleProxy& proxy) { DetachAffixes(GetValues(), proxy); }
    void Refresh() { RefreshAffixes(GetValues()); }
    virtual void FillDescriptionStream(WareDescriptionStream& stream) const {}
    /// Returns the ware's bonus to the attribute with the given key, or null. Always returns null for wares other than
    /// armor.
    virtual RoleAffixValue* GetAffixValue(const std::string& key) const { return nullptr; }

protected:
    using Archives = std::vector<RoleAffixValueArchive>;

    /// Returns all bonuses of the ware.
    virtual RoleAffixValues GetValues() const { return {}; }

    static void AttachAffixes(const RoleAffixValues& affixes, RoleProxy& proxy);
    static void DetachAffixes(const RoleAffixValues& affixes, RoleProxy& proxy);
    static void RefreshAffixes(const RoleAffixValues& affixes);
    static void WriteList(const RoleAffixValues& values, Archives& archives);
    /// Creates the bonuses that a save file lists, and appends them to `result`. Logs a warning for each key that is
    /// missing in `data`.
    void ReadList(const Archives& archives, const RoleAffixGenerateData* data, RoleAffixValues& result) const;
    /// Appends a line of text for each bonus to `properties`, which must be one of the lists in `stream`.
    void FillDescription(WareDescriptionStream& stream, const RoleAffixValues& affixes,
                         WareDescriptionStream::Lines& properties, ItemQuality quality) const;
};

/// The bonuses that an elixir gives to the attributes of the role that drinks it.
class ElixirRoleAffix : public RoleAffix {
    ZORVAN_CLASS(ElixirRoleAffix, RoleAffix)
public:
    RoleAffixValues main, sub;

    void FillDescriptionStream(WareDescriptionStream& stream) const override;
    void Read(const ElixirRoleAffixArchive& archive);
    void Write(ElixirRoleAffixArchive& archive) const;

protected:
    RoleAffixValues GetValues() const override;
};

/// The bonuses that a piece of armor gives to the attributes of the role that wears it.
class SuiteRoleAffix : public RoleAffix {
    ZORVAN_CLASS(SuiteRoleAffix, RoleAffix)
public:
    RoleAffixValues main, sub, hyper;

    void FillDescriptionStream(WareDescriptionStream& stream) const override;
    RoleAffixValue* GetAffixValue(const std::string& key) const override;
    void Read(const SuiteRoleAffixArchive& archive);
    void Write(SuiteRoleAffixArchive& archive) const;

protected:
    RoleAffixValues GetValues() const override;
};

/// The bonuses that a weapon gives to the attributes of the role that carries it. They aren't saved, since they follow
/// from the weapon's level.
class WeaponRoleAffix : public RoleAffix {
    ZORVAN_CLASS(WeaponRoleAffix, RoleAffix)
public:
    RoleAffixValues sub;

    void FillDescriptionStream(WareDescriptionStream& stream) const override;

protected:
    RoleAffixValues GetValues() const override { return sub; }
};

} // namespace Zorvan::Game::Earlier
