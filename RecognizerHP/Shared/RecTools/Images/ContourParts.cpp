/*
 * Measures stretches of contours and joins or subtracts them. A stretch is a range of point
 * indices on one contour, both ends included, and it may run past the contour's last point to its
 * first. A whole contour answers either from the contour itself or through a temporary stretch
 * over all its points, and a set asks its parts in turn and keeps the best answer or combines
 * them. Adding to a set merges what overlaps, and subtracting shortens, splits or drops parts, so
 * that the parts don't cover each other. The functions at the end compare pairs of stretches and
 * contours.
 */
#include <Images/ContourPartPoints.h>
#include <Images/PixelSide.h>
#include <algorithm>
#include <climits>

using VObj::Verify;

CSingleContourPart UndefinedSingleContourPart;
CConnectedContour UndefinedConnectedContour;
CMultipleContourParts UndefinedMultipleContours;

// The tables are scaled by 1024, so the result is in 1/1024 pixel: the point (3, 4) in direction 0
// gives 3072. Values can be compared only for the same direction. The sum fits 32 bits while both
// coordinates stay below about a million.
static int Projection( CImagePoint p, int cosine, int sine )
{
	return p.x * cosine + p.y * sine;
}

static int Projection( const CContourPixel& pixel, TDirection direction )
{
	// The set's methods pass the direction just as they received it, so it is brought into range
	// here before the tables are read.
	direction = VecTools::NormalizeAngle( direction );
	return Projection( pixel.Point(), TableCosine( direction ), TableSine( direction ) );
}

// ---- CSingleContourPart ----------------------------------------------------------------------------------------------

CSingleContourPart::CSingleContourPart( CContourPixel begin, CContourPixel end ) :
	CSingleContourBase( begin.Contour() ),
	begin( begin.Index() ),
	end( end.Index() )
{
	// Indices from two contours can't form a range. An end that lies before the begin is allowed:
	// the part then passes the contour's last point.
	Verify( begin.Contour() == end.Contour() );
}

CSingleContourPart::CSingleContourPart( CContour& contour ) :
	CSingleContourBase( &contour ),
	begin( 0 ),
	end( contour.PointCount() - 1 )
{
}

Logic CSingleContourPart::HasPixel( CContourPixel pixel ) const
{
	// An index means something only on its own contour, so this test comes first. Overlaps relies
	// on it when the two parts lie on different contours.
	if( !pixel.IsDefined() || pixel.Contour() != ContourPtr() ) {
		return false;
	}
	const int index = pixel.Index();
	// With begin 10 and end 20 the index must lie between them. With begin 90 and end 5 on a
	// contour of 100 points the part wraps, so 95 and 3 belong to it and 50 doesn't.
	return begin < end ? begin <= index && index <= end : index >= begin || index <= end;
}

CContourPixel CSingleContourPart::Extremum( TDirection d ) const
{
	// The part's own rectangle leaves none of its points out, so the search covers the whole part.
	return ExtremumInRect( d, Rect() );
}

CContourPixel CSingleContourPart::ExtremumInRect( TDirection d, CImageRect wanted ) const
{
	d = VecTools::NormalizeAngle( d );
	const int cosine = TableCosine( d );
	const int sine = TableSine( d );
	const CContourPartPoints points( *this );
	int greatest = INT_MIN;
	int best = 0;
	// A contour goes out and back along a line one pixel thick, so one place can occur under two
	// indices. The flag tells that the best place came again; a new maximum clears it. A tie at
	// another place changes nothing, and the first one found stays.
	bool isPassedTwice = false;
	for( int i = 0; i < points.Size(); i++ ) {
		const CImagePoint p = points[i];
		if( !wanted.PtInRect( p ) ) {
			continue;
		}
		const int value = Projection( p, cosine, sine );
		if( value > greatest ) {
			greatest = value;
			best = i;
			isPassedTwice = false;
		} else if( value == greatest ) {
			isPassedTwice = isPassedTwice || p == points[best];
		}
	}
	// No projection comes near INT_MIN, so this value means that no point of the part lies in the
	// rectangle. The caller gets an undefined pixel.
	if( greatest == INT_MIN ) {
		return {};
	}
	if( !isPassedTwice ) {
		return { ContourPtr(), points.ContourIndex( best ) };
	}
	// Of several pixels at one place, the one whose side faces the direction is meant.
	for( const int side : { NearestSide( d ), SecondNearestSide( d ), OppositeSide( SecondNearestSide( d ) ) } ) {
		// The lookup goes by place and side alone, so the pixel found may have another index than
		// the best one. The nearest side that has a contour pixel wins, and it is an internal
		// error if none of the three has one.
		const CContourPixel pixel = Contour()->Owner().GetContourPixelAt( points[best], side );
		if( pixel.IsDefined() ) {
			return pixel;
		}
	}
	VObj::GenerateInternalError();
}

