#include "Tovrask.Bravadon.Logic/GuildSeason/GuildArenaHubStateModel.h"

#include "Tovrask.Bravadon.BackendConfigs/GuildSeason/GuildsSeasonConfigs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Guilds/GuildScreenStateConfigs.h"
#include "Tovrask.Bravadon.Config/Guilds/GuildStateConfigs.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyDecksData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Social/SocialData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/Armies/ArmyRules.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/GuildSeason/GuildWeeklySplitStateModel.h"
#include "Tovrask.Bravadon.Logic/GuildSeason/GuildsSeasonHandler.h"
#include "Tovrask.Bravadon.Logic/GuildSeason/WeekNumber.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildsHandler.h"
#include "Tovrask.Bravadon.Logic/RandomPicks.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentParametersCreator.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Logic
{

namespace
{

constexpr const char* MainDeck = "main";
constexpr const char* GuildDeck = "guild";

// Returns the selected army of a deck. If the army was saved without a hero, the army first gets the player's current
// hero.
Ref<Data::ArmyData> PrepareSelectedArmy(const Data::ArmyDeckData& deck, const Data::PlayerUserData& player)
{
    const Ref<Data::ArmyData> army = At(deck.Decks, deck.SelectedDeckIndex);
    if (!army->Hero)
        army->Hero = Clone(player.Army->Hero);
    return army;
}

// Creates the armies with which the player enters the arena for the first time. They contain only the hero of the
// player's main army.
Ref<Data::ArmyDeckData> CreateGuildDeck(const Data::PlayerUserData& player, int characterLevel)
{
    const Data::ArmyDecksData& decks = *player.ArmyDecksRepository;
    // The army on the board may have another hero than its saved copy.
    const bool isMainOnBoard = decks.SelectedId == MainDeck;
    const Ref<Data::ArmyData> main =
        isMainOnBoard ? player.Army : PrepareSelectedArmy(*decks.ArmyDecks.At(MainDeck), player);
    const Ref<Data::ArmyDeckData> deck = MakeDecksWithHeroOnly(main->Hero->Id, characterLevel);
    deck->IsCustomCollection = true;
    return deck;
}

}

Ref<Data::TournamentParametersData> CreateGuildTournamentParameters(const Config::GuildArenaHubStateConfig& config,
    const List<Ref<Data::TournamentModifierData>>& rulesOfTheWeek, const Data::PlayerUserData& player,
    const Config::Catalogs& catalogs)
{
    const Config::GuildTournamentArmyConfig& army = Need(config.guildTournamentArmyConfig);
    return CreateTournamentParameters(
        {
            .TournamentTypeId = Need(config.guildTournamentCatalogEntry).id,
            .ArenaId = config.guildArenaId,
            .CustomArmyDeckId = GuildDeck,
            .Modifiers = rulesOfTheWeek,
            .ArmySizeLimit = army.armySizeLimit,
            .UseCustomCollection = true,
            .HeroLevelOverride = army.characterLevel,
            .ChampionLevelOverride = army.characterLevel,
        },
        player, catalogs);
}

GuildArenaHubStateModel::GuildArenaHubStateModel(const UserContext& user,
    const Config::GuildArenaHubStateConfig& config, const GuildsHandler& guilds, const GuildsSeasonHandler& season,
    const Config::Catalogs& catalogs, std::optional<int> guildCrownsAmount)
    : CharacterLevel(Need(config.guildTournamentArmyConfig).characterLevel),
      ArmySizeLimit(config.guildTournamentArmyConfig->armySizeLimit),
      user(user),
      config(config),
      guilds(guilds),
      season(season),
      catalogs(catalogs),
      crownsToAnimate(guildCrownsAmount.value_or(0))
{
}

Ref<Data::ArmyData> GuildArenaHubStateModel::GetGuildArmy() const
{
    Data::PlayerUserData& player = *user.CurrentPlayer();
    auto& decks = player.ArmyDecksRepository->ArmyDecks;
    if (!decks.Contains(GuildDeck)) // The player enters the arena for the first time.
        decks[GuildDeck] = CreateGuildDeck(player, CharacterLevel);
    return PrepareSelectedArmy(*decks.At(GuildDeck), player);
}

Ref<Data::ArmyCollectionData> GuildArenaHubStateModel::GetArmyCollection() const
{
    return GetTournamentParametersData()->CustomArmyCollection;
}

Ref<Data::TournamentParametersData> GuildArenaHubStateModel::GetTournamentParametersData() const
{
    return CreateGuildTournamentParameters(
        config, GuildWeeklySplitStateModel::GetBattleModifiers(season, catalogs), *user.CurrentPlayer(), catalogs);
}

std::vector<const Config::HeroCatalogEntry*> GuildArenaHubStateModel::GenerateBackgroundHeroIds(
    size_t numberOfHeroes) const
{
    auto heroes = catalogs.HeroesCatalog->GetAllEntries();
    std::erase(heroes, catalogs.HeroesCatalog->GetEntry(GetGuildArmy()->Hero->Id));
    FixedPoint::Random random = NewRandom();
    return TakeRandomElements(heroes, std::min(numberOfHeroes, heroes.size()), random);
}

int GuildArenaHubStateModel::GetWeeklySplitCrowns() const
{
    return guilds.GetGuild() ? guilds.GetGuild()->BaseInfo->WeeklySplitCrowns : 0;
}

int GuildArenaHubStateModel::GetGuildLeaderboardPlacement() const
{
    const auto leaderboard = season.GetGuildsLeaderboard(/*isSeason=*/false);
    if (!leaderboard) // Until the leaderboard arrives, the last known position is shown.
        return user.CurrentPlayer()->Social->Guilds->LastSeenWeeklySplitLeaderboardPosition;

    const auto guild = guilds.GetGuild();
    return leaderboard->ComputePlace(guild ? guild->BaseInfo.Get() : nullptr);
}

void GuildArenaHubStateModel::UpdateLastSeenGuildLeaderboardPosition(int placement)
{
    user.CurrentPlayer()->Social->Guilds->LastSeenWeeklySplitLeaderboardPosition = placement;
}

std::optional<DateTime> GuildArenaHubStateModel::GetWeekEndDateTime() const
{
    const auto week = season.GetCurrentWeekInfo();
    return week ? week->WeekEndDate : std::nullopt;
}

std::string GuildArenaHubStateModel::GetLocalizedMaxChampionsText() const
{
    return Localizer::Instance().GetText(config.maxChampionsLocalizationKey, ArmySizeLimit);
}

std::string GuildArenaHubStateModel::GetLocalizedCharacterLevelText() const
{
    return Localizer::Instance().GetText(config.characterLevelLocalizationKey, CharacterLevel);
}

std::string GuildArenaHubStateModel::GetLocalizedDailyTournamentsText() const
{
    const auto& backendConfig = season.GetSeasonsBackendConfig(); // null until the backend has answered
    return Localizer::Instance().GetText(config.dailyBattlesAmountKey,
        backendConfig ? std::to_string(backendConfig->RemainingTournamentsPerDay) : "",
        backendConfig ? std::to_string(backendConfig->AmountOfTournamentsPerDay) : "");
}

std::string GuildArenaHubStateModel::GetLocalizedWeekNumberText() const
{
    const auto week = season.GetCurrentWeekInfo();
    return Localizer::Instance().GetText(
        config.weekNumberTextKey, week ? WeekNumber(week->WeekIndex->Week) : 0, week ? week->WeeksInSeason : 0);
}

std::string GuildArenaHubStateModel::GetGuildPositionText(int placement) const
{
    return Localizer::Instance().GetText(config.guildPositionLocalizationKey, placement);
}

}
