#include "Tovrask.Bravadon.Logic/Tournaments/TournamentStateModel.h"

#include "Tovrask.Bravadon.Config/Arenas/ArenasCatalog.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Battles/BattleConfigs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Onboarding/PrologueConfig.h"
#include "Tovrask.Bravadon.Config/Onboarding/SpeechDialogCatalog.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyDecksData.h"
#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Dungeons/DungeonEventData.h"
#include "Tovrask.Bravadon.Data/Events/EventsData.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Social/SocialData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/Armies/ArmyDeckModel.h"
#include "Tovrask.Bravadon.Logic/Armies/ArmyRules.h"
#include "Tovrask.Bravadon.Logic/Armies/ArmySizeLimitModel.h"
#include "Tovrask.Bravadon.Logic/Armies/ChampionPositioner.h"
#include "Tovrask.Bravadon.Logic/Armies/ChampionPositionerModel.h"
#include "Tovrask.Bravadon.Logic/Artifacts/ArtifactRules.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassGenerator.h"
#include "Tovrask.Bravadon.Logic/Challenges/SocialTournamentModel.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/Home/HubModel.h"
#include "Tovrask.Bravadon.Logic/Home/HubQueues.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Logic/Onboarding/TournamentTutorialModel.h"
#include "Tovrask.Bravadon.Logic/PlayerRepository.h"
#include "Tovrask.Bravadon.Logic/Synergies/SynergyProvider.h"
#include "Tovrask.Bravadon.Logic/Tournaments/EnemyArmies.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentContext.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentHeaderModel.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentModifiersModel.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRules.h"
#include "Tovrask.Bravadon.Simulation/Data/ArtifactSpecification.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;

namespace
{

Ref<ChampionStatisticAdjustmentsData> ToFactors(const Config::StageStatsAdjustments& boosts)
{
    const auto factors = New<ChampionStatisticAdjustmentsData>();
    factors->Attack = 1 + boosts.attackBoost;
    factors->AttackSpeed = 1 + boosts.attackSpeedBoost;
    factors->Health = 1 + boosts.healthBoost;
    factors->Defense = 1 + boosts.defenseBoost;
    return factors;
}

}

