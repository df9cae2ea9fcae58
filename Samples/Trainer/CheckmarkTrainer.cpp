/*
 * Draws made-up checkmark fields, learns raster, contour and vector patterns from them, and then
 * learns for each pair of graphemes that must be told apart a linear decision over the confidences
 * that those patterns give. The patterns are written and loaded again before any pair is trained,
 * because the program of a pair asks them for its features. Each program and its planes go into
 * two lists in the same order, which become the .spt and the .str file. A single random generator
 * runs through it all, so the fields for the decisions are drawn after those for the patterns and
 * differ from them.
 */
#include "CheckmarkTrainer.h"
#include "Files.h"
#include "LinearDecision.h"
#include "PatternTrainer.h"
#include <Character/ImageTools.h>
#include <Character/ImagesAndFeaturesHolder.h>
#include <Checkmarks/CheckmarkRecognitionTools.h>
#include <Checkmarks/CheckmarkRecognizer.h>
#include <DataMaking/CheckmarkFields.h>
#include <DataMaking/Programs.h>
#include <DataMaking/StructFiles.h>
#include <Graphemes/CommonGraphemeCodes.h>
#include <Patterns/ContourPatterns.h>
#include <Patterns/DiffFeatures.h>
#include <Patterns/RasterPatterns.h>
#include <Patterns/VectorPatterns.h>
#include <algorithm>

namespace {

using namespace CommonGraphemeCodes;
using enum TFieldContent;

// What is drawn, and the grapheme that its patterns are learned for.
struct CClass {
	TCheckmarkKind Kind;
	TFieldContent Content;
	GraphemeCode Code;
};
// A plain mark has no entry for Nothing, as it has no frame that could be empty; PairsInOrder
// leaves out the same case.
constexpr CClass classes[] = {
	{ MarkInBox, Nothing, Frame }, { MarkInBox, TFieldContent::Check, CheckFramed },
	{ MarkInBox, TFieldContent::Cross, CrossFramed }, { MarkInBox, TFieldContent::Dirt, DirtFramed },
	{ PlainMark, TFieldContent::Check, CommonGraphemeCodes::Check },
	{ PlainMark, TFieldContent::Cross, CommonGraphemeCodes::Cross }, { PlainMark, TFieldContent::Dirt, CommonGraphemeCodes::Dirt },
	{ MarkInCircle, Nothing, Circle }, { MarkInCircle, TFieldContent::Check, CheckCircle },
	{ MarkInCircle, TFieldContent::Cross, CrossCircle }, { MarkInCircle, Fill, FillCircle },
	{ MarkInCircle, TFieldContent::Dirt, DirtCircle },
};

// A field as the recogniser sees it: without its margins.
class CFieldExample {
public:
	// Three constructors work in a chain: this one draws the field, the next one trims it, and the
	// last one fills the members from the trimmed area.
	CFieldExample( const CClass& fieldClass, std::mt19937& random ) : CFieldExample( fieldClass,
		DrawCheckmarkField( fieldClass.Kind, fieldClass.Content, random ) ) {}

	// Refers to an entry of the constant table above, which outlives every example.
	const CClass& Class;
	// Must stay before Holder, which is constructed from it.
	CImageWithMetrics Image;
	CImagesAndFeaturesHolder Holder;

private:
	// Image comes first because Frame is found in it, before the margins go.
	struct CArea {
		CRLEImage Image;
		VObj::CRect Frame;

		explicit CArea( CRLEImage field ) : Image( std::move( field ) ), Frame( FindCheckmarkFieldArea( Image ) )
		{
			int top;
			int left;
			Image.TrimToBlack( top, left );
			// The frame was measured with the margins, so it moves along with the ink: if 3 rows
			// and 5 columns are cut off, a frame with its top at 10 and its left side at 12 gets 7
			// and 7.
			Frame.Offset( -left, -top );
		}
	};

	CFieldExample( const CClass& fieldClass, const CArea& area ) :
		Class( fieldClass ), Image( MakeImage( area ) ), Holder( Image, area.Frame ) {}
	CFieldExample( const CClass& fieldClass, CRLEImage field ) : CFieldExample( fieldClass, CArea( std::move( field ) ) ) {}

