#include <NativePatterns/Kit/NativeKit.h>
#include <utility>

// ---- Lengths, ratios, places

TDirection TangentAngle( CCalligraphArc* arc )
{
	return SafeSegmentAngle( arc->Tangent() );
}

TDistance TangentExtent( CCalligraphArc* arc )
{
	return arc->Extent( TangentAngle( arc ) );
}

CFixedNumber LinearitySum( CCalligraphLinearObject* object )
{
	return object->LeftDimentionlessLinearity() + object->RightDimentionlessLinearity();
}

// ---- Places of values

// A slot knows the type of what it holds.
static CHypothesis* HypothesisIn( const CTypifiedObjectBase& box )
{
	switch( box.TypeId() ) {
		case PTD_P_CHypothesis:
			return ValueOf<PTD_P_CHypothesis>( box );
		case PTD_P_CCalligraphCompoundHypothesis:
			return ValueOf<PTD_P_CCalligraphCompoundHypothesis>( box );
		case PTD_P_CCalligraphOrHypothesis:
			return ValueOf<PTD_P_CCalligraphOrHypothesis>( box );
		case PTD_P_CCalligraphHypothesis:
			return ValueOf<PTD_P_CCalligraphHypothesis>( box );
		case PTD_P_CLinearHypothesis:
			return ValueOf<PTD_P_CLinearHypothesis>( box );
		case PTD_P_CSegmentHypothesis:
			return ValueOf<PTD_P_CSegmentHypothesis>( box );
		case PTD_P_CArcHypothesis:
			return ValueOf<PTD_P_CArcHypothesis>( box );
		case PTD_P_CPointHypothesis:
			return ValueOf<PTD_P_CPointHypothesis>( box );
		case PTD_P_CImportHypothesis:
			return ValueOf<PTD_P_CImportHypothesis>( box );
		default:
			ThrowWrongType();
	}
}

// What can have fields.
static CExtendableBase& FieldsIn( const CTypifiedObjectBase& box )
{
	CExtendableBase* result = nullptr;
	switch( box.TypeId() ) {
		case PTD_P_CExtendableBase:
			result = ValueOf<PTD_P_CExtendableBase>( box );
			break;
		case PTD_P_CCalligraphCompoundHypothesis:
			result = ValueOf<PTD_P_CCalligraphCompoundHypothesis>( box );
			break;
		default:
			result = dynamic_cast<CExtendableBase*>( HypothesisIn( box ) );
			break;
	}
	if( result == nullptr ) {
		ThrowWrongType();
	}
	return *result;
}

CExtendableBase& CPlace::Owner() const
{
	if( count == 1 ) {
		return *slots;
	}
	CExtendableBase* result = &FieldsIn( slots->GetVariable( steps[0] ) );
	for( int i = 1; i < count - 1; i++ ) {
		// An import has no variables: its field 0 is the hypothesis that it imports.
		if( steps[i] == 0 && dynamic_cast<CImportHypothesis*>( result ) == nullptr ) {
			CTypifiedObject<PTD_P_CExtendableBase> variables;
			result->GetField( 0, variables );
			result = &FieldsIn( variables );
		} else {
			CTypifiedObject<PTD_P_CHypothesis> hypothesis;
			result->GetField( steps[i], hypothesis );
			result = &FieldsIn( hypothesis );
		}
	}
	return *result;
}

CHypothesis& CPlace::Hypothesis() const
{
	CHypothesis* const result = count == 1 ? HypothesisIn( slots->GetVariable( steps[0] ) ) : Get<PTD_P_CHypothesis>();
	CheckInterpreterCondition( result != nullptr, "Accessing null element" );
	return *result;
}

// ---- Elements

