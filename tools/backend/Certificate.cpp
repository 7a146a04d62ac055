#include "backend/Certificate.h"

#include <openssl/pem.h>
#include <openssl/rand.h>
#include <openssl/x509v3.h>

#include "engine/crypto/Hash.h"

namespace Zorvan::Backend {

namespace {

using Buffer = std::unique_ptr<BIO, decltype(&BIO_free)>;

template<class Write> std::string WriteText(Write write) {
    const Buffer out(BIO_new(BIO_s_mem()), &BIO_free);
    write(out.get());
    char* text = nullptr;
    const long size = BIO_get_mem_data(out.get(), &text);
    return {text, static_cast<std::size_t>(size)};
}

std::shared_ptr<evp_pkey_st> MakeKey() { return {EVP_EC_gen("P-256"), &EVP_PKEY_free}; }

void AddExtension(X509* certificate, X509* issuer, int kind, const std::string& value) {
    X509V3_CTX context;
    X509V3_set_ctx(&context, issuer, certificate, nullptr, nullptr, 0);
    X509_EXTENSION* extension = X509V3_EXT_conf_nid(nullptr, &context, kind, value.c_str());
    X509_add_ext(certificate, extension, -1);
    X509_EXTENSION_free(extension);
}

std::string ListHosts(const std::vector<std::string>& hosts) {
    std::string list;
    for (const std::string& host : hosts) {
        const bool isAddress = host.find_first_not_of("0123456789.") == std::string::npos;
        list += (list.empty() ? "" : ",") + std::string(isAddress ? "IP:" : "DNS:") + host;
    }
    return list;
}

Certificate Make(const Certificate::Wish& wish, const Certificate* issuer) {
    Certificate made{{X509_new(), &X509_free}, MakeKey()};
    X509* const x509 = made.x509.get();
    X509_set_version(x509, X509_VERSION_3);
    std::uint32_t serial = 0;
    RAND_bytes(reinterpret_cast<unsigned char*>(&serial), sizeof serial);
    ASN1_INTEGER_set_uint64(X509_get_serialNumber(x509), serial);
    constexpr long day = 86400;
    X509_gmtime_adj(X509_getm_notBefore(x509), wish.validFromDays * day);
    X509_gmtime_adj(X509_getm_notAfter(x509), wish.validToDays * day);
    X509_NAME_add_entry_by_txt(X509_get_subject_name(x509), "CN", MBSTRING_UTF8,
                               reinterpret_cast<const unsigned char*>(wish.name.c_str()), -1, -1, 0);
    X509* const issuer509 = issuer ? issuer->x509.get() : x509;
    X509_set_issuer_name(x509, X509_get_subject_name(issuer509));
    X509_set_pubkey(x509, made.key.get());
    AddExtension(x509, issuer509, NID_basic_constraints, wish.isAuthority ? "critical,CA:TRUE" : "critical,CA:FALSE");
    if (!wish.hosts.empty()) AddExtension(x509, issuer509, NID_subject_alt_name, ListHosts(wish.hosts));
    // These tell authorities of the same name apart.
    AddExtension(x509, issuer509, NID_subject_key_identifier, "hash");
    if (issuer) AddExtension(x509, issuer509, NID_authority_key_identifier, "keyid:always");
    X509_sign(x509, issuer ? issuer->key.get() : made.key.get(), EVP_sha256());
    return made;
}

} // namespace

Certificate Certificate::MakeRoot(const std::string& name, int validToDays) {
    return Make({.name = name, .isAuthority = true, .validFromDays = -1000, .validToDays = validToDays}, nullptr);
}

Certificate Certificate::Issue(const Wish& wish) const { return Make(wish, this); }

Certificate Certificate::FromPemWithKey(const std::string& pem) {
    const Buffer in(BIO_new_mem_buf(pem.data(), static_cast<int>(pem.size())), &BIO_free);
    const Certificate read{{PEM_read_bio_X509(in.get(), nullptr, nullptr, nullptr), &X509_free},
                           {PEM_read_bio_PrivateKey(in.get(), nullptr, nullptr, nullptr), &EVP_PKEY_free}};
    if (!read.x509 || !read.key || X509_check_private_key(read.x509.get(), read.key.get()) != 1)
        throw CryptoError("expected a certificate followed by its key");
    return read;
}

std::string Certificate::ToPem() const {
    return WriteText([this](BIO* out) { PEM_write_bio_X509(out, x509.get()); });
}

std::string Certificate::ToPemWithKey() const {
    return ToPem() + WriteText([this](BIO* out) {
               PEM_write_bio_PrivateKey(out, key.get(), nullptr, nullptr, 0, nullptr, nullptr);
           });
}

std::string Certificate::GetThumbprint() const {
    unsigned char* der = nullptr;
    const int size = i2d_X509(x509.get(), &der);
    const std::string thumbprint = Thumbprint({der, static_cast<std::size_t>(size)});
    OPENSSL_free(der);
    return thumbprint;
}

} // namespace Zorvan::Backend