	static CImageWithMetrics MakeImage( const CArea& area )
	{
		// The bottom and the height are those of the frame, whereas the rectangle spans the whole
		// trimmed image.
		CImageWithMetrics image( area.Image, area.Frame.bottom, area.Frame.Height(),
			{ 0, 0, area.Image->Width(), area.Image->Height() } );
		image.CalculateMetrics( NoNoise );
		return image;
	}
};
using CFieldExamples = std::vector<std::unique_ptr<CFieldExample>>;

// The same number from each of the 12 classes, so 200 of each make 2400 fields. They are held by
// pointers and keep their addresses while the vector grows.
CFieldExamples DrawExamples( int countOfClass, std::mt19937& random )
{
	CFieldExamples examples;
	for( const CClass& fieldClass : classes ) {
		for( int i = 0; i < countOfClass; i++ ) {
			examples.push_back( std::make_unique<CFieldExample>( fieldClass, random ) );
		}
	}
	return examples;
}

// Describes a field by how sure the patterns are of the two sides: of the mark, and of what else it may be.
CCode MakeProgram( bool isAgainstDirt )
{
	using namespace Code;
	enum { DiffFeatures = 2, Tools, Answer };			// places of the arguments, and the first free one
	enum { FeatureOperator = 1051, DefaultAnswer = 1541 };
	constexpr int emptyConfidences = 1195;				// by raster, vector and contour
	constexpr int markConfidences = 1198;
	constexpr int dirtConfidences = 1201;

	const auto addFeature = []( int confidence ) {
		return SetVariable( Answer, Operator( FeatureOperator, { Variable<PTD_P_CDiffFeatures>( DiffFeatures ),
			Operator( confidence, { Variable<PTD_P_CCheckmarkRecognitionTools>( Tools ) } ) } ) );
	};
	// Three confidences of the mark come first, then three of the other side: 1201 to 1203 against
	// dirt, otherwise 1195 to 1197. The weights of the planes follow this order, so a change here
	// needs new planes.
	const int other = isAgainstDirt ? dirtConfidences : emptyConfidences;
	return Block( Operator( DefaultAnswer, {} ), { addFeature( markConfidences ), addFeature( markConfidences + 1 ),
		addFeature( markConfidences + 2 ), addFeature( other ), addFeature( other + 1 ), addFeature( other + 2 ) } );
}

// The pairs that the recogniser compares, each with the mark that stands for all marks.
struct CPair {
	TCheckmarkKind Kind;
	GraphemeCode Mark;
	GraphemeCode Other;
	bool IsAgainstDirt;

	// The smaller code is the first one, whichever side it stands for. With a mark of code 40 and
	// another grapheme of code 25, First is 25 and the mark is Second.
	CPatternId First() const { return { static_cast<int16_t>( std::min( Mark, Other ) ) }; }
	CPatternId Second() const { return { static_cast<int16_t>( std::max( Mark, Other ) ) }; }
};

// Five pairs: each of the three kinds against dirt, and those with a frame against the empty frame
// too. Both files take over the sorted order.
std::vector<CPair> PairsInOrder()
{
	std::vector<CPair> pairs;
	for( const TCheckmarkKind kind : { MarkInBox, PlainMark, MarkInCircle } ) {
		pairs.push_back( { kind, GetCheckmarkCrossGrapheme( kind ), GetCheckmarkDirtGrapheme( kind ), true } );
		if( kind != PlainMark ) {
			pairs.push_back( { kind, GetCheckmarkCrossGrapheme( kind ), GetCheckmarkEmptyFrameGrapheme( kind ), false } );
		}
	}
	std::sort( pairs.begin(), pairs.end(), []( const CPair& a, const CPair& b )
		{ return ArePatternIdPairsAscending( a.First(), a.Second(), b.First(), b.Second() ); } );
	return pairs;
}

// Runs the program of the pair on one field, just as it will be stored, and takes the features
// that it has added as the point.
CTrainingPoint Describe( CFieldExample& example, const CPair& pair, const CStructDiffPatternCode& program,
	CAdditionalPatternsContainer& patterns )
{
	CImageTools tools( example.Holder );
	CCheckmarkRecognitionTools checkmarkTools( tools, patterns, pair.Kind );
	tools.SetCheckmarkTools( &checkmarkTools );
	// The mode has to be set before the program runs and asks for confidences.
	if( pair.IsAgainstDirt ) {
		checkmarkTools.SetDirtMode();
	}
	CRecVariant first;
	CRecVariant second;
	first.Grapheme = pair.First().Code;
	second.Grapheme = pair.Second().Code;
	CDiffFeatures features( first, second, example.Holder, patterns, &checkmarkTools, false );
	program.Run( features, tools, nullptr, nullptr );
	CTrainingPoint point;
	for( const int32_t feature : features.Features() ) {
		// Brings the integers to about the size of one: 512 becomes 0.5.
		point.push_back( static_cast<float>( feature ) / 1024 );
	}
	return point;
}

// Sure, that is with a confidence above 1024, are the decisions that are right in 19 of 20 cases.
CStructPatternSetFile::CPlane MakePlane( const CLinearDecision& decision )
{
	// The planes hold integers, so weights are kept in thousandths: 0.0421 becomes 42.
	constexpr float unit = 1000;
	// Read as log odds, 3 is a probability of 1 / ( 1 + exp( -3 ) ), about 0.953.
	constexpr float sureValue = 3;
	CStructPatternSetFile::CPlane plane;
	for( const float weight : decision.Weights ) {
		plane.Weights.push_back( static_cast<int32_t>( std::lround( unit * weight ) ) );
	}
	plane.FreeTerm = static_cast<int32_t>( std::lround( unit * decision.FreeTerm ) );
	plane.VerdictDivisor = 16384;
	// 3 * 1000 * 1024 = 3072000, which fits well into 32 bits. The 1024 is the one that Describe
	// divides the features by.
	plane.PositiveScale = static_cast<int32_t>( sureValue * unit * 1024 );
	plane.NegativeScale = -plane.PositiveScale;
	return plane;
}

CStructPatternSetFile::CDiffPattern TrainPair( const CPair& pair, const CStructDiffPatternCode& program, const CFieldExamples& examples,
	CAdditionalPatternsContainer& patterns )
{
	constexpr double caution = 0.1;
	std::vector<CTrainingPoint> points;
	std::vector<bool> areFirst;
	for( const auto& example : examples ) {
		const TFieldContent content = example->Class.Content;
		// Empty fields have no part in the decision between marks and dirt.
		if( example->Class.Kind != pair.Kind || ( pair.IsAgainstDirt && content == Nothing ) ) {
			continue;
		}
		// Against an empty frame dirt counts as a mark, since the field isn't empty. For circles
		// that makes 800 of 1000 fields; against dirt it is 600 of 800.
		const bool isMark = pair.IsAgainstDirt ? content != TFieldContent::Dirt : content != Nothing;
		points.push_back( Describe( *example, pair, program, patterns ) );
		// A positive decision speaks for First. If the mark has the larger code, its fields are
		// therefore false here and those of the other side true.
		areFirst.push_back( isMark == ( pair.Mark < pair.Other ) );
	}
	const CLinearDecision decision = LearnLinearDecision( points, areFirst, caution );
	// Counted over the points that the decision was learned from, so it shows how well it fits
	// them.
	size_t rightCount = 0;
	for( size_t i = 0; i < points.size(); i++ ) {
		rightCount += ( decision.Decide( points[i] ) > 0 ) == areFirst[i];
	}
	std::printf( "%s and %s: %zu of %zu fields are told apart.\n", GraphemeNameTable[pair.Mark],
		GraphemeNameTable[pair.Other], rightCount, points.size() );
	// The structures have no patterns of their own, so the second stage decides as the first one.
	return { pair.First(), pair.Second(), { MakePlane( decision ), MakePlane( decision ) } };
}

} // namespace

