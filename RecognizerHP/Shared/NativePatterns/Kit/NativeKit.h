// The kit of the native pattern functions. Such a function is one program of the structure language as C++: it sets up
// the generator of an element, rates a hypothesis, or describes a pair of variants by features. It is written in the
// names of the run-time library, and the kit adds what those programs have in common.
//
// Numbers given as int to Part, Ratio, RelativeRect and to memberships are 1/1024 of the whole.
#pragma once
#include <Calligraph/Operators/Operators.h>
#include <Interpreter/NativePatternModule.h>
#include <algorithm>
#include <array>
#include <compare>
#include <initializer_list>

using std::max;
using std::min;
using VecTools::NormalizeAngle;

// ---- Lengths, ratios, places ------------------------------------------------------------------------------

// n/1024 of it, rounded down also below zero.
constexpr TDistance Part( int n, TDistance length )
	{ return MulDistanceFixedNumber( length, CFixedNumber::FromRaw( n ) ); }
constexpr CFixedNumber Ratio( int n ) { return CFixedNumber::FromRaw( n ); }		// n/1024
// Truncated; "Division by zero".
inline CFixedNumber operator/( TDistance a, TDistance b ) { return fixedNumberDiv( a, b ); }

// 1/d as a double, for the few programs that form it once and multiply: the last bit may differ from a quotient.
class CReciprocal {
public:
	explicit CReciprocal( TDistance divisor ) : value( 1.0 / divisor.Raw() )
		{ CheckInterpreterCondition( divisor != 0, "Division by zero" ); }
	friend CFixedNumber operator*( TDistance a, CReciprocal b ) { return CFixedNumber( a.Raw() * b.value ); }

private:
	double value;
};

// A quality against a ratio, compared as it is, not truncated.
inline std::partial_ordering operator<=>( CQuality a, CFixedNumber b ) { return a.Double() * 1024.0 <=> b.Raw(); }
inline bool operator==( CQuality a, CFixedNumber b ) { return ( a <=> b ) == 0; }

// A coordinate, that of a point, or that of a contour pixel ("The contour pixel is undefined").
struct CX {
	CX( int x ) : x( x ) {}
	CX( CImagePoint p ) : x( p.x ) {}
	CX( CContourPixel pixel ) : CX( ContourPixelToImagePoint( pixel ) ) {}
	int x;
};
struct CY {
	CY( int y ) : y( y ) {}
	CY( CImagePoint p ) : y( p.y ) {}
	CY( CContourPixel pixel ) : CY( ContourPixelToImagePoint( pixel ) ) {}
	int y;
};
inline TDistance RighterBy( CX a, CX b ) { return Px( a.x - b.x ); }
inline TDistance LefterBy( CX a, CX b ) { return Px( b.x - a.x ); }
inline TDistance LowerBy( CY a, CY b ) { return Px( a.y - b.y ); }
inline TDistance HigherBy( CY a, CY b ) { return Px( b.y - a.y ); }

// An empty one comes back as it is.
inline CImageRect RelativeRect( CImageRect r, int left, int top, int right, int bottom )
	{ return r.RelativeRect( Ratio( left ), Ratio( top ), Ratio( right ), Ratio( bottom ) ); }
inline CImagePoint GetMiddlePoint( CImageRect r, int x, int y ) { return r.GetMiddlePoint( Ratio( x ), Ratio( y ) ); }
// Of an undefined segment the undefined point.
inline CImagePoint GetMiddlePoint( CImageSegment s, int n ) { return GetSafeSegmentMiddlePoint( s, Ratio( n ) ); }

TDirection TangentAngle( CCalligraphArc* );		// SafeSegmentAngle of its tangent
TDistance TangentExtent( CCalligraphArc* );		// its extent in that direction
CFixedNumber LinearitySum( CCalligraphLinearObject* );	// both dimensionless linearities together

// ---- Elements ---------------------------------------------------------------------------------------------

