#include "Tovrask.Bravadon.Logic/Adjustments/UserPrefs.h"

#include "Host/Platform.h"
#include "Tovrask.Bravadon.Logic/Adjustments/StringUtils.h"

namespace Tovrask::Bravadon::Logic::UserPrefs
{

namespace
{

// Stored for an empty list. An empty text would be read as a list with one empty item.
constexpr std::string_view EmptyListMarker = "Tevan,Orl,quibFeMoxu,rUnT,aWiro,bu,kPel,Sondu,k";

Host::PreferenceStore& Preferences() { return Host::Platform::Current().preferences.Open("PlayerPrefs"); }

}

std::vector<std::string> GetCollectionAsList(std::string_view key, std::vector<std::string> defaultList)
{
    const std::string* text = Preferences().TryGet(key);
    if (!text)
        return defaultList;

    return *text == EmptyListMarker ? std::vector<std::string>() : StringUtils::CommaDelimitedListToStringList(*text);
}

void SetCollection(std::string_view key, std::span<const std::string> items)
{
    Preferences().Set(
        key, items.empty() ? std::string(EmptyListMarker) : StringUtils::CollectionToDelimitedString(items, ","));
}

}
