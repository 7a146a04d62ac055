#pragma once

#include <string>
#include <vector>

#include "engine/core/Guid.h"
#include "framework/texts/CultureText.h"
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

struct AnnouncementOpenAPIModel;
using Quorlimend::UI::HyperlinkInfoVyx;
using Quorlimend::UI::HyperLinkVyx;

/// Opens one announcement, and carries a mark until that was read.
class AnnouncementTabButton : public Runtime::Widget {
    ZORVAN_CLASS(AnnouncementTabButton, Runtime::Widget)
public:
    int index = 0;

    Event<>& GetOnClick();
    void SetText(std::string value);
    void SetSelected(bool value);
    /// Shows or hides the mark.
    void SetNew(bool value);

private:
    Ptr<Button> button;
    Ptr<AnyLabel> label;
    Ptr<Runtime::SelectableWidgetStyle> style;
    Ptr<Node> newMark;
};

/// Shows the announcements of the service, each on a tab. One that blocks the game appears in a fence instead, which
/// can only be left by quitting. The fence lies outside the dialog's own node.
class AnnouncementDialog : public AnimateWindow {
    ZORVAN_CLASS(AnnouncementDialog, AnimateWindow)
public:
    void OnCreate() override { Construct(); }
    /// Does nothing when it is called again.
    void Construct() override;
    void Open() override;
    void Close() override;
    void Exit();

    /// Shows the last announcement that blocks the game, if there is one.
    void CheckFenceAnnouncement();
    /// Follows each fetch, and shows in an open window what has arrived.
    void FinishFetch();
    /// Selects the tab, shows its announcement and marks that as read.
    void ShowButtonContent(AnnouncementTabButton* button);

    /// These store what was read for the device, whoever is logged in.
    static bool IsAnnouncementRead(const AnnouncementOpenAPIModel& content);
    static void MarkAnnouncementRead(const AnnouncementOpenAPIModel& content);
    static bool HasNewAnnouncement();
    /// Redraws the mark that tells of unread announcements at home or on the title.
    static void RefreshDialogButton();

private:
    Ptr<HyperLinkVyx> contentBlock, fenceContentBlock;
    Ptr<Node> fenceLayout;
    Ptr<AnyLabel> fenceTitle;
    Ptr<Button> exitButton;
    Ptr<AnnouncementTabButton> titleButtonSource;
    Ptr<Node> titleButtonLayout, errorMessageLayout;
    /// These stand in a window without announcements: there are none, the service has not answered, or it may yet.
    Runtime::CultureText _noMessage, _timeOutMessage, _waitingMessage;

    Ptr<AnyLabel> errorMessageLabel;
    std::vector<Ptr<AnnouncementTabButton>> tabButtons;
    Guid shownId; ///< Names the announcement that the player reads.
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
