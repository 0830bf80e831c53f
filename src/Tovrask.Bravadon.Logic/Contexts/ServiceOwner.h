#pragma once

#include <memory>
#include <vector>

namespace Tovrask::Bravadon::Logic
{

// Owns the services of a context, so that the context's header only needs to declare their names. The newest service is
// destroyed first, so each service may use older ones.
class ServiceOwner
{
public:
    ServiceOwner() = default;
    ServiceOwner(const ServiceOwner&) = delete;
    ServiceOwner& operator=(const ServiceOwner&) = delete;

    ~ServiceOwner()
    {
        while (!services.empty())
            services.pop_back();
    }

    template<class Service, class... Arguments>
    Service& Make(Arguments&&... arguments)
    {
        Service* const service = new Service(std::forward<Arguments>(arguments)...);
        // The list holds services of different types, so each service has its own deleter.
        services.emplace_back(service, [](void* ended) { delete static_cast<Service*>(ended); });
        return *service;
    }

private:
    // With shared_ptr, a running coroutine could keep its service alive longer than the services that it uses.
    std::vector<std::unique_ptr<void, void (*)(void*)>> services;
};

}
