#include "Tovrask.Bravadon.Analytics/Armies/BoostTooltips.h"
#include "Tovrask.Bravadon.Analytics/Armies/ChampionFilterTracker.h"
#include "Tovrask.Bravadon.Analytics/Armies/PlayerInfoMapper.h"
#include "Tovrask.Bravadon.Analytics/Attribution/AppsflyerEvents.h"
#include "Tovrask.Bravadon.Analytics/Devices/DeviceInfoProvider.h"
#include "Tovrask.Bravadon.Analytics/Schema/ProfileRecords.h"
#include "Tovrask.Bravadon.Analytics/Schema/TournamentRecords.h"
#include "Tovrask.Bravadon.Analytics/Screens/ScreenTrackerTable.h"
#include "Tovrask.Bravadon.Analytics/Stopwatch.h"
#include "Tovrask.Bravadon.Analytics/Tournaments/RoundTracker.h"
#include "Tovrask.Bravadon.Analytics/Tournaments/TournamentTracker.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Controllers/Armies/ArmyDraftStateController.h"
#include "Tovrask.Bravadon.Controllers/Challenges/SocialArmyDraftStateController.h"
#include "Tovrask.Bravadon.Controllers/Challenges/SocialTournamentController.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Controllers/Matchmaking/MatchmakingStateController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/ArmyPlacementController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/BattleStartController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/ForfeitController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentLeaderboardStateController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentRewardStateController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentStateController.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyDecksData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Logic/Armies/ArmyDeckModel.h"
#include "Tovrask.Bravadon.Logic/Armies/ArmySizeLimitModel.h"
#include "Tovrask.Bravadon.Logic/Armies/IChampionPositioner.h"
#include "Tovrask.Bravadon.Logic/Battles/BattleStateModel.h"
#include "Tovrask.Bravadon.Logic/Challenges/SocialChallengeHandler.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"
#include "Tovrask.Bravadon.Logic/Startup/StartupLoading.h"
#include "Tovrask.Bravadon.Logic/Tournaments/LeaderboardModel.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRewardStateModel.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRules.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentStateModel.h"

namespace Tovrask::Bravadon::Analytics
{

namespace
{

std::optional<std::string> GetHeroId(const Data::ArmyData* army)
{
    return army && army->Hero ? std::optional(army->Hero->Id) : std::nullopt;
}

// ---- The board ----

Ref<Schema::FormationSlotChampionData> DescribeChampion(const Data::PlacedChampionData& champion)
{
    const auto data = New<Schema::FormationSlotChampionData>();
    data->Id = champion.Id;
    data->Level = champion.Level;
    data->X = champion.Position->X;
    data->Y = champion.Position->Y;
    return data;
}

Ref<Schema::FormationsData> GetFormations(const Data::PlayerUserData& player)
{
    const auto data = New<Schema::FormationsData>();
    data->Formations = List<Ref<Schema::FormationSlotData>>::New();
    for (const Ref<Data::ArmyData>& deck : player.ArmyDecks()->Decks)
    {
        const auto slot = New<Schema::FormationSlotData>();
        slot->SlotId = static_cast<int>(data->Formations.size()) + 1;
        slot->Champions = List<Ref<Schema::FormationSlotChampionData>>::New();
        if (deck)
        {
            for (const Ref<Data::PlacedChampionData>& champion : deck->Champions)
                slot->Champions.Add(DescribeChampion(*champion));
        }
        data->Formations.Add(slot);
    }
    return data;
}

std::optional<std::string> GetInputText(Data::ChampionPlacementMode mode)
{
    switch (mode)
    {
    case Data::ChampionPlacementMode::Drag:
        return "drag";
    case Data::ChampionPlacementMode::DoubleClick:
        return "double-tap";
    case Data::ChampionPlacementMode::UseButton:
        return "use-button";
    case Data::ChampionPlacementMode::Click:
        return std::nullopt; // The champion was moved by the game, not by the player.
    }
    return std::nullopt;
}

const char* GetPlacementText(const Data::ChampionReplacementInfo& replacement)
{
    if (replacement.ReplacedChampionId.empty())
        return "place";
    return replacement.Mode == Data::ChampionReplacementMode::Swap ? "swap" : "replace";
}

const char* GetRemovalText(Data::ChampionRemovalReason reason)
{
    switch (reason)
    {
    case Data::ChampionRemovalReason::Auto:
        return "auto-remove";
    case Data::ChampionRemovalReason::ExceedingLimit:
        return "remove-exceeding";
    case Data::ChampionRemovalReason::Manual:
        return "remove";
    }
    throw NotImplementedException("Analytics has no name for the reason why the champion was removed.");
}

class TournamentScreenTracker : public ScreenTracker<Controllers::TournamentStateController>
{
    using ScreenTracker::ScreenTracker;

