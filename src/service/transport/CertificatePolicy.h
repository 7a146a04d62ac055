#pragma once

#include <set>
#include <string>

#include "engine/net/ServerCertificate.h"

namespace Quorlimend::RPC {

/// Which certificates a connection accepts.
enum class CertificateValidationPolicy {
    /// Uses only the certificate check that all connections of the process share.
    Loose,
    /// Checks certificates with CertificatePolicy::IsAccepted. Has an effect only on Android 8 or later. Nothing uses
    /// this.
    ValidateQuorlimendHosts
};

/// Checks the certificates of servers. For the service's own hosts, the certificate chain must contain a certificate
/// that the service settings list as trusted. Other hosts are checked as usual. The settings also list certificates
/// that are accepted although they have expired.
class CertificatePolicy {
public:
    struct Known {
        /// Domain names of the service. Their subdomains belong to the service, too.
        std::set<std::string> OwnDomains;
        /// Thumbprints of trusted certificates, in the format of ServerCertificate.
        std::set<std::string> TrustedRootCertHashes;
        /// Thumbprints of certificates that are accepted although they have expired.
        std::set<std::string> ExpiredTrustedRootCertX3Hashes;
    };
    /// Returns the domains and certificates that are listed in the service settings. They are read on first use. Any
    /// thread may call this.
    static Known GetKnown();
    /// Replaces the domains and certificates that GetKnown returns. Only tests call this.
    static void SetKnown(Known known);

    static bool IsOwnHost(const std::string& host);

    /// Whether the certificate has no faults, or only faults that can be tolerated.
    static bool CheckErrorCodes(const Zorvan::ServerCertificate& certificate);
    /// For the service's own hosts, returns whether the certificate chain contains a trusted certificate. For all other
    /// hosts, returns true.
    static bool CheckCertHashTrusted(const Zorvan::ServerCertificate& certificate);
    /// Whether to accept a connection: CheckErrorCodes and CheckCertHashTrusted must both return true.
    static bool IsAccepted(const Zorvan::ServerCertificate& certificate);
};

} // namespace Quorlimend::RPC
