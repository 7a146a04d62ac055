/*
 * Shows the result of a run and leads the player out of the dungeon. Open stores the outcome,
 * fills the two bag panels from the hero's inventory and, after a win in the final stage, saves
 * the best levels. Each panel turns items into streams, and each blank draws one stream. The exit
 * is a chain of callbacks: ExitDungeon, the hero's flight, FadeOut, the black screen and then
 * ExitFinished, which reports the stored outcome and quits.
 */
#include "game/screens/battle/DungeonMissionClearWindow.h"

#include <algorithm>

#include "engine/audio/AudioClip.h"
#include "engine/core/Describe.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "game/accounts/AccountProcessor.h"
#include "game/analytics/TelemetrixClient.h"
#include "game/analytics/TelemetrixPack.h"
#include "game/cultivation/CultivateState.h"
#include "game/cultivation/DungeonLevelState.h"
#include "game/dungeon/directors/StageDirector.h"
#include "game/dungeon/stages/DungeonStage.h"
#include "game/items/ItemChunk.h"
#include "game/items/descriptions/DescribeContext.h"
#include "game/items/descriptions/ItemColorDefinition.h"
#include "game/items/descriptions/ItemWidgetStream.h"
#include "game/player/HeroInventory.h"
#include "game/roles/heroes/Hero.h"
#include "game/saves/GameArchiveSystem.h"
#include "game/screens/DungeonHUD.h"
#include "game/screens/battle/BattleWindow.h"
#include "game/screens/battle/HeroInventoryWindow.h"
#include "game/screens/home/BattleIntegrateWindow.h"
#include "game/shell/AssetRegistry.h"
#include "game/shell/DungeonGameMode.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(MissionClearItemBlank) {
    ZORVAN_REQUIRED(iconImage, largeIconImage, titleLabel, affixCountLabel);
    ZORVAN_OPTIONAL(iconBorder);
}
ZORVAN_DESCRIBE(MissionClearItemBagPanel) { ZORVAN_REQUIRED(bagLayout, blankSource); }
ZORVAN_DESCRIBE(DungeonMissionClearWindow) {
    ZORVAN_REQUIRED(equipBagPanel, wandBagPanel, titleLabel, exitButton);
    ZORVAN_OPTIONAL(succeedTitleText, failedTitleText, _succeedSound, _failedSound, _succeedEffect);
}

namespace {

/// Returns the main item of each given group, such as its wand, followed by the items in the bag. Skips groups without
/// a main item.
std::vector<CommonItemChunk*> ListCarried(std::initializer_list<EHeroItemGroupType> groups,
                                          const HeroItemBagLeaf& bag) {
    // The order of the groups is the order on the screen, with the bag behind them. Four groups of
    // which one has no main item, plus a bag of two items, give 3 + 2 = 5 entries. The pointers
    // are borrowed from the inventory, so the list should be used at once.
    std::vector<CommonItemChunk*> items;
    for (const EHeroItemGroupType group : groups) items.push_back(HeroInventoryLeaf::Get()->GetMainItem(group));
    items.insert(items.end(), bag.itemList.begin(), bag.itemList.end());
    // Removes empty entries from the groups and from the bag alike. FillItems relies on this,
    // since it uses each item without a check.
    std::erase(items, nullptr);
    return items;
}

} // namespace

void MissionClearItemBlank::SetItem(HeroItemWidgetStream* value) {
    itemStream = value;
    Refresh();
}

void MissionClearItemBlank::Refresh() {
    Widget::Refresh();
    // Must stay ahead of the lines below, which read the stream. It also covers a blank that is
    // refreshed before it has received an item.
    if (!itemStream) return Widgets::Hide(iconImage, largeIconImage, iconBorder);
    Widgets::ShowItemIcon(itemStream->GetIcon(), itemStream->largeIconFlag, iconImage, largeIconImage, iconBorder);
    titleLabel->SetText(itemStream->GetTitle());
    titleLabel->color = FAssetRegistryData::Get().qualityDarkColorTable->GetColor(itemStream->GetQuality());
    // The plus sign is part of the text for every count: 3 gives "+3" and 0 gives "+0".
    affixCountLabel->SetText("+" + std::to_string(itemStream->affixCount));
}