TDistance CSingleContourPart::Length() const
{
	// -1 means not measured yet. The polyline's length comes in 1/32 pixel and is rounded to whole
	// pixels: 335 gives 10 and 336 gives 11. The kept value stays true because a part with other
	// ends is built anew, not changed in place.
	if( length == -1 ) {
		length = ( Contour()->PolylineLength( begin, end ) + 16 ) / 32;
	}
	return Px( length );
}

TDistance CSingleContourPart::Extent( TDirection d ) const
{
	d = VecTools::NormalizeAngle( d );
	const int cosine = TableCosine( d );
	const int sine = TableSine( d );
	const CContourPartPoints points( *this );
	int least = INT_MAX;
	int greatest = INT_MIN;
	for( int i = 0; i < points.Size(); i++ ) {
		const int value = Projection( points[i], cosine, sine );
		least = std::min( least, value );
		greatest = std::max( greatest, value );
	}
	// The sine table is rounded, so the direction's vector is not always 1024 long.
	const double extent = static_cast<double>( greatest - least ) / TableVectorLength( cosine, sine );
	// The quotient is in pixels and the raw distance in 1/1024 pixel. Projections from 10240 to
	// 30720 with a vector 1024 long give 20 pixels, raw 20480. The rest is cut off, not rounded.
	return TDistance::FromRaw( VObj::TruncToInt32( extent * 1024.0 ) );
}

CImageRect CSingleContourPart::Rect() const
{
	// Built at the first call and kept. The union starts from the undefined rectangle, which
	// therefore must not add anything of its own.
	if( !rect.IsDefined() ) {
		const CContourPartPoints points( *this );
		for( int i = 0; i < points.Size(); i++ ) {
			rect = RectUnion( rect, ::Rect( points[i] ) );
		}
	}
	return rect;
}

TDistance CSingleContourPart::DistanceToPoint( CImagePoint point ) const
{
	const CContourPartPoints points( *this );
	int least = INT_MAX;
	for( int i = 0; i < points.Size(); i++ ) {
		// The offsets are taken in 1/32 pixel to keep fractions of the length. A point 3 and 4
		// pixels away gives the vector (96, 128), length 160, and 160 * 32 = 5120 raw, which is 5
		// pixels.
		least = std::min( least, TableVectorLength( ( points[i].x - point.x ) * 32, ( points[i].y - point.y ) * 32 ) );
	}
	return TDistance::FromRaw( least * 32 );
}

CContourPixel CSingleContourPart::NearestPixel( CImagePoint point ) const
{
	const CContourPartPoints points( *this );
	int64_t least = INT64_MAX;
	int best = 0;
	for( int i = 0; i < points.Size(); i++ ) {
		// Squared distances are exact and need no root. Of equally near points the first one along
		// the part is kept.
		const int64_t distance = SquaredDistance( points[i], point );
		if( distance < least ) {
			least = distance;
			best = i;
		}
	}
	return { ContourPtr(), points.ContourIndex( best ) };
}

bool CSingleContourPart::Overlaps( const CSingleContourPart& other ) const
{
	// Three tests are enough. If the other part holds this one's begin but not its end, it must
	// stop inside this one, and then the second test finds its end. If it holds this one
	// completely, the third test answers.
	return HasPixel( other.BeginPixel() ) || HasPixel( other.EndPixel() ) || other.HasPixel( EndPixel() );
}

