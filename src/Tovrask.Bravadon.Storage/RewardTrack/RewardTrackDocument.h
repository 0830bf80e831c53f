#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Storage
{

struct RewardTrackItemDocument : Record
{
    std::string RewardId; // The item's class decides which catalog contains this id.
    int CumulativePoints = 0;
    int Tier = 0;
    int Amount = 0;
    std::string BackendId; // written until version 1.1.20, but not read any more
    RECORD_TYPE
};

struct RewardTrackChampionItemDocument : RewardTrackItemDocument
{
    RECORD_TYPE
};

struct RewardTrackChestItemDocument : RewardTrackItemDocument
{
    RECORD_TYPE
};

struct RewardTrackCurrencyItemDocument : RewardTrackItemDocument
{
    RECORD_TYPE
};

struct RewardTrackHeroItemDocument : RewardTrackItemDocument
{
    bool IsRandom = false;
    RECORD_TYPE
};

struct RewardTrackDocument : Record
{
    List<Ref<RewardTrackItemDocument>> RewardTrackItems;
    RECORD_TYPE
};

}
