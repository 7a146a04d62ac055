#pragma once

#include <any>
#include <vector>

#include "engine/tasks/Task.h"

// The small contracts by which the program hands its own implementations to the service layer, and a few others that
// several services share.

namespace Quorlimend::Common {

using Arguments = std::vector<std::any>;

/// Takes what it works with once or again, without a guard. (An operation cannot have the name of its class, hence the
/// alias.)
template<class... T> class InjectContract {
public:
    virtual ~InjectContract() = default;
    virtual void Inject(T... t) = 0;
};
template<class... T> using Inject = InjectContract<T...>;

/// Takes what it works with once; a second time only by force.
template<class... T> class InitEx {
public:
    virtual ~InitEx() = default;
    virtual bool IsInit() const = 0;
    virtual void SetInit(bool value) = 0;
    virtual void Init(T... t, bool force) = 0;
};

/// Is set up with a list of arguments, which each implementation defines. Its usual name is Init.
class InitContract {
public:
    virtual ~InitContract() = default;
    virtual bool IsInit() const = 0;
    virtual void Init(const Arguments& data) = 0;
};
using Init = InitContract;

/// Is set up with a list of arguments by a task, and is ready when that task ends.
class TaskInit {
public:
    virtual ~TaskInit() = default;
    virtual bool IsInit() const = 0;
    virtual Zorvan::Task<> Init(Arguments data) = 0;
};

/// Keeps one value until it is replaced or cleared.
template<class T> class ICache {
public:
    virtual ~ICache() = default;
    virtual void Save(T t) = 0;
    virtual T Load() = 0;
    virtual void Clear() = 0;
};

/// Makes objects of one type. Each factory defines the arguments that it takes.
template<class T> class IFactory {
public:
    virtual ~IFactory() = default;
    virtual T Create(const Arguments& data) = 0;
};

/// Is started, updated and destroyed by its owner, as the TimeFixer is.
class ILifeCycle {
public:
    virtual ~ILifeCycle() = default;
    virtual void Start() = 0;
    virtual void Update() = 0;
    virtual void Destroy() = 0;
};

/// Keeps objects for later use, as the RedundancyManager keeps callbacks. Each pool defines its arguments.
template<class T> class IPool {
public:
    virtual ~IPool() = default;
    virtual T Take(const Arguments& data) = 0;
    virtual T Store(const Arguments& data) = 0;
    virtual bool CleanUp(T t, const Arguments& extra) = 0;
    virtual void Clear() = 0;
};

} // namespace Quorlimend::Common

/// The service core knows the same contracts.
namespace Quorlimend::Services::Core::Libs {
using Common::Arguments;
using Common::ICache;
using Common::IFactory;
using Common::ILifeCycle;
using Common::Init;
using Common::InitEx;
using Common::Inject;
using Common::IPool;
using Common::TaskInit;
} // namespace Quorlimend::Services::Core::Libs
