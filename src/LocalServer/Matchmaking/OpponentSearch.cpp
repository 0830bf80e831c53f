#include "LocalServer/Matchmaking/OpponentSearch.h"

#include "LocalServer/GuildSeason/GuildSeasons.h"
#include "LocalServer/Guilds/GuildRegister.h"
#include "LocalServer/Matchmaking/PostedSnapshots.h"
#include "LocalServer/Players/InventedPlayers.h"
#include "LocalServer/RankedMode/Ladder.h"
#include "LocalServer/ServerTables.h"
#include "LocalServer/Social/People.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.Config/Arenas/ArenasCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Config/PowerLevel/PowerLevelConfigs.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentBalancingConfiguration.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterUpgradePriceList.h"
#include "Tovrask.Bravadon.Logic/Leagues/LeagueIntermediateMilestonesList.h"
#include "Tovrask.Bravadon.Logic/Matchmaking/IMatchmaker.h"
#include "Tovrask.Bravadon.Logic/Matchmaking/SnapshotValidators.h"
#include "Tovrask.Bravadon.Logic/RandomPicks.h"
#include "Tovrask.Bravadon.Simulation/Data/BattleParams.h"

#include <numeric>
#include <ranges>
#include <set>

namespace LocalServer
{

using namespace Base;
using namespace Tovrask::Bravadon;
using namespace Tovrask::Bravadon::Networking;
using BackendConfigs::CdnItemConfigs;
using Snapshot = OpponentSearch::Snapshot;

namespace
{

constexpr size_t ClassicOpponents = 7;

// The texts of the events also contain these two numbers.
constexpr size_t GauntletOpponents = 10;
// In the event with the borrowed army, the player fights with the same army as the opponent and loses about half of the
// battles. So there are fewer opponents.
constexpr size_t MirroredOpponents = 4;

constexpr size_t Neighbours = 60; // Opponents are chosen from this many players with similar progress.
constexpr size_t MostPostedOpponents = 3;
constexpr int LargestArmy = 10;
constexpr int FewestRounds = 9;
constexpr int MostRounds = 16;

// How strong the opponents' champions are, relative to the player's best ones.
constexpr double UsualStrength = 0.9;
constexpr double StrengthAtFootOfLadder = 0.78;
constexpr double StrengthAtHighestRank = 0.92;
// At the highest rank, the progress is 1. Players can win more trophies there. Their opponents then become stronger, up
// to this progress.
constexpr double MostLadderProgress = 1.5;
// These values are low, because the player's hero must survive all ten rounds. Also, an army with half the levels still
// has much more than half of the strength.
constexpr double StrengthAtGauntletStart = 0.2;
constexpr double StrengthAtGauntletEnd = 0.72;
constexpr double StrengthSpread = 0.3; // between the weakest and the strongest opponent of a tournament

const Config::TournamentCatalogEntry& FindMode(const Config::Catalogs& catalogs, const std::string& id)
{
    using Config::TournamentLogicType;
    for (const auto* mode : catalogs.TournamentsCatalog->entries)
        if (mode->matchmakingId == id && (mode->tournamentLogicType == TournamentLogicType::Classic ||
                                             mode->tournamentLogicType == TournamentLogicType::Gauntlet))
            return *mode;
    throw BadRequestException("There are no opponents for the mode '" + id + "'.");
}

const Simulation::BoardSpecification& FindBoard(const Config::Catalogs& catalogs, int width, int height)
{
    for (const auto* arena : catalogs.ArenasCatalog->entries)
        if (arena->BoardSpecification().Width == width && arena->BoardSpecification().Height == height)
            return arena->BoardSpecification();
    throw BadRequestException(Format("No arena has {0}x{1} tiles.", width, height));
}

std::vector<std::string> GetLeaguesUpTo(const Config::Catalogs& catalogs, const std::string& backendId)
{
    std::vector<std::string> leagues;
    for (const auto* league : catalogs.LeaguesCatalog->entries)
    {
        leagues.push_back(league->id);
        if (league->backendId == backendId)
            return leagues;
    }
    throw BadRequestException("There is no league '" + backendId + "'.");
}

// Returns the same wish, so that the constructor can call this function while it initializes its members.
const OpponentSearch::Wish& Checked(const OpponentSearch::Wish& wish)
{
    const auto isNull = [](const auto& character) { return !character; };
    if (wish.Heroes.empty() || wish.Champions.empty() || std::ranges::any_of(wish.Heroes, isNull) ||
        std::ranges::any_of(wish.Champions, isNull))
        throw BadRequestException("The player has no heroes or no champions.");
    return wish;
}

int GetHeroLevel(const OpponentSearch::Wish& wish)
{
    return std::ranges::max(wish.Heroes, {}, [](const Ref<HeroSchema>& hero) { return hero->Level; })->Level;
}

// In casual mode, the request contains the army's size in place of the heroes' levels.
bool IsCasual(const OpponentSearch::Wish& wish)
{
    return wish.TournamentMode == BravadonSnapshotSchemaTournamentMode::Classic &&
           wish.TournamentEventMode != "draft_duel";
}

// True if the player fights with the opponents' armies.
bool IsMirrored(const OpponentSearch::Wish& wish) { return wish.TournamentEventMode == "borrowed_army"; }

bool HasValidArmies(const Snapshot& posted, const Config::Catalogs& catalogs)
{
    try
    {
        Logic::ValidateArmies(posted, catalogs);
        return true;
    }
    catch (const Logic::MatchmakingException&) // An update has removed something that the army uses.
    {
        return false;
    }
}

}

OpponentSearch::OpponentSearch(GameServer& server, std::string uid, const Wish& wish)
    : server(server),
      uid(std::move(uid)),
      wish(Checked(wish)),
      catalogs(server.Catalogs()),
      tables(server.Feature<ServerTables>()),
      powerLevels(Need(tables.TournamentBalancingConfig()->powerLevelConfig)),
      mode(FindMode(catalogs, wish.TournamentMode)),
      armySize(std::clamp(GetArmySize(), 1, LargestArmy)),
      random(Logic::NewRandom()),
      armies(
          {
              .catalogs = catalogs,
              .board = FindBoard(catalogs, wish.BoardWidth, wish.BoardHeight),
              .rewards = Logic::BattleRewardList(tables.Get(&CdnItemConfigs::BattleRewardList)),
              .powerPerLevel = std::bind_front(&OpponentSearch::GetPowerPerLevel, this),
              .leagues = GetLeaguesUpTo(catalogs, wish.LeagueId),
              .armySize = armySize,
              .levelOfAll = mode.IsOfGuilds() ? wish.Champions.front()->Level : 0,
          },
          random)
{
}

List<Ref<Snapshot>> OpponentSearch::Find()
{
    if (mode.IsRanked())
        server.Feature<Ladder>().NoteSearch(uid); // The ladder accepts one result for each search.
    if (mode.IsOfGuilds())
        server.Feature<GuildSeasons>().NoteSearch(uid); // The tournament counts for the day of its search.
    return mode.tournamentLogicType == Config::TournamentLogicType::Gauntlet ? FindGauntlet() : FindClassic();
}

// Returns random invented players with about as many trophies as the player. Outside ranked mode, prestige points are
// compared instead of trophies.
std::vector<const InventedPlayer*> OpponentSearch::ChoosePlayers(size_t count)
{
    const int trophies = server.Feature<Ladder>().TrophiesOf(uid);
    const int prestige = static_cast<int>(std::clamp<int64_t>(wish.PrestigePoints, 0, INT32_MAX));
    const RankedSeason season = RankedSeason::Current();
    std::vector<std::pair<int, const InventedPlayer*>> byDistance;
    for (const InventedPlayer& player : server.Feature<InventedPlayers>().all)
    {
        if (mode.IsOfGuilds() && !IsOfAnotherGuild(player.socialId))
            continue;

        const int distance = mode.IsRanked() ? player.Trophies(season) - trophies : player.PrestigePoints() - prestige;
        byDistance.emplace_back(std::abs(distance), &player);
    }
    std::ranges::sort(byDistance);

    std::vector<const InventedPlayer*> nearest;
    for (const auto& [distance, player] : byDistance | std::views::take(Neighbours))
        nearest.push_back(player);
    return Logic::TakeRandomElements(nearest, std::min(count, nearest.size()), random);
}

const std::string& OpponentSearch::SocialIdOf(const std::string& device) const
{
    return server.Feature<People>().AccountOfDevice(device).User->SocialId;
}

bool OpponentSearch::IsOfAnotherGuild(const std::string& socialId) const
{
    const GuildRegister& guilds = server.Feature<GuildRegister>();
    const StoredGuild* guild = guilds.GuildOf(socialId);
    return guild && guild != guilds.GuildOf(SocialIdOf(uid));
}

// Returns a snapshot without battles.
Ref<Snapshot> OpponentSearch::MakeSnapshot(const InventedPlayer& player) const
{
    const auto snapshot = New<Snapshot>();
    snapshot->DebugSchemaVersion = wish.DebugSchemaVersion;
    snapshot->CatalogVersion = wish.CatalogVersion;
    snapshot->TournamentMode = wish.TournamentMode;
    snapshot->TournamentEventMode = wish.TournamentEventMode;
    snapshot->TournamentNumber = wish.TournamentNumber;
    snapshot->BoardWidth = wish.BoardWidth;
    snapshot->BoardHeight = wish.BoardHeight;
    snapshot->LeagueId = wish.LeagueId;
    snapshot->Uid = player.uid;
    snapshot->SocialId = player.socialId;
    snapshot->PlayerName = player.name;
    snapshot->UserSelectedCountryCode = player.flag;
    snapshot->AvatarId = player.avatarId;
    snapshot->AvatarFrameId = player.frameId;
    if (mode.IsRanked())
    {
        const int trophies = player.Trophies(RankedSeason::Current());
        snapshot->Trophies = trophies;
        snapshot->RankId = server.Feature<Ladder>().RankOf(trophies);
    }
    server.Feature<GuildRegister>().CopyGuildOf(player.socialId, *snapshot);
    return snapshot;
}

List<Ref<Snapshot>> OpponentSearch::FindGauntlet()
{
    List<Ref<Snapshot>> opponents;
    const size_t count = IsMirrored(wish) ? MirroredOpponents : GauntletOpponents;
    for (const InventedPlayer* player : ChoosePlayers(count))
    {
        const int round = static_cast<int>(opponents.size()) + 1;
        const double progress = (round - 1.0) / static_cast<double>(count - 1);
        const double factor = std::lerp(StrengthAtGauntletStart, StrengthAtGauntletEnd, progress);
        opponents.Add(MakeSnapshot(*player));
        // The opponent fights in this round only, so only the last battle is needed.
        opponents.back()->Battles.Add(armies.InventBattles(GetStrength(factor, progress), round).back());
    }
    return opponents;
}

// True for casual tournaments in the first league. In casual mode, a battle between two opponents is not simulated: the
// opponent with more armies wins. So only the player can defeat the strongest opponent, and beginners would need too
// long for this. Therefore, none of their opponents has more than FewestRounds armies.
bool OpponentSearch::IsForBeginners() const
{
    return IsCasual(wish) && wish.LeagueId == Need(catalogs.LeaguesCatalog->GetEntryAt(0)).backendId;
}

// Returns the average strength of the opponents' champions, relative to the player's best ones.
double OpponentSearch::GetUsualStrength() const
{
    if (!mode.IsRanked())
        return UsualStrength;

    const Ladder& ladder = server.Feature<Ladder>();
    const double progress = static_cast<double>(ladder.TrophiesOf(uid)) / ladder.TrophiesOfHighestRank();
    return std::lerp(StrengthAtFootOfLadder, StrengthAtHighestRank, std::min(progress, MostLadderProgress));
}

// Returns the opponents in random order.
std::vector<Ref<Snapshot>> OpponentSearch::InventClassicOpponents()
{
    const double usual = GetUsualStrength();
    // Strong opponents have armies for more battles.
    const int mostRounds = IsForBeginners() ? FewestRounds : MostRounds;
    std::vector<Ref<Snapshot>> invented;
    for (const InventedPlayer* player : ChoosePlayers(ClassicOpponents))
    {
        // from 0 for the weakest opponent to 1 for the strongest one
        const double standing = static_cast<double>(invented.size()) / (ClassicOpponents - 1);
        const double factor = usual + (standing - 0.5) * StrengthSpread;
        const int rounds = static_cast<int>(std::lerp(FewestRounds, mostRounds, standing));
        // In casual mode, beginners also meet clever opponents.
        const double skill = mode.IsRanked() ? player->skill : random.NextDouble();
        invented.push_back(MakeSnapshot(*player));
        invented.back()->Battles = armies.InventBattles(GetStrength(factor, (skill + standing) / 2), rounds);
    }
    Logic::Shuffle(invented, random);
    return invented;
}

List<Ref<Snapshot>> OpponentSearch::FindClassic()
{
    const std::vector<Ref<Snapshot>> invented = InventClassicOpponents();
    List<Ref<Snapshot>> opponents(invented.begin(), invented.end());
    MixInPosted(opponents);
    if (!opponents.empty() && opponents.size() % 2 == 0) // The player and the opponents must form pairs.
        opponents.RemoveAt(opponents.size() - 1);
    return opponents;
}

// Returns random tournaments of real players, at most one of each player. If the server has no invented players, these
// tournaments are the only opponents.
std::vector<Ref<Snapshot>> OpponentSearch::ChoosePosted()
{
    const auto& all = server.Feature<PostedSnapshots>().All();
    std::vector<Ref<Snapshot>> posted(all.begin(), all.end());
    Logic::Shuffle(posted, random);

    const size_t most = server.hasInventedPeople ? MostPostedOpponents : ClassicOpponents;
    std::vector<Ref<Snapshot>> chosen;
    std::set<std::string> senders;
    for (const Ref<Snapshot>& snapshot : posted)
    {
        // The searching player's own armies can only appear under the name of an invented player (see MixInPosted).
        const bool canAppear = snapshot->Uid != uid || server.hasInventedPeople;
        if (chosen.size() < most && canAppear && !senders.contains(snapshot->Uid) && Fits(*snapshot))
        {
            senders.insert(snapshot->Uid);
            chosen.push_back(snapshot);
        }
    }
    return chosen;
}

// Returns a copy of a real player's tournament, as the searching player may see it.
Ref<Snapshot> OpponentSearch::ToOpponent(const Snapshot& posted) const
{
    const Ref<Snapshot> opponent = Clone(&posted);
    opponent->Uid = opponent->SocialId = SocialIdOf(posted.Uid); // Players must not learn each other's uids.
    server.Feature<GuildRegister>().CopyGuildOf(opponent->SocialId, *opponent);
    if (IsForBeginners())
    {
        opponent->Battles.RemoveIf([](const Ref<BattleSchema>& battle) { return battle->RoundNumber > FewestRounds; });
        opponent->Battles.back()->FinalBattle = true; // The game refuses opponents without a final battle.
    }
    return opponent;
}

// Replaces some invented players with real ones. If there are no invented players, the real ones are added.
void OpponentSearch::MixInPosted(List<Ref<Snapshot>>& opponents)
{
    size_t index = 0;
    for (const Ref<Snapshot>& posted : ChoosePosted())
    {
        const Ref<Snapshot> opponent = ToOpponent(*posted);
        if (posted->Uid == uid) // The searching player's own armies appear under the name of the invented player.
            opponents[index]->Battles = opponent->Battles;
        else if (index < opponents.size())
            opponents[index] = opponent;
        else
            opponents.Add(opponent);
        ++index;
    }
}

bool OpponentSearch::Fits(const Snapshot& posted) const
{
    const auto kindOf = [](const auto& side)
    {
        return std::tie(side.DebugSchemaVersion, side.CatalogVersion, side.TournamentMode, side.TournamentEventMode,
            side.BoardWidth, side.BoardHeight, side.LeagueId);
    };
    if (kindOf(posted) != kindOf(wish) || !Logic::IsClassicSnapshotValid(posted))
        return false;
    if (mode.IsRanked() && posted.RankId.empty())
        return false; // The game refuses ranked opponents without a rank.
    if (mode.IsOfGuilds() && !IsOfAnotherGuild(SocialIdOf(posted.Uid)))
        return false;
    return HasValidArmies(posted, catalogs) && HasSimilarPower(posted);
}

bool OpponentSearch::HasSimilarPower(const Snapshot& posted) const
{
    const float power = GetChampionPower(wish.Champions);
    const auto& firstArmy = posted.Battles.front()->Army->Champions;
    if (std::ssize(firstArmy) != armySize || std::abs(GetChampionPower(firstArmy) / power - 1) > StrengthSpread)
        return false;

    // During a tournament, an army may grow: the War Tent, an artifact, allows one more champion, and the cards of each
    // round are enough for one level.
    const auto hasGrownTooMuch = [&](const Ref<BattleSchema>& battle)
    {
        const auto& champions = battle->Army->Champions;
        return std::ssize(champions) > armySize + 1 ||
               GetChampionPower(champions) > power * (1 + StrengthSpread) + static_cast<float>(battle->RoundNumber);
    };
    return std::ranges::none_of(posted.Battles, hasGrownTooMuch);
}

int OpponentSearch::GetArmySize() const
{
    if (IsCasual(wish))
        return GetHeroLevel(wish); // The request contains the army's size instead of the heroes' levels.

    // In events and in the guild arena, the number of selected champions is the army's size. In other modes, this
    // number can be wrong: an artifact of the last tournament may have allowed one more champion.
    const auto size = std::ranges::count_if(wish.Champions, [](const auto& champion) { return champion->Selected; });
    if (size > 0 && (mode.IsOfGuilds() || !wish.TournamentEventMode.empty()))
        return static_cast<int>(size);

    return Logic::LeagueIntermediateMilestonesList(tables).GetArmySize(wish.PrestigePoints);
}

float OpponentSearch::GetPowerPerLevel(const std::string& championId) const
{
    const auto* champion = catalogs.ChampionsCatalog->GetEntry(championId);
    return champion ? powerLevels.GetRarityWeight(*champion) : 1;
}

// Returns the average power of the player's best champions, as many as an army can have. Players who fight with weaker
// champions therefore do not get easier opponents.
float OpponentSearch::GetChampionPower(const List<Ref<ChampionSchema>>& champions) const
{
    std::vector<float> powers;
    for (const Ref<ChampionSchema>& champion : champions)
    {
        const int level = std::clamp(champion->Level, 0, 100); // A manipulated game could send any number.
        powers.push_back(static_cast<float>(level) * GetPowerPerLevel(champion->Id));
    }
    std::ranges::sort(powers, std::greater());
    powers.resize(static_cast<size_t>(armySize)); // If champions are missing, their power is 0.
    const float average = std::accumulate(powers.begin(), powers.end(), 0.f) / static_cast<float>(armySize);
    return std::max(1.f, average); // Callers divide by the result.
}

// Returns the strength of an opponent. `strengthFactor` compares the opponent's levels with the player's.
InventedArmies::Strength OpponentSearch::GetStrength(double strengthFactor, double skill) const
{
    // In the guild arena, all champions have the same level.
    const double factor = mode.IsOfGuilds() ? 1 : strengthFactor;
    const double power = GetChampionPower(wish.Champions);
    // In casual mode, the request contains no hero levels. The level is then estimated: heroes gain levels more slowly
    // than champions.
    const double heroLevel = IsCasual(wish) ? power / 3 + 1 : GetHeroLevel(wish);
    const int highestHeroLevel =
        Logic::CharacterUpgradePriceList(tables.Get(&CdnItemConfigs::HeroUpgradePriceList)).GetMaxLevel();
    return {
        .championPower = static_cast<float>(power * factor),
        .heroLevel = static_cast<int>(std::clamp<double>(std::round(heroLevel * factor), 1, highestHeroLevel)),
        .skill = skill,
    };
}

}