TournamentStateModel::TournamentStateModel(
    const UserContext& user, ApplicationContext& application, bool hasRewardsToGive, bool blockTouchOnEnter)
    : TournamentConfig(application.Tournament.ConfigurationProvider.GetCurrentConfig()),
      HasRewardsToGive(hasRewardsToGive),
      BlockTouchOnEnter(blockTouchOnEnter),
      user(user),
      application(application),
      currentArena(Need(application.Catalogs.ArenasCatalog->GetEntry(ArenaId())))
{
    const Config::Catalogs& catalogs = application.Catalogs;
    const Config::TournamentCatalogEntry& type = TournamentConfig->CatalogEntry;
    const Ref<PlayerUserData>& player = CurrentPlayer();
    if (const Config::BattleStageConfig* stage = GetStageConfig())
        CurrentTournament().CurrentOpponent = ToTournamentOpponentData(*stage);

    if (player->Army->Champions.empty()) // Earlier versions let the player replace a borrowed army with an empty one.
        application.Tournament.Handler.TakeOpponentFormationIfNeeded(*TournamentConfig);

    SynergyProvider = std::make_unique<Logic::SynergyProvider>(*catalogs.ChampionsCatalog, *catalogs.SynergiesCatalog);
    player->Army->Synergies = SynergyProvider->GetSynergies(player->Army->Champions);
    HubModel = std::make_unique<Logic::HubModel>(application, player, player->Army,
        HubModelParams{
            .ShowPlayerHealth = type.showPlayerHealth,
            .HideUpgradableShine = IsFocusMode(),
            .ShowHeroLevel = !type.hideHeroLevels,
        });
    ArmyDeckModel = std::make_unique<Logic::ArmyDeckModel>(player, catalogs, ArenaId());
    UpdatePlayerInstance();

    EnemyArmyProvider = std::make_unique<Logic::EnemyArmyProvider>(currentArena.BoardSpecification(), catalogs);
    const OnboardingContext& onboarding = application.OnboardingContext;
    if (onboarding.WasPrologueDone() && !onboarding.WasFirstPvpDone() && !TournamentConfig->IsSingleBattle() &&
        !IsSocial())
        EnemyArmyProvider->ProviderType = ArmyProviderType::Rigged;
    UpdateEnemy();

    TutorialModel = std::make_unique<TournamentTutorialModel>(player, application);
    TournamentHeaderModel =
        std::make_unique<Logic::TournamentHeaderModel>(application, player, type.hideHeroLevels, !IsFocusMode());
    TournamentHeaderModel->CurrentOpponent = Enemy;
    TournamentHeaderModel->ShowHealth = type.showEnemyHealth;
    TournamentHeaderModel->IsOpponentLevelUnknown = IsEnemyLevelUnknown();
    timerSubscription =
        TournamentHeaderModel->OnTimerEndedEvent.Subscribe(this, &TournamentStateModel::FireOnEndFormationPlacement);

    TournamentModifiersModel =
        std::make_unique<Logic::TournamentModifiersModel>(player, TournamentConfig->GetTournamentModifiers(), catalogs);
    ArmySizeLimitModel = std::make_unique<Logic::ArmySizeLimitModel>(user, application.Configurations, catalogs,
        player->Army, *TournamentModifiersModel, type.useOpponentsFormation);
    ChampionPositioner = ChampionPositionerFactory::GetChampionPositioner(player->Army, *ArmySizeLimitModel,
        {.AllowChampionDuplication = type.allowChampionDuplication, .TournamentData = player->CurrentTournament()});
    ChampionPositionerModel = std::make_unique<Logic::ChampionPositionerModel>(
        player->Army, Enemy.Army, catalogs, *ChampionPositioner, application.OnboardingContext);
    UpdateFormationConstraints();
    TournamentModifiersModel->CreateBattleModifiers(Enemy.Army.Get());

    SocialTournamentModel = SocialTournamentModel::TryCreate(application, player);
    if (SocialTournamentModel)
        placementSubscription = SocialTournamentModel->GetTournamentHandler().OnEndFormationPlacement.Subscribe(
            this, &TournamentStateModel::FireOnEndFormationPlacement);
}

TournamentStateModel::~TournamentStateModel() { EndTasks(); }

const Ref<PlayerUserData>& TournamentStateModel::CurrentPlayer() const { return user.CurrentPlayer(); }

TournamentData& TournamentStateModel::CurrentTournament() const { return *CurrentPlayer()->CurrentTournament(); }

const TournamentParametersData& TournamentStateModel::Parameters() const { return *CurrentTournament().Parameters; }

const std::string& TournamentStateModel::ArenaId() const { return Parameters().ArenaId; }

int TournamentStateModel::NumberOfCurrentRound() const { return CurrentTournament().NumberOfCurrentRound; }

bool TournamentStateModel::IsPaused() const { return CurrentTournament().State == TournamentState::Paused; }

void TournamentStateModel::Resume() { CurrentTournament().State = TournamentState::Active; }

void TournamentStateModel::PrepareArmies()
{
    AdjustArmyToArena();
    SetPlayerArmyIfNeeded();
    if (!ShouldAutoStartBattle()) // A resumed battle keeps its artifacts as they were.
    {
        TakeDungeonArtifacts();
        GrantFreeRerollArtifact();
        AddHeroArtifacts();
    }
    if (ShouldRemoveInvalidChampionsOnBoard())
        ChampionPositioner->RemoveInvalidChampionsOnBoard();
}

void TournamentStateModel::AdjustArmyToArena() { ArmyDeckModel->AdjustArmyToArena(); }

// The champions come from the selected deck, unless the player fights with a copy of the opponent's army.
void TournamentStateModel::SetPlayerArmyIfNeeded()
{
    const PlayerUserData& player = *CurrentPlayer();
    if (!IsMirroringOpponentFormation())
        player.Army->SwapChampions(GetArmyDeck(player, player.ArmyDecks()->SelectedDeckIndex)->Champions);
}

