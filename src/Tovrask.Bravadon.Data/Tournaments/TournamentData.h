#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{

struct BattleDamageDetailsData;
struct BattleData;
struct BattleStatisticsData;
struct CharacterStaminaData;
struct ObtainedRewardData;
struct TournamentParametersData;
struct UserData;

enum class TournamentStep
{
    PreBattle,
    Battle,
    PostBattle,
    BattleReward,
    ChestReward,
    TournamentReward,
    Finish,
};
ENUM_TYPE(TournamentStep)

enum class TournamentState
{
    Active,
    Paused,
};
ENUM_TYPE(TournamentState)

// Why a tournament ended early.
enum class TournamentCancelReason
{
    Forfeit,
    Disconnected,
    OpponentDisconnected,
    OpponentForfeit,
    ServerError,
};
ENUM_TYPE(TournamentCancelReason)

// The tutorial step that the board shows.
enum class TournamentTutorialState
{
    None,
    IntroduceChampion,
    DragChampion,
    BattleButton,
    HeroUpgrade,
    SynergyTutorial,
    SynergyTooltipHint,
    ChampionLimitUpgrade,
    ArtifactTooltipHint,
    ChampionCardEntryPoint,
    ChampionUpgrade,
};

struct TournamentOpponentData : Record
{
    Ref<UserData> User;
    std::string Id;
    std::string RankId;
    std::string AvatarId;
    std::string AvatarFrameId;
    List<Ref<BattleData>> Battles; // one for each round, or a single one for all rounds
    int NumberOfLastPlayedBattle = 0;
    std::string SocialId; // May be empty.
    std::string GuildId;
    std::string GuildName;
    std::string GuildCrestPatternId;
    std::string GuildCrestIconId;
    std::string GuildCrestFrameId;
    std::string LeagueId;
    int64_t PowerLevel = 0;
    RECORD_TYPE
};

// A tournament that the player is playing.
struct TournamentData : Record
{
    std::string Id;
    Ref<TournamentParametersData> Parameters;
    int NumberOfCurrentRound = 0;
    int NumberOfCurrentBattle = 0;
    std::optional<int> CachedRandomSeed; // A battle that is resumed runs with the same seed.
    std::optional<int> RoundRewardsSeed;
    int RoundRewardsRerolls = 0; // rerolls since RoundRewardsSeed was drawn
    List<Ref<TournamentOpponentData>> Opponents;
    Ref<TournamentOpponentData> CurrentOpponent;
    Ref<TournamentOpponentData> PreviousOpponent;
    TournamentStep Step = TournamentStep::PreBattle;
    TournamentState State = TournamentState::Active;
    List<Ref<BattleStatisticsData>> Battles; // Played so far.
    List<Ref<ObtainedRewardData>> ObtainedRewards;
    Ref<BattleDamageDetailsData> LastBattleDamageDetails;
    Map<std::string, Ref<CharacterStaminaData>> ChampionsStamina;
    std::string StageId; // only in the prologue, otherwise empty
    List<std::string> SeenDialogs;
    bool IsEndTold = false; // The end was reported to analytics and is not reported again after a restart.
    RECORD_TYPE

    TournamentData() = default;
    TournamentData(std::string id, Ref<TournamentParametersData> parameters);

    bool IsOfPrologue() const { return !StageId.empty(); }
};

}