    void AfterCreated() override
    {
        Controllers::ArmyPlacementController& placement = StateController().ArmyPlacement();
        championFilterTracker.emplace(Analytics(), placement.ChampionFilter());
        Observe(StateController().BattleStart().OnStartBattle,
            [this]
            {
                AddStartRoundEvent(Analytics(), DescribeRound());
                // The event of the next round contains the time since this click.
                Analytics().LastBattleButtonClickedTime = DateTime::UtcNow();
            });
        Observe(StateController().BattleStart().NotEnoughChampionsTriggered,
            &TournamentScreenTracker::HandleNotEnoughChampions);
        Observe(UiView().TournamentHeaderUiView().OnOpponentButtonClicked(),
            &TournamentScreenTracker::HandleOpponentButtonClicked);
        Observe(UiView().PlayerPowerLevel().OnTooltipButtonClicked(),
            &TournamentScreenTracker::HandlePowerMeterButtonClicked);
        ObservePanels(/*isPlayer=*/true, UiView().ArtifactPanelUiView(), UiView().SynergyPanelUiView());
        ObservePanels(
            /*isPlayer=*/false, UiView().OpponentArtifactPanelUiView(), UiView().OpponentSynergyPanelUiView());
        Observe(Need(Model().ChampionPositioner).OnChampionAdded, &TournamentScreenTracker::HandleChampionAdded);
        Observe(Need(Model().ChampionPositioner).OnChampionRemoved, &TournamentScreenTracker::HandleChampionRemoved);
        Observe(placement.ArmyDecks().OnSwitchArmyDeck, &TournamentScreenTracker::HandleSwitchArmyDeck);
        Observe(StateController().ForfeitController().OnForfeitCompleted,
            [this] { HandleCancel(Data::TournamentCancelReason::Forfeit); });
        if (Controllers::SocialTournamentController* const social = StateController().SocialTournamentController())
            Observe(social->OnTournamentFinish, &TournamentScreenTracker::HandleCancel);
    }

    void AfterDestroy() override
    {
        if (championFilterTracker)
            championFilterTracker->ScreenWasClosed();
    }

    // ---- Tooltips ----

    void ObservePanels(bool isPlayer, Views::ArtifactsPanelUiView& artifacts, Views::SynergyPanelUiView& synergies)
    {
        Observe(artifacts.OnArtifactClicked, [this, isPlayer, &artifacts](const std::string& id, Host::SceneObject*)
            { AddArtifactTooltipEvent(Context(), GetTooltip(id, isPlayer, artifacts)); });
        Observe(synergies.OnSynergyClicked, [this, isPlayer, &synergies](const std::string& id, Host::SceneObject*)
            { AddSynergyTooltipEvent(Context(), GetTooltip(id, isPlayer, synergies)); });
    }

    template<class Panel>
    BoostTooltip GetTooltip(const std::string& id, bool isPlayer, const Panel& panel) const
    {
        return {
            .Id = id,
            .Screen = "tournament",
            .IsPlayerSource = isPlayer,
            .PositionInPanel = panel.GetPositionInPanel(id),
            .Amount = panel.GetNumberOfUiViews(),
            .Army = Need(isPlayer ? Model().Player.Army : Model().Enemy.Army),
        };
    }

