#pragma once

#include "engine/core/Event.h"
#include "framework/widgets/FloatingView.h"

namespace Zorvan {
class Button;
class Image;
} // namespace Zorvan

namespace Zorvan::Game {

class CultivateItemChunk;
class WareSlot;

/// Base class for dialogs that ask a question about an item. The dialog shows the item and has two buttons.
class WareConfirmDialog : public Runtime::FloatingView {
    ZORVAN_CLASS(WareConfirmDialog, Runtime::FloatingView)
public:
    /// Sets the item that the question is about, and refreshes the dialog.
    void SetItemChunk(CultivateItemChunk* item);
    virtual void RefreshRoot();

protected:
    Ptr<WareSlot> _wareSlot;
    Ptr<Button> _confirmButton, _cancelButton;
    Ptr<CultivateItemChunk> itemChunkObject;
};

/// Asks the player before an item is dissolved into experience.
class DissolveConfirmDialog : public WareConfirmDialog {
    ZORVAN_CLASS(DissolveConfirmDialog, WareConfirmDialog)
public:
    static constexpr int DissolveExp = 100;

    /// Returns true if the item is equipment that no hero wears and that is not locked.
    static bool CanDissolve(CultivateItemChunk* item);

    void Construct() override;
    void Dissolve();
};

/// Asks the player before an item is taken from the hero who wears it.
class ReplaceWareConfirmDialog : public WareConfirmDialog {
    ZORVAN_CLASS(ReplaceWareConfirmDialog, WareConfirmDialog)
public:
    void Init();
    void RefreshRoot() override;
    /// Sets the callback for the answer "yes". It is called before the dialog closes, and replaces the previous
    /// callback.
    void SetConfirmAction(Zorvan::Callback<> action);

protected:
    Ptr<Image> _ownerIcon;
};

} // namespace Zorvan::Game
