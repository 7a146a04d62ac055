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

/// Asks a question about one item. It shows the item's tile and two answers.
class WareConfirmDialog : public Runtime::FloatingView {
    ZORVAN_CLASS(WareConfirmDialog, Runtime::FloatingView)
public:
    /// Sets the item that the dialog asks about, and redraws it.
    void SetItemChunk(CultivateItemChunk* item);
    virtual void RefreshRoot();

protected:
    Ptr<WareSlot> _wareSlot;
    Ptr<Button> _confirmButton, _cancelButton;
    Ptr<CultivateItemChunk> itemChunkObject;
};

/// Asks before an item is dissolved into experience.
class DissolveConfirmDialog : public WareConfirmDialog {
    ZORVAN_CLASS(DissolveConfirmDialog, WareConfirmDialog)
public:
    static constexpr int DissolveExp = 100;

    /// Returns true for equipment that nobody wears and that is not locked.
    static bool CanDissolve(CultivateItemChunk* item);

    void Construct() override;
    void Dissolve();
};

/// Asks before an item is taken from the hero who wears it.
class ReplaceWareConfirmDialog : public WareConfirmDialog {
    ZORVAN_CLASS(ReplaceWareConfirmDialog, WareConfirmDialog)
public:
    void Init();
    void RefreshRoot() override;
    /// Sets what the answer yes does before the dialog closes. It replaces the callback that was set before.
    void SetConfirmAction(Zorvan::Callback<> action);

protected:
    Ptr<Image> _ownerIcon;
};

} // namespace Zorvan::Game