    void HandlePowerMeterButtonClicked()
    {
        if (!Model().IsInitialTutorialDone())
            return; // The backend does not expect this event during the tutorial.

        Schema::PowerLevelTooltipData data;
        SetBattle(data);
        data.LeagueId = LeagueId();
        PostIfActive("power-level-info", "tool-tip",
            {.p4 = StateController().ArmyPlacement().PlayerPowerLevel().LastPowerLevel(), .data = data});
    }

    void HandleOpponentButtonClicked()
    {
        Schema::BattleConfigurationData data;
        SetBattleConfiguration(Analytics(), DescribeRound(), data);
        data.RankStats = GetRankStatsWithDates(Context());
        data.ModeTournamentNumber = GetCurrentModeTournamentsPlayed(Context());
        const Data::ArmyData* const army = Model().Enemy.Army.Get();
        PostIfActive("opponent-info", "opponent-view",
            {.p1 = GetHeroId(army),
                .p2 = LeagueId(),
                .p3 = army && army->Hero ? std::optional<int64_t>(army->Hero->Level) : std::nullopt,
                .p4 = Player().NumberOfTournamentsPlayed(),
                .p5 = GetCurrentBattleText(Context()),
                .data = data});
    }

    // ---- The army ----

    void HandleChampionAdded(const Logic::ChampionPlacedEventArgs& placed)
    {
        Schema::MoveChampionData data;
        data.PosX = placed.Champion->Position->X;
        data.PosY = placed.Champion->Position->Y;
        data.ReplacedChampId = placed.ReplacementInfo.ReplacedChampionId;
        AddMoveEvent(placed.Champion->Id, GetPlacementText(placed.ReplacementInfo), placed.PlacementMode,
            /*includesCounts=*/true, data);
    }

    void HandleChampionRemoved(const Logic::ChampionRemovedEventArgs& removed)
    {
        // If the champion exceeded a limit, the backend expects no counts of champions.
        const bool includesCounts = removed.RemovalReason != Data::ChampionRemovalReason::ExceedingLimit;
        AddMoveEvent(
            removed.Champion->Id, GetRemovalText(removed.RemovalReason), removed.PlacementMode, includesCounts);
    }

    void AddMoveEvent(const std::string& championId, const char* moveKind, Data::ChampionPlacementMode mode,
        bool includesCounts, Schema::MoveChampionData data = {})
    {
        SetBattle(data);
        data.LeagueId = LeagueId();
        const int obtained = Logic::CountObtainedChampions(Player(), *Context().Application.Catalogs.ChampionsCatalog);
        const auto onBoard = static_cast<int64_t>(Player().Army->Champions.size());
        const int64_t notOnBoard = obtained - onBoard;
        PostIfActive("champion", "move",
            {.p1 = championId,
                .p2 = moveKind,
                .p3 = includesCounts ? std::optional(onBoard) : std::nullopt,
                .p4 = includesCounts ? std::optional(notOnBoard) : std::nullopt,
                .p5 = GetInputText(mode),
                .data = data});
    }

    void HandleSwitchArmyDeck()
    {
        PostIfActive("formation-info", "select-slot",
            {.p1 = LeagueId(),
                .p2 = GetClassName(StateController()),
                .p3 = Player().ArmyDecks()->SelectedDeckIndex + 1,
                .p4 = Player().NumberOfTournamentsPlayed(),
                .p5 = GetCurrentBattleText(Context()),
                .data = GetFormations(Player())});
    }

    // ---- The round and the tournament ----

    void HandleNotEnoughChampions()
    {
        // The backend expects the time since the start of the program, rounded down to whole seconds.
        const auto runningSeconds = static_cast<int64_t>(RunningSeconds());
        // If the tournament has already ended, the backend expects the first round.
        const Ref<Data::TournamentData> tournament = Player().CurrentTournament();
        const int round = tournament ? tournament->NumberOfCurrentRound : 1;
        Post("round-info", "champions-missing",
            {.elapsedMilliseconds = runningSeconds * 1000,
                .p1 = Player().TournamentTypeId(),
                .p4 = GetCurrentModeTournamentsPlayed(Context()),
                .p5 = std::to_string(round)});
    }

