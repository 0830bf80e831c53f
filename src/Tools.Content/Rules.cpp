#include "Tools.Content/Rules.h"

#include "Base/RecordValues.h"
#include "Tovrask.Audio/AudioEventData.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalog.h"
#include "Tovrask.Bravadon.Config/News/NewsSite.h"
#include "Tovrask.Bravadon.Logic/News/NewsActions.h"
#include "Tovrask.ShitList/ShitListExplorer.h"

#include <algorithm>
#include <set>

namespace Content
{

using namespace Tovrask::Audio;
using namespace Tovrask::Bravadon::Config;
namespace Logic = Tovrask::Bravadon::Logic;
using namespace Tovrask::ShitList;

namespace
{

// RuleFor<CatalogEntry, CheckEntry> also checks objects of the classes that derive from CatalogEntry.
template<class T, void (*Check)(const T&, const Complain&)>
constexpr Rule RuleFor{&T::recordTable,
    [](const Base::Record& object, const Complain& complain) { Check(static_cast<const T&>(object), complain); }};

void CheckEntry(const CatalogEntry& entry, const Complain& complain)
{
    if (entry.id.empty())
        complain("", "Expected an \"id\": the game finds the entry by it.");
}

// Returns an empty text if the object has no text with this name.
std::string TextIn(const Base::Record& object, std::string_view memberName)
{
    std::string text;
    Base::Details::ForEachMember(object.GetRecordTable(),
        [&](const Base::RecordMember& member)
        {
            if (member.name == memberName && member.type->kind == Base::ValueKind::Text)
                text = *static_cast<const std::string*>(Base::Details::PlaceOf(member, &object));
        });
    return text;
}

// Checks that the ids in a catalog are unique. The game and the backend find entries by these ids. If two entries had
// the same id, the second one would never be found.
void CheckCatalog(const Base::Record& object, const Complain& complain)
{
    if (!IsCatalog(object))
        return;
    std::set<const Base::Record*> checkedEntries;
    std::set<std::pair<std::string_view, std::string>> knownIds;
    Base::ForEachAuthored(object,
        [&](const Base::Record& entry)
        {
            const bool isFoundAgain = !checkedEntries.insert(&entry).second;
            if (isFoundAgain)
                return; // Some entries are in the list of the catalog and also in a member, such as "softCurrency".
            for (const std::string_view key : {"id", "backendId"})
            {
                const std::string value = TextIn(entry, key);
                if (value.empty())
                    continue;
                const bool isUnique = knownIds.emplace(key, value).second;
                if (!isUnique)
                    complain(value, "Two entries have the " + std::string(key) + " " + value + ".");
            }
        });
}

// Checks entries such as "softCurrency" and "startupState". The game uses them without a null check.
void CheckNamedEntries(const Base::Record& object, const Complain& complain)
{
    if (!IsCatalog(object))
        return;
    Base::Details::ForEachMember(object.GetRecordTable(),
        [&](const Base::RecordMember& member)
        {
            if (member.type->kind == Base::ValueKind::Authored &&
                !member.type->pointer->get(Base::Details::PlaceOf(member, &object)))
                complain("", "Expected a \"" + std::string(member.name) + "\".");
        });
}

// Checks that every sound can be heard, and that the player can switch it off.
void CheckAudioEvent(const AudioEventData& event, const Complain& complain)
{
    const auto hasClip = [](const AudioEventDataClip& clip) { return clip.ClipReference.RuntimeKeyIsValid(); };
    if (event.AudioDefinitions.empty() || !std::ranges::all_of(event.AudioDefinitions, hasClip))
        complain("", "Expected \"AudioDefinitions\" with a \"ClipReference\" each: without one nothing is heard.");
    if (event.Pitch.Min <= 0 || event.Pitch.Max < event.Pitch.Min)
        complain("Pitch", "Expected a pitch above 0, from Min to Max.");
    if (const std::string& group = event.SourceData.MixerGroup; group != "Music" && group != "SFX")
        complain("MixerGroup", "Expected the group Music or SFX, not " + group + ".");
    if (event.PlayMode == EPlayMode::Custom && event.CustomPlayModeList.empty())
        complain("PlayMode", "The play mode Custom needs a \"CustomPlayModeList\".");
}

// Checks that the exceptions of banned words are valid regular expressions.
void CheckExceptions(const ShitListData& list, const Complain& complain)
{
    // The explorer reads exceptions only if it has found a banned word. So "a" is the banned word and also the text.
    ShitListData testedList;
    testedList._entries = {"a"};
    ShitListExplorer explorer;
    explorer._dataList = {&testedList};
    for (const std::string& exception : list._exceptions)
    {
        testedList._exceptions = {exception};
        try
        {
            explorer.MatchingAnyEntry("a");
        }
        catch (const Base::FormatException& error)
        {
            complain(exception, error.Message());
        }
    }
}

// Checks a list of banned words. Otherwise, only players would notice a mistake: the game would wrongly refuse or
// accept a name or a guild text.
void CheckBannedWords(const ShitListData& list, const Complain& complain)
{
    ShitListData testedList;
    ShitListExplorer explorer;
    explorer._dataList = {&testedList};
    explorer._ignoreSpecialCharacters = true; // as in nameFilters/Names.json
    explorer._checkLeetSpeak = true;
    // The explorer removes special characters from a name, but not from the banned words. So a banned word with such
    // characters would not even match itself.
    for (const std::string& word : list._entries)
    {
        testedList._entries = {word};
        if (!explorer.MatchingAnyEntry(word))
            complain(word, "Expected only letters and spaces in " + word + ".");
    }
    CheckExceptions(list, complain);
}

// Finds misspelt values, which the game does not report. With such a value, a page of news may not open by itself, or
// its button may do nothing.
void CheckNewsPage(const NewsPage& page, const Complain& complain)
{
    using namespace Logic::NewsActionTypes;
    using namespace Logic::PromoDisplayTypes;
    constexpr std::string_view displays[] = {PopupOnly, CarouselOnly, FeedOnly, Both};
    constexpr std::string_view actions[] = {"", ClaimReward, OpenSpecialOffer, OpenStore, OpenUrl, ShowSeasonRewards};
    const auto expect = [&](bool isRight, const std::string& value, const std::string& text)
    {
        if (!isRight)
            complain('"' + value + '"', text);
    };
    expect(std::ranges::count(displays, page.display) > 0, page.display,
        "\"" + page.display + "\" is not a valid \"display\".");
    expect(page.slug.empty() || page.slug == Logic::NewsMetadataPayload::GameGuideSlug, page.slug,
        "Expected the slug \"game-guide\" or none, not " + page.slug + ".");
    expect(std::ranges::count(actions, page.action) > 0, page.action,
        "\"" + page.action + "\" is not a valid \"action\".");
    const std::string& value = page.value;
    expect(page.action != OpenStore || Logic::TryGetShopSection(value), value,
        "The shop has no section \"" + value + "\".");
    expect(page.action != OpenUrl || value.starts_with('/') || value.starts_with("http"), value,
        "Expected an address that begins with http or /, not " + value + ".");
}

void CheckNewsPages(const NewsSite& site, const Complain& complain)
{
    for (const auto* pages : {&site.news, &site.promos, &site.otherPages})
    {
        for (const NewsPage& page : *pages)
            CheckNewsPage(page, complain);
    }
}

constexpr Rule rules[] = {
    RuleFor<AudioEventData, CheckAudioEvent>,
    RuleFor<ShitListData, CheckBannedWords>,
    RuleFor<Base::Record, CheckCatalog>,
    RuleFor<Base::Record, CheckNamedEntries>,
    RuleFor<NewsSite, CheckNewsPages>,
    RuleFor<CatalogEntry, CheckEntry>,
};

}

// Catalogs derive from different classes, such as Catalog<LeagueCatalogEntry>. So only their names show that they are
// catalogs.
bool IsCatalog(const Base::Record& object) { return object.GetRecordTable().name.ends_with("Catalog"); }

std::span<const Rule> Rules() { return rules; }

}
