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

// Returns one deal for a chest or a currency, one for a hero, one for a champion, and three of any kind. If there is no
// suitable deal of one kind, a deal of any kind takes its place. If there is none of any kind either, the error is
// reported, and the list is shorter.
List<Ref<Data::DailyDealData>> GenerateDailyDeals(const Data::PlayerUserData& player,
    const ApplicationContext& application, const Config::LeaguesOrderConfig& leaguesOrder);

}
