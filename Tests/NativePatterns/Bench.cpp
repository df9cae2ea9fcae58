#include "Bench.h"
#include <Calligraph/ArcGenerator.h>
#include <Calligraph/CalligraphCompoundGenerator.h>
#include <Calligraph/CalligraphRelationsCalculator.h>
#include <Calligraph/PointGenerator.h>
#include <Calligraph/SegmentGenerator.h>
#include <Patterns/AdditionalPatternsContainer.h>
#include <Patterns/ContourPatterns.h>
#include <Patterns/RasterPatterns.h>
#include <Patterns/VectorPatterns.h>
#include <Support/VectorImages.h>
#include <Support/DrawnImages.h>
#include <algorithm>
#include <optional>
#include <set>

// ---- Characters -----------------------------------------------------------------------------------------------------

int CRandom::operator()( int count )
{
	state += 0x9E3779B97F4A7C15;
	uint64_t x = state;
	x = ( x ^ x >> 30 ) * 0xBF58476D1CE4E5B9;
	x = ( x ^ x >> 27 ) * 0x94D049BB133111EB;
	return static_cast<int>( ( x ^ x >> 31 ) % count );
}

static std::string TextOf( CImagePoint p )
{
	return std::to_string( p.x ) + ',' + std::to_string( p.y ) + ' ';
}

CRandomSkeleton::CRandomSkeleton( CRandom random )
{
	constexpr int columns = 5, rows = 7, pitch = 9;
	for( int i = 0; i < columns * rows; i++ ) {
		nodes.push_back( { { i % columns * pitch + random( 5 ), i / columns * pitch + random( 5 ) }, {} } );
	}
	const auto around = [&]( int i ) {
		std::vector<int> result;
		for( const auto& [dx, dy] : { std::pair( 1, 0 ), { 0, 1 }, { 1, 1 }, { -1, 0 }, { 0, -1 }, { -1, -1 } } ) {
			const int x = i % columns + dx, y = i / columns + dy;
			if( 0 <= x && x < columns && 0 <= y && y < rows ) {
				result.push_back( y * columns + x );
			}
		}
		return result;
	};
	for( int strokes = 2 + random( 4 ); strokes > 0 || text.empty(); strokes-- ) {
		int i = random( columns * rows );
		TDirection direction = random( 360 ) - 179;
		std::string stroke = TextOf( nodes[i].Point );
		int length = 0;
		for( int steps = 3 + random( 7 ); steps > 0; steps-- ) {
			std::vector<int> free = around( i );
			std::erase_if( free, [&]( int k ) { return std::ranges::count( nodes[i].Neighbours, k ) > 0; } );
			const int k = Next( i, direction, free );
			if( k < 0 ) {
				break;
			}
			nodes[i].Neighbours.push_back( k );
			nodes[k].Neighbours.push_back( i );
			stroke += TextOf( nodes[k].Point );
			length++;
			direction = VecTools::NormalizeAngle( TableAngle( nodes[i].Point, nodes[k].Point ) + random( 90 ) - 45 );
			i = k;
		}
		if( length > 0 ) {
			text += ( text.empty() ? "" : "/ " ) + stroke;
		}
	}
	for( int i = 0; i < columns * rows; i++ ) {
		if( !nodes[i].Neighbours.empty() ) {
			used.push_back( i );
		}
	}
}

// The one that lies best in the direction, or -1.
int CRandomSkeleton::Next( int from, TDirection direction, const std::vector<int>& candidates ) const
{
	int best = -1;
	int bestTurn = 60;
	for( const int k : candidates ) {
		const int turn = abs( AngleClockWise( direction, TableAngle( nodes[from].Point, nodes[k].Point ) ) );
		if( k != from && turn < bestTurn ) {
			best = k;
			bestTurn = turn;
		}
	}
	return best;
}

CImagePoint CRandomSkeleton::Point( CRandom& random ) const
{
	return nodes[used[random( used.size() )]].Point;
}

