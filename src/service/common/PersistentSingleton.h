#pragma once

#include <string>

#include "engine/core/Assert.h"
#include "engine/core/Log.h"
#include "engine/scene/Component.h"
#include "engine/scene/Scenes.h"
#include "engine/tasks/MainThread.h"

namespace DuveRed {

/// The base class of components that exist only once, such as NativeUtil. Main thread only.
///
/// When the program quits, the instance is destroyed. If GetInst is called after that, it creates a new instance.
/// OstraCommon::Util::Singleton differs: its GetInst then returns null.
template<class T> class Singleton : public Zorvan::Component {
public:
    /// Returns the instance. If no scene contains one, creates one that survives changes of the scene.
    static T* GetInst() {
        ZORVAN_ASSERT(Zorvan::MainThread::IsCurrent());
        if (!instance) instance = Zorvan::Scenes::Find<T>();
        if (Zorvan::Scenes::FindAll<T>().size() > 1) {
            Zorvan::Log::Error("[Singleton] Something went really wrong  - there should never be more than 1 "
                               "singleton! Reopening the scene might fix it.");
        } else if (!instance) {
            Zorvan::Node& node = Zorvan::Node::Make("(singleton) " + std::string(Zorvan::TypeOf<T>.GetFullName()));
            instance = &node.Add<T>();
            Zorvan::Scenes::Keep(node);
        }
        return instance;
    }

    void OnQuit() override {
        if (instance) instance->GetNode().Destroy();
        instance = nullptr;
    }

private:
    static inline Zorvan::Ptr<T> instance;
};

} // namespace DuveRed
