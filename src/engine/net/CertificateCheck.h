#pragma once

#include <openssl/ssl.h>

#include "engine/net/ServerCertificate.h"

namespace Zorvan {

/// Checks the server's certificate on one connection while it is being made, and lets the callback decide.
class CertificateCheck {
public:
    CertificateCheck(std::string host, CertificateCallback callback)
        : host(std::move(host)), callback(std::move(callback)) {}

    /// Takes the place of the library's own check. The connection may not outlive this object before it stands.
    void Install(SSL_CTX* context);

    /// Why the server was refused; empty when it was not.
    const std::string& GetRefusal() const { return refusal; }

private:
    std::string host;
    CertificateCallback callback;
    std::string refusal;

    bool Accept(X509_STORE_CTX* context);
};

} // namespace Zorvan
