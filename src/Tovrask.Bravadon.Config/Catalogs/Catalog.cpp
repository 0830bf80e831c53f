#include "Tovrask.Bravadon.Config/Catalogs/Catalog.h"

namespace Tovrask::Bravadon::Config
{

RECORD(CatalogEntry, Record, FIELD(id, "id"))

}
