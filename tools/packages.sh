# Sourced by play and test: installs the Debian packages that are missing, and says which.

BUILD_PACKAGES="g++ cmake ninja-build ccache mold pkg-config
    libsdl2-dev libsdl2-image-dev libepoxy-dev libegl1 libgles2 libgl1-mesa-dri libfreetype-dev
    fonts-adf-oldania fonts-dejavu-core fonts-noto-cjk libbox2d-dev libopenal-dev libsndfile1-dev libglm-dev nlohmann-json3-dev
    libpcre2-dev libcurl4-openssl-dev libssl-dev zlib1g-dev libimgui-dev libsqlite3-dev"

install_missing() {
    if ! command -v apt-get >/dev/null; then
        echo "This system has no apt. Install what Debian calls these packages, if the build misses one:"
        echo "   " "$@"
        return 0
    fi
    installed=$(dpkg-query -W -f='${Package} ${db:Status-Status}\n' "$@" 2>/dev/null | sed -n 's/ installed$//p')
    missing=""
    for package in "$@"; do
        case "
$installed
" in
            *"
$package
"*) ;;
            *) missing="$missing $package" ;;
        esac
    done
    [ -z "$missing" ] && return 0
    echo "Installing:$missing"
    as_root=""
    if [ "$(id -u)" -ne 0 ]; then
        if ! command -v sudo >/dev/null; then
            echo "These packages are missing, and only root can install them:" >&2
            echo "    apt-get install$missing" >&2
            return 1
        fi
        as_root="sudo"
    fi
    $as_root apt-get update -qq &&
        $as_root env DEBIAN_FRONTEND=noninteractive apt-get install -y --no-install-recommends $missing
}
