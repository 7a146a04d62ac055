#pragma once

#include <gmock/gmock.h>

#include "SceneTest.h"
#include "engine/net/Network.h"
#include "service/config/SdkConfigManager.h"
#include "service/config/ServiceFolders.h"
#include "service/core/QuorlimendServiceCore.h"
#include "service/transport/TestServer.h"

namespace Quorlimend::Services::Core {

/// A service core with the shipped distribution, before a plain HTTP server that answers as the test says.
class CoreTest : public Zorvan::SceneTest {
protected:
    using Answer = TestServer::Answer;

    CoreTest() { Start(); }

    /// Makes the core anew, as another run of the game would. The function may change the distribution first.
    void Start(const std::function<void(DuveRed::Config::DistroInfo&)>& change = nullptr) {
        Zorvan::Scenes::Clear();
        Zorvan::ServiceReset::Run();
        Zorvan::Network::SetReachable(true);
        Zorvan::ServiceSettings::SetOverrides(
            Zorvan::Data::Parse(Zorvan::Concat(R"({"endpointPort": )", server.GetPort(), "}")));
        const auto config = DuveRed::Config::SdkConfigManager::GetGameConfig();
        if (change) change(config->Distro);
        core = std::make_shared<QuorlimendServiceCore>("http://127.0.0.1:9/ignored", "English", config);
        http = core->Context.PrepareHttpClient(core->Client.Client.AsHttpClient());
    }
    void Reply(Answer answer) {
        server.SetReply([answer = std::move(answer)](const TestServer::Request&) { return answer; });
    }
    /// Waits for the first value.
    template<class T> static T Await(const Zorvan::Observable<T>& observable) { return observable.First().GetResult(); }

    Zorvan::ServiceFolders folders;
    TestServer server;
    std::shared_ptr<QuorlimendServiceCore> core;
    std::shared_ptr<Zorvan::HttpClient> http;
};

} // namespace Quorlimend::Services::Core