void MissionClearItemBagPanel::FillItems(const std::vector<CommonItemChunk*>& items, FProbe* probe) {
    // Removes the entries of an earlier call, so that opening the window again does not list the
    // items twice.
    Widgets::DestroyChildren(bagLayout);
    for (CommonItemChunk* item : items) {
        // Describes the item with the same probe before its stream is handed over, because SetItem
        // draws the title, quality and count immediately.
        item->Describe(probe);
        auto* stream = Cast<HeroItemWidgetStream>(item->GetDescribeSerializer(probe));
        Widgets::AddEntry(blankSource, bagLayout).SetItem(stream);
    }
}

void DungeonMissionClearWindow::Construct() {
    AnimateWindow::Construct();
    exitButton->onClick.AddListener(this, &DungeonMissionClearWindow::ExitDungeon);
}

void DungeonMissionClearWindow::Open(bool succeed) {
    // Kept until ExitFinished, which runs long after this call and has no other source for the
    // outcome.
    missionSucceed = succeed;
    // Calls the overload without parameters that comes from AnimateWindow, so this is not a
    // recursion.
    Open();
    const DungeonCanvasDefine& windows = *DungeonHUDLeaf::Get()->GetCanvas();
    // Closes the menu, because the player can open it while the hero dies.
    if (windows.battleIntegrateWindow) windows.battleIntegrateWindow->Dismiss();
    const HeroInventoryWindow* inventory = windows._inventoryWindow;
    // Uses the context of the inventory window, so that items are described here as they are
    // there. Without that window, the items are described with a null probe.
    FProbe* probe = inventory ? inventory->GetDescribeContext() : nullptr;
    equipBagPanel->FillItems(GetEquipItems(), probe);
    wandBagPanel->FillItems(GetWandItems(), probe);
    titleLabel->SetText((succeed ? succeedTitleText : failedTitleText).GetText());
    Widgets::PlaySound(succeed ? _succeedSound : _failedSound);
    Widgets::SetShown(_succeedEffect, succeed);
    const DungeonStageLeaf* stage = StageDirectorLeaf::Get()->GetCurrentStage();
    // The stage may be null, so it is tested before IsFinalStage. Winning any earlier stage does
    // not touch the saved levels.
    if (succeed && stage && stage->IsFinalStage()) SaveBestDungeon();
}

std::vector<CommonItemChunk*> DungeonMissionClearWindow::GetEquipItems() const {
    return ListCarried({EHeroItemGroupType::Weapon}, *HeroInventoryLeaf::Get()->equipBagLeaf);
}

std::vector<CommonItemChunk*> DungeonMissionClearWindow::GetWandItems() const {
    using enum EHeroItemGroupType;
    // The four groups come first in this order, followed by the wands in the bag.
    return ListCarried({Main, Sub, Dash, Magic}, *HeroInventoryLeaf::Get()->wandBagLeaf);
}

void DungeonMissionClearWindow::SaveBestDungeon() {
    DungeonLevelStateLeaf& levels = *CultivateStateLeaf::Get()->dungeonLevelStateLeaf;
    levels.bestMainLevelValue = std::max(levels.bestMainLevelValue, StageDirectorLeaf::GetDungeonMainLevel());
    levels.bestSubLevelValue = std::max(levels.bestSubLevelValue, StageDirectorLeaf::GetDungeonSubLevel());
    AccountProcessorLeaf::Get()->SavePlayer(SaveTime::Soon);
}

void DungeonMissionClearWindow::ExitDungeon() {
    // Ignores further clicks while the window is closing.
    if (GetEffectState() == EffectState::fade) return;
    Widgets::PlayClick();
    Close();
    // Without a hero there is no flight whose end could call FadeOut, so it is called directly.
    // Otherwise the player would stay in the closed window's dungeon.
    if (const HeroBranch* hero = HeroBranch::Get())
        hero->GetTeleport()->FlyOut(nullptr, {this, &DungeonMissionClearWindow::FadeOut});
    else
        FadeOut();
}

void DungeonMissionClearWindow::FadeOut() {
    // Quitting waits for the callback, so the change of scene happens behind the black screen.
    DungeonHUDLeaf::FindBattleWindow()->ShowBlackScreen(EffectState::fade,
                                                        {this, &DungeonMissionClearWindow::ExitFinished});
}

void DungeonMissionClearWindow::ExitFinished() {
    // Sent before Quit, while the run that it reports is still in place.
    TelemetrixClientLeaf::Get()->SendArenaClear(missionSucceed ? ClearType::Win : ClearType::Defeat);
    DungeonGameModeBranch::Get()->Quit();
}

} // namespace Zorvan::Game