void TrainCheckmarks( const std::string& files )
{
	constexpr int patternsOfGrapheme = 6;
	constexpr int examplesOfClass = 200;
	// Has its default seed, so each run draws the same sequence.
	std::mt19937 random;
	std::vector<CPatternTrainer::CExample> learned;
	for( const auto& example : DrawExamples( examplesOfClass, random ) ) {
		learned.emplace_back( example->Class.Code, example->Holder, true );
	}
	const CPatternTrainer trainer( std::move( learned ), patternsOfGrapheme, true );
	WriteFile( files + ".pts", trainer.MakeRasterPatterns().Store() );
	WriteFile( files + ".ptc", trainer.MakeContourPatterns().Store() );
	WriteFile( files + ".ptv", trainer.MakeVectorPatterns().Store() );

	CRasterPatterns raster;
	CContourPatterns contour;
	CVectorPatterns vector( PatternsSetNames::Checkmark );
	raster.Load( VObj::ToUnicode( files + ".pts" ), nullptr );
	contour.Load( VObj::ToUnicode( files + ".ptc" ), nullptr );
	vector.Load( VObj::ToUnicode( files + ".ptv" ), nullptr );
	CAdditionalPatternsContainer patterns;
	// These are bare pointers: the three sets have to live as long as the container is used.
	patterns.Raster = &raster;
	patterns.Contour = &contour;
	patterns.Vector = &vector;

	const CStructCode owner( PatternsSetNames::Checkmark, nullptr );
	const CFieldExamples examples = DrawExamples( examplesOfClass, random );
	CStructCodeFile code;
	CStructPatternSetFile set;
	for( const CPair& pair : PairsInOrder() ) {
		auto program = std::make_unique<CStructDiffPatternCode>( owner );
		program->First = pair.First();
		program->Second = pair.Second();
		program->Program.Expression = MakeProgram( pair.IsAgainstDirt ).Compile();
		// TrainPair runs the program, so it must be compiled by now, and may be moved away only
		// afterwards.
		set.DiffPatterns.push_back( TrainPair( pair, *program, examples, patterns ) );
		code.DiffPatternCodes.push_back( std::move( program ) );
	}
	WriteFile( files + ".spt", code.Store() );
	WriteFile( files + ".str", set.Store() );
}
