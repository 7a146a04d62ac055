/*
 * Reads RSA keys from XML and uses them through the EVP functions of OpenSSL. FromXml finds the
 * elements, decodes their Base64 into big numbers and collects these in a builder, from which
 * OpenSSL makes the key. Encrypt and Decrypt both call Run and differ in the pair of OpenSSL
 * functions they pass to it. FromXml and Run report OpenSSL errors through Fail.
 */
#include "engine/crypto/Rsa.h"

#include <openssl/core_names.h>
#include <openssl/err.h>
#include <openssl/evp.h>
#include <openssl/param_build.h>
#include <openssl/rsa.h>

namespace Zorvan {

namespace {

struct Part {
    const char* tag;
    const char* parameter;
};
constexpr Part PublicParts[] = {{"Modulus", OSSL_PKEY_PARAM_RSA_N}, {"Exponent", OSSL_PKEY_PARAM_RSA_E}};
constexpr Part PrivateParts[] = {
    {"D", OSSL_PKEY_PARAM_RSA_D},          {"P", OSSL_PKEY_PARAM_RSA_FACTOR1},
    {"Q", OSSL_PKEY_PARAM_RSA_FACTOR2},    {"DP", OSSL_PKEY_PARAM_RSA_EXPONENT1},
    {"DQ", OSSL_PKEY_PARAM_RSA_EXPONENT2}, {"InverseQ", OSSL_PKEY_PARAM_RSA_COEFFICIENT1},
};

// The function is part of the type, so a unique_ptr with this deleter needs only the object.
// Number uses BN_clear_free, which wipes the value before its memory is released, since D, P and Q
// are secret.
template<auto Free> struct Freer {
    template<class T> void operator()(T* object) const { Free(object); }
};
using Number = std::unique_ptr<BIGNUM, Freer<&BN_clear_free>>;
using KeyContext = std::unique_ptr<EVP_PKEY_CTX, Freer<&EVP_PKEY_CTX_free>>;

/// Returns the text between <tag> and </tag>, or an empty text if there is none.
std::string_view FindElement(std::string_view xml, const std::string& tag) {
    // The brackets belong to the search text, so that a search for D does not stop at <DP> or
    // <DQ>.
    const std::string open = "<" + tag + ">";
    const std::size_t begin = xml.find(open);
    if (begin == std::string_view::npos) return {};
    const std::size_t end = xml.find("</" + tag + ">", begin);
    if (end == std::string_view::npos) return {};
    return xml.substr(begin + open.size(), end - begin - open.size());
}

[[noreturn]] void Fail(const std::string& what) {
    // This takes the oldest error in OpenSSL's queue. The rest is cleared, or a later failure
    // could report a reason that belongs to this one.
    const char* reason = ERR_reason_error_string(ERR_get_error());
    ERR_clear_error();
    throw CryptoError(reason ? what + ": " + reason : what);
}

using Operation = int (*)(EVP_PKEY_CTX*, unsigned char*, std::size_t*, const unsigned char*, std::size_t);

Bytes Run(EVP_PKEY* key, int (*start)(EVP_PKEY_CTX*), Operation operation, ByteView input, const char* failure) {
    const KeyContext context(EVP_PKEY_CTX_new(key, nullptr));
    // The padding can only be set after `start` has prepared the context for its operation.
    if (start(context.get()) != 1 || EVP_PKEY_CTX_set_rsa_padding(context.get(), RSA_PKCS1_PADDING) != 1) Fail(failure);
    // With this option, newer versions of OpenSSL report wrong padding instead of returning random bytes. Older
    // versions do not know the option, and the error about this is cleared.
    EVP_PKEY_CTX_ctrl_str(context.get(), "rsa_pkcs1_implicit_rejection", "0");
    ERR_clear_error();

    std::size_t size = 0;
    // Without an output buffer, the call only reports the largest possible size. The second call
    // stores the real size, which can be smaller: with a 2048-bit key, the buffer has 256 bytes,
    // but decrypted data has at most 245.
    if (operation(context.get(), nullptr, &size, input.data(), input.size()) != 1) Fail(failure);
    Bytes output(size);
    if (operation(context.get(), output.data(), &size, input.data(), input.size()) != 1) Fail(failure);
    output.resize(size);
    return output;
}

} // namespace

RsaKey RsaKey::FromXml(std::string_view xml) {
    const std::unique_ptr<OSSL_PARAM_BLD, Freer<&OSSL_PARAM_BLD_free>> builder(OSSL_PARAM_BLD_new());
    // The builder keeps only pointers to the numbers, so they must live until
    // OSSL_PARAM_BLD_to_param has run.
    std::vector<Number> numbers;
    const auto add = [&](const Part& part) {
        const std::string_view text = FindElement(xml, part.tag);
        if (text.empty()) throw CryptoError(std::string("the RSA key has no ") + part.tag);
        const Bytes bytes = FromBase64(text);
        // The first byte is the highest. The usual exponent AQAB decodes to 01 00 01, which is
        // 65537.
        numbers.emplace_back(BN_bin2bn(bytes.data(), static_cast<int>(bytes.size()), nullptr));
        OSSL_PARAM_BLD_push_BN(builder.get(), part.parameter, numbers.back().get());
    };
    // The element D alone decides the kind of key. If it is there, all other private parts are
    // required, too. If it is missing or empty, they are ignored.
    const bool isPrivate = !FindElement(xml, "D").empty();
    for (const Part& part : PublicParts) add(part);
    if (isPrivate) {
        for (const Part& part : PrivateParts) add(part);
    }

    const std::unique_ptr<OSSL_PARAM, Freer<&OSSL_PARAM_free>> parameters(OSSL_PARAM_BLD_to_param(builder.get()));
    const KeyContext context(EVP_PKEY_CTX_new_from_name(nullptr, "RSA", nullptr));
    EVP_PKEY* key = nullptr;
    if (EVP_PKEY_fromdata_init(context.get()) != 1 ||
        EVP_PKEY_fromdata(context.get(), &key, isPrivate ? EVP_PKEY_KEYPAIR : EVP_PKEY_PUBLIC_KEY, parameters.get()) !=
            1) {
        Fail("the RSA key cannot be used");
    }
    return RsaKey(std::shared_ptr<evp_pkey_st>(key, &EVP_PKEY_free), isPrivate);
}

Bytes RsaKey::Encrypt(ByteView plain) const {
    return Run(key.get(), &EVP_PKEY_encrypt_init, &EVP_PKEY_encrypt, plain, "the data cannot be encrypted with RSA");
}

Bytes RsaKey::Decrypt(ByteView encrypted) const {
    if (!isPrivate) throw CryptoError("decrypting needs a private RSA key");
    return Run(key.get(), &EVP_PKEY_decrypt_init, &EVP_PKEY_decrypt, encrypted,
               "the data cannot be decrypted with this RSA key");
}

} // namespace Zorvan
