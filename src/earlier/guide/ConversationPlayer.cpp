/*
 * Steps through the sentences of a table by index. The widget's continue event calls PlayNext,
 * which moves to PlayId and Show, or raises the finished event after the last sentence. While the
 * lock is set, PlayNext does nothing, so a function called by a sentence must end with
 * SetLockConversation(false). The widget must be set before Init, or its continue event is not
 * connected.
 */
#include "earlier/guide/ConversationPlayer.h"

#include "earlier/home/Friend.h"
#include "earlier/player/PlayerController.h"
#include "earlier/player/Role.h"
#include "earlier/screens/menus/ConversationWidget.h"
#include "earlier/shell/Game_Deprecate.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_RECORD(ConversationSentence, speeker, sentence, speakFunction);
ZORVAN_FIELDS(ConversationTable, conversations);
ZORVAN_FIELDS(ConversationPlayer, _conversationTable, widget, executer);

void ConversationPlayer::Init() {
    if (widget) widget->continueEvent.AddListener(this, &ConversationPlayer::PlayNext);
}

void ConversationPlayer::SetTable(ConversationTable* value) {
    _conversationTable = value;
    Clear();
}

void ConversationPlayer::SetLockConversation(bool value) {
    lockConversationState = value;
    widget->SetHasNext(!value);
}

void ConversationPlayer::Play() {
    PlayableComponent::Play();
    PlayNext();
}

void ConversationPlayer::PlayNext() {
    if (lockConversationState) return;
    // The index starts at -1, so the first call plays sentence 0. With 3 sentences, index 2 gives
    // 3 < 3, and the conversation ends. An empty table ends at once.
    if (currentConversationId + 1 < std::ssize(_conversationTable->conversations))
        PlayId(currentConversationId + 1);
    else
        PlayFinished();
}

void ConversationPlayer::PlayId(int conversationId) {
    currentConversationId = conversationId;
    const ConversationSentence& line = _conversationTable->conversations.at(static_cast<std::size_t>(conversationId));
    Show(line);
    // Lock the conversation before the call, since the called operation may unlock it at once.
    const bool hasFunction = executer && line.speakFunction.find_first_not_of(" \t") != std::string::npos;
    SetLockConversation(hasFunction);
    // If the call by name fails, no function will release the lock, so it is released here.
    // Otherwise the conversation would be stuck.
    if (hasFunction && !CallByName(*executer, line.speakFunction)) SetLockConversation(false);
}

void ConversationPlayer::PlayFinished() { widget->finishedEvent.Invoke(); }

void ConversationPlayer::Show(const ConversationSentence& line) {
    widget->GetNode().SetActive(true);
    // The speaker is only a template, so the title is taken from the player's own role that
    // matches it.
    if (auto* source = Cast<Role>(line.speeker)) {
        const PlayerController* controller = Game_Deprecate::GetPlayerController();
        const Role* role = controller ? controller->GetRole(source) : nullptr;
        if (!role) return;
        widget->SetRoleTitle(role->GetTitle().GetText());
        widget->SetLeftHead(role->roleInfo->fullHeadPicture);
    } else if (const auto* visitor = Cast<Friend>(line.speeker); visitor && visitor->roleInfo) {
        widget->SetRoleTitle(visitor->roleInfo->title.GetText());
        widget->SetRightHead(visitor->roleInfo->fullHeadPicture);
    }
    // A null speaker matches neither branch, so the title and the pictures stay and only the
    // sentence changes.
    widget->SetSentence(line.sentence.GetText());
}

} // namespace Zorvan::Game::Earlier
