/*
 * Checks the ciphers and hashes of two utility libraries against fixed results, by round trips and
 * against each other. Fixed texts pin the formats, which have to match data written elsewhere,
 * while round trips alone would miss a change made to both directions. The error tests also read
 * the service log, which TakeServiceLog empties, so each check sees only what was logged since the
 * last one.
 */
#include "service/common/Crypt.h"

#include "service/common/CryptUtil.h"
#include "service/common/Hashes.h"
#include "service/common/UtilitiesFixture.h"

using namespace Quorlimend::Utils;
using namespace DuveRed::Util;

using CryptTest = Zorvan::UtilitiesTest;

TEST_F(CryptTest, DesWritesWhatOthersWrite) {
    DESCrypt& des = DESCrypt::GetInstance();
    EXPECT_EQ(des.Encrypt("hello", "abc"), "HQr0Oij2kbo=");
    // Only the first eight characters of the password count: the next line reads this text with
    // "12345678".
    EXPECT_EQ(des.Encrypt("配置 text", "123456789012", "vec-tor!"), "WqJtxacu/qF6PThoU68M/w==");
    EXPECT_EQ(des.Decrypt("WqJtxacu/qF6PThoU68M/w==", "12345678", "vec-tor!"), "配置 text");
    // An empty text survives the round trip, so its encrypted form is not empty; an empty
    // encrypted text is refused in the next test.
    EXPECT_EQ(des.Decrypt(des.Encrypt("", "abc"), "abc"), "");
}

TEST_F(CryptTest, DesRefusesWhatItCannotRead) {
    const std::string encrypted = DESCrypt::GetInstance().Encrypt("some text", "password");
    TakeServiceLog();
    // A wrong password, a text that is not Base64 and an empty text all end in the same error.
    // DESCrypt logs before it throws, while CryptUtil throws and logs nothing.
    for (const auto& [text, password] :
         {std::pair(encrypted, "other"), std::pair(std::string("no Base64!"), "password"),
          std::pair(std::string(), "password")}) {
        EXPECT_THROW(DESCrypt::GetInstance().Decrypt(text, password), DecryptError);
        EXPECT_TRUE(TakeServiceLog().starts_with("Decrypt err "));
        EXPECT_THROW(CryptUtil::DecryptDES(text, password), DecryptError);
        EXPECT_EQ(TakeServiceLog(), "");
    }
}

TEST_F(CryptTest, TheSecondLibraryHasItsOwnStartVector) {
    const std::string encrypted = CryptUtil::EncryptDES("some text", "password");
    EXPECT_EQ(CryptUtil::DecryptDES(encrypted, "password"), "some text");
    // Even with the same password, the texts of the two libraries are not interchangeable.
    EXPECT_NE(encrypted, DESCrypt::GetInstance().Encrypt("some text", "password"));
}

TEST_F(CryptTest, RsaReadsWhatOthersWrote) {
    const std::string publicKey =
        "<Modulus>pYrQvHBEYqlreUzJbB1w9sIbnZLtESj/Jgjrc5xU/WwPPkcTZIn1BS7yqWWIokru0oPGsMMrSmXv3wNhZc0YfQ==</Modulus>"
        "<Exponent>AQAB</Exponent>";
    // The private key repeats the modulus and exponent of the public one and adds the secret
    // numbers, so it is built from that text.
    const std::string privateKey =
        publicKey + "<P>1sePJ4NHbTyfNdkyhMKjPodsaRuUfpg3uMadD0MoUDM=</P>"
                    "<Q>xVAnlg592MK/78BW/E4qcWgORiIdLiRnsc7hh31ahI8=</Q>"
                    "<DP>pRIQ+xxRjCo4bwl0Y0a4cjlg39N7qGRTBydW1MEXvbM=</DP>"
                    "<DQ>T2Lwim9KMuwoTU4VsW3Bpd833v/avbXoAqI6G0lUIgE=</DQ>"
                    "<InverseQ>CNIA4Rg/zEjoaOu3BnNk4ICcFlq5bMzfkDGi2X/lZ9Q=</InverseQ>"
                    "<D>bL3VBBOTOGQl7xZbsaNdUxqK3WVoSL9va2Ksl9L3mUfVwF1LoxoEBoNMJsDYT9+/8Y9FUhcJ1MO1RmfuXcl82Q==</D>";
    RSACrypt& rsa = RSACrypt::GetInstance();
    EXPECT_EQ(rsa.Decrypt("dKip1nKMYsm30hQ6Riev25CPHFYOEm/jqrDWCEdGz7J4d83dEPjfS72nerMVKZtvZWMBEBCHpjhtBruRs8FqnQ==",
                          privateKey),
              "巫师 wand");
    // Encryption is checked by round trip only; the fixed text above is what pins the format for
    // decryption.
    EXPECT_EQ(rsa.Decrypt(rsa.Encrypt("符文", publicKey), privateKey), "符文");
}

