#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/DateTime.h"

namespace Zorvan {

/// An error in the chain from a server's certificate to a root certificate.
enum class ChainFault {
    /// This machine does not know the root certificate.
    UnknownRoot,
    /// A certificate between the server's own and the root is missing.
    PartialChain,
    /// A certificate has expired or is not valid yet.
    NotTimeValid,
    Revoked,
    /// Any other error, such as a wrong signature.
    Invalid
};

/// The certificate of a server and the errors that were found in it. The CertificateCallback gets this record and
/// decides whether the connection is allowed.
struct ServerCertificate {
    struct Element {
        /// The SHA-1 hash of the certificate, as 40 upper-case hexadecimal digits.
        std::string thumbprint;
        std::string subject;
        DateTime notBefore, notAfter;
    };

    /// The host name of the server, as the request names it.
    std::string host;
    /// The certificates from the server's own to the root. Each of them is signed by the next one. If a signature is
    /// wrong, the chain ends there.
    std::vector<Element> chain;
    /// When the certificates were checked, in UTC. They must be valid at this time.
    DateTime checkedAt;

    bool isMissing = false;
    bool hasWrongName = false;
    /// The errors in the chain. Each kind occurs at most once.
    std::vector<ChainFault> faults;

    bool IsFaultless() const { return !isMissing && !hasWrongName && faults.empty(); }
};

/// Decides whether a server is accepted. Returns true to accept the server, even if its certificate has errors, and
/// false to refuse it. May be called on any thread, and on several threads at once. Must not throw.
using CertificateCallback = std::function<bool(const ServerCertificate&)>;

/// Controls which servers this process trusts.
class ServerTrust {
public:
    /// Sets the callback for all connections whose HttpHandler has none. Without a callback, only certificates without
    /// errors are accepted.
    static void SetCallback(CertificateCallback callback);
    static CertificateCallback GetCallback();

    /// Adds root certificates in PEM format to those that this machine trusts. Use this for servers with a certificate
    /// authority of their own.
    static void AddRoots(std::string_view pem);
};

} // namespace Zorvan
