/*
 * Declares the state of one tournament: its progress, opponents, battles and rewards. The upgrades
 * of saved players walk through these records and skip null entries in the lists of opponents and
 * battles. They also check Parameters for null before they use it.
 */
#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{
enum class RewardType;
enum class TournamentState;
enum class TournamentStep;
}

namespace Tovrask::Bravadon::Storage
{

struct BattleDamageDetailsDocument;
struct BattleDocument;
struct BattleStatisticsDocument;
struct CharacterStaminaDocument;
struct TournamentParametersDocument;
struct UserDocument;

struct ObtainedRewardDocument : Record
{
    std::string Id;
    Data::RewardType Type{};
    int Amount = 0;
    bool Obtained = false;
    int Tier = 0;
    RECORD_TYPE
};

struct TournamentOpponentDocument : Record
{
    Ref<UserDocument> User;
    std::string Id;
    std::string RankId;
    std::string AvatarId;
    std::string AvatarFrameId;
    List<Ref<BattleDocument>> Battles;
    int NumberOfLastPlayedBattle = 0;
    std::string SocialId;
    std::string GuildId;
    std::string GuildName;
    std::string GuildCrestPatternId;
    std::string GuildCrestIconId;
    std::string GuildCrestFrameId;
    std::string LeagueId;
    int64_t PowerLevel = 0;
    RECORD_TYPE
};

struct TournamentDocument : Record
{
    std::string TournamentId;
    Ref<TournamentParametersDocument> Parameters;
    int NumberOfCurrentRound = 0;
    // After a battle, this is already the number of the next one: with three entries in Battles,
    // it is 4. CorrectLastBattle relies on this.
    int NumberOfCurrentBattle = 0;
    std::optional<int> CachedRandomSeed; // A battle that is resumed runs with the same seed.
    std::optional<int> RoundRewardsSeed;
    int RoundRewardsRerolls = 0;
    // The upgrade to 1.5.2 treats a tournament without opponents as broken and then removes all
    // tournaments.
    List<Ref<TournamentOpponentDocument>> Opponents;
    // Empty if there is no next opponent, for example after CorrectLastBattle has handled an
    // eliminated player.
    std::string CurrentOpponentId;
    std::string PreviousOpponentId;
    Data::TournamentStep Step{};
    Data::TournamentState State{};
    List<Ref<BattleStatisticsDocument>> Battles;
    List<Ref<ObtainedRewardDocument>> ObtainedRewards;
    Ref<BattleDamageDetailsDocument> LastBattleDamageDetails;
    Map<std::string, Ref<CharacterStaminaDocument>> ChampionsStamina;
    std::string StageId;
    List<std::string> SeenDialogs;
    bool IsEndTold = false;
    RECORD_TYPE
};

}
