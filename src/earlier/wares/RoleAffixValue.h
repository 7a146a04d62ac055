#pragma once

#include <string>
#include <vector>

#include "earlier/stats/Property.h"

namespace Zorvan::Game::Earlier {

class ChargeRoleAffixSource;
class RoleAffixSource;
class RoleProxy;
struct RoleAffixValueArchive;

/// One bonus on a ware: a source at a rank. A rank of 100 is the usual strength.
class RoleAffixValue : public Counted {
    ZORVAN_CLASS(RoleAffixValue, Counted)
public:
    Ptr<RoleAffixSource> source;

    virtual void Init(RoleAffixSource& newSource, Ware& ware, int rank);
    /// Works out the value for the rank.
    virtual void Refresh() {}
    /// These give it to a role's attributes, and withdraw it.
    virtual void Attach(RoleProxy& proxy);
    virtual void Detach(RoleProxy& proxy);

    int GetRank() const { return _rank; }
    void SetRank(int value);
    /// Returns the entry that it puts on an attribute, or null.
    virtual Property* GetProperty() const { return nullptr; }
    const std::string& GetKey() const;
    /// Returns the name of the attribute.
    std::string GetKeyText() const;
    virtual std::string GetValueText() const { return {}; }
    void Write(RoleAffixValueArchive& archive) const;

protected:
    Ptr<Ware> _ware;

private:
    int _rank = 0;
};

using RoleAffixValues = std::vector<Ref<RoleAffixValue>>;

/// Changes one attribute. Whole numbers are rounded down, and real ones are shown as percentages.
template<class Number> class NumberRoleAffixValue final : public RoleAffixValue {
    ZORVAN_CLASS(NumberRoleAffixValue, RoleAffixValue)
public:
    void Init(RoleAffixSource& newSource, Ware& ware, int rank) override;
    void Refresh() override;
    Property* GetProperty() const override { return _property; }
    std::string GetValueText() const override;

private:
    Ref<TypedProperty<Number>> _property = MakeRef<TypedProperty<Number>>();
};
using IntRoleAffixValue = NumberRoleAffixValue<int>;
using FloatRoleAffixValue = NumberRoleAffixValue<float>;
extern template class NumberRoleAffixValue<int>;
extern template class NumberRoleAffixValue<float>;

/// Gives points rather than a bonus. The only key is "divine", for the role's cultivation.
class ChargeRoleAffixValue final : public RoleAffixValue {
    ZORVAN_CLASS(ChargeRoleAffixValue, RoleAffixValue)
public:
    void Refresh() override;
    void Attach(RoleProxy& proxy) override;
    void Detach(RoleProxy& proxy) override { Charge(proxy, -_chargeValue); }
    std::string GetValueText() const override;

private:
    int _chargeValue = 0;

    /// Returns false for an unknown key.
    bool Charge(RoleProxy& proxy, int amount) const;
};

} // namespace Zorvan::Game::Earlier
