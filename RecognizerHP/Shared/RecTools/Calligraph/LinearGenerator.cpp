#include <Calligraph/CalligraphAnalyzerContext.h>
#include <Calligraph/LinearGenerator.h>
#include <VellObjects/Sort.h>

using VObj::MakeObject;
using VObj::Verify;

CLinearGenerator::CLinearGenerator( CElementInstance& instance, CLinearFinderParams& params ) :
	CCalligraphGenerator( instance ), params( params ), localizationLock( Image() )
{
}

// ---- What the program tells -----------------------------------------------------------------------------------------

void CLinearGenerator::AddStopPoint( TStrokeSide side, const CLinearHypothesis& hypothesis, TEnd end )
{
	if( hypothesis.IsDefined() ) {
		const CCalligraphLinearObject& object = *hypothesis.LinearPtr();
		params.StopPoints[side].Set( end == First ? object.SourcePointIndex() : object.DestPointIndex() );
	}
}

static const char* const unlockedJump = "It is not possible to jump over the unlocked zone";
static const char* const pointOutside = "The point is out of the vector";

void CLinearGenerator::RemoveImageLock( CCalligraphImageObject* object )
{
	params.ImageLock.Subtract( object->Edges() );
	for( const CLinearFinderParams::CBlockedJump& jump : params.BlockedJumps ) {
		const bool isAffected = jump.Object != nullptr && object->Edges().Intersects( jump.Object->Edges() );
		CheckInterpreterCondition( !isAffected, unlockedJump );
	}
}

// One of the two places for objects that isn't taken yet. They are never given back.
template<class T>
static T& FreePlace( T ( &places )[2], const char* message )
{
	T& place = places[0].Object == nullptr ? places[0] : places[1];
	CheckInterpreterCondition( place.Object == nullptr, message );
	return place;
}

void CLinearGenerator::AllowBlockedJump( CCalligraphLinearObject* object, bool crossing )
{
	if( object->Count() < 2 ) {
		return;
	}
	FreePlace( params.BlockedJumps, "The jumps count is above the accepted limit" ) = { object, crossing };
	CheckInterpreterCondition( params.ImageLock.Contains( object->Edges() ), unlockedJump );
}

void CLinearGenerator::AcceptSingleIntersections( CCalligraphLinearObject* object, TDistance length, int count )
{
	FreePlace( params.SingleIntersections, "The intersections count is above the accepted limit" ) =
		{ object, SquaredLength( length ), count };
}

void CLinearGenerator::DefineKnown( TVectorImagePointIndex point, CLinearFinderParams::TKnownPart part )
{
	CheckInterpreterCondition( point >= 0 && point < static_cast<int>( Image().Points().size() ), pointOutside );
	params.AddKnownLocalizationPoint( point, part );
}

void CLinearGenerator::DefineKnown( const CCalligraphLinearObject& element, CLinearFinderParams::TKnownPart part )
{
	CheckInterpreterCondition( element.NumberOfParts() == 1,
		"The compound element cannot be used to set the known localization" );
	params.AddKnownLocalizationElement( element, part );
}

CLocalizationConstraint& CLinearGenerator::AddConstraint( TKind kind, CImageRect rect, CFitting fitting )
{
	CLocalizationConstraint& constraint = constraints.emplace_back( kind );
	constraint.Rect = rect;
	constraint.Fitting = fitting;
	return constraint;
}

// The point at an end of the element, with the step between it and its neighbour.
static CCalligraphLinearObject::CEntry EntryAt( const CCalligraphLinearObject& element, bool isFirst )
{
	const int last = element.Count() - 1;
	return { static_cast<int16_t>( element.PointIndexAt( isFirst ? 0 : last ) ),
		static_cast<int16_t>( element.StepCode( isFirst ? 0 : last - 1 ) ) };
}

void CLinearGenerator::LocalizeAt( TKind kind, const CCalligraphLinearObject& element, TEnd end, bool needsEdge )
{
	if( element.Count() > 1 ) {
		const CCalligraphLinearObject::CEntry anchor = EntryAt( element, end == First );
		if( anchor.Code >= 0 || !needsEdge ) {
			AddConstraint( kind, UNDEFINED_RECT, {} ).Anchor = anchor;
		}
	}
}

void CLinearGenerator::LocalizeAt( TKind kind, const CCalligraphLinearObject& element, TEnd end, CFitting fitting )
{
	if( element.Count() > 1 ) {
		AddConstraint( kind, Image().Rect(), fitting ).Anchor = EntryAt( element, end == First );
	}
}

