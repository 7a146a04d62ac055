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
#include "game/dungeon/stages/StageSource.h"
#include "game/items/ItemChunk.h"
#include "game/items/descriptions/CultivateItemDescriptor.h"
#include "game/items/descriptions/DescribeContext.h"
#include "game/items/descriptions/ItemColorDefinition.h"
#include "game/items/descriptions/ItemWidgetStream.h"
#include "game/player/HeroInventory.h"
#include "game/roles/heroes/Hero.h"
#include "game/saves/GameArchiveSystem.h"
#include "game/screens/DungeonHUD.h"
#include "game/screens/battle/BattleWindow.h"
#include "game/screens/battle/HeroInventoryWindow.h"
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
    ZORVAN_OPTIONAL(_counselLabel, _succeedCounsel, _failedCounsel, _laterFailedCounsel);
}

namespace {

/// Returns the master items of some groups, and then what lies in a bag. Hidden items have no description and are left
/// out.
std::vector<CommonItemChunk*> ListCarried(std::initializer_list<EHeroItemGroupType> groups,
                                          const HeroItemBagLeaf& bag) {
    std::vector<CommonItemChunk*> items;
    for (const EHeroItemGroupType group : groups) items.push_back(HeroInventoryLeaf::Get()->GetMainItem(group));
    items.insert(items.end(), bag.itemList.begin(), bag.itemList.end());
    std::erase_if(items, [](const CommonItemChunk* item) { return !item || !item->IsDescribable(); });
    return items;
}

} // namespace

void MissionClearItemBlank::SetItem(HeroItemWidgetStream* value) {
    itemStream = value;
    Refresh();
}

void MissionClearItemBlank::Refresh() {
    Widget::Refresh();
    if (!itemStream) return Widgets::Hide(iconImage, largeIconImage, iconBorder);
    Widgets::ShowItemIcon(itemStream->GetIcon(), itemStream->largeIconFlag, iconImage, largeIconImage, iconBorder);
    titleLabel->SetText(itemStream->GetTitle());
    titleLabel->color = FAssetRegistryData::Get().qualityDarkColorTable->GetColor(itemStream->GetQuality());
    affixCountLabel->SetText("+" + std::to_string(itemStream->affixCount));
    Widgets::SetShown(affixCountLabel, itemStream->affixCount > 0);
}

void MissionClearItemBagPanel::FillItems(const std::vector<CommonItemChunk*>& items, FProbe* probe) {
    Widgets::DestroyChildren(bagLayout);
    for (CommonItemChunk* item : items) {
        item->Describe(probe);
        AddItem(Cast<HeroItemWidgetStream>(item->GetDescribeSerializer(probe)));
    }
}

void MissionClearItemBagPanel::AddItem(HeroItemWidgetStream* item) {
    Widgets::AddEntry(blankSource, bagLayout).SetItem(item);
}

void DungeonMissionClearWindow::Construct() {
    AnimateWindow::Construct();
    exitButton->onClick.AddListener(this, &DungeonMissionClearWindow::ExitDungeon);
}

void DungeonMissionClearWindow::Open(bool succeed) {
    missionSucceed = succeed;
    Open();
    const HeroInventoryWindow* inventory = DungeonHUDLeaf::Get()->GetCanvas()->_inventoryWindow;
    FProbe* probe = inventory ? inventory->GetDescribeContext() : nullptr;
    equipBagPanel->FillItems(GetEquipItems(), probe);
    ShowRelics();
    // The runes that strengthen the hero are carved into an item that lies in no bag.
    std::vector<CommonItemChunk*> wands = GetWandItems();
    wands.push_back(HeroInventoryLeaf::Get()->GetMainItem(EHeroItemGroupType::Plant));
    std::erase(wands, nullptr);
    wandBagPanel->FillItems(wands, probe);
    const DungeonStageLeaf* stage = StageDirectorLeaf::Get()->GetCurrentStage();
    const CultureText& title = succeed ? succeedTitleText : failedTitleText;
    titleLabel->SetText(stage ? title.Fill(stage->stageDataPointer->description.title.GetText(), stage->GetArenaTitle())
                              : title.GetText());
    ShowCounsel(stage);
    Widgets::PlaySound(succeed ? _succeedSound : _failedSound);
    Widgets::SetShown(_succeedEffect, succeed);
    if (succeed && stage && stage->IsFinalStage()) SaveBestDungeon();
}

