# What the program needs of the machine. Sourced by play and check.

# Tests and tools call servers on this machine, which a proxy can't reach. .NET doesn't understand the "127.0.0.0/8" that GNOME sets here.
export no_proxy="${no_proxy:-${NO_PROXY:-localhost}},127.0.0.1"

# Otherwise the SDK needs libicu, which small systems lack and each Debian calls by another name. The game does without it anyway.
export DOTNET_SYSTEM_GLOBALIZATION_INVARIANT=1

# Otherwise the SDK welcomes a player with twenty lines, warns of unverified workloads, which the game doesn't use, and reports his builds to its maker.
export DOTNET_NOLOGO=1 DOTNET_SKIP_WORKLOAD_INTEGRITY_CHECK=1 DOTNET_CLI_TELEMETRY_OPTOUT=1

libraries=(libgl1 libgl1-mesa-dri libegl1 libfontconfig1 libx11-6 libxext6 libxcursor1 libxi6 libxrandr2 libxkbcommon0)
fonts=(fonts-noto-core fonts-noto-cjk)
screen=(xvfb xauth)

need_dotnet() {
    command -v dotnet >/dev/null && dotnet --list-sdks | grep -q '^10\.' && return
    echo "Lunavere needs the .NET 10 SDK: install it from https://dotnet.microsoft.com/download" >&2
    exit 1
}

# need_packages NAME...: installs the Debian packages that are missing, where that is possible and allowed.
need_packages() {
    [ "$(uname -s)" = Linux ] || return 0
    if ! command -v dpkg-query >/dev/null; then
        command -v fc-list >/dev/null || echo "If the game doesn't start, install OpenGL, fontconfig and the Noto fonts." >&2
        return 0
    fi
    local missing=() name
    for name in "$@"; do
        dpkg-query -W -f '${Status}' "$name" 2>/dev/null | grep -q 'ok installed' || missing+=("$name")
    done
    [ ${#missing[@]} = 0 ] && return 0
    local install=(apt-get install -y --no-install-recommends "${missing[@]}")
    if [ "$(id -u)" = 0 ]; then
        { apt-get update && DEBIAN_FRONTEND=noninteractive "${install[@]}"; } >&2 && return 0
    elif [ -t 0 ] && command -v sudo >/dev/null; then
        { sudo apt-get update && sudo "${install[@]}"; } >&2 && return 0
    fi
    echo "Please install what is missing: sudo apt-get install ${missing[*]}" >&2
    exit 1
}

# Without a screen the game can't open its window; commands that draw into files don't need one.
need_screen() {
    [ "$(uname -s)" = Linux ] && [ -z "${DISPLAY:-}${WAYLAND_DISPLAY:-}" ] || return 0
    case "${1:-}" in gallery | balance | month | chaos | content | server | --help) return 0 ;; esac
    echo "This machine has no screen. A virtual one does too: apt-get install ${screen[*]} && xvfb-run -s '-screen 0 720x1280x24' ./play" >&2
    exit 1
}
