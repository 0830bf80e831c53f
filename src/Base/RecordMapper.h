#pragma once

#include "Base/Record.h"

namespace Base
{

// Converts records into records of other classes, for example the stored player into the game's player. Copies members
// with the same name at any depth, as CopyMembers does. AddName and Add define how other members are converted.
class RecordMapper
{
public:
    // In conversions from and to T, the member `name` of T corresponds to the member `otherName` of the other class.
    template<class T>
    void AddName(std::string_view name, std::string_view otherName)
    {
        names.push_back({&T::recordTable, name, otherName});
    }

    // Adds a function that runs after each conversion from the class of its first parameter to the class of its second
    // one. This includes derived classes. The functions run in the order in which they were added:
    //   mapper.Add([](const CurrencyDocument& from, CurrencyData& to) { to.Entry = Find(from.Id); });
    template<class Function>
    void Add(Function finish)
    {
        AddRule(std::function(std::move(finish)));
    }

    // Returns null for null. If `To` is the base of several classes, the class of `from` decides which of them is made.
    template<class To>
    Ref<To> Map(const Record* from, const To* defaults = nullptr) const
    {
        return Ref<To>(static_cast<To*>(Make(from, To::recordTable, defaults).release()));
    }

    template<class To, class From>
    List<Ref<To>> MapList(const List<Ref<From>>& from) const
    {
        if (!from)
            return nullptr;

        auto to = List<Ref<To>>::New();
        for (const Ref<From>& record : from)
            to.Add(Map<To>(record.Get()));
        return to;
    }

    // For stored records: if true, unknown enumeration values are skipped. If false, they throw.
    bool skipsUnknownValues = false;

private:
    friend class RecordCopier;

    struct Name
    {
        const RecordTable* table;
        std::string_view name;
        std::string_view otherName;
    };

    struct Rule
    {
        const RecordTable* from;
        const RecordTable* to;
        std::function<void(const Record&, Record&)> finish;
    };

    template<class From, class To>
    void AddRule(std::function<void(const From&, To&)> finish)
    {
        rules.push_back({&From::recordTable, &To::recordTable,
            [finish = std::move(finish)](const Record& from, Record& to)
            { finish(static_cast<const From&>(from), static_cast<To&>(to)); }});
    }

    std::unique_ptr<Record> Make(const Record* from, const RecordTable& to, const Record* defaults) const;

    std::vector<Name> names;
    std::vector<Rule> rules;
};

}
