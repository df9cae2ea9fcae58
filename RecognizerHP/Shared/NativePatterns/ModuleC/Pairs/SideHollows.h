// Pairs that are told by the hollows of the outline's left and right side, and in which the first variant needs a
// wider lead than usual.
#pragma once
#include <NativePatterns/Kit/PairKit.h>

namespace Native {

// The guard, and the clear and the narrow lead of either variant.
inline bool GuardAndLeads( CDiffFrame& d, int secondGap = 153 )
{
	return d.Guard() && d.Lead( 819, 614, Majority ) && d.Lead( V1, 307, 256, Unanimous )
		&& d.Lead( V2, 307, secondGap, Unanimous );
}

// 2: the deepest hollow of the right side by the frame's width, and the number of those deeper than that.
inline void AddRightHollows( CDiffFrame& d, TDistance minDepth )
{
	const auto right = d.GetContourPart( -45, 45 );
	d.Add( WhiteHillOf( right, 180, d.FrameWidth() ) );
	d.Add( WhiteHillCountOf( right, 180, minDepth ) );
}

// 3: the deepest hollow of the left side by the frame's width; AddRightHollows, counted from a tenth of that width.
inline void AddHollowsOfBothSides( CDiffFrame& d )
{
	d.Add( WhiteHillOf( d.GetContourPart( 135, -135 ), 0, d.FrameWidth() ) );
	AddRightHollows( d, Part( 102, d.FrameWidth() ) );
}

// 5: the same, with the down and the up crash of the left side behind its hollow.
inline void AddHollowsAndLeftCrashes( CDiffFrame& d )
{
	const TDistance width = d.FrameWidth();
	const auto left = d.GetContourPart( 135, -135 );
	d.Add( { WhiteHillOf( left, 0, width ), DownCrashOf( left, width ), UpCrashOf( left, width ) } );
	AddRightHollows( d, Part( 102, width ) );
}

} // namespace Native
