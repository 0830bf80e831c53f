/*
 * Defines the stored form of quest tasks: shared progress and reward data in a base record, and
 * one derived record for each kind of task. Code that holds a reference to the base needs the
 * concrete type to reach the conditions.
 */
#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Config
{
/* A scoped enum without a stated base type is an int, so this declaration is enough to store a
   member of it. The definition must keep that base type. */
enum class UpgradeCharacterType;
}

namespace Tovrask::Bravadon::Storage
{

struct GameTaskCustomRewardDocument : Record
{
    int RunesAmount = 0;
    int GuildSoftCurrencyAmount = 0;
    int GuildPremiumCurrencyAmount = 0;
    RECORD_TYPE
};

struct GameTaskDocument : Record
{
    std::string Id;
    int Amount = 0;
    int Count = 0;
    /* Nothing here creates a reward record, unlike the plain amounts, which start at 0. */
    Ref<GameTaskCustomRewardDocument> CustomReward;
    bool WasCollected = false;
    bool NotificationPending = false;
    bool IsRepeatable = false;
    bool IsBattlePassTask = false;
    RECORD_TYPE
};

struct ClaimArtifactGameTaskDocument : GameTaskDocument
{
    bool MaxTierRequired = false;
    RECORD_TYPE
};

struct DealDamageGameTaskDocument : GameTaskDocument
{
    std::string ChampionCondition;
    std::string HeroCondition;
    std::string OriginCondition;
    std::string ClassCondition;
    RECORD_TYPE
};

struct GainCurrencyGameTaskDocument : GameTaskDocument
{
    std::string CurrencyId;
    RECORD_TYPE
};

struct OpenChestGameTaskDocument : GameTaskDocument
{
    RECORD_TYPE
};

struct PlayBattleGameTaskDocument : GameTaskDocument
{
    bool WinCondition = false;
    std::string ChampionCondition;
    std::string HeroCondition;
    std::string OriginCondition;
    std::string ClassCondition;
    RECORD_TYPE
};

struct PlayEventGameTaskDocument : GameTaskDocument
{
    RECORD_TYPE
};

struct PlayTournamentGameTaskDocument : GameTaskDocument
{
    bool WinCondition = false;
    RECORD_TYPE
};

struct ReachNextRankGameTaskDocument : GameTaskDocument
{
    std::string RankToReach;
    RECORD_TYPE
};

struct SpendCurrencyGameTaskDocument : GameTaskDocument
{
    std::string CurrencyId;
    RECORD_TYPE
};

struct UpgradeCharacterGameTaskDocument : GameTaskDocument
{
    /* The braces set the enum's zero value. */
    Config::UpgradeCharacterType UpgradeCharacterTypeCondition{};
    RECORD_TYPE
};

}
