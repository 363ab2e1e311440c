// What the user is told when a bar overlaps another.

#pragma once

enum ZuSBEChekcType : int { CheckTooManyBars = 0, CheckWithoutMessage = 1, CheckBarAlreadyThere = 2 };
