#pragma once

namespace Tovrask::Bravadon::BackendConfigs
{
struct PowerAdjustmentConfig;
}

namespace Tovrask::Bravadon::Config
{
struct Catalogs;
}

namespace Tovrask::Bravadon::Data
{
struct ArmyData;
}

// Computes an army's damage per second, and how much damage it endures. The hero does not count.
namespace Tovrask::Bravadon::Logic::DpsEnduranceAdjuster
{

float GetDps(const Data::ArmyData& army, const Config::Catalogs& catalogs);
float GetEndurance(const Data::ArmyData& army, const Config::Catalogs& catalogs);

// Changes the champions of `armyToAdjust`. After this, the army's damage and endurance are AdjustmentAmount times those
// of `armyToMatch`.
void AdjustPower(const BackendConfigs::PowerAdjustmentConfig& config, Data::ArmyData& armyToAdjust,
    const Data::ArmyData& armyToMatch, const Config::Catalogs& catalogs);

}
