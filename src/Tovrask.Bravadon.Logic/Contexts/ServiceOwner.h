#pragma once

#include <memory>
#include <vector>

namespace Tovrask::Bravadon::Logic
{

// Owns the services of a context, whose header then needs nothing but their names. The service that was made last
// ends first, so each may use those made before it.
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
        services.emplace_back(service, [](void* ended) { delete static_cast<Service*>(ended); });
        return *service;
    }

private:
    std::vector<std::unique_ptr<void, void (*)(void*)>> services;
};

}
