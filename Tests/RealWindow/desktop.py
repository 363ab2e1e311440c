"""A private X display with a window manager and one program on it: its screen, mouse and keyboard."""

import os
import re
import shutil
import struct
import subprocess
import time
import zlib
from typing import NamedTuple

WIDTH, HEIGHT = 1400, 1000
PATIENCE = 60  # seconds; only a failure waits that long
POLL = 0.05

# When a window closes, Qt may ask for the place of a frame that the window manager has just destroyed.
HARMLESS_RACE = re.compile(r"^qt\.qpa\.xcb: .*\(BadWindow\).*\(TranslateCoords\).*\n?", re.MULTILINE)


class Failure(Exception):
    pass


class Box(NamedTuple):
    """Pixels of the screen, without the right and the bottom edge."""

    left: int
    top: int
    right: int
    bottom: int

    @property
    def centre(self):
        return (self.left + self.right) // 2, (self.top + self.bottom) // 2


class Screenshot:
    def __init__(self, frame_buffer):
        self.data = frame_buffer.read_bytes()[-4 * WIDTH * HEIGHT:]  # after a header: blue, green, red, unused

    def colour(self, x, y):
        start = 4 * (y * WIDTH + x)
        return self.data[start:start + 3][::-1]

    def pixels(self, box, is_wanted):
        return [(x, y) for y in range(max(box.top, 0), min(box.bottom, HEIGHT))
                for x in range(max(box.left, 0), min(box.right, WIDTH)) if is_wanted(*self.colour(x, y))]

    def save(self, path):
        def chunk(kind, body):
            return struct.pack(">I", len(body)) + kind + body + struct.pack(">I", zlib.crc32(kind + body))

        rows = b"".join(b"\0" + b"".join(self.colour(x, y) for x in range(WIDTH)) for y in range(HEIGHT))
        header = struct.pack(">IIBBBBB", WIDTH, HEIGHT, 8, 2, 0, 0, 0)
        path.write_bytes(b"\x89PNG\r\n\x1a\n" + chunk(b"IHDR", header) + chunk(b"IDAT", zlib.compress(rows)) +
                         chunk(b"IEND", b""))


class Desktop:
    def __init__(self, folder):
        self.folder = folder
        self.frame_buffer = folder / "Xvfb_screen0"
        self.processes = []
        self.program = None
        # Nothing of the user's own desktop: no theme, scale or key binding.
        self.environment = {name: os.environ[name] for name in ("PATH", "LD_LIBRARY_PATH") if name in os.environ}
        self.environment.update(HOME=str(folder), XDG_RUNTIME_DIR=str(folder), LANG="C.UTF-8")

    def start(self):
        # Without -noreset the server starts afresh whenever its last client leaves.
        self._spawn("Xvfb", "-displayfd", "1", "-noreset", "-nocursor", "-screen", "0", f"{WIDTH}x{HEIGHT}x24",
                    "-fbdir", self.folder)
        number = self.folder / "Xvfb.out"
        self.wait_for("the display", lambda: number.read_text().endswith("\n"))
        self.environment["DISPLAY"] = ":" + number.read_text().strip()
        self._spawn("openbox", "--startup", "touch managed")
        self.wait_for("the window manager", (self.folder / "managed").exists)

    def launch(self, program, *arguments):
        """Runs a copy: the program keeps the bar texts last used beside itself."""
        shutil.copytree(program.parent / "samples", self.folder / "samples")
        self.program = self._spawn(shutil.copy(program, self.folder / "program"), *arguments)

    def stop(self):
        for process in reversed(self.processes):
            process.terminate()
            try:
                process.wait(PATIENCE)
            except subprocess.TimeoutExpired:
                process.kill()
                process.wait()

    def _spawn(self, *command):
        name = os.path.basename(command[0])
        with open(self.folder / f"{name}.out", "w") as out, open(self.folder / f"{name}.err", "w") as err:
            self.processes.append(subprocess.Popen(command, cwd=self.folder, env=self.environment,
                                                   stdin=subprocess.DEVNULL, stdout=out, stderr=err))
        return self.processes[-1]

    def _check_processes(self):
        for process in self.processes:
            name = os.path.basename(process.args[0])
            status = process.poll()
            complaints = HARMLESS_RACE.sub("", (self.folder / f"{name}.err").read_text(errors="replace"))
            if status:
                raise Failure(f"{name} ended with status {status}\n{complaints}")
            if complaints and process is self.program:
                raise Failure(f"the program warns:\n{complaints}")

    def wait_for(self, what, condition):
        """The first true value of the condition. A crash or a warning ends the wait at once."""
        deadline = time.monotonic() + PATIENCE
        while True:
            value = condition()
            self._check_processes()
            if value:
                return value
            if time.monotonic() > deadline:
                raise Failure(f"waited in vain for {what}")
            time.sleep(POLL)

    def screenshot(self):
        return Screenshot(self.frame_buffer)

    def xdotool(self, *arguments):
        """What it prints; nothing for a window that is not there."""
        return subprocess.run(["xdotool", *map(str, arguments)], env=self.environment, capture_output=True,
                              encoding="utf-8", timeout=PATIENCE).stdout.strip()

    def move(self, point):
        self.xdotool("mousemove", *point)

    def click(self, point, button=1):
        self.xdotool("mousemove", *point, "click", button)

    def press(self, *keys):
        self.xdotool("key", *keys)

    def windows(self):
        """Those of the program that are shown, menus included."""
        return set(self.xdotool("search", "--onlyvisible", "--pid", self.program.pid).split())

    def focused_window(self):
        return self.xdotool("getwindowfocus")

    def window_named(self, title):
        return next((w for w in self.windows() if self.xdotool("getwindowname", w) == title), None)

    def box_of(self, window):
        """Right only for a window without a frame of the window manager."""
        values = dict(line.split("=") for line in self.xdotool("getwindowgeometry", "--shell", window).split())
        x, y, width, height = (int(values[name]) for name in ("X", "Y", "WIDTH", "HEIGHT"))
        return Box(x, y, x + width, y + height)
