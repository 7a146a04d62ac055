#pragma once

#include <functional>
#include <map>
#include <memory>
#include <mutex>
#include <string>

#include "service/common/Inject.h"
#include "service/common/Singleton.h"

namespace Quorlimend::Utils {

/// Work that may be done again until its outcome is accepted. It is known by its tag.
class IReAction {
public:
    virtual ~IReAction() = default;
    virtual const std::string& GetTag() const = 0;
    virtual void SetTag(std::string value) = 0;
    /// The most attempts that the caller wants; for information only.
    virtual int GetMaxCount() const = 0;
    virtual void SetMaxCount(int value) = 0;
    /// The attempts that are left after the present one.
    virtual int GetCount() const = 0;
    virtual void SetCount(int value) = 0;
    virtual void Invoke() = 0;
};

/// Decides, when the outcome of some work is reported, whether it is done again.
class IReCallback {
public:
    virtual ~IReCallback() = default;
    virtual const std::string& GetTag() const = 0;
    virtual void SetTag(std::string value) = 0;
    /// Returns the work to do now, or null if it has ended.
    virtual std::shared_ptr<IReAction> Callback(std::shared_ptr<IReAction> beforeAction) = 0;
};

/// Does work, and does it again when a callback asks for that. RedundancyManager implements it.
class IRedundancyManager {
public:
    virtual ~IRedundancyManager() = default;
    virtual void AddAction(std::shared_ptr<IReAction> action) = 0;
    virtual void SetCallback(std::shared_ptr<IReCallback> callback) = 0;
};

/// Calls a function as its work, such as one that sends a request.
class NetReAction final : public IReAction {
public:
    static std::shared_ptr<NetReAction> Create(std::string tag, int maxcount, int count, std::function<void()> func);
    /// Makes the action and hands it to the manager, which runs it at once.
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

/// Has the work done again as long as attempts are left.
class NetReCallback final : public IReCallback {
public:
    const std::string& GetTag() const override { return tag; }
    void SetTag(std::string value) override { tag = std::move(value); }
    std::shared_ptr<IReAction> Callback(std::shared_ptr<IReAction> beforeAction) override;

private:
    std::string tag;
};

/// Holds work that waits for its outcome, one for each tag, and does it again as the callbacks decide. Everything runs
/// on the thread that adds the work or reports the outcome. Beside that it keeps callbacks by their tags.
class RedundancyManager final : public Common::Singleton<RedundancyManager>,
                                public IRedundancyManager,
                                public Common::IPool<std::shared_ptr<IReCallback>> {
public:
    void AddAction(std::shared_ptr<IReAction> action) override;
    void SetCallback(std::shared_ptr<IReCallback> callback) override;

    /// Returns the callback that is kept under a tag, the first element, or null.
    std::shared_ptr<IReCallback> Take(const Common::Arguments& data) override;
    /// Keeps a callback, the first element, unless its tag is taken. Returns it in both cases.
    std::shared_ptr<IReCallback> Store(const Common::Arguments& data) override;
    /// Returns whether there was a callback to forget.
    bool CleanUp(std::shared_ptr<IReCallback> reCallback, const Common::Arguments& extra) override;
    /// Forgets all callbacks; work that waits stays.
    void Clear() override;

private:
    std::mutex lock;
    std::map<std::string, std::shared_ptr<IReAction>> iReActionDic;
    std::map<std::string, std::shared_ptr<IReCallback>> iReCallbackDic;

    void SolveCallback(IReCallback& callback, std::shared_ptr<IReAction> action);
};

} // namespace Quorlimend::Utils
