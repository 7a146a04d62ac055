#include "service/common/EmailUtil.h"

#include "service/common/ServiceSettings.h"
#include "service/common/Url.h"

namespace Quorlimend::Utils {

using Zorvan::ServiceSettings;

std::string EmailUtil::GetEmailMainUrl(const std::string& confirmEmail) {
    // The name of the mail provider: for "someone@mail.example.com", this is "mail.example".
    std::string domain = confirmEmail.substr(confirmEmail.rfind('@') + 1);
    domain = domain.substr(0, domain.rfind('.'));
    const Zorvan::Data pages = ServiceSettings::Get("webMail");
    for (const auto& [key, page] : pages.GetMembers())
        if (domain.find(key) != std::string::npos) return page.AsText();
    const std::string search = ServiceSettings::Get("searchPage").AsText();
    return search.empty() ? "" : search + "/s?wd=" + EscapeUriData(domain);
}

} // namespace Quorlimend::Utils
