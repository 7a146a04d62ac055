#pragma once

#include "service/common/Singleton.h"

namespace Quorlimend::Services::Accounts::Utils {

// The accounts reserve the names of three ciphers and encrypt nothing themselves; the working ones are the shared
// utilities'.

class DESCrypt final : public Common::Singleton<DESCrypt> {};
class RSACrypt final : public Common::Singleton<RSACrypt> {};
class XORCrypt final : public Common::Singleton<XORCrypt> {};

} // namespace Quorlimend::Services::Accounts::Utils
