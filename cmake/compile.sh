#!/usr/bin/env bash
# Compiler launcher that lets all working copies share one cache of compiled files (ccache).
# For that, a command must have the same text in all working copies. The precompiled header contains the path of its
# folder, so ccache compares a checksum of the header's sources instead.
root=${BASH_SOURCE[0]%/cmake/compile.sh}
command -v ccache >/dev/null || exec "$@"

shopt -s extglob
cd -P . # Resolves links, because the paths of both folders are compared.
inside=${PWD#"$(cd -P "$root" && pwd)"/}
up=${inside//+([^\/])/..}
arguments=()
isHeader=
previous=
for argument in "$@"; do
  if [ "$previous" = -Xclang ]; then
    case $argument in
      "$PWD"/*) argument=${argument#"$PWD"/} ;;
      "$root"/*) argument=$up/${argument#"$root"/} ;;
      -emit-pch) isHeader=1 ;;
    esac
  fi
  case $previous in
    -o) output=$argument ;;
    -MF) dependencies=$argument ;;
  esac
  arguments+=("$argument")
  previous=$argument
done

if [ -n "$isHeader" ]; then
  "$@" || exit
  # Without -r, read also removes the backslashes before spaces in file names.
  IFS=$' \t\n' read -d '' -a sources < <(sed -e '1s/^[^:]*://' -e 's/\$\$/$/g' "$dependencies")
  cat "${sources[@]}" | sha256sum >"$output.sum"
  printf '%s\0' "${sources[@]}" >"$output.sources"
  exit
fi

export CCACHE_BASEDIR=$root CCACHE_PCH_EXTSUM=true CCACHE_SLOPPINESS=pch_defines,time_macros
export CCACHE_MAXSIZE=${CCACHE_MAXSIZE:-20G} CCACHE_NOHASHDIR=true
# Without these options, ccache preprocesses all of Qt again for every file that is not in the cache.
export CCACHE_DEPEND=true CCACHE_INODECACHE=true
# With huge pages the compiler takes a quarter less time.
export GLIBC_TUNABLES=glibc.malloc.hugetlb=1:glibc.malloc.top_pad=4194304:glibc.malloc.mmap_threshold=33554432
exec ccache "${arguments[@]}"
