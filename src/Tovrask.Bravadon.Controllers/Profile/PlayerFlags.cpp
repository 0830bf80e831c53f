#include "Tovrask.Bravadon.Controllers/Profile/PlayerFlags.h"

#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/Profile/CountryFlagsConfig.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Startup/ManagerFactory.h"

namespace Tovrask::Bravadon::Controllers
{

Logic::CountryFlagHelper FlagsOf(const Context& context)
{
    const auto& config = *context.Application.Configurations.Get(&BackendConfigs::CdnItemConfigs::CountryFlagsConfig);
    const std::string& chosenFlag = context.User.CurrentPlayer()->User->FlagShortCode;
    const std::string countryOfResidence = context.ManagerFactory.CountryCodeOverrideManager.CountryCode();
    return {config, chosenFlag, countryOfResidence};
}

std::string GetPlayerNameWithFlag(const Context& context)
{
    const Data::UserData& user = *context.User.CurrentPlayer()->User;
    return FlagsOf(context).TryGetNicknameWithFlag(
        {.Nickname = user.Name, .FlagToCheck = user.FlagShortCode, .ShowNoFlagSprite = true});
}

}