    void HandleCancel(Data::TournamentCancelReason reason)
    {
        AddEndTournamentEvents(
            Context(), {.FinishType = FinishType::Cancel, .CancelReason = reason, .PlayerPlacement = GetPlacement()});
    }

    int GetPlacement() const
    {
        const Data::TournamentData& tournament = GetCurrentTournament(Context());
        // Before the first battle, the opponent may not have an army yet. The leaderboard cannot show such an opponent,
        // and the backend expects the first place.
        if (tournament.NumberOfCurrentRound == 1 && !Model().Enemy.Army)
            return 1;

        const Logic::LeaderboardModelParameters parameters{
            .RoundNumber = tournament.NumberOfCurrentRound,
            .BattleNumber = tournament.NumberOfCurrentBattle,
            .IsMatchmaking = true,
        };
        return Logic::LeaderboardModel(Context().Application, Context().User.CurrentPlayer(), parameters)
            .GetCurrentPlayerPlacement();
    }

    StartRoundEventArgs DescribeRound() const
    {
        const Controllers::ArmyPlacementController& placement = StateController().ArmyPlacement();
        return {
            .PlayerArmy = Need(Model().Player.Army),
            .Enemy = Model().Enemy,
            .EnemyPowerLevel = placement.OpponentPowerLevel().GetPowerLevel(),
            .PlayerPowerLevel = placement.PlayerPowerLevel().LastPowerLevel(),
            .ArmySizeLimit = Model().ArmySizeLimitModel->GetArmySizeLimit(),
        };
    }

    void SetBattle(Schema::BattleData& data) const
    {
        data.RoundId = GetCurrentTournament(Context()).NumberOfCurrentBattle;
        data.TournamentNumber = Player().NumberOfTournamentsPlayed();
    }

    const std::string& LeagueId() const { return Player().League->ActiveLeagueId; }
    Logic::TournamentStateModel& Model() const { return StateController().Model(); }

    std::optional<ChampionFilterTracker> championFilterTracker;
};

// ---- The standings ----

Ref<Schema::LeaderboardOpponentInfo> GetNextOpponent(
    const Data::TournamentOpponentData& opponent, const Logic::LeaderboardModel& leaderboard)
{
    const auto info = New<Schema::LeaderboardOpponentInfo>();
    info->Id = opponent.Id;
    if (opponent.User)
        info->Name = opponent.User->Name;
    if (const Ref<Data::HeroData> hero = Logic::GetHeroForRound(opponent, leaderboard.Parameters.RoundNumber))
    {
        info->Hero = New<Schema::HeroStatistics>();
        info->Hero->Id = hero->Id;
        info->Hero->Level = hero->Level;
        info->Hero->HealthPercentage = hero->HealthPercentage();
    }
    const auto& rows = leaderboard.LeaderboardPlayers;
    const auto row = std::ranges::find(
        rows, opponent.Id, [](const Data::LeaderboardPlayerData& candidate) { return candidate.Player.Id; });
    info->Position = row == rows.end() ? 0 : static_cast<int>(row - rows.begin()) + 1;
    return info;
}

class TournamentLeaderboardScreenTracker : public ScreenTracker<Controllers::TournamentLeaderboardStateController>
{
    using ScreenTracker::ScreenTracker;

    void AfterCreated() override
    {
        if (const Logic::LeaderboardModel* const model = Leaderboard(); model && model->Parameters.ShowRoundResults)
            AddLeaderboardEvent(*model);
        Observe(UiView().CancelTournamentButton().OnClicked,
            &TournamentLeaderboardScreenTracker::HandleCancelButtonClicked);
        Observe(StateController().OnTournamentCanceled(),
            [this]
            {
                AddEndTournamentEvents(Context(),
                    {.FinishType = FinishType::Cancel,
                        .CancelReason = Data::TournamentCancelReason::Forfeit,
                        .PlayerPlacement = Need(Leaderboard()).GetCurrentPlayerPlacement()});
            });
    }

