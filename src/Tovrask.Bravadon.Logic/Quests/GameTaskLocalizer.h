#pragma once

namespace Tovrask::Bravadon::Config
{
struct Catalogs;
}

namespace Tovrask::Bravadon::Data
{
struct FormationConditionGameTaskData;
struct GameTaskData;
}

namespace Tovrask::Bravadon::Logic
{

std::string GetLocalizedText(const Data::GameTaskData& task, const Config::Catalogs& catalogs);
std::string GetLocalizedFormationCondition(
    const Data::FormationConditionGameTaskData& task, const Config::Catalogs& catalogs); // throws without a condition

}
