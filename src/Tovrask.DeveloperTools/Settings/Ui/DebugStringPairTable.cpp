#include "Tovrask.DeveloperTools/Settings/Ui/DebugStringPairTable.h"

#include "Host/IDevice.h"
#include "Host/Platform.h"

namespace Tovrask::DeveloperTools
{

using Bravadon::Views::RowBinding;
using Bravadon::Views::RowList;

namespace
{

// Removes everything from the first tag to the last one, including the words between the tags.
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
        std::string pair = left + ": " + right + "\n";
        for (size_t start = 0; start < pair.size();)
        {
            const size_t end = pair.find('\n', start);
            std::string line = pair.substr(start, end - start);
            RemoveTags(line);
            text += line + "\n";
            start = end + 1;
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