std::string CRandomSkeleton::Way( CRandom& random, int turn ) const
{
	int i = used[random( used.size() )];
	int k = nodes[i].Neighbours[random( nodes[i].Neighbours.size() )];
	std::set<int> passed = { i };
	std::string way = TextOf( nodes[i].Point );
	for( int steps = 1 + random( 10 ); k >= 0; steps-- ) {
		way += TextOf( nodes[k].Point );
		if( steps == 0 || !passed.insert( k ).second ) {
			break;
		}
		const TDirection direction = VecTools::NormalizeAngle( TableAngle( nodes[i].Point, nodes[k].Point ) + turn );
		i = k;
		k = Next( i, direction, nodes[i].Neighbours );
		if( k < 0 && random( 3 ) == 0 ) {
			std::vector<int> near = used;
			std::erase_if( near, [&]( int n ) { return TableDistance( nodes[i].Point, nodes[n].Point ) > 25; } );
			k = Next( i, direction, near );
		}
	}
	return way;
}

// ---- Elements -------------------------------------------------------------------------------------------------------

namespace {

constexpr int elementsCount = 12;
constexpr int variablesCount = 50;

bool IsHypothesisType( TTypeId type )
{
	return type == PTD_P_CHypothesis || type == PTD_P_CCalligraphCompoundHypothesis
		|| type == PTD_P_CCalligraphHypothesis
		|| type == PTD_P_CLinearHypothesis || type == PTD_P_CSegmentHypothesis || type == PTD_P_CArcHypothesis
		|| type == PTD_P_CPointHypothesis;
}

std::string Drawn( const std::string& polylines )
{
	return TextFromImage( DrawChains( *MakeVectorImage( polylines ), 3 ) );
}

// Most characters stand on the base line; some float above it, and some hang below.
int LiftOf( unsigned seed )
{
	return seed % 8 == 0 ? 20 : seed % 8 == 4 ? -20 : 0;
}

class CNoRelations : public CCalligraphRelationsCalculator {
public:
	CQuality CalculateQuality( CHypothesis& ) override { return BEST_QUALITY; }
	CQuality CalculateFinalQuality( CHypothesis& ) override { return BEST_QUALITY; }
	void RunGeneratorProcedure( CHypothesisGenerator& ) override {}
};

} // namespace

// Variables and elements without end. A variable keeps the type in which it was first used.
class CAnyRecord final : public CExtendableBase {
public:
	CAnyRecord( CBench& bench, int number ) : bench( bench ), number( number ) {}

	void Reset() { values.clear(); }
	void GetField( int field, CTypifiedObjectBase& out ) override;
	void SetField( int field, const CTypifiedObjectBase& value ) override
	{
		auto& place = values[field];
		if( place == nullptr ) {
			place = value.Clone();
		} else {
			place->Assign( value );
		}
	}
	void CreateField( const CTypeDescription& ) override { VObj::GenerateInternalError(); }
	void GetMethodArgumentTypes( int, VObj::CArray<TTypeId>& ) override { VObj::GenerateInternalError(); }
	void CallMethod( int, std::span<CTypifiedObjectBase* const>, CTypifiedObjectBase& ) override
		{ VObj::GenerateInternalError(); }

private:
	CBench& bench;
	const int number;
	std::map<int, std::unique_ptr<CTypifiedObjectBase>> values;
	std::map<int, CAnyHypothesis*> elements;
};

// A segment, an arc, a point or a compound hypothesis, as it is asked for; all of them present, or none.
class CAnyHypothesis final : public CLinearHypothesis, public CExtendableBase {
public:
	CAnyHypothesis( CElementInstance& instance, CBench& bench, int number ) :
		CLinearHypothesis( instance ), bench( bench ), number( number ),
		isPresent( bench.isComplete || bench.Random( number )( 4 ) > 0 )
		{ SetImageObject( std::make_unique<CCalligraphLinearObject>( Stroke<CCalligraphLinearObject>( 0 ) ) ); }

	bool NeedsDeduplication() const override { return false; }
	int Compare( const CCalligraphHypothesis& ) const override { return 0; }

