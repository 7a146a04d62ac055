/*
 * Spreads the loading of templates over several frames. Load creates the request once and starts a
 * routine that waits for a free frame, then calls Wait, which loads the template and runs the
 * callbacks. A direct call of Wait skips this queue.
 */
#include "engine/content/AssetReference.h"

#include "engine/content/Assets.h"
#include "engine/core/Values.h"
#include "engine/scene/Node.h"
#include "engine/scene/Time.h"

namespace Zorvan {

Node* AssetRequest::GetResult() const { return result; }

void AssetRequest::Wait() {
    if (isDone) return;
    const Ref<AssetRequest> keep = this; // a callback may release the last reference
    result = Assets::Load<Node>(path);
    // Set before the callbacks run, so that a callback that calls Wait does not load again.
    isDone = true;
    completed(this);
    completed.Clear();
}

Routine AssetRequest::AwaitTurn(Ref<AssetRequest> request) {
    // Shared by all requests: the first to resume in a frame takes it, the others wait.
    static std::uint64_t servedFrame = 0;
    do {
        co_await NextFrame();
        if (request->isDone) co_return;
    } while (servedFrame == Time::GetFrame());
    servedFrame = Time::GetFrame();
    request->Wait();
}

AssetRequest& AssetReference::Load() {
    if (!request) request = MakeRef<AssetRequest>(path);
    if (!request->isDone && !request->turn.IsRunning())
        request->turn = Routines::StartFree(AssetRequest::AwaitTurn(request));
    return *request;
}

void AssetReference::Describe(RecordBuilder<AssetReference>& record) {
    record.Field("path", &AssetReference::path).Short([](const Data& from, AssetReference& to) {
        if (from.IsText()) to = AssetReference(std::string(from.AsText()));
        return from.IsText();
    });
}

} // namespace Zorvan
