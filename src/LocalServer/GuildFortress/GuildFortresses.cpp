#include "LocalServer/GuildFortress/GuildFortresses.h"

#include "LocalServer/Players/InventedPlayers.h"
#include "Tovrask.Bravadon.Logic/Matchmaking/SnapshotValidators.h"
#include "Tovrask.Bravadon.Logic/Social/Mocks/GuildBlacksmithDataMocker.h"
#include "Tovrask.Bravadon.Logic/Social/Mocks/GuildsRaidsDataMocker.h"
#include "Tovrask.Bravadon.Logic/Social/Networking/NullElements.h"

namespace LocalServer
{

using namespace Base;
using namespace Tovrask::Bravadon;
using namespace Wire;
using Smithy = Logic::GuildBlacksmithDataMocker;
using Walls = Logic::GuildFortressDataMocker;
using Raids = Logic::GuildsRaidsDataMocker;

namespace
{

constexpr int MostRunesAtOnce = 10'000;
constexpr int GoldOfAQuest = 100;
constexpr int GemsOfAQuest = 5;
constexpr const char* FortressKey = ""; // in Deeds::RunesByArtifact

int CheckedRunes(int runes, int least = 1)
{
    if (runes < least || runes > MostRunesAtOnce)
        throw BadRequestException("That many runes cannot be given.");
    return runes;
}

int RunesOf(const StoredGuild& guild, const std::string& player, const std::string& artifactId)
{
    const Ref<Deeds>* deeds = guild.Deeds.TryGet(player);
    const int* runes = deeds ? (*deeds)->RunesByArtifact.TryGet(artifactId) : nullptr;
    return runes ? *runes : 0;
}

// Only players with an account can sign a request.
Account& AccountOf(People& people, const Request& request) { return *people.TryGetAccount(request.uid); }

Ref<ArmySchema> DefenseOf(const StoredGuild& guild, const std::string& player)
{
    const Ref<Deeds>* deeds = guild.Deeds.TryGet(player);
    return deeds ? (*deeds)->Defense : nullptr;
}

// Returns how often a defence was attacked. For an invented defender (a player that this server has generated), the
// number is the same for all players and on all screens. Defences of real players are never attacked.
int AttacksOn(const InventedPlayer* defender) { return defender ? 50 + defender->number % 50 : 0; }

int AttacksHeldOff(const InventedPlayer* defender)
{
    return defender ? static_cast<int>(static_cast<float>(AttacksOn(defender)) * defender->WinRate() / 100) : 0;
}

// The raid days are the last three of each week.
Ref<BackendConfigs::GuildsRaidsBackendConfig> RaidsOfThisWeek()
{
    const GuildWeek week = GuildWeek::Current();
    const auto raids = Raids::CreateRaidsMockedConfig();
    raids->RaidWeekIndex = week.Index();
    raids->StartDate = week.End().AddDays(-3);
    raids->EndDate = week.End();
    return raids;
}

}

GuildFortresses::GuildFortresses(GameServer& server) : server(server), people(server.Feature<People>())
{
    const auto get = [this](const std::string& path, Routes::Service service)
    { people.Get("guild/v1/" + path, service); };
    const auto post = [this](const std::string& path, Routes::Service service)
    { people.Post("guild/v1/" + path, service); };
    get("config/fortress", [](const Request&) { return Answer::Json(*Walls::GetMockedFortressConfig()); });
    get("config/blacksmith", [this](const Request&) { return Answer::Json(Schedule()); });
    get("config/raids", [](const Request&) { return Answer::Json(*RaidsOfThisWeek()); });

    get("fortress/info",
        [this](const Request& request) { return FortressAnswer(GuildAskedFor(request), request.uid); });
    get("fortress/stash",
        [this](const Request& request)
        {
            GuildFortressStashResponse response;
            response.StashInfo = FortressOf(GuildAskedFor(request), request.uid)->StashInfo;
            return Answer::Json(response);
        });
    get("fortress/defense", std::bind_front(&GuildFortresses::Defense, this));
    post("fortress/defense", std::bind_front(&GuildFortresses::SetDefense, this));
    post("fortress/donation", std::bind_front(&GuildFortresses::Donate, this));

    get("armory/info",
        [this](const Request& request) { return Answer::Json(*ArmoryOf(GuildOf(request), request.uid)); });
    post("armory/contribution", std::bind_front(&GuildFortresses::Contribute, this));

    get("raids/scout", std::bind_front(&GuildFortresses::Scout, this));
    get("raids/endInfo", [this](const Request& request)
        { return Answer::Json(*Raids::CreateRaidEndInfo(FortressOf(GuildOf(request), request.uid)->StashInfo)); });
    get("raids/claimStash", std::bind_front(&GuildFortresses::ClaimStash, this));
    get("quests/claim", std::bind_front(&GuildFortresses::ClaimQuest, this));
}

StoredGuild& GuildFortresses::GuildOf(const Request& request) const
{
    if (StoredGuild* guild = Guilds().GuildOf(request.uid))
        return *guild;
    throw BadRequestException("User is not in guild");
}

StoredGuild& GuildFortresses::GuildAskedFor(const Request& request) const
{
    if (StoredGuild* guild = Guilds().TryGet(request.Query("gId")))
        return *guild;
    throw BadRequestException("No guild found");
}

const BackendConfigs::GuildBlacksmithBackendConfig& GuildFortresses::Schedule() const
{
    return server.Authored<Smithy::Schedule>(Smithy::ScheduleAsset);
}

GuildFortressInfo& GuildFortresses::StoredFortress(StoredGuild& guild) const
{
    if (!guild.Fortress)
    {
        // The guild's data stays empty here, because FortressOf adds the current data to each answer.
        guild.Fortress = Walls::CreateGuildFortressInfo(New<GuildInfoBase>());
        Guilds().Save();
    }
    return *guild.Fortress;
}

const Ref<GuildArmoryInfo>& GuildFortresses::StoredArmory(StoredGuild& guild) const
{
    if (!guild.Armory)
    {
        guild.Armory = Smithy::InventArmory(Schedule(), GuildWeek::Current().Index(), /*isOfPlayer=*/false);
        Guilds().Save();
    }
    return guild.Armory;
}

Ref<GuildFortressInfo> GuildFortresses::FortressOf(StoredGuild& guild, const std::string& player) const
{
    const Ref<GuildFortressInfo> fortress = Clone(&StoredFortress(guild));
    const Ref<GuildInfoFull> info = Guilds().Describe(guild);
    fortress->GuildInfoBase = info->BaseInfo;
    fortress->UserContributedAmount = RunesOf(guild, player, FortressKey);
    for (const Ref<GuildMemberData>& member : info->Members)
    {
        if (const Ref<GuildFortressDefenseShortInfo> summary = DefenseSummaryOf(guild, *member))
            fortress->DefensesInfoList.Add(summary);
    }
    return fortress;
}

Ref<GuildFortressDefenseShortInfo> GuildFortresses::DefenseSummaryOf(
    const StoredGuild& guild, const GuildMemberData& member) const
{
    const InventedPlayer* const invented = people.TryGetInvented(member.SocialId); // null for a real player
    const Ref<ArmySchema> army = DefenseOf(guild, member.SocialId);
    // An invented player always has a defence. Its army is drawn when a device first requests it.
    const bool hasDefense = army || invented;
    if (!hasDefense)
        return nullptr;

    const Ref<GuildFortressDefenseShortInfo> summary = Walls::InventDefenseSummary(server.Catalogs(), member);
    if (army) // Otherwise, the summary contains a random hero. No screen of the game shows this hero.
        summary->DefenseHeroId = army->Hero->Id;
    summary->TotalDefended = AttacksOn(invented);
    summary->TotalVictories = AttacksHeldOff(invented);
    return summary;
}

Ref<GuildArmoryInfo> GuildFortresses::ArmoryOf(StoredGuild& guild, const std::string& player) const
{
    const Ref<GuildArmoryInfo> armory = Clone(StoredArmory(guild));
    for (const Ref<GuildArtifactInfo>& artifact : armory->GuildArtifacts)
        artifact->UserContributedAmount = RunesOf(guild, player, artifact->ArtifactId);
    return armory;
}

Answer GuildFortresses::FortressAnswer(StoredGuild& guild, const std::string& player) const
{
    GuildFortressInfoResponse response;
    response.FortressInfo = FortressOf(guild, player);
    return Answer::Json(response);
}

Answer GuildFortresses::Defense(const Request& request) const
{
    StoredGuild& guild = GuildAskedFor(request);
    const std::string defender = request.Query("sId");
    if (!guild.Member(defender))
        throw BadRequestException("Can't find user in guild");

    Ref<SocialUserData> profile = people.ProfileOf(defender);
    if (!profile) // The file with the accounts was lost.
    {
        profile = New<SocialUserData>();
        profile->SocialId = defender;
    }
    // This defence has a newly drawn army. An invented defender keeps the army of the first request.
    const auto defense = Walls::InventDefense(server.Catalogs(), *profile, Guilds().Summarize(guild));
    const InventedPlayer* const invented = people.TryGetInvented(defender); // null for a real player
    if (invented && !DefenseOf(guild, defender))
    {
        guild.DeedsOf(defender).Defense = defense->ArmyFormation;
        Guilds().Save();
    }
    defense->ArmyFormation = DefenseOf(guild, defender); // null if a real player has not set an army yet
    defense->TotalDefended = AttacksOn(invented);
    defense->TotalDefendedSuccessfully = AttacksHeldOff(invented);

    GuildFortressDefenseResponse response;
    response.FortressDefense = defense;
    return Answer::Json(response);
}

Answer GuildFortresses::SetDefense(const Request& request)
{
    StoredGuild& guild = GuildOf(request);
    const Ref<ArmySchema> army = request.Read<GuildFortressSetDefenseRequest>()->DefenseArmy;
    const bool isComplete = army && army->Hero && !Logic::HasNullElements(army);
    if (!isComplete || !Logic::FitsAnArena(*army, server.Catalogs()))
        throw BadRequestException("The army fits no arena.");

    guild.DeedsOf(request.uid).Defense = army;
    Guilds().Publish(guild, MessageTypes::RefreshGuildFortress); // also saves the army
    return {};
}

Answer GuildFortresses::Donate(const Request& request)
{
    StoredGuild& guild = GuildOf(request);
    const int runes = CheckedRunes(request.Read<GuildFortressDonationRequest>()->RunesContributionAmount);
    Walls::Donate(StoredFortress(guild), runes);
    guild.DeedsOf(request.uid).RunesByArtifact[FortressKey] += runes;
    Guilds().Publish(guild, MessageTypes::RefreshGuildFortress, request.uid); // also saves the gift
    return FortressAnswer(guild, request.uid);
}

Answer GuildFortresses::Contribute(const Request& request)
{
    StoredGuild& guild = GuildOf(request);
    const auto gift = request.Read<GuildArtifactContributionRequest>();
    // 0 runes only start the crafting of the artifact.
    const int runes = CheckedRunes(gift->ContributionAmount, /*least=*/0);
    if (!CanBeCrafted(gift->ArtifactId))
        throw BadRequestException("That artifact cannot be crafted this week.");

    const Ref<GuildArmoryInfo>& armory = StoredArmory(guild);
    Ref<GuildArtifactInfo> artifact = Smithy::FindArtifact(armory, gift->ArtifactId);
    if (!artifact)
        artifact = Smithy::AddArtifact(armory, gift->ArtifactId);
    Smithy::Contribute(Schedule(), *artifact, runes);
    guild.DeedsOf(request.uid).RunesByArtifact[gift->ArtifactId] += runes;
    // Also saves the gift. The sender needs no message, because the answer contains the new armory.
    Guilds().Publish(guild, MessageTypes::RefreshBlacksmithArmory, request.uid);
    return Answer::Json(*ArmoryOf(guild, request.uid));
}

// An artifact can be crafted from its week on until the end of the season.
bool GuildFortresses::CanBeCrafted(const std::string& artifactId) const
{
    const int currentWeek = GuildWeek::Current().Index();
    return std::ranges::any_of(Schedule().WeeklyArtifactCraftList, [&](const auto& crafting)
        { return crafting->ArtifactId == artifactId && crafting->WeeklySplit <= currentWeek; });
}

// Returns the fortresses of some other guilds, which the player's guild can raid.
Answer GuildFortresses::Scout(const Request& request) const
{
    std::vector<std::string> otherGuildIds;
    for (const Ref<StoredGuild>& guild : Guilds().All())
        if (!guild->Member(request.uid))
            otherGuildIds.push_back(guild->Id());

    const auto fortressOf = [&](const std::string& guildId)
    { return FortressOf(*Guilds().TryGet(guildId), request.uid); };
    return Answer::Json(*Raids::Scout(otherGuildIds, fortressOf));
}

// A player can claim the stash only once a week, even after changing the guild. The game only shows the claimed stash
// and pays nothing to the player. So a claim does not empty the stash.
Answer GuildFortresses::ClaimStash(const Request& request)
{
    using enum GuildRaidClaimStashRequestResultType;
    StoredGuild* guild = Guilds().GuildOf(request.uid);
    int64_t& nextClaim = AccountOf(people, request).NextStashClaim;
    GuildRaidClaimStashResponse response;
    const int64_t endOfWeek = GuildWeek::Current().End().UnixMilliseconds();
    // If the clock was wrong at the last claim, `nextClaim` may be in a later week. The player can still claim the
    // stash this week.
    const bool hasClaimedThisWeek = nextClaim == endOfWeek;
    if (!guild)
        response.SetResultType(NotMemberOfGuild);
    else if (hasClaimedThisWeek)
        response.SetResultType(NothingToClaim);
    else
    {
        nextClaim = endOfWeek;
        people.Save();
        response.Data = New<GuildRaidsClaimStashData>();
        response.Data->StashInfo = FortressOf(*guild, request.uid)->StashInfo;
    }
    return Answer::Json(response);
}

// A player can claim once a day, even after changing the guild.
Answer GuildFortresses::ClaimQuest(const Request& request)
{
    using enum GuildQuestsClaimRequestResultType;
    StoredGuild* guild = Guilds().GuildOf(request.uid);
    int64_t& nextClaim = AccountOf(people, request).NextQuestClaim;
    GuildQuestClaimRequestResult result;
    const int64_t tomorrow = DateTime::UtcNow().Date().AddDays(1).UnixMilliseconds();
    const bool hasClaimedToday = nextClaim == tomorrow;
    if (!guild)
        result.SetResultType(NotMemberOfGuild);
    else if (hasClaimedToday)
        result.SetResultType(AlreadyClaimed);
    else
    {
        nextClaim = tomorrow;
        people.Save();
        GuildFortressStashInfo& stash = *StoredFortress(*guild).StashInfo;
        stash.SoftCurrencyAmount += GoldOfAQuest;
        stash.PremiumCurrencyAmount += GemsOfAQuest;
        Guilds().Publish(*guild, MessageTypes::RefreshGuildFortress);
        result.Data = New<GuildQuestsClaimResponseData>();
        result.Data->FortressInfo = FortressOf(*guild, request.uid);
    }
    return Answer::Json(result);
}

}