	void Box( CTypifiedObjectBase& out )
	{
		switch( out.TypeId() ) {
			case PTD_P_CHypothesis:
				ValueOf<PTD_P_CHypothesis>( out ) = this;
				break;
			case PTD_P_CCalligraphHypothesis:
				ValueOf<PTD_P_CCalligraphHypothesis>( out ) = this;
				break;
			case PTD_P_CLinearHypothesis:
				ValueOf<PTD_P_CLinearHypothesis>( out ) = this;
				break;
			case PTD_P_CSegmentHypothesis:
				ValueOf<PTD_P_CSegmentHypothesis>( out ) = Segment();
				break;
			case PTD_P_CArcHypothesis:
				ValueOf<PTD_P_CArcHypothesis>( out ) = Arc();
				break;
			case PTD_P_CPointHypothesis:
				ValueOf<PTD_P_CPointHypothesis>( out ) = Point();
				break;
			case PTD_P_CCalligraphCompoundHypothesis:
				if( compound == nullptr ) {
					compound = isPresent ? &bench.MakeCompound( number )
						: dynamic_cast<CCalligraphCompoundHypothesis*>( &bench.instance->GetEmptyHypothesis() );
				}
				ValueOf<PTD_P_CCalligraphCompoundHypothesis>( out ) = compound;
				break;
			default:
				ThrowWrongType();
		}
	}
	CSegmentHypothesis* Segment()
	{
		return Find( segment, [&] {
			return std::make_unique<CCalligraphSegment>( Stroke<CCalligraphSegment>( 0 ) );
		} );
	}
	CArcHypothesis* Arc()
	{
		return Find( arc, [&] {
			const bool isClockwise = bench.Random( number )( 2 ) == 0;
			const int turn = isClockwise ? 35 : -35;
			auto object = std::make_unique<CCalligraphArc>( Stroke<CCalligraphArc>( turn, isClockwise ) );
			VObj::CFastArray<int16_t, 10> chordEnds;
			for( int k = 1; k < object->Count(); k++ ) {
				chordEnds.push_back( static_cast<int16_t>( k ) );
			}
			object->SetChordEnds( chordEnds );
			return object;
		} );
	}
	CPointHypothesis* Point()
	{
		return Find( point, [&] {
			CImageTools& tools = bench.character.Tools();
			const CImageRect rect = tools.GetVectorImage().Rect();
			CRandom random = bench.Random( number );
			const CContourPixel pixel = tools.TakeNearestPoint( CImagePoint( rect.left + random( 40 ),
				rect.top + random( 60 ) ) );
			auto object = std::make_unique<CCalligraphPoint>( tools, random( 2 ) == 0 ? pixel.Contour() : nullptr );
			if( isPresent ) {
				object->Include( *ImageObjectPtr() );
				object->UpdateHash();
			}
			return object;
		} );
	}

	void GetField( int field, CTypifiedObjectBase& out ) override
	{
		if( !isPresent ) {
			ThrowInterpreterError( ERR_INTERPRETER_ACCESSING_NULL_HYPOTHESIS );
		}
		if( record == nullptr ) {
			record = &bench.MakeRecord();
		}
		record->GetField( field, out );
	}
	void CreateField( const CTypeDescription& ) override { VObj::GenerateInternalError(); }
	void SetField( int, const CTypifiedObjectBase& ) override { VObj::GenerateInternalError(); }
	void GetMethodArgumentTypes( int, VObj::CArray<TTypeId>& ) override { VObj::GenerateInternalError(); }
	void CallMethod( int, std::span<CTypifiedObjectBase* const>, CTypifiedObjectBase& ) override
		{ VObj::GenerateInternalError(); }

private:
	CBench& bench;
	const int number;
	const bool isPresent;
	std::unique_ptr<CSegmentHypothesis> segment;
	std::unique_ptr<CArcHypothesis> arc;
	std::unique_ptr<CPointHypothesis> point;
	CCalligraphCompoundHypothesis* compound = nullptr;
	CAnyRecord* record = nullptr;

