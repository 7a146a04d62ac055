#pragma once

#include <openssl/ssl.h>

#include "engine/net/ServerCertificate.h"

namespace Zorvan {

/// Checks the certificate of a server while a connection to it is being opened. The callback that is passed to the
/// constructor decides whether the server is accepted.
class CertificateCheck {
public:
    CertificateCheck(std::string host, CertificateCallback callback)
        : host(std::move(host)), callback(std::move(callback)) {}

    /// Replaces OpenSSL's own check of certificates. This object must exist until the connection is open.
    void Install(SSL_CTX* context);

    /// Returns the reason why the server was refused, or an empty text if it was not.
    const std::string& GetRefusal() const { return refusal; }

private:
    std::string host;
    CertificateCallback callback;
    std::string refusal;

    bool Accept(X509_STORE_CTX* context);
};

} // namespace Zorvan
