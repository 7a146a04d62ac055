#include "service/transport/CertificatePolicy.h"

#include <mutex>
#include <optional>

#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "service/common/ServiceReset.h"
#include "service/common/ServiceSettings.h"

namespace Quorlimend::RPC {

using Zorvan::ChainFault;
using Zorvan::Format;
using Zorvan::Log;
using Zorvan::ServerCertificate;

namespace {

std::mutex knownLock;
/// The domains and certificates from the service settings. Empty before they were read. Never freed, since a connection
/// may still be checked while the program ends.
auto& knownCertificates = *new std::optional<CertificatePolicy::Known>;

ZORVAN_AT_START(Zorvan::ServiceReset::Add([] {
    const std::lock_guard guard(knownLock);
    knownCertificates.reset();
}));

std::set<std::string> ReadTexts(const Zorvan::Data& list) {
    std::set<std::string> texts;
    for (const Zorvan::Data& item : list.GetItems()) texts.insert(item.AsText());
    return texts;
}

bool IsInTime(const ServerCertificate::Element& element, Zorvan::DateTime time) {
    return element.notBefore < time && time < element.notAfter;
}

/// Whether all expired certificates of the chain are on the list of expired certificates that we accept.
bool IsExpiryTolerated(const ServerCertificate& certificate) {
    return !certificate.chain.empty() && std::ranges::all_of(certificate.chain, [&](const auto& element) {
        return IsInTime(element, certificate.checkedAt) ||
               CertificatePolicy::GetKnown().ExpiredTrustedRootCertX3Hashes.contains(element.thumbprint);
    });
}

} // namespace

CertificatePolicy::Known CertificatePolicy::GetKnown() {
    const std::lock_guard guard(knownLock);
    if (!knownCertificates) {
        const Zorvan::Data settings = Zorvan::ServiceSettings::Get("certificates");
        knownCertificates =
            Known{ReadTexts(settings["ownDomains"]), ReadTexts(settings["trusted"]), ReadTexts(settings["expired"])};
    }
    return *knownCertificates;
}

void CertificatePolicy::SetKnown(Known known) {
    const std::lock_guard guard(knownLock);
    knownCertificates = std::move(known);
}

bool CertificatePolicy::IsOwnHost(const std::string& host) {
    const std::string name = Zorvan::ToLower(host);
    return std::ranges::any_of(GetKnown().OwnDomains, [&](const std::string& domain) {
        return name == domain || name.ends_with("." + domain);
    });
}

bool CertificatePolicy::CheckErrorCodes(const ServerCertificate& certificate) {
    if (certificate.isMissing || certificate.hasWrongName) return false;
    return std::ranges::all_of(certificate.faults, [&](ChainFault fault) {
        switch (fault) {
        case ChainFault::NotTimeValid: return IsExpiryTolerated(certificate);
        // For our own hosts, CheckCertHashTrusted requires a known certificate instead of a known root.
        case ChainFault::UnknownRoot:
        case ChainFault::PartialChain: return IsOwnHost(certificate.host);
        case ChainFault::Revoked:
        case ChainFault::Invalid: return false;
        }
        return false;
    });
}

bool CertificatePolicy::CheckCertHashTrusted(const ServerCertificate& certificate) {
    if (!IsOwnHost(certificate.host)) return true;
    const auto& chain = certificate.chain;
    if (chain.size() >= 2) {
        const bool isKnown = std::ranges::any_of(
            chain, [](const auto& element) { return GetKnown().TrustedRootCertHashes.contains(element.thumbprint); });
        if (isKnown) return true;
        Log::Info("Root Cert(", chain.back().subject, "): ", chain.back().thumbprint, ", host: ", certificate.host);
    }
    Log::Info(Format("Root Cert:false, ChainElements.Count:{0} host: {1}", chain.size(), certificate.host));
    return false;
}

bool CertificatePolicy::IsAccepted(const ServerCertificate& certificate) {
    return CheckErrorCodes(certificate) && CheckCertHashTrusted(certificate);
}

} // namespace Quorlimend::RPC
