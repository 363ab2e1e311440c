// What kind of object the user hovers, snaps to or selects. Commands pass sets of these to the hit tests.

#pragma once

enum ZuSBESelectableType : int {
    SelectableGuideLine = 0, // also the container's line-end bar
    SelectableAssistPoint = 1,
    SelectableAssistLine = 2,
    SelectablePointBar = 3,
    SelectableLineBar = 4,
    SelectableTieBar = 5,
    SelectableAxisPoint = 6,
    SelectablePolyLabel = 7,
    SelectableReadOnlyLabel = 8, // also the labels of bar groups
    SelectableEditLabel = 10,
    SelectableHoopLabel = 11,
    SelectableLineEndBarLabel = 12,
    SelectableElevationLabel = 13,
    SelectablePolyLine = 14,
    SelectableSideLine = 15,

    // Only filters of the hit tests; no object is of these kinds.
    FilterNoAlignmentLines = 16,
    FilterHorizontalPolyLines = 17,
    FilterVerticalPolyLines = 18,
    FilterLineBarEnds = 19,

    SelectableLineHook = 20,
    SelectableNothing = 1000 // a view object that nobody gave a kind
};
