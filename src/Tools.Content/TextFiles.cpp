#include "Tools.Content/TextFiles.h"

namespace Content
{

void WriteIfChanged(const std::filesystem::path& path, const std::string& text)
{
    if (!std::filesystem::exists(path) || ReadFile(path) != text)
        Base::WriteFile(path, text);
}

}
