#pragma once

#include "Tovrask.Bravadon.Data/Characters/CharacterViewData.h"

namespace Tovrask::Bravadon::Data
{

enum class LeagueCollectionEntryStatus
{
    LeagueLocked,
    Locked,
    Unlocked,
    Obtained,
};

// A hero, a champion or an artifact that a league unlocks.
struct LeagueCollectionEntryData
{
    std::string EntryId;
    LeagueCollectionEntryStatus EntryStatus{};
    std::string Name; // only for heroes; shown after the hero is unlocked
    std::optional<HeroViewData> Hero;
    std::optional<ChampionPanelCardData> Card; // only for champions
    AssetReference Icon;                       // only for artifacts

    bool IsObtained() const { return EntryStatus == LeagueCollectionEntryStatus::Obtained; }
    bool IsLocked() const { return EntryStatus <= LeagueCollectionEntryStatus::Locked; }
};

struct LeagueCollectionViewData
{
    std::string TitleText;
    std::string UnlockText;
    std::string PrestigeAmount;
    bool IsLeagueLocked = false;
    bool TriggerLeagueUnlocked = false;
    AssetReference LeagueUnlockedAudio;
    AssetReference Landmark;
    std::vector<LeagueCollectionEntryData> Heroes;
    std::vector<LeagueCollectionEntryData> Champions;
    std::vector<LeagueCollectionEntryData> Artifacts;
};

}
