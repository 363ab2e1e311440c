// What the status line tells the user to do next: one line for each step of a command.

#pragma once

#include "StaticTexts/Text.h"

// The text itself is the key handed to translated(), so changing even the asterisk or the spaces
// asks for another entry.
SHARED_CONST QString kPromptNotSupported = translated("*  目前暂不支持截面钢筋编辑");

// Point bars.
SHARED_CONST QString kPromptPointBar =
    translated("左键或 Shift+ 左键布置（可选择线筋端点或中心点）;按右键中止或 ESC 键取消;");
// Two steps parted by one line break: the start point, then the next point. The last line has no
// break after it, so the count of lines equals the count of steps.
SHARED_CONST QString kPromptPointBarRow =
    translated("左键或 Shift+ 左键指定起点（可选择线筋端点或中心点）;按右键中止或 ESC 键取消;\n"
               "左键或 Shift+ 左键指定下一点（可选择线筋端点或中心点）;按右键中止或 ESC 键取消;");
// Three steps: start, second point, end. Going back with Ctrl+left click is offered from the
// second line on, as there is no point to take back before the first click.
SHARED_CONST QString kPromptPointBarArc = translated(
    "左键或 Shift+ 左键指定起点（可选择线筋端点或中心点）;按右键中止或 ESC 键取消;\n"
    "左键或 Shift+ 左键指定第二点（可选择线筋端点或中心点）;按 Ctrl+ 左键回退或右键中止或 ESC 键取消;\n"
    "左键或 Shift+左键指定终点（可选择线筋端点或中心点）;按 Ctrl+ 左键回退或右键中止或 ESC 键取消;");
// Here a right click creates the corner bars from the typed description, whereas in the prompts
// for point bars above it cancels.
SHARED_CONST QString kPromptCornerBars =
    translated("请在钢筋信息输入框中输入角筋的钢筋信息后，单击鼠标右键生成角筋");
SHARED_CONST QString kPromptSideBars = translated("鼠标移动选择边线，左键生成边筋，右键或按 ESC 键取消命令;");
// Three steps in a fixed order: the point to align to, the bars to be aligned, then the reference
// side.
SHARED_CONST QString kPromptAlignBars = translated("选择个钢筋对齐点;\n"
                                                   "选择需要与之对齐的钢筋\n"
                                                   "选择参照边线;");

// Line bars.
SHARED_CONST QString kPromptLineBar = translated(
    "左键或 Shift+ 左键指定起点（可通过快捷键F4改变箍筋线和纵筋点的相对位置）;按右键中止或 ESC 键取消;\n"
    "左键或 Shift+ 左键指定下一点（可通过快捷键F4改变箍筋线和纵筋点的相对位置）;按右键中止或 ESC 键取消;");
// The F4 hint (on which side the hoop line runs relative to the bar points) stands in each line,
// because a step is shown its own line.
SHARED_CONST QString kPromptLineBarArc = translated(
    "左键或 Shift+ 左键指定起点（可通过快捷键F4改变箍筋线和纵筋点的相对位置）;按右键中止或 ESC 键取消;\n"
    "左键或 Shift+ 左键指定第二点（可通过快捷键F4改变箍筋线和纵筋点的相对位置）;按 Ctrl+ 左键回退或右键中止或 ESC 键取消;\n"
    "左键或 Shift+ 左键指定终点（可通过快捷键F4改变箍筋线和纵筋点的相对位置）;按 Ctrl+ 左键回退或右键中止或 ESC 键取消;");
// The third bar point completes the circle at once, so the last line offers neither F4 nor a way
// to cancel.
SHARED_CONST QString kPromptLineBarCircle = translated(
    "请指定圆形箍筋的第一个纵筋点（可通过快捷键F4改变箍筋线和纵筋点的相对位置）;右键中止或 ESC 键取消\n"
    "请指定第二个纵筋点（可通过快捷键F4改变箍筋线和纵筋点的相对位置）;右键中止或 ESC 键取消\n"
    "请指定第三个纵筋则生成圆形箍筋");
SHARED_CONST QString kPromptLineBarRectangle = translated(
    "左键或 Shift+ 左键指定第一个角点（可通过快捷键F4改变箍筋线和纵筋点的相对位置）;按右键中止或 ESC 键取消;\n"
    "左键或Shift+ 左键指定对角点（可通过快捷键F4改变箍筋线和纵筋点的相对位置）;按右键中止或 ESC 键取消;");
