#pragma once

#include "Base/Record.h"
#include "Tovrask.AssetBundles/AssetReference.h"

namespace Tovrask::Bravadon::Config
{
// What a way of playing looks and sounds like.
struct GameModeViewConfig : Record
{
    AssetReference tournamentIcon;
    AssetReference leaderboardHeaderPrefab;
    AssetReference leaderboardRowUiViewPrefab;
    AssetReference leaderboardRowWithoutHealthUiViewPrefab;
    AssetReference matchmakingFlavourUiViewPrefab;
    AssetReference battleStateHeader;
    AssetReference battleOverViewWinPrefab;
    AssetReference battleOverViewDrawPrefab;
    AssetReference battleOverViewLosePrefab;
    AssetReference tournamentHeaderPrefab;
    AssetReference homeDecorationsPrefab;
    AssetReference battleIntroOutroPlayerInfoPanel;
    AssetReference hubMusicEventData;
    AssetReference battleOverMusicData;
    AssetReference tournamentMusicEventData;
    AssetReference opponentStateHeaderPanels;
    AssetReference tournamentStandings;
    AssetReference tournamentHeroStatsOverridePrefab;
    AssetReference tournamentArtifactsPanelPrefab;
    RECORD_TYPE
};
}
