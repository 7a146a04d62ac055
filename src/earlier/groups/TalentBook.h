#pragma once

#include <vector>

#include "earlier/Forward.h"
#include "framework/actors/ActorComponent.h"
#include "framework/basics/PercentInt.h"

namespace Zorvan::Game::Earlier {

class Talent;
class TalentBook;

/// One level of a hero's TalentBook. The player fills it with stones, and can then choose one of its talents.
class TalentGroup : public PlainObject {
    ZORVAN_CLASS(TalentGroup, PlainObject)
public:
    /// How many stones the player has paid for this level, and how many are needed. Content sets the needed number.
    PercentInt stone;
    int selection = -1; ///< The index of the chosen talent, or -1.
    Ptr<BattleCharacter> owner;
    Ptr<TalentBook> book;
    std::vector<Ptr<Talent>> talents; ///< Empty until Init.

    /// Creates the talents. The owner and the book must be set before.
    void Init(int index);
    /// Pays stones for this level. Returns how many stones were accepted.
    int Charge(int value) { return stone.Add(value); }
    /// Activates the talent with this index, and deactivates the talent that was chosen before.
    void Select(int id);
    /// Returns the chosen talent, or null.
    Talent* GetActiveTalent() const;
    /// Returns how many stones the player pays with one press of the button.
    int GetStoneCost() const { return stone.max / 5; }

private:
    std::vector<Ptr<ItemSource>> _talents;
    int _index = 0; ///< Written, but never read.
};

/// The talents that a hero can buy with stones during a run. The talents are divided into groups. The stones fill the
/// first group, then the second group, and so on.
class TalentBook : public ActorComponent {
    ZORVAN_CLASS(TalentBook, ActorComponent)
public:
    std::vector<TalentGroup*> groups;
    int level = 0; ///< The index of the group that is being filled.

    void Init(BattleCharacter& owner);
    Hero* GetHero() const;
    /// Returns the group that is being filled, or null if all groups are full.
    TalentGroup* GetCurrentGroup() const;
    /// Moves `stone` stones from the hero to the current group. If the group needs fewer stones, the rest goes to the
    /// next groups. Does nothing if the hero has fewer than `stone` stones.
    void LevelUp(int stone);
    /// Refreshes all talents. Nothing calls this.
    void Refresh();

private:
    Ptr<BattleCharacter> _owner;
};

} // namespace Zorvan::Game::Earlier