// The space that opens the second line is part of the key as well.
SHARED_CONST QString kPromptTieBars = translated("请选择第一组纵筋，右键或按 ESC 键取消命令;\n"
                                                 " 请选择第二组纵筋，右键或按 ESC 键取消命令;");
// The right button changes its meaning with the step: it cancels in the first, confirms in the
// second and finishes the edit in the third, where the left button cancels instead.
SHARED_CONST QString kPromptHook = translated("按鼠标左键选择线筋弯钩，右键中止或 ESC 键取消;\n"
                                              "按鼠标左键选择线筋弯钩，右键确定;\n"
                                              "选择修改弯钩信息，按鼠标右键完成修改，左键中止或 ESC 键取消;");
SHARED_CONST QString kPromptLineEnd = translated("请左键选择线筋,按 ESC 取消命令;\n"
                                                 "请输入端头的总长度,回车确定;\n"
                                                 "移动鼠标确定端头方向,回车确定;");

// The same for civil air-defence members, whose first line adds the accepted bar descriptions.
SHARED_CONST QString kPromptRFLineBar = translated(
    "左键或 Shift+ 左键指定起点（可通过快捷键F4改变箍筋线和纵筋点的相对位置）;按右键中止或 ESC 键取消 ;线式绘制方式支持的钢筋格式: 级别+直径+间距，数量+级别+直径;\n"
    "左键或 Shift+ 左键指定下一点（可通过快捷键F4改变箍筋线和纵筋点的相对位置）;按右键中止或 ESC 键取消;");
// Of the two forms named in the first line, C12@150 is grade, diameter and spacing, and 40C8 is
// count, grade and diameter.
SHARED_CONST QString kPromptRFLineBarArc = translated(
    "左键或 Shift+ 左键指定起点（可通过快捷键F4改变箍筋线和纵筋点的相对位置）;按右键中止或 ESC 键取消 ;线式绘制方式支持的钢筋格式: 级别+直径+间距，数量+级别+直径;\n"
    "左键或 Shift+ 左键指定第二点（可通过快捷键F4改变箍筋线和纵筋点的相对位置）;按 Ctrl+ 左键回退或右键中止或 ESC 键取消;\n"
    "左键或 Shift+ 左键指定终点（可通过快捷键F4改变箍筋线和纵筋点的相对位置）;按 Ctrl+ 左键回退或右键中止或 ESC 键取消;");
SHARED_CONST QString kPromptRFLineBarCircle = translated(
    "请指定圆形箍筋的第一个纵筋点（可通过快捷键F4改变箍筋线和纵筋点的相对位置）;右键中止或 ESC 键取消 ;线式绘制方式支持的钢筋格式: 级别+直径+间距，数量+级别+直径\n"
    "请指定第二个纵筋点（可通过快捷键F4改变箍筋线和纵筋点的相对位置）;右键中止或 ESC 键取消\n"
    "请指定第三个纵筋则生成圆形箍筋");
SHARED_CONST QString kPromptRFLineBarRectangle = translated(
    "左键或 Shift+ 左键指定第一个角点（可通过快捷键F4改变箍筋线和纵筋点的相对位置）;按右键中止或 ESC 键取消 ;线式绘制方式支持的钢筋格式: 级别+直径+间距，数量+级别+直径;\n"
    "左键或Shift+ 左键指定对角点（可通过快捷键F4改变箍筋线和纵筋点的相对位置）;按右键中止或 ESC 键取消;");

// Guide lines and the sides of the outline.
SHARED_CONST QString kPromptGuideLineOffset =
    translated("请选择需要偏移的参考线，支持多选、框选，右键完成选择，按 ESC 键取消;");
// Right click confirms and only ESC cancels. The text also states the limit of the command: custom
// drawn sections on which no dashed side has been set yet.
SHARED_CONST QString kPromptDashedSides = translated(
    "请选择实线边线进行设置，右键确认；此功能仅支持自定义绘制且未设置过虚线边的截面类型，按 ESC 键取消;");
SHARED_CONST QString kPromptAlignmentSides =
    translated("请选择需要设置的对齐边线，右键完成选择，按 ESC 键取消;");
SHARED_CONST QString kPromptAddSide =
    translated("请选择起始点的边和终止点的边，右键完成选择，按 ESC 键取消;");
