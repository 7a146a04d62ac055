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

/// Names the tabs of the player's inventory.
enum class WareGroupId { bag, weapon, suite, elixir, rune, fantastic, stuff, skill };

/// A part of a ware, on the ware's node.
class WareComponent : public ActorComponent {
    ZORVAN_CLASS(WareComponent, ActorComponent)
public:
    Ptr<Ware> ware;

    virtual void PreInit(Ware& newWare) { ware = &newWare; }
    virtual void Init() {}
    Role* GetOwner() const;
    int GetLevel() const;
};

/// Something that the player keeps between runs: a weapon, a piece of armor, an elixir, a stack of a material, a skill.
/// Its WareSource makes it. Each kind reads and writes a record of its own type, and ignores what is set of the
/// values that it does not have.
class Ware : public Actor {
    ZORVAN_CLASS(Ware, Actor)
public:
    static constexpr int potentialMax = 200;
    static constexpr int potentialCost = 10; ///< What one upgrade uses up.
    static constexpr int protentialStep = 5;
    static constexpr int protentialQualityGrow = 40; ///< The span of potentials that one quality has.

    Ptr<WareSource> source;
    Ptr<Role> owner; ///< The role that wears it, or null.
    Ptr<WareGroup> group;
    Ptr<RoleAffix> roleAffix; ///< Null when it changes no attribute.
    WareDescriptionStream currentDescriptionStream;

    virtual void Init();
    virtual void PostLoad() {}
    virtual void PostGenerate() {}
    /// Puts it on a role, and takes it off again.
    virtual void Mount(Role& role);
    virtual void Unload();
    /// These give its affixes to its owner's attributes, and withdraw them.
    virtual void Attach();
    virtual void Detach();
    /// Takes it off its role and out of the inventory, and destroys it.
    void Kill();

    /// Returns the attributes of its owner, or null.
    virtual RoleProxy* GetProxy();
    virtual WareGroupId GetGroupId() const { return WareGroupId::bag; }
    virtual std::int64_t GetUid() const { return 0; }
    virtual void SetUid(std::int64_t value) {}
    virtual ItemQuality GetQuality() const;
    virtual int GetLevel() const { return 0; }
    virtual void SetLevel(int value) {}
    virtual int GetSubLevel() const { return 0; }
    virtual void SetSubLevel(int value) {}
    virtual int GetPromo() const { return 0; }
    virtual void SetPromo(int value) {}
    virtual int GetStack() const { return 0; }
    virtual void SetStack(int value) {}
    virtual PercentInt GetPotential() const { return {}; }
    virtual void SetPotential(PercentInt value) {}
    /// Returns the rank that its level gives a weapon's affixes.
    int GetMainRank() const { return GetLevel() * 125 + GetSubLevel() * 25; }

    virtual const CultureText& GetTitle() const;
    virtual Sprite* GetIcon() const;
    /// Returns the template of the item that stands for it in a run, or null.
    Item* GetDefaultItem() const;
    virtual LegendrySource* GetLegendrySource(const Item* item) const;
    /// Describes it anew. With the count, the bonuses of a set say whether its owner wears enough pieces.
    WareDescriptionStream& GetDesciptionStream(bool showSuiteCount = false);
    virtual void FillDescriptionStream(WareDescriptionStream& stream) {}

    void Write(WareArchive& archive) const;

    static ItemQuality GetPotentialQuality(int potential);
    /// Returns the first potential of the next quality.
    static int GetQualityMaxPotential(ItemQuality quality);
    /// Items know only normal, rare, epic and legend.
    static ItemQuality ConvertWareToItemQuality(ItemQuality wareQuality);

protected:
    /// Fills an empty slot with the component of that class on its node, and binds that.
    template<class T> void GetWareComponent(Ptr<T>& slot) {
        if (slot || !(slot = Get<T>())) return;
        slot->PreInit(*this);
        ownComponents.emplace_back(slot.Get());
    }

private:
    std::vector<Ptr<WareComponent>> ownComponents;
};

} // namespace Zorvan::Game::Earlier
