#include <gtest/gtest.h>

#include "service/common/ConcreteLog.h"
#include "service/transport/NetPackFactory.h"
#include "service/transport/NetUtility.h"

namespace Quorlimend::Net::NetData {
namespace {

using Zorvan::Bytes;

std::string ToHex(const Bytes& bytes) { return Zorvan::ToUpperHex(bytes); }

/// Returns the bytes that a writer appends.
std::string Written(const std::function<void(BaseByteBuff&)>& write) {
    BaseByteBuff buffer(0);
    write(buffer);
    return ToHex(buffer.GetLeftBuf());
}

TEST(ByteBuff, WritesValuesAsTheServersReadThem) {
    const std::pair<std::string, std::function<void(BaseByteBuff&)>> cases[] = {
        {"01", [](auto& buffer) { buffer.WriteBool(true); }},
        {"FE", [](auto& buffer) { buffer.WriteInt8(-2); }},
        {"3412", [](auto& buffer) { buffer.WriteUInt16(0x1234); }},
        {"FEFFFFFF", [](auto& buffer) { buffer.WriteInt32(-2); }},
        {"0100000000000000", [](auto& buffer) { buffer.WriteInt64(1); }},
        {"0000C03F", [](auto& buffer) { buffer.WriteFloat(1.5f); }},
        {"000000000000F03F", [](auto& buffer) { buffer.WriteDouble(1.0); }},
        {"0200C3A9", [](auto& buffer) { buffer.WriteString("é"); }},
        {"0000", [](auto& buffer) { buffer.WriteString(std::nullopt); }},
        {"0102",
         [](auto& buffer) {
             buffer.WriteBuf(Bytes{1, 2});
         }},
    };
    for (const auto& [expected, write] : cases) EXPECT_EQ(Written(write), expected);
}

TEST(ByteBuff, ReadsWhatItWrote) {
    BaseByteBuff buffer(3);
    buffer.WriteUInt8(200);
    buffer.WriteInt16(-300);
    buffer.WriteUInt32(4'000'000'000);
    buffer.WriteUInt64(1ull << 63);
    buffer.WriteFloat(-0.25f);
    buffer.WriteDouble(1e300);
    buffer.WriteString("巫师");
    buffer.WriteUInt8(2);
    EXPECT_EQ(buffer.ReadByte(), 200);
    EXPECT_EQ(buffer.ReadInt16(), -300);
    EXPECT_EQ(buffer.ReadUInt32(), 4'000'000'000);
    EXPECT_EQ(buffer.ReadUInt64(), 1ull << 63);
    EXPECT_EQ(buffer.ReadFloat(), -0.25f);
    EXPECT_EQ(buffer.ReadDouble(), 1e300);
    EXPECT_EQ(buffer.ReadString(), "巫师");
    EXPECT_TRUE(buffer.ReadBool());
    EXPECT_FALSE(buffer.IsShort());
}

TEST(ByteBuff, GivesZerosForWhatIsMissingAndSaysSo) {
    BaseByteBuff buffer(Bytes{7, 8, 9});
    EXPECT_EQ(buffer.ReadInt32(), 0);
    EXPECT_TRUE(buffer.IsShort());
    EXPECT_EQ(buffer.ReadUInt8(), 7) << "a value that is missing takes no bytes";

    // The place and this size add up to a small number in 32 bits.
    Bytes room(2, 1);
    buffer._Read(room, 0xFFFFFFFF);
    EXPECT_EQ(room, Bytes(2, 0));
    EXPECT_THROW(buffer._Read(std::span(room).first(1), 2), std::out_of_range);
    EXPECT_EQ(buffer.ReadUInt8(), 8);

    BaseByteBuff text(Bytes{5, 0, 'a', 'b'});
    EXPECT_EQ(text.ReadString(), std::string(5, '\0'));
    EXPECT_TRUE(text.IsShort());
    EXPECT_EQ(text.ReadUInt8(), 'a');
}

TEST(ByteBuff, GrowsToTwiceItsSizeOrWhatIsNeeded) {
    BaseByteBuff buffer(10);
    buffer.WriteBuf(Bytes(10));
    BaseByteBuff copy(buffer);
    buffer.WriteByte(1);
    EXPECT_EQ(buffer.GetBuffer().size(), 20);
    copy.WriteBuf(Bytes(40));
    EXPECT_EQ(copy.GetBuffer().size(), 50);
}

TEST(ByteBuff, RefusesTextsThatDoNotFit) {
    auto& log = Log::LogHelper::GetInstance();
    log.Init(std::make_shared<OstraCommon::Wrapper::ConcreteLog>(), true);
    NetPack pack(std::uint16_t(0));
    EXPECT_THROW(pack.WriteString(std::string(65536, 'x')), std::length_error);
    EXPECT_EQ(log.GetAllLog()->size(), 1);
    pack.WriteString(std::string(65535, 'x'));
    EXPECT_EQ(pack.ReadString().size(), 65535);
}

TEST(NetUtility, WritesOnlyWhereThereIsRoom) {
    Bytes buffer(10);
    NetUtility::WriteInt64ToBuffer(-2, buffer, 1);
    EXPECT_EQ(ToHex(buffer), "00FEFFFFFFFFFFFFFF00");
    EXPECT_EQ(NetUtility::GetShortFromBuffer(buffer, 1), -2);
    EXPECT_THROW(NetUtility::WriteInt64ToBuffer(0, buffer, 3), std::out_of_range);
    EXPECT_THROW(NetUtility::GetIntFromBuffer(buffer, std::size_t(-2)), std::out_of_range);
    EXPECT_EQ(ToHex(buffer), "00FEFFFFFFFFFFFFFF00") << "a number that does not fit leaves no trace";
}

TEST(NetPack, CarriesItsHeaderInTheFirstBytes) {
    NetPack pack(std::uint16_t(128));
    pack.SetOpCode(14);
    EXPECT_EQ(ToHex(pack.GetPack()), "870E0000000000");
    pack.SetReqIdx(0x01020304);
    pack.WriteUInt8(5);
    EXPECT_EQ(ToHex(pack.GetPack()), "870E000403020105");
    EXPECT_EQ(ToHex(pack.GetBody()), "05");

    NetPack received(pack.GetPack());
    EXPECT_EQ(received.GetOpCode(), 14);
    EXPECT_EQ(received.GetReqIdx(), 0x01020304u);
    EXPECT_EQ(received.ReadUInt8(), 5);

    pack.Clear();
    EXPECT_EQ(ToHex(pack.GetPack()), "87000004030201");
}

TEST(NetPack, NeedsAWholeHeader) {
    EXPECT_THROW(NetPack(Bytes(6)), std::length_error);
    EXPECT_THROW(NetPack(Bytes(20), 15, 6), std::out_of_range);
    EXPECT_EQ(NetPack(Bytes(7)).GetBodySize(), 0);
}

TEST(NetPack, FactoryMakesOnlyPackets) {
    class OtherPack : public NetPack {
        using NetPack::NetPack;
    };
    auto& factory = NetPackFactory::GetInstance();
    factory.Inject<OtherPack>();
    factory.Inject<std::string>();
    EXPECT_NE(std::dynamic_pointer_cast<OtherPack>(factory.Create(Bytes(7))), nullptr);
    factory.Inject<NetPack>();
}

} // namespace
} // namespace Quorlimend::Net::NetData
