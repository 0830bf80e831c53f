#pragma once

#include "Tovrask.Bravadon.BackendConfigs/GuildFortress/GuildsFortressBackendConfig.h"
#include "Tovrask.Bravadon.Logic/Social/Mocks/GuildsDataMocker.h"

namespace Tovrask::Bravadon::Logic
{

// The fortresses of the mock backend. What is static serves the local server too.
class GuildFortressDataMocker
{
public:
    using Fortress = Ref<Networking::GuildFortressInfo>;

    GuildFortressDataMocker(
        const Config::Catalogs& catalogs, const SocialDataMocker& people, const GuildsDataMocker& guilds);

    static Ref<BackendConfigs::GuildsFortressBackendConfig> GetMockedFortressConfig();
    static Fortress CreateGuildFortressInfo(Ref<Networking::GuildInfoBase> guild); // with its stash
    static Ref<Networking::GuildFortressDefenseShortInfo> InventDefenseSummary(
        const Config::Catalogs& catalogs, const Networking::GuildMemberData& member);
    static Ref<Networking::GuildFortressDefense> InventDefense(
        const Config::Catalogs& catalogs, const Networking::SocialUserData& user, Ref<Networking::GuildInfoBase> guild);
    static void Donate(Networking::GuildFortressInfo& fortress, int runesAmount);

    void GenerateFortressData();
    void CreateFortressDataForGuild(const Networking::GuildInfoFull& guild);

    Ref<Networking::GuildFortressStashInfo> GetMockedFortressStashInfo(const std::string& guildId) const; // or null

    // These throw an ApiRequestException for what is not there. Defenses are drawn anew each time.
    Fortress GetMockedFortressInfo(const std::string& guildId) const;
    Ref<Networking::GuildFortressDefense> GetMockedFortressDefense(const std::string& socialId) const;
    Ref<Networking::GuildFortressDonationResponse> GetMockedFortressDonation(int runesAmount);

private:
    const Fortress& FortressOf(const std::string& guildId) const;

    const Config::Catalogs& catalogs;
    const SocialDataMocker& people;
    const GuildsDataMocker& guilds;
    Map<std::string, Fortress> guildsFortress;
};

}