	template<class T, class... Args>
	const T& Stroke( int turn, Args... args ) const
	{
		CRandom random = bench.Random( number );
		return bench.character.Stroke<T>( isPresent ? bench.skeleton.Way( random, turn ) : "", args... );
	}
	template<class T, class TMake>
	T* Find( std::unique_ptr<T>& place, const TMake& make )
	{
		if( place == nullptr ) {
			place = std::make_unique<T>( Instance() );
			place->SetImageObject( make() );
		}
		return place.get();
	}
};

void CAnyRecord::GetField( int field, CTypifiedObjectBase& out )
{
	if( IsHypothesisType( out.TypeId() ) ) {
		CAnyHypothesis*& element = elements[field];
		if( element == nullptr ) {
			element = &bench.MakeElement( *bench.instance->FirstChild(), 100 * number + field );
		}
		element->Box( out );
	} else if( out.TypeId() == PTD_P_CExtendableBase ) {
		ValueOf<PTD_P_CExtendableBase>( out ) = this;
	} else {
		auto& value = values[field];
		if( value == nullptr ) {
			value = out.Clone();
			bench.SetValue( *value, bench.Random( 100 * number + field ) );
			bench.knownVariables.try_emplace( field, value->Clone() );
		}
		out.Assign( *value );
	}
}

namespace {

// The class of the sub-elements.
class CAnyClass final : public CElementClass, public CInterpreterElementClass {
public:
	static constexpr const char16_t* SerializableName = u"BenchElement";

	std::unique_ptr<CHypothesisGenerator> CreateGenerator( CElementInstance& instance ) const override
		{ return std::make_unique<CSegmentGenerator>( instance ); }
	const CInterpreterElementClass& AsInterpreterElementClass() const override { return *this; }
	const CSerializableClassInfo& GetClassInfo() const override { return CSerializableClassInfoInstance<CAnyClass>; }

	CTypeDescription& GeneratorType() const override { return PredefinedTypeTable[PTD_P_CHypothesisGenerator]; }
	CTypeDescription& HypothesisType() const override { return PredefinedTypeTable[PTD_P_CHypothesis]; }
	CTypeDescription& HypothesesCollectionType() const override
		{ return PredefinedTypeTable[PTD_P_CHypothesesCollection]; }
	void BoxHypothesis( CHypothesis& hypothesis, CTypifiedObjectBase& out ) const override
		{ dynamic_cast<CAnyHypothesis&>( hypothesis ).Box( out ); }
	void BoxHypothesesCollection( CHypothesesCollection&, CTypifiedObjectBase& ) const override {}
	void BoxGenerator( CHypothesisGenerator&, CTypifiedObjectBase& ) const override {}
};

template<class T>
VObj::CPtr<CCalligraphElement> ElementOf( const VObj::CPtr<T>& elementClass )
{
	const auto element = VObj::MakeObject<CCalligraphElement>( VObj::CUnicodeString( u"e" ), elementClass,
		VObj::MakeObject<CNoRelations>() );
	element->CalculateQualityBounds();
	return element;
}

VObj::CPtr<CCalligraphElement> MakePattern()
{
	const auto result = VObj::MakeObject<CCalligraphCompoundElementClass>();
	for( int i = 0; i < elementsCount; i++ ) {
		result->AddSubElement( ElementOf( VObj::MakeObject<CAnyClass>() ),
			VObj::ToUnicode( "e" + std::to_string( i ) ) );
	}
	for( int i = 0; i < variablesCount; i++ ) {
		result->AddVariable( PTD_int, VObj::ToUnicode( "v" + std::to_string( i ) ) );
	}
	return ElementOf( result );
}

// Patterns that know no grapheme: all weights are those that the bench gives.
CAdditionalPatternsContainer& EmptyPatterns()
{
	static CRasterPatterns raster;
	static CVectorPatterns vector;
	static CContourPatterns contour;
	static CAdditionalPatternsContainer container;
	container.Raster = &raster;
	container.Vector = &vector;
	container.Contour = &contour;
	return container;
}

void SetRandomWeights( CRecVariant& variant, CRandom& random )
{
	const int raster = random( 256 ), vector = random( 256 ), contour = random( 256 );
	SetWeights( variant, raster, vector, contour );
}

} // namespace

