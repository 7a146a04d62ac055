/*
 * Checks the ciphers and password hashes against known results, by round trips, and by input that
 * must end in a CryptoError. The DES tests use fixed keys and texts. The RSA tests share one key
 * pair made with OpenSSL, which the fixture exports as XML for RsaKey to read, and they also
 * encrypt with OpenSSL directly to control the padding.
 */
#include <algorithm>

#include <openssl/core_names.h>
#include <openssl/evp.h>
#include <openssl/rsa.h>

#include <gtest/gtest.h>

#include "engine/crypto/Des.h"
#include "engine/crypto/PasswordHash.h"
#include "engine/crypto/Rsa.h"
#include "engine/crypto/Scramble.h"

namespace Zorvan {
namespace {

TEST(Des, MatchesOtherImplementations) {
    // A block holds eight characters, so the 9 is dropped.
    const DesBlock key = ToDesBlock("abc"), vector = ToDesBlock("123456789");
    const std::string text = "Grüße, 巫师";
    const Bytes encrypted = DesEncrypt(AsBytes(text), key, vector);
    // The text is 15 bytes of UTF-8, which padding fills up to two blocks of 8.
    EXPECT_EQ(ToBase64(encrypted), "shq4CmfwdSGjwZS/Kk22Kw==");
    EXPECT_EQ(ToText(DesDecrypt(encrypted, key, vector)), text);
    // Even an empty text yields one block, made up of padding alone.
    EXPECT_EQ(ToBase64(DesEncrypt({}, ToDesBlock("zorvan!!"), {})), "l1ehGsSSj9s=");
}

TEST(Des, BlockCountsUtf16UnitsAndMarksForeignOnes) {
    EXPECT_EQ(ToDesBlock("aé巫b"), (DesBlock{'a', '?', '?', 'b'}));
    // The last character takes two UTF-16 units. The first becomes the eighth entry, a question
    // mark, and the second no longer fits.
    EXPECT_EQ(ToDesBlock("1234567\U0001F9D9"), (DesBlock{'1', '2', '3', '4', '5', '6', '7', '?'}));
}

TEST(Des, RefusesWeakKeysAndForeignData) {
    const DesBlock key = ToDesBlock("secret"), vector = ToDesBlock("vector");
    EXPECT_THROW(DesEncrypt(AsBytes("text"), ToDesBlock(""), vector), CryptoError);
    EXPECT_THROW(DesDecrypt(AsBytes("12345678"), DesBlock{1, 254, 1, 254, 1, 254, 1, 254}, vector), CryptoError);
    EXPECT_THROW(DesDecrypt(AsBytes("1234567"), key, vector), CryptoError);
    const Bytes encrypted = DesEncrypt(AsBytes("text"), key, vector);
    // A wrong key shows only by the broken padding it leaves. By chance some wrong keys leave
    // valid padding, so changing these texts could make the check fail.
    EXPECT_THROW(DesDecrypt(encrypted, ToDesBlock("another"), vector), CryptoError);
}

class RsaTest : public testing::Test {
protected:
    static inline EVP_PKEY* pair = nullptr;

    // 1024 bits make a modulus of 128 bytes; the sizes 128 and 118 further down depend on this.
    static void SetUpTestSuite() { pair = EVP_RSA_gen(1024); }
    static void TearDownTestSuite() { EVP_PKEY_free(pair); }

