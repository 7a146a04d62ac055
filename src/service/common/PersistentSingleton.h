#pragma once

#include <string>

#include "engine/core/Log.h"
#include "engine/scene/Component.h"
#include "engine/scene/Scenes.h"

namespace DuveRed {

/// The base of the agent layer's components of which there is exactly one. Unlike the singleton of the shared utilities
/// it is forgotten when the program quits, so asking afterwards makes a new one. Main thread only.
template<class T> class Singleton : public Zorvan::Component {
public:
    /// Returns the one that a scene brings along, or makes one that outlives all scenes.
    static T* GetInst() {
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
