#pragma once

#include "Tovrask.Bravadon.BackendConfigs/GuildSmithy/GuildBlacksmithBackendConfig.h"
#include "Tovrask.Bravadon.Logic/Social/Mocks/GuildsDataMocker.h"

namespace Tovrask::Bravadon::Logic
{

class GuildSeasonSimulator;

// The armories of the mock backend. The local server also uses most of the static functions.
class GuildBlacksmithDataMocker
{
public:
    using Schedule = BackendConfigs::GuildBlacksmithBackendConfig;
    using Armory = Ref<Networking::GuildArmoryInfo>;

    static constexpr const char* ScheduleAsset = "Developer/armory-schedule-mock-config";

    GuildBlacksmithDataMocker(const SocialDataMocker& people, const GuildsDataMocker& guilds,
        const GuildSeasonSimulator& season, Ref<Schedule> schedule);

    Map<std::string, Armory> GuildsArmory; // The key is the guild's id.

    static Ref<Schedule> LoadMockBlacksmithConfig();
    static Armory InventArmory(const Schedule& schedule, int weekIndex, bool isOfPlayer);
    static void Contribute(const Schedule& schedule, Networking::GuildArtifactInfo& artifact, int amount);
    static Ref<Networking::GuildArtifactInfo> FindArtifact(const Armory& armory, std::string_view artifactId);
    static Ref<Networking::GuildArtifactInfo> AddArtifact(const Armory& armory, std::string artifactId);

    const Ref<Schedule>& GetBlacksmithConfig() const { return schedule; }
    void GenerateGuildsArmoryData();
    Armory CreateArmoryDataForGuild(const Networking::GuildInfoFull& guild);

    // Both functions throw an ApiRequestException if the player has no guild. If the armory has no record of an
    // artifact, UpgradeArtifact only adds the record, and the runes are lost.
    Armory GetUserGuildArmoryInfo() const;
    Armory UpgradeArtifact(const std::string& artifactId, int contributionAmount);

private:
    Armory ArmoryOf(const std::string& guildId) const;

    const SocialDataMocker& people;
    const GuildsDataMocker& guilds;
    const GuildSeasonSimulator& season;
    const Ref<Schedule> schedule;
};

}