bool CSingleContourPart::IsOnContour( const CSingleContourBase& other ) const
{
	return other.Contour() == ContourPtr();
}

std::unique_ptr<CSingleContourBase> CSingleContourPart::GetWholeContourPart() const
{
	return std::make_unique<CSingleContourPart>( *Contour() );
}

// ---- CConnectedContour -----------------------------------------------------------------------------------------------

Logic CConnectedContour::HasPixel( CContourPixel pixel ) const { return pixel.Contour() == Contour(); }
// The temporary part starts without a kept rectangle, so the points are walked once for the
// rectangle and once more for the extremum at each call.
CContourPixel CConnectedContour::Extremum( TDirection d ) const { return CSingleContourPart( *Contour() ).Extremum( d ); }
CContourPixel CConnectedContour::ExtremumInRect( TDirection d, CImageRect wanted ) const
	{ return CSingleContourPart( *Contour() ).ExtremumInRect( d, wanted ); }
TDistance CConnectedContour::Length() const { return Px( Contour()->GetLength() ); }
TDistance CConnectedContour::Extent( TDirection d ) const { return CSingleContourPart( *Contour() ).Extent( d ); }
CImageRect CConnectedContour::Rect() const { return Contour()->PixelRect(); }
TDistance CConnectedContour::DistanceToPoint( CImagePoint p ) const
	{ return CSingleContourPart( *Contour() ).DistanceToPoint( p ); }
CContourPixel CConnectedContour::NearestPixel( CImagePoint p ) const
	{ return CSingleContourPart( *Contour() ).NearestPixel( p ); }

// A whole contour holds each of its pixels, so lying on the same contour is enough to overlap.
bool CConnectedContour::Overlaps( const CSingleContourPart& part ) const { return part.IsOnContour( *this ); }
bool CConnectedContour::IsOnContour( const CSingleContourBase& other ) const
	{ return other.IsDefined() && other.Contour() == ContourPtr(); }
std::unique_ptr<CSingleContourBase> CConnectedContour::GetWholeContourPart() const
	{ return std::make_unique<CConnectedContour>( ContourPtr() ); }

// Height and width come from the contour's Rect, whereas Rect() of this class returns its
// PixelRect, so one can't simply be replaced by the other.
TDistance CConnectedContour::Height() const { return Px( Contour()->Rect().Height() ); }
TDistance CConnectedContour::Width() const { return Px( Contour()->Rect().Width() ); }

Logic CConnectedContour::IsInto( const CConnectedContour* outer ) const
{
	const CContour& contour = *Contour();
	return contour.IsInto( *outer->Contour() );
}

Logic CConnectedContour::IsNotEmpty() const { return NumberOfChildren() > 0; }
int CConnectedContour::NumberOfChildren() const { return Contour()->NumberOfChildren(); }
int CConnectedContour::NumberOfLargeInside( TDistance size ) const { return Contour()->CountChildrenLargerThan( size ); }
Logic CConnectedContour::HasLargeInside( TDistance size ) const { return Contour()->CountChildrenLargerThan( size ) > 0; }

Logic CConnectedContour::IsBlackInside() const { return Contour()->IsBlackInside(); }
CImageSegment CConnectedContour::Diameter() const { return Contour()->Diameter(); }
int CConnectedContour::GetPrivateArea() const { return Contour()->Area(); }
int CConnectedContour::GetImageArea() const { return Contour()->GetImageArea(); }
int CConnectedContour::NumberOfIntersections( CImageLine line ) const { return Contour()->NumberOfIntersections( line ); }

CImageRect CConnectedContour::EnlargedRect() const
{
	const CImageRect rect = Rect();
	// Only a contour with black inside gets a margin of one pixel on each side: 10 to 20 becomes 9
	// to 21.
	return IsBlackInside() ? CImageRect( rect.left - 1, rect.top - 1, rect.right + 1, rect.bottom + 1 ) : rect;
}

// ---- CMultipleContourParts -------------------------------------------------------------------------------------------

CMultipleContourParts::CMultipleContourParts( std::unique_ptr<CSingleContourBase> part )
{
	parts.push_back( std::move( part ) );
}

