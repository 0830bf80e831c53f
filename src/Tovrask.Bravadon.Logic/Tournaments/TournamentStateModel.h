#pragma once

#include "Base/Event.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterViewData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentPlayerData.h"
#include "Tovrask.Bravadon.Logic/Battles/ArmyInfo.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentConfig.h"

namespace Tovrask::Bravadon::Config
{
struct ArenaCatalogEntry;
struct BattleStageConfig;
}

namespace Tovrask::Bravadon::Data
{
struct CharacterStaminaData;
struct PlayerUserData;
struct TournamentData;
struct TournamentParametersData;
}

namespace Tovrask::Bravadon::Logic
{

class ArmyDeckModel;
class ArmySizeLimitModel;
class ChampionPositionerModel;
class HubModel;
class IChampionPositioner;
class EnemyArmyProvider;
class ISynergyProvider;
class SocialTournamentModel;
class TournamentHeaderModel;
class TournamentTutorialModel;
class TournamentModifiersModel;
class UserContext;
struct ApplicationContext;

// The board before a battle: who fights, with which armies, and what starts the battle.
class TournamentStateModel : public TaskOwner
{
public:
    using Artifacts = List<Ref<Data::ArtifactData>>;

    TournamentStateModel(
        const UserContext& user, ApplicationContext& application, bool hasRewardsToGive, bool blockTouchOnEnter);
    ~TournamentStateModel();

    Event<> OnForceStartBattle;    // The time to place champions is over. At most once.
    Event<int> OnStartBattleTimer; // Seconds to place champions.
    Event<Artifacts> OnPlayerArtifactChanged;
    Event<> OnOpponentArmyLoaded; // of a friend

    Data::TournamentPlayerData Player;
    Data::TournamentPlayerData Enemy;
    std::optional<ArmyInfo> EnemyArmyInfo; // Of the screen: the opponent's army on the board.

    const std::unique_ptr<Logic::TournamentConfig> TournamentConfig;
    std::unique_ptr<Logic::EnemyArmyProvider> EnemyArmyProvider;
    std::unique_ptr<Logic::ISynergyProvider> SynergyProvider;
    std::unique_ptr<Logic::HubModel> HubModel;
    std::unique_ptr<Logic::ArmyDeckModel> ArmyDeckModel;
    std::unique_ptr<Logic::TournamentHeaderModel> TournamentHeaderModel;
    std::unique_ptr<Logic::TournamentModifiersModel> TournamentModifiersModel;
    std::unique_ptr<Logic::ArmySizeLimitModel> ArmySizeLimitModel;
    std::unique_ptr<IChampionPositioner> ChampionPositioner;
    std::unique_ptr<Logic::ChampionPositionerModel> ChampionPositionerModel;
    std::unique_ptr<TournamentTutorialModel> TutorialModel;
    std::unique_ptr<Logic::SocialTournamentModel> SocialTournamentModel; // Null except against a friend.

    // Of the screen.
    bool HasRewardsToGive;
    bool BlockTouchOnEnter;
    bool StartBattleOnEnter = false;
    bool BattleStarted = false;
    bool FilterPanelOpen = false;
    bool WasPreGamePopupShown = false;
    bool HasPlayerUpgradedChampionThisRound = false;

    const Ref<Data::PlayerUserData>& CurrentPlayer() const;
    const Config::ArenaCatalogEntry& CurrentArena() const { return currentArena; }
    const std::string& ArenaId() const;
    int NumberOfCurrentRound() const;
    bool IsPaused() const; // Another tournament has come between.
    void Resume();

    // While the screen loads.
    void PrepareArmies(); // The next two steps, all artifacts, and nobody on the board who is too tired.
    void AdjustArmyToArena();
    void SetPlayerArmyIfNeeded(); // From the selected deck.
    void UpdateFormationConstraints();

    void UpdatePlayerInstance();
    void UpdateEnemy();
    bool PlayAsTeamB() const;
    const Data::TournamentPlayerData& TeamA() const { return PlayAsTeamB() ? Enemy : Player; }
    const Data::TournamentPlayerData& TeamB() const { return PlayAsTeamB() ? Player : Enemy; }
    Ref<Data::ArmyData> MirrorFormation(const Data::ArmyData& army) const;
    void ClearPlayerFormation();

    // Developers fight their own army, and the real opponent again.
    void SavePlayerArmyForOpponent();
    void ClearOpponentFormation();

    // A battle that was interrupted starts again with its seed.
    const Config::BattleStageConfig* GetStageConfig() const; // Null outside the prologue.
    void ScheduleSpeechDialogs(const std::string& stateId);  // what the stage has to say
    bool ShouldShowPregamePopup() const;                     // Not again after a defeat.
    void AdjustArmiesToStage();                              // It may make some champions stronger or weaker.
    std::pair<Ref<Data::ArmyData>, Ref<Data::ArmyData>> GetBattleArmies(); // Teams A and B, as they enter.
    int GetSimulationRandomSeed() const;                                   // The same for as long as the board lives.
    void SetTournamentStep(int randomSeed); // The battle has begun. Saves the player, together with the seed.
    bool ShouldAutoStartBattle() const;
    bool CanGoToBattle() const;           // The army has its full size.
    bool CanPlaceAnotherChampion() const; // Rules, weariness or a small collection may leave nobody for a free place.
    void StartBattleTimer();

