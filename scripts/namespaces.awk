# Adds empty lines inside the braces of namespaces, which clang-format cannot do. Around forward declarations, there
# are no empty lines.
# awk -f scripts/namespaces.awk FILE... changes the files. With -v check=1, it only names the files that it would
# change, and fails if there are any.

FNR == 1 { Finish() }

{ lines[++count] = $0; file = FILENAME }

isText { isText = !/\)[a-zA-Z]*"/; next } # a raw string of several lines
/R"[a-zA-Z]*\(/ && !/\)[a-zA-Z]*"/ { isText = 1 }

$0 == "{" { opened[++depth] = lines[count - 1] ~ /^(inline )?namespace/ ? count : 0 }

# "};" or "}();" ends a class, a function or a list of values. Lists were not counted, because their opening brace is
# at the end of a line.
/^}./ && depth > 0 && !opened[depth] { --depth }

$0 == "}" && depth > 0 {
    if (opened[depth])
        Mark(opened[depth], count)
    --depth
}

END {
    Finish()
    exit hasFound
}

function Mark(start, end,    first, last, i, isWide) {
    for (first = start + 1; first < end && lines[first] == ""; first++)
        isLeftOut[first] = 1
    for (last = end - 1; last > first && lines[last] == ""; last--)
        isLeftOut[last] = 1
    for (i = first; i <= last; i++)
        if (lines[i] !~ /^((class|struct|enum) [^(){}]*;( \/\/.*)?|template<.*>|)$/)
            isWide = 1
    if (isWide)
        isBefore[first] = isBehind[last] = 1
}

function Finish(    i, text, old) {
    for (i = 1; i <= count; i++) {
        old = old lines[i] "\n"
        if (!isLeftOut[i])
            text = text (isBefore[i] ? "\n" : "") lines[i] "\n" (isBehind[i] ? "\n" : "")
    }
    if (text != old) {
        hasFound = check
        if (check)
            print file ": empty lines are wrong inside a namespace"
        else {
            printf "%s", text > file
            close(file)
        }
    }
    count = depth = isText = 0
    split("", isLeftOut)
    split("", isBefore)
    split("", isBehind)
}
