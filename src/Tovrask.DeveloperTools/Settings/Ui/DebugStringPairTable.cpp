#include "Tovrask.DeveloperTools/Settings/Ui/DebugStringPairTable.h"

#include "Host/IDevice.h"
#include "Host/Platform.h"

#include <sstream>

namespace Tovrask::DeveloperTools
{

using Bravadon::Views::RowBinding;
using Bravadon::Views::RowList;

namespace
{

// Removes the formatted part of a line: everything from the first tag to the last tag, including the words between.
void RemoveTags(std::string& line)
{
    const size_t first = line.find('<');
    const size_t last = line.rfind('>');
    if (first != std::string::npos && last != std::string::npos && first < last)
        line.erase(first, last - first + 1);
}

}

void DebugStringPairTable::SetLocalizationKeys(StringPairs pairs)
{
    localizationKeys = std::move(pairs);
    RowList::Rows cells;
    for (const auto& [left, right] : localizationKeys)
    {
        cells.push_back(RowList::MakeRow<DebugStringPairCell>(
            *localizationPair, [left, right](DebugStringPairCell& cell, RowBinding&) { cell.Set(left, right); }));
    }
    rows->SetRowsFromStart(std::move(cells));
}

std::string DebugStringPairTable::ToText(const StringPairs& pairs)
{
    std::string text;
    for (const auto& [left, right] : pairs)
    {
        std::istringstream lines(left + ": " + right + "\n");
        for (std::string line; std::getline(lines, line);)
        {
            RemoveTags(line);
            text += line + "\n";
        }
    }
    return text;
}

void DebugStringPairTable::OnCreated()
{
    closeButton->OnClicked.Add([this] { Destroy(); });
    copyButton->OnClicked.Add([this] { Host::Platform::Current().device->CopyText(ToText(localizationKeys)); });
}

}
