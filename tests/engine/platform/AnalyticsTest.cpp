#include "engine/platform/Analytics.h"

#include <array>
#include <thread>
#include <vector>

#include <arpa/inet.h>
#include <sys/socket.h>
#include <unistd.h>

#include <gtest/gtest.h>

#include "engine/core/DateTime.h"
#include "engine/platform/TimeServer.h"

using namespace Zorvan;

TEST(Analytics, ReportsWithAccountAndNestedProperties) {
    std::vector<Data> records;
    Analytics::SetOutput([&](const std::string& endpoint, const Data& record) {
        EXPECT_EQ(endpoint, "http://127.0.0.1/collect");
        records.push_back(record);
    });
    {
        Analytics analytics;
        analytics.Track("too_early", Data::Record());
        analytics.Start("app", "http://127.0.0.1/collect");
        analytics.EnableAutomaticEvents(35, false);
        analytics.Login("hero");
        Data level = Data::Record();
        level.Set("main_level", 1);
        Data properties = Data::Record();
        properties.Set("dungeon_level", level);
        analytics.Track("dungeon_start", properties);
    }
    Analytics::SetOutput(nullptr);

    ASSERT_EQ(records.size(), 3u);
    EXPECT_EQ(records[0]["event"].AsText(), "application_start");
    EXPECT_EQ(records[1]["event"].AsText(), "dungeon_start");
    EXPECT_EQ(records[1]["account"].AsText(), "hero");
    EXPECT_EQ(records[1]["properties"]["dungeon_level"]["main_level"].AsInteger(), 1);
    EXPECT_EQ(records[2]["event"].AsText(), "application_end");
}

/// Answers one question on a loopback port with a time that is ahead by an hour.
TEST(TimeServer, TellsHowFarTheClockIsOff) {
    const int server = socket(AF_INET, SOCK_DGRAM, 0);
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    socklen_t length = sizeof address;
    ASSERT_EQ(bind(server, reinterpret_cast<sockaddr*>(&address), length), 0);
    getsockname(server, reinterpret_cast<sockaddr*>(&address), &length);

    std::thread answer([server] {
        std::array<std::uint8_t, 48> packet{};
        sockaddr_in client{};
        socklen_t size = sizeof client;
        recvfrom(server, packet.data(), packet.size(), 0, reinterpret_cast<sockaddr*>(&client), &size);
        packet[0] = 0x24;
        packet[1] = 1;
        const std::int64_t now = DateTime::UtcNow().ticks - DateTime::UnixEpochTicks;
        const auto seconds = static_cast<std::uint32_t>(now / DateTime::TicksPerSecond + 2'208'988'800 + 3600);
        for (int i = 0; i < 4; ++i)
            packet[32 + i] = packet[40 + i] = static_cast<std::uint8_t>(seconds >> (24 - 8 * i));
        sendto(server, packet.data(), packet.size(), 0, reinterpret_cast<sockaddr*>(&client), size);
    });
    const auto correction = AskTimeServer("127.0.0.1", ntohs(address.sin_port));
    answer.join();
    close(server);
    ASSERT_TRUE(correction);
    EXPECT_NEAR(static_cast<double>(*correction) / DateTime::TicksPerSecond, 3600, 1.5);
}
