/*
 * Checks digests, Base64, the decoding of text and gzip packing. Digests are compared with fixed
 * values; Base64 and gzip are run in both directions. Malformed Base64 and damaged, cut or
 * oversized gzip data must throw a CryptoError, whereas a missing file gives an empty optional and
 * broken text is repaired.
 */
#include <gtest/gtest.h>

#include "TemporaryFolder.h"
#include "engine/crypto/Gzip.h"
#include "engine/crypto/Hash.h"

namespace Zorvan {
namespace {

TEST(Hash, KnownDigests) {
    const ByteView abc = AsBytes("abc");
    EXPECT_EQ(ToHex(Hash(HashKind::Md5, abc)), "900150983cd24fb0d6963f7d28e17f72");
    // The last argument counts the rounds: two give another digest than one, and zero, as below,
    // returns the input itself.
    EXPECT_EQ(ToHex(Hash(HashKind::Md5, abc, 2)), "af5da9f45af7a300e3aded972f8ff687");
    EXPECT_EQ(ToHex(Hash(HashKind::Sha1, abc)), "a9993e364706816aba3e25717850c26c9cd0d89d");
    EXPECT_EQ(ToHex(Hash(HashKind::Sha256, abc)), "ba7816bf8f01cfea414140de5dae2223b00361a396177a9cb410ff61f20015ad");
    EXPECT_EQ(ToText(Hash(HashKind::Sha256, abc, 0)), "abc");
    EXPECT_EQ(Thumbprint(abc), "A9993E364706816ABA3E25717850C26C9CD0D89D");
    EXPECT_EQ(Checksum(AsBytes("zorvan")), 0xDA04D272u);
    EXPECT_EQ(Checksum({}), 0u);
}

TEST(Hash, OfFiles) {
    const TemporaryFolder folder;
    const std::string content(200000, 'x');
    folder.Write("data", content);
    EXPECT_EQ(HashFile(HashKind::Md5, folder / "data"), Hash(HashKind::Md5, AsBytes(content)));
    EXPECT_EQ(HashFile(HashKind::Md5, folder / "missing"), std::nullopt);
}

TEST(Base64, ReadsWhatItWritesAndRefusesTheRest) {
    // One, two and three bytes cover each length of padding, and the last pair covers the signs +
    // and /.
    const std::pair<std::string, std::string> pairs[] = {
        {"", ""}, {"f", "Zg=="}, {"fo", "Zm8="}, {"foo", "Zm9v"}, {"\xFB\xFF", "+/8="}};
    for (const auto& [plain, encoded] : pairs) {
        EXPECT_EQ(ToBase64(AsBytes(plain)), encoded);
        const Bytes decoded = FromBase64(encoded);
        // Compared byte by byte, because ToText would replace the invalid UTF-8 of the last pair.
        EXPECT_EQ(std::string(decoded.begin(), decoded.end()), plain);
    }
    EXPECT_EQ(ToText(FromBase64(" Zm\n9v ")), "foo");
    // Incomplete padding, padding without data, data after padding, a foreign character, and the
    // URL alphabet.
    for (const char* broken : {"Zg", "Zg=", "Z===", "====", "Zg==Zg==", "Zm9v!", "Zm-_"}) {
        EXPECT_THROW(FromBase64(broken), CryptoError) << broken;
    }
}

TEST(Text, DropsTheMarkAndReplacesBrokenBytes) {
    // The literal is split because a hex escape takes in all hex digits that follow: "\xFFb" would
    // be one escape.
    EXPECT_EQ(ToText(AsBytes("\xEF\xBB\xBF"
                             "a\xFF"
                             "b")),
              "a\uFFFDb");
}

TEST(Gzip, UnpacksWhatItPacked) {
    std::string text;
    for (int i = 0; i < 20000; ++i) text += std::to_string(i * 7919);
    const Bytes packed = Gzip(AsBytes(text));
    EXPECT_LT(packed.size(), text.size());
    EXPECT_EQ(ToText(Gunzip(packed)), text);
    EXPECT_EQ(Gunzip(Gzip({})), Bytes());

    Bytes two = packed;
    two.insert(two.end(), packed.begin(), packed.end());
    // A gzip stream may consist of several members, so both copies must be unpacked, not just the
    // first.
    EXPECT_EQ(Gunzip(two).size(), 2 * text.size());
}

TEST(Gzip, UnpacksAnySizeUpToItsLimit) {
    for (const std::size_t size : {16383u, 16384u, 16385u, 65536u}) {
        const Bytes packed = Gzip(Bytes(size, 7));
        EXPECT_EQ(Gunzip(packed, size).size(), size);
        // The limit is inclusive: exactly size bytes pass, and one byte less is refused.
        EXPECT_THROW(Gunzip(packed, size - 1), CryptoError);
    }
}

TEST(Gzip, RefusesDamagedAndCutData) {
    const Bytes packed = Gzip(AsBytes("a rune of fire"));
    for (std::size_t size = 0; size < packed.size(); ++size) {
        EXPECT_THROW(Gunzip(ByteView(packed).first(size)), CryptoError) << "cut to " << size;
    }
    Bytes damaged = packed;
    // Gzip ends with four bytes of checksum and four of length. The sixth byte from the end is in
    // the checksum, so the data still unpacks but fails the comparison.
    damaged[damaged.size() - 6] ^= 1;
    EXPECT_THROW(Gunzip(damaged), CryptoError);
}

} // namespace
} // namespace Zorvan
