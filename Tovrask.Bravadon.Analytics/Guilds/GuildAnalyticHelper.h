#pragma once

#include "Tovrask.Bravadon.Analytics/Schema/SocialRecords.h"

namespace Tovrask::Bravadon::Networking
{

enum class GuildApplicationType;
struct CreateUpdateGuildParams;
struct GuildEditPairEventParams;
struct GuildEditedCreatedEventParams;
struct SearchGuildParams;

}

// What the player enters to found, change and find guilds.
namespace Tovrask::Bravadon::Analytics
{

const char* GetApplicationTypeString(Networking::GuildApplicationType type); // "open", "request-only" or "closed"

Ref<Schema::BaseCreateGuildEventInfo> GetGuildCreationSubmitInfo(const Networking::CreateUpdateGuildParams& guild);
Ref<Schema::CreateGuildEventInfo> GetGuildCreationSubmitInfo(const Networking::GuildEditedCreatedEventParams& guild);
Ref<Schema::EditGuildInfo> GetEditGuildInfo(const Networking::GuildEditPairEventParams& guilds);

Ref<Schema::GuildsSearchEventInfo> GetGuildSearchInfo(int numberOfResults, const std::string& searchText);
Ref<Schema::GuildAdvancedSearchInputInfo> GetGuildAdvancedSearchInfo(
    const Networking::SearchGuildParams& search, int numberOfResults);

}
