#pragma once

#include <any>
#include <vector>

#include "engine/tasks/Task.h"

// Small interfaces of the service layer. Most of them are for classes that receive their implementation from the
// program.

namespace Quorlimend::Common {

using Arguments = std::vector<std::any>;

/// The interface of a class whose dependencies are set with Inject. Later calls of Inject replace the dependencies.
///
/// The class is named InjectContract because a class can't have a member function of its own name. Inject is an alias
/// of the class.
template<class... T> class InjectContract {
public:
    virtual ~InjectContract() = default;
    virtual void Inject(T... t) = 0;
};
template<class... T> using Inject = InjectContract<T...>;

/// The interface of a class whose dependencies are set with Init. Later calls of Init replace the dependencies only if
/// force is true.
template<class... T> class InitEx {
public:
    virtual ~InitEx() = default;
    virtual bool IsInit() const = 0;
    virtual void SetInit(bool value) = 0;
    virtual void Init(T... t, bool force) = 0;
};

/// The interface of a class that is set up with a list of arguments. Each implementation defines what the list must
/// contain. The game never uses this interface.
class InitContract {
public:
    virtual ~InitContract() = default;
    virtual bool IsInit() const = 0;
    virtual void Init(const Arguments& data) = 0;
};
using Init = InitContract;

/// The interface of a class that is set up by a task, and is ready when the task ends. The game never uses this
/// interface.
class TaskInit {
public:
    virtual ~TaskInit() = default;
    virtual bool IsInit() const = 0;
    virtual Zorvan::Task<> Init(Arguments data) = 0;
};

/// The interface of a store for one value. The game never uses this interface.
template<class T> class ICache {
public:
    virtual ~ICache() = default;
    virtual void Save(T t) = 0;
    virtual T Load() = 0;
    virtual void Clear() = 0;
};

/// The interface of a factory for objects of type T. Each implementation defines what `data` must contain. The game
/// never uses this interface.
template<class T> class IFactory {
public:
    virtual ~IFactory() = default;
    virtual T Create(const Arguments& data) = 0;
};

/// The interface of a class that its owner starts, updates and destroys, such as TimeFixer.
class ILifeCycle {
public:
    virtual ~ILifeCycle() = default;
    virtual void Start() = 0;
    virtual void Update() = 0;
    virtual void Destroy() = 0;
};

/// The interface of a pool that keeps objects for later use, such as RedundancyManager. Each pool defines what `data`
/// must contain.
template<class T> class IPool {
public:
    virtual ~IPool() = default;
    virtual T Take(const Arguments& data) = 0;
    virtual T Store(const Arguments& data) = 0;
    virtual bool CleanUp(T t, const Arguments& extra) = 0;
    virtual void Clear() = 0;
};

} // namespace Quorlimend::Common

/// Makes the interfaces of Inject.h available in the namespace of the service core.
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
