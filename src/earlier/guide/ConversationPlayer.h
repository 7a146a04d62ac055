#pragma once

#include <string>
#include <vector>

#include "earlier/Forward.h"
#include "engine/content/Assets.h"
#include "framework/actors/PlayableComponent.h"
#include "framework/texts/CultureText.h"

namespace Zorvan::Game::Earlier {

class ConversationWidget;

/// One thing that somebody says.
struct ConversationSentence {
    /// The template of a role or a friend. Without one the last speaker goes on.
    Ptr<HomeCharacter> speeker;
    CultureText sentence;
    /// Names an operation of the executer. The conversation waits until that unlocks it.
    std::string speakFunction;

    static void Describe(RecordBuilder<ConversationSentence>& record);
};

/// The sentences of one conversation.
class ConversationTable : public Asset {
    ZORVAN_CLASS(ConversationTable, Asset)
public:
    std::vector<ConversationSentence> conversations;
};

/// Shows a conversation in its widget, sentence by sentence.
class ConversationPlayer : public PlayableComponent {
    ZORVAN_CLASS(ConversationPlayer, PlayableComponent)
public:
    Ptr<ConversationWidget> widget;
    /// The component whose operations the sentences name.
    Ptr<Component> executer;

    void Init();
    ConversationTable* GetTable() const { return _conversationTable; }
    /// Takes a table. The next sentence is its first.
    void SetTable(ConversationTable* value);
    bool IsLockConversation() const { return lockConversationState; }
    void SetLockConversation(bool value);

    void Play() override;
    /// Does nothing while the conversation is locked.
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
