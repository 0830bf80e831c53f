#pragma once

#include "Base/Record.h"
#include "Tovrask.AssetBundles/AssetReference.h"

namespace Tovrask::Bravadon::Config
{

// The look and the sound of a game mode.
struct GameModeViewConfig : Record
{
    AssetReference tournamentIcon;
    AssetReference leaderboardHeaderPrefab{"views/Tournaments/TournamentAndLeagueHeader"};
    AssetReference leaderboardRowUiViewPrefab{"views/Tournaments/LeaderboardRow"};
    AssetReference leaderboardRowWithoutHealthUiViewPrefab{"views/Tournaments/LeaderboardRow"};
    AssetReference matchmakingFlavourUiViewPrefab{"views/Matchmaking/GenericMatchmaking"};
    AssetReference battleStateHeader{"views/Battles/BattleHeader"};
    AssetReference battleOverViewWinPrefab{"views/Battles/VictoryBanner"};
    AssetReference battleOverViewDrawPrefab{"views/Battles/DrawBanner"};
    AssetReference battleOverViewLosePrefab{"views/Battles/DefeatBanner"};
    AssetReference tournamentHeaderPrefab{"views/Tournaments/TournamentHeader"};
    AssetReference homeDecorationsPrefab;
    AssetReference battleIntroOutroPlayerInfoPanel{"views/Battles/PlayerInfoPanel"};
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
