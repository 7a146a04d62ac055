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

/// Holds all screens of the home. The stations open their windows through it.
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
    Ptr<HomeGameMode> gameMode; ///< Null until Init.

    /// Returns the canvas of the home that is running, or null.
    static HomeCanvas* GetMain();
    void OnCreate() override { OpenLoad(); }
    /// Wires all windows. There is no controller and no role yet.
    void Init(HomeGameMode* mode);
    /// Shows the role's state, and fills the gacha's and the store's lists.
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
    /// Does nothing, since a vessel has no window.
    void OpenVessel() {}
};

} // namespace Zorvan::Game::Earlier