// The types of an element as a hypothesis and as a variable.
template<class T>
struct CElementTypes;
template<>
struct CElementTypes<CCalligraphArc> {
	static constexpr int Variable = PTD_P_CCalligraphArc;
	static CCalligraphArc* Get( const CPlace& place ) { return place.Get<PTD_P_CArcHypothesis>()->ArcPtr(); }
};
template<>
struct CElementTypes<CCalligraphSegment> {
	static constexpr int Variable = PTD_P_CCalligraphSegment;
	static CCalligraphSegment* Get( const CPlace& place ) { return place.Get<PTD_P_CSegmentHypothesis>()->SegmentPtr(); }
};
template<>
struct CElementTypes<CCalligraphPoint> {
	static constexpr int Variable = PTD_P_CCalligraphPoint;
	static CCalligraphPoint* Get( const CPlace& place ) { return place.Get<PTD_P_CPointHypothesis>()->PointPtr(); }
};
// A segment or an arc.
template<>
struct CElementTypes<CCalligraphLinearObject> {
	static constexpr int Variable = PTD_P_CCalligraphLinearObject;
	static CCalligraphLinearObject* Get( const CPlace& place )
	{
		const auto* const hypothesis = dynamic_cast<const CLinearHypothesis*>( &place.Hypothesis() );
		if( hypothesis == nullptr ) {
			ThrowWrongType();
		}
		return hypothesis->LinearPtr();
	}
};

template<class T>
T* CElementRef<T>::Get() const
{
	T* const result = isVariable ? place.Get<CElementTypes<T>::Variable>() : CElementTypes<T>::Get( place );
	CheckInterpreterCondition( result != nullptr, "Accessing null element" );
	return result;
}

template<class T>
bool CElementRef<T>::IsPresent() const
{
	return isVariable ? Get()->IsDefined() : place.Hypothesis().IsDefined();
}

template class CElementRef<CCalligraphArc>;
template class CElementRef<CCalligraphSegment>;
template class CElementRef<CCalligraphPoint>;
template class CElementRef<CCalligraphLinearObject>;

CCalligraphCompoundHypothesis* CCompoundRef::Get() const
{
	CCalligraphCompoundHypothesis* const result = place.Get<PTD_P_CCalligraphCompoundHypothesis>();
	CheckInterpreterCondition( result != nullptr, "Accessing null element" );
	return result;
}

// ---- Frames

CNativeFrame::CNativeFrame( CProgramState& state, int slotsCount ) : slots( state.Variables ), slotsCount( slotsCount )
{
	for( int i = 0; i < slotsCount; i++ ) {
		slots.GetVariable( i );
	}
	tools = ImageToolsIn( slots, 0 );
}

CVariables CElementFrame::Vars() const
{
	if( SlotsCount() > 3 && SlotType( 3 ) == PTD_P_CExtendableBase ) {
		return CVariables( Slot( 3 ) );
	}
	return CVariables( Slot( SlotsCount() - 1 ).Field( 0 ) );
}

void CElementFrame::PlaceUpperBaseLine( int top ) const
{
	Tools()->SetUpperBaseLine( top - Round( Part( 512, LineThickness() ) ) );
}

// The skeleton ends below the outline. Where that bulges up near the point, the outline's own top counts.
void CElementFrame::PlaceUpperBaseLine( CImagePoint top, bool seekOutline ) const
{
	if( seekOutline ) {
		const CContourPixel pixel = Tools()->FindContourPixelFromBlackToWhite( CImageLine( top, -90 ) );
		if( pixel.IsDefined() ) {
			const CImagePoint peak = Tools()->GetContour( pixel )->Extremum( -90 ).Point();
			if( LowerBy( top, peak ) < max( Part( 102, Height() ), 2 * LineThickness() ) ) {
				Tools()->SetUpperBaseLine( peak.y );
				return;
			}
		}
	}
	PlaceUpperBaseLine( top.y );
}

void CElementFrame::PlaceLowerBaseLine( int bottom ) const
{
	Tools()->SetBaseLine( bottom + Round( Part( 512, LineThickness() ) ) );
}

void CSetupFrame::SearchOnlyAlong( CLinearGenerator* generator, CCalligraphLinearObject* way ) const
{
	generator->AddImageLock( Tools()->UniverseObject() );
	generator->RemoveImageLock( way );
}

void CSetupFrame::MakeOptional( CHypothesisGenerator* generator ) const
{
	generator->SetCanCreateNullHypothesis( true );
	Hypothesis( SlotsCount() - 1 )->SetMayGenerateNullChildAnyway();
}

// ---- Memberships

static CFuzzyFixedNumberBoundary RatioBoundary( int lower, int upper, int q )
{
	return { Ratio( lower ), Ratio( upper ), CQuality( q / 1024.0 ) };
}

static CFuzzyFixedNumberRange RatioRange( int a, int b, int c, int d, int q0, int q3 )
{
	return { Ratio( a ), Ratio( b ), Ratio( c ), Ratio( d ), CQuality( q0 / 1024.0 ), CQuality( q3 / 1024.0 ) };
}

