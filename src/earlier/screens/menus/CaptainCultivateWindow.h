#pragma once

#include "earlier/Forward.h"
#include "framework/texts/CultureText.h"
#include "framework/widgets/Window.h"

namespace Zorvan::Game::Earlier {

class ConversationWidget;

/// Appears when the player talks to the captain at home. Shows the only sentence that the captain says. The next click
/// closes the window.
class CaptainCultivateWindow : public Runtime::Window {
    ZORVAN_CLASS(CaptainCultivateWindow, Runtime::Window)
public:
    void Open() override;
    /// Closes the window, and lets the player's role move again.
    void Close() override;

private:
    Ptr<ConversationWidget> _conversationWidget;
    CultureText _showText;
};

} // namespace Zorvan::Game::Earlier
