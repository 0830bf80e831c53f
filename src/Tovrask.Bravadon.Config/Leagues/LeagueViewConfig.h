#pragma once

#include "Base/Record.h"
#include "Host/Scene/Color.h"
#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.BackendConfigs/Vector2.h"

namespace Tovrask::Bravadon::Config
{

// A part of a league's path that leads to `position`. It is a straight line or, with two offset points, a cubic curve.
// The offsets are relative to `position`.
struct LeaguePathModule
{
    BackendConfigs::Vector2 position;
    std::vector<BackendConfigs::Vector2> offsetPoints;
    STRUCT_TYPE
};

// Positions are relative to the upper left corner of the league's map.
struct LeaguePath
{
    BackendConfigs::Vector2 leagueCenterPoint;
    std::vector<LeaguePathModule> modules;
    STRUCT_TYPE
};

struct LeagueViewConfig : Record
{
    AssetReference leagueMap; // a LeagueMapUiView
    AssetReference landmark;  // the building in the middle of the map
    Host::Color skyColor;
    LeaguePath path;
    RECORD_TYPE
};

// How an unlockable is shown on the path.
struct LeagueUnlockableUiViewConfig : Record
{
    AssetReference unlockableIcon;
    BackendConfigs::Vector2 offsetPosition;
    float iconScale = 1;
    AssetReference customPrefabView; // a special view that replaces the usual milestone
    RECORD_TYPE
};

}
