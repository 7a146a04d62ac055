/*
 * Runs actions that can be repeated a limited number of times, and matches them to callbacks by
 * tag. AddAction stores an action under its tag and invokes it. SetCallback takes the action out
 * again, and SolveCallback asks the callback for the next action, which it either adds and so
 * invokes, or ends the chain if there is none. Take, Store and CleanUp keep callbacks in a second
 * map. One lock guards both maps and is released before Invoke or Callback is called.
 */
#include "service/common/spare/RedundancyManager.h"

#include <stdexcept>

#include "service/common/LogHelper.h"

namespace Quorlimend::Utils {

using Log::LogHelper;

std::shared_ptr<NetReAction> NetReAction::Create(std::string tag, int maxcount, int count, std::function<void()> func) {
    auto made = std::make_shared<NetReAction>();
    made->tag = std::move(tag);
    made->maxCount = maxcount;
    made->count = count;
    made->action = std::move(func);
    return made;
}

void NetReAction::RunAction(std::string tag, int maxcount, int count, std::function<void()> func) {
    RedundancyManager::GetInstance().AddAction(Create(std::move(tag), maxcount, count, std::move(func)));
}

std::shared_ptr<IReAction> NetReCallback::Callback(std::shared_ptr<IReAction> beforeAction) {
    if (!beforeAction) {
        LogHelper::GetInstance().LogError("NetReCallback " + tag + " get null beforeAction");
        return nullptr;
    }
    // An action that is added with a count of 2 runs three times: once from AddAction, then with
    // counts of 1 and 0. The next callback returns null.
    if (beforeAction->GetCount() <= 0) return nullptr;
    beforeAction->SetCount(beforeAction->GetCount() - 1);
    return beforeAction;
}

void RedundancyManager::AddAction(std::shared_ptr<IReAction> action) {
    const std::string tag = action->GetTag();
    bool isAdded = false;
    {
        std::lock_guard guard(lock);
        isAdded = iReActionDic.emplace(tag, action).second;
    }
    if (isAdded)
        action->Invoke();
    else
        LogHelper::GetInstance().LogError("fail add reaction tag: " + tag);
}

void RedundancyManager::SetCallback(std::shared_ptr<IReCallback> callback) {
    std::unique_lock guard(lock);
    // The tag must be free before SolveCallback runs, since AddAction would otherwise refuse the
    // repeated action.
    const auto pending = iReActionDic.extract(callback->GetTag());
    guard.unlock();
    if (pending)
        SolveCallback(*callback, pending.mapped());
    else
        LogHelper::GetInstance().LogError("fail solve callback " + callback->GetTag());
}

void RedundancyManager::SolveCallback(IReCallback& callback, std::shared_ptr<IReAction> action) {
    // Copied first, since the action is moved into Callback and the log still needs its tag.
    const std::string tag = action->GetTag();
    if (auto next = callback.Callback(std::move(action)))
        AddAction(std::move(next));
    else
        LogHelper::GetInstance().Log("end action " + tag);
}

namespace {

template<class T> T TakeFirst(const Common::Arguments& data) {
    // The type must match exactly: a tag passed as a const char* gives null here, while a
    // std::string is found.
    const T* first = data.empty() ? nullptr : std::any_cast<T>(&data.front());
    if (!first) throw std::invalid_argument("the first element is missing or of another type");
    return *first;
}

} // namespace

std::shared_ptr<IReCallback> RedundancyManager::Take(const Common::Arguments& data) {
    const auto tag = TakeFirst<std::string>(data);
    std::lock_guard guard(lock);
    const auto found = iReCallbackDic.find(tag);
    return found == iReCallbackDic.end() ? nullptr : found->second;
}

std::shared_ptr<IReCallback> RedundancyManager::Store(const Common::Arguments& data) {
    const auto callback = TakeFirst<std::shared_ptr<IReCallback>>(data);
    std::unique_lock guard(lock);
    // If the tag is taken, the older callback stays stored, yet the given one is returned.
    const bool isStored = iReCallbackDic.emplace(callback->GetTag(), callback).second;
    guard.unlock();
    if (!isStored) LogHelper::GetInstance().LogError("fail store IReCallback " + callback->GetTag());
    return callback;
}

bool RedundancyManager::CleanUp(std::shared_ptr<IReCallback> reCallback, const Common::Arguments&) {
    std::lock_guard guard(lock);
    return iReCallbackDic.erase(reCallback->GetTag()) > 0;
}

void RedundancyManager::Clear() {
    std::lock_guard guard(lock);
    iReCallbackDic.clear();
}

} // namespace Quorlimend::Utils
