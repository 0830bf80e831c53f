#pragma once

#include "Tovrask.Bravadon.BackendConfigs/GuildFortress/GuildsRaidsBackendConfig.h"
#include "Tovrask.Bravadon.Logic/Social/Mocks/GuildFortressDataMocker.h"

#include <set>

namespace Tovrask::Bravadon::Logic
{

struct GuildQuestClaim;

// The only raid week of the mock backend. The local server also uses the static functions.
class GuildsRaidsDataMocker
{
public:
    using FortressOf = std::function<Ref<Networking::GuildFortressInfo>(const std::string& guildId)>;

    GuildsRaidsDataMocker(const GuildsDataMocker& guilds, const GuildFortressDataMocker& fortresses);

    static Ref<BackendConfigs::GuildsRaidsBackendConfig> CreateRaidsMockedConfig(); // The raids begin in two minutes.
    static Ref<Networking::GuildRaidScoutResponse> Scout(
        std::vector<std::string> guildIds, const FortressOf& fortressOf);
    static Ref<Networking::GuildRaidDaysEndedResponse> CreateRaidEndInfo(Ref<Networking::GuildFortressStashInfo> stash);

    const Ref<BackendConfigs::GuildsRaidsBackendConfig>& GetMockedRaidsConfig() const { return config; }
    Ref<Networking::GuildRaidScoutResponse> GetMockedScoutData() const;
    Ref<Networking::GuildRaidDaysEndedResponse> GetRaidEndInfo() const; // Null without a guild.
    // Null without a guild, or if the stash was already claimed.
    Ref<Networking::GuildRaidsClaimStashData> TryClaimStash();

private:
    const GuildsDataMocker& guilds;
    const GuildFortressDataMocker& fortresses;
    const Ref<BackendConfigs::GuildsRaidsBackendConfig> config = CreateRaidsMockedConfig();
    std::set<int> stashesClaimed; // indexes of the weeks
};

// Each guild quest adds its gold and its gems to the stash of the player's guild once.
class GuildQuestsDataMocker
{
public:
    GuildQuestsDataMocker(const GuildsDataMocker& guilds, const GuildFortressDataMocker& fortresses);

    bool TryClaimQuest(const GuildQuestClaim& claim);

private:
    const GuildsDataMocker& guilds;
    const GuildFortressDataMocker& fortresses;
    std::set<std::string> claimedQuests;
};

}
