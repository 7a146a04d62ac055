#include "game/player/HeroInput.h"

#include "engine/scene/Time.h"
#include "engine/ui/Veil.h"
#include "game/common/RuntimeConstant.h"
#include "game/roles/heroes/Hero.h"
#include "game/screens/DungeonHUD.h"
#include "game/screens/battle/BattleWindow.h"

namespace Zorvan::Game {

void HeroInputLeaf::Construct() {
    buttonList.assign(RuntimeConstant::Input::fires.begin(), RuntimeConstant::Input::fires.end());
    CommonInputLeaf::Construct();
}

void HeroInputLeaf::Use(FPlayerInputProbeContext* context) {
    CommonInputLeaf::Use(context);
    // A click on a menu during a pause must not start an attack after the pause.
    if (Time::GetScale() == 0) return;
    if (Veil::IsAnyShown()) return Cancel(context);
    // Turns the hero first. Otherwise, if the player dashes immediately after a pause, the hero would dash to where he
    // aimed before the pause.
    const Vec2 stick = context->inputAxisVector;
    if (GetHero()->GetCommonRoleBehavior()->IsControllable() && !SamePlace(stick, Vec2(0)))
        GetHero()->GetAim()->SetInputDirection(Normalized(stick));
    GetHero()->GetFight()->StartAttack(context);
}

void HeroInputLeaf::Cancel(FPlayerInputProbeContext* context) { GetHero()->GetFight()->StopAttack(context); }

void HeroInputLeaf::Axis(FPlayerInputProbeContext* context) { GetHero()->movement->Move2D(GetSteering(*context)); }

void HeroInputLeaf::InteractiveEnabled(bool enabled) {
    if (BattleWindow* window = DungeonHUDLeaf::FindBattleWindow())
        window->SetInteractor(enabled ? GetInteractor() : nullptr);
}

HeroBranch* HeroInputLeaf::GetHero() const { return Cast<HeroBranch>(GetObject()); }

} // namespace Zorvan::Game
