/*
 * Shows the announcements held by AnnouncementReceiverLeaf and records which ones have been read.
 * Open starts a fetch if the list is missing and at once shows what there is, either tabs or a
 * message. FinishFetch later replaces the message with tabs if announcements have arrived.
 * Selecting a tab shows its content, marks it as read in the local archive and updates the mark
 * outside the dialog. Blocking announcements take a separate path through CheckFenceAnnouncement,
 * which runs at construction and after each fetch, whether or not the dialog is open.
 */
#include "game/screens/title/AnnouncementDialog.h"

#include <algorithm>

#include "engine/core/Data.h"
#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/Button.h"
#include "framework/widgets/SelectableWidgetStyle.h"
#include "game/accounts/AccountProcessor.h"
#include "game/accounts/AnnouncementReceiver.h"
#include "game/common/GameUtility.h"
#include "game/saves/GameArchiveSystem.h"
#include "game/saves/LocalUserAccountArchive.h"
#include "game/saves/PlayerArchive.h"
#include "game/screens/Screens.h"
#include "game/shell/GameLayer.h"
#include "game/shell/GameSystem.h"
#include "service/ui/links/HyperLinkVyx.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(AnnouncementTabButton) { ZORVAN_REQUIRED(button, label, style, newMark); }
ZORVAN_DESCRIBE(AnnouncementDialog) {
    ZORVAN_REQUIRED(contentBlock, fenceLayout, fenceTitle, fenceContentBlock, exitButton);
    ZORVAN_REQUIRED(titleButtonSource, titleButtonLayout, errorMessageLayout);
    ZORVAN_OPTIONAL(_noMessage, _timeOutMessage, _waitingMessage);
}

namespace {

// Returns the receiver's own list and not a copy, so code that needs a stable list must copy it,
// as ShowAnnouncements does.
const std::vector<AnnouncementOpenAPIModel>& GetAnnouncements() {
    return Ptr(AnnouncementReceiverLeaf::Get())->GetAnnounces();
}

} // namespace

Event<>& AnnouncementTabButton::GetOnClick() { return button->onClick; }
void AnnouncementTabButton::SetText(std::string value) { label->SetText(std::move(value)); }
void AnnouncementTabButton::SetSelected(bool value) { style->SetSelected(value); }
void AnnouncementTabButton::SetNew(bool value) { newMark->SetActive(value); }

void AnnouncementDialog::Construct() {
    // OnCreate also calls Construct, so it can run twice. A second pass would add the listener of
    // the exit button again.
    if (std::exchange(isWired, true)) return;
    AnimateWindow::Construct();
    errorMessageLabel = errorMessageLayout->GetBelow<AnyLabel>();
    exitButton->onClick.AddListener(this, &AnnouncementDialog::Exit);
    // The list may have been fetched before this dialog existed, in which case no FinishFetch
    // would follow to show a blocking announcement.
    CheckFenceAnnouncement();
}

void AnnouncementDialog::CheckFenceAnnouncement() {
    for (const AnnouncementOpenAPIModel& announcement : GetAnnouncements()) {
        // Kinds of 0 and below block the game, so 0 is shown here and 1 is skipped.
        // ShowAnnouncements does not look at the kind and gives each announcement a tab.
        if (announcement.kind > 0) continue;
        fenceLayout->SetActive(true);
        fenceTitle->SetText(announcement.title);
        RefreshContent(*fenceContentBlock, announcement);
    }
}

void AnnouncementDialog::Open() {
    AnimateWindow::Open();
    // The error message must be hidden before StartFetch, which can call FinishFetch at once. If the message was still
    // visible, FinishFetch would show the announcements, and ShowAnnouncements below would show them again.
    Widgets::Hide(fenceContentBlock, errorMessageLayout);
    AnnouncementReceiverLeaf& receiver = *AnnouncementReceiverLeaf::Get();
    // In the Awaited state a request is already running, so no second one is started.
    if (receiver.GetListState() == AnnouncementReceiverLeaf::ListState::Missing) receiver.StartFetch();
    // Does not wait for the fetch. Until the answer arrives, an empty list shows the waiting
    // message.
    ShowAnnouncements();
}

void AnnouncementDialog::FinishFetch() {
    CheckFenceAnnouncement();
    // A visible error message means that there are no tabs. Without this check, a fetch that ends
    // while the player is reading would rebuild the tabs and jump to the first one.
    if (GetNode().IsActiveInHierarchy() && errorMessageLayout->IsActive()) ShowAnnouncements();
}

const Runtime::CultureText& AnnouncementDialog::ExplainEmptyList() const {
    using enum AnnouncementReceiverLeaf::ListState;
    switch (AnnouncementReceiverLeaf::Get()->GetListState()) {
    case Awaited: return _waitingMessage;
    case Missing: return _timeOutMessage;
    // Reached when the fetch has finished but returned no announcements.
    default: return _noMessage;
    }
}

