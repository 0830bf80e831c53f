#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{

struct ArmyCollectionData;
struct ArmyDeckData;
struct BattleRewardData;
struct MatchmakingParametersData;
struct TournamentModifierData;

// Countdowns in seconds.
struct TournamentTimersData : Record
{
    std::optional<int> NextBattleTimer;
    std::optional<int> TransitionalScreensTimer;
    RECORD_TYPE
};

// Switches a kind of reward on or off.
struct TournamentRewardParameterData : Record
{
    std::string Id;
    bool Enabled = false;
    RECORD_TYPE
};

// The kind and the rules of a tournament.
struct TournamentParametersData : Record
{
    std::string TournamentTypeId;
    std::string ArenaId;
    Ref<MatchmakingParametersData> MatchmakingParameters;
    List<Ref<TournamentModifierData>> Modifiers;
    List<Ref<TournamentRewardParameterData>> RewardParameters;
    List<Ref<BattleRewardData>> OverridenBattleRewards; // if null, the usual rewards are given
    std::string TournamentRewardId;
    std::string TournamentTitleKey;
    std::string EventId;
    bool IsSocial = false; // a tournament against a friend
    bool FocusMode = false;
    Ref<TournamentTimersData> TournamentTimers;
    std::optional<int> NumberOfRounds;
    Ref<ArmyCollectionData> CustomArmyCollection;
    bool UseChampionsStamina = false;
    bool PlayAsTeamB = false;
    std::string CustomArmyDeckId;
    RECORD_TYPE

    Ref<ArmyDeckData> CustomArmyDeck; // Not saved.

    TournamentParametersData() = default;
    TournamentParametersData(std::string tournamentTypeId, std::string arenaId);
};

}