void CLinearGenerator::LocalizeOn( const CCalligraphLinearObject* element, CLocalizationConstraint& constraint ) const
{
	Verify( element != nullptr );
	constraint.ExcludedPoints = MakeObject<CVectorPointsLock>( element->Points().GetComplement() );
}

void CLinearGenerator::LocalizeMiddleByPoint( CImagePoint point, TDirection direction, CFitting fitting )
{
	const auto points = Image().Points();
	const auto found = std::ranges::find( points, point );
	CheckInterpreterCondition( found != points.end(), pointOutside );
	CLocalizationConstraint& constraint = AddConstraint( TKind::MiddleByPoint, Image().Rect(), fitting );
	constraint.Direction = direction;
	constraint.Anchor.Point = static_cast<int16_t>( found - points.begin() );
}

// ---- The search -----------------------------------------------------------------------------------------------------

// What the next search finds may be as good as anything.
CQuality CLinearGenerator::GetQualityBound()
{
	return IsExhausted() ? CCalligraphGenerator::GetQualityBound() : BEST_QUALITY;
}

void CLinearGenerator::StartSearch()
{
	if( !params.AreKnownLocalizationsUsed() ) {
		LocalizeFromConstraints();
	} else if( params.FirstElementStart >= 0 ) {
		LocalizeFromKnownElement();
	} else {
		LocalizeFromKnownPoints( localizations );
	}
	VObj::QuickSort( localizations, CLocalizerParams::QualityGreater );
	RunNextLocalization();
}

void CLinearGenerator::ContinueSearch()
{
	constexpr CQuality goodEnough( 0.875 );
	while( BestQueuedQuality() <= goodEnough && !IsExhausted() ) {
		RunNextLocalization();
	}
}

void CLinearGenerator::RunNextLocalization()
{
	currentLocalization++;
	if( !IsExhausted() ) {
		params.StartLocalization = localizations[currentLocalization];
		RunFinder( params );
	}
}

// Searches begin on free segments only.
void CLinearGenerator::LocalizeFromConstraints()
{
	const auto searchLock = MakeObject<CVectorImageLock>( params.ImageLock );
	*searchLock |= localizationLock;
	CCalligraphAnalyzerContextWithVector& context = CCalligraphAnalyzerContextWithVector::Of( Instance() );
	for( CLocalizationConstraint& constraint : constraints ) {
		constraint.SearchLock = searchLock;
		PrepareConstraint( constraint );
		context.Localize( constraint, localizations );
	}
	SortAndMergeLocalizations();
}

// Of several starts at one place the best one stays.
void CLinearGenerator::SortAndMergeLocalizations()
{
	VObj::QuickSort( localizations, CLocalizerParams::Compare );
	for( int i = localizations.Size() - 1; i > 0; i-- ) {
		const CLocalizerParams& previous = localizations[i - 1];
		if( CLocalizerParams::Compare( previous, localizations[i] ) == 0 ) {
			const bool isPreviousBetter = previous.GetQuality() > localizations[i].GetQuality();
			localizations.erase( localizations.begin() + ( isPreviousBetter ? i : i - 1 ) );
		}
	}
}

CLocalizerParams::TMode CLinearGenerator::KnownMode() const
{
	return params.IsKnownStartDefined ? CLocalizerParams::ElementStart
		: params.IsKnownEndDefined ? CLocalizerParams::ElementEnd : CLocalizerParams::ElementMiddle;
}

void CLinearGenerator::AddKnownStart( CLocalizations& output, const CChain& chain, int segment, bool isBackward,
	CLocalizerParams::TMode mode ) const
{
	if( !params.ImageLock.Has( chain.FirstPointIndex() + segment ) ) {
		output.emplace_back( chain, segment, isBackward, mode, nullptr, BEST_QUALITY );
		output.back().ApplySegmentDirection( params.GetStartDirection() );
	}
}

// The stroke begins with the first step of the element, or with the last one when it is searched from its end. Over a
// white segment no search begins.
void CLinearGenerator::LocalizeFromKnownElement()
{
	const int entry = IsReverseSearch() ? params.FirstElementEnd : params.FirstElementStart;
	const CKnownLocalization& start = params.KnownLocalizations.at( entry );
	Verify( start.Edge != Break );
	if( start.Edge >= 0 ) {
		const CChain& chain = Image().ChainOf( start.Edge );
		const int segment = start.Edge - chain.FirstPointIndex();
		AddKnownStart( localizations, chain, segment, chain.CanonicalPointIndex( segment ) != start.Point,
			CLocalizerParams::ElementMiddle );
	}
	params.Anchor = entry;
}

