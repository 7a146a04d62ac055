/*
 * Delivers text messages from Java to the scene. Receive resolves the path to a node, then calls
 * the method by name on one of its components. InstallPlatformReceiver must run before messages
 * can arrive here.
 */
#include "service/agents/PlatformReceiver.h"

#include "engine/core/Log.h"
#include "engine/core/Method.h"
#include "engine/platform/PlatformMessages.h"
#include "engine/scene/Scenes.h"

namespace DuveRed::Agent {

using Zorvan::Log;

namespace {

void Receive(const std::string& path, const std::string& method, const std::string& text) {
    const Zorvan::Node* node = Zorvan::Scenes::FindByPath(path);
    if (!node) {
        Log::Error("the platform sends \"", method, "\" to \"", path, "\", but there is no such node");
        return;
    }
    for (Zorvan::Component* component : node->GetComponents()) {
        // The order of components matters: once one matches, later ones with the same method get
        // nothing.
        if (!component->GetType().FindMethod(method)) continue;
        Zorvan::CallByName(*component, method, text);
        return;
    }
    Log::Error("the platform sends \"", method, "\" to \"", path, "\", but nothing there has that operation");
}

} // namespace

void InstallPlatformReceiver() { Zorvan::PlatformMessages::SetReceiver(&Receive); }

} // namespace DuveRed::Agent
