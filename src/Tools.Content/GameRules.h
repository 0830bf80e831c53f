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

// Reports a problem, and the object whose author can fix it.
using Blame = std::function<void(const Base::Record& object, const std::string& text)>;

// Finds the object of an asset; null when there is none.
using FindObject = std::function<const Base::Record*(const std::string& guid)>;

// Checks that the objects fit together, so that the whole game works.
void CheckGameRules(const Tovrask::Bravadon::Config::StartupStateConfig& startup, const Blame& blame);

// Checks that players can see what an artifact does, and that they see it on the side of the board that the artifact
// affects.
void CheckArtifactLooks(
    const Tovrask::Bravadon::Config::ArtifactsCatalog& artifacts, const FindObject& find, const Blame& blame);

// Checks that the catalogs contain everything that an object names by its id, such as a gift, a league, or the unit
// that an effect summons.
void CheckNames(const Base::Record& object, const Tovrask::Bravadon::Config::Catalogs& catalogs, const Blame& blame);

// Checks tables of the game or of the server, with the checks that the game itself uses. `source` is the object that
// contains the tables.
void CheckTables(const Tovrask::Bravadon::BackendConfigs::CdnItemConfigs& tables, const Base::Record& source,
    const Tovrask::Bravadon::Config::Catalogs& catalogs, const Blame& blame);

// Checks that the server's first answer, which contains the shops and the dungeon's cycle, fits the catalogs.
void CheckFirstAnswer(const Tovrask::Bravadon::BackendConfigs::BackendInitializationConfig& answer,
    const Tovrask::Bravadon::Config::Catalogs& catalogs, const Blame& blame);

// Checks that the gifts of coupon codes exist in the game.
void CheckCoupons(const Tovrask::Bravadon::Config::CouponCodes& codes,
    const Tovrask::Bravadon::Config::Catalogs& catalogs, const Blame& blame);

// Checks that the tables contain the gifts of news pages.
void CheckNewsGifts(const Tovrask::Bravadon::Config::NewsSite& news,
    const Tovrask::Bravadon::BackendConfigs::CdnItemConfigs& tables, const Blame& blame);

// Checks that players can get the tag of each news page except the guide. Otherwise, nobody would ever see the page.
void CheckNewsTags(const Tovrask::Bravadon::Config::NewsSite& news, const Tovrask::Bravadon::Config::Catalogs& catalogs,
    const Blame& blame);

// Checks that each amount of a currency has one picture in the shop.
void CheckShopPictures(const Tovrask::Bravadon::Config::ShopCurrencyConfig& shop, const Blame& blame);

// Checks that the local store sells everything that the game offers for money.
void CheckStore(const Tovrask::Store::StoreProducts& store, const Tovrask::Bravadon::Config::Catalogs& catalogs,
    const Blame& blame);

// Checks that no two offers sell the same product to the same players, because the store only reports which product was
// bought. Also checks that news pages name existing offers.
void CheckOffers(const Tovrask::Bravadon::BackendConfigs::CdnItemConfigs& tables,
    const Tovrask::Bravadon::Config::NewsSite& news, const Blame& blame);

}