// The way to a value: a slot of the program, then fields of hypotheses, where 0 stands for a hypothesis' own variables. Every
// look walks the whole way, and raises the errors of the fields that it passes.
class CPlace {
public:
	CPlace( CVariablesStack& slots, int slot ) : slots( &slots ), steps{ static_cast<uint8_t>( slot ) } {}

	CPlace Field( int field ) const
	{
		CPlace result( *this );
		result.steps.at( result.count++ ) = static_cast<uint8_t>( field );
		return result;
	}
	CHypothesis& Hypothesis() const;			// of any kind
	template<int N>
	typename CValueOf<N>::TValue Get() const
	{
		CTypifiedObject<N> box;
		Owner().GetField( steps[count - 1], box );
		return box.Value;
	}
	template<int N>
	bool Set( const typename CValueOf<N>::TValue& value ) const
	{
		Owner().SetField( steps[count - 1], CTypifiedObject<N>( value ) );
		return true;
	}

private:
	CVariablesStack* slots;
	std::array<uint8_t, 5> steps;
	int count = 1;

	CExtendableBase& Owner() const;				// of the last field
};

// The place of an element: a sub-element of a compound hypothesis, or one of its variables. Every use fetches the
// element anew, with the errors of the fetch, and shows what was stored last; nothing is fetched before.
template<class T>
class CElementRef {
public:
	CElementRef( const CPlace& place, bool isVariable ) : place( place ), isVariable( isVariable ) {}

	bool IsPresent() const;						// found: its hypothesis is no absence hypothesis
	T* operator->() const { return Get(); }		// of an absent element an empty object
	operator T*() const { return Get(); }

private:
	CPlace place;
	bool isVariable;

	T* Get() const;
};
using CArcRef = CElementRef<CCalligraphArc>;
using CSegmentRef = CElementRef<CCalligraphSegment>;
using CPointRef = CElementRef<CCalligraphPoint>;
using CLinearRef = CElementRef<CCalligraphLinearObject>;

// The own variables of a compound hypothesis, shared by the programs of its elements. A variable has one type. Reading
// one that was never set raises the text of ERR_INTERPRETER_VARIABLE_HASNT_BEEN_INITIALIZED. Every setter answers true.
class CVariables {
public:
	explicit CVariables( const CPlace& record ) : record( record ) {}

	bool Flag( int i ) const { return Get<PTD_Logic>( i ); }
	TDistance Distance( int i ) const { return Get<PTD_TDistance>( i ); }
	CFixedNumber Number( int i ) const { return Get<PTD_CFixedNumber>( i ); }
	TDirection Direction( int i ) const { return Get<PTD_TDirection>( i ); }
	TCoordX X( int i ) const { return Get<PTD_TCoordX>( i ); }
	TCoordY Y( int i ) const { return Get<PTD_TCoordY>( i ); }
	TVectorImagePointIndex Index( int i ) const { return Get<PTD_TVectorImagePointIndex>( i ); }
	CImagePoint Point( int i ) const { return Get<PTD_CImagePoint>( i ); }
	CImageSegment Span( int i ) const { return Get<PTD_CImageSegment>( i ); }
	CImageLine Line( int i ) const { return Get<PTD_CImageLine>( i ); }
	CImageRect Rect( int i ) const { return Get<PTD_CImageRect>( i ); }
	CArcRef Arc( int i ) const { return { record.Field( i ), true }; }
	CSegmentRef Segment( int i ) const { return { record.Field( i ), true }; }
	CLinearRef Linear( int i ) const { return { record.Field( i ), true }; }
	CConnectedContour* Contour( int i ) const { return Get<PTD_P_CConnectedContour>( i ); }
	CSingleContourPart* ContourPart( int i ) const { return Get<PTD_P_CSingleContourPart>( i ); }

