#pragma once

#include <string>

#include "engine/core/Event.h"
#include "engine/core/Object.h"
#include "engine/scene/Routine.h"

namespace Zorvan {

class Node;
template<class R> class RecordBuilder;

/// A request to load a template in a later frame. Only one request is served in each frame, so that several large files
/// do not make one frame very long.
class AssetRequest final : public Counted {
public:
    explicit AssetRequest(std::string path) : path(std::move(path)) {}

    bool IsDone() const { return isDone; }
    /// Returns the root node of the template. Returns null if it is not loaded yet, or if it cannot be loaded.
    Node* GetResult() const;
    /// Returns the callbacks that are called when the template is loaded or has failed to load. Callbacks that are
    /// added after that are never called, so test IsDone first.
    CallbackList<AssetRequest*>& OnCompleted() { return completed; }
    /// Loads the template at once instead of in a later frame.
    void Wait();

private:
    friend class AssetReference;
    std::string path;
    bool isDone = false;
    Ptr<Node> result;
    CallbackList<AssetRequest*> completed;
    RoutineHandle turn;

    static Routine AwaitTurn(Ref<AssetRequest> request);
};

/// The path of a template that is loaded only if Load is called. Use this for large content that may never be needed.
class AssetReference {
public:
    AssetReference() = default;
    explicit AssetReference(std::string path) : path(std::move(path)) {}

    /// Returns the path of the template, which is the same for all references to it.
    const std::string& GetId() const { return path; }
    /// Returns the request that Load has created, or null if Load was never called.
    AssetRequest* GetRequest() const { return request; }
    /// Requests the template, which is then loaded in a later frame. Further calls return the same request.
    AssetRequest& Load();

    static void Describe(RecordBuilder<AssetReference>& record);

private:
    std::string path;
    Ref<AssetRequest> request;
};

} // namespace Zorvan
