#pragma once

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;
struct NewsMetadataPayload;
class UserContext;

// Notes the tags that the player has reached: "all", leagues, the ranked season, game modes. It takes none away.
void UpdateUnlockedTags(const ApplicationContext& application, const UserContext& user);

// Works out which items this player sees, since when, and which are new.
void UpdateMetadataPayload(
    NewsMetadataPayload& feed, const ApplicationContext& application, Data::PlayerUserData& player);

}
