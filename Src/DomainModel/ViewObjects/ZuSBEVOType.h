// What a view object shows. Also the key under which the builder of such objects is registered.

#pragma once

enum ZuSBEVOType : int {
    VOPointBar = 0,
    VOLineBar = 3,
    VOLineHook = 5,
    VOBarGroupLabel = 10,
    VOLineEndBarLabel = 11,
    VOSizeLabel = 12,
    VOElevationLabel = 13, // nothing creates one
    VOBarEditLabel = 14,
    VOAxis = 15,
    VOGuideLine = 16,
    VOElastic = 17, // the preview of a running command; never in the view model
    VOAreaLine = 18,
    VOSectionPoly = 19,
    VOPolyLine = 20,
    VOHoopBarInfoLabel = 21,
    VOBackground = 1000 // only a builder's key: axis grid, outline, guide lines and area line
};
