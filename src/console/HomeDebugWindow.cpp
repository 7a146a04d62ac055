/*
 * Runs the commands that change the player's wares, roles and currencies at home and that roll the
 * gacha. Run picks a handler by the first word; the handler gets the game mode from RequireHome,
 * reads its arguments, makes the change and refreshes the windows concerned. In stack, reduce and
 * promote, the position of a number selects the entry of `_objectArgs` that it applies to.
 * Automatic rolling is a routine that goes on between commands, which steer it through
 * gachaRollEnumerator and gachaRollPaused.
 */
#include "console/HomeDebugWindow.h"

#include "earlier/drops/GachaMachine.h"
#include "earlier/player/PlayerController.h"
#include "earlier/player/PlayerInventory.h"
#include "earlier/player/Role.h"
#include "earlier/player/RoleCultivation.h"
#include "earlier/player/SkillInventory.h"
#include "earlier/screens/gacha/GachaMachineWindow.h"
#include "earlier/screens/home/EarlierPlayerInventoryWindow.h"
#include "earlier/screens/home/EarlierRoleCultivateWindow.h"
#include "earlier/screens/home/EarlierRoleStatePanel.h"
#include "earlier/screens/menus/EarlierHomeIntegrateWindow.h"
#include "earlier/screens/menus/EarlierHomeWindow.h"
#include "earlier/screens/menus/HomeCanvas.h"
#include "earlier/screens/menus/SkillInventoryWindow.h"
#include "earlier/shell/Game_Deprecate.h"
#include "earlier/shell/HomeGameMode.h"
#include "earlier/wares/SkillWare.h"
#include "earlier/wares/WareSource.h"
#include "earlier/wares/WareSourceCounter.h"
#include "earlier/wares/WeaponWare.h"
#include "engine/core/Describe.h"
#include "engine/render/Window.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/Toggle.h"
#include "game/accounts/Account.h"
#include "game/shell/GameConfig.h"

