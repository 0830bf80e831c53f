#pragma once

#include "Tovrask.Bravadon.BackendConfigs/GuildFortress/GuildsFortressBackendConfig.h"
#include "Tovrask.Bravadon.Logic/Social/Mocks/GuildsDataMocker.h"

namespace Tovrask::Bravadon::Logic
{

// The fortresses of the mock backend. The local server also uses the static functions.
class GuildFortressDataMocker
{
public:
    using Fortress = Ref<Networking::GuildFortressInfo>;

    GuildFortressDataMocker(
        const Config::Catalogs& catalogs, const SocialDataMocker& people, const GuildsDataMocker& guilds);

    static Ref<BackendConfigs::GuildsFortressBackendConfig> GetMockedFortressConfig();
    static Fortress CreateGuildFortressInfo(Ref<Networking::GuildInfoBase> guild); // also creates the stash
    static Ref<Networking::GuildFortressDefenseShortInfo> InventDefenseSummary(
        const Config::Catalogs& catalogs, const Networking::GuildMemberData& member);
    static Ref<Networking::GuildFortressDefense> InventDefense(
        const Config::Catalogs& catalogs, const Networking::SocialUserData& user, Ref<Networking::GuildInfoBase> guild);
    static void Donate(Networking::GuildFortressInfo& fortress, int runesAmount);

    void GenerateFortressData();
    void CreateFortressDataForGuild(const Networking::GuildInfoFull& guild);

    // Returns null for an unknown guild.
    Ref<Networking::GuildFortressStashInfo> GetMockedFortressStashInfo(const std::string& guildId) const;

    // These functions throw an ApiRequestException if the guild, its fortress or the player does not exist. Defenses
    // are random and differ in each call.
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
