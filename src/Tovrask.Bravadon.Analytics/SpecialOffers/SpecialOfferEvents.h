#pragma once

#include "Tovrask.Bravadon.Analytics/Schema/ShopRecords.h"

namespace Tovrask::Bravadon::Data
{
struct SpecialOfferData;
struct SpecialOfferPackData;
}

// Special offers as events describe them, wherever they are seen.
namespace Tovrask::Bravadon::Analytics
{

Ref<Schema::SpecialOfferBqData> DescribeSpecialOffer(const Data::SpecialOfferData& offer);
Ref<Schema::SpecialOfferBqPack> DescribePack(const Data::SpecialOfferPackData& pack);

// "3:4:5", without whole days. Each number is negative when the offer has expired; without an end it is "0:0:0".
std::string GetDurationLeft(const Data::SpecialOfferData& offer);

}
