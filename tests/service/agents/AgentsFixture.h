#pragma once

#include <gmock/gmock.h>

#include "JavaStandIn.h"
#include "SceneTest.h"
#include "engine/storage/JsonShape.h"
#include "engine/tasks/MainThread.h"
#include "service/agents/AgentHub.h"
#include "service/common/ServiceReset.h"
#include "service/config/SdkConfigManager.h"

namespace DuveRed::Agent {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;

/// Plays the phone around a hub and its agents.
class AgentsFixture : public Zorvan::SceneTest {
protected:
    Zorvan::LogCapture log;
    JavaStandIn java;

    void SetUp() override { Zorvan::ServiceReset::Run(); }
    void TearDown() override {
        Zorvan::PlatformMessages::Deliver();
        Zorvan::ServiceReset::Run();
    }

    /// Makes the hub for a distribution with this build configuration.
    static AgentHub& MakeHub(std::string_view build) {
        Config::SdkConfigManager::GetGameConfig()->Distro.BuildConfig = Zorvan::FromJson<Config::SdkConfigBuild>(build);
        return AgentHub::GetInstance();
    }
    /// Makes the hub and lets Java link its agents.
    AgentHub& MakeLinkedHub(std::string_view build) {
        AgentHub& hub = MakeHub(build);
        Tell("AgentHub", "recvAndroidAgentCreated");
        Frame();
        return hub;
    }

    static void Frame(float seconds = 0.02f) {
        Zorvan::MainThread::RunPosted();
        Zorvan::PlatformMessages::Deliver();
        Step(1, seconds);
    }
    static void Tell(const std::string& path, const std::string& method, const std::string& text = "") {
        JavaStandIn::Send(path, method, text);
        Frame();
    }
};

} // namespace DuveRed::Agent