void TournamentStateModel::UpdateFormationConstraints()
{
    TournamentModifiersModel->RefreshFormationConstraints(*ChampionPositioner);
}

void TournamentStateModel::UpdatePlayerInstance() { Player = GetTournamentPlayerData(*CurrentPlayer()); }

void TournamentStateModel::UpdateEnemy()
{
    const TournamentData& tournament = CurrentTournament();
    const Ref<ArmyData> army = EnemyArmyProvider->GetArmy(tournament, application.Configurations.PrologueConfig);
    if (army)
        army->Synergies = SynergyProvider->GetSynergies(army->Champions);
    Enemy = GetTournamentPlayerData(*tournament.CurrentOpponent, army);
    Enemy.UnknownLevel = IsEnemyLevelUnknown();
}

bool TournamentStateModel::PlayAsTeamB() const { return Parameters().PlayAsTeamB; }

Ref<ArmyData> TournamentStateModel::MirrorFormation(const ArmyData& army) const
{
    return Logic::MirrorFormation(army, currentArena.BoardSpecification());
}

void TournamentStateModel::ClearPlayerFormation() { ChampionPositioner->RemoveAllChampions(); }

// Developers can use a copy of the player's army as the opponent's army.
void TournamentStateModel::SavePlayerArmyForOpponent()
{
    EnemyArmyProvider->ProviderType = ArmyProviderType::Freestyle;
    EnemyArmyProvider->SaveArmy(Clone(CurrentPlayer()->Army));
    UpdateEnemy();
}

void TournamentStateModel::ClearOpponentFormation()
{
    EnemyArmyProvider->ProviderType = ArmyProviderType::Tournament;
    UpdateEnemy();
}

const Config::BattleStageConfig* TournamentStateModel::GetStageConfig() const
{
    return application.Configurations.PrologueConfig.GetStage(CurrentTournament().StageId);
}

void TournamentStateModel::ScheduleSpeechDialogs(const std::string& stateId)
{
    const Config::BattleStageConfig* stage = GetStageConfig();
    if (!stage)
        return;

    for (const Config::SpeechDialogEntry* dialog : stage->introDialogs)
    {
        if (CurrentTournament().SeenDialogs.Contains(dialog->id))
            continue;

        CurrentTournament().SeenDialogs.Add(dialog->id);
        EnqueueSpeechDialog(*CurrentPlayer(), dialog->id, stateId);
    }
    if (TutorialModel->ShouldRecommendFormation())
        EnqueueSpeechDialog(*CurrentPlayer(), "Recommended_formation", stateId);
}

bool TournamentStateModel::ShouldShowPregamePopup() const
{
    const auto& battles = CurrentTournament().Battles;
    const bool isRetry = !battles.empty() && battles.back()->Result != BattleResult::Won;
    return !isRetry && !WasPreGamePopupShown && !application.OnboardingContext.IsOnboarding && GetStageConfig();
}

void TournamentStateModel::AdjustArmiesToStage()
{
    const Config::BattleStageConfig* stage = GetStageConfig();
    if (!stage)
        return;

    // Only this copy gets the boosts, so the player does not keep them. The opponent is created anew for each battle.
    Player.Army = Clone(Player.Army);
    for (const Ref<PlacedChampionData>& champion : Player.Army->Champions)
        champion->StatisticAdjustments = ToFactors(stage->GetPlayerChampionAdjustments(champion->Id));
    for (const Ref<PlacedChampionData>& champion : Enemy.Army->Champions)
        champion->StatisticAdjustments =
            ToFactors(GetStageEnemyAdjustments(*stage, champion->Position->X, champion->Position->Y));
}

// Returns the armies of teams A and B.
std::pair<Ref<ArmyData>, Ref<ArmyData>> TournamentStateModel::PrepareBattleArmies()
{
    AdjustArmiesToStage();
    // The player places the army on the lower half of the board, but team B fights on the upper half.
    if (PlayAsTeamB())
        return {MirrorFormation(*TeamA().Army), MirrorFormation(*TeamB().Army)};
    return {TeamA().Army, TeamB().Army};
}