	bool Set( int i, bool value ) const { return Put<PTD_Logic>( i, value ); }
	bool Set( int i, TDistance value ) const { return Put<PTD_TDistance>( i, value ); }
	bool Set( int i, CFixedNumber value ) const { return Put<PTD_CFixedNumber>( i, value ); }
	bool Set( int i, CImagePoint value ) const { return Put<PTD_CImagePoint>( i, value ); }
	bool Set( int i, CImageSegment value ) const { return Put<PTD_CImageSegment>( i, value ); }
	bool Set( int i, CImageLine value ) const { return Put<PTD_CImageLine>( i, value ); }
	bool Set( int i, CImageRect value ) const { return Put<PTD_CImageRect>( i, value ); }
	bool Set( int i, CConnectedContour* value ) const { return Put<PTD_P_CConnectedContour>( i, value ); }
	bool Set( int i, CSingleContourPart* value ) const { return Put<PTD_P_CSingleContourPart>( i, value ); }
	bool Set( int, int ) const = delete;		// of which type?
	bool SetDirection( int i, TDirection value ) const { return Put<PTD_TDirection>( i, value ); }
	bool SetX( int i, TCoordX value ) const { return Put<PTD_TCoordX>( i, value ); }
	bool SetY( int i, TCoordY value ) const { return Put<PTD_TCoordY>( i, value ); }
	bool SetIndex( int i, TVectorImagePointIndex value ) const { return Put<PTD_TVectorImagePointIndex>( i, value ); }
	bool SetArc( int i, CCalligraphArc* value ) const { return Put<PTD_P_CCalligraphArc>( i, value ); }
	bool SetSegment( int i, CCalligraphSegment* value ) const { return Put<PTD_P_CCalligraphSegment>( i, value ); }
	// Also an arc, where the variable is a linear object.
	bool SetLinear( int i, CCalligraphLinearObject* value ) const { return Put<PTD_P_CCalligraphLinearObject>( i, value ); }
	// The rectangle is united with the element's.
	bool Widen( int i, CCalligraphImageObject* element ) const { return Set( i, RectUnion( Rect( i ), element->Rect() ) ); }

private:
	CPlace record;

	template<int N>
	typename CValueOf<N>::TValue Get( int i ) const { return record.Field( i ).Get<N>(); }
	template<int N>
	bool Put( int i, const typename CValueOf<N>::TValue& value ) const { return record.Field( i ).Set<N>( value ); }
};

// A compound hypothesis, or one of alternatives. Its sub-elements are counted from 1. Asking an absent one for them
// raises the text of ERR_INTERPRETER_ACCESSING_NULL_HYPOTHESIS.
class CCompoundRef {
public:
	explicit CCompoundRef( const CPlace& place ) : place( place ) {}

	bool IsPresent() const { return place.Hypothesis().IsDefined(); }
	CArcRef Arc( int i ) const { return { place.Field( i ), false }; }
	CSegmentRef Segment( int i ) const { return { place.Field( i ), false }; }
	CPointRef Point( int i ) const { return { place.Field( i ), false }; }
	CLinearRef Linear( int i ) const { return { place.Field( i ), false }; }
	CCompoundRef Compound( int i ) const { return CCompoundRef( place.Field( i ) ); }
	CVariables Vars() const { return CVariables( place.Field( 0 ) ); }
	CCalligraphCompoundHypothesis* operator->() const { return Get(); }
	operator CCalligraphCompoundHypothesis*() const { return Get(); }

private:
	CPlace place;

	CCalligraphCompoundHypothesis* Get() const;
};

// ---- The frame of every function --------------------------------------------------------------------------

// The slots of a program and the character that it looks at. The constructor tests the slots 0 to slots - 1 in order,
// read or not; everything else is computed, with its errors, when it is asked for.
class CNativeFrame {
public:
	CNativeFrame( CProgramState&, int slots );

	CCompoundRef Hypothesis( int slot ) const { return CCompoundRef( Slot( slot ) ); }

