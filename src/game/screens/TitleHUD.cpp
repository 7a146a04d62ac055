/*
 * Registers the fields of the title screen's window data and constructs the HUD from them.
 */
#include "game/screens/TitleHUD.h"

#include "engine/audio/AudioClip.h"
#include "engine/core/Describe.h"
#include "framework/widgets/Joystick.h"
#include "game/screens/LoadingWindow.h"
#include "game/screens/title/AnnouncementDialog.h"
#include "game/screens/title/PolicyWindow.h"
#include "game/screens/title/TitleWindow.h"

namespace Zorvan::Game {

ZORVAN_RECORD(TitleHUDData, _clickSound, _joystick, loadingWindow, titleWindow, policyWindow,
              dynamicFontTextureRebuildTracker, announcementDialog);

TitleHUDLeaf* TitleHUDLeaf::Get() { return Cast<TitleHUDLeaf>(GameHUDLeaf::Get()); }

void TitleHUDLeaf::Construct() {
    // The pointer is set before the base Construct runs, so code there can already use this data.
    // It stays valid after SetCanvas, which assigns into the same member.
    GameHUDLeaf::canvasPropertyBase = &canvasData;
    GameHUDLeaf::Construct();
    ConstructWindows(canvasData.announcementDialog);
}

} // namespace Zorvan::Game
