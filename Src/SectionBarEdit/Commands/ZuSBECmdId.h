// The ids by which the frame, the form and the states ask the canvas for a command.

#pragma once

enum ZuSBECmdId : int {
    // The canvas does these itself.
    CmdAnnounce = -1, // only tells which command runs
    CmdFinish = 0,
    CmdCancel = 1,
    CmdZoomAll = 5,
    CmdRepeat = 58,

    CmdRoot = 20, // the idle editor
    CmdMultiSelect = 27,

    // Point bars
    CmdPointBar = 21,
    CmdPointBarRow = 23,
    CmdPointBarArc = 31,
    CmdPointBarCircle = 42,
    CmdCornerBars = 41,
    CmdSideBars = 44,
    CmdAlignBar = 38,

    // Line bars
    CmdLineBar = 22,
    CmdLineBarArc = 33,
    CmdLineBarCircle = 43,
    CmdLineBarRectangle = 32,
    CmdTieBars = 50,
    CmdEditHook = 30,
    CmdLineEndBar = 34,

    // Labels; the canvas makes these states itself.
    CmdModifyEditLabel = 28,
    CmdModifyPolyLabel = 29,
    CmdModifyBarLabel = 35,
    CmdModifyEndLabel = 36,

    // Guide lines and the sides of the outline
    CmdGuideLineOffset = 26,
    CmdGuideLineAutoOffset = 39,
    CmdSetPolyLine = 46,
    CmdSetAlignPolyLine = 47,
    CmdAddVirtualPolyLine = 48,

    // Switching and clearing
    CmdClearBars = 45,
    CmdSwitchPileState = 100,
    CmdSwitchCornerBarType = 101,
    CmdSwitchInOutHoop = 102,

    // Known to frame and canvas, but without a state: they start nothing.
    CmdSetElevation = 37,
    CmdModifyElevationLabel = 40,
    CmdLineEndScale = 49
};

// The parameters of CmdSwitchInOutHoop
inline constexpr int kOuterHoop = 1;
inline constexpr int kInnerHoop = 2;

// What the states hand to the canvas's setCursor.
enum ZuSBECursorId : int {
    CursorInitial = 0,
    CursorNothingPicked = 4,
    CursorPicked = 5,
    CursorIdlePicked = 7,
    CursorArrow = 9
};
