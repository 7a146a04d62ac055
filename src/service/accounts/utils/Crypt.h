#pragma once

#include "service/common/Singleton.h"

namespace Quorlimend::Services::Accounts::Utils {

// Placeholders for three ciphers. They do nothing, and the game never uses them. The working ciphers are in
// Quorlimend::Utils.

class DESCrypt final : public Common::Singleton<DESCrypt> {};
class RSACrypt final : public Common::Singleton<RSACrypt> {};
class XORCrypt final : public Common::Singleton<XORCrypt> {};

} // namespace Quorlimend::Services::Accounts::Utils
