#!/bin/sh
# check-includes.sh MODULE qt|plain "ALLOWED;MODULES" FILE-WITH-SOURCES
# Names each include that goes against the order of the modules.
exec awk -v module="$1" -v qt="$2" -v allowed="$3" -v root="$PWD/" '
BEGIN { n = split(allowed, names, ";"); for (i = 1; i <= n; i++) isAllowed[names[i]] = 1 }
{
    file = $0; line = 0; shown = index(file, root) == 1 ? substr(file, length(root) + 1) : file
    while ((getline text < file) > 0) {
        line++
        if (text !~ /^#include/) continue
        if (qt == "plain" && text ~ /<Q[A-Za-z]/) {
            printf "%s:%d: error: %s must not include Qt. Use an interface of Host instead.\n", shown, line, module
            failed = 1
        }
        if (match(text, /"[^"\/]+\//) == 0) continue
        target = substr(text, RSTART + 1, RLENGTH - 2)
        if (!(target in isAllowed)) {
            printf "%s:%d: error: %s may not include %s, because that module is not in its USES in CMakeLists.txt. Only modules listed above it may be there.\n", shown, line, module, target
            failed = 1
        }
    }
    close(file)
}
END { exit failed }' "$4"
