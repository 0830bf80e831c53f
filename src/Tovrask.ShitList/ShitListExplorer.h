#pragma once

#include "Base/Record.h"

namespace Tovrask::ShitList
{

// Words that players may not use. They consist of letters and spaces, because other characters are removed or replaced
// in the players' texts. Exceptions are regular expressions for harmless texts that contain such a word.
struct ShitListData : Record
{
    std::string _identifier;
    std::vector<std::string> _entries;
    std::vector<std::string> _exceptions;
    RECORD_TYPE
};

// Finds banned words in texts of players, even if the words are disguised. For example, it finds "bad" in "baaad". If
// _ignoreSpecialCharacters and _checkLeetSpeak are true, it also finds "bad" in "B.4-D".
struct ShitListExplorer : Record
{
    std::vector<const ShitListData*> _dataList;
    bool _ignoreSpecialCharacters = false; // Only letters and digits count, so neighbouring words are joined.
    bool _checkLeetSpeak = false;          // Digits are read as letters.
    bool _keepEntriesSpaces = false;
    RECORD_TYPE

    bool MatchingAnyEntry(std::string_view content) const;

    // Returns the entries that were found, once for each occurrence. Every exception that applies removes one entry
    // from the result.
    std::vector<std::string> MatchingEntries(std::string_view content, bool allowExceptions = true) const;
    std::vector<std::string> MatchingEntriesByIdentifier(
        std::string_view identifier, std::string_view content, bool allowExceptions = true) const;
};

}
