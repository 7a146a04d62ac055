#include "earlier/screens/menus/CaptainCultivateWindow.h"

#include "earlier/screens/menus/ConversationWidget.h"
#include "earlier/screens/menus/CultivationTriggerWindow.h"
#include "earlier/screens/menus/EarlierHomeWindow.h"
#include "earlier/screens/menus/HomeCanvas.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(CaptainCultivateWindow) {
    ZORVAN_REQUIRED(_conversationWidget);
    ZORVAN_OPTIONAL(_showText);
}

namespace {

/// Shows or hides the widgets of the home window, because the text of the captain would cover some of them.
void ShowHomeWidgets(bool value) {
    if (const HomeCanvas* canvas = HomeCanvas::GetMain()) canvas->homeWindow->ShowWidgets(value);
}

} // namespace

void CaptainCultivateWindow::Open() {
    Runtime::Window::Open();
    ShowHomeWidgets(false);
    _conversationWidget->SetLeftHead(nullptr);
    _conversationWidget->SetRoleTitle({});
    _conversationWidget->SetSentence(_showText.GetText());
    _conversationWidget->SetHasNext(true);
    _conversationWidget->continueEvent.AddListener(this, &CaptainCultivateWindow::Close);
}

void CaptainCultivateWindow::Close() {
    CultivationTriggerWindow::LeaveStation(nullptr);
    ShowHomeWidgets(true);
    Runtime::Window::Close();
}

} // namespace Zorvan::Game::Earlier
