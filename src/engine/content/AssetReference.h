#pragma once

#include <string>

#include "engine/core/Event.h"
#include "engine/core/Object.h"
#include "engine/scene/Routine.h"

namespace Zorvan {

class Node;
template<class R> class RecordBuilder;

/// The load of one template. It ends in a later frame than it began, unless somebody waits for it; of all requests
/// only one is served in a frame, so that several large files are never felt together.
class AssetRequest final : public Counted {
public:
    explicit AssetRequest(std::string path) : path(std::move(path)) {}

    bool IsDone() const { return isDone; }
    /// Returns the root of the template, or null while the load goes on and after it has failed.
    Node* GetResult() const;
    /// Returns the callbacks that are called once, when the load ends. Who comes later asks IsDone.
    CallbackList<AssetRequest*>& OnCompleted() { return completed; }
    /// Ends the load before the call returns.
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

/// Names a template without loading it: for content that is large and may never be needed. Content writes the path.
class AssetReference {
public:
    AssetReference() = default;
    explicit AssetReference(std::string path) : path(std::move(path)) {}

    /// Returns an id that is equal for all references to one file.
    const std::string& GetId() const { return path; }
    /// Returns the load that this reference has started, or null.
    AssetRequest* GetRequest() const { return request; }
    /// Starts the load, or returns the one that was started before.
    AssetRequest& Load();

    static void Describe(RecordBuilder<AssetReference>& record);

private:
    std::string path;
    Ref<AssetRequest> request;
};

} // namespace Zorvan
