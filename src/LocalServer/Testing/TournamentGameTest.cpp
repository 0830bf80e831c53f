#include "LocalServer/Testing/TournamentGameTest.h"

#include "Base/Random.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Events/EventTemplatesConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/RankedMode/RankedSeasonConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/Tournaments/TournamentModifierConfig.h"
#include "Tovrask.Bravadon.Config/Arenas/ArenasCatalog.h"
#include "Tovrask.Bravadon.Config/Battles/AllSpecificationsProvider.h"
#include "Tovrask.Bravadon.Config/Battles/BattleCatalogs.h"
#include "Tovrask.Bravadon.Config/Battles/BattleStateConfigs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Catalogs/ScreenStatesCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Guilds/GuildScreenStateConfigs.h"
#include "Tovrask.Bravadon.Config/PowerLevel/PowerLevelConfigs.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergiesCatalog.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentBalancingConfiguration.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyDecksData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Events/EventsData.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/RankedMode/RankedModeData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentModifierData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/Armies/ArmyDraftStateModel.h"
#include "Tovrask.Bravadon.Logic/Armies/ArmySizeLimitModel.h"
#include "Tovrask.Bravadon.Logic/Armies/BottomTiles.h"
#include "Tovrask.Bravadon.Logic/Armies/IChampionPositioner.h"
#include "Tovrask.Bravadon.Logic/Battles/BattleOverStateModel.h"
#include "Tovrask.Bravadon.Logic/Battles/BattleStateModel.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Events/EventGenerator.h"
#include "Tovrask.Bravadon.Logic/Events/EventsPopupStateModel.h"
#include "Tovrask.Bravadon.Logic/GuildSeason/GuildArenaHubStateModel.h"
#include "Tovrask.Bravadon.Logic/Leagues/LeagueIntermediateMilestonesList.h"
#include "Tovrask.Bravadon.Logic/Mappers/ReplayMapper.h"
#include "Tovrask.Bravadon.Logic/Matchmaking/MatchmakingStateModel.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Logic/PowerLevel/RarityPowerLevelCalculator.h"
#include "Tovrask.Bravadon.Logic/RankedMode/BackendRankProvider.h"
#include "Tovrask.Bravadon.Logic/RankedMode/RankChanges.h"
#include "Tovrask.Bravadon.Logic/Rewards/BattleRewardList.h"
#include "Tovrask.Bravadon.Logic/Rewards/BattleRewardStateModel.h"
#include "Tovrask.Bravadon.Logic/Startup/StartupLoading.h"
#include "Tovrask.Bravadon.Logic/Testing/RecordBattle.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentContext.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentEndStateModel.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentLeaderboardBaseModel.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentModifierGenerator.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRules.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentStateModel.h"
#include "Tovrask.Bravadon.Simulation.Balancing/ReplayPlayer.h"

