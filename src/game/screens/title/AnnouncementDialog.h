#pragma once

#include <string>
#include <vector>

#include "framework/texts/CultureText.h"
#include "game/accounts/GameService.h"
#include "game/screens/AnimateWindow.h"

namespace Zorvan {
class AnyLabel;
class Button;
} // namespace Zorvan

namespace Zorvan::Runtime {
class SelectableWidgetStyle;
} // namespace Zorvan::Runtime

namespace Quorlimend::UI {
class HyperLinkVyx;
struct HyperlinkInfoVyx;
} // namespace Quorlimend::UI

namespace Zorvan::Game {

using Quorlimend::UI::HyperlinkInfoVyx;
using Quorlimend::UI::HyperLinkVyx;

/// A button that opens an announcement. It shows a mark until the player has read the announcement.
class AnnouncementTabButton : public Runtime::Widget {
    ZORVAN_CLASS(AnnouncementTabButton, Runtime::Widget)
public:
    int index = 0;

    Event<>& GetOnClick();
    void SetText(std::string value);
    void SetSelected(bool value);
    /// Shows or hides the mark for an announcement that the player has not read.
    void SetNew(bool value);

private:
    Ptr<Button> button;
    Ptr<AnyLabel> label;
    Ptr<Runtime::SelectableWidgetStyle> style;
    Ptr<Node> newMark;
};

/// Shows the announcements of the service, each on its own tab. If the dialog already shows tabs, new announcements
/// appear only when it is opened again. An announcement that blocks the game is shown on a separate panel, where the
/// player can only quit. This panel is also shown while the dialog is closed, so it must not be a child of the dialog's
/// node.
class AnnouncementDialog : public AnimateWindow {
    ZORVAN_CLASS(AnnouncementDialog, AnimateWindow)
public:
    void OnCreate() override { Construct(); }
    /// Initialises the dialog. Only the first call has an effect.
    void Construct() override;
    void Open() override;
    void Close() override;
    void Exit();

    /// If there is an announcement that blocks the game, shows it. If there are several, shows the last one.
    void CheckFenceAnnouncement();
    /// Called after each fetch. If the dialog is open without any tabs, it shows the new announcements.
    void FinishFetch();
    /// Selects the tab, shows its announcement and marks the announcement as read.
    void ShowButtonContent(AnnouncementTabButton* button);

    /// Returns true if an announcement was read on this device, with any account.
    static bool IsAnnouncementRead(const AnnouncementOpenAPIModel& content);
    static void MarkAnnouncementRead(const AnnouncementOpenAPIModel& content);
    static bool HasNewAnnouncement();
    /// Shows or hides the mark for unread announcements on the button that opens this dialog.
    static void RefreshDialogButton();

private:
    Ptr<HyperLinkVyx> contentBlock, fenceContentBlock;
    Ptr<Node> fenceLayout;
    Ptr<AnyLabel> fenceTitle;
    Ptr<Button> exitButton;
    Ptr<AnnouncementTabButton> titleButtonSource;
    Ptr<Node> titleButtonLayout, errorMessageLayout;
    /// The texts for an empty dialog: if there are no announcements, if the service has not answered in time, and while
    /// its answer is awaited.
    Runtime::CultureText _noMessage, _timeOutMessage, _waitingMessage;

    Ptr<AnyLabel> errorMessageLabel;
    std::vector<Ptr<AnnouncementTabButton>> tabButtons;
    /// The announcements on the tabs. If a fetch ends while tabs are shown, this list does not change.
    std::vector<AnnouncementOpenAPIModel> tabAnnouncements;
    bool isWired = false;

    void ShowAnnouncements();
    const Runtime::CultureText& ExplainEmptyList() const;
    void RefreshContent(HyperLinkVyx& contentText, const AnnouncementOpenAPIModel& data);
    void ShowContentWithText(HyperLinkVyx& contentText, const std::string& content);
    static void ShowContentWithLink(const std::string& payload);
    void ShowContentWithHtml(HyperLinkVyx& contentText, const std::string& content);
    void OnHyperLinkClick(const HyperlinkInfoVyx& info);
};

} // namespace Zorvan::Game
