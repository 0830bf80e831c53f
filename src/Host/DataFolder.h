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
    bool isInUse; // true if the game already runs in this folder; false if something in it cannot be read or written
};

// Opens the folder with all data of the player. It stays locked until the returned object is destroyed. Throws a
// DataFolderException if another program has locked the folder, or if something in it cannot be read or written.
std::unique_ptr<IFiles> OpenDataFolder(std::string_view folder);

}
