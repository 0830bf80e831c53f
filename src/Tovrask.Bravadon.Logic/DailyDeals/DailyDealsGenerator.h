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

// Returns a deal for a chest or a currency, one for a hero, one for a champion, and three of any kind. If nothing fits
// a slot, it gets a deal of any kind. If that fails, too, the slot is reported and left out.
List<Ref<Data::DailyDealData>> GenerateDailyDeals(const Data::PlayerUserData& player,
    const ApplicationContext& application, const Config::LeaguesOrderConfig& leaguesOrder);

}
