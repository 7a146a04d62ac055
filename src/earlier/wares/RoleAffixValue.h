#pragma once

#include <string>
#include <vector>

#include "earlier/stats/Property.h"

namespace Zorvan::Game::Earlier {

class ChargeRoleAffixSource;
class RoleAffixSource;
class RoleProxy;
struct RoleAffixValueArchive;

/// One bonus of a ware, such as 10 more strength. `source` says which attribute the bonus changes, and the rank says by
/// how much. The usual rank is 100.
class RoleAffixValue : public Counted {
    ZORVAN_CLASS(RoleAffixValue, Counted)
public:
    Ptr<RoleAffixSource> source;

    virtual void Init(RoleAffixSource& newSource, Ware& ware, int rank);
    /// Calculates the value of the bonus from its rank.
    virtual void Refresh() {}
    /// Adds the bonus to a role's attributes.
    virtual void Attach(RoleProxy& proxy);
    /// Removes the bonus from a role's attributes.
    virtual void Detach(RoleProxy& proxy);

    int GetRank() const { return _rank; }
    void SetRank(int value);
    /// Returns the Property that changes the role's attribute, or null if the bonus doesn't change an attribute.
    virtual Property* GetProperty() const { return nullptr; }
    const std::string& GetKey() const;
    /// Returns the name of the bonus's attribute as the player sees it.
    std::string GetKeyText() const;
    virtual std::string GetValueText() const { return {}; }
    void Write(RoleAffixValueArchive& archive) const;

protected:
    Ptr<Ware> _ware;

private:
    int _rank = 0;
};

using RoleAffixValues = std::vector<Ref<RoleAffixValue>>;

/// A bonus that changes one attribute. If Number is int, the bonus is rounded down. If Number is float, screens show
/// the bonus as a percentage.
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

/// A bonus that gives a role points and doesn't change an attribute. The only valid key is "divine", which stands for
/// the points that pay for cultivation.
class ChargeRoleAffixValue final : public RoleAffixValue {
    ZORVAN_CLASS(ChargeRoleAffixValue, RoleAffixValue)
public:
    void Refresh() override;
    void Attach(RoleProxy& proxy) override;
    void Detach(RoleProxy& proxy) override { Charge(proxy, -_chargeValue); }
    std::string GetValueText() const override;

private:
    int _chargeValue = 0;

    /// If the key of this bonus is "divine", gives the role `amount` points for cultivation. Otherwise does nothing and
    /// returns false.
    bool Charge(RoleProxy& proxy, int amount) const;
};

} // namespace Zorvan::Game::Earlier
