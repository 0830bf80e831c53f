#pragma once

#include "Base/Errors.h"

#include <memory>
#include <string>
#include <string_view>

namespace Host
{

class IFiles;

struct DataFolderException : Base::Exception
{
    DataFolderException(std::string folder, bool isInUse, std::exception_ptr cause = {});

    std::string folder;
    bool isInUse; // by another program, which is this game. Else something there cannot be read or written.
};

// The folder with everything that the player has. It is held until the files go. Throws a DataFolderException when
// something there cannot be read or written, or another program holds it.
std::unique_ptr<IFiles> OpenDataFolder(std::string_view folder);

}
