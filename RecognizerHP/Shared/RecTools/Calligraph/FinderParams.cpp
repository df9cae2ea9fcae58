/*
 * Gathers and checks the conditions of a search, then starts it. Known points and elements are
 * appended in order to one list, and Anchor marks the entry where the search begins; the arc
 * params derive their starting direction from both. Find is the entry point: it refuses incomplete
 * params and passes on to the Search of the derived class.
 */
#include <Calligraph/FinderParams.h>
#include <Character/ImagesAndFeaturesHolder.h>
#include <algorithm>

using VObj::Verify;

static int Saturate( int64_t value )
{
	// Caps only at the top, which is enough because the callers pass squares.
	return static_cast<int>( std::min<int64_t>( value, INT_MAX ) );
}

int SquaredLength( TDistance length )
{
	// The cast comes before the product, since a raw 50000 squared no longer fits into 32 bits.
	// The shift takes one factor of 1024 out again: raw 2048 gives 4096.
	return Saturate( static_cast<int64_t>( length.Raw() ) * length.Raw() >> 10 );
}

void CFinderParams::Find( CImageTools& tools, CFoundObjects& output ) const
{
	// Checked first, so missing params are reported even for an image too large to be searched.
	// For such an image the output stays as it was.
	CheckInterpreterCondition( IsComplete(), "Some finder params were not specified" );
	// Elements know their points by 16 bits: what is larger than that is no character, and has none.
	if( ImageLock.Image().Points().size() <= INT16_MAX ) {
		Search( tools, output );
	}
}

CLinearFinderParams::CLinearFinderParams( const CVectorImage& image ) :
	CFinderParams( image ),
	StopPoints{ CVectorPointsLock( image ), CVectorPointsLock( image ) },
	MaxHeight( image.Rect().Height() ),
	MaxWidth( image.Rect().Width() )
{
}

static void CheckNewPoint( TVectorImagePointIndex previous, TVectorImagePointIndex point )
{
	// Identical neighbours would give GetStartDirection no angle to measure.
	CheckInterpreterCondition( previous != point,
		"Two identical points were added in row to the known localizations list" );
}

// The search starts at the first known point, or at the last one if only the element's end is known.
void CLinearFinderParams::AppendSinglePoint( TVectorImagePointIndex point, int edge )
{
	KnownLocalizations.push_back( { point, edge, CKnownLocalization::SinglePoint } );
	// A middle point followed by the end moves Anchor from 0 to 1; a start followed by the end
	// leaves it at 0. The caller must therefore set the flags before it appends.
	if( Anchor < 0 || ( IsKnownEndDefined && !IsKnownStartDefined && FirstElementStart < 0 ) ) {
		Anchor = KnownLocalizations.Size() - 1;
	}
}

void CLinearFinderParams::AddKnownLocalizationPoint( TVectorImagePointIndex point, TKnownPart part )
{
	if( !KnownLocalizations.empty() ) {
		CheckNewPoint( KnownLocalizations.back().Point, point );
	}
	switch( part ) {
		case KnownStart:
			CheckInterpreterCondition( KnownLocalizations.empty(), "The order of known localizations is invalid" );
			CheckInterpreterCondition( !IsKnownStartDefined,
				"The known localization start point was specified more than once" );
			IsKnownStartDefined = true;
			break;
		case KnownEnd:
			CheckInterpreterCondition( !IsKnownEndDefined,
				"The known localization end point was specified more than once" );
			IsKnownEndDefined = true;
			break;
		case KnownMiddle:
			// Once the end is known, the list is closed to further points and elements.
			CheckInterpreterCondition( !IsKnownEndDefined, "The order of known localizations is invalid" );
			break;
		default:
			VObj::GenerateInternalError();
	}
	AppendSinglePoint( point, Break );
}