void SetWeights( CRecVariant& variant, int raster, int vector, int contour )
{
	variant.Flags |= CRecVariant::HasRasterWeight | CRecVariant::HasVectorWeight | CRecVariant::HasContourWeight;
	variant.RasterWeight = static_cast<int16_t>( raster );
	variant.VectorWeight = static_cast<int16_t>( vector );
	variant.ContourWeight = static_cast<int16_t>( contour );
}

// ---- The bench ------------------------------------------------------------------------------------------------------

CBench::CBench( unsigned seed, bool isComplete ) :
	seed( seed ), isComplete( isComplete ), skeleton( CRandom( seed ) ),
	character( Drawn( skeleton.Text() ), skeleton.Text(), LiftOf( seed ) ),
	context( character.Tools() ), pattern( MakePattern() )
{
	instance = &context.AddInstance( pattern->CreateInstance( context, false ) );
	generator = instance->CreateGenerator();
	for( CAnyRecord*& record : slotRecords ) {
		record = &MakeRecord();
	}
	anything = &MakeElement( *instance->FirstChild(), 1 );
	compound = &MakeCompound( 2 );

	CRandom any = Random( 3 );
	for( int i = 0; i < 4; i++ ) {
		candidates[i] = isComplete || any( 4 ) > 0 ? &MakeCompound( 10 + i )
			: dynamic_cast<CCalligraphCompoundHypothesis*>( &instance->GetEmptyHypothesis() );
	}
	RenewCheckmark();
	SetRandomWeights( *Checkmark->FindMark( CCheckmarkRecognitionTools::Check ), any );
	SetRandomWeights( *Checkmark->FindMark( CCheckmarkRecognitionTools::Cross ), any );
	SetRandomWeights( Checkmark->GetAlternativeToMark(), any );
	if( any( 2 ) == 0 ) {
		Checkmark->SetDirtMode();
		SetRandomWeights( Checkmark->GetAlternativeToMark(), any );
	}
	Checkmark->SetStructRecognitionRun( any( 3 ) > 0 );
	for( int v = 0; v < 2; v++ ) {
		Variants[v].Grapheme = static_cast<GraphemeCode>( 10 + v );
		SetRandomWeights( Variants[v], any );
		Styles[v] = CGraphemeStyleInfo( any( 3 ) );
		SetStructQuality( v, any( 5 ) == 0 ? -1 : any( 4 ) * any( 5 ) / 12.0 );
	}
}

CBench::~CBench() = default;

void CBench::SetStructQuality( int v, double quality )
{
	Variants[v].Flags &= ~CRecVariant::HasStructResult;
	if( quality >= 0 ) {
		CCalligraphCompoundHypothesis& hypothesis = MakeCompound( 20 + v );
		hypothesis.MultiplyQuality( CQuality( quality ) );
		structResults[v] = { nullptr, &hypothesis, 0, character.Image().Rect() };
		Variants[v].StructResult = &structResults[v];
		Variants[v].Flags |= CRecVariant::HasStructResult;
	}
}

CCheckmarkRecognitionTools& CBench::RenewCheckmark()
{
	Checkmark = std::make_unique<CCheckmarkRecognitionTools>( character.Tools(), EmptyPatterns(), MarkInBox );
	return *Checkmark;
}

CAnyRecord& CBench::MakeRecord()
{
	return *records.emplace_back( std::make_unique<CAnyRecord>( *this, 1000 + static_cast<int>( records.size() ) ) );
}

CAnyHypothesis& CBench::MakeElement( CElementInstance& part, int number )
{
	return part.AddHypothesis( std::make_unique<CAnyHypothesis>( part, *this, number ) );
}

