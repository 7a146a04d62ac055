#include "journey/RandomPlayer.h"

#include "engine/host/Driver.h"
#include "engine/input/Input.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "engine/ui/Control.h"
#include "engine/ui/Keyboard.h"
#include "game/dungeon/gadgets/Office.h"
#include "game/roles/heroes/Lord.h"
#include "game/shell/CommonDirectorScriptLibrary.h"
#include "journey/Hands.h"
#include "journey/Journey.h"

namespace Zorvan::Game {

void RandomPlayer::PlayFrame() {
    if (properFrames <= 0 && OneIn(250)) properFrames = Journey::IsInDungeon() ? 900 : 200;
    if (--properFrames > 0 && Time::GetScale() > 0) return PlayProperly();
    Fumble();
    Driver::Step(1, SimplePlayer::FrameLength);
}

void RandomPlayer::PlayProperly() {
    if (Journey::IsInDungeon() && !SimplePlayer::IsRunOver()) return proper.PlayFrame();
    const std::vector<OfficeBranch*> offices = Scenes::FindAll<OfficeBranch>();
    const bool isWalking = Journey::IsAtHome() && !offices.empty();
    // Each walk at home is to another office.
    if (!isWalking || SimplePlayer::Use(*CommonDirectorScriptLibrary::GetLord(),
                                        *offices[(Time::GetFrame() + properFrames) % offices.size()]->GetOffice()))
        properFrames = 0;
    Driver::Step(1, SimplePlayer::FrameLength);
    Driver::Release("Interactive");
}

void RandomPlayer::Fumble() {
    if (OneIn(10)) Driver::MoveStick(Vec2(RotationZ(static_cast<float>(random() % 360)) * Vec3(1, 0, 0)));
    for (const char* button : {"Fire0", "Fire1", "Fire2", "Fire3", "Interactive"})
        if (OneIn(15)) OneIn(2) ? Driver::Hold(button) : Driver::Release(button);
    if (OneIn(90)) Keyboard::PressBack();
    if (OneIn(60)) Keyboard::Type(std::to_string(random()));
    if (!OneIn(5)) return;

    const std::vector<Control*> controls = Hands::FindPressable();
    idleFrames = controls.empty() ? idleFrames + 5 : 0;
    if (idleFrames * SimplePlayer::FrameLength > 120)
        throw Stuck("nothing can be pressed in " + Scenes::GetActive().GetName());
    if (!controls.empty()) Hands::Press(controls[random() % controls.size()]);
}

} // namespace Zorvan::Game
