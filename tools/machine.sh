# What ./play and ./test need of the machine. Sourced by both.

export DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_NOLOGO=1 DOTNET_CLI_UI_LANGUAGE=en

if ! command -v dotnet > /dev/null; then
    echo "The .NET SDK 10 is missing: https://dotnet.microsoft.com/download" >&2
    exit 1
fi

# Installs missing Debian packages where that is allowed without asking for a password; says their names elsewhere.
need() {
    command -v dpkg-query > /dev/null && command -v apt-get > /dev/null || return 0
    local missing=() package as_root=()
    for package in "$@"; do
        [[ $(dpkg-query -W -f '${db:Status-Abbrev}' "$package" 2> /dev/null) == ii* ]] || missing+=("$package")
    done
    [ ${#missing[@]} -gt 0 ] || return 0
    [ "$(id -u)" = 0 ] || as_root=(sudo -n)
    echo "Installing ${missing[*]} …"
    if ! { "${as_root[@]}" apt-get update -qq && DEBIAN_FRONTEND=noninteractive "${as_root[@]}" apt-get install -qq -y --no-install-recommends "${missing[@]}"; } > /dev/null 2>&1; then
        echo "That failed. Please run: sudo apt-get install ${missing[*]}" >&2
    fi
}

need_window_libraries() {
    need libfontconfig1 libgl1 libgl1-mesa-dri libx11-6 libxext6 libxcursor1 libxfixes3 libxi6 libxrandr2 libxss1
    # Any other Chinese font would do, but signs and titles are drawn for these, and the tests measure their marks.
    fc-list :lang=zh family 2> /dev/null | grep -qE '(Noto|Source Han) Sans( CJK)? SC' || need fonts-noto-cjk
}

# Runs a command on a screen that exists only in memory, without sound.
on_virtual_screen() {
    need xvfb xauth
    ALSOFT_DRIVERS=null xvfb-run -a -s "-screen 0 1920x1080x24" "$@"
}

# The files a build is made of; with a condition of find, some of them.
sources() { find Directory.* content src tools/Content \( -name bin -o -name obj \) -prune -o -type f "$@" -print; }

# A player who changes nothing shan't wait for a build that changes nothing.
build_ahead() {
    local built=$2/built-from begun=$2/building-from
    [ -f "$built" ] && [ -z "$(sources -newer "$built")" ] && sources | cmp -s - "$built" && return
    if [ -f "$built" ]; then echo "Building …"; else echo "Building … The first time takes a minute or two."; fi
    mkdir -p "$2"
    sources > "$begun"
    dotnet publish "$1" -o "$2" -c Release --use-current-runtime --no-self-contained -p:PublishReadyToRun=true -v q -nologo > /dev/null 2>&1 && mv "$begun" "$built"
}

# Says nothing when all is well.
build() {
    local output
    echo "Building …"
    output=$(dotnet build "$1" -c Release -v q -nologo 2>&1) && return
    grep -E ': (error|warning) ' <<< "$output" | sort -u || echo "$output"
    return 1
}
