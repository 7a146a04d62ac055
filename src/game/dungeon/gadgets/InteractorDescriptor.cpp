/*
 * Turns the settings of an interactor into the texts and icons of its panel. Describe empties the
 * panel and then calls the virtual FillInfo, so a subclass can add to the result without repeating
 * the cast or the clearing. For a gate, SetGate must run first, because FillInfo follows the gate
 * to the arena behind it.
 */
#include "game/dungeon/gadgets/InteractorDescriptor.h"

#include "game/dungeon/arenas/CombatArena.h"
#include "game/dungeon/chests/RewardAffix.h"
#include "game/dungeon/gadgets/Gate.h"
#include "game/dungeon/legions/LegionRune.h"

namespace Zorvan::Game {

void InteractorWidgetStream::Clear(FProbe* probe) {
    CommonSkillWidgetStream::Clear(probe);
    iconSprite = buttonIconSprite = nullptr;
    titleString.clear();
    articleString.clear();
    articleList.clear();
}

void InteractorDescriptorLeaf::Describe(WidgetStream* stream, FProbe* probe) {
    auto* panel = Cast<InteractorWidgetStream>(stream);
    if (!panel) return;
    // AddArticle appends, so without this step the lines of the previous description would stay in
    // the list.
    panel->Clear(probe);
    FillInfo(*panel, probe);
}

void InteractorDescriptorLeaf::FillInfo(InteractorWidgetStream& stream, FProbe*) {
    // Set before the test, so the panel knows its descriptor even when there is no description to
    // show.
    stream.descriptorPointer = this;
    if (!descriptionData) return;
    stream.titleString = descriptionData->title.GetText();
    stream.articleString = descriptionData->article.GetText();
    stream.iconSprite = descriptionData->icon;
    stream.buttonIconSprite = descriptionData->buttonIcon;
}

std::string InteractorDescriptorLeaf::FillArticle(const std::string& article, IPropertyDescribable& descriptor,
                                                  FProbe* probe) {
    return FillProperties(article, descriptor, {}, probe);
}

void GateDescriptorLeaf::SetGate(GateLeaf* value) {
    thisGate = value;
    SetObject(value->GetObject());
    descriptionData = value->descriptionData;
}

void GateDescriptorLeaf::FillInfo(InteractorWidgetStream& stream, FProbe* probe) {
    InteractorDescriptorLeaf::FillInfo(stream, probe);
    const auto* combat = Cast<CombatArenaLeaf>(thisGate->destArenaPointer);
    // A gate whose arena is not a combat keeps just the base description.
    if (!combat) return;
    if (const RewardAffixSourceAsset* reward = combat->GetRewardAffixSource())
        stream.AddArticle(reward->description.article.GetText(), ETeamCategory::Friendly, false);
    if (const LegionRuneChunk* elite = combat->GetEliteAffixClass()) {
        // The rune also serves as the source of the properties in its text. The reward's text
        // above is used as it is.
        LegionRuneSourceBranch& rune = *elite->runeSource;
        stream.AddArticle(FillArticle(rune.description.article.GetText(), rune, probe), ETeamCategory::Hostile,
                          rune.rune.hard);
    }
}

} // namespace Zorvan::Game