	CImageTools* Tools() const { return tools; }
	CImagePoint At( TVectorImagePointIndex index ) const { return tools->GetSafePointAt( index ); }
	CImageRect Rect() const { return tools->GetVectorImage().Rect(); }		// the character rectangle: that of the vector image
	TDistance Height() const { return SafeRectHeight( Rect() ); }			// "The rectangle is undefined", as in the next
	TDistance Width() const { return SafeRectWidth( Rect() ); }
	CImageRect RelativeRect( int left, int top, int right, int bottom ) const
		{ return ::RelativeRect( Rect(), left, top, right, bottom ); }
	CImagePoint GetMiddlePoint( int x, int y ) const { return ::GetMiddlePoint( Rect(), x, y ); }
	CImageRect Frame() const { return tools->GetRasterFrame(); }	// the raster frame: that of the contours, left and top one less
	TDistance FrameHeight() const { return SafeRectHeight( Frame() ); }
	TDistance FrameWidth() const { return SafeRectWidth( Frame() ); }
	TDistance LineThickness() const { return tools->GetImagesHolder().GetContourImage().LineThickness(); }

protected:
	int SlotsCount() const { return slotsCount; }
	CPlace Slot( int slot ) const { return { slots, slot }; }
	template<int N>
	const typename CValueOf<N>::TValue& SlotValue( int slot ) const { return slots.Get<N>( slot ); }
	TTypeId SlotType( int slot ) const { return slots.GetVariable( slot ).TypeId(); }

private:
	CVariablesStack& slots;
	const int slotsCount;
	CImageTools* tools;
};

// ---- Functions of structure-pattern elements --------------------------------------------------------------

class CElementFrame : public CNativeFrame {
public:
	using CNativeFrame::CNativeFrame;

	// The character has this grapheme style.
	bool Style( int number ) const { return SlotValue<PTD_P_CGraphemeStyleInfo>( 1 )->Id() == number; }
	CVariables Vars() const;							// in slot 3, or else those of the compound in the last slot
	CVariables Vars( int slot ) const { return CVariables( Slot( slot ) ); }
	// The element in slot 2, or sub-element i of the compound in the last slot.
	CArcRef Arc( int i = 0 ) const { return { Element( i ), false }; }
	CSegmentRef Segment( int i = 0 ) const { return { Element( i ), false }; }
	CPointRef Point( int i = 0 ) const { return { Element( i ), false }; }
	CLinearRef Linear( int i = 0 ) const { return { Element( i ), false }; }
	CCompoundRef Compound( int i = 0 ) const { return CCompoundRef( Element( i ) ); }

	void PlaceUpperBaseLine( int top ) const;			// half a line above it
	void PlaceUpperBaseLine( CImagePoint top, bool seekOutline ) const;	// or at the top of the outline near above it
	void PlaceLowerBaseLine( int bottom ) const;		// half a line below it

private:
	CPlace Element( int i ) const { return i == 0 ? Slot( 2 ) : Slot( SlotsCount() - 1 ).Field( i ); }
};

// The fitting parameters of a localization.
class CFit {
public:
	explicit CFit( int quality = 1024 ) : quality( quality / 1024.0 ) {}
	CFit& Place( TDirection direction ) { place = direction; return *this; }		// the side on which the point lies
	CFit& Course( TDirection direction ) { course = direction; return *this; }		// the direction of the segment there
	CFit& ShortChain( int n ) { penalty = CQuality( n / 1024.0 ); return *this; }
	operator CLocalizerQualityCalculator() const
		{ return NewLocalizerQualityCalculator( quality, place, course, penalty ); }

private:
	CQuality quality, penalty;
	TDirection place = INVALID_ANGLE_VALUE;
	TDirection course = INVALID_ANGLE_VALUE;
};

// Sets up the generator in slot 2. Nearly all have the variables and the compound behind it.
class CSetupFrame : public CElementFrame {
public:
	explicit CSetupFrame( CProgramState& state, int slots = 5 ) : CElementFrame( state, slots ) {}

	CArcGenerator* ArcGenerator() const { return SlotValue<PTD_P_CArcGenerator>( 2 ); }
	CSegmentGenerator* SegmentGenerator() const { return SlotValue<PTD_P_CSegmentGenerator>( 2 ); }
	CPointGenerator* PointGenerator() const { return SlotValue<PTD_P_CPointGenerator>( 2 ); }
	CCalligraphCompoundGenerator* CompoundGenerator() const { return SlotValue<PTD_P_CCalligraphCompoundGenerator>( 2 ); }

