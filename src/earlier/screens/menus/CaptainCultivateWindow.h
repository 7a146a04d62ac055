#pragma once

#include "earlier/Forward.h"
#include "framework/texts/CultureText.h"
#include "framework/widgets/Window.h"

namespace Zorvan::Game::Earlier {

class ConversationWidget;

/// Shows the one thing that the captain has to say, and closes when the player goes on.
class CaptainCultivateWindow : public Runtime::Window {
    ZORVAN_CLASS(CaptainCultivateWindow, Runtime::Window)
public:
    void Open() override;
    /// Also lets the role move again.
    void Close() override;

private:
    Ptr<ConversationWidget> _conversationWidget;
    CultureText _showText;
};

} // namespace Zorvan::Game::Earlier