void CLinearFinderParams::AddKnownLocalizationElement( const CCalligraphLinearObject& element, TKnownPart part )
{
	CheckInterpreterCondition( !IsKnownEndDefined, "The order of known localizations is invalid" );
	const int last = element.Count() - 1;
	// An empty element changes nothing, not even the flags for its part.
	if( last < 0 ) {
		return;
	}
	// Only an element of one point is compared with the entry before it; a longer one may begin at
	// the very point where the list ends.
	if( last == 0 && !KnownLocalizations.empty() ) {
		CheckNewPoint( KnownLocalizations.back().Point, element.PointIndexAt( 0 ) );
	}
	// Done before flags and list are touched, so a refused element leaves no half-added entries.
	for( int k = 1; k <= last; k++ ) {
		CheckNewPoint( element.PointIndexAt( k - 1 ), element.PointIndexAt( k ) );
	}

	IsKnownStartDefined = IsKnownStartDefined || part == KnownStart;
	IsKnownEndDefined = part == KnownEnd;
	if( last == 0 ) {
		AppendSinglePoint( element.PointIndexAt( 0 ), element.StepCode( 0 ) );
		return;
	}
	// The first element of two or more points takes over Anchor even if single points came
	// earlier. With 2 entries in the list and 4 points in the element, it starts at 2 and ends at
	// 5, both inclusive.
	if( FirstElementStart < 0 ) {
		FirstElementStart = Anchor = KnownLocalizations.Size();
		FirstElementEnd = Anchor + last;
	}
	for( int k = 0; k <= last; k++ ) {
		const auto role = k == 0 ? CKnownLocalization::ElementStart
			: k == last ? CKnownLocalization::ElementEnd : CKnownLocalization::ElementInside;
		// The last point repeats the code before it: with last equal to 3 the steps asked for are
		// 0, 1, 2, 2.
		KnownLocalizations.push_back( { element.PointIndexAt( k ), element.StepCode( std::min( k, last - 1 ) ),
			role } );
	}
}

bool CArcFinderParams::IsComplete() const
{
	// If neither circles nor other arcs were accepted, no arc could qualify.
	return CLinearFinderParams::IsComplete() && Strictness != UndefinedStrictness && Turning != UndefinedTurning
		&& ( AreCirclesAccepted || AreNonCirclesAccepted );
}

// At the list's end, from the entry before the anchor; a reversed search looks back at the list's beginning.
TDirection CArcFinderParams::GetStartDirection() const
{
	const int last = KnownLocalizations.Size() - 1;
	Verify( last >= 1 && Anchor >= 0 && Anchor <= last );
	// In a list of 4, anchor 1 gives the direction from 1 to 2, and anchor 3 that from 2 to 3.
	// Reversed with anchor 0, it runs from 1 to 0.
	int from = std::min( Anchor, last - 1 );
	int to = from + 1;
	if( IsSearchReversed && Anchor == 0 ) {
		std::swap( from, to );
	}
	const auto points = ImageLock.Image().Points();
	const CImagePoint source = points[KnownLocalizations[from].Point];
	const CImagePoint dest = points[KnownLocalizations[to].Point];
	Verify( source != dest );
	return TableAngle( source, dest );
}

CSegmentFinderParams::CSegmentFinderParams( CImageTools& tools ) : CLinearFinderParams( tools.GetVectorImage() )
{
	const int height = Round( tools.GetImagesHolder().GetMetrImage().ImageHeight() );
	// The division is one of integers, and the 1 keeps the length above zero for heights below 20.
	// A height of 64 gives 3 + 1 = 4.
	MinTrustySquaredLength = SquaredLength( Px( height / 20 + 1 ) );

	const CImageRect rect = tools.GetVectorImage().Rect();
	const int64_t width = rect.right - rect.left;
	const int64_t vectorHeight = rect.bottom - rect.top;
	// The default is the squared diagonal, times 1024 to match the scale of SquaredLength. A
	// rectangle of 30 by 40 gives 2500 * 1024 = 2560000; one of 1500 by 1500 exceeds the int range
	// and is capped, which is why the sides are 64 bits wide.
	IndentSquared[StartSide] = IndentSquared[EndSide] =
		Saturate( ( width * width + vectorHeight * vectorHeight ) * 1024 );
}

bool CSegmentFinderParams::IsComplete() const
{
	return CLinearFinderParams::IsComplete() && Linearity != UndefinedLinearity && Direction != INVALID_ANGLE_VALUE;
}
