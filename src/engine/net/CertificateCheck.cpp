/*
 * Decides during the TLS handshake whether a server is accepted. Install hooks Accept into the
 * OpenSSL context. Accept lets OpenSSL walk the chain while NoteFault collects the faults, then
 * describes the certificates and asks the callback, or IsFaultless if there is none. The contexts
 * share one store of roots, to which AddRoots adds, and a lock guards the callback that
 * ServerTrust keeps.
 */
#include "engine/net/CertificateCheck.h"

#include <mutex>

#include <openssl/pem.h>
#include <openssl/x509.h>
#include <openssl/x509v3.h>

#include "engine/crypto/Hash.h"

namespace Zorvan {

// OpenSSL builds a chain from the server's certificate to a root certificate and verifies each signature. It continues
// after an error, so that all errors are found. The certificates after a wrong signature may be unrelated to the
// server. So Accept verifies each signature once more and ends the chain at the first wrong one.

namespace {

std::mutex callbackLock;
CertificateCallback processCallback;

// Created at the first call and then shared, so roots added later also count for contexts that
// already use the store.
X509_STORE* GetTrustedRoots() {
    static X509_STORE* const store = [] {
        X509_STORE* store = X509_STORE_new();
        X509_STORE_set_default_paths(store);
        return store;
    }();
    return store;
}

ChainFault ToFault(int error) {
    switch (error) {
    case X509_V_ERR_SELF_SIGNED_CERT_IN_CHAIN:
    case X509_V_ERR_DEPTH_ZERO_SELF_SIGNED_CERT: return ChainFault::UnknownRoot;
    case X509_V_ERR_UNABLE_TO_GET_ISSUER_CERT:
    case X509_V_ERR_UNABLE_TO_GET_ISSUER_CERT_LOCALLY:
    case X509_V_ERR_UNABLE_TO_VERIFY_LEAF_SIGNATURE: return ChainFault::PartialChain;
    case X509_V_ERR_CERT_HAS_EXPIRED:
    case X509_V_ERR_CERT_NOT_YET_VALID: return ChainFault::NotTimeValid;
    case X509_V_ERR_CERT_REVOKED: return ChainFault::Revoked;
    default: return ChainFault::Invalid;
    }
}

const char* ToText(ChainFault fault) {
    switch (fault) {
    case ChainFault::UnknownRoot: return "its root is unknown";
    case ChainFault::PartialChain: return "its issuer is unknown";
    case ChainFault::NotTimeValid: return "it is out of date";
    case ChainFault::Revoked: return "it was revoked";
    case ChainFault::Invalid: return "its chain is invalid";
    }
    return "";
}

// Keeps one entry per kind: two expired certificates in a chain yield a single NotTimeValid.
void AddFault(std::vector<ChainFault>& faults, ChainFault fault) {
    if (std::ranges::find(faults, fault) == faults.end()) faults.push_back(fault);
}

// The index is requested once per process. Accept stores the list of faults under it, and
// NoteFault finds the list there.
int FaultsIndex() {
    static const int index = X509_STORE_CTX_get_ex_new_index(0, nullptr, nullptr, nullptr, nullptr);
    return index;
}

// OpenSSL calls this during verification. Returning 1 even for a fault makes it go on, so the
// faults show only in the list and not in the result of X509_verify_cert.
int NoteFault(int isFine, X509_STORE_CTX* context) {
    auto* faults = static_cast<std::vector<ChainFault>*>(X509_STORE_CTX_get_ex_data(context, FaultsIndex()));
    if (!isFine) AddFault(*faults, ToFault(X509_STORE_CTX_get_error(context)));
    return 1;
}

DateTime ToDateTime(const ASN1_TIME* time) {
    std::tm parts{};
    ASN1_TIME_to_tm(time, &parts);
    // std::tm counts years from 1900 and months from 0, so March 2025 arrives as 125 and 2.
    return DateTime::FromParts({.year = parts.tm_year + 1900,
                                .month = parts.tm_mon + 1,
                                .day = parts.tm_mday,
                                .hour = parts.tm_hour,
                                .minute = parts.tm_min,
                                .second = parts.tm_sec});
}

std::string ReadSubject(X509* certificate) {
    BIO* out = BIO_new(BIO_s_mem());
    // Without ASN1_STRFLGS_ESC_MSB, letters outside ASCII are kept instead of being written as
    // escape codes.
    X509_NAME_print_ex(out, X509_get_subject_name(certificate), 0, XN_FLAG_ONELINE & ~ASN1_STRFLGS_ESC_MSB);
    char* text = nullptr;
    const long size = BIO_get_mem_data(out, &text);
    // The text lies in memory of the BIO, so it must be copied before BIO_free.
    std::string subject(text, static_cast<std::size_t>(size));
    BIO_free(out);
    return subject;
}

ServerCertificate::Element Describe(X509* certificate) {
    unsigned char* der = nullptr;
    // Given a null pointer, i2d_X509 allocates the buffer itself. On failure it returns a negative
    // size, which counts as 0 below.
    const int size = i2d_X509(certificate, &der);
    std::string thumbprint = Thumbprint({der, static_cast<std::size_t>(std::max(size, 0))});
    OPENSSL_free(der);
    return {std::move(thumbprint), ReadSubject(certificate), ToDateTime(X509_get0_notBefore(certificate)),
            ToDateTime(X509_get0_notAfter(certificate))};
}

bool BelongsTo(X509* certificate, const std::string& host) {
    // Both functions return negative numbers for errors, such as a host that is not an IP address,
    // so only 1 is a match. A wildcard must fill its whole label: * can match, w* can't.
    return X509_check_ip_asc(certificate, host.c_str(), 0) == 1 ||
           X509_check_host(certificate, host.data(), host.size(), X509_CHECK_FLAG_NO_PARTIAL_WILDCARDS, nullptr) == 1;
}

std::string DescribeFaults(const ServerCertificate& server) {
    std::string text = "the certificate of " + server.host + " is refused";
    if (server.isMissing) text += ": there is none";
    if (server.hasWrongName) text += ": it belongs to another name";
    for (const ChainFault fault : server.faults) text += std::string(": ") + ToText(fault);
    return text;
}

} // namespace

void ServerTrust::SetCallback(CertificateCallback callback) {
    const std::lock_guard guard(callbackLock);
    processCallback = std::move(callback);
}

CertificateCallback ServerTrust::GetCallback() {
    const std::lock_guard guard(callbackLock);
    // Returns a copy, so the caller can run the callback without holding the lock.
    return processCallback;
}

void ServerTrust::AddRoots(std::string_view pem) {
    BIO* in = BIO_new_mem_buf(pem.data(), static_cast<int>(pem.size()));
    while (X509* certificate = PEM_read_bio_X509(in, nullptr, nullptr, nullptr)) {
        // The store takes a reference of its own, so the one from PEM_read_bio_X509 must still be
        // freed.
        X509_STORE_add_cert(GetTrustedRoots(), certificate);
        X509_free(certificate);
    }
    BIO_free(in);
}

void CertificateCheck::Install(SSL_CTX* context) {
    SSL_CTX_set1_cert_store(context, GetTrustedRoots());
    // The certificate is only checked while the connection is being opened. So the server must not send another one
    // later.
    SSL_CTX_set_options(context, SSL_OP_NO_RENEGOTIATION);
    SSL_CTX_set_cert_verify_callback(
        context,
        [](X509_STORE_CTX* chain, void* self) {
            const bool isAccepted = static_cast<CertificateCheck*>(self)->Accept(chain);
            // NoteFault lets errors pass, so the context may still hold one although the server
            // was accepted. The connection takes its verify result from this value.
            X509_STORE_CTX_set_error(chain, isAccepted ? X509_V_OK : X509_V_ERR_APPLICATION_VERIFICATION);
            return isAccepted ? 1 : 0;
        },
        this);
}

bool CertificateCheck::Accept(X509_STORE_CTX* context) {
    ServerCertificate server;
    server.host = host;
    server.checkedAt = DateTime::UtcNow();

    // The context now points to a local list, so verification has to happen within this call.
    X509_STORE_CTX_set_ex_data(context, FaultsIndex(), &server.faults);
    X509_STORE_CTX_set_verify_cb(context, &NoteFault);
    // As NoteFault never stops the walk, a result other than 1 means that verification itself
    // could not be done, for example because there is no certificate.
    if (X509_verify_cert(context) != 1) AddFault(server.faults, ChainFault::Invalid);

    const STACK_OF(X509)* chain = X509_STORE_CTX_get0_chain(context);
    X509* previous = nullptr;
    // Goes from the server's certificate towards the root. If certificate 2 did not sign
    // certificate 1, server.chain ends up with 0 and 1. Without a chain the count is -1 and the
    // loop is skipped.
    for (int i = 0; i < sk_X509_num(chain); ++i) {
        X509* certificate = sk_X509_value(chain, i);
        if (previous && X509_verify(previous, X509_get0_pubkey(certificate)) != 1) {
            AddFault(server.faults, ChainFault::Invalid);
            break;
        }
        server.chain.push_back(Describe(certificate));
        previous = certificate;
    }
    X509* const own = X509_STORE_CTX_get0_cert(context);
    server.isMissing = own == nullptr;
    server.hasWrongName = own && !BelongsTo(own, host);

    // A callback decides alone: it can accept a server despite its faults or refuse one that has
    // none.
    const bool isAccepted = callback ? callback(server) : server.IsFaultless();
    if (!isAccepted) refusal = DescribeFaults(server);
    return isAccepted;
}

} // namespace Zorvan