    void AddLeaderboardEvent(const Logic::LeaderboardModel& leaderboard)
    {
        const Data::TournamentData& tournament = GetCurrentTournament(Context());
        const auto isAlive = [&](const Ref<Data::TournamentOpponentData>& opponent)
        { return Logic::IsAliveInRound(*opponent, leaderboard.Parameters.RoundNumber); };
        const auto opponentsLeft = std::ranges::count_if(tournament.Opponents, isAlive);
        Schema::LeaderboardData data;
        data.PlayersLeft = static_cast<int>(opponentsLeft) + (Player().IsEliminated() ? 0 : 1);
        data.HeroId = GetHeroId(Player().Army.Get()).value_or("");
        data.ModeTournamentNumber = GetCurrentModeTournamentsPlayed(Context());
        if (tournament.CurrentOpponent)
            data.NextOpponent = GetNextOpponent(*tournament.CurrentOpponent, leaderboard);
        Post("round-info", "leaderboard",
            {.p1 = Player().TournamentTypeId(),
                .p2 = Player().IsEliminated() ? std::optional("eliminated") : std::nullopt,
                .p3 = leaderboard.GetCurrentPlayerPlacement(),
                .p4 = Player().NumberOfTournamentsPlayed(),
                .p5 = std::to_string(leaderboard.Parameters.BattleNumber),
                .data = data});
    }

    void HandleCancelButtonClicked()
    {
        Schema::CancelTournamentData data;
        data.LI = Player().League->ActiveLeagueId;
        data.HP = Player().Army->Hero ? Player().Army->Hero->HealthPercentage() : 0;
        data.ModeTournamentNumber = GetCurrentModeTournamentsPlayed(Context());
        Post("cancel-tournament-info", "button-click",
            {.p2 = Player().TournamentTypeId(),
                .p3 = Leaderboard() ? std::optional(Leaderboard()->GetCurrentPlayerPlacement()) : std::nullopt,
                .p4 = Player().NumberOfTournamentsPlayed(),
                .p5 = GetCurrentBattleText(Context()),
                .data = data});
    }

    const Logic::LeaderboardModel* Leaderboard() const // Null if the leaderboard could not be shown.
    {
        return StateController().LeaderboardController ? StateController().LeaderboardController->Model() : nullptr;
    }
};

// ---- The end ----

class TournamentRewardScreenTracker : public ScreenTracker<Controllers::TournamentRewardStateController>
{
    using ScreenTracker::ScreenTracker;

    void AfterCreated() override
    {
        // Game events also show this screen, but without a placement. Then no end is reported, because the player may
        // be in another tournament that has not ended.
        const int placement = StateController().Model().PlayerPlacement;
        if (placement > 0 && Player().IsInTournament())
        {
            AddEndTournamentEvents(Context(),
                {.FinishType = placement == 1 ? FinishType::Win : FinishType::Defeat, .PlayerPlacement = placement});
        }
        // The frame rate is reported only after the first tournament, which belongs to the tutorial.
        if (!Player().Onboarding->IsInitialTutorialDone())
            AddFrameRateEvent();
    }

