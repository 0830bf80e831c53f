#pragma once

#include "Base/Record.h"
#include "Host/Scene/Color.h"
#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.BackendConfigs/Vector2.h"

namespace Tovrask::Bravadon::Config
{

// A piece of a league's path: a straight line to its position or, with two offsets from there, a cubic curve.
struct LeaguePathModule
{
    BackendConfigs::Vector2 position;
    std::vector<BackendConfigs::Vector2> offsetPoints;
    STRUCT_TYPE
};

// Places count from the upper left corner of the league's map.
struct LeaguePath
{
    BackendConfigs::Vector2 leagueCenterPoint;
    std::vector<LeaguePathModule> modules;
    STRUCT_TYPE
};

struct LeagueViewConfig : Record
{
    AssetReference leagueMap; // a LeagueMapUiView
    AssetReference landmark;  // the building in its middle
    Host::Color skyColor;
    LeaguePath path;
    RECORD_TYPE
};

// How an unlockable stands on the path.
struct LeagueUnlockableUiViewConfig : Record
{
    AssetReference unlockableIcon;
    BackendConfigs::Vector2 offsetPosition;
    float iconScale = 1;
    AssetReference customPrefabView; // a milestone of its own, in place of the usual one
    RECORD_TYPE
};

}
