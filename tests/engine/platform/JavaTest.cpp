/*
 * Exercises the Java bridge on a desktop, where objects and classes are built from lambdas
 * registered by name. With nothing set up the bridge reports that no Java is present; once an
 * activity and classes are defined, typed calls hand their arguments over as a JavaArray and
 * convert the JavaValue that comes back. The last test covers which threads may call what.
 */
#include "engine/platform/Java.h"

#include <thread>

#include <gtest/gtest.h>

using namespace Zorvan;

class JavaStandIn : public testing::Test {
protected:
    // The activity and the defined classes are static state, so without this reset the test that
    // expects no Java could find what another test left behind.
    void TearDown() override { Java::Reset(); }
};

TEST_F(JavaStandIn, IsMissingOnADesktop) {
    EXPECT_FALSE(Java::IsPresent());
    EXPECT_EQ(Java::GetActivity(), nullptr);
    EXPECT_EQ(Java::FindClass("java.util.Locale"), nullptr);
    EXPECT_THROW(Java::GetClass("java.util.Locale"), JavaError);
    EXPECT_FALSE(Java::AttachCurrentThread());
}

TEST_F(JavaStandIn, AnswersCallsByName) {
    auto agent = std::make_shared<JavaObject>("Agent");
    std::string linked;
    agent->Define("callLinkAgent", [&](const JavaArray& arguments) {
        linked = std::get<std::string>(arguments.at(0)) + "|" + std::get<std::string>(arguments.at(1));
        return JavaValue();
    });
    agent->Define("count", [](const JavaArray& arguments) {
        return JavaValue(static_cast<int>(std::get<JavaArray>(arguments.at(0)).size()));
    });
    auto activity = std::make_shared<JavaObject>("Activity");
    activity->Define("getUnlinkAgent", [&](const JavaArray& arguments) {
        return std::get<std::string>(arguments.at(0)) == "Agent" ? JavaValue(agent) : JavaValue();
    });
    Java::SetActivity(activity);
    Java::DefineClass("android.os.Build$VERSION").Set("SDK_INT", 26);

    EXPECT_EQ(Java::GetClass("android.os.Build$VERSION")->Get<int>("SDK_INT"), 26);
    const JavaRef found = Java::GetActivity()->Call<JavaRef>("getUnlinkAgent", "Agent");
    ASSERT_EQ(found, agent);
    found->Call("callLinkAgent", "AgentHub/Agent_0", "");
    EXPECT_EQ(linked, "AgentHub/Agent_0|");
    // The array travels as one argument, so the lambda finds it at index 0 and counts its three
    // elements.
    EXPECT_EQ(found->Call<int>("count", JavaArray{"a", "b", "c"}), 3);

    // The same empty JavaValue reads as a null reference or as nullopt, depending on the type
    // asked for, while an object asked for as a bool throws.
    EXPECT_EQ(activity->Call<JavaRef>("getUnlinkAgent", "Other"), nullptr);
    EXPECT_EQ(activity->Call<std::optional<std::string>>("getUnlinkAgent", "Other"), std::nullopt);
    EXPECT_THROW(activity->Call<bool>("getUnlinkAgent", "Agent"), JavaError);
    EXPECT_THROW(activity->Call("unknown"), JavaError);
}

TEST_F(JavaStandIn, WantsWorkersAttachedButCallsProxiesOnItsOwnThreads) {
    JavaObject& clock = Java::DefineClass("Clock");
    clock.Define("now", [](const JavaArray&) { return JavaValue(7); });
    std::string heard;
    const JavaRef listener = JavaObject::MakeProxy("Listener");
    listener->Define("OnLogReceived", [&](const JavaArray& arguments) {
        heard = std::get<std::string>(arguments.at(0));
        return JavaValue();
    });

    std::thread([&] {
        // A class answers only on an attached thread, so this throws before attaching and again
        // after detaching. The proxy on the next line answers although the thread is not attached
        // yet.
        EXPECT_THROW(clock.Call<int>("now"), JavaError);
        listener->Call("OnLogReceived", "a line");
        EXPECT_TRUE(Java::AttachCurrentThread());
        EXPECT_EQ(clock.Call<int>("now"), 7);
        Java::DetachCurrentThread();
        EXPECT_THROW(clock.Call<int>("now"), JavaError);
    }).join();
    EXPECT_EQ(heard, "a line");

    Java::DetachCurrentThread();
    EXPECT_EQ(clock.Call<int>("now"), 7) << "the main thread stays attached";
}