bool CMemberships::AtMost( TDistance v, int lower, int upper, TDistance scale, int q )
{
	return Take( v < RatioBoundary( lower, upper, q ) * scale );
}

bool CMemberships::AtLeast( TDistance v, int lower, int upper, TDistance scale, int q )
{
	return Take( v > RatioBoundary( lower, upper, q ) * scale );
}

bool CMemberships::InRange( TDistance v, int a, int b, int c, int d, TDistance scale, int q0, int q3 )
{
	return Take( v == RatioRange( a, b, c, d, q0, q3 ) * scale );
}

bool CMemberships::AtMost( TDistance v, TDistance lower, TDistance upper, int q )
{
	return Take( v < CFuzzyDistanceBoundary( lower, upper, CQuality( q / 1024.0 ) ) );
}

bool CMemberships::AtLeast( TDistance v, TDistance lower, TDistance upper, int q )
{
	return Take( v > CFuzzyDistanceBoundary( lower, upper, CQuality( q / 1024.0 ) ) );
}

bool CMemberships::InRange( TDistance v, TDistance a, TDistance b, TDistance c, TDistance d, int q0, int q3 )
{
	return Take( v == CFuzzyDistanceRange( a, b, c, d, CQuality( q0 / 1024.0 ), CQuality( q3 / 1024.0 ) ) );
}

bool CMemberships::AtMost( CFixedNumber v, int lower, int upper, int q )
{
	return Take( v < RatioBoundary( lower, upper, q ) );
}

bool CMemberships::AtLeast( CFixedNumber v, int lower, int upper, int q )
{
	return Take( v > RatioBoundary( lower, upper, q ) );
}

bool CMemberships::InRange( CFixedNumber v, int a, int b, int c, int d, int q0, int q3 )
{
	return Take( v == RatioRange( a, b, c, d, q0, q3 ) );
}

bool CMemberships::AngleAtMost( TAngle v, int lower, int upper, int q )
{
	return Take( v < CFuzzyIntBoundary( lower, upper, CQuality( q / 1024.0 ) ) );
}

bool CMemberships::AngleAtLeast( TAngle v, int lower, int upper, int q )
{
	return Take( v > CFuzzyIntBoundary( lower, upper, CQuality( q / 1024.0 ) ) );
}

bool CMemberships::Direction( TDirection v, int a, int b, int c, int d, int q0, int q3 )
{
	return Take( CompareDirectionRange( v,
		CFuzzyDirectionRange::FromRaw( a, b, c, d, CQuality( q0 / 1024.0 ), CQuality( q3 / 1024.0 ) ) ) );
}

bool CMemberships::Take( CGroup& group, bool )
{
	return Take( group.Release() );
}

// ---- Ratings

CQualityFrame::CQualityFrame( CProgramState& state, CTypifiedObjectBase* out, int slots ) :
	CElementFrame( state, slots ), result( NativeResult<PTD_CQuality>( out ) ), generatorRating( Slot( 2 ) )
{
	result = BEST_QUALITY;
}

bool CQualityFrame::CGeneratorRating::Take( CQuality quality )
{
	ExtensionOf( hypothesis.Hypothesis() ).MultiplyQualityForGenerator( quality );
	return true;
}

bool CQualityFrame::Gaps( CCalligraphLinearObject* element, TDistance length )
{
	const TDistance white = element->WhiteSegmentsLength();
	return Test( white < Part( 512, length ) )
		&& ( white == 0 || ( Constant( 921 )
			&& Test( element->MaxJumpLength() < element->Extent( SafeSegmentAngle( element->MaxJump() ) ) - Px( 1 ) ) ) )
		&& AtMost( white, 0, 768, Rect().DiagonalLength() );
}

// ---- Pairs of variants

CDiffFrame::CDiffFrame( CProgramState& state, CTypifiedObjectBase* out, int slots ) :
	CNativeFrame( state, slots ), pair( SlotValue<PTD_P_CDiffDecision>( 1 ) ), result( NativeResult<PTD_FakeLogic>( out ) )
{
	result = true;
}

bool CDiffFrame::DontChoose( bool condition )
{
	if( condition ) {
		result = pair->DontChoose();
	}
	return result;
}

bool CDiffFrame::RectGuard()
{
	return DontChoose( Height() == 0 || Width() == 0 );
}

bool CDiffFrame::StructGuard()
{
	return DontChoose( !HaveStruct() );
}