int TournamentStateModel::GetSimulationRandomSeed() const
{
    if (const Config::BattleStageConfig* stage = GetStageConfig())
        return stage->randomSeed;
    if (SocialTournamentModel)
        return SocialTournamentModel->GetSimulationRandomSeed();

    return CurrentTournament().CachedRandomSeed.value_or(drawnSeed);
}

void TournamentStateModel::SetTournamentStep(int randomSeed)
{
    CurrentTournament().CachedRandomSeed = randomSeed;
    application.Tournament.Handler.SetTournamentStep(TournamentStep::Battle, *TournamentConfig);
}

bool TournamentStateModel::ShouldAutoStartBattle() const
{
    return StartBattleOnEnter || (CurrentTournament().CachedRandomSeed && IsInitialTutorialDone());
}

bool TournamentStateModel::CanGoToBattle() const
{
    return ArmySizeLimitModel->GetArmySizeLimit() == static_cast<int>(CurrentPlayer()->Army->Champions.size());
}

bool TournamentStateModel::CanPlaceAnotherChampion() const
{
    if (!CanChooseChampions())
        return false;

    const PlayerUserData& player = *CurrentPlayer();
    const Ref<ArmyCollectionData>& lent = Parameters().CustomArmyCollection;
    const auto isAvailable = [&](const std::string& championId)
    {
        const auto hasId = [&](const Ref<ArmyCharacterData>& champion) { return champion->Id == championId; };
        return lent ? std::ranges::any_of(lent->Champions, hasId) : IsChampionObtained(player, championId);
    };
    for (const Config::ChampionCatalogEntry* entry : application.Catalogs.ChampionsCatalog->entries)
    {
        PlacedChampionData champion;
        champion.Id = entry->id;
        const bool isAllowed =
            TournamentConfig->CatalogEntry.allowChampionDuplication || !player.Army->ContainsChampion(champion.Id);
        if (isAvailable(champion.Id) && isAllowed && ChampionPositioner->CanAddChampion(champion))
            return true;
    }
    return false;
}

void TournamentStateModel::StartBattleTimer()
{
    if (HasTimers() && Parameters().TournamentTimers->NextBattleTimer)
        OnStartBattleTimer.Raise(*Parameters().TournamentTimers->NextBattleTimer);
}

bool TournamentStateModel::ShouldSynchronizeRound() const
{
    return SocialTournamentModel && SocialTournamentModel->ShouldSynchronizeRound;
}

bool TournamentStateModel::ShouldSynchronizeArmies() const
{
    return SocialTournamentModel && SocialTournamentModel->ShouldSynchronizeArmies;
}

Task<> TournamentStateModel::SynchronizeRoundAsync()
{
    co_await Need(SocialTournamentModel).SynchronizeRoundEnd();
    StartBattleTimer();
}

Task<> TournamentStateModel::SynchronizeArmiesAsync()
{
    co_await Need(SocialTournamentModel).SynchronizeArmiesPlacement(Player.Army);

    // Both armies are completed in the same way, so that both devices simulate the same battle.
    UpdateEnemy();
    Player.Army->Synergies = SynergyProvider->GetSynergies(Player.Army->Champions);
    AddHeroArtifacts();
    OnOpponentArmyLoaded.Raise();
    StartBattleOnEnter = true; // The battle starts as soon as the waiting screen has closed.
}

bool TournamentStateModel::ShouldDisableBattleTimeout() const
{
    return TournamentConfig->CatalogEntry.disableBattleTimeout;
}

const Simulation::GameModeSpecification& TournamentStateModel::GetGameModeSystemSpecificationConfig() const
{
    return application.Configurations.GetTunedGameMode(TournamentConfig->GameModeSystemSpecificationConfig());
}

void TournamentStateModel::AddHeroArtifacts()
{
    if (Player.Army->Hero)
        Player.Army->AddHeroArtifacts(application.Catalogs);
    if (Enemy.Army && Enemy.Army->Hero)
        Enemy.Army->AddHeroArtifacts(application.Catalogs);
}

