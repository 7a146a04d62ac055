#pragma once

#include "framework/widgets/Window.h"

namespace Zorvan::Game {

/// A window that grows when it opens and shrinks before it is gone. The animator on its node plays the state "Effect"
/// forwards and backwards, and the clip calls NotifyInt with 0 where the window is closed.
class PopUp final : public Runtime::Window {
    ZORVAN_CLASS(PopUp, Runtime::Window)
public:
    void Open() override;
    void Close() override;
    void NotifyInt(int place);

private:
    bool isClosing = false;
};

} // namespace Zorvan::Game
