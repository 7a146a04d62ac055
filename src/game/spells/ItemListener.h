#pragma once

#include "game/ammo/FlipbookProcedure.h"
#include "game/spells/FlipbookSpell.h"
#include "tree/base/Describable.h"

namespace Zorvan::Game {

/// The base of the spells with which runes and items answer what happens in a fight, such as a hit or a death. Each
/// joins one of the lists that the game tells about such events, and stays there. Listeners belong to an item, and
/// their description is that of what they play.
template<class Base> class ItemListener : public Routable<FlipbookSpell<Base>>, public IPropertyDescribable {
public:
    std::string DescribeProperty(const std::string& propertyName, const std::string& className,
                                 FProbe* probe) override {
        return DescribeOne(this->onPlay, propertyName, className, probe);
    }
};

/// The base of the sources of listeners. It holds the hook that the listener plays.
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

    /// Gives a constructed listener its item, and fills its hook.
    template<class L> L* Equip(L* listener, SkillLeaf* asking, FProbe* probe) {
        listener->SetRoute(IItemRoutable::GetRoute(asking));
        onPlay->CreateAction(listener->onPlay, asking, probe);
        return listener;
    }
};

} // namespace Zorvan::Game
