"""Reads the editor's window off screenshots. Places are found by their ink, as fonts and styles move them."""

import math

from desktop import Box

TITLE = "截面钢筋"
COLUMN_WIDTH, COLUMN_HEIGHT = 400, 600  # mm
BAR_TOLERANCE = 20  # mm; a hoop or a thicker bar moves a bar by less

TOOL_BAR_HEIGHT = 34
TITLE_BAR_HEIGHT = 24
LETTER_GAP = 5
NARROWEST_CAPTION = 18  # the dot of a radio button and the arrow of a menu are narrower
BAR_GAP = 6


def is_dark(r, g, b):
    return max(r, g, b) < 110


def is_white(r, g, b):
    return min(r, g, b) > 180


def is_label(r, g, b):  # green
    return g > 120 and max(r, b) < g / 2


def is_hoop(r, g, b):  # red
    return r > 150 and max(g, b) < r / 3


def is_yellow(r, g, b):  # corner bars, and the preview of a hoop
    return min(r, g) > 90 and b < min(r, g) / 2


def is_bar(r, g, b):  # the other bars are magenta
    return is_yellow(r, g, b) or (min(r, b) > 90 and g < min(r, b) / 2)


def runs(numbers, gap=1):
    """The numbers as ranges, parted wherever two neighbours differ by more than the gap."""
    result = []
    for number in sorted(set(numbers)):
        if result and number - result[-1][-1] <= gap:
            result[-1] = range(result[-1].start, number + 1)
        else:
            result.append(range(number, number + 1))
    return result


def clusters(pixels, gap):
    """Boxes around the groups of pixels, from left to right and then from top to bottom."""
    return [Box(xs.start, ys.start, xs.stop, ys.stop) for xs in runs((x for x, _ in pixels), gap)
            for ys in runs((y for x, y in pixels if x in xs), gap)]


def longest_upright_run(shot, x, box, is_wanted):
    pixels = shot.pixels(box._replace(left=x, right=x + 1), is_wanted)
    return max(runs(y for _, y in pixels), key=len, default=range(0))


def find_outline(shot, canvas):
    """Only its two sides are white over a third of the canvas's height."""
    middle = canvas.centre[1]
    crossings = shot.pixels(canvas._replace(top=middle, bottom=middle + 1), is_white)
    sides = [(x, ys) for x, _ in crossings
             if len(ys := longest_upright_run(shot, x, canvas, is_white)) > (canvas.bottom - canvas.top) / 3]
    if not sides:
        return None
    (left, ys), (right, _) = sides[0], sides[-1]
    has_shape = math.isclose((right - left) / len(ys), COLUMN_WIDTH / COLUMN_HEIGHT, rel_tol=0.05)
    return Box(left, ys.start, right + 1, ys.stop) if has_shape else None


class Editor:
    """The window with the rectangular column. Millimetres count from the column's centre, y upwards."""

    def __init__(self, desktop, window):
        self.desktop = desktop
        self.window = window
        self.box = desktop.box_of(window)
        shot = desktop.screenshot()
        left, right = self.box.left + 10, self.box.right - 10
        rows = longest_upright_run(shot, right, self.box, is_dark)
        self.canvas = Box(left, rows.start, right, rows.stop)
        self.outline = find_outline(shot, self.canvas)  # None before the first paint

    def _ink(self, box, is_wanted):
        return self.desktop.screenshot().pixels(box, is_wanted)

    def pixel(self, place):
        scale = (self.outline.bottom - self.outline.top) / COLUMN_HEIGHT
        x, y = self.outline.centre
        return round(x + place[0] * scale), round(y - place[1] * scale)

    def _marks(self, top, bottom):
        ink = self._ink(self.box._replace(left=self.box.left + 4, right=self.box.right - 4, top=top,
                                          bottom=bottom), is_dark)
        return [Box(xs.start, top, xs.stop, bottom) for xs in runs((x for x, _ in ink), LETTER_GAP)]

    def _tool_bar_marks(self):
        return self._marks(self.canvas.top - TOOL_BAR_HEIGHT, self.canvas.top - 4)

    def captions(self):
        """The middle of each enabled caption of the tool bar, from the left."""
        return [mark.centre for mark in self._tool_bar_marks() if mark.right - mark.left >= NARROWEST_CAPTION]

    def menu_arrow(self, caption):
        return next(mark.centre for mark in self._tool_bar_marks() if mark.left > caption[0])

    def close_button(self):
        return self._marks(self.box.top + 4, self.box.top + TITLE_BAR_HEIGHT)[-1].centre

    def top_label(self):
        ink = self._ink(self.canvas._replace(left=self.outline.right), is_label)
        top = ink[0][1]
        return clusters([(x, y) for x, y in ink if y < top + 10], LETTER_GAP)[0]

    def has_edit_box_over(self, label):
        line = label._replace(left=label.right + 10, right=label.right + 30)
        return len(self._ink(line, is_white)) > 10 * (line.bottom - line.top)

    def has_bars(self, places):
        """There, and nowhere else."""
        bars = [bar.centre for bar in clusters(self._ink(self.outline, is_bar), BAR_GAP)]
        tolerance = math.dist(self.pixel((0, 0)), self.pixel((BAR_TOLERANCE, 0)))
        return len(bars) == len(places) and all(
            any(math.dist(bar, self.pixel(place)) <= tolerance for bar in bars) for place in places)

    def has_hoop(self, colour=is_hoop):
        """On all four sides, looked for between the bars."""
        strips = [((-200, -120), (-140, -130)), ((140, -120), (200, -130)),
                  ((70, 300), (80, 240)), ((70, -240), (80, -300))]
        return all(self._ink(Box(*self.pixel(a), *self.pixel(b)), colour) for a, b in strips)

    def is_empty(self):
        return self.has_bars([]) and not self._ink(self.outline, is_hoop)
