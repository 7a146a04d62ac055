#pragma once

#include <string>
#include <vector>

#include "earlier/Forward.h"
#include "engine/content/Assets.h"
#include "framework/actors/PlayableComponent.h"
#include "framework/texts/CultureText.h"

namespace Zorvan::Game::Earlier {

class ConversationWidget;

/// One sentence of a conversation.
struct ConversationSentence {
    /// The template of the role or friend who speaks. If null, the previous speaker goes on.
    Ptr<HomeCharacter> speeker;
    CultureText sentence;
    /// The name of a function of ConversationPlayer::executer, or empty. The function is called when this sentence
    /// appears. The conversation can't go on until the function unlocks it.
    std::string speakFunction;

    static void Describe(RecordBuilder<ConversationSentence>& record);
};

/// The sentences of one conversation.
class ConversationTable : public Asset {
    ZORVAN_CLASS(ConversationTable, Asset)
public:
    std::vector<ConversationSentence> conversations;
};

/// Shows a conversation sentence by sentence in a ConversationWidget.
class ConversationPlayer : public PlayableComponent {
    ZORVAN_CLASS(ConversationPlayer, PlayableComponent)
public:
    Ptr<ConversationWidget> widget;
    /// The component whose functions are called by name when a sentence has a speakFunction.
    Ptr<Component> executer;

    void Init();
    ConversationTable* GetTable() const { return _conversationTable; }
    /// Sets the conversation. PlayNext then starts with its first sentence.
    void SetTable(ConversationTable* value);
    /// Returns true while the conversation waits for a function of `executer`. Only tests call this.
    bool IsLockConversation() const { return lockConversationState; }
    void SetLockConversation(bool value);

    void Play() override;
    /// Shows the next sentence, or ends the conversation. Does nothing while the conversation is locked.
    void PlayNext();
    void PlayId(int conversationId);
    virtual void PlayFinished();
    void Clear() { currentConversationId = -1; }

private:
    Ptr<ConversationTable> _conversationTable;
    int currentConversationId = -1;
    bool lockConversationState = false;

    void Show(const ConversationSentence& line);
};

} // namespace Zorvan::Game::Earlier
