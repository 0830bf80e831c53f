/*
 * Declares the settings of a tournament, while TournamentDocument holds its progress. The optional
 * members keep "not set" apart from a real 0 or false.
 */
#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Storage
{

struct ArmyCollectionDocument;
struct BattleRewardDocument;
struct TournamentModifierDocument;

struct MatchmakingParametersDocument : Record
{
    std::string BackendId;
    std::string BackendEventId;
    std::optional<bool> SendSnapshot;
    RECORD_TYPE
};

struct TournamentRewardParameterDocument : Record
{
    std::string Id;
    bool Enabled = false;
    RECORD_TYPE
};

struct TournamentTimersDocument : Record
{
    std::optional<int> NextBattleTimer;
    std::optional<int> TransitionalScreensTimer;
    RECORD_TYPE
};

struct TournamentParametersDocument : Record
{
    std::string TournamentTypeId;
    /* May be empty: the upgrade to 1.3.4 clears it for events without opponents of their own,
       because their arena is chosen when the player starts the event. */
    std::string ArenaId;
    Ref<MatchmakingParametersDocument> MatchmakingParameters;
    List<Ref<TournamentModifierDocument>> Modifiers;
    List<Ref<TournamentRewardParameterDocument>> RewardParameters;
    List<Ref<BattleRewardDocument>> OverridenBattleRewards;
    std::string TournamentRewardId;
    std::string TournamentTitleKey;
    /* Saved for each tournament, because a player can have several at once. */
    std::string EventId;
    bool IsSocial = false;
    bool FocusMode = false;
    Ref<TournamentTimersDocument> TournamentTimers;
    std::optional<int> NumberOfRounds;
    Ref<ArmyCollectionDocument> CustomArmyCollection;
    bool UseChampionsStamina = false;
    bool PlayAsTeamB = false;
    std::string CustomArmyDeckId;
    RECORD_TYPE
};

}