void TournamentStateModel::TakeDungeonArtifacts()
{
    if (!IsInitialTutorialDone() || !IsInDungeonTournament())
        return;

    ArmyData& army = *CurrentPlayer()->Army;
    army.ClearHeroArtifacts(); // must come first, because this call also changes army.Artifacts
    army.Artifacts.Clear();
    for (const Ref<ArtifactData>& artifact : CurrentPlayer()->Events->DungeonEvent->Artifacts)
        AddArtifact(army.Artifacts, artifact->Id, artifact->Count);
}

void TournamentStateModel::UpdateDungeonArtifacts()
{
    if (!IsInDungeonTournament())
        return;

    CurrentPlayer()->Events->DungeonEvent->Artifacts = CurrentPlayer()->Army->GetRewardedArtifacts();
    // After a restart, the board takes the artifacts from the saved event.
    application.Players.SavePlayerSoon(CurrentPlayer());
}

// With the premium pass, the player gets one reroll artifact in each tournament.
void TournamentStateModel::GrantFreeRerollArtifact()
{
    PlayerUserData& player = *CurrentPlayer();
    const Ref<BattlePassData>& pass = player.BattlePass;
    if (!IsInitialTutorialDone() || !pass || !pass->HasPremium || pass->FreeRerollArtifactClaimed)
        return;

    const std::string& id = Need(application.Configurations.SpecialArtifactsConfig().freeRewardReRoll).id;
    if (GetArtifactCount(player.Army->Artifacts, id) > 0)
        return;

    AddAndShowArtifact(player, application.Catalogs, id, /*startPosition=*/std::nullopt);
    pass->FreeRerollArtifactClaimed = true;
    UpdateDungeonArtifacts(); // Otherwise, TakeDungeonArtifacts would remove the artifact after a restart.
}

void TournamentStateModel::SelectPlayerArtifacts(const Artifacts& selectedArtifacts)
{
    Artifacts artifacts;
    for (const Ref<ArtifactData>& artifact : selectedArtifacts)
        AddArtifact(artifacts, artifact->Id, /*count=*/1); // The army gets only one of each selected artifact.

    ArmyData& army = *CurrentPlayer()->Army;
    army.ClearHeroArtifacts(); // must come first, because this call also changes army.Artifacts
    army.Artifacts = artifacts;
    OnPlayerArtifactChanged.Raise(army.Artifacts);
}

TournamentStateModel::Artifacts TournamentStateModel::GetPlayerArtifacts() const
{
    return CurrentPlayer()->Army->Artifacts;
}

// Returns the artifacts for a single champion. The board shows them before the battle starts.
TournamentStateModel::Artifacts TournamentStateModel::GetPlayerPreBattleArtifacts() const
{
    Artifacts preBattle;
    for (const Ref<ArtifactData>& artifact : GetPlayerArtifacts())
    {
        const auto& specification = Need(application.Catalogs.ArtifactsCatalog->GetEntry(artifact->Id)).Specification();
        if (Simulation::IsKind(specification.ArtifactType, Simulation::ArtifactKind::Champion))
            preBattle.Add(artifact);
    }
    return preBattle;
}

TournamentStateModel::Artifacts TournamentStateModel::GetOpponentArtifacts() const
{
    return Enemy.Army ? Enemy.Army->Artifacts : nullptr;
}

// Some artifacts add a random curse. The battle draws this curse from the returned artifacts.
std::vector<const Config::ArtifactsCatalogEntry*> TournamentStateModel::GetUnlockedArtifacts() const
{
    if (SocialTournamentModel)
        return SocialTournamentModel->GetSharedCurses(); // Both devices must draw the same curse.

    const auto& leagues = CurrentPlayer()->League->UnlockedLeagues;
    return application.Catalogs.ArtifactsCatalog->GetAllByUnlockLeagueIds({leagues.begin(), leagues.end()});
}

bool TournamentStateModel::CanChooseHero() const
{
    return IsCustomArmyTournament() ||
           (!IsMirroringOpponentFormation() && IsHeroObtained(*CurrentPlayer(), Player.Army->Hero->Id));
}

