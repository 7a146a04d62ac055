#include "game/screens/title/CoverWindow.h"

#include "engine/core/Describe.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "engine/ui/Button.h"
#include "framework/timers/ComponentExtension.h"
#include "game/screens/AnimationEffect.h"
#include "game/shell/CommonGameMode.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(CadpaButton) {
    ZORVAN_REQUIRED(_cadpaWindow, _closeButton);
    ZORVAN_OPTIONAL(_button);
}
ZORVAN_DESCRIBE(CoverWindow) {
    ZORVAN_REQUIRED(_preLoadingEffect);
    ZORVAN_OPTIONAL(_preLoadingDuration, _showCoverDuration, _cadpaButton);
}

void CadpaButton::OnCreate() {
    if (!_button) _button = Get<Button>();
    _button->onClick.AddListener(this, &CadpaButton::OpenCadpaWindow);
    _closeButton->onClick.AddListener(this, &CadpaButton::CloseCadpaWindow);
}

void CadpaButton::OpenCadpaWindow() { _cadpaWindow->SetActive(true); }
void CadpaButton::CloseCadpaWindow() { _cadpaWindow->SetActive(false); }
bool CadpaButton::IsShowingCapda() const { return _cadpaWindow->IsActiveInHierarchy(); }

void CoverWindow::OnCreate() {
    _preLoadingEffect->OnAnimationFinish().AddListener(this, &CoverWindow::FinishPreLoading);
    _preLoadingEffect->OnAnimationStart().AddListener(this, &CoverWindow::FinishCoverFading);
}

void CoverWindow::OnStart() {
    ComponentExtension::Invoke(
        *this, [this] { StartPreLoading(); }, _preLoadingDuration);
}

void CoverWindow::StartPreLoading() { _preLoadingEffect->PlayFromStart(); }

// The clip plays forwards to fade the cover in, and backwards to fade it out. Each time, it calls one of the next two
// functions when the fade begins, and the other when the fade ends. They check coverFading, so that only the call at
// the end has an effect.

void CoverWindow::FinishPreLoading() {
    if (!coverFading) fadeTask.Start(Stay());
}

void CoverWindow::FinishCoverFading() {
    if (coverFading) Scenes::Load(static_cast<int>(EGameScene::Title));
}

Routine CoverWindow::Stay() {
    for (float shown = 0; shown < _showCoverDuration;) {
        if (!_cadpaButton || !_cadpaButton->IsShowingCapda()) shown += Time::GetDelta();
        co_await NextFrame();
    }
    StartCoverFading();
}

void CoverWindow::StartCoverFading() {
    coverFading = true;
    _preLoadingEffect->PlayBackward();
}

} // namespace Zorvan::Game