CCalligraphCompoundHypothesis& CBench::MakeCompound( int number )
{
	auto& result = instance->AddHypothesis( std::make_unique<CCalligraphCompoundHypothesis>( *instance, false ) );
	const CGenerationScope scope( *generator, &result );
	for( CElementInstance* part = instance->FirstChild(); part != nullptr; part = part->Next() ) {
		result.AddSubHypothesis( MakeElement( *part, 100 * number + result.SubHypothesesCount() ) );
	}
	compounds.push_back( &result );
	return result;
}

void CBench::SetValue( CTypifiedObjectBase& out, CRandom random ) const
{
	CImageTools& tools = character.Tools();
	const CImageRect rect = character.Image().Rect();
	const auto direction = [&] { return random( 360 ) - 179; };
	const auto pixel = [&] { return tools.Extremum( direction() ); };
	const auto point = [&] { return skeleton.Point( random ); };
	switch( out.TypeId() ) {
		case PTD_int:
			ValueOf<PTD_int>( out ) = random( 5 );
			break;
		case PTD_Logic:
			ValueOf<PTD_Logic>( out ) = random( 2 ) == 0;
			break;
		case PTD_CFixedNumber:
			ValueOf<PTD_CFixedNumber>( out ) = CFixedNumber::FromRaw( random( 1500 ) );
			break;
		case PTD_TDistance:
			ValueOf<PTD_TDistance>( out ) = TDistance::FromRaw( random( 30 * 1024 ) );
			break;
		case PTD_TAngle:
			ValueOf<PTD_TAngle>( out ) = direction();
			break;
		case PTD_TDirection:
			ValueOf<PTD_TDirection>( out ) = direction();
			break;
		case PTD_TCoordX:
			ValueOf<PTD_TCoordX>( out ) = point().x;
			break;
		case PTD_TCoordY:
			ValueOf<PTD_TCoordY>( out ) = point().y;
			break;
		case PTD_CImagePoint:
			ValueOf<PTD_CImagePoint>( out ) = point();
			break;
		case PTD_CImageSegment:
			ValueOf<PTD_CImageSegment>( out ) = { point(), CImagePoint( rect.left - 1, rect.top + random( 50 ) ) };
			break;
		case PTD_CImageLine:
			ValueOf<PTD_CImageLine>( out ) = CImageLine( point(), direction() );
			break;
		case PTD_CImageRect:
			ValueOf<PTD_CImageRect>( out ) = RectUnion( Rect( point() ), Rect( point() ) );
			break;
		case PTD_TVectorImagePointIndex:
			ValueOf<PTD_TVectorImagePointIndex>( out ) = character.IndexOf( point() );
			break;
		case PTD_CContourPixel:
			ValueOf<PTD_CContourPixel>( out ) = pixel();
			break;
		case PTD_CQuality:
			ValueOf<PTD_CQuality>( out ) = CQuality( random( 5 ) / 4.0 );
			break;
		case PTD_P_CConnectedContour:
			ValueOf<PTD_P_CConnectedContour>( out ) = tools.GetContour( pixel() );
			break;
		case PTD_P_CSingleContourPart: {
			const CContourPixel first = pixel();
			ValueOf<PTD_P_CSingleContourPart>( out ) = tools.GetContourPart( first, pixel() );
			break;
		}
		case PTD_P_CCalligraphLinearObject:
			ValueOf<PTD_P_CCalligraphLinearObject>( out ) = anything->Segment()->LinearPtr();
			break;
		case PTD_P_CCalligraphSegment:
			ValueOf<PTD_P_CCalligraphSegment>( out ) = anything->Segment()->SegmentPtr();
			break;
		case PTD_P_CCalligraphArc:
			ValueOf<PTD_P_CCalligraphArc>( out ) = anything->Arc()->ArcPtr();
			break;
		default:
			ThrowWrongType();
	}
}

