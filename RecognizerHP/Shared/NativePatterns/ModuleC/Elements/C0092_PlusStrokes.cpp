// A horizontal line of two halves (1 and 2) and a vertical one of two halves (3 and the last one). The ways across the
// character show where to look: variables 1 to 3 hold the ends of the horizontal way and the way itself, 4 to 6 those of
// the vertical one. Variable 0 is the thickness of a line; shorter strokes are unlikely.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0092_PlusStrokes {

// Leaves the way in three variables.
static void FindWayAcross( const CSetupFrame& s, int firstVariable, TDirection from, TDirection to )
{
	// Both ends are stored before the way, which is built by reading them back. C92 fills
	// variables 1 to 3 and C98 fills 4 to 6, so neither overwrites the other. The way can come out
	// undefined, and those who read it have to ask first.
	CImageTools* const tools = s.Tools();
	const auto vars = s.Vars();
	vars.Set( firstVariable, s.At( tools->VectorExtremumInRect( s.Rect(), from ) ) );
	vars.Set( firstVariable + 1, s.At( tools->VectorExtremumInRect( s.Rect(), to ) ) );
	vars.SetLinear( firstVariable + 2,
		tools->GetShortestWay( vars.Point( firstVariable ), vars.Point( firstVariable + 1 ) ) );
}

// Accepts a band round the centre: for a height of 100, a point 29 above or below it passes and
// one 30 away does not.
static bool IsAtMiddleHeight( const CNativeFrame& f, CImagePoint p )
{
	return abs( LowerBy( SafeRectCenter( f.Rect() ), p ) ) < Part( 307, f.Height() );
}

static bool IsAtMiddleWidth( const CNativeFrame& f, CImagePoint p )
{
	return abs( RighterBy( SafeRectCenter( f.Rect() ), p ) ) < Part( 307, f.Width() );
}