	void SearchOnlyAlong( CLinearGenerator*, CCalligraphLinearObject* way ) const;	// the rest of the image is locked
	void MakeOptional( CHypothesisGenerator* ) const;	// and allows the compound to do without it
};

// Takes memberships one by one, and answers to each whether the next one still matters. Thresholds and qualities are
// n/1024, and thresholds ascend. AtMost: 1 up to the first, falling to q at the second, then 0. AtLeast: 0 below the
// first, q there, rising to 1 at the second. InRange: 0, q0 rising to 1, 1, falling to q3, 0.
class CMemberships {
public:
	bool AtMost( TDistance, int, int, TDistance scale, int q = 0 );		// thresholds are not rounded
	bool AtLeast( TDistance, int, int, TDistance scale, int q = 0 );
	bool InRange( TDistance, int, int, int, int, TDistance scale, int q0 = 0, int q3 = 0 );	// to whole pixels

	bool AtMost( TDistance, TDistance, TDistance, int q = 0 );			// thresholds as they are computed
	bool AtLeast( TDistance, TDistance, TDistance, int q = 0 );
	bool InRange( TDistance, TDistance, TDistance, TDistance, TDistance, int q0 = 0, int q3 = 0 );

	bool AtMost( CFixedNumber, int, int, int q = 0 );
	bool AtLeast( CFixedNumber, int, int, int q = 0 );
	bool InRange( CFixedNumber, int, int, int, int, int q0 = 0, int q3 = 0 );

	bool AngleAtMost( TAngle, int, int, int q = 0 );					// whole numbers, not modulo 360; counts as well
	bool AngleAtLeast( TAngle, int, int, int q = 0 );
	bool Direction( TDirection, int, int, int, int, int q0 = 0, int q3 = 0 );	// modulo 360

	bool Test( bool holds, int otherwise = 0 ) { return holds ? Take( BEST_QUALITY ) : Constant( otherwise ); }
	bool Constant( int n ) { return Take( CQuality( n / 1024.0 ) ); }
	bool Take( class CGroup&, bool );			// the value of a group that the second argument has just filled
	virtual bool Take( CQuality ) = 0;

protected:
	~CMemberships() = default;
};

// Several memberships as one.
class CGroup : public CMemberships {
public:
	using CMemberships::Take;
	virtual CQuality Release() = 0;				// its value; the group is empty again

protected:
	~CGroup() = default;
};
// The largest; true once it is 1. Filled with ||.
class CAny final : public CGroup {
public:
	using CGroup::Take;
	bool Take( CQuality quality ) override
	{
		value = value | quality;
		return value == BEST_QUALITY;
	}
	CQuality Release() override { return std::exchange( value, WORST_QUALITY ); }

private:
	CQuality value = WORST_QUALITY;
};
// The product; true while it is above 0. Filled with &&.
class CAll final : public CGroup {
public:
	using CGroup::Take;
	bool Take( CQuality quality ) override
	{
		value = value & quality;
		return !( value == WORST_QUALITY );
	}
	CQuality Release() override { return std::exchange( value, BEST_QUALITY ); }

private:
	CQuality value = BEST_QUALITY;
};

// What a rating sees, as the number of its slots: the element alone, or also the variables and the compound that it belongs to.
enum TRatingSlots { Alone = 3, InCompound = 5 };

// Rates the hypothesis in slot 2. The result starts at 1; every membership multiplies it and answers whether it is
// still above 0.
class CQualityFrame final : public CElementFrame, public CMemberships {
public:
	CQualityFrame( CProgramState&, CTypifiedObjectBase* out, int slots );

	using CMemberships::Take;
	bool Take( CQuality quality ) override
	{
		result = result & quality;
		return !( result == WORST_QUALITY );
	}
	CMemberships& ForGenerator() { return generatorRating; }	// into the hypothesis' factor for its generator; always true