// XOR with the same key undoes itself, so one library's Encrypt is reversed by the other's
// DecryptXor. An empty key is refused with an exception.
TEST_F(CryptTest, ScramblingTwiceRestoresATextInEitherLibrary) {
    const std::string scrambled = XORCrypt::GetInstance().Encrypt("Plain ASCII 123", "secret");
    EXPECT_NE(scrambled, "Plain ASCII 123");
    EXPECT_EQ(CryptUtil::DecryptXor(scrambled, "secret"), "Plain ASCII 123");
    EXPECT_ANY_THROW(XORCrypt::GetInstance().Encrypt("text", ""));
}

// The letter case is part of the result: MD5 gives small hex digits, SHA1 and SHA256 capital ones.
// The Base64 form goes without its padding signs.
TEST_F(CryptTest, HashesAreThePublishedOnes) {
    EXPECT_EQ(MD5::GetHashFromString(""), "d41d8cd98f00b204e9800998ecf8427e");
    EXPECT_EQ(MD5::GetHashFromString("abc"), "900150983cd24fb0d6963f7d28e17f72");
    EXPECT_EQ(SHA1::GetHashFromString("abc"), "A9993E364706816ABA3E25717850C26C9CD0D89D");
    EXPECT_EQ(SHA256::GetHashFromString("abc"), "BA7816BF8F01CFEA414140DE5DAE2223B00361A396177A9CB410FF61F20015AD");
    EXPECT_EQ(MD5::GetBase64HashFromString("abc"), "kAFQmDzST7DWlj99KOF/cg");
}

TEST_F(CryptTest, HashesCountTheirRounds) {
    const Zorvan::Bytes digest = Zorvan::Hash(Zorvan::HashKind::Md5, Zorvan::AsBytes("abc"));
    // The second round hashes the 16 raw bytes of the first digest, not their hex text.
    EXPECT_EQ(MD5::GetHashFromString("abc", 2), MD5::GetHashFromBytes(digest));
    // Zero rounds give the input itself as hex. MD5 fills it up to 32 digits from the left, so
    // "abc" becomes 26 zeros and 616263, while SHA1 adds nothing.
    EXPECT_EQ(MD5::GetHashFromString("", 0), std::string(32, '0'));
    EXPECT_EQ(MD5::GetHashFromString("abc", 0), std::string(26, '0') + "616263");
    EXPECT_EQ(SHA1::GetHashFromString("abc", 0), "616263");

    Zorvan::Files::Write(folder / "file", "abc");
    EXPECT_EQ(MD5::GetHashFromFile(folder / "file"), MD5::GetHashFromString("abc"));
    EXPECT_EQ(Quorlimend::Services::Core::MD5::GetHashFromFile(folder / "file", 2), MD5::GetHashFromString("abc", 2));
    EXPECT_EQ(SHA256::GetHashFromFile(folder / "file"), SHA256::GetHashFromString("abc"));
    // A missing file gives an empty string rather than an error; joining the two results checks
    // both at once.
    EXPECT_EQ(MD5::GetHashFromFile(folder / "missing") + SHA1::GetHashFromFile(folder / "missing"), "");
}

TEST_F(CryptTest, TheChecksumTakesTheLowHalfOfEachUnit) {
    EXPECT_EQ(StringHash::Hash(""), 0u);
    // The units are those of UTF-16. U+0141, U+0162 and U+0163 have the low bytes 41, 62 and 63,
    // the same as "Abc". The emoji below is the pair D83D DE00, which leaves 3D and 00.
    EXPECT_EQ(StringHash::Hash("Abc"), StringHash::Hash("\u0141\u0162\u0163"));
    EXPECT_EQ(StringHash::Hash("\U0001F600"), StringHash::Hash(Zorvan::Bytes{0x3D, 0x00}));
}
