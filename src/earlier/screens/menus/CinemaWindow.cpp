/*
 * Leads a click on the button and the end of a conversation to the same call, which moves the
 * scene on.
 */
#include "earlier/screens/menus/CinemaWindow.h"

#include "earlier/guide/Cinema.h"
#include "earlier/screens/menus/ConversationWidget.h"
#include "engine/core/Describe.h"
#include "engine/ui/Button.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(CinemaWindow) {
    ZORVAN_OPTIONAL(cinema, conversationWidget, _continueButton);
    ZORVAN_METHODS(ExecuteContinue);
}

void CinemaWindow::OnCreate() {
    SequenceAnimateWindow::OnCreate();
    // Both the button and the conversation widget are optional, so a window can have either
    // trigger or both.
    if (_continueButton) _continueButton->onClick.AddListener(this, &CinemaWindow::ExecuteContinue);
    if (conversationWidget) conversationWidget->finishedEvent.AddListener(this, &CinemaWindow::ExecuteContinue);
}

void CinemaWindow::ExecuteContinue() {
    if (cinema) cinema->Continue();
}

} // namespace Zorvan::Game::Earlier