	bool Gaps( CCalligraphLinearObject*, TDistance length );	// the white in the element, against its length and the character

private:
	class CGeneratorRating final : public CMemberships {
	public:
		explicit CGeneratorRating( const CPlace& hypothesis ) : hypothesis( hypothesis ) {}
		bool Take( CQuality ) override;

	private:
		const CPlace hypothesis;
	};

	CQuality& result;
	CGeneratorRating generatorRating;
};

// ---- Functions of diff patterns ---------------------------------------------------------------------------

// One value of the feature vector.
class CFeature {
public:
	constexpr CFeature( int value ) : word( value * 1024 ) {}				// also a direction or a truth value
	constexpr CFeature( CFixedNumber value ) : word( value.Raw() * 256 ) {}
	constexpr CFeature( CQuality value ) : word( VObj::TruncToInt32( value.Double() * 1024.0 ) * 256 ) {}
	CFeature( TDistance ) = delete;				// divide it first
	static constexpr CFeature Angle( TAngle angle ) { return FromWord( angle * 262144 / 90 ); }
	static constexpr CFeature FromWord( int word )
	{
		CFeature result( 0 );
		result.word = word;
		return result;
	}

	constexpr int Word() const { return word; }

private:
	int word;
};
inline constexpr CFeature Undefined = CFeature::FromWord( CDiffFeatures::UndefinedFeature );

enum TVariant { V1, V2 };

// What else has to speak for a variant.
enum TBacking {
	Unbacked,
	Majority,			// the vote
	Unanimous,			// the raster, vector and contour confidence are all greater
	Weights,			// the raster, vector and contour weight difference all have its sign
	TwoWeights			// the first two of them
};

// A diff pattern decides between the two variants of a pair, declines, or appends the features that its trained plane
// expects. Guards and rules answer whether the function goes on; what appends features begins with Add.
class CDiffFrame : public CNativeFrame {
public:
	CDiffFrame( CProgramState&, CTypifiedObjectBase* out, int slots = 7 );

	// The last two slots.
	bool Style( TVariant v, int number ) const
		{ return SlotValue<PTD_P_CGraphemeStyleInfo>( SlotsCount() - 2 + v )->Id() == number; }
	// Slot 3 of the few functions for checkmarks; they have no styles.
	CCheckmarkRecognitionTools* Checkmark() const { return SlotValue<PTD_P_CCheckmarkRecognitionTools>( 3 ); }

	// Guards decline: DontChoose.
	bool Guard() { return RectGuard() && StructGuard(); }
	bool RectGuard();							// the character has a height, then a width
	bool StructGuard();							// the first, then the second variant has a structural result
	bool HeightGuard();
	bool DontChoose( bool condition );

	// Rules decide for a variant. Without one named, they are tried for the first, then for the second.
	bool Prefer( TVariant, bool condition );
	bool Lead( TVariant v, int quality, int gap, TBacking backing = Unbacked )
		{ return Prefer( v, Leads( v, quality, gap, backing ) ); }
	bool Lead( int quality, int gap, TBacking backing = Unbacked )
		{ return Lead( V1, quality, gap, backing ) && Lead( V2, quality, gap, backing ); }
	bool Sole( TVariant v, TBacking backing, int above = -1 ) { return Prefer( v, IsSole( v, backing, above ) ); }
	bool Sole( TBacking backing, int above = -1 ) { return Sole( V1, backing, above ) && Sole( V2, backing, above ); }