namespace Zorvan::Game::Console {

ZORVAN_DESCRIBE(HomeDebugWindow) {
    ZORVAN_REQUIRED(_fullscreenToggle, _userNameText, _accountUidText);
    ZORVAN_OPTIONAL(_objectArgs);
    ZORVAN_METHODS(Save, Load, ClickDebugPanel, SetFullScreenMode, ExitGame);
}

namespace {

/// The highest numbers in a command. Larger ones would block the game for minutes, because each stack and each prize is
/// a node.
constexpr int MostStacked = 100'000, MostRolls = 1000;

/// Refreshes a window if it is open. Other windows refresh themselves when they are opened.
void RedrawIfOpen(Widget& window) {
    if (window.GetNode().IsActiveInHierarchy()) window.Refresh();
}

} // namespace

void HomeDebugWindow::OnCreate() {
    DebugWindow::OnCreate();
    _instance = this;
}

// Reads the state again on each enabling, because the window can be maximized or restored without
// this toggle.
void HomeDebugWindow::OnEnable() { _fullscreenToggle->SetOnSilently(Zorvan::Window::IsMaximized()); }

void HomeDebugWindow::OnStart() {
    DebugWindow::OnStart();
    // The account and the data that Load reads belong to the earlier game, so the live game stops
    // after the base class's part.
    if (GameConfigAsset::IsRootFramework()) return;
    const Account& account = Earlier::Game_Deprecate::GetCurrentAccount();
    _userNameText->SetText(account._userName);
    _accountUidText->SetText(std::to_string(account._uid));
    Load();
}

void HomeDebugWindow::Save() {
    if (!Earlier::HomeGameMode::GetMain()) return;
    Earlier::Game_Deprecate::SaveAccount();
    Earlier::Game_Deprecate::GetDefaultPlayer()->Save();
}

// OnStart calls this outside RunTest, where no CommandError would be caught. So a missing home
// mode makes it return quietly instead of going through RequireHome.
void HomeDebugWindow::Load() {
    if (!Earlier::HomeGameMode::GetMain()) return;
    Earlier::Game_Deprecate::LoadAccount();
    Earlier::Game_Deprecate::GetDefaultPlayer()->Load();
    Earlier::Game_Deprecate::LoadUserSetting();
}

void HomeDebugWindow::SetFullScreenMode(bool value) { Zorvan::Window::SetMaximized(value); }

void HomeDebugWindow::ExitGame() {
    if (const auto* home = Earlier::HomeGameMode::GetMain()) home->canvas->integrateWindow->QuitHome();
}

void HomeDebugWindow::Run(const CommandLine& line) {
    const std::pair<std::string_view, void (HomeDebugWindow::*)(const CommandLine&)> commands[] = {
        {"stack", &HomeDebugWindow::Stack},     {"reduce", &HomeDebugWindow::Reduce},
        {"promote", &HomeDebugWindow::Promote}, {"gacha", &HomeDebugWindow::Gacha},
        {"add", &HomeDebugWindow::Add},         {"set", &HomeDebugWindow::Set},
    };
    for (const auto& [name, run] : commands)
        if (name == line.GetCommand()) return (this->*run)(line);
    // Reached only if no name in the table matched. The result is dropped, so a command that is
    // unknown here too has no effect.
    RunItemCommand(line);
}

Earlier::HomeGameMode& HomeDebugWindow::RequireHome() {
    auto& home = RequireEarlier<Earlier::HomeGameMode>();
    // The game mode can exist without a player or while home is being left. After this check the
    // handlers can use playerController without testing it.
    if (!home.playerController || home.IsLeaving()) throw CommandError("expected the player to be at home");
    return home;
}

// The index must be below the size of `_objectArgs`; callers ensure this by passing that size to
// GetNumbers as the highest count. Null means that the entry is empty or its node has no
// WareSource.
Earlier::WareSource* HomeDebugWindow::GetWareArgument(std::size_t index) const {
    return _objectArgs[index] ? _objectArgs[index]->Get<Earlier::WareSource>() : nullptr;
}

// Works in two passes: the first checks all numbers and collects the wares, the second changes the
// inventory. So an error at the last number leaves the inventory without the wares of the earlier
// ones.
void HomeDebugWindow::Stack(const CommandLine& line) {
    const Earlier::HomeGameMode& home = RequireHome();
    // The limit applies to each number, not to their sum.
    const std::vector<int> counts = line.GetNumbers(_objectArgs.size(), MostStacked);
    std::vector<Earlier::WareSourceCounter> stacked;
    for (std::size_t i = 0; i < counts.size(); ++i) {
        // Skips the entry before its ware is checked, so a 0 passes over entries that cannot be
        // stacked. "stack 0 5" adds five of the second ware, whatever the first entry is.
        if (counts[i] <= 0) continue;
        Earlier::WareSource* source = GetWareArgument(i);
        // Weapons and skills are refused, as are entries without a ware. The message counts from
        // 1, so the entry with index 2 is reported as number 3.
        if (!source || Cast<Earlier::WeaponWare>(source->ware) || Cast<Earlier::SkillWare>(source->ware))
            throw CommandError(Concat("expected 0 as number ", i + 1, ", which stands for no material"));
        stacked.push_back({source, counts[i]});
    }
    for (const auto& [source, count] : stacked) home.playerController->playerInventory->StackWare(*source, count);
    RedrawIfOpen(*home.canvas->playerInventoryWindow);
    home.canvas->homeWindow->DisplayWareSources(stacked);
    home.playerController->SaveInventory();
}

// Unlike Stack, this skips entries without a ware source instead of throwing. GetNumbers has read
// all numbers before the loop, so a malformed one is reported before anything is reduced.
void HomeDebugWindow::Reduce(const CommandLine& line) {
    const Earlier::HomeGameMode& home = RequireHome();
    const std::vector<int> counts = line.GetNumbers(_objectArgs.size());
    for (std::size_t i = 0; i < counts.size(); ++i) {
        const Earlier::WareSource* source = GetWareArgument(i);
        if (source && counts[i] > 0) home.playerController->playerInventory->ReduceWare(*source, counts[i]);
    }
    RedrawIfOpen(*home.canvas->playerInventoryWindow);
    home.playerController->SaveInventory();
}

void HomeDebugWindow::Promote(const CommandLine& line) {
    const Earlier::HomeGameMode& home = RequireHome();
    Earlier::PlayerController& player = *home.playerController;
    const std::vector<int> numbers = line.GetNumbers(_objectArgs.size());
    for (std::size_t i = 0; i < numbers.size(); ++i) {
        // Limits the steps in both directions. If promoMax were 5, then 9 would become 5 and -9
        // would become -5.
        const int steps = std::clamp(numbers[i], -Earlier::Role::promoMax, Earlier::Role::promoMax);
        if (steps == 0 || !_objectArgs[i]) continue;
        // A node with a Role counts as a role even if it has a WareSource too. Otherwise the type
        // of the ware selects the inventory that promotes it, and wares that are neither skills
        // nor weapons are left alone.
        if (auto* role = _objectArgs[i]->Get<Earlier::Role>()) {
            player.Promote(*role, steps);
        } else if (Earlier::WareSource* source = GetWareArgument(i)) {
            if (Cast<Earlier::SkillWare>(source->ware)) player.skillInventory->Promote(*source, steps);
            if (Cast<Earlier::WeaponWare>(source->ware)) player.playerInventory->Promote(*source, steps);
        }
    }
    home.canvas->roleWindow->RefreshRoles();
    RedrawIfOpen(*home.canvas->playerInventoryWindow);
    RedrawIfOpen(*home.canvas->skillInventoryWindow);
    player.SaveAll();
}

void HomeDebugWindow::Gacha(const CommandLine& line) {
    constexpr std::string_view expected = "roll, legend, epic, clear or setDailyRoll";
    const Earlier::HomeGameMode& home = RequireHome();
    Earlier::GachaMachine& machine = *home.gachaMachine;
    const std::string& action = line.GetWord(1, expected);
    if (action == "roll") {
        GachaRoll(line);
    } else if (action == "legend") {
        machine.PrintLegendRates();
    } else if (action == "epic") {
        machine.PrintEpicRates();
    } else if (action == "clear") {
        machine.Clear();
        home.playerController->SaveGacha();
    } else if (action == "setDailyRoll") {
        // Negative counts are stored as 0.
        machine.dailyRollCount = std::max(line.GetNumber(2, "a count"), 0);
        home.canvas->gachaMachineWindow->RefreshFate();
    } else {
        throw CommandError(Concat("expected ", expected));
    }
}

// The word after "roll" is optional, and is either an action for the automatic rolling or a count.
// "gacha roll" rolls once, "gacha roll 10" rolls ten times, and a count below 1 does nothing.
void HomeDebugWindow::GachaRoll(const CommandLine& line) {
    Earlier::GachaMachine& machine = *RequireHome().gachaMachine;
    const std::string action = line.HasWord(2) ? line.GetWord(2, {}) : "";
    // If the handle already holds a routine, "start" fails this test and toggles the pause in the
    // next branch, so two routines never roll side by side.
    if (action == "start" && !gachaRollEnumerator) {
        gachaRollPaused = false;
        StartRoutine(gachaRollEnumerator, AutoRoll());
    } else if (action == "start" || action == "pause" || action == "result") {
        // The flag is toggled, not set, so a second "pause" lets the rolling continue.
        gachaRollPaused = !gachaRollPaused;
        if (action != "pause") machine.PrintAverageRate();
        if (action == "result") machine.PrintWinLegendRollCount();
    } else if (action == "stop") {
        StopGachaRoll();
    } else if (const int count = action.empty() ? 1 : line.GetNumber(2, "a count", MostRolls); count >= 1) {
        for (int i = 0; i < count; ++i) machine.PrintResult(machine.RollOnce());
        // Called once for the whole batch, after its last roll.
        machine.FinishRoll();
    }
}

Routine HomeDebugWindow::AutoRoll() {
    for (const Earlier::HomeGameMode& home = RequireHome(); !home.IsLeaving();) {
        // Waits frame by frame while paused, which keeps the routine alive for a later command.
        // Without this wait the loop would spin without giving control back, and the game would
        // hang.
        if (gachaRollPaused) {
            co_await NextFrame();
            continue;
        }
        Earlier::GachaMachine& machine = *home.gachaMachine;
        const Earlier::GachaResult result = machine.RollOnce();
        machine.PrintResult(result);
        if (result.quality == ItemQuality::Legend) {
            // A legendary prize pauses the rolling so that its statistics can be read. "gacha roll
            // start" then toggles the flag back and the same routine goes on.
            gachaRollPaused = true;
            machine.PrintAverageRate();
            machine.PrintWinLegendRollCount();
        }
        co_await Seconds(0.1f);
    }
}

// Reset empties the handle, which GachaRoll tests before it starts a new routine.
void HomeDebugWindow::StopGachaRoll() {
    gachaRollEnumerator.Stop();
    gachaRollEnumerator.Reset();
}

void HomeDebugWindow::Add(const CommandLine& line) {
    const Earlier::HomeGameMode& home = RequireHome();
    Earlier::PlayerInventory& inventory = *home.playerController->playerInventory;
    const std::string& currency = line.GetWord(1, "exp, wisdom or fate");
    const int amount = line.GetNumber(2, "an amount");
    if (currency == "exp") inventory.AddExp(amount);
    // Limits the amount that is added, not the total. With a maximum of 500, an amount of 800 is
    // passed on as 500.
    if (currency == "wisdom") inventory.AddWisdom(std::min(amount, inventory.wisdom.max));
    if (currency == "fate") inventory.AddFate(amount);
    Earlier::EarlierRoleStatePanel::RefreshAtHome();
    RedrawIfOpen(*home.canvas->roleWindow);
    home.canvas->gachaMachineWindow->RefreshFate();
}

void HomeDebugWindow::Set(const CommandLine& line) {
    constexpr std::string_view expected = "mainLevel, subLevel or divine";
    const Earlier::HomeGameMode& home = RequireHome();
    Earlier::RoleCultivation& cultivation = *home.GetRole()->cultivation;
    const std::string& name = line.GetWord(1, expected);
    // Both arguments are read before the name is compared, so a missing value is reported even if
    // the name is unknown. Negative values become 0.
    const int value = std::max(line.GetNumber(2, "a value"), 0);
    if (name == "mainLevel")
        cultivation.SetMainLevel(value);
    else if (name == "subLevel")
        cultivation.SetSubLevel(value);
    else if (name == "divine")
        cultivation.divine = value;
    else
        throw CommandError(Concat("expected ", expected));
    // The changes above are made only for a known name; the last branch throws, so an unknown one
    // is neither shown nor saved.
    RedrawIfOpen(*home.canvas->roleWindow);
    home.playerController->SaveRoles();
}

} // namespace Zorvan::Game::Console
