#pragma once

#include <memory>
#include <string>

#include "engine/scene/Component.h"
#include "service/agents/JavaCalls.h"
#include "service/config/AgentConfig.h"

namespace DuveRed::Agent {

using Config::AgentConfig;
using Config::UniversalSdkType;

class AgentHub;

/// Connects the game to one service of a phone, such as logins or adverts. Functions that begin with "call" send a
/// request to Java, and Java calls the functions that begin with "recv". Each agent has its own node below AgentHub.
class SdkAgent : public Zorvan::Component {
    ZORVAN_CLASS(SdkAgent, Zorvan::Component)
public:
    std::shared_ptr<const AgentConfig> agentConfig; ///< Null if the agent was not created by AgentHub.

    static AgentHub& GetHub();

    /// Whether the phone's Java code has reported that this service is ready.
    virtual bool IsSdkInited() const { return sdkInited; }
    virtual void SetSdkInited(bool value) { sdkInited = value; }

    SdkAgent& Setup(std::shared_ptr<const AgentConfig> config);
    virtual void Init() {}
    /// Connects this agent to its Java object. Also tells the Java object the path of this agent's node. Java sends its
    /// messages for the agent to this path.
    virtual void LinkAgent(Zorvan::JavaRef androidAgent);
    virtual void recvSdkInitSuccess(const std::string& arg) { SetSdkInited(true); }

    /// Returns the path of the agent's node, such as "AgentHub/AndroidAccountAgent_0". Java sends the agent's messages
    /// to this path.
    std::string GetPath() const;
    /// Calls one of this agent's functions by name, as a message from Java would. The game never calls this.
    void InvokeSdkMethod(const std::string& methodName, const std::string& arg);

    /// Returns whether this agent is connected to a Java object. The game never calls this.
    bool IsLinked() const { return _androidAgent != nullptr; }
    /// Returns the Java object that this agent is connected to. If there is none, logs an error and returns null.
    Zorvan::JavaRef GetAndroidAgent() const;
    /// Returns the Java object that this agent is connected to, as a plain pointer. If there is none, logs an error and
    /// returns null. The game never calls this.
    Zorvan::JavaObject* GetRawObject() const { return GetAndroidAgent().get(); }
    /// Returns the class of the Java object that this agent is connected to. Returns null if there is no such object.
    /// The game never calls this.
    Zorvan::JavaObject* GetRawClass() const { return GetAndroidClass().get(); }

    // Access to methods and fields of the Java counterpart and of its class. If there is no counterpart, these
    // operations log an error and return false, zero or an empty value. Exceptions from Java are passed on to the
    // caller. The game itself uses only Call.

    template<class Result = void, class... Arguments>
    Result Call(const std::string& method, const Arguments&... arguments) const {
        return CallIfPresent<Result>(GetAndroidAgent(), method, arguments...);
    }
    template<class Result = void, class... Arguments>
    Result CallStatic(const std::string& method, const Arguments&... arguments) const {
        return CallIfPresent<Result>(GetAndroidClass(), method, arguments...);
    }
    using Component::Get;
    template<class Value> Value Get(const std::string& field) const { return Read<Value>(GetAndroidAgent(), field); }
    template<class Value> Value GetStatic(const std::string& field) const {
        return Read<Value>(GetAndroidClass(), field);
    }
    template<class Value> void Set(const std::string& field, const Value& value) const {
        if (const Zorvan::JavaRef object = GetAndroidAgent()) object->Set(field, ToJava(value));
    }
    template<class Value> void SetStatic(const std::string& field, const Value& value) const {
        if (const Zorvan::JavaRef object = GetAndroidClass()) object->Set(field, ToJava(value));
    }

    void OnCreate() override;
    void OnDestroy() override { _androidAgent = nullptr; }

private:
    Zorvan::JavaRef _androidAgent;
    bool sdkInited = false;

    Zorvan::JavaRef GetAndroidClass() const;
    template<class Value> static Value Read(const Zorvan::JavaRef& object, const std::string& field) {
        return object ? object->Get<Value>(field) : Value();
    }
};

} // namespace DuveRed::Agent
