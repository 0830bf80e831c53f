#include "Tovrask.Bravadon.Simulation.ReplayStorage/ReplaySerializer.h"

#include "Base/Json.h"
#include "Base/JsonText.h"

namespace Tovrask::Bravadon::Simulation::ReplayStorage
{

std::string ToJson(const Replay& replay) { return IndentJson(WriteJson(&replay)); }

std::string ToJson(const Army& army) { return IndentJson(WriteJson(&army)); }

Ref<Replay> ReplayFromJson(std::string_view json) { return ReadJson<Replay>(json); }

Ref<Army> ArmyFromJson(std::string_view json) { return ReadJson<Army>(json); }

}
