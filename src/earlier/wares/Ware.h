#pragma once

#include <cstdint>
#include <vector>

#include "earlier/wares/WareDescriptionStream.h"
#include "framework/actors/Actor.h"
#include "framework/basics/PercentInt.h"

namespace Zorvan {
class Sprite;
}

namespace Zorvan::Game::Earlier {

class RoleAffix;
class RoleProxy;
class WareGroup;
struct WareArchive;

/// The groups of wares, which are the tabs of the player's inventory.
enum class WareGroupId { bag, weapon, suite, elixir, rune, fantastic, stuff, skill };

/// A component on the node of a ware. For example, RoleAffix holds the ware's bonuses.
class WareComponent : public ActorComponent {
    ZORVAN_CLASS(WareComponent, ActorComponent)
public:
    Ptr<Ware> ware;

    virtual void PreInit(Ware& newWare) { ware = &newWare; }
    virtual void Init() {}
    /// Returns the role that wears the ware, or null. Nothing calls this function.
    Role* GetOwner() const;
    /// Returns the level of the ware. Nothing calls this function.
    int GetLevel() const;
};

/// Something that the player owns between runs: a weapon, a piece of armor, an elixir, a stack of a material or a
/// skill. A WareSource creates it. For values that a subclass doesn't have, the getters return 0 and the setters do
/// nothing.
class Ware : public Actor {
    ZORVAN_CLASS(Ware, Actor)
public:
    static constexpr int potentialMax = 200;
    static constexpr int potentialCost = 10; ///< How much of an armor's potential one upgrade uses up.
    static constexpr int protentialStep = 5; ///< The potential of new armor is a multiple of this number.
    /// By how many points the potential must grow for armor to reach the next quality.
    static constexpr int protentialQualityGrow = 40;

    Ptr<WareSource> source;
    Ptr<Role> owner; ///< The role that wears the ware, or null.
    Ptr<WareGroup> group;
    Ptr<RoleAffix> roleAffix; ///< The bonuses to the attributes of the ware's owner. Null if the ware has none.
    WareDescriptionStream currentDescriptionStream;

    virtual void Init();
    virtual void PostLoad() {}
    virtual void PostGenerate() {}
    /// Gives the ware to a role. The ware's bonuses then change the role's attributes.
    virtual void Mount(Role& role);
    /// Takes the ware away from the role that wears it.
    virtual void Unload();
    /// Adds the ware's bonuses to the attributes of its owner.
    virtual void Attach();
    /// Removes the ware's bonuses from the attributes of its owner.
    virtual void Detach();
    /// Takes the ware off its role, removes it from the inventory and destroys it.
    void Kill();

    /// Returns the attributes of the role that wears the ware, or null.
    virtual RoleProxy* GetProxy();
    virtual WareGroupId GetGroupId() const { return WareGroupId::bag; }
    virtual std::int64_t GetUid() const { return 0; }
    virtual void SetUid(std::int64_t value) {}
    virtual ItemQuality GetQuality() const;
    virtual int GetLevel() const { return 0; }
    /// Sets the upgrade level of an EquipWare, and does nothing for other wares. Nothing calls this function.
    virtual void SetLevel(int value) {}
    virtual int GetSubLevel() const { return 0; }
    /// Sets how many steps of its current level an EquipWare has completed. Does nothing for other wares. Nothing calls
    /// this function.
    virtual void SetSubLevel(int value) {}
    virtual int GetPromo() const { return 0; }
    virtual void SetPromo(int value) {}
    virtual int GetStack() const { return 0; }
    virtual void SetStack(int value) {}
    virtual PercentInt GetPotential() const { return {}; }
    virtual void SetPotential(PercentInt value) {}
    /// Returns the rank that a weapon's attack bonus has at the weapon's current level.
    int GetMainRank() const { return GetLevel() * 125 + GetSubLevel() * 25; }

    virtual const CultureText& GetTitle() const;
    virtual Sprite* GetIcon() const;
    /// Returns the template of the item that represents the ware in a run, or null.
    Item* GetDefaultItem() const;
    /// Returns the LegendrySource that describes the given item, or null. Nothing calls this function.
    virtual LegendrySource* GetLegendrySource(const Item* item) const;
    /// Returns a description of the ware as it is now. If showSuiteCount is true, the description of armor marks those
    /// bonuses of the set for which the owner wears enough pieces.
    WareDescriptionStream& GetDesciptionStream(bool showSuiteCount = false);
    virtual void FillDescriptionStream(WareDescriptionStream& stream) {}

    void Write(WareArchive& archive) const;

    /// Returns the quality of armor whose potential has the given maximum.
    static ItemQuality GetPotentialQuality(int potential);
    /// Returns the potential at which the given quality ends and the next one begins.
    static int GetQualityMaxPotential(ItemQuality quality);
    /// Converts the quality of a ware to one that items in a run can have. These are normal, rare, epic and legend.
    static ItemQuality ConvertWareToItemQuality(ItemQuality wareQuality);

protected:
    /// If `slot` is null, sets `slot` to the component of class T on the ware's node. If the node has no such
    /// component, `slot` stays null.
    template<class T> void GetWareComponent(Ptr<T>& slot) {
        if (slot || !(slot = Get<T>())) return;
        slot->PreInit(*this);
        ownComponents.emplace_back(slot.Get());
    }

private:
    std::vector<Ptr<WareComponent>> ownComponents;
};

} // namespace Zorvan::Game::Earlier
