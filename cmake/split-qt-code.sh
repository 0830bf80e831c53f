#!/usr/bin/env bash
# split-qt-code.sh GROUPS MOCS METATYPES REGISTRATION OUTPUT
# Qt writes the code for all classes of a module into two files, MOCS and REGISTRATION. Both would be compiled again
# after every change of a header. This script splits them into one file for each group of headers, in the folder
# OUTPUT. Module.cpp calls the functions of all groups. Each line of GROUPS has a group and the name of a header.
set -euo pipefail
written=$5/written
rm -rf "$written"
mkdir -p "$written"

awk -v folder="$written" -v mocs="../$(basename "$(dirname "$2")")" '
    function Between(text, from, to) { sub(".*" from, "", text); sub(to ".*", "", text); return text }
    FNR == 1 { ++file }
    file == 1 { groupOf[$2] = $1; if (!($1 in includes)) { includes[$1] = ""; groups[++count] = $1 } }
    file == 2 && /^#include/ {
        group = groupOf[Between($0, "/moc_", "\\.cpp") ".h"]
        includes[group] = includes[group] "#include \"../" mocs "/" substr($2, 2) "\n"
    }
    file == 3 && /"qualifiedClassName"/ { found[Between($0, ": \"", "\"")] }
    file == 3 && /"inputFile"/ {
        for (class in found)
            groupOfClass[class] = groupOf[Between($0, ": \"", "\"")]
        delete found
    }
    file == 4 && !/^#include <[A-Za-z0-9]+\.h>/ {
        class = $0 ~ /&[A-Za-z:]+::staticMetaObject/ ? Between($0, "&", "::staticMetaObject") : Between($0, "<", "[,>]")
        sub(" \\*$", "", class)
        # For an enumeration, finds the class that contains it.
        while (!(class in groupOfClass) && sub("::[^:]*$", "", class)) {}
        if (class in groupOfClass)
            calls[groupOfClass[class]] = calls[groupOfClass[class]] $0 "\n"
        else
            rest[++restCount] = $0
    }
    END {
        for (i = 1; i <= count; ++i) {
            group = groups[i]
            printf "%s\nvoid Register%s()\n{\n%s}\n", includes[group], group, calls[group] >(folder "/" group ".cpp")
            printf "void Register%s();\n", group >(folder "/Module.cpp")
            all = all "    Register" group "();\n"
        }
        for (i = 1; i <= restCount; ++i)
            print (rest[i] ~ /qmlRegisterModule\(/ ? all : "") rest[i] >(folder "/Module.cpp")
    }' "$1" "$2" "$3" "$4"

for file in "$written"/*.cpp; do
    cmp -s "$file" "$5/${file##*/}" || mv "$file" "$5"
done
