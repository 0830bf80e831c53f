#pragma once

#include "Base/Record.h"

namespace Tovrask::ShitList
{

// Words that players may not use. An exception is a regular expression of honest texts in which one of them is found.
struct ShitListData : Record
{
    std::string _identifier;
    std::vector<std::string> _entries;
    std::vector<std::string> _exceptions;
    RECORD_TYPE
};

// Finds banned words in what players write, also when they are disguised: "baaad" holds "bad" and, with the first two
// switches on, so does "B.4-D".
struct ShitListExplorer : Record
{
    std::vector<const ShitListData*> _dataList;
    bool _ignoreSpecialCharacters = false; // Only letters and digits count. Words that stand side by side become one.
    bool _checkLeetSpeak = false;          // Digits stand for letters.
    bool _keepEntriesSpaces = false;
    RECORD_TYPE

    bool MatchingAnyEntry(std::string_view content) const;

    // The entries that were found, each as often as it was. Every exception that applies takes one back.
    std::vector<std::string> MatchingEntries(std::string_view content, bool allowExceptions = true) const;
    std::vector<std::string> MatchingEntriesByIdentifier(
        std::string_view identifier, std::string_view content, bool allowExceptions = true) const;
};

}
