#pragma once

#include <memory>
#include <string>
#include <vector>

struct evp_pkey_st;
struct x509_st;

namespace Zorvan::Backend {

/// A certificate with its key, made on the spot: for servers on this machine, and for those of the tests that pretend.
struct Certificate {
    std::shared_ptr<x509_st> x509;
    std::shared_ptr<evp_pkey_st> key;

    struct Wish {
        std::string name;
        /// The hosts it is for: names or addresses.
        std::vector<std::string> hosts{};
        bool isAuthority = false;
        /// Both count from now, and are negative for the past.
        int validFromDays = -1, validToDays = 30;
    };

    static Certificate MakeRoot(const std::string& name, int validToDays = 30);
    Certificate Issue(const Wish& wish) const;

    /// Reads what ToPemWithKey has written. Throws a CryptoError for anything else.
    static Certificate FromPemWithKey(const std::string& pem);

    std::string ToPem() const;
    std::string ToPemWithKey() const;
    /// Returns the SHA-1 hash in 40 capital hexadecimal digits.
    std::string GetThumbprint() const;
};

/// What a server shows: its own certificate first, then whatever else it sends along.
using CertificateChain = std::vector<Certificate>;

} // namespace Zorvan::Backend
