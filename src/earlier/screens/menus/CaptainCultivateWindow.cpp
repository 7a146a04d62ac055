#include "earlier/screens/menus/CaptainCultivateWindow.h"

#include "earlier/screens/menus/ConversationWidget.h"
#include "earlier/screens/menus/CultivationTriggerWindow.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(CaptainCultivateWindow) {
    ZORVAN_REQUIRED(_conversationWidget);
    ZORVAN_OPTIONAL(_showText);
}

void CaptainCultivateWindow::Open() {
    Runtime::Window::Open();
    _conversationWidget->SetLeftHead(nullptr);
    _conversationWidget->SetRoleTitle({});
    _conversationWidget->SetSentence(_showText.GetText());
    _conversationWidget->SetHasNext(true);
    _conversationWidget->continueEvent.AddListener(this, &CaptainCultivateWindow::Close);
}

void CaptainCultivateWindow::Close() {
    CultivationTriggerWindow::LeaveStation(nullptr);
    Runtime::Window::Close();
}

} // namespace Zorvan::Game::Earlier
