#pragma once

#include <exception>
#include <functional>
#include <memory>
#include <string>
#include <typeindex>

#include "engine/tasks/Task.h"
#include "service/transport/IPUtil.h"

namespace Quorlimend::Utils {

/// Hears why something failed. The error is null if a server merely gave no usable answer.
using ErrorCallback = std::function<void(std::exception_ptr)>;

/// One way to find out where a server is.
class IPModule {
public:
    virtual ~IPModule() = default;
    /// Fetches the address as a text.
    virtual Zorvan::Task<std::string> GetIPData(std::string extra) = 0;
    /// Makes a pair of the text.
    virtual Zorvan::Task<IP_Port> GetIP_Port(std::string ipdata, std::string orginIP_Port, bool ping,
                                             std::string extra) = 0;
    /// Prepares for another fetch.
    virtual void Reflesh() = 0;
};

/// Asks the login server where another server is. The extra text is the other server's kind, a blank, and the address
/// of the login server: "sdk 10.0.0.5:7300".
class CommonSvrIPModule : public IPModule {
public:
    Zorvan::Task<std::string> GetIPData(std::string extra) override;
    /// Returns the empty pair if the text holds no address, or the one that is in use already.
    Zorvan::Task<IP_Port> GetIP_Port(std::string ipdata, std::string orginIP_Port, bool ping,
                                     std::string extra) override;
    void Reflesh() override;
};

/// Finds servers and remembers, for each way to do so, the last address that it gave.
class IPManager {
public:
    /// Returns the address that the module T finds, or the empty pair if it fails, which the callback then hears of.
    /// Unless it is forced to the net, it uses the last address again.
    template<class T> static Zorvan::Task<IP_Port> GetIP_Port(std::string orginIP_Port, bool ping, bool foceNet,
                                                              std::string extra, ErrorCallback exp = nullptr) {
        return GetIP_Port(typeid(T), &std::make_shared<T>, std::move(orginIP_Port), ping, foceNet, std::move(extra),
                          std::move(exp));
    }

private:
    using Maker = std::function<std::shared_ptr<IPModule>()>;
    static Zorvan::Task<IP_Port> GetIP_Port(std::type_index type, Maker make, std::string orginIP_Port, bool ping,
                                            bool foceNet, std::string extra, ErrorCallback exp);
};

} // namespace Quorlimend::Utils
