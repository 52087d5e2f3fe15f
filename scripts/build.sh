# Sourced by play and test: installs what is missing and builds. What goes wrong is one clear line.
cd "$(dirname "$(readlink -f "$0")")" || exit 1
log=$(mktemp)
trap 'rm -f "$log"' EXIT

stop() {
    echo "$*" >&2
    exit 1
}

room() { # in MiB, of the disk that the build is on
    df -Pm . | awk 'NR == 2 { print $4 }'
}

install_missing() {
    local missing
    missing=$(comm -23 <(sort scripts/packages.txt) \
        <(dpkg-query -W -f '${db:Status-Status} ${Package}\n' 2>/dev/null | sed -n 's/^installed //p' | sort -u))
    [ -n "$missing" ] || return 0
    command -v apt-get >/dev/null || stop "These packages are missing: "$missing
    [ "$(room)" -ge 1500 ] || stop "The disk is full: installing what is missing needs 1.5 GB."
    local root=
    [ "$(id -u)" = 0 ] || root=sudo
    [ -z "$root" ] || command -v sudo >/dev/null || stop "Please install as root: "$missing
    echo "Installing what is missing ..." >&2
    export DEBIAN_FRONTEND=noninteractive
    # shellcheck disable=SC2086
    $root apt-get install -y --no-install-recommends $missing >"$log" 2>&1 ||
        { $root apt-get update && $root apt-get install -y --no-install-recommends $missing; } >"$log" 2>&1 ||
        stop "Could not install: $(grep -aE '^(E|Err):?' "$log" | head -n 1 | cut -c1-200)"
}

build() { # preset target...
    local preset=$1
    shift
    install_missing
    [ "$(room)" -ge 1500 ] || stop "The disk is full: the build needs 1.5 GB."
    if [ ! -f "build/$preset/build.ninja" ]; then
        cmake --preset "$preset" >"$log" 2>&1 || stop "Could not prepare the build: $(grep -a Error -A 3 "$log" | tail -n +2 | head -n 3)"
        echo "Building; the first time takes some minutes ..." >&2
    fi
    cmake --build --preset "$preset" --target "$@" >"$log" 2>&1 || {
        grep -aE 'error|No space left' -A 3 "$log" | cut -c1-300 | head -n 40 >&2
        stop "The build failed."
    }
}
