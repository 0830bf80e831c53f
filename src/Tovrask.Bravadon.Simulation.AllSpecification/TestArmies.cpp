#include "Tovrask.Bravadon.Simulation.AllSpecification/TestArmies.h"

#include "Base/RepositoryFiles.h"
#include "Tovrask.Bravadon.Simulation.AllSpecification/SpecificationFiles.h"

namespace Tovrask::Bravadon::Simulation
{

const AllSpecifications& TestArmies()
{
    static const SpecificationFiles files(
        FindInRepository("src/Tovrask.Bravadon.Simulation.AllSpecification/TestArmies"));
    return files.Specifications();
}

}
