#pragma once

#include "game/ammo/FlipbookProcedure.h"
#include "game/spells/FlipbookSpell.h"
#include "tree/base/Describable.h"

namespace Zorvan::Game {

/// Base class for the spells that an item or a rune plays when something happens in a fight, such as a hit or a death.
template<class Base> class ItemListener : public Routable<FlipbookSpell<Base>>, public IPropertyDescribable {
public:
    std::string DescribeProperty(const std::string& propertyName, const std::string& className,
                                 FProbe* probe) override {
        return DescribeOne(this->onPlay, propertyName, className, probe);
    }
};

/// Base class for components that create listeners. `onPlay` contains the spells that the listener plays.
template<class Base> class ListenerSource : public Base, public IPropertyDescribable {
public:
    void DataLoaded() override {
        Base::DataLoaded();
        onPlay->LoadData();
    }
    std::string DescribeProperty(const std::string& propertyName, const std::string& className,
                                 FProbe* probe) override {
        return onPlay->DescribeProperty(propertyName, className, probe);
    }

protected:
    FFlipbookProcedureSourceData* onPlay = New<FFlipbookProcedureSourceData>();

    /// Connects a constructed listener to the item of `asking`, and adds the spells of `onPlay` to the listener's hook.
    template<class L> L* Equip(L* listener, SkillLeaf* asking, FProbe* probe) {
        listener->SetRoute(IItemRoutable::GetRoute(asking));
        onPlay->CreateAction(listener->onPlay, asking, probe);
        return listener;
    }
};

} // namespace Zorvan::Game