// What an earlier run has stored is forgotten.
void CBench::Reset()
{
	for( const auto& record : records ) {
		record->Reset();
	}
	for( CCalligraphCompoundHypothesis* const hypothesis : compounds ) {
		hypothesis->Variables.DeleteVariables( 0 );
		for( int i = 0; i < variablesCount; i++ ) {
			const auto known = knownVariables.find( i );
			if( known == knownVariables.end() ) {
				hypothesis->Variables.PushEmptyVariable();
			} else {
				hypothesis->Variables.PushVariable( *known->second );
			}
		}
	}
}

template<class TOperation>
static void Run( COutcome& outcome, const TOperation& operation )
{
	try {
		operation();
	} catch( VObj::CException* e ) {
		const VObj::CCaughtException caught( e );
		const auto* const error = dynamic_cast<const CInterpreterError*>( e );
		outcome.End = error != nullptr ? COutcome::LanguageError : COutcome::Fault;
		outcome.Error = std::string( VObj::ToUtf8( error != nullptr ? error->Message() : e->GetMessageText() ) );
	}
}

COutcome CBench::RunElement( CProgramState& state, const CSlots& slots, const TRun& program )
{
	Reset();
	CVariablesStack& variables = state.Variables;
	CGraphemeStyleInfo style( Random( 4 )( 3 ) );
	variables.Push<PTD_P_CImageTools>( &character.Tools() );
	variables.Push<PTD_P_CGraphemeStyleInfo>( &style );

	// A pattern sets itself up before anything of it is built.
	std::optional<CGenerationScope> scope;
	if( slots.Subject != CompoundSearch ) {
		scope.emplace( *generator, compound );
	}
	std::unique_ptr<CHypothesisGenerator> search;
	const auto pushSearch = [&]<int N, class T>( std::integral_constant<int, N>, std::unique_ptr<T> newSearch ) {
		variables.Push<N>( newSearch.get() );
		search = std::move( newSearch );
	};
	CElementInstance& part = *instance->FirstChild();
	switch( slots.Subject ) {
		case SegmentFound:
			variables.Push<PTD_P_CSegmentHypothesis>( anything->Segment() );
			break;
		case ArcFound:
			variables.Push<PTD_P_CArcHypothesis>( anything->Arc() );
			break;
		case PointFound:
			variables.Push<PTD_P_CPointHypothesis>( anything->Point() );
			break;
		case AnythingFound:
			variables.Push<PTD_P_CHypothesis>( anything );
			break;
		case CompoundFound:
			variables.Push<PTD_P_CCalligraphCompoundHypothesis>( compound );
			break;
		case SegmentSearch:
			pushSearch( std::integral_constant<int, PTD_P_CSegmentGenerator>(),
				std::make_unique<CSegmentGenerator>( part ) );
			break;
		case ArcSearch:
			pushSearch( std::integral_constant<int, PTD_P_CArcGenerator>(), std::make_unique<CArcGenerator>( part ) );
			break;
		case PointSearch:
			pushSearch( std::integral_constant<int, PTD_P_CPointGenerator>(),
				std::make_unique<CPointGenerator>( part ) );
			break;
		default:
			pushSearch( std::integral_constant<int, PTD_P_CCalligraphCompoundGenerator>(),
				std::make_unique<CCalligraphCompoundGenerator>( *instance ) );
			break;
	}
	for( int slot = 3; slot < 6; slot++ ) {
		if( slot == slots.Compound ) {
			variables.Push<PTD_P_CCalligraphCompoundHypothesis>( compound );
		} else {
			variables.Push<PTD_P_CExtendableBase>( slotRecords[slot - 3] );
		}
	}

	COutcome outcome;
	CTypifiedObject<PTD_CQuality> quality;
	Run( outcome, [&] { program( quality ); } );
	outcome.Quality = quality.Value.Double();
	return outcome;
}

