#pragma once

#include "Base/Record.h"

namespace Base
{

// Makes records of one kind from those of another, such as the game's player from the stored one: copies members of
// equal names as CopyMembers does, at any depth, and knows the exceptions.
class RecordMapper
{
public:
    // The other side calls this member of T otherwise. Holds in both directions.
    template<class T>
    void AddName(std::string_view name, std::string_view otherName)
    {
        names.push_back({&T::recordTable, name, otherName});
    }

    // Runs after a record, also one of a derived class, was made from such a one, in the order of adding:
    // mapper.Add([](const CurrencyDocument& from, CurrencyData& to) { to.Entry = Find(from.Id); });
    template<class Function>
    void Add(Function finish)
    {
        AddRule(std::function(std::move(finish)));
    }

    // Null for null. Where `To` stands for several classes, it is the one that `from` names.
    template<class To>
    Ref<To> Map(const Record* from, const To* defaults = nullptr) const
    {
        return Ref<To>(static_cast<To*>(Make(from, To::recordTable, defaults)));
    }

    template<class To, class From>
    List<Ref<To>> MapList(const List<Ref<From>>& from) const
    {
        List<Ref<To>> to;
        if (from)
            to = List<Ref<To>>::New();
        for (const Ref<From>& record : from)
            to.Add(Map<To>(record.Get()));
        return to;
    }

    // For stored records: a number that no value of an enumeration has is left out instead of throwing.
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

    Record* Make(const Record* from, const RecordTable& to, const Record* defaults) const;

    std::vector<Name> names;
    std::vector<Rule> rules;
};

}