    // Against a friend: first both are ready for the round, later they exchange their armies.
    bool ShouldSynchronizeRound() const;
    bool ShouldSynchronizeArmies() const;
    Task<> SynchronizeRoundAsync();
    Task<> SynchronizeArmiesAsync();

    bool ShouldDisableBattleTimeout() const;
    const Simulation::GameModeSpecification& GetGameModeSystemSpecificationConfig() const;

    void AddHeroArtifacts();       // Of both sides, in place of those that earlier heroes brought.
    void UpdateDungeonArtifacts(); // What was won here stays with the player for the rest of the dungeon.
    void ClearArtifacts() { SelectPlayerArtifacts({}); }
    void SelectPlayerArtifacts(const Artifacts& selectedArtifacts);
    Artifacts GetPlayerArtifacts() const;
    Artifacts GetPlayerPreBattleArtifacts() const; // Those for a single champion.
    Artifacts GetOpponentArtifacts() const;
    std::vector<const Config::ArtifactsCatalogEntry*> GetUnlockedArtifacts() const;

    // Champions and heroes may be the player's own, lent for the tournament, or a copy of the opponent's.
    bool CanChooseChampions() const { return !IsMirroringOpponentFormation(); }
    bool CanChooseHero() const;
    bool CanUpgradeCharacters() const { return !IsCustomArmyTournament() && !IsFocusMode(); }
    bool CanUpgradeChampions() const; // During the prologue, too, once the player has learned how.
    std::vector<Data::HeroDetailsLevelData> GetLentHeroes() const;

    bool IsStaminaTournament() const;
    bool IsCustomArmyTournament() const;
    Map<std::string, Ref<Data::CharacterStaminaData>> GetChampionsStaminaData() const;
    Ref<Data::CharacterStaminaData> GetChampionStaminaData(const std::string& championId) const;
    bool ShouldAutoOpenStaminaTooltip() const;
    void SetStaminaTutorialTooltipShown();

    void UpdateBattlePass(); // The next one takes the place of an expired one that owes no rewards.

    bool MustPlayArmyDeckNotificationTooltip() const;
    void MarkDecksTooltipAsSeen();
    bool HasToShowArmyIncreaseSizeAnimation() const;
    void ClearShowAnimationState();

    std::string GetFocusModeHeaderText(const std::string& focusModeHeaderLocalizationKey) const;
    std::string GetTournamentInfoDescriptionText() const;

    // What the screen shows.
    bool IsPlayingRanked() const;
    bool HasTimers() const;
    bool IsFocusMode() const;
    std::optional<int> TournamentLives() const;
    bool IsMirroringOpponentFormation() const;
    bool IsSocial() const;
    bool IsGuildTournament() const;
    bool IsEnemyPreviousFormation() const { return IsSocial(); } // A friend places the army at the same time.
    bool ShouldShowChampionLimitHints() const { return !IsSocial(); }
    bool IsDarkFactionEnemy() const;
    bool ShowPowerLevel() const;
    bool IsEnemyPowerLevelUnknown() const;
    bool IsEnemyLevelUnknown() const;
    bool CanShowTournamentHeader() const;
    bool AreAnyChampionsPlaced() const;
    bool AreAnyValidChampionsOnBoard() const;
    bool IsInitialTutorialDone() const;
    bool IsPrologueDone() const;
    bool IsOpponentHeroEnabled() const;
    bool IsPlayerHeroEnabled() const;
    bool DoesHeroFitScreenSize(float screenWidth, float screenHeight) const;
    bool ShouldShowOpponentHero(float screenWidth, float screenHeight) const;
    bool ShouldShowPlayerHero(float screenWidth, float screenHeight) const;
    bool ShowTournamentInfo() const;
    bool ShouldHideChampionsLevel() const;
    bool ShouldShowArmyDecks() const;
    bool ShouldRemoveInvalidChampionsOnBoard() const;
    bool ShouldHaveArenaVignette() const;
    bool ShouldStartShowingChampionsPanel() const;
    bool IsInDungeonTournament() const;
    bool AreTokensVisible() const { return IsInDungeonTournament(); }
    bool CanInspectChampionDetails(std::string_view championId) const;

private:
    void TakeDungeonArtifacts();
    void GrantFreeRerollArtifact();
    void FireOnEndFormationPlacement();
    Data::TournamentData& CurrentTournament() const;
    const Data::TournamentParametersData& Parameters() const;

    const UserContext& user;
    ApplicationContext& application;
    const Config::ArenaCatalogEntry& currentArena;
    const int32_t drawnSeed = static_cast<int32_t>(DateTime::UtcNow().Ticks());
    Subscription timerEnded;
    Subscription placementEnded; // by the server's clock
};

}
