#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/DateTime.h"

namespace Zorvan {

/// What can be wrong with the chain of certificates behind a server's own.
enum class ChainFault {
    /// It ends at a root that this machine does not know.
    UnknownRoot,
    /// The next certificate towards a root is missing.
    PartialChain,
    /// One of them is not valid yet, or no longer.
    NotTimeValid,
    Revoked,
    /// Everything else, such as a wrong signature, or one by somebody who may not sign certificates.
    Invalid
};

/// A server's certificate with what the check of it has found: whoever decides on a connection gets it.
struct ServerCertificate {
    struct Element {
        /// SHA-1, in 40 capital hexadecimal digits.
        std::string thumbprint;
        std::string subject;
        DateTime notBefore, notAfter;
    };

    /// The name that was asked for.
    std::string host;
    /// From the server's own certificate to the root. Each one's signature by the next has been verified; the chain
    /// ends where that failed.
    std::vector<Element> chain;
    /// The moment for which validity was checked, in universal time.
    DateTime checkedAt;

    bool isMissing = false;
    bool hasWrongName = false;
    /// Each kind of fault once.
    std::vector<ChainFault> faults;

    bool IsFaultless() const { return !isMissing && !hasWrongName && faults.empty(); }
};

/// Accepts a server or refuses it. Called on any thread, for several connections at once, also when the check has found
/// faults. It must not throw.
using CertificateCallback = std::function<bool(const ServerCertificate&)>;

/// Which servers this process trusts.
class ServerTrust {
public:
    /// Decides on every connection whose handler has no callback of its own. Without one, only faultless certificates
    /// are accepted.
    static void SetCallback(CertificateCallback callback);
    static CertificateCallback GetCallback();

    /// Trusts root certificates beside those of the machine: the PEM texts of a local server's own authority.
    static void AddRoots(std::string_view pem);
};

} // namespace Zorvan
