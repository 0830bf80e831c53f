#pragma once

#include "Tovrask.Bravadon.Logic/Guilds/GuildsHandler.h"

namespace Tovrask::Bravadon::Logic
{

class SocialContext;

// Finds players who can be invited to the guild.
class AddGuildMemberStateModel
{
public:
    using Users = List<Ref<Networking::SocialUserData>>;

    AddGuildMemberStateModel(SocialContext& social, const UserContext& user) : social(social), user(user) {}

    Task<ApiCallResult<Users>> GetResults(const std::string& text);
    Task<ApiCallResult<Users>> FetchPreviousOpponentProfiles();
    std::string GetGuildName(const Networking::SocialUserData& found) const;

private:
    SocialContext& social;
    const UserContext& user;
};

}
