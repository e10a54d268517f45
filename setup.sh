#!/usr/bin/env bash
# Installs the packages that aren't there yet and configures the build folder.
set -euo pipefail
cd "$(dirname "$0")"

mapfile -t wanted < <(grep -v '^#' packages.txt)
installed=" $(dpkg-query -W -f='${db:Status-Status}:${Package} ' "${wanted[@]}" 2>/dev/null || true)"
missing=()
for package in "${wanted[@]}"; do
    [[ $installed == *" installed:$package "* ]] && continue
    command -v "$package" >/dev/null || missing+=("$package") # npm may have come another way
done
if [ ${#missing[@]} -gt 0 ]; then
    echo "To be installed: ${missing[*]}"
    sudo=
    [ "$(id -u)" = 0 ] || sudo=sudo
    $sudo apt-get update -q
    $sudo env DEBIAN_FRONTEND=noninteractive apt-get install -q -y --no-install-recommends "${missing[@]}"
fi

if [ ! -d node_modules ] || [ package-lock.json -nt node_modules/.package-lock.json ]; then
    npm ci --no-audit --no-fund
fi

[ ! -e .git ] || git config merge.texts.driver 'tools/texts merge %O %A %B' || true

# What came along when the project was moved or copied would build in its former place, or not at all.
for cache in build*/CMakeCache.txt; do
    [ -f "$cache" ] || continue
    former=$(sed -n 's/^CMAKE_HOME_DIRECTORY:INTERNAL=//p' "$cache")
    [ "$former" -ef . ] || rm -rf "$cache" "${cache%/*}"/{build.ninja,CMakeFiles}
done

[ -f build/build.ninja ] || cmake -S . -B build -G Ninja "$@"
