#pragma once

#include "earlier/screens/menus/GameCanvas.h"
#include "game/screens/UserGuideWindow.h"
#include "game/screens/title/AnnouncementDialog.h"

namespace Zorvan::Game::Earlier {

class CaptainCultivateWindow;
class EarlierFateStoreWindow;
class EarlierHomeIntegrateWindow;
class EarlierHomeWindow;
class EarlierPlayerInventoryWindow;
class EarlierRoleCultivateWindow;
class EarlierSelectDungeonWindow;
class ElixirWareProducerWindow;
class EquipInstructionWindow;
class EquipWareProducerWindow;
class EquipWareUpgradeWindow;
class GachaMachineWindow;
class SkillInstructionWindow;
class SkillInventoryWindow;

/// Holds all windows of the home scene. Buttons and stations call this class to open the windows.
class HomeCanvas : public GameCanvas {
    ZORVAN_CLASS(HomeCanvas, GameCanvas)
public:
    Ptr<EarlierHomeWindow> homeWindow;
    Ptr<EarlierRoleCultivateWindow> roleWindow;
    Ptr<EarlierPlayerInventoryWindow> playerInventoryWindow;
    Ptr<SkillInventoryWindow> skillInventoryWindow;
    Ptr<EarlierHomeIntegrateWindow> integrateWindow;
    Ptr<EarlierFateStoreWindow> fateStoreWindow;
    Ptr<EquipWareUpgradeWindow> equipWareUpgradeWindow;
    Ptr<EquipWareProducerWindow> equipWareGeneratorWindow;
    Ptr<ElixirWareProducerWindow> elixirWareGeneratorWindow;
    Ptr<GachaMachineWindow> gachaMachineWindow;
    Ptr<EarlierSelectDungeonWindow> selectDungeonWindow;
    Ptr<CaptainCultivateWindow> captainCultivateWindow;
    Ptr<AnnouncementDialog> announcementDialog;
    Ptr<EquipInstructionWindow> rolePropertyInstructionWindow, equipInstructionWindow, gachaInstructionWindow;
    Ptr<SkillInstructionWindow> skillInstructionWindow;
    Ptr<SoundPlayer> errorSoundPlayer;
    Ptr<HomeGameMode> gameMode; ///< The game mode that was passed to Init. Nothing reads this field.

    /// Returns the canvas of the home scene, or null in other scenes.
    static HomeCanvas* GetMain();
    void OnCreate() override { OpenLoad(); }
    /// Initialises all windows with the given game mode. Called before there is a PlayerController or a role.
    void Init(HomeGameMode* mode);
    /// Shows the state of the given role in the home window. Also fills the lists of the gacha and the fate store.
    void SetRole(Role* role);

    void OpenRole();
    void OpenPlayerInventory();
    void OpenSkillInventory();
    void OpenSetting();
    void OpenStore();
    void OpenAnnouncementDialog();
    void OpenEquipGenerator();
    void OpenElixirGenerator();
    void OpenGachaMachine();
    void CloseGachaMachine();
    void OpenDungeonGate();
    void OpenCaptain();
    /// Does nothing, because stations of the type "vessel" have no window.
    void OpenVessel() {}
};

} // namespace Zorvan::Game::Earlier