bool TournamentStateModel::CanUpgradeChampions() const
{
    return CanUpgradeCharacters() ||
           (CurrentTournament().IsOfPrologue() && application.OnboardingContext.WasChampionAbilityExplained());
}

std::vector<HeroDetailsLevelData> TournamentStateModel::GetLentHeroes() const
{
    std::vector<HeroDetailsLevelData> heroes;
    if (!IsCustomArmyTournament())
        return heroes;

    for (const Ref<ArmyCharacterData>& hero : Parameters().CustomArmyCollection->Heroes)
        heroes.push_back({
            .HeroCatalogEntry = application.Catalogs.HeroesCatalog->GetEntry(hero->Id),
            .HeroLevel = hero->Level,
        });
    return heroes;
}

bool TournamentStateModel::IsStaminaTournament() const { return Parameters().UseChampionsStamina; }

bool TournamentStateModel::IsCustomArmyTournament() const { return Parameters().CustomArmyCollection != nullptr; }

Map<std::string, Ref<CharacterStaminaData>> TournamentStateModel::GetChampionsStaminaData() const
{
    return CurrentTournament().ChampionsStamina;
}

Ref<CharacterStaminaData> TournamentStateModel::GetChampionStaminaData(const std::string& championId) const
{
    return Logic::GetChampionStaminaData(CurrentTournament(), championId);
}

bool TournamentStateModel::ShouldAutoOpenStaminaTooltip() const
{
    return IsStaminaTournament() && !CurrentPlayer()->Social->StaminaTutorialShown &&
           IsAnyChampionWithoutStamina(CurrentTournament());
}

void TournamentStateModel::SetStaminaTutorialTooltipShown() { CurrentPlayer()->Social->StaminaTutorialShown = true; }

void TournamentStateModel::UpdateBattlePass()
{
    UpdateBattlePassStatus(*CurrentPlayer(), application, application.Banker);
}

bool TournamentStateModel::MustPlayArmyDeckNotificationTooltip() const
{
    return ShouldShowArmyDecks() && !application.OnboardingContext.WasSlotsIntroduced();
}

void TournamentStateModel::MarkDecksTooltipAsSeen() { application.OnboardingContext.SetSlotsIntroduced(); }

bool TournamentStateModel::HasToShowArmyIncreaseSizeAnimation() const
{
    return CurrentPlayer()->Army->HasToShowArmyIncreaseSize;
}

void TournamentStateModel::ClearShowAnimationState() { CurrentPlayer()->Army->HasToShowArmyIncreaseSize = false; }

std::string TournamentStateModel::GetFocusModeHeaderText(const std::string& focusModeHeaderLocalizationKey) const
{
    const std::string title = Localizer::Instance().GetText(TournamentConfig->TournamentTitleKey());
    // The focus mode exists only in tournaments against friends and in the prologue.
    const int round = IsSocial() ? NumberOfCurrentRound() : CurrentPlayer()->Onboarding->PrologueStage + 1;
    return Localizer::Instance().GetText(focusModeHeaderLocalizationKey, title, round);
}

std::string TournamentStateModel::GetTournamentInfoDescriptionText() const
{
    return TournamentConfig->GetTournamentTooltipDescriptionText();
}

bool TournamentStateModel::IsPlayingRanked() const { return TournamentConfig->CatalogEntry.IsRanked(); }

bool TournamentStateModel::HasTimers() const { return Parameters().TournamentTimers != nullptr; }

bool TournamentStateModel::IsFocusMode() const { return Parameters().FocusMode; }

std::optional<int> TournamentStateModel::TournamentLives() const { return Parameters().NumberOfRounds; }

bool TournamentStateModel::IsMirroringOpponentFormation() const
{
    return TournamentConfig->CatalogEntry.useOpponentsFormation;
}

bool TournamentStateModel::IsSocial() const { return Parameters().IsSocial; }

bool TournamentStateModel::IsGuildTournament() const { return TournamentConfig->CatalogEntry.IsOfGuilds(); }

bool TournamentStateModel::IsDarkFactionEnemy() const { return CurrentTournament().IsOfPrologue(); }

