#pragma once

#include "earlier/wares/RoleAffixValue.h"
#include "earlier/wares/Ware.h"
#include "earlier/wares/WareArchive.h"

namespace Zorvan::Game::Earlier {

class RoleAffixGenerateData;

/// Holds the bonuses of one ware. Its kinds keep them in lists, which the generator of the ware's source fills.
class RoleAffix : public WareComponent {
    ZORVAN_CLASS(RoleAffix, WareComponent)
public:
    void Attach(RoleProxy& proxy) { AttachAffixes(GetValues(), proxy); }
    void Detach(RoleProxy& proxy) { DetachAffixes(GetValues(), proxy); }
    void Refresh() { RefreshAffixes(GetValues()); }
    virtual void FillDescriptionStream(WareDescriptionStream& stream) const {}
    /// Returns the bonus to an attribute, or null. Only armor answers.
    virtual RoleAffixValue* GetAffixValue(const std::string& key) const { return nullptr; }

protected:
    using Archives = std::vector<RoleAffixValueArchive>;

    /// Returns the values of all its lists.
    virtual RoleAffixValues GetValues() const { return {}; }

    static void AttachAffixes(const RoleAffixValues& affixes, RoleProxy& proxy);
    static void DetachAffixes(const RoleAffixValues& affixes, RoleProxy& proxy);
    static void RefreshAffixes(const RoleAffixValues& affixes);
    static void WriteList(const RoleAffixValues& values, Archives& archives);
    /// Appends the saved values. One whose key the data no longer has is a warning.
    void ReadList(const Archives& archives, const RoleAffixGenerateData* data, RoleAffixValues& result) const;
    void FillDescription(WareDescriptionStream& stream, const RoleAffixValues& affixes,
                         WareDescriptionStream::Lines& properties, ItemQuality quality) const;
};

/// Holds the effects of an elixir.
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

/// Holds the bonuses of a piece of armor.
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

/// Holds the bonuses of a weapon. They follow from its level, so they are not saved.
class WeaponRoleAffix : public RoleAffix {
    ZORVAN_CLASS(WeaponRoleAffix, RoleAffix)
public:
    RoleAffixValues sub;

    void FillDescriptionStream(WareDescriptionStream& stream) const override;

protected:
    RoleAffixValues GetValues() const override { return sub; }
};

} // namespace Zorvan::Game::Earlier
