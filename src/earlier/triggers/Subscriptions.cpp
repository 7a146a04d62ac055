/*
 * Keeps an undo function for each event key and runs it only while the event's owner exists,
 * because the event is a field of that owner.
 */
#include "earlier/triggers/Subscriptions.h"

#include "engine/core/Assert.h"

#include <algorithm>
#include <utility>

namespace Zorvan::Game::Earlier {

void Subscriptions::Note(Object& owner, const void* key, std::function<void()> undo) {
    ZORVAN_ASSERT(key && undo);
    std::erase_if(entries, [key](const Entry& entry) { return !entry.owner || entry.key == key; });
    entries.push_back({&owner, key, std::move(undo)});
}

void Subscriptions::Remove(const void* key) {
    const auto found = std::ranges::find(entries, key, &Entry::key);
    if (found == entries.end()) return;
    if (found->owner) found->undo();
    entries.erase(found);
}

void Subscriptions::Clear() {
    // The list is emptied first, so an undo function that calls Note or Remove doesn't change the
    // list being walked.
    for (const Entry& entry : std::exchange(entries, {}))
        if (entry.owner) entry.undo();
}

} // namespace Zorvan::Game::Earlier
