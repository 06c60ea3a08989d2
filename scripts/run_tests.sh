#!/usr/bin/env bash
# run_tests.sh BINARY [NAME]: runs the tests in as many processes as there are cores
# and closes with "N passed, N failed".
set -uo pipefail
binary=$1
filter='*'
[[ -n ${2:-} ]] && filter="*$2*"
# Freed memory is kept for a while, to notice code that still uses it. More than this only costs time.
export ASAN_OPTIONS=detect_stack_use_after_return=1:strict_init_order=1:quarantine_size_mb=32
export UBSAN_OPTIONS=print_stacktrace=1:halt_on_error=1
export ASAN_SYMBOLIZER_PATH=/usr/lib/llvm-19/bin/llvm-symbolizer
export SDL_VIDEODRIVER=dummy SDL_AUDIODRIVER=dummy
# With a display but no session bus, SDL's search for the bus leaks and fails the run.
unset DISPLAY
# Tests often force saves to the disk. In memory, that takes no time.
[[ -w /dev/shm ]] && export TMPDIR=${TMPDIR:-/dev/shm}
# All folders of the tests lie in this one, so that none is left after a crash or Ctrl-C.
TMPDIR=$(mktemp -d)
export TMPDIR
logs=$TMPDIR/logs
mkdir "$logs"
pids=()
trap 'rm -rf "$TMPDIR"' EXIT
# Ctrl-C does not reach background processes.
trap 'exec 2>/dev/null; kill -KILL $(jobs -p); wait; exit 130' INT TERM
shards=$(nproc)
for ((i = 0; i < shards; i++)); do
  GTEST_TOTAL_SHARDS=$shards GTEST_SHARD_INDEX=$i "$binary" --gtest_filter="$filter" >"$logs/$i" 2>&1 &
  pids+=($!)
done
broken=0
for i in "${!pids[@]}"; do
  wait "${pids[$i]}" && continue
  grep -vE '^\[( RUN      |       OK |----------)\]' "$logs/$i"
  # Without a summary, the process has crashed, and the tests after the crash did not run.
  last=$(grep -oP '\[ RUN      \] \K.*' "$logs/$i" | tail -1)
  if [[ -n $last ]] && ! grep -q '^\[==========\] .* ran\.' "$logs/$i"; then
    echo "The process ended in $last"
  elif ! grep -q 'FAILED TEST' "$logs/$i"; then
    broken=$((broken + 1))  # outside of its tests, for example by a leak
  fi
done
# A test that has begun, but has neither passed nor been skipped, has failed.
read -r passed failed missing < <(awk '
  /^\[==========\] Running/ { expected += $3 }
  /\[ RUN      \]/ { begun++ }
  /\[       OK \]/ { passed++ }
  /\[  SKIPPED \] .*ms\)$/ { skipped++ }
  END { print passed + 0, begun - passed - skipped, expected - begun }' "$logs"/*)
failed=$((failed + broken))
if [[ $filter == '*' ]]; then
  # Draws one page with all windows, from the pictures that the tests have drawn.
  CONTACT_SHEET=1 "$binary" --gtest_filter=WindowPictures.ContactSheet >"$logs/sheet" 2>&1 || cat "$logs/sheet"
fi
if ((passed + failed + missing == 0)); then
  echo "No test matches '${2:-}'."
  failed=1
fi
summary="$passed passed, $failed failed"
((missing)) && summary+=", $missing did not run after a crash"
echo "$summary"
((failed == 0))
