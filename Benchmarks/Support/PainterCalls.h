// A drawing as calls of a plain painter, with fonts and texts made ready: the least that it costs to show it.

#pragma once

#include <QPainter>

#include <functional>
#include <vector>

using PainterCalls = std::vector<std::function<void(QPainter&)>>;

// Runs the drawing and notes every stroke and text on its way to the drawing library.
PainterCalls recordPainterCalls(const std::function<void()>& draw);