	// Their conditions, for rules with terms of their own. The first two need both structural results.
	bool Leads( TVariant, int quality, int gap, TBacking = Unbacked ) const;	// both strictly above n/1024
	bool IsSole( TVariant, TBacking, int above = -1 ) const;	// the other quality is 0, its own above n/1024, or any
	bool IsBacked( TVariant, TBacking ) const;
	bool HasStruct( TVariant v ) const { return Variant( v )->HasStructRecognizerBeenRun(); }
	bool HaveStruct() const { return HasStruct( V1 ) && HasStruct( V2 ); }
	// 0 without a structural result.
	CQuality Quality( TVariant v ) const { return structHypothesisQuality( Variant( v ) ); }
	CFixedNumber Gap( TVariant ) const;			// its quality less the other, truncated
	int Vote() const;							// recognisers for the first less those for the second: -3 to 3
	int Raster( TVariant v ) const { return Tools()->RasterConfidence( Variant( v ) ); }		// the recognisers' confidences
	int Vector( TVariant v ) const { return Tools()->VectorConfidence( Variant( v ) ); }
	int Contour( TVariant v ) const { return Tools()->ContourConfidence( Variant( v ) ); }
	CDiffFeatures* Pair() const { return pair; }			// has the weight differences and the diff levels

	// Features. Add takes one or several values, condition ? value : Undefined among them.
	void Add( CFeature feature ) { pair->AppendFeatureValue( feature.Word() ); }
	void Add( std::initializer_list<CFeature> );
	void AddUndefined( int count );
	void AddVote();								// 1
	void AddQualities();						// 2; undefined without a structural result
	void AddConfidences();						// 6: raster, contour, vector, each of the first, then the second
	void AddConfidenceDifferences();			// 3: vector, raster, contour
	void AddDiffLevels();						// 2: raster, vector; undefined when they can't be calculated
	void AddRecognisers();						// 13: the last four
	void AddStandard( const CCompoundRef& a, const CCompoundRef& b );	// 17: Black both ways, CoveredOrUndefined, recognisers
	void AddSides();							// 8: hills and dents of the outline's lower, left, right and upper side
	void AddConfidenceProducts();				// 2

	// Values for Add.
	CFixedNumber StructDifference() const;		// the struct weights; the gap, when both qualities are below 40/1024
	CFixedNumber StructDifferenceOfTwo() const;	// the struct weights only when both qualities are above 40/1024
	CFixedNumber CoveredOr0( const CCompoundRef& ) const;		// its share of the vector image; of an absent one 0
	CFeature CoveredOrUndefined( const CCompoundRef& ) const;
	// What a has inside the rectangle and b lacks, by a length; without them in the character, by its height. Undefined
	// unless both are present.
	CFeature Black( const CCompoundRef& a, const CCompoundRef& b ) const;
	CFeature Black( const CCompoundRef& a, const CCompoundRef& b, CImageRect, TDistance ) const;
	CFeature White( const CCompoundRef& a, const CCompoundRef& b ) const;
	CFeature White( const CCompoundRef& a, const CCompoundRef& b, CImageRect, TDistance ) const;
	// The same when both are present; else what the image has and rest lacks, or the gaps of rest, by that length.
	CFeature BlackOrRest( const CCompoundRef& a, const CCompoundRef& b, const CCompoundRef& rest, TDistance ) const;
	CFeature WhiteOrGaps( const CCompoundRef& a, const CCompoundRef& b, const CCompoundRef& rest, TDistance ) const;
	CFeature Turn( CCalligraphLinearObject*, TDistance arm, bool right ) const;	// undefined without such a point

	CContourPixel Extremum( TDirection direction ) const { return Tools()->Extremum( direction ); }	// of the raster frame
	// Between two of them.
	CSingleContourPart* GetContourPart( TDirection from, TDirection to ) const
		{ return Tools()->GetContourPart( Extremum( from ), Extremum( to ) ); }

private:
	CDiffFeatures* const pair;
	FakeLogic& result;

	CRecVariant* Variant( TVariant v ) const { return v == V1 ? pair->FirstRecVariant() : pair->SecondRecVariant(); }
	bool ArePresent( const CCompoundRef& a, const CCompoundRef& b ) const { return a.IsPresent() && b.IsPresent(); }
	CFixedNumber Covered( const CCompoundRef& ) const;
	void AddSide( TDirection from, TDirection to, TDirection hill, bool isUpCrash, TDistance perHill, TDistance perCrash,
		bool crashFirst );
};
