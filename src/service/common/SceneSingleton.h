#pragma once

#include <string>

#include "engine/core/Assert.h"
#include "engine/core/Log.h"
#include "engine/scene/Component.h"
#include "engine/scene/Scenes.h"
#include "engine/tasks/MainThread.h"
#include "service/common/ServiceReset.h"

namespace OstraCommon::Util {

/// The base of components that exist only once. GetInst returns the instance that a scene contains, or creates one that
/// survives changes of the scene. Main thread only.
///
///     class Greeter : public OstraCommon::Util::Singleton<Greeter> {
///         ZORVAN_CLASS(Greeter, OstraCommon::Util::Singleton<Greeter>)
template<class T> class Singleton : public Zorvan::Component {
public:
    /// Returns the only instance, or null once the program is quitting.
    static T* GetInst();

    virtual void OnApplicationQuit() {
        [[maybe_unused]] static const bool isHooked = Zorvan::ServiceReset::Add([] { applicationIsQuitting = false; });
        applicationIsQuitting = true;
    }
    void OnQuit() override { OnApplicationQuit(); }

private:
    static inline Zorvan::Ptr<T> instance;
    static inline bool applicationIsQuitting = false;

    static T* Make(const std::string& name);
};

template<class T> T* Singleton<T>::GetInst() {
    ZORVAN_ASSERT(Zorvan::MainThread::IsCurrent());
    const std::string name(Zorvan::TypeOf<T>.GetFullName());
    if (applicationIsQuitting) {
        Zorvan::Log::Warning("[Singleton] Instance '", name,
                             "' already destroyed on application quit. Won't create again - returning null.");
        return nullptr;
    }
    if (instance) return instance;
    const auto all = Zorvan::Scenes::FindAll<T>();
    if (all.size() > 1)
        Zorvan::Log::Error("[Singleton] Something went really wrong  - there should never be more than 1 singleton! "
                           "Reopening the scene might fix it.");
    instance = all.empty() ? Make(name) : all.front();
    return instance;
}

template<class T> T* Singleton<T>::Make(const std::string& name) {
    Zorvan::Node& node = Zorvan::Node::Make("(singleton) " + name);
    T& made = node.Add<T>();
    Zorvan::Scenes::Keep(node);
    Zorvan::Log::Info("[Singleton] An instance of ", name, " is needed in the scene, so '", node.name,
                      "' was created and persists across scene loads.");
    return &made;
}

} // namespace OstraCommon::Util