void AnnouncementDialog::ShowAnnouncements() {
    Widgets::DestroyChildren(titleButtonLayout);
    tabButtons.clear();
    // The index of each tab refers to this copy, so it stays valid if a later fetch changes the
    // receiver's list.
    tabAnnouncements = GetAnnouncements();
    errorMessageLayout->SetActive(tabAnnouncements.empty());
    if (tabAnnouncements.empty()) return Widgets::ShowText(errorMessageLabel, ExplainEmptyList().GetText());

    for (const AnnouncementOpenAPIModel& announcement : tabAnnouncements) {
        AnnouncementTabButton& tab = Widgets::AddEntry(titleButtonSource, titleButtonLayout);
        // Taken before push_back, so the first tab gets 0 and the index matches the position in
        // tabAnnouncements.
        tab.index = static_cast<int>(tabButtons.size());
        tab.SetText(announcement.title);
        tab.SetNew(!IsAnnouncementRead(announcement));
        tab.GetOnClick().AddListener([this, &tab] {
            Widgets::PlayClick();
            ShowButtonContent(&tab);
        });
        tabButtons.push_back(&tab);
    }
    // The list cannot be empty here because of the return above. This also marks the first
    // announcement as read as soon as the dialog shows its tabs.
    ShowButtonContent(tabButtons.front());
}

void AnnouncementDialog::Close() {
    Widgets::PlayClick();
    AnimateWindow::Close();
}

void AnnouncementDialog::Exit() {
    Widgets::PlayClick();
    GameSystem::Quit();
}

void AnnouncementDialog::ShowButtonContent(AnnouncementTabButton* button) {
    const AnnouncementOpenAPIModel& announcement = tabAnnouncements.at(static_cast<std::size_t>(button->index));
    for (const auto& tab : tabButtons) tab->SetSelected(tab == button);
    RefreshContent(*contentBlock, announcement);
    // Must come before RefreshDialogButton, so that the outer mark is worked out with this
    // announcement already counted as read.
    MarkAnnouncementRead(announcement);
    button->SetNew(false);
    RefreshDialogButton();
}

void AnnouncementDialog::RefreshContent(HyperLinkVyx& contentText, const AnnouncementOpenAPIModel& data) {
    switch (data.payloadKind) {
    case AnnouncementPayloadKind::Text: return ShowContentWithText(contentText, data.payload);
    // A link opens through GameUtility and leaves contentText as it is.
    case AnnouncementPayloadKind::Link: return ShowContentWithLink(data.payload);
    case AnnouncementPayloadKind::Html: return ShowContentWithHtml(contentText, data.payload);
    }
    // Reached for a payload kind without a case above. The text block is not changed.
    Log::Info("Unknown announcement type.");
}

void AnnouncementDialog::ShowContentWithText(HyperLinkVyx& contentText, const std::string& content) {
    Log::Info("Show content with text: ", content);
    contentText.SetText(content);
    contentText.GetNode().SetActive(true);
}

void AnnouncementDialog::ShowContentWithLink(const std::string& payload) { GameUtility::OpenURL(payload); }

// The payload is not shown as it stands. It is parsed as Data, and the text in its "meshPro" field
// is displayed. If that field holds something other than text, the block is shown empty.
void AnnouncementDialog::ShowContentWithHtml(HyperLinkVyx& contentText, const std::string& content) {
    Log::Info("Show content with rich text html: ", content);
    try {
        const Data page = Data::Parse(content);
        contentText.SetText(page["meshPro"].IsText() ? page["meshPro"].AsText() : "");
    } catch (const DataError& error) {
        // Returns before the block is activated, so a payload that cannot be parsed does not make
        // a hidden block visible.
        return Log::Exception(error);
    }
    contentText.AddHyperLinkClickListener({this, &AnnouncementDialog::OnHyperLinkClick});
    contentText.GetNode().SetActive(true);
}

void AnnouncementDialog::OnHyperLinkClick(const HyperlinkInfoVyx& info) { GameUtility::OpenURL(info.linkUrl); }

bool AnnouncementDialog::IsAnnouncementRead(const AnnouncementOpenAPIModel& content) {
    return AccountProcessorLeaf::Get()->localUserArchiveContent->HasRead(content.id.ToString());
}

// The announcement is recorded by its id, so a changed title or payload under the same id still
// counts as read.
void AnnouncementDialog::MarkAnnouncementRead(const AnnouncementOpenAPIModel& content) {
    AccountProcessorLeaf::Get()->localUserArchiveContent->MarkRead(content.id.ToString());
    GameArchiveSystemLeaf::Get()->SaveLocal();
}

// Returns false for an empty list, since all_of is true if there is nothing to check. One unread
// announcement among three gives true.
bool AnnouncementDialog::HasNewAnnouncement() { return !std::ranges::all_of(GetAnnouncements(), &IsAnnouncementRead); }

void AnnouncementDialog::RefreshDialogButton() { GameLayer::Get().RefreshAnnouncementMarks(); }

} // namespace Zorvan::Game