    static void AddFrameRateEvent()
    {
        const std::optional<float> fps = Logic::BattleStateModel::LastAverageFps;
        PostIfActive("game-info", "fps",
            {.p3 = fps ? std::optional(static_cast<int64_t>(*fps)) : std::nullopt,
                .data = GetDeviceInfo(),
                .immediate = true});
    }
};

// ---- Before the tournament ----

Ref<Schema::CasualMatchmakingPostProcessingData> GetPostProcessing(
    const std::optional<Logic::CasualMatchmakingPostProcessingData>& result)
{
    if (!result)
        return nullptr;

    const auto data = New<Schema::CasualMatchmakingPostProcessingData>();
    data->Difficulty = New<Schema::CasualPersonalizationResultData>();
    data->Difficulty->WinRatePercentage = result->Difficulty.WinRatePercentage;
    data->Difficulty->DefaultDifficulty = result->Difficulty.DefaultDifficulty;
    data->Difficulty->DifficultyOffset = result->Difficulty.DifficultyOffset;
    data->Difficulty->FinalDifficulty = result->Difficulty.FinalDifficulty;
    data->CurrentPrestigePoints = result->CurrentPrestigePoints;
    data->ReferencePowerLevel = result->ReferencePowerLevel;
    data->CurrentPowerLevel = result->CurrentPowerLevel;
    return data;
}

std::string GetFullMessage(const std::exception_ptr& error)
{
    try
    {
        std::rethrow_exception(error);
    }
    catch (const Exception& exception)
    {
        return exception.Inner() ? exception.Message() + " ---> " + GetFullMessage(exception.Inner())
                                 : exception.Message();
    }
    catch (const std::exception& exception)
    {
        return exception.what();
    }
}

std::string GetTypeName(const std::exception_ptr& error)
{
    try
    {
        std::rethrow_exception(error);
    }
    catch (const std::exception& exception)
    {
        return NameOf(typeid(exception));
    }
}

class MatchmakingScreenTracker : public ScreenTracker<Controllers::MatchmakingStateController>
{
    using ScreenTracker::ScreenTracker;

    void AfterCreated() override
    {
        Observe(StateController().OnMatchmakingCompleted, &MatchmakingScreenTracker::HandleCompleted);
        Observe(StateController().OnMatchmakingCompleted, &MatchmakingScreenTracker::SendFirstTournamentEvent);
        Observe(StateController().OnMatchmakingFailed,
            [](const std::exception_ptr& error)
            {
                if (!error)
                    return; // Without an exception, the event would have no content.

                Schema::MatchmakingFailedData data;
                data.Reason = GetFullMessage(error);
                Post("matchmaking", "fail", {.p1 = GetTypeName(error), .data = data});
            });
    }

    void SendFirstTournamentEvent()
    {
        // The first tournament belongs to the tutorial. The tournament that begins now already counts.
        if (Player().NumberOfTournamentsPlayed() == 2)
            AppsflyerEvents::SendEventIfNeeded(Context(), AppsflyerEvents::FirstTournamentAfterTutorial);
    }

    void HandleCompleted(const Logic::MatchmakingResult& result)
    {
        const Schema::MatchmakingData data = DescribeMatchmaking(result);
        const Ref<Data::HeroData> hero = Player().Army->Hero;
        Post("matchmaking", "leaderboard",
            {.p1 = GetHeroId(Player().Army.Get()),
                .p2 = Player().TournamentTypeId(),
                .p3 = hero ? std::optional<int64_t>(hero->Level) : std::nullopt,
                .p4 = Player().NumberOfTournamentsPlayed(),
                .p5 = std::to_string(GetCurrentTournament(Context()).Opponents.size() + 1), // with the player
                .data = data});
    }

    Schema::MatchmakingData DescribeMatchmaking(const Logic::MatchmakingResult& result) const
    {
        const Data::TournamentData& tournament = GetCurrentTournament(Context());
        Schema::MatchmakingData data;
        if (const auto& leaderboard = StateController().LeaderboardController; leaderboard && leaderboard->Model())
            data.Position = leaderboard->Model()->GetCurrentPlayerPlacement();
        data.Profile = New<Schema::ProfileData>();
        data.Profile->Name = Player().User->Name;
        data.Profile->Flag = Player().User->FlagShortCode;
        data.LeagueId = Player().League->ActiveLeagueId;
        data.ModeTournamentNumber = GetCurrentModeTournamentsPlayed(Context());
        data.RankStats = GetRankStats(Context());
        data.PowerLevel = StateController().GetPlayerPowerLevel();
        data.ArmySize = Logic::GetUnlockedArmySize(Player(), Context().Application);
        data.CasualPostprocessing = GetPostProcessing(result.CasualPostProcessing);
        data.Opponents = List<Ref<Schema::MatchmakingOpponentInfo>>::New();
        for (const Ref<Data::TournamentOpponentData>& opponent : tournament.Opponents)
            data.Opponents.Add(GetOpponent(*opponent, tournament));
        return data;
    }

