# Shared by ./play, ./test and ./bench: installs what is missing, then builds one tree.
# Set BUILD to keep the build folders elsewhere, JOBS to limit the compiler.
set -euo pipefail
cd "$(dirname "${BASH_SOURCE[0]}")/.."
BUILD=${BUILD:-$PWD/build}
JOBS=${JOBS:-$(nproc)}
export CCACHE_SLOPPINESS=pch_defines,time_macros
# With large memory pages, the compiler is a third faster.
COMPILER_MEMORY=glibc.malloc.hugetlb=1:glibc.malloc.top_pad=67108864:glibc.malloc.mmap_threshold=268435456
COMPILER_MEMORY+=:glibc.malloc.trim_threshold=1073741824

say() { printf '\033[1m%s\033[0m\n' "$*" >&2; }

install_packages() {
  local missing=()
  # One query for all packages. Names that it does not print are not installed.
  local have
  have=" $(dpkg-query -W -f='${db:Status-Status}:${Package} ' 2>/dev/null) "
  local name
  while read -r name; do
    [[ -z $name || $name == \#* ]] && continue
    [[ $have == *" installed:$name "* ]] || missing+=("$name")
  done < scripts/packages.txt
  command -v node >/dev/null || missing+=(nodejs)
  command -v npm >/dev/null || missing+=(npm)
  ((${#missing[@]})) || return 0

  local sudo=()
  if ((EUID != 0)); then
    if ! command -v sudo >/dev/null || ! sudo -v; then
      say "These packages are missing. Install them, then start again:"
      printf '  apt-get install %s\n' "${missing[*]}" >&2
      exit 1
    fi
    sudo=(sudo)
  fi
  say "Installing ${#missing[@]} packages: ${missing[*]}"
  "${sudo[@]}" apt-get update -qq
  "${sudo[@]}" env DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends "${missing[@]}" >&2
}

# Shows progress on a terminal. Elsewhere it prints nothing, or the whole log if the build fails.
compile() {
  local preset=$1
  shift
  if [[ -t 2 ]]; then
    GLIBC_TUNABLES=$COMPILER_MEMORY cmake --build "$BUILD/$preset" -j "$JOBS" --target "$@" >&2
  else
    GLIBC_TUNABLES=$COMPILER_MEMORY cmake --build "$BUILD/$preset" -j "$JOBS" --target "$@" \
      >"$BUILD/$preset.log" 2>&1 || { cat "$BUILD/$preset.log" >&2; return 1; }
  fi
}

# build_tree PRESET TARGET...
# Builds that mostly run once, to play the game and in CI (which sets CI=true), compile eight sources at once,
# which takes half the time.
build_tree() {
  local preset=$1 isFirst=
  shift
  if [[ ! -f $BUILD/$preset/build.ninja ]]; then
    isFirst=1
    say "Preparing $preset"
    cmake --preset "$preset" -B "$BUILD/$preset" >"$BUILD/$preset.log" 2>&1 || { cat "$BUILD/$preset.log" >&2; exit 1; }
  fi
  say "Building $*"
  compile "$preset" "$@" && return
  # Two sources that use the same name fail when they are compiled at once. Players must still get their game.
  [[ -n $isFirst ]] && grep -q 'CMAKE_UNITY_BUILD:.*=\(ON\|true\)' "$BUILD/$preset/CMakeCache.txt" || exit 1
  say "Once more, one source at a time"
  cmake -DCMAKE_UNITY_BUILD=OFF "$BUILD/$preset" >/dev/null
  compile "$preset" "$@" || exit 1
}

prepare() {
  mkdir -p "$BUILD"
  install_packages
  # The tools write the pictures, letters and sounds to $BUILD/content.
  build_tree tools content
}
