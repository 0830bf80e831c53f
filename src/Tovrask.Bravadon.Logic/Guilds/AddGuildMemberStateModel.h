#pragma once

#include "Tovrask.Bravadon.Logic/Guilds/GuildsHandler.h"

namespace Tovrask::Bravadon::Logic
{

class SocialContext;

// Finds players to invite.
class AddGuildMemberStateModel
{
public:
    using Users = List<Ref<Networking::SocialUserData>>;

    AddGuildMemberStateModel(SocialContext& social, const UserContext& user) : social(social), user(user) {}

    Task<ApiCallResult<Users>> GetResults(const std::string& text);
    Task<ApiCallResult<Users>> FetchPreviousOpponentProfiles();
    // If `found` is the player, returns the name of the player's current guild, because the server may still have an
    // old one.
    std::string GetGuildName(const Networking::SocialUserData& found) const;

private:
    SocialContext& social;
    const UserContext& user;
};

}
