#pragma once

#include "Tovrask.Bravadon.Analytics/Schema/SocialRecords.h"

namespace Tovrask::Bravadon::Controllers
{
struct Context;
}

namespace Tovrask::Bravadon::Networking
{
enum class GuildApplicationType;
struct GuildInfoBase;
struct GuildInfoFull;
struct SocialUserData;
}

// What players do with guilds, on whichever screen they do it.
namespace Tovrask::Bravadon::Analytics
{

Ref<Networking::GuildInfoFull> GetPlayersGuild(const Controllers::Context& context); // Null without one.

std::string GetGuildTypeText(Networking::GuildApplicationType type); // Empty for one of a newer version.

// "join-request", "join-invite" or "member-action", with what was done: "request", "invite-decline", "join" ... The
// guild may be null, and so may the player, whom it is about.
void AddGuildRequestEvent(const Controllers::Context& context, const char* eventId, const char* requestType,
    const Networking::GuildInfoBase* guild, const Ref<Schema::PlayerInfoEventSchema>& player = nullptr);

// What the general of the player's guild does with somebody. Nothing is sent when the player is not the general.
void AddGuildAdminActionEvent(
    const Controllers::Context& context, const char* requestType, const Ref<Schema::PlayerInfoEventSchema>& player);

Ref<Schema::PlayerInfoEventSchema> DescribeGuildPlayer(const Networking::SocialUserData& user);

void AddGuildsUnlockedEvent(const Controllers::Context& context);

}
