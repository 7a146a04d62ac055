#pragma once

#include <vector>

#include "earlier/Forward.h"
#include "framework/actors/ActorComponent.h"
#include "framework/basics/PercentInt.h"

namespace Zorvan::Game::Earlier {

class Talent;
class TalentBook;

/// One level of a talent book: a meter that stones fill, and the talents of which one may then be chosen.
class TalentGroup : public PlainObject {
    ZORVAN_CLASS(TalentGroup, PlainObject)
public:
    PercentInt stone;   ///< Content sets its maximum.
    int selection = -1; ///< The place of the active talent.
    Ptr<BattleCharacter> owner;
    Ptr<TalentBook> book;
    std::vector<Ptr<Talent>> talents; ///< Empty until Init.

    /// Spawns its talents. The owner and the book must be set.
    void Init(int index);
    /// Adds stones to the meter, and returns how many of them fitted.
    int Charge(int value) { return stone.Add(value); }
    void Select(int id);
    /// Returns null while none is chosen.
    Talent* GetActiveTalent() const;
    /// Returns what one press on its slot pays.
    int GetStoneCost() const { return stone.max / 5; }

private:
    std::vector<Ptr<ItemSource>> _talents;
    int _index = 0;
};

/// The talents that a hero buys with stones during a run, one group after the other.
class TalentBook : public ActorComponent {
    ZORVAN_CLASS(TalentBook, ActorComponent)
public:
    std::vector<TalentGroup*> groups;
    int level = 0; ///< The place of the group that is being filled.

    void Init(BattleCharacter& owner);
    Hero* GetHero() const;
    /// Returns null once all groups are full.
    TalentGroup* GetCurrentGroup() const;
    /// Pays stones into the current group, and what does not fit into the next. Does nothing when the hero has too few.
    void LevelUp(int stone);
    void Refresh();

private:
    Ptr<BattleCharacter> _owner;
};

} // namespace Zorvan::Game::Earlier
