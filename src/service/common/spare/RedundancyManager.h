#pragma once

#include <functional>
#include <map>
#include <memory>
#include <mutex>
#include <string>

#include "service/common/Inject.h"
#include "service/common/Singleton.h"

namespace Quorlimend::Utils {

/// The interface of an action that can be repeated until its result is accepted. The tag identifies the action.
class IReAction {
public:
    virtual ~IReAction() = default;
    virtual const std::string& GetTag() const = 0;
    virtual void SetTag(std::string value) = 0;
    /// The largest number of attempts. For information only.
    virtual int GetMaxCount() const = 0;
    virtual void SetMaxCount(int value) = 0;
    /// The number of attempts that are left after the current one.
    virtual int GetCount() const = 0;
    virtual void SetCount(int value) = 0;
    virtual void Invoke() = 0;
};

/// The interface of a callback that receives the result of an action and decides whether the action is repeated.
class IReCallback {
public:
    virtual ~IReCallback() = default;
    virtual const std::string& GetTag() const = 0;
    virtual void SetTag(std::string value) = 0;
    /// Called after an action has reported its result. Returns the action to run next, or null to run none.
    virtual std::shared_ptr<IReAction> Callback(std::shared_ptr<IReAction> beforeAction) = 0;
};

/// The interface of a class that runs actions, and repeats an action if a callback asks for it.
class IRedundancyManager {
public:
    virtual ~IRedundancyManager() = default;
    virtual void AddAction(std::shared_ptr<IReAction> action) = 0;
    virtual void SetCallback(std::shared_ptr<IReCallback> callback) = 0;
};

/// An action that calls a function, for example one that sends a request.
class NetReAction final : public IReAction {
public:
    static std::shared_ptr<NetReAction> Create(std::string tag, int maxcount, int count, std::function<void()> func);
    /// Creates an action and passes it to the RedundancyManager, which runs it at once. The game never calls this.
    static void RunAction(std::string tag, int maxcount, int count, std::function<void()> func);

    const std::string& GetTag() const override { return tag; }
    void SetTag(std::string value) override { tag = std::move(value); }
    int GetMaxCount() const override { return maxCount; }
    void SetMaxCount(int value) override { maxCount = value; }
    int GetCount() const override { return count; }
    void SetCount(int value) override { count = value; }
    void Invoke() override { action(); }

private:
    std::string tag;
    int maxCount = 0, count = 0;
    std::function<void()> action;
};

/// An IReCallback that repeats an action as long as attempts are left.
class NetReCallback final : public IReCallback {
public:
    const std::string& GetTag() const override { return tag; }
    void SetTag(std::string value) override { tag = std::move(value); }
    std::shared_ptr<IReAction> Callback(std::shared_ptr<IReAction> beforeAction) override;

private:
    std::string tag;
};

/// Runs actions, and repeats an action if its callback asks for it. While an action waits for its result, other actions
/// with the same tag are refused. Everything runs on the calling thread. The game never uses this class.
///
/// The class is also a store for callbacks, which Take finds by their tags.
class RedundancyManager final : public Common::Singleton<RedundancyManager>,
                                public IRedundancyManager,
                                public Common::IPool<std::shared_ptr<IReCallback>> {
public:
    void AddAction(std::shared_ptr<IReAction> action) override;
    void SetCallback(std::shared_ptr<IReCallback> callback) override;

    /// Returns the stored callback whose tag is the first element of data, or null if there is none.
    std::shared_ptr<IReCallback> Take(const Common::Arguments& data) override;
    /// Stores the first element of data, which must be a callback, and returns it. If a callback with the same tag is
    /// stored already, logs an error and keeps the stored one.
    std::shared_ptr<IReCallback> Store(const Common::Arguments& data) override;
    /// Removes the stored callback that has the same tag as reCallback. Returns false if there is no such callback.
    bool CleanUp(std::shared_ptr<IReCallback> reCallback, const Common::Arguments& extra) override;
    /// Removes all stored callbacks. The stored actions are kept.
    void Clear() override;

private:
    std::mutex lock;
    std::map<std::string, std::shared_ptr<IReAction>> iReActionDic;
    std::map<std::string, std::shared_ptr<IReCallback>> iReCallbackDic;

    void SolveCallback(IReCallback& callback, std::shared_ptr<IReAction> action);
};

} // namespace Quorlimend::Utils
