#pragma once

#include "Base/Record.h"

#include <functional>
#include <string>

namespace Tovrask::Bravadon::BackendConfigs
{
struct BackendInitializationConfig;
struct CdnItemConfigs;
}

namespace Tovrask::Bravadon::Config
{
struct ArtifactsCatalog;
struct Catalogs;
struct CouponCodes;
struct NewsSite;
struct ShopCurrencyConfig;
struct StartupStateConfig;
}

namespace Tovrask::Store
{
struct StoreProducts;
}

namespace Content
{

// Tells what is wrong and which object's author can mend it.
using Blame = std::function<void(const Base::Record& object, const std::string& text)>;

// Finds the object of an asset; null when there is none.
using FindObject = std::function<const Base::Record*(const std::string& guid)>;

// What the game relies on beyond single objects: that they make up a game together.
void CheckGameRules(const Tovrask::Bravadon::Config::StartupStateConfig& startup, const Blame& blame);

// What an artifact does can be seen, and on the right side of the board.
void CheckArtifactLooks(
    const Tovrask::Bravadon::Config::ArtifactsCatalog& artifacts, const FindObject& find, const Blame& blame);

// What an object names by a text is in the catalogs: whose gift, whose league, whom an effect summons.
void CheckNames(const Base::Record& object, const Tovrask::Bravadon::Config::Catalogs& catalogs, const Blame& blame);

// The tables of the game and of the server pass the game's own checks.
void CheckTables(const Tovrask::Bravadon::BackendConfigs::CdnItemConfigs& tables, const Base::Record& author,
    const Tovrask::Bravadon::Config::Catalogs& catalogs, const Blame& blame);

// The same for what the server tells at the start: its shops and the dungeon's cycle.
void CheckFirstAnswer(const Tovrask::Bravadon::BackendConfigs::BackendInitializationConfig& answer,
    const Tovrask::Bravadon::Config::Catalogs& catalogs, const Blame& blame);

// Whoever types a code or taps a page's button gets something that the game knows.
void CheckGifts(const Tovrask::Bravadon::Config::CouponCodes& codes, const Tovrask::Bravadon::Config::NewsSite& news,
    const Tovrask::Bravadon::Config::Catalogs& catalogs,
    const Tovrask::Bravadon::BackendConfigs::CdnItemConfigs& tables, const Blame& blame);

// Each page of news waits for something that players reach.
void CheckNewsTags(const Tovrask::Bravadon::Config::NewsSite& news, const Tovrask::Bravadon::Config::Catalogs& catalogs,
    const Blame& blame);

// Each amount of a currency has one picture in the shop.
void CheckShopPictures(const Tovrask::Bravadon::Config::ShopCurrencyConfig& shop, const Blame& blame);

// The local store sells everything that the game offers for money.
void CheckStore(const Tovrask::Store::StoreProducts& store, const Tovrask::Bravadon::Config::Catalogs& catalogs,
    const Blame& blame);

// The store tells only the product that was paid, so no two offers sell the same to the same players. Pages of news
// name offers that exist.
void CheckOffers(const Tovrask::Bravadon::BackendConfigs::CdnItemConfigs& tables,
    const Tovrask::Bravadon::Config::NewsSite& news, const Blame& blame);

}