bool CDiffFrame::HeightGuard()
{
	return DontChoose( Height() == 0 );
}

bool CDiffFrame::Prefer( TVariant v, bool condition )
{
	if( condition ) {
		result = v == V1 ? pair->PreferFirst() : pair->PreferSecond();
	}
	return result;
}

static TVariant OtherThan( TVariant v )
{
	return v == V1 ? V2 : V1;
}

CFixedNumber CDiffFrame::Gap( TVariant v ) const
{
	return CFixedNumber( Quality( v ).Double() - Quality( OtherThan( v ) ).Double() );
}

bool CDiffFrame::Leads( TVariant v, int quality, int gap, TBacking backing ) const
{
	return HaveStruct() && Quality( v ) > Ratio( quality ) && Gap( v ) > Ratio( gap ) && IsBacked( v, backing );
}

bool CDiffFrame::IsSole( TVariant v, TBacking backing, int above ) const
{
	return HaveStruct() && Quality( OtherThan( v ) ) == WORST_QUALITY && ( above < 0 || Quality( v ) > Ratio( above ) )
		&& IsBacked( v, backing );
}

int CDiffFrame::Vote() const
{
	const auto sign = []( int difference ) { return ( difference > 0 ) - ( difference < 0 ); };
	return sign( Raster( V1 ) - Raster( V2 ) ) + sign( Vector( V1 ) - Vector( V2 ) ) + sign( Contour( V1 ) - Contour( V2 ) );
}

bool CDiffFrame::IsBacked( TVariant v, TBacking backing ) const
{
	// The vote is above 0 for the first variant, the weight differences are below 0.
	const int sign = v == V1 ? 1 : -1;
	switch( backing ) {
		case Unbacked:
			return true;
		case Majority:
			return sign * Vote() > 0;
		case Unanimous:
			return sign * Vote() == 3;
		case Weights:
			return IsBacked( v, TwoWeights ) && sign * pair->DiffContourWeights() < 0;
		case TwoWeights:
			return sign * pair->DiffRasterWeights() < 0 && sign * pair->DiffVectorWeights() < 0;
	}
	VObj::GenerateInternalError();
}

// ---- Features

void CDiffFrame::Add( std::initializer_list<CFeature> features )
{
	for( const CFeature feature : features ) {
		Add( feature );
	}
}

void CDiffFrame::AddUndefined( int count )
{
	for( ; count > 0; count-- ) {
		Add( Undefined );
	}
}

void CDiffFrame::AddVote()
{
	Add( CFixedNumber( Vote() ) );
}

void CDiffFrame::AddQualities()
{
	for( const TVariant v : { V1, V2 } ) {
		Add( HasStruct( v ) ? Quality( v ) : Undefined );
	}
}

void CDiffFrame::AddConfidences()
{
	Add( { Raster( V1 ), Raster( V2 ), Contour( V1 ), Contour( V2 ), Vector( V1 ), Vector( V2 ) } );
}

void CDiffFrame::AddConfidenceDifferences()
{
	Add( { Vector( V1 ) - Vector( V2 ), Raster( V1 ) - Raster( V2 ), Contour( V1 ) - Contour( V2 ) } );
}

void CDiffFrame::AddDiffLevels()
{
	Add( pair->CanCalculateRasterRecognizerDiffLevel() ? pair->RasterRecognizerDiffLevel() : Undefined );
	Add( pair->CanCalculateVectorRecognizerDiffLevel() ? pair->VectorRecognizerDiffLevel() : Undefined );
}

void CDiffFrame::AddRecognisers()
{
	AddQualities();
	AddConfidences();
	AddConfidenceDifferences();
	AddDiffLevels();
}

void CDiffFrame::AddStandard( const CCompoundRef& a, const CCompoundRef& b )
{
	Add( { Black( a, b ), Black( b, a ) } );
	Add( { CoveredOrUndefined( a ), CoveredOrUndefined( b ) } );
	AddRecognisers();
}

void CDiffFrame::AddSide( TDirection from, TDirection to, TDirection hill, bool isUpCrash, TDistance perHill,
	TDistance perCrash, bool crashFirst )
{
	CSingleContourPart* const side = GetContourPart( from, to );
	if( !side->IsDefined() ) {
		AddUndefined( 2 );
		return;
	}
	const auto addHill = [&] { Add( side->WhiteHillHeight( hill ) / perHill ); };
	if( !crashFirst ) {
		addHill();
	}
	Add( ( isUpCrash ? side->ConvexityUpCrash() : side->ConvexityDownCrash() ) / perCrash );
	if( crashFirst ) {
		addHill();
	}
}

