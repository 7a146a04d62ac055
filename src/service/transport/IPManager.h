#pragma once

#include <exception>
#include <functional>
#include <memory>
#include <string>
#include <typeindex>

#include "engine/tasks/Task.h"
#include "service/transport/IPUtil.h"

namespace Quorlimend::Utils {

/// Called when a request has failed. The error is null if no exception was thrown, but the answer was missing or not
/// usable.
using ErrorCallback = std::function<void(std::exception_ptr)>;

/// The interface of a way to look up the address of a server.
class IPModule {
public:
    virtual ~IPModule() = default;
    /// Fetches the address of the server as text.
    virtual Zorvan::Task<std::string> GetIPData(std::string extra) = 0;
    /// Converts ipdata, the text that GetIPData has returned, to an address and a port.
    virtual Zorvan::Task<IP_Port> GetIP_Port(std::string ipdata, std::string orginIP_Port, bool ping,
                                             std::string extra) = 0;
    /// Called before each GetIPData.
    virtual void Reflesh() = 0;
};

/// Asks the login server for the address of another server. The argument extra holds the type of the other server and
/// the address of the login server, such as "sdk 10.0.0.5:7300".
class CommonSvrIPModule : public IPModule {
public:
    Zorvan::Task<std::string> GetIPData(std::string extra) override;
    /// Converts the text to an address and a port. Returns an empty pair if the text has no address, or if it is equal
    /// to orginIP_Port.
    Zorvan::Task<IP_Port> GetIP_Port(std::string ipdata, std::string orginIP_Port, bool ping,
                                     std::string extra) override;
    void Reflesh() override;
};

/// Looks up server addresses, and remembers the last address for each class of IPModule.
class IPManager {
public:
    /// Returns the server address that an IPModule of class T finds. If the search fails, calls exp and returns an
    /// empty pair. If foceNet is false and T has found an address before, returns the earlier address without a new
    /// search.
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