void DungeonMissionClearWindow::ShowCounsel(const DungeonStageLeaf* stage) {
    const bool isLaterStage = stage && stage->GetStageLevel() > 0;
    const CultureText& failed = isLaterStage ? _laterFailedCounsel : _failedCounsel;
    Widgets::ShowText(_counselLabel, (missionSucceed ? _succeedCounsel : failed).GetText());
}

void DungeonMissionClearWindow::ShowRelics() {
    std::vector<HeroItemWidgetStream*> gifts;
    auto* relic = NewOwned<CultivateItemWidgetStream>(this);
    for (CultivateItemDescriptorBase* descriptor : HeroInventoryLeaf::Get()->relicList) {
        if (!descriptor) continue;
        descriptor->Describe(relic);
        const auto isSame = [&](const HeroItemWidgetStream* gift) { return gift->GetTitle() == relic->GetTitle(); };
        auto gift = relic->IsCraft() ? std::ranges::find_if(gifts, isSame) : gifts.end();
        if (gift == gifts.end()) {
            gift = gifts.insert(gifts.end(), NewOwned<HeroItemWidgetStream>(this));
            (*gift)->SetIcon(relic->GetIcon());
            (*gift)->SetTitle(relic->GetTitle());
            (*gift)->SetQuality(relic->GetQuality());
            (*gift)->largeIconFlag = relic->largeIconFlag;
        }
        if (relic->IsCraft()) (*gift)->affixCount += relic->mainValue;
    }
    for (HeroItemWidgetStream* gift : gifts) equipBagPanel->AddItem(gift);
}

std::vector<CommonItemChunk*> DungeonMissionClearWindow::GetEquipItems() const {
    return ListCarried({EHeroItemGroupType::Weapon}, *HeroInventoryLeaf::Get()->equipBagLeaf);
}

std::vector<CommonItemChunk*> DungeonMissionClearWindow::GetWandItems() const {
    using enum EHeroItemGroupType;
    return ListCarried({Main, Sub, Dash, Magic}, *HeroInventoryLeaf::Get()->wandBagLeaf);
}

void DungeonMissionClearWindow::SaveBestDungeon() {
    const ArchiveJsonFileLeaf::InBackground saving;
    DungeonLevelStateLeaf& levels = *CultivateStateLeaf::Get()->dungeonLevelStateLeaf;
    levels.bestMainLevelValue = std::max(levels.bestMainLevelValue, StageDirectorLeaf::GetDungeonMainLevel());
    levels.bestSubLevelValue = std::max(levels.bestSubLevelValue, StageDirectorLeaf::GetDungeonSubLevel());
    AccountProcessorLeaf::Get()->SavePlayer();
}

void DungeonMissionClearWindow::ExitDungeon() {
    // The button can still be pressed while the window fades.
    if (GetEffectState() == EffectState::fade) return;
    Widgets::PlayClick();
    Close();
    if (const HeroBranch* hero = HeroBranch::Get())
        hero->GetTeleport()->FlyOut(nullptr, {this, &DungeonMissionClearWindow::FadeOut});
    else
        FadeOut();
}

void DungeonMissionClearWindow::FadeOut() {
    DungeonHUDLeaf::FindBattleWindow()->ShowBlackScreen(EffectState::fade,
                                                        {this, &DungeonMissionClearWindow::ExitFinished});
}

void DungeonMissionClearWindow::ExitFinished() {
    TelemetrixClientLeaf::Get()->SendArenaClear(missionSucceed ? ClearType::Win : ClearType::Defeat);
    DungeonGameModeBranch::Get()->Quit();
}

} // namespace Zorvan::Game
