#pragma once

#include "earlier/wares/RolePropertyHandler.h"
#include "earlier/wares/Ware.h"

namespace Zorvan::Game::Earlier {

struct RolePropertyArchive;

/// Holds nine attributes of a role as plain numbers.
struct RoleAttributeArchive {
    int strength = 0, intelligence = 0, stamina = 0, defence = 0, physicPower = 0, spirit = 0, healing = 0, sanity = 0;
    int luck = 0;
};

/// Sums up the attributes of a role: its own, those of its armor and those of its elixirs. The sums are worked out at
/// every read. It is a ware so that screens can show the role's promotions as they show a weapon's.
class RoleProxy : public Ware {
    ZORVAN_CLASS(RoleProxy, Ware)
public:
    /// How an attribute grows with cultivation.
    struct LevelGrow {
        float mainGrow = 0, subGrow = 0, constant = 0;

        int Get(int mainLevel, int subLevel) const;
        static void Describe(RecordBuilder<LevelGrow>& record);
    };

    const Ref<VesselRolePropertyHandler> vesselProp = MakeRef<VesselRolePropertyHandler>();
    const Ref<EquipRolePropertyHandler> equipProp = MakeRef<EquipRolePropertyHandler>();
    const Ref<ElixirRolePropertyHandler> elixirProp = MakeRef<ElixirRolePropertyHandler>();
    RoleAttributes<Ref<PropertyNode>, Ref<PropertyNode>> nodes; ///< The sums. They are null until Init.

    using Ware::Init;
    void Init(Role& newOwner);
    void BuildEquation();
    /// Gives power and the class's attribute what they have at a level of cultivation.
    void FillProperties(int mainLevel, int subLevel);
    RoleProxy* GetProxy() override { return this; }

    /// Returns the present sums.
    RoleAttributes<int, float> GetAttributes() const;
    int GetPower() const { return nodes.power->GetInt(); }
    int GetMajorBonus() const { return nodes.majorBonus->GetInt(); }
    int GetMinorBonus() const { return nodes.minorBonus->GetInt(); }
    /// Returns the attribute from which its class takes its strength.
    int GetClassValue() const;
    /// Returns the twelve attributes that screens list.
    std::vector<RolePropertyDescription> GetPropertyDescriptions() const;

    /// These return false for a key that is no attribute, and for wares other than weapons, armor and elixirs.
    bool AddProperty(Property& property, WareGroupId groupId);
    bool RemoveProperty(Property& property, WareGroupId groupId);
    static bool AddProperty(RolePropertyHandler& handler, std::string_view key, Property& property);
    virtual bool RemoveProperty(RolePropertyHandler& handler, std::string_view key, Property& property);

    /// Only what elixirs have added is saved.
    void Read(const RolePropertyArchive& archive);
    void Write(RolePropertyArchive& archive) const;

private:
    RolePropertyHandlerArchive _base; ///< Content writes its members directly.
    LevelGrow _powerGrowth, _classGrowth;

    RolePropertyHandler* GetHandler(WareGroupId groupId) const;
    /// Returns the member of some RoleAttributes that is the class's attribute, or null.
    template<class Attributes> auto* FindClassAttribute(Attributes& attributes) const;
};

} // namespace Zorvan::Game::Earlier
