// The version word of a section's data: the data version in the low half, where the data come from in the high
// half.
// Only hosts call getSBEDataSource and loadSBEBarsVersion.

#pragma once

class KMemoryStream;

enum SBEVersionCompareResult { SBEVersionSmaller = 0, SBEVersionGreater = 1, SBEVersionEqual = 2 };

enum SBEDataSource : int { SBEDataSourceUnmarked = 0x10000, SBEDataSourceEditor = 0x40000 };

inline constexpr int kCurrentSBEVersion = 0x40300;  // of the sections that this editor makes
inline constexpr int kUnmarkedSBEVersion = 0x10100; // of streams that carry no version

// How the first data version compares with the second, wherever the data come from.
SBEVersionCompareResult compareSBEVersion(int first, int second);
SBEDataSource getSBEDataSource(int version);

// Reads the header of a stream of bars: -1, the version and a second value. A stream that begins with another
// number has no header; that number, now read, is the second value. False only without a stream.
bool loadSBEBarsVersion(KMemoryStream* stream, int& version, int& secondValue);