namespace LocalServer::Testing
{

using namespace Base;
using namespace Tovrask;
using namespace Tovrask::Bravadon;
using namespace Tovrask::Bravadon::Data;
using namespace Tovrask::Bravadon::Logic;

TournamentGameTest::TournamentGameTest()
{
    Random::SetSeed(1);
    player->Onboarding->MarkAllStepsAsDone();
    application.OnboardingContext.CompletePvpTournament();
}

void TournamentGameTest::ReachWithUsualLevels(int prestigePoints)
{
    ReachPrestige(prestigePoints);
    const auto balancing = application.Configurations.TournamentBalancingConfig();
    const RarityPowerLevelCalculator calculator(Need(balancing->powerLevelConfig), application.Catalogs);
    const float power =
        balancing->GetExpectedPowerLevel(prestigePoints) / (GetUnlockedArmySize(*player, application) + 0.4f);
    for (const auto& [id, level] : player->UnlockedChampionLevels)
        level->Level = std::max(1, ToInt32(RoundEven(power / calculator.GetRarityWeight(id))));
    player->Army->Hero->Level = std::clamp(ToInt32(power / 3 + 1), 1, 15);
    SetHeroLevel(*player, player->Army->Hero->Id, player->Army->Hero->Level);
}

void TournamentGameTest::ReachLeague(const std::string& leagueId)
{
    const LeagueIntermediateMilestonesList milestones(application.Configurations);
    ReachWithUsualLevels(milestones.GetLeaguePrestigeRange(leagueId).first + 40); // soon after the league's beginning
}

void TournamentGameTest::EnterSeason()
{
    player->RankedMode->CurrentRankedSeasonId =
        application.Configurations.InitializationConfig->RankedSeasonConfiguration->SeasonId;
    ProcessBackendRankUpdates(*player, Get(BackendRankProvider::Fetch(ClientInfo())).RankUpdates, application.Catalogs);
}

MatchmakingResult TournamentGameTest::Search(const std::string& tournamentType)
{
    player->SelectedTournamentTypeId = tournamentType;
    return Search(CreateDefaultTournamentParameters(*player, application));
}

MatchmakingResult TournamentGameTest::Search(const Ref<TournamentParametersData>& parameters)
{
    MatchmakingStateModel model(application, player, ClientInfo(), parameters);
    const MatchmakingResult result = Get(model.StartMatchmaking());
    if (result.Status == MatchmakingResultStatus::Completed)
        model.CreateAndStartTournament(result.Opponents);
    return result;
}

void TournamentGameTest::StartAgainst(
    const List<Ref<TournamentOpponentData>>& opponents, const Ref<TournamentParametersData>& parameters)
{
    List<Ref<TournamentOpponentData>> copies;
    for (const auto& opponent : opponents)
        copies.Add(Clone(opponent));
    application.Tournament.Handler.CreateAndSetTournament(copies, parameters);
    const auto rules = application.Tournament.ConfigurationProvider.GetCurrentConfig();
    application.Tournament.Handler.StartTournament(*rules);
    if (rules->GetBattleRewardsList().HasRewardForRound(0))
    {
        application.Tournament.Handler.SetTournamentStep(TournamentStep::BattleReward, *rules);
        ClaimReward();
    }
}

void TournamentGameTest::StartEvent(const BackendConfigs::TournamentEventConfig& config)
{
    const Ref<EventData> event = GenerateEvent(config, *player, application.Catalogs);
    const EventsPopupStateModel popup(application, user, event);
    const auto parameters = popup.GetTournamentParameters(popup.ShouldShowDraftSequence() ? Draft() : nullptr);
    if (event->Opponents)
        StartAgainst(event->Opponents, parameters);
    else if (Search(parameters).Status != MatchmakingResultStatus::Completed)
        throw InvalidOperationException("There are no opponents for " + config.Id + ".");
}

Ref<ArmyCollectionData> TournamentGameTest::Draft() const
{
    FixedPoint::Random random(Random::Range(0, INT32_MAX));
    const auto& config = *ConfigOf<Config::ArmyDraftStateConfig>("ArmyDraftState").armyDraftConfig;
    return DealArmy(application.Catalogs, config, {}, random);
}

void TournamentGameTest::StartGuildTournament()
{
    const auto& classes = application.Catalogs.ClassesCatalog->entries;
    const auto fervour = New<BackendConfigs::TournamentModifierConfig>();
    fervour->Id = "Fervour";
    fervour->ClassOriginId = Random::Pick(classes)->id;
    fervour->Amount = 30;
    const auto parameters =
        CreateGuildTournamentParameters(ConfigOf<Config::GuildArenaHubStateConfig>("GuildArenaHubState"),
            {GenerateTournamentModifier(*fervour, *application.Catalogs.TournamentModifiersCatalog)}, *player,
            application.Catalogs);
    if (Search(parameters).Status != MatchmakingResultStatus::Completed)
        throw InvalidOperationException("There are no opponents in the guild arena.");
}

void TournamentGameTest::PlayToTheEnd()
{
    for (auto next = TournamentLeaderboardNextState::NextBattle; next != TournamentLeaderboardNextState::TournamentEnd;)
    {
        PlayBattle();
        next = TournamentLeaderboardBaseModel(application, player).Continue();
        if (next == TournamentLeaderboardNextState::BattleReward)
            ClaimReward();
    }
}

void TournamentGameTest::ClaimReward()
{
    const auto& screen = Need(application.Catalogs.ScreenStatesCatalog->GetEntry("BattleRewardState"));
    BattleRewardStateModel rewards(
        application, player, *As<const Config::BattleRewardStateConfig>(screen.assets.at(0)));
    rewards.GenerateMissingOpponentArtifactRewards();
    const auto best =
        std::ranges::max_element(rewards.GetRewards(), {}, [this](const auto& reward) { return RateReward(*reward); });
    rewards.ClaimReward((*best)->RewardGuid, {});
}

RequestTaskStatus TournamentGameTest::SendResult()
{
    TournamentEndStateModel end(application, player, ClientInfo());
    return Get(end.SendSnapshot());
}

void TournamentGameTest::Leave() { application.Tournament.Handler.FinishAllTournaments(); }

TournamentGameTest::Team TournamentGameTest::GetChampionsAtHand() const
{
    const Ref<ArmyCollectionData>& lent = player->CurrentTournament()->Parameters->CustomArmyCollection;
    const auto isAtHand = [&](const Config::ChampionCatalogEntry* champion)
    {
        return lent ? std::ranges::any_of(lent->Champions, [&](const auto& one) { return one->Id == champion->id; })
                    : IsChampionObtained(*player, champion->id);
    };
    Team champions;
    std::ranges::copy_if(application.Catalogs.ChampionsCatalog->entries, std::back_inserter(champions), isAtHand);
    return champions;
}

// Places champions alternately in front and at the back, as far as the tournament's rules allow.
void TournamentGameTest::PlaceChampions(const TournamentStateModel& board)
{
    const Simulation::BoardSpecification& specification = board.CurrentArena().BoardSpecification();
    if (!board.CanChooseChampions())
    {
        BottomTiles tiles(specification);
        for (const auto& lent : player->Army->Champions)
            lent->Position = tiles.Occupy(Need(application.Catalogs.ChampionsCatalog->GetEntry(lent->Id)));
        return;
    }

    Team bench = GetChampionsAtHand();
    Team team;
    BottomTiles tiles(specification);
    player->Army->RemoveAllChampions();
    while (std::ssize(team) < board.ArmySizeLimitModel->GetArmySizeLimit() && !bench.empty())
    {
        const auto worth = [&](const auto* champion)
        {
            const bool standsInFront = BottomTiles(specification).Occupy(*champion)->Y == specification.Height / 2 - 1;
            return (standsInFront == (team.size() % 2 == 0) ? 10 : 0) + Rate(*champion, team);
        };
        const auto best = onlyFillsTheBoard ? bench.begin() + Random::Range(0, static_cast<int>(bench.size()))
                                            : std::ranges::max_element(bench, {}, worth);
        const Config::ChampionCatalogEntry& champion = **best;
        bench.erase(best);
        const auto placed = New<PlacedChampionData>(champion.id, GetChampionLevelInTournament(*player, champion.id));
        if (!board.ChampionPositioner->CanAddChampion(*placed))
            continue;

        placed->Position = tiles.Occupy(champion);
        player->Army->AddChampion(placed);
        team.push_back(&champion);
    }
}

double TournamentGameTest::Rate(const Config::ChampionCatalogEntry& champion, const Team& team) const
{
    return static_cast<double>(std::ranges::count_if(team, [&](const auto* member)
        { return member->origin == champion.origin || member->championClass == champion.championClass; }));
}

void TournamentGameTest::PlayBattle()
{
    TournamentStateModel board(user, application, false, false);
    board.PrepareArmies();
    PlaceChampions(board);
    const int seed = Random::Range(0, INT32_MAX);
    board.SetTournamentStep(seed);
    auto specifications =
        Config::GetAllSpecifications(application.Catalogs, application.Configurations.BattleSpecification);
    // GetAllSpecifications leaves out the bosses.
    for (const auto* boss : application.Catalogs.OverrideChampionsCatalog->entries)
        specifications.AllChampions.Add(boss->id, &boss->Specification());
    const auto replay = CreateReplay(
        {.TeamA = *player->Army, .TeamB = *board.Enemy.Army, .ArenaId = board.ArenaId(), .RandomSeed = seed});
    replay->GameModeSystemId =
        Need(application.Tournament.ConfigurationProvider.GetCurrentConfig()->CatalogEntry.gameModeSystem).id;
    Simulation::ReplayPlayer battle(replay, specifications);
    battle.PlayBattleSimulation(300);
    ReadBattle(battle);

    const BattleStateModel model(application, player, board.Player, board.Enemy);
    const BattleOverData result = Logic::Testing::RecordBattle(model, battle);
    BattleOverStateModel battleOver(
        application, player, {.Player = board.Player, .Enemy = board.Enemy, .BattleOverData = result});
    Get(battleOver.FinishTournamentRoundAsync());
}

}
