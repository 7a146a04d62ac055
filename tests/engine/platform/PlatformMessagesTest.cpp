/*
 * Checks that messages sent from a worker thread are queued and reach the receiver in order, on
 * the thread that calls Deliver.
 */
#include "engine/platform/PlatformMessages.h"

#include <stdexcept>
#include <thread>
#include <vector>

#include <gtest/gtest.h>

using namespace Zorvan;

TEST(PlatformMessages, ArriveInOrderOnTheThreadThatDelivers) {
    std::vector<std::string> heard;
    const auto main = std::this_thread::get_id();
    std::thread([] {
        PlatformMessages::Send("AgentHub", "recvAndroidAgentCreated", "");
        PlatformMessages::Send("AgentHub", "fails", "");
        PlatformMessages::Send("AgentHub/Agent_0", "recvSdkInitSuccess", "ok");
    }).join();
    PlatformMessages::Deliver(); // nobody listens yet: the messages wait

    PlatformMessages::SetReceiver([&](const std::string& path, const std::string& method, const std::string& text) {
        EXPECT_EQ(std::this_thread::get_id(), main);
        heard.push_back(path + "." + method + "(" + text + ")");
        // An exception from the receiver does not end the delivery: the third message still
        // arrives.
        if (method == "fails") throw std::runtime_error("no such method");
        // What is sent during a delivery waits for the next one: the first Deliver brings three
        // messages, the second brings this one.
        if (method == "recvSdkInitSuccess") PlatformMessages::Send("AgentHub", "later", "");
    });
    PlatformMessages::Deliver();
    EXPECT_EQ(heard, (std::vector<std::string>{"AgentHub.recvAndroidAgentCreated()", "AgentHub.fails()",
                                               "AgentHub/Agent_0.recvSdkInitSuccess(ok)"}));
    PlatformMessages::Deliver();
    EXPECT_EQ(heard.back(), "AgentHub.later()");
    // The receiver refers to locals of this test, so it has to go before they do.
    PlatformMessages::SetReceiver(nullptr);
}
