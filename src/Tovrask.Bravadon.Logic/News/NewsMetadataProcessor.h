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

// Saves the tags that the player has reached: "all", leagues, the ranked season and game modes. It never removes a tag.
void UpdateUnlockedTags(const ApplicationContext& application, const UserContext& user);

// Sets for each item whether the player sees it and whether it is new. An item that the player has unlocked gets the
// date of the unlock.
void UpdateMetadataPayload(
    NewsMetadataPayload& feed, const ApplicationContext& application, Data::PlayerUserData& player);

}