Logic CMultipleContourParts::HasPixel( CContourPixel pixel ) const
{
	return std::ranges::any_of( parts, [&]( const auto& part ) { return part->HasPixel( pixel ); } );
}

// An extremum that is undefined raises "The point is undefined" here.
CContourPixel CMultipleContourParts::Extremum( TDirection d ) const
{
	CheckNotEmpty();
	CContourPixel result;
	int greatest = INT_MIN;
	for( const auto& part : parts ) {
		const CContourPixel pixel = part->Extremum( d );
		// Projections are taken from the image's origin, not from the part, so they can be
		// compared between parts. On a tie the earlier part wins.
		const int value = Projection( pixel, d );
		if( value > greatest ) {
			greatest = value;
			result = pixel;
		}
	}
	return result;
}

CContourPixel CMultipleContourParts::ExtremumInRect( TDirection d, CImageRect wanted ) const
{
	CheckNotEmpty();
	CContourPixel result;
	int greatest = INT_MIN;
	for( const auto& part : parts ) {
		const CContourPixel pixel = part->ExtremumInRect( d, wanted );
		// A part with no point in the rectangle is passed over. If that holds for all of them, the
		// result stays undefined.
		if( !pixel.IsDefined() ) {
			continue;
		}
		const int value = Projection( pixel, d );
		if( value > greatest ) {
			greatest = value;
			result = pixel;
		}
	}
	return result;
}

TDistance CMultipleContourParts::Length() const
{
	CheckNotEmpty();
	TDistance result = 0;
	for( const auto& part : parts ) {
		// Each part's length is already rounded to whole pixels, and gaps between the parts don't
		// count.
		result = result + part->Length();
	}
	return result;
}

TDistance CMultipleContourParts::Extent( TDirection d ) const
{
	// This is the length of the segment between the two extreme pixels, so their offset across the
	// direction counts too.
	return CImageSegment{ Extremum( d + 180 ).Point(), Extremum( d ).Point() }.Length();
}

CImageRect CMultipleContourParts::Rect() const
{
	CheckNotEmpty();
	CImageRect result = UNDEFINED_RECT;
	for( const auto& part : parts ) {
		result = RectUnion( result, part->Rect() );
	}
	return result;
}

TDistance CMultipleContourParts::DistanceToPoint( CImagePoint point ) const
{
	// This must come before parts[0] is read.
	CheckNotEmpty();
	TDistance result = parts[0]->DistanceToPoint( point );
	for( const auto& part : parts ) {
		result = nonTemplateMin( result, part->DistanceToPoint( point ) );
	}
	return result;
}

CContourPixel CMultipleContourParts::NearestPixel( CImagePoint point ) const
{
	CheckNotEmpty();
	CContourPixel result;
	int64_t least = INT64_MAX;
	for( const auto& part : parts ) {
		const CContourPixel pixel = part->NearestPixel( point );
		const int64_t distance = SquaredDistance( pixel.Point(), point );
		if( distance < least ) {
			least = distance;
			result = pixel;
		}
	}
	return result;
}

// The shared undefined set stays as it is.
void CMultipleContourParts::CheckChangeable() const
{
	// The comparison is by address, so an ordinary set that happens to be empty can still be
	// changed.
	CheckInterpreterCondition( this != &UndefinedMultipleContours, "The contour is undefined" );
}

void CMultipleContourParts::RemoveAll()
{
	parts.clear();
}

void CMultipleContourParts::RemoveContour( const CSingleContourBase& contour )
{
	RemoveParts( [&]( const CSingleContourBase& part ) { return part.IsOnContour( contour ); } );
}

void CMultipleContourParts::RemoveInternals()
{
	CheckChangeable();
	RemoveParts( []( const CSingleContourBase& part ) { return part.IsInternal(); } );
}

void CMultipleContourParts::RemoveExternals()
{
	CheckChangeable();
	RemoveParts( []( const CSingleContourBase& part ) { return !part.IsInternal(); } );
}

