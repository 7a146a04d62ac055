#pragma once

#include "earlier/wares/RolePropertyHandler.h"
#include "earlier/wares/Ware.h"

namespace Zorvan::Game::Earlier {

struct RolePropertyArchive;

/// Nine attributes of a role as plain numbers. Nothing uses this record.
struct RoleAttributeArchive {
    int strength = 0, intelligence = 0, stamina = 0, defence = 0, physicPower = 0, spirit = 0, healing = 0, sanity = 0;
    int luck = 0;
};

/// The attributes of a role: its own, plus what armor and elixirs add. This class is a Ware because screens show a
/// role's promotions in the same way as a weapon's.
class RoleProxy : public Ware {
    ZORVAN_CLASS(RoleProxy, Ware)
public:
    /// By how much an attribute of a role grows with the levels of cultivation.
    struct LevelGrow {
        float mainGrow = 0, subGrow = 0, constant = 0;

        int Get(int mainLevel, int subLevel) const;
        static void Describe(RecordBuilder<LevelGrow>& record);
    };

    const Ref<VesselRolePropertyHandler> vesselProp = MakeRef<VesselRolePropertyHandler>();
    const Ref<EquipRolePropertyHandler> equipProp = MakeRef<EquipRolePropertyHandler>();
    const Ref<ElixirRolePropertyHandler> elixirProp = MakeRef<ElixirRolePropertyHandler>();
    /// The final attributes: each is the sum of vesselProp, equipProp and elixirProp. Elixirs don't count for luck and
    /// for attributes whose names end in Bonus or Rate. Null until Init.
    RoleAttributes<Ref<PropertyNode>, Ref<PropertyNode>> nodes;

    using Ware::Init;
    void Init(Role& newOwner);
    /// Resets the role's own attributes to those of a new role, and builds `nodes`.
    void BuildEquation();
    /// Sets the role's power and the main attribute of the role's class. Both depend on the given levels of
    /// cultivation.
    void FillProperties(int mainLevel, int subLevel);
    RoleProxy* GetProxy() override { return this; }

    /// Returns the current values of all attributes. Only tests call this function.
    RoleAttributes<int, float> GetAttributes() const;
    int GetPower() const { return nodes.power->GetInt(); }
    int GetMajorBonus() const { return nodes.majorBonus->GetInt(); }
    int GetMinorBonus() const { return nodes.minorBonus->GetInt(); }
    /// Returns the value of the main attribute of the role's class.
    int GetClassValue() const;
    /// Returns the names and values of the twelve attributes that screens show.
    std::vector<RolePropertyDescription> GetPropertyDescriptions() const;

    /// Attaches a property to the attribute that the property's key names. groupId says where the property comes from:
    /// a weapon, armor or an elixir. Returns false for any other group, and if the key is unknown.
    bool AddProperty(Property& property, WareGroupId groupId);
    /// Detaches a property that was attached by AddProperty with the same groupId. Returns false for a group other than
    /// weapon, armor and elixir, and if the key is unknown.
    bool RemoveProperty(Property& property, WareGroupId groupId);
    /// Attaches a property to the attribute `key` of the given table. If the key is unknown, logs an error and returns
    /// false.
    static bool AddProperty(RolePropertyHandler& handler, std::string_view key, Property& property);
    virtual bool RemoveProperty(RolePropertyHandler& handler, std::string_view key, Property& property);

    /// Loads what elixirs have added to the role's attributes. The other attributes aren't saved.
    void Read(const RolePropertyArchive& archive);
    void Write(RolePropertyArchive& archive) const;

private:
    /// The attributes of a new role. Content writes the fields of this record as if they were fields of RoleProxy.
    RolePropertyHandlerArchive _base;
    LevelGrow _powerGrowth, _classGrowth;

    RolePropertyHandler* GetHandler(WareGroupId groupId) const;
    /// Returns the main attribute of the role's class from a set of attributes, or null if the class has none.
    template<class Attributes> auto* FindClassAttribute(Attributes& attributes) const;
};

} // namespace Zorvan::Game::Earlier
