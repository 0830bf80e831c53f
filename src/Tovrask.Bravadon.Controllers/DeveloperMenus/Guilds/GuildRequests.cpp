#include "Tovrask.Bravadon.Controllers/DeveloperMenus/Guilds/GuildRequests.h"

namespace Tovrask::Bravadon::Controllers
{

std::string NameOfResult(Logic::ApiCallResultType type)
{
    constexpr const char* Names[] = {"ServerResponded", "Timeout", "Error"};
    return Names[static_cast<size_t>(type)];
}

}
