#pragma once

#include "Tovrask.Bravadon.Analytics/Schema/ShopRecords.h"

namespace Tovrask::Bravadon::Data
{
struct SpecialOfferData;
struct SpecialOfferPackData;
}

// The data about special offers in analytics events. It is the same for all screens.
namespace Tovrask::Bravadon::Analytics
{

Ref<Schema::SpecialOfferBqData> DescribeSpecialOffer(const Data::SpecialOfferData& offer);
Ref<Schema::SpecialOfferBqPack> DescribePack(const Data::SpecialOfferPackData& pack);

// Returns hours, minutes and seconds, such as "3:4:5". Whole days are left out. After the offer has expired, each
// number is negative or 0. If the offer has no end, the result is "0:0:0".
std::string GetDurationLeft(const Data::SpecialOfferData& offer);

}
