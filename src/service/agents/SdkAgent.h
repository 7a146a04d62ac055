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

/// The game's half of a service on the phone, such as a login or adverts. It lives on a node of its own below the hub,
/// calls its Java half by method name, and gets that half's messages at its path. Operations that begin with "call" go
/// to Java, those that begin with "recv" come from there.
class SdkAgent : public Zorvan::Component {
    ZORVAN_CLASS(SdkAgent, Zorvan::Component)
public:
    std::shared_ptr<const AgentConfig> agentConfig; ///< Null for an agent that the game has placed itself.

    static AgentHub& GetHub();

    /// Whether the Java half has reported that it is ready.
    virtual bool IsSdkInited() const { return sdkInited; }
    virtual void SetSdkInited(bool value) { sdkInited = value; }

    SdkAgent& Setup(std::shared_ptr<const AgentConfig> config);
    virtual void Init() {}
    /// Keeps the Java half and tells it where to send its messages.
    virtual void LinkAgent(Zorvan::JavaRef androidAgent);
    virtual void recvSdkInitSuccess(const std::string& arg) { SetSdkInited(true); }

    /// Returns the address of the agent's messages, such as "AgentHub/AndroidAccountAgent_0".
    std::string GetPath() const;
    /// Runs the handler of a message as if Java had sent it.
    void InvokeSdkMethod(const std::string& methodName, const std::string& arg);

    bool IsLinked() const { return _androidAgent != nullptr; }
    /// Returns the Java half. While there is none it logs an error and returns null.
    Zorvan::JavaRef GetAndroidAgent() const;
    /// These two return null while the agent is not linked.
    Zorvan::JavaObject* GetRawObject() const { return GetAndroidAgent().get(); }
    Zorvan::JavaObject* GetRawClass() const { return GetAndroidClass().get(); }

    // Methods and fields of the Java half and of its class. While the agent is not linked they log an error, and their
    // result is false, zero or empty. What Java throws reaches the caller.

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
