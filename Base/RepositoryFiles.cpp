#include "Base/RepositoryFiles.h"

#include "Base/Errors.h"

namespace Base
{

std::filesystem::path FindInRepository(const std::filesystem::path& name)
{
    for (std::filesystem::path place = std::filesystem::current_path();; place = place.parent_path())
    {
        if (std::filesystem::exists(place / name))
            return place / name;
        if (place == place.parent_path())
            throw IoException("Start this in the repository: " + name.string() + " is not below here.");
    }
}

}