bool TournamentStateModel::ShowPowerLevel() const
{
    return !application.Configurations.BattleConfig.disablePowerLevelIndicator &&
           TournamentConfig->CatalogEntry.showPowerLevel && !IsEnemyPowerLevelUnknown();
}

bool TournamentStateModel::IsEnemyPowerLevelUnknown() const { return IsEnemyLevelUnknown(); }

bool TournamentStateModel::IsEnemyLevelUnknown() const
{
    return IsInIncursionEventTournament(*CurrentPlayer()) || IsInDungeonTournament();
}

bool TournamentStateModel::CanShowTournamentHeader() const
{
    return (!HasRewardsToGive || HasTimers()) && IsOpponentHeroEnabled();
}

bool TournamentStateModel::AreAnyChampionsPlaced() const { return !Player.Army->Champions.empty(); }

bool TournamentStateModel::AreAnyValidChampionsOnBoard() const
{
    return ChampionPositionerModel->HasAnyValidChampionOnBoard();
}

bool TournamentStateModel::IsInitialTutorialDone() const
{
    return CurrentPlayer()->Onboarding->IsInitialTutorialDone();
}

bool TournamentStateModel::IsPrologueDone() const { return application.OnboardingContext.WasPrologueDone(); }

bool TournamentStateModel::IsOpponentHeroEnabled() const
{
    return application.OnboardingContext.IsOpponentHeroEnabled();
}

bool TournamentStateModel::IsPlayerHeroEnabled() const
{
    return application.OnboardingContext.WasHeroUltimateAbilityIntroduced();
}

bool TournamentStateModel::DoesHeroFitScreenSize(float screenWidth, float screenHeight) const
{
    return screenHeight / screenWidth >= currentArena.aspectRatioThresholdToShowHeroes;
}

bool TournamentStateModel::ShouldShowOpponentHero(float screenWidth, float screenHeight) const
{
    return IsOpponentHeroEnabled() && DoesHeroFitScreenSize(screenWidth, screenHeight);
}

bool TournamentStateModel::ShouldShowPlayerHero(float screenWidth, float screenHeight) const
{
    return IsPlayerHeroEnabled() && DoesHeroFitScreenSize(screenWidth, screenHeight);
}

bool TournamentStateModel::ShowTournamentInfo() const
{
    return IsInEventTournament(*CurrentPlayer()) || TournamentConfig->CatalogEntry.showTournamentDescriptionTooltip ||
           GetStageConfig();
}

bool TournamentStateModel::ShouldHideChampionsLevel() const
{
    return IsStaminaTournament() || IsCustomArmyTournament() || TutorialModel->ShouldHideLevels();
}

// Returns false if the player fights with a copy of the opponent's army, because its champions cannot be replaced.
bool TournamentStateModel::ShouldShowArmyDecks() const
{
    return CanChooseChampions() && application.OnboardingContext.WasQuestsIntroduced();
}

bool TournamentStateModel::ShouldRemoveInvalidChampionsOnBoard() const { return IsStaminaTournament(); }

bool TournamentStateModel::ShouldHaveArenaVignette() const
{
    return IsPrologueDone() ? IsPlayingRanked() : NumberOfCurrentRound() < 2;
}

bool TournamentStateModel::ShouldStartShowingChampionsPanel() const
{
    return application.OnboardingContext.WasChampionIntroduced() || AreAnyChampionsPlaced();
}

bool TournamentStateModel::IsInDungeonTournament() const { return IsInDungeonEventTournament(*CurrentPlayer()); }

bool TournamentStateModel::CanInspectChampionDetails(std::string_view championId) const
{
    const Config::ChampionCatalogEntry* champion = application.Catalogs.GetChampionOrMinionEntry(championId);
    return champion && champion->championDetailsViewConfig.RuntimeKeyIsValid();
}

// Called when the time to place champions is over. The player may have started the battle just before.
void TournamentStateModel::FireOnEndFormationPlacement()
{
    if (BattleStarted)
        return;

    // Both subscriptions end, because only one of the two events may start the battle.
    timerSubscription = {};
    placementSubscription = {};
    OnForceStartBattle.Raise();
}

}
