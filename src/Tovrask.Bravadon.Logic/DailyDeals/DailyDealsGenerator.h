#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Config
{
struct LeaguesOrderConfig;
}

namespace Tovrask::Bravadon::Data
{
struct DailyDealData;
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;

// A chest or currency, a hero, a champion and three of any kind. A slot that nothing can fill is reported and left out.
List<Ref<Data::DailyDealData>> GenerateDailyDeals(const Data::PlayerUserData& player,
    const ApplicationContext& application, const Config::LeaguesOrderConfig& leaguesOrder);

}