// Prepares the left half. It has to run before C95, which reads the same way from variables 2 and
// 3 without computing it again.
static void NativePatternC92( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto vars = s.Vars();
	FindWayAcross( s, 1, 180, 0 );
	// The way is only followed if it exists and its left end is near middle height. Otherwise it
	// may belong to some other line, and the start and end are sought in boxes instead. The limits
	// after the branch hold for both cases.
	if( vars.Linear( 3 )->IsDefined() && IsAtMiddleHeight( s, vars.Point( 1 ) ) ) {
		s.SearchOnlyAlong( generator, vars.Linear( 3 ) );
		generator->LocalizeMiddle( vars.Linear( 3 )->Rect() );
	} else {
		generator->LocalizeStartByChainEnd( newRect( s.GetMiddlePoint( 0, 204 ), s.GetMiddlePoint( 409, 921 ) ) );
		generator->LocalizeStartByDirection( newRect( s.GetMiddlePoint( 0, 0 ), s.GetMiddlePoint( 512, 1024 ) ), 150 );
		generator->LocalizeEndByChainEnd( newRect( s.GetMiddlePoint( 256, 256 ), s.GetMiddlePoint( 768, 768 ) ) );
	}
	generator->SetLinearity( Part( 204, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetStartIndent( Part( 102, s.Width() ) );
	generator->SetMaxJump( Part( 204, s.Width() ) );
	generator->SetDirection( 0 );
	// Less than the full width, so that one stroke does not take the whole horizontal line and
	// leave nothing for the right half.
	generator->SetMaxWidth( Part( 921, s.Width() ) );
	generator->BranchingStopAtEnd();
}

static void NativePatternC93( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stroke = q.Segment();
	const CImageRect rect = q.Rect();
	// An end on the right edge would mean that the stroke is the whole line and not its left half.
	// Both ForGenerator checks run on their own, whatever the other one yields.
	q.ForGenerator().Test( stroke->Last().x < rect.right );
	q.ForGenerator().AtMost( abs( RighterBy( SafeRectCenter( rect ), stroke->Last() ) ), 0, 409, q.Width() );
	// The start should be at most half as far from the left edge as the end is: with the end 40
	// away, no more than 20. For a height of 100 the start is best 20 to 80 above the bottom,
	// which rules out lines along the upper or lower edge.
	q.AtMost( LinearitySum( stroke ), 163, 460, 409 )
		&& q.Direction( stroke->Angle(), -50, -10, 10, 50, 102, 409 )
		&& q.AtMost( stroke->WhiteSegmentsLength(), 51, 204, q.Width(), 921 )
		&& q.AtMost( RighterBy( stroke->First(), rect.left ), 0, 512, RighterBy( stroke->Last(), rect.left ), 819 )
		&& q.InRange( LowerBy( rect.bottom, stroke->First() ), 102, 204, 819, 921, q.Height(), 512, 512 );
}

static void NativePatternC94( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// The thickness has to be stored before the next line reads it. C97, C100 and C103 use
	// variable 0 too and never set it, so this pattern must come before them.
	q.Vars().Set( 0, q.LineThickness() );
	q.Test( q.Segment()->Length() >= q.Vars().Distance( 0 ), 307 );
}

static void NativePatternC95( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto vars = s.Vars();
	const auto left = s.Segment( 1 );
	// Looks at the right end of the way, where C92 looks at the left one. The two halves decide
	// separately, so one may follow the way while the other is sought in boxes.
	if( IsAtMiddleHeight( s, vars.Point( 2 ) ) && vars.Linear( 3 )->IsDefined() ) {
		s.SearchOnlyAlong( generator, vars.Linear( 3 ) );
		// The way runs through both halves, so stroke 1 is locked lest the search find it a second
		// time. The other branch starts at the end of stroke 1 and needs no lock.
		generator->AddImageLock( left );
		generator->LocalizeMiddle( vars.Linear( 3 )->Rect() );
	} else {
		const CImageRect end = newRect( s.GetMiddlePoint( 512, 102 ), s.GetMiddlePoint( 1024, 1024 ) );
		generator->LocalizeStartByHypothesisEnd( left );
		generator->LocalizeStartByChainEnd( newRect( s.GetMiddlePoint( 307, 307 ), s.GetMiddlePoint( 921, 921 ) ) );
		generator->LocalizeEndByBareChainEnd( end );
		generator->LocalizeEndByDirection( end, 0 );
	}
	generator->SetDirection( 0 );
	generator->SetLinearity( Part( 307, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 409 ) );
	generator->SetMaxJump( Part( 204, s.Width() ) );
}

// Mirrors C93 for the right half: the start belongs near the centre, and the end should be at most
// half as far from the right edge as the start is.
static void NativePatternC96( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stroke = q.Segment();
	const CImageRect rect = q.Rect();
	q.ForGenerator().AtMost( abs( RighterBy( stroke->First(), SafeRectCenter( rect ) ) ), 0, 409, q.Width() );
	q.Direction( stroke->Angle(), -50, -15, 15, 50, 614, 512 )
		&& q.AtMost( LinearitySum( stroke ), 153, 460, 368 )
		&& q.AtMost( stroke->WhiteSegmentsLength(), 51, 204, q.Height(), 409 )
		&& q.AtMost( RighterBy( rect.right, stroke->Last() ), 0, 512, RighterBy( rect.right, stroke->First() ), 512 )
		&& q.InRange( LowerBy( stroke->Last(), rect.top ), 102, 204, 819, 921, q.Height(), 1024, 1024 );
}

static void NativePatternC97( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment(), left = q.Segment( 1 );
	const TDistance length = stroke->Length(), leftLength = left->Length();
	const TDistance apart = DistanceBetweenPoints( left->Last(), stroke->First() );
	CAny any;
	// The halves may differ in length, best with a ratio between 0.65 and 1.5, and together they
	// have to cover more than three quarters of the width. A right half that is short against the
	// line thickness falls back on the constant. If the left half runs through the start of the
	// right one, they overlap, and the overlap has to stay shorter than either of them.
	q.InRange( leftLength / length, 102, 665, 1536, 10240, 614, 614 )
		&& q.AtMost( apart, 307, 512, max( length, leftLength ), 614 )
		&& q.Test( length + leftLength > Part( 768, q.Width() ) )
		&& q.Test( !left->HasPoint( stroke->Last() ) )
		&& q.Test( !stroke->HasPoint( left->First() ) )
		&& q.Take( any, any.AtLeast( length, 1024, 1536, q.Vars().Distance( 0 ), 307 ) || any.Constant( 307 ) )
		&& ( !left->HasPoint( stroke->First() ) || q.Test( apart < min( length, leftLength ) ) );
}

static void NativePatternC98( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto vars = s.Vars();
	// From the top, -90, to the bottom, 90, so variable 4 holds the upper end and 5 the lower one.
	// C101 depends on both this call and its order.
	FindWayAcross( s, 4, -90, 90 );
	if( vars.Linear( 6 )->IsDefined() && IsAtMiddleWidth( s, vars.Point( 4 ) ) ) {
		s.SearchOnlyAlong( generator, vars.Linear( 6 ) );
		generator->LocalizeMiddle( vars.Linear( 6 )->Rect() );
	} else {
		generator->LocalizeStartByChainEnd( newRect( s.GetMiddlePoint( 0, 0 ), s.GetMiddlePoint( 1024, 1024 ) ),
			CFit( 512 ) );
		generator->LocalizeStartByDirection( newRect( s.GetMiddlePoint( 0, 0 ), s.GetMiddlePoint( 921, 512 ) ), -90 );
		// Without a usable way, the end of the left half stands for the centre, where the upper
		// half should stop. Stroke 1 must therefore be known by now.
		generator->LocalizeEndByHypothesisEnd( s.Segment( 1 ), CFit( 409 ) );
	}
	generator->SetDirection( 90 );
	generator->SetLinearity( Part( 204, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetMaxJump( Part( 204, s.Height() ) );
	generator->SetStartIndent( Part( 102, s.Height() ) );
	generator->BranchingStopAtEnd();
}

static void NativePatternC99( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stroke = q.Segment();
	const CImageRect rect = q.Rect();
	q.ForGenerator().Test( stroke->Last().x < rect.right );
	q.ForGenerator().AtMost( abs( LowerBy( SafeRectCenter( rect ), stroke->Last() ) ), 0, 409, q.Width() );
	// The start has to be near the top side, and at most half as far below the top as the end is.
	// With the end at a depth of 50, the start may be no deeper than 25.
	q.Direction( stroke->Angle(), 30, 80, 100, 150, 409, 409 )
		&& q.Test( NonSignedDistanceFromPointToSegment( stroke->First(), rect.TopSide() ) < Part( 307, q.Height() ) )
		&& q.AtMost( LinearitySum( stroke ), 102, 460, 460 )
		&& q.AtMost( stroke->WhiteSegmentsLength(), 51, 204, q.Width(), 409 )
		&& q.AtMost( LowerBy( stroke->First(), rect.top ), 0, 512, LowerBy( stroke->Last(), rect.top ), 512 );
}

// The upper half ends where the horizontal halves meet.
static void NativePatternC100( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment(), left = q.Segment( 1 ), right = q.Segment( 2 );
	// Measured from the end of the left half, which serves as the meeting point. Being a lambda,
	// it is computed only where the chain gets to it.
	const auto apart = [&] { return DistanceBetweenPoints( left->Last(), stroke->Last() ); };
	// With Px( 1 ) as 1 and the left half ending at y 50, the upper half has to start above 49 and
	// end above 51, so it may overshoot the meeting point by less than one. The point tests keep
	// the halves from running along each other. If the left half does hold the upper one's end,
	// the shared stretch has to be shorter than both.
	q.AtMost( apart(), 102, 307, q.Height(), 409 )
		&& q.Test( LowerBy( left->Last(), stroke->First() ) > Px( 1 ) )
		&& q.Test( LowerBy( left->Last(), stroke->Last() ) > -Px( 1 ) )
		&& q.Test( !left->HasPoint( stroke->First() ) )
		&& q.Test( !stroke->HasPoint( right->Last() ) )
		&& q.Test( !right->HasPoint( stroke->First() ) )
		&& ( !left->HasPoint( stroke->Last() ) || q.Test( apart() < min( stroke->Length(), left->Length() ) ) )
		&& q.Test( stroke->Length() >= q.Vars().Distance( 0 ), 409 );
}

// Prepares the lower half and needs C98 for the way and stroke 3 for the upper half.
static void NativePatternC101( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto vars = s.Vars();
	const auto upper = s.Segment( 3 );
	// Tests the lower end of the way, variable 5, where C98 tests the upper one. As in C95, the
	// stroke already found is locked because the way covers it too.
	if( vars.Linear( 6 )->IsDefined() && IsAtMiddleWidth( s, vars.Point( 5 ) ) ) {
		s.SearchOnlyAlong( generator, vars.Linear( 6 ) );
		generator->AddImageLock( upper );
		generator->LocalizeMiddle( vars.Linear( 6 )->Rect() );
	} else {
		// Without the way, the lower half is tied to the end of the upper one and has to leave
		// downwards through the lowest part of the character.
		generator->LocalizeStartByHypothesisEnd( upper, CFit() );
		generator->LocalizeStartByDirection( newRect( s.GetMiddlePoint( 204, 204 ), s.GetMiddlePoint( 819, 819 ) ), -90 );
		generator->LocalizeEndByDirection( newRect( s.GetMiddlePoint( 102, 716 ), s.GetMiddlePoint( 1024, 1024 ) ), 90 );
	}
	generator->SetLinearity( Part( 204, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetMaxJump( Part( 204, s.Height() ) );
	generator->SetDirection( 90 );
	generator->SetEndIndent( Part( 102, s.Height() ) );
}

static void NativePatternC102( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stroke = q.Segment();
	const int bottom = q.Rect().bottom;
	// The end should be at most half as high above the bottom as the start is: for a start 50
	// above it, no more than 25.
	q.Direction( stroke->Angle(), 30, 80, 100, 150, 512, 512 )
		&& q.AtMost( LinearitySum( stroke ), 204, 460, 921 )
		&& q.AtMost( LowerBy( bottom, stroke->Last() ), 0, 512, LowerBy( bottom, stroke->First() ), 512 )
		&& q.AtMost( stroke->WhiteSegmentsLength(), 51, 204, q.Height(), 409 );
}

// The lower half goes on from the upper one, and the vertical line is about as long as the horizontal one.
static void NativePatternC103( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment(), left = q.Segment( 1 ), right = q.Segment( 2 ), upper = q.Segment( 3 );
	const TDistance length = stroke->Length();
	const auto vertical = [&] { return length + upper->Length(); };
	const auto horizontal = [&] { return right->Length() + left->Length(); };
	q.InRange( upper->Length() / length, 102, 716, 1536, 5120, 225, 512 )
		&& q.AtMost( DistanceBetweenPoints( left->Last(), stroke->First() ), 307, 512,
			max( Part( 512, vertical() ), Part( 512, horizontal() ) ), 614 )
		&& q.Test( length >= q.Vars().Distance( 0 ), 409 )
		&& ( !upper->HasPoint( stroke->First() ) || q.Test( upper->DestPointIndex() == stroke->SourcePointIndex() ) )
		&& q.Test( !stroke->HasPoint( right->Last() ) )
		&& q.InRange( vertical(), 307, 819, 1433, 3072, horizontal(), 512, 768 )
		&& q.Test( stroke->LeftDimentionlessLinearity() + upper->LeftDimentionlessLinearity()
				<= 5 * ( stroke->RightDimentionlessLinearity() + upper->RightDimentionlessLinearity() )
			|| !IsAngleMore( AngleClockWise( upper->Angle(), stroke->Angle() ), 20 ), 307 );
}

// The numbers follow the order in which the data is built up: 92 and 98 compute the ways, 94
// stores the thickness, and later entries read them. They also fill the gap between 91 and 104 in
// the table of C0074_TallArcs.
extern const CNativePatterns Patterns = {
	{ 92, NativePatternC92 }, { 93, NativePatternC93 }, { 94, NativePatternC94 }, { 95, NativePatternC95 },
	{ 96, NativePatternC96 }, { 97, NativePatternC97 }, { 98, NativePatternC98 }, { 99, NativePatternC99 },
	{ 100, NativePatternC100 }, { 101, NativePatternC101 }, { 102, NativePatternC102 }, { 103, NativePatternC103 } };

} // namespace Native::C0092_PlusStrokes
