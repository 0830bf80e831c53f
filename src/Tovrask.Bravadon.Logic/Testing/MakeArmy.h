#pragma once

#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"

namespace Tovrask::Bravadon::Logic::Testing
{

// Champions of level 1 on a board of 7 x 10 tiles, in rows of five; the first ones stand in front.
inline Ref<Data::ArmyData> MakeArmy(const char* heroId, const std::vector<const char*>& championIds, bool isUpper)
{
    auto army = New<Data::ArmyData>();
    for (const char* id : championIds)
    {
        const int place = static_cast<int>(army->Champions.size());
        army->Champions.Add(New<Data::PlacedChampionData>(
            id, 1, New<Data::ChampionPositionData>(1 + place % 5, isUpper ? 6 + place / 5 : 3 - place / 5)));
    }
    army->Hero = New<Data::HeroData>(heroId, 1);
    return army;
}

}