// From the last to the first, so that what was removed stays removed when the test fails.
template<class TTest>
void CMultipleContourParts::RemoveParts( TTest test )
{
	// Going down also keeps the indices of the parts still to be tested valid after an erase.
	for( int i = NumberOfContours() - 1; i >= 0; i-- ) {
		if( test( *parts[i] ) ) {
			parts.erase( parts.begin() + i );
		}
	}
}

void CMultipleContourParts::ConcatenateWith( const CConnectedContour* contour )
{
	CheckChangeable();
	// The stretches of this contour go first, so the whole contour replaces them and no pixel is
	// held twice.
	RemoveContour( *contour );
	parts.push_back( std::make_unique<CConnectedContour>( contour->Contour() ) );
}

// The added part grows by every part that it touches, and takes their place.
void CMultipleContourParts::ConcatenateWith( const CSingleContourPart* added )
{
	CheckChangeable();
	CSingleContourPart united( added->BeginPixel(), added->EndPixel() );
	// A part that was tested before the united one grew isn't tested again. This is enough as long
	// as the parts in the set don't overlap each other, since what is gained from one then can't
	// touch another.
	for( int i = NumberOfContours() - 1; i >= 0; i-- ) {
		if( !parts[i]->Overlaps( united ) ) {
			continue;
		}
		const CSingleContourPart* const part = dynamic_cast<const CSingleContourPart*>( parts[i].get() );
		if( part == nullptr ) {
			return;		// the whole contour is there
		}
		const bool hasBegin = united.HasPixel( part->BeginPixel() );
		const bool hasEnd = united.HasPixel( part->EndPixel() );
		if( !hasBegin && !hasEnd ) {
			return;		// it lies inside the part
		}
		if( hasBegin && hasEnd ) {
			// Both ends of the part are covered either because it lies within the united one or
			// because the two meet at both ends. On 100 points, 10 to 60 and 50 to 15 close the
			// circle. 10 to 60 and 10 to 20 don't, though the part holds pixel 10: the equal
			// begins tell that it is merely contained.
			if( part->HasPixel( united.BeginPixel() ) && united.Begin() != part->Begin() ) {
				// Together they go all around.
				const CConnectedContour whole( united.Contour() );
				// This also removes the other stretches of the contour, including those not yet
				// visited, and destroys the object behind the pointer to the part.
				RemoveContour( whole );
				parts.push_back( whole.GetWholeContourPart() );
				return;
			}
		} else if( hasBegin ) {
			// The part sticks out behind: 10 to 20 with 15 to 30 becomes 10 to 30.
			united = CSingleContourPart( united.BeginPixel(), part->EndPixel() );
		} else {
			// The part sticks out in front: 10 to 20 with 5 to 12 becomes 5 to 20.
			united = CSingleContourPart( part->BeginPixel(), united.EndPixel() );
		}
		parts.erase( parts.begin() + i );
	}
	parts.push_back( std::make_unique<CSingleContourPart>( united ) );
}

void CMultipleContourParts::Minus( const CConnectedContour* contour )
{
	CheckChangeable();
	RemoveContour( *contour );
}

