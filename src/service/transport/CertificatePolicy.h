#pragma once

#include <set>
#include <string>

#include "engine/net/ServerCertificate.h"

namespace Quorlimend::RPC {

/// Which certificates a connection accepts.
enum class CertificateValidationPolicy {
    /// Every certificate that the process accepts for other connections too.
    Loose,
    /// For the service's own hosts only certificates of a known authority.
    ValidateQuorlimendHosts
};

/// The check for connections to the service's own hosts: an element of the server's chain must be one that we know, and
/// in return its root need not be known to this machine. All other hosts are checked as usual. Both accept a chain that
/// is merely out of date when the outdated elements are among a few known ones.
///
/// Host names and thumbprints come from the service settings.
class CertificatePolicy {
public:
    struct Known {
        /// A host belongs to the service when its name is one of these, or ends in a dot and one of them.
        std::set<std::string> OwnDomains;
        /// Thumbprints, as in ServerCertificate.
        std::set<std::string> TrustedRootCertHashes;
        std::set<std::string> ExpiredTrustedRootCertX3Hashes;
    };
    /// Reads the settings on first use. Any thread.
    static Known GetKnown();
    /// Replaces what the settings say.
    static void SetKnown(Known known);

    static bool IsOwnHost(const std::string& host);

    /// Whether the faults that the usual check found can be forgiven.
    static bool CheckErrorCodes(const Zorvan::ServerCertificate& certificate);
    /// Whether a host of the service shows a certificate that we know.
    static bool CheckCertHashTrusted(const Zorvan::ServerCertificate& certificate);
    /// Whether a connection is accepted: both checks must agree.
    static bool IsAccepted(const Zorvan::ServerCertificate& certificate);
};

} // namespace Quorlimend::RPC