COutcome CBench::RunElementFunction( NativePatternFunction function, CSlots& slots )
{
	const auto call = [&]( const CSlots& tried ) {
		CProgramState state;
		return RunElement( state, tried, [&]( CTypifiedObjectBase& out ) { function( state, &out ); } );
	};
	if( knownFunction != function ) {
		knownVariables.clear();
		knownFunction = function;
	}
	COutcome outcome = call( slots );
	for( const int compoundSlot : { 0, 4, 5, 3 } ) {
		for( int subject = 0; subject < SubjectsCount && outcome.IsOfWrongType(); subject++ ) {
			const CSlots others{ static_cast<TSubject>( subject ), compoundSlot };
			outcome = call( others );
			if( !outcome.IsOfWrongType() ) {
				slots = others;
			}
		}
	}
	// A real compound in slot 3 has only the variables that are known: give it the place of the letter.
	static const std::string missing( VObj::ToUtf8( ERR_INTERPRETER_VARIABLE_HASNT_BEEN_INITIALIZED.Text() ) );
	if( slots.Compound == 3 && outcome.Error == missing && knownVariables.empty() ) {
		for( int i = 0; i < variablesCount; i++ ) {
			knownVariables[i] = CTypifiedObject<PTD_CImageRect>( character.Image().Rect() ).Clone();
		}
		outcome = call( slots );
	}
	return outcome;
}

COutcome CBench::RunDiffFunction( const TDiffFunction& function, int hypothesesCount, bool isForCheckmarks )
{
	Reset();
	CProgramState state;
	CVariablesStack& variables = state.Variables;
	CDiffFeatures pair( Variants[0], Variants[1], character.Tools().GetImagesHolder(), EmptyPatterns(), Checkmark.get(),
		false );
	variables.Push<PTD_P_CImageTools>( &character.Tools() );
	variables.Push<PTD_P_CDiffDecision>( &pair );
	variables.Push<PTD_P_CDiffFeatures>( &pair );
	if( isForCheckmarks ) {
		variables.Push<PTD_P_CCheckmarkRecognitionTools>( Checkmark.get() );
	}
	for( int i = 0; i < hypothesesCount; i++ ) {
		variables.Push<PTD_P_CCalligraphCompoundHypothesis>( candidates[i] );
	}
	if( !isForCheckmarks ) {
		variables.Push<PTD_P_CGraphemeStyleInfo>( &Styles[0] );
		variables.Push<PTD_P_CGraphemeStyleInfo>( &Styles[1] );
	}

	COutcome outcome;
	CTypifiedObject<PTD_FakeLogic> goesOn;
	Run( outcome, [&] { function( state, &goesOn ); } );
	outcome.GoesOn = outcome.End == COutcome::Ended && goesOn.Value;
	outcome.Decision = pair.Decision();
	outcome.Features.assign( pair.Features().begin(), pair.Features().end() );
	return outcome;
}

// Every variable of the compound hypotheses gets a value of the type of this box.
void CBench::FillVariables( CTypifiedObjectBase&& box )
{
	for( int i = 0; i < variablesCount; i++ ) {
		SetValue( box, Random( 5000 + i ) );
		knownVariables[i] = box.Clone();
	}
}

COutcome CBench::RunDiffFunction( const TDiffFunction& function, bool isForCheckmarks )
{
	static const std::string missing( VObj::ToUtf8( ERR_INTERPRETER_VARIABLE_HASNT_BEEN_INITIALIZED.Text() ) );
	const auto suits = []( const COutcome& outcome ) { return !outcome.IsOfWrongType() && outcome.Error != missing; };
	knownFunction = nullptr;
	COutcome outcome;
	for( int count = isForCheckmarks ? 0 : 1; count <= 4; count++ ) {
		knownVariables.clear();
		outcome = RunDiffFunction( function, count, isForCheckmarks );
		if( suits( outcome ) ) {
			break;
		}
		// What is missing may be no slot, but an arc that a hypothesis keeps in a variable.
		if( count > 1 && outcome.Error == missing ) {
			FillVariables( CTypifiedObject<PTD_P_CCalligraphArc>() );
			const COutcome withArcs = RunDiffFunction( function, count, isForCheckmarks );
			if( suits( withArcs ) ) {
				return withArcs;
			}
		}
	}
	return outcome;
}
