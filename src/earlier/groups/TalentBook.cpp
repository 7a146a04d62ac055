/*
 * Stones move from the hero's inventory into the talent groups in order, and a full group raises
 * `level` so that the next one is filled. TalentBook::Init must run first: it gives the groups the
 * owner and book that TalentGroup::Init asserts before it spawns talents.
 */
#include "earlier/groups/TalentBook.h"

#include "earlier/heroes/Hero.h"
#include "earlier/items/ItemSource.h"
#include "earlier/items/Talent.h"
#include "earlier/player/HeroInventory.h"
#include "engine/core/Assert.h"
#include "engine/core/Describe.h"
#include "framework/basics/NumberExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(TalentGroup, _talents, stone);
ZORVAN_FIELDS(TalentBook, groups);

void TalentGroup::Init(int index) {
    ZORVAN_ASSERT(owner && book);
    _index = index;
    talents.clear();
    for (ItemSource* source : _talents) {
        Talent* talent = source ? Cast<Talent>(source->Spawn(owner, &book->GetNode())) : nullptr;
        if (talent) talent->SetId(static_cast<int>(talents.size()));
        // A null talent still takes a slot, so ids, `selection` and positions in `_talents` stay
        // aligned.
        talents.emplace_back(talent);
    }
}

Talent* TalentGroup::GetActiveTalent() const {
    return NumberExtention::IsValidIndex(selection, talents) ? talents[selection].Get() : nullptr;
}

void TalentGroup::Select(int id) {
    if (id == selection) return;
    // GetActiveTalent reads `selection`, so the old talent must be switched off before the index
    // changes.
    if (Talent* talent = GetActiveTalent()) talent->SetActive(false);
    selection = id;
    if (Talent* talent = GetActiveTalent()) talent->SetActive(true);
}

void TalentBook::Init(BattleCharacter& owner) {
    _owner = &owner;
    std::erase(groups, nullptr);
    int index = 0;
    for (TalentGroup* group : groups) {
        group->owner = &owner;
        group->book = this;
        group->Init(index++);
    }
}

Hero* TalentBook::GetHero() const { return Cast<Hero>(_owner); }

TalentGroup* TalentBook::GetCurrentGroup() const {
    return NumberExtention::IsValidIndex(level, groups) ? groups[level] : nullptr;
}

void TalentBook::LevelUp(int stone) {
    TalentGroup* group = GetCurrentGroup();
    const Hero* hero = GetHero();
    if (!group || !hero || hero->inventory->stone.value < stone) return;
    const int paid = group->Charge(stone);
    hero->inventory->stone.Add(-paid);
    if (!group->stone.IsFull()) return;
    ++level;
    // If the group accepts 3 of 5 stones and is then full, the hero pays 3 and the call repeats
    // with 2. It ends at the latest when no group is left.
    if (stone > paid) LevelUp(stone - paid);
}

void TalentBook::Refresh() {
    for (const TalentGroup* group : groups)
        for (Talent* talent : group->talents)
            if (talent) talent->Refresh();
}

} // namespace Zorvan::Game::Earlier