void CDiffFrame::AddSides()
{
	const TDistance height = FrameHeight();
	const TDistance width = FrameWidth();
	AddSide( 45, 135, -90, false, height, width, false );
	AddSide( 135, -135, 0, false, width, width, false );
	AddSide( -45, 45, 180, true, width, width, true );
	AddSide( -135, -45, 90, true, height, height, true );
}

void CDiffFrame::AddConfidenceProducts()
{
	const auto strong = []( int confidence ) { return Ratio( std::max( confidence, 1 ) * 1024 / 55 ); };
	const auto weak = []( int confidence ) { return Ratio( std::max( confidence * 1024 / 55, 1024 ) ); };
	Add( strong( Vector( V1 ) ) * strong( Raster( V1 ) ) * strong( Contour( V1 ) ) );
	Add( weak( Vector( V2 ) ) * strong( Raster( V2 ) ) * weak( Contour( V2 ) ) );
}

// ---- Values for features

// Below this quality a structural result says nothing.
static constexpr CFixedNumber leastQuality = Ratio( 40 );

CFixedNumber CDiffFrame::StructDifference() const
{
	return Quality( V1 ) >= leastQuality || Quality( V2 ) >= leastQuality ? pair->DiffStructWeights() : Gap( V1 );
}

CFixedNumber CDiffFrame::StructDifferenceOfTwo() const
{
	return Quality( V1 ) > leastQuality && Quality( V2 ) > leastQuality ? pair->DiffStructWeights() : Gap( V1 );
}

CFixedNumber CDiffFrame::Covered( const CCompoundRef& hypothesis ) const
{
	const TDistance total = Tools()->GetVectorImage().TotalLength();
	return ( total - blackRemainderInRect( hypothesis, Rect() ) ) / total;
}

CFixedNumber CDiffFrame::CoveredOr0( const CCompoundRef& hypothesis ) const
{
	return hypothesis.IsPresent() ? Covered( hypothesis ) : CFixedNumber( 0 );
}

CFeature CDiffFrame::CoveredOrUndefined( const CCompoundRef& hypothesis ) const
{
	return hypothesis.IsPresent() ? Covered( hypothesis ) : Undefined;
}

CFeature CDiffFrame::Black( const CCompoundRef& a, const CCompoundRef& b ) const
{
	return ArePresent( a, b ) ? Black( a, b, Rect(), Height() ) : Undefined;
}

CFeature CDiffFrame::Black( const CCompoundRef& a, const CCompoundRef& b, CImageRect rect, TDistance length ) const
{
	return ArePresent( a, b ) ? NotReducedBlackSegmentFeature( a, b, rect, length ) : Undefined;
}

CFeature CDiffFrame::White( const CCompoundRef& a, const CCompoundRef& b ) const
{
	return ArePresent( a, b ) ? White( a, b, Rect(), Height() ) : Undefined;
}

CFeature CDiffFrame::White( const CCompoundRef& a, const CCompoundRef& b, CImageRect rect, TDistance length ) const
{
	return ArePresent( a, b ) ? NotReducedWhiteSegmentFeature( a, b, rect, length ) : Undefined;
}

CFeature CDiffFrame::BlackOrRest( const CCompoundRef& a, const CCompoundRef& b, const CCompoundRef& rest,
	TDistance length ) const
{
	if( ArePresent( a, b ) ) {
		return Black( a, b, Rect(), length );
	}
	return rest.IsPresent() ? blackRemainderInRect( rest, Rect() ) / length : Undefined;
}

CFeature CDiffFrame::WhiteOrGaps( const CCompoundRef& a, const CCompoundRef& b, const CCompoundRef& rest,
	TDistance length ) const
{
	if( ArePresent( a, b ) ) {
		return White( a, b, Rect(), length );
	}
	return rest.IsPresent() ? whiteLengthInRect( rest, Rect() ) / length : Undefined;
}

CFeature CDiffFrame::Turn( CCalligraphLinearObject* way, TDistance arm, bool right ) const
{
	return way->HasPointWithCurvature( arm, right ) ? CFeature::Angle( way->MaxPointCurvature( arm, right ) ) : Undefined;
}