    Ref<Schema::MatchmakingOpponentInfo> GetOpponent(
        const Data::TournamentOpponentData& opponent, const Data::TournamentData& tournament) const
    {
        const Ref<Data::BattleData> battle = Logic::GetBattleForRound(opponent, tournament.NumberOfCurrentRound);
        const auto info = New<Schema::MatchmakingOpponentInfo>();
        SetBaseOpponentInfoData(*info, static_cast<int>(opponent.PowerLevel),
            Logic::GetTournamentPlayerData(opponent, battle ? battle->Army : nullptr),
            *Context().Application.Catalogs.ArtifactsCatalog);
        if (opponent.User)
            info->Flag = opponent.User->FlagShortCode;
        // The backend expects neither the hero's health nor an empty list of artifacts here.
        if (info->Hero)
        {
            info->Hero->Health = std::nullopt;
            info->Hero->HealthPercentage = std::nullopt;
        }
        if (info->Artifacts.empty())
            info->Artifacts = nullptr;
        info->ArmySize = static_cast<int>(info->Champions.size());
        if (tournament.CurrentOpponent && tournament.CurrentOpponent->Id == opponent.Id)
            info->FirstOpponent = true;
        return info;
    }
};

struct ArmyDraftEventData : Record
{
    List<std::string> ChampionsId;
    List<std::string> HeroesId;
    RECORD_TYPE
};

RECORD(ArmyDraftEventData, Record,
    FIELD(ChampionsId, "champions"),
    FIELD(HeroesId, "heroes"))

struct RerollArmyDraftEventData : Record
{
    Ref<ArmyDraftEventData> OldArmy;
    Ref<ArmyDraftEventData> NewArmy;
    RECORD_TYPE
};

RECORD(RerollArmyDraftEventData, Record,
    FIELD(OldArmy, "oldArmy"),
    FIELD(NewArmy, "newArmy"))

Ref<ArmyDraftEventData> GetArmy(const Data::ArmyCollectionData& army)
{
    const auto data = New<ArmyDraftEventData>();
    data->ChampionsId = GetCharacterIds(army.Champions);
    data->HeroesId = GetCharacterIds(army.Heroes);
    return data;
}

class ArmyDraftScreenTracker : public ScreenTracker<Controllers::ArmyDraftStateController>
{
    using ScreenTracker::ScreenTracker;

    void AfterCreated() override
    {
        Observe(StateController().ArmyRerolled, &ArmyDraftScreenTracker::HandleArmyRerolled);
        if (auto* const social = dynamic_cast<Controllers::SocialArmyDraftStateController*>(&StateController()))
            Observe(social->OnStartTournament,
                [this](const Ref<Data::ArmyCollectionData>& army)
                {
                    // The event describes the active tournament.
                    if (Need(Context().Application.Social).Challenges.HasActiveTournament())
                        AddEndArmyDraftEvent(Context(), Need(army));
                });
    }

    void HandleArmyRerolled(
        const Ref<Data::ArmyCollectionData>& previous, const Ref<Data::ArmyCollectionData>& army, int price)
    {
        const std::string& gems = Context().Application.Catalogs.CurrenciesCatalog->premiumCurrency->id;
        RerollArmyDraftEventData data;
        data.OldArmy = GetArmy(Need(previous));
        data.NewArmy = GetArmy(Need(army));
        Post("gc", "change-army",
            {.p1 = gems, .p3 = price, .p4 = Logic::GetCurrencyBalance(Player(), gems), .data = data});
    }
};

}

void AddTournamentTrackers(ScreenTrackerTable& table)
{
    table.Add<TournamentScreenTracker>();
    table.Add<TournamentLeaderboardScreenTracker>();
    table.Add<TournamentRewardScreenTracker>();
    table.Add<MatchmakingScreenTracker>();
    table.Add<ArmyDraftScreenTracker>();
}

}