// What remains keeps the end pixels of the part that is taken away.
void CMultipleContourParts::Minus( const CSingleContourPart* removed )
{
	CheckChangeable();
	const CContourPixel begin = removed->BeginPixel();
	const CContourPixel end = removed->EndPixel();
	for( int i = NumberOfContours() - 1; i >= 0; i-- ) {
		if( !parts[i]->Overlaps( *removed ) ) {
			continue;
		}
		const CSingleContourPart* const part = dynamic_cast<const CSingleContourPart*>( parts[i].get() );
		if( part == nullptr ) {
			// The rest runs from the removed end around to the removed begin. Taking 20 to 30 from
			// a contour of 100 points leaves 30 to 20, which wraps and has 91 points.
			parts[i] = std::make_unique<CSingleContourPart>( end, begin );
			return;
		}
		const bool losesBegin = removed->HasPixel( part->BeginPixel() );
		const bool losesEnd = removed->HasPixel( part->EndPixel() );
		if( losesBegin && losesEnd ) {
			// As in ConcatenateWith, the two may meet at both ends, and then the middle survives:
			// 10 to 60 without 50 to 15 leaves 15 to 50. Otherwise the part is covered completely
			// and goes.
			if( part->HasPixel( begin ) && begin.Index() != part->Begin() ) {
				// Together they go all around.
				parts[i] = std::make_unique<CSingleContourPart>( end, begin );
			} else {
				parts.erase( parts.begin() + i );
			}
		} else if( losesEnd ) {
			// The part is cut at the back: 10 to 50 without 40 to 70 leaves 10 to 40.
			parts[i] = std::make_unique<CSingleContourPart>( part->BeginPixel(), begin );
		} else if( losesBegin ) {
			// The part is cut in front: 10 to 50 without 5 to 20 leaves 20 to 50.
			parts[i] = std::make_unique<CSingleContourPart>( end, part->EndPixel() );
		} else {
			// The removed stretch lies inside, so two pieces remain: 10 to 50 without 20 to 30
			// leaves 10 to 20 and 30 to 50. The second piece is built first, because the next
			// assignment destroys the part that its end is read from.
			std::unique_ptr<CSingleContourBase> rest = std::make_unique<CSingleContourPart>( end, part->EndPixel() );
			parts[i] = std::make_unique<CSingleContourPart>( part->BeginPixel(), begin );
			parts.push_back( std::move( rest ) );
			return;
		}
	}
}

// ---- Functions over parts --------------------------------------------------------------------------------------------

static void CheckPart( const CSingleContourPart& part )
{
	CheckInterpreterCondition( part.IsDefined(), "The contour part is undefined" );
}

CImageSegment shortest( const CSingleContourPart* a, const CSingleContourPart* b )
{
	CheckPart( *a );
	CheckPart( *b );
	const CContourPartPoints pointsA( *a );
	const CContourPartPoints pointsB( *b );
	// The first pair gives a valid result to start from. Then every pair is tried, so 200 and 300
	// points cost 60000 distances, and of equally short segments the first one found stays.
	CImageSegment result{ pointsA.First(), pointsB.First() };
	int64_t least = SquaredDistance( result.source, result.dest );
	for( int i = 0; i < pointsA.Size(); i++ ) {
		const CImagePoint point = pointsA[i];
		for( int j = 0; j < pointsB.Size(); j++ ) {
			const int64_t distance = SquaredDistance( point, pointsB[j] );
			if( distance < least ) {
				least = distance;
				result = { point, pointsB[j] };
			}
		}
	}
	return result;
}

CImageSegment shortest1( const CSingleContourPart* part, const CConnectedContour* contour )
{
	CheckPart( *part );
	// The contour is searched as a part over all its points. The result holds points and doesn't
	// refer to this temporary.
	const CSingleContourPart whole( *contour->Contour() );
	return shortest( part, &whole );
}

CImageSegment shortest2( const CConnectedContour* contour, const CSingleContourPart* part )
{
	return shortest1( part, contour );
}

CImageSegment shortest3( const CConnectedContour* a, const CConnectedContour* b )
{
	const CSingleContourPart wholeA( *a->Contour() );
	const CSingleContourPart wholeB( *b->Contour() );
	return shortest( &wholeA, &wholeB );
}

// Open stands for a part and closed for a whole contour. Two parts must share a pixel, but as soon
// as a whole contour is involved it is enough that both lie on the same one.
Logic interectsOpenOpen( const CSingleContourPart* a, const CSingleContourPart* b ) { return a->Overlaps( *b ); }
Logic interectsOpenClosed( const CSingleContourPart* a, const CConnectedContour* b ) { return a->IsOnContour( *b ); }
Logic interectsClosedOpen( const CConnectedContour* a, const CSingleContourPart* b ) { return b->IsOnContour( *a ); }
Logic interectsClosedClosed( const CConnectedContour* a, const CConnectedContour* b )
{
	const CContour* const contour = a->Contour();
	return contour == b->Contour();
}

TDistance distance( CImagePoint point, const CImageContourPart* part ) { return part->DistanceToPoint( point ); }
CContourPixel nearestPointOnContour( CImagePoint point, const CImageContourPart* part )
	{ return part->NearestPixel( point ); }
