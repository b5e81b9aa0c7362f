# Sourced by ./play and ./show: builds the game in artifacts/game for somebody who is waiting for it.

# fingerprint ROOT: changes with every file that the program is made of.
fingerprint() (
  cd "$1"
  find src tools ./*.props global.json \( -name bin -o -name obj \) -prune -o -type f ! -name '*.md' -exec cksum {} + | sort | cksum
)

# tell_progress PROJECTS: turns the build's output into a line for each step.
tell_progress() {
  local line done=0 built='^ +([A-Za-z.]+) -> .*\.dll'
  while IFS= read -r line; do
    if [[ $line =~ $built ]]; then
      echo "  Code: ${BASH_REMATCH[1]} ($((++done)) of $1)"
    fi
  done >&2
}

# build_game ROOT: builds program and content, of each only what has changed.
build_game() {
  local root=$1 drawing=
  # Ctrl-C ends the drawing as well, and a build that it cuts short has nothing to tell.
  trap 'exit 130' INT
  if [[ ! -f $root/artifacts/content/.built ]]; then
    echo "Building Quillmarsh. The first time takes a while: every drawing and sound is made here." >&2
    # Compilers that stay for the next build are quick, but hold the memory that the drawings need.
    export MSBUILDDISABLENODEREUSE=1 UseSharedCompilation=false
    # Drawing takes longest, so it begins as soon as its tool is there.
    quietly build "$root/tools/Content" -p:BuildsContent=false
    build_content "$root" &
    drawing=$!
  fi
  build_program "$root" || { [[ -z $drawing ]] || kill "$drawing"; return 1; }
  if [[ $drawing ]]; then wait "$drawing"; else build_content "$root"; fi
  trap - INT
}

# build_program ROOT: does and says nothing when the last build still holds.
build_program() {
  local root=$1 stamp=$1/artifacts/game/.sources log=$1/artifacts/build.log sources
  sources=$(fingerprint "$root")
  if [[ -f $stamp && $(<"$stamp") == "$sources" ]]; then
    return
  fi
  mkdir -p "$root/artifacts"
  rm -rf "$root/artifacts/game"
  local projects=("$root"/src/*/*.csproj "$root"/tools/Content/*.csproj)
  if ! dotnet publish "$root/src/Desktop" -c Debug -o "$root/artifacts/game" \
    -p:PublishesContent=false -p:BuildsContent=false -v m -clp:NoSummary 2>&1 \
    | tee "$log" | tell_progress ${#projects[@]}; then
    cat "$log" >&2
    return 1
  fi
  echo "$sources" >"$stamp"
}

# build_content ROOT: runs the content tool, if it or a file of the content is newer than its last run.
build_content() {
  local built=$1/artifacts/content/.built tool=$1/tools/Content/bin/Debug/net10.0/Quillmarsh.Content.dll
  if [[ ! -f $built || -n $(find "$1/content" "$tool" -newer "$built" -print -quit) ]]; then
    dotnet "$tool" build "$1" >&2
  fi
}