    static std::string Element(const char* tag, const char* parameter) {
        BIGNUM* number = nullptr;
        // As number is null, OpenSSL allocates it here, and this function has to free it.
        EVP_PKEY_get_bn_param(pair, parameter, &number);
        Bytes bytes(static_cast<std::size_t>(BN_num_bytes(number)));
        BN_bn2bin(number, bytes.data());
        BN_free(number);
        return std::string("<") + tag + ">" + ToBase64(bytes) + "</" + tag + ">";
    }
    static std::string PublicXml() {
        return "<RSAKeyValue>" + Element("Modulus", OSSL_PKEY_PARAM_RSA_N) +
               Element("Exponent", OSSL_PKEY_PARAM_RSA_E) + "</RSAKeyValue>";
    }
    static std::string PrivateXml() {
        // The line breaks and spaces are deliberate input: reading the key must get past them.
        return "<RSAKeyValue>\n  " + Element("Modulus", OSSL_PKEY_PARAM_RSA_N) + "\n  " +
               Element("Exponent", OSSL_PKEY_PARAM_RSA_E) + Element("P", OSSL_PKEY_PARAM_RSA_FACTOR1) +
               Element("Q", OSSL_PKEY_PARAM_RSA_FACTOR2) + Element("DP", OSSL_PKEY_PARAM_RSA_EXPONENT1) +
               Element("DQ", OSSL_PKEY_PARAM_RSA_EXPONENT2) + Element("InverseQ", OSSL_PKEY_PARAM_RSA_COEFFICIENT1) +
               Element("D", OSSL_PKEY_PARAM_RSA_D) + "</RSAKeyValue>";
    }
    // Goes around RsaKey so that a test can choose the padding. Without padding the text must be
    // exactly 128 bytes long.
    static Bytes EncryptPadded(int padding, std::string_view text) {
        EVP_PKEY_CTX* context = EVP_PKEY_CTX_new(pair, nullptr);
        EVP_PKEY_encrypt_init(context);
        EVP_PKEY_CTX_set_rsa_padding(context, padding);
        std::size_t size = 128;
        Bytes encrypted(size);
        EVP_PKEY_encrypt(context, encrypted.data(), &size, AsBytes(text).data(), text.size());
        EVP_PKEY_CTX_free(context);
        return encrypted;
    }
};

TEST_F(RsaTest, DecryptsWhatThePublicKeyEncrypted) {
    const Bytes encrypted = RsaKey::FromXml(PublicXml()).Encrypt(AsBytes("wand"));
    EXPECT_EQ(ToText(RsaKey::FromXml(PrivateXml()).Decrypt(encrypted)), "wand");
    EXPECT_EQ(ToText(RsaKey::FromXml(PrivateXml()).Decrypt(EncryptPadded(RSA_PKCS1_PADDING, "rune"))), "rune");
}

TEST_F(RsaTest, FailsInsteadOfGivingGarbage) {
    const RsaKey key = RsaKey::FromXml(PrivateXml());
    // Its first byte, 1, keeps the number below the modulus, so the encryption itself works. The
    // decrypted block then lacks the 0 and 2 that begin PKCS#1 encryption padding.
    const std::string unpadded(128, '\1');
    EXPECT_THROW(key.Decrypt(EncryptPadded(RSA_NO_PADDING, unpadded)), CryptoError);
    // PKCS#1 padding takes at least 11 bytes, so 128 - 11 = 117 is the longest text.
    EXPECT_THROW(key.Encrypt(Bytes(118)), CryptoError) << "118 bytes leave no room for the padding";
    EXPECT_THROW(RsaKey::FromXml(PublicXml()).Decrypt(key.Encrypt(AsBytes("wand"))), CryptoError);
    // In turn: no XML at all, a missing exponent, and a modulus that is not Base64.
    for (const char* xml : {"", "<RSAKeyValue><Modulus>AQAB</Modulus></RSAKeyValue>",
                            "<RSAKeyValue><Modulus>!</Modulus><Exponent>AQAB</Exponent></RSAKeyValue>"}) {
        EXPECT_THROW(RsaKey::FromXml(xml), CryptoError) << xml;
    }
}

TEST(Scramble, IsItsOwnInverseAndKeepsAsciiReadable) {
    const std::string text(300, 'z');
    const Bytes scrambled = Scramble(AsBytes(text), "Ostra");
    EXPECT_TRUE(std::ranges::all_of(scrambled, [](std::uint8_t byte) { return byte < 128; }));
    EXPECT_NE(ToText(scrambled), text);
    EXPECT_EQ(ToText(Scramble(scrambled, "Ostra")), text);
    // The low byte of U+0141 is 0x41, which is the letter A.
    EXPECT_EQ(Scramble(AsBytes(text), "\u0141"), Scramble(AsBytes(text), "A"))
        << "only low bytes of the password count";
    EXPECT_THROW(Scramble(AsBytes(text), ""), CryptoError);
}

TEST(PasswordHash, RecognisesOnlyItsPassword) {
    const std::string stored = HashPassword("open sesame");
    EXPECT_TRUE(IsPasswordHash(stored));
    EXPECT_EQ(stored.find("sesame"), std::string::npos);
    EXPECT_TRUE(MatchesPasswordHash("open sesame", stored));
    EXPECT_FALSE(MatchesPasswordHash("open sesamE", stored));
    // Hashing again gives another text, so a password has to be checked with MatchesPasswordHash,
    // not by comparing two hashes.
    EXPECT_NE(HashPassword("open sesame"), stored) << "equal passwords must not look equal";
    EXPECT_FALSE(IsPasswordHash("open sesame"));
    // A stored plain password is no hash, so it does not match even itself.
    EXPECT_FALSE(MatchesPasswordHash("open sesame", "open sesame"));
}

} // namespace
} // namespace Zorvan
