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

// The board before a battle: both players, their armies and the start of the battle.
class TournamentStateModel : public TaskOwner
{
public:
    using Artifacts = List<Ref<Data::ArtifactData>>;

    TournamentStateModel(
        const UserContext& user, ApplicationContext& application, bool hasRewardsToGive, bool blockTouchOnEnter);
    ~TournamentStateModel();

    Event<> OnForceStartBattle;    // The time to place champions is over. Raised at most once.
    Event<int> OnStartBattleTimer; // The value is the time to place champions, in seconds.
    Event<Artifacts> OnPlayerArtifactChanged;
    Event<> OnOpponentArmyLoaded; // The friend's army has arrived.

    Data::TournamentPlayerData Player;
    Data::TournamentPlayerData Enemy;
    std::optional<ArmyInfo> EnemyArmyInfo; // set by the screen: the opponent's army on the board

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
    // Null unless the tournament is against a friend.
    std::unique_ptr<Logic::SocialTournamentModel> SocialTournamentModel;

    // The state of the screen.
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
    bool IsPaused() const; // Another tournament has interrupted this one.
    void Resume();

    // Called while the screen loads. Calls the next two functions and removes exhausted champions. Also adds all
    // artifacts, unless an interrupted battle starts again.
    void PrepareArmies();
    void AdjustArmyToArena();
    void SetPlayerArmyIfNeeded(); // takes the champions from the selected deck
    void UpdateFormationConstraints();

    void UpdatePlayerInstance();
    void UpdateEnemy();
    bool PlayAsTeamB() const;
    const Data::TournamentPlayerData& TeamA() const { return PlayAsTeamB() ? Enemy : Player; }
    const Data::TournamentPlayerData& TeamB() const { return PlayAsTeamB() ? Player : Enemy; }
    Ref<Data::ArmyData> MirrorFormation(const Data::ArmyData& army) const;
    void ClearPlayerFormation();

    // For developers: the first function uses a copy of the player's army as the opponent's army. The second one
    // restores the real opponent's army.
    void SavePlayerArmyForOpponent();
    void ClearOpponentFormation();

    // Functions for the start of the battle. An interrupted battle starts again with the same seed.
    const Config::BattleStageConfig* GetStageConfig() const; // Null outside the prologue.
    void ScheduleSpeechDialogs(const std::string& stateId);  // queues the dialogs of the stage
    bool ShouldShowPregamePopup() const;                     // true only before a new stage of the prologue
    void AdjustArmiesToStage();                              // The stage may make some champions stronger or weaker.
    std::pair<Ref<Data::ArmyData>, Ref<Data::ArmyData>> PrepareBattleArmies(); // returns the armies of teams A and B
    int GetSimulationRandomSeed() const;                                       // stays the same while the board exists
    void SetTournamentStep(int randomSeed); // Marks the start of the battle. Saves the player, with this seed.
    bool ShouldAutoStartBattle() const;
    bool CanGoToBattle() const;           // The army has its full size.
    bool CanPlaceAnotherChampion() const; // false if rules, stamina or a small collection leave no suitable champion
    void StartBattleTimer();

    // Against a friend, each player first waits until the other one is ready. Later they exchange their armies.
    bool ShouldSynchronizeRound() const;
    bool ShouldSynchronizeArmies() const;
    Task<> SynchronizeRoundAsync();
    Task<> SynchronizeArmiesAsync();

    bool ShouldDisableBattleTimeout() const;
    const Simulation::GameModeSpecification& GetGameModeSystemSpecificationConfig() const;

    void AddHeroArtifacts();       // adds the artifacts of both heroes, and removes those of earlier heroes
    void UpdateDungeonArtifacts(); // saves the won artifacts for the next battles of the dungeon
    void ClearArtifacts() { SelectPlayerArtifacts({}); }
    void SelectPlayerArtifacts(const Artifacts& selectedArtifacts);
    Artifacts GetPlayerArtifacts() const;
    Artifacts GetPlayerPreBattleArtifacts() const; // only artifacts for a single champion
    Artifacts GetOpponentArtifacts() const;
    std::vector<const Config::ArtifactsCatalogEntry*> GetUnlockedArtifacts() const;

    // Champions and heroes may be the player's own, lent for the tournament, or a copy of the opponent's.
    bool CanChooseChampions() const { return !IsMirroringOpponentFormation(); }
    bool CanChooseHero() const;
    bool CanUpgradeCharacters() const { return !IsCustomArmyTournament() && !IsFocusMode(); }
    bool CanUpgradeChampions() const; // also true in the prologue, once the player has learned how to upgrade
    std::vector<Data::HeroDetailsLevelData> GetLentHeroes() const;

    bool IsStaminaTournament() const;
    bool IsCustomArmyTournament() const;
    Map<std::string, Ref<Data::CharacterStaminaData>> GetChampionsStaminaData() const;
    Ref<Data::CharacterStaminaData> GetChampionStaminaData(const std::string& championId) const;
    bool ShouldAutoOpenStaminaTooltip() const;
    void SetStaminaTutorialTooltipShown();

    void UpdateBattlePass(); // replaces an expired pass with the next one, unless rewards can still be claimed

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
    // A friend is still placing the new army, so the board shows the previous one.
    bool IsEnemyPreviousFormation() const { return IsSocial(); }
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
    Subscription timerSubscription;
    Subscription placementSubscription; // Against a friend, the server can also end the time to place champions.
};

}
