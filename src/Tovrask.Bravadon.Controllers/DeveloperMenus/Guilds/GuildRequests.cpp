#include "Tovrask.Bravadon.Controllers/DeveloperMenus/Guilds/GuildRequests.h"

#include "Tovrask.Bravadon.Logic/Social/Mocks/LocalMockMessageHandler.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

std::string NameOfResult(Logic::ApiCallResultType type)
{
    constexpr const char* Names[] = {"ServerResponded", "Timeout", "Error"};
    return Names[static_cast<size_t>(type)];
}

Task<> GuildRequests::FireMessageSoon(Networking::MessageTypes type)
{
    RequireMock();
    ScreenMachine().PopToRoot(); // This object exists until the task ends, although its screen closes.
    // During the delay, the developer can open the screen that must react to the message.
    co_await Delay(TimeSpan::FromSeconds(3));
    if (auto* const mock = Social().LocalMockMessages()) // Null if the real server was chosen in the meantime.
        mock->Fire(type);
}

}
