#include "PairDecisions.h"
#include "Files.h"
#include "Lessons.h"
#include "LinearDecision.h"
#include <Character/ImageTools.h>
#include <DataMaking/Programs.h>
#include <Patterns/DiffFeatures.h>
#include <StructCode/ProgramErrors.h>
#include <StructCode/RecognizerPatternsManager.h>
#include <StructCode/StructCharRecognizer.h>
#include <algorithm>
#include <cmath>
#include <map>

namespace {

// Of module C, for pairs that are often confused. Ascending by the codes, the lower one first.
constexpr struct {
	const char* First;
	const char* Second;
	int Entry;
} pairPrograms[] = {
	{ "2", "Z", 5445 }, { "4", "Y", 5599 }, { "5", "J", 5690 }, { "5", "S", 5692 }, { "6", "C", 5755 }, { "6", "G", 5757 },
	{ "7", "T", 5840 }, { "8", "B", 5907 }, { "8", "P", 5911 }, { "9", "Q", 6007 }, { "B", "D", 6181 }, { "D", "O", 6315 },
	{ "F", "P", 6421 }, { "G", "Q", 6446 }, { "H", "M", 6488 }, { "J", "T", 6585 }, { "K", "X", 6637 }, { "N", "W", 6792 },
	{ "O", "Q", 6820 }, { "U", "V", 7125 }, { "V", "Y", 7153 },
};

CPatternId WholeGrapheme( GraphemeCode code ) { return { static_cast<int16_t>( code ) }; }

// Two variants of a character, one behind the other, of which one is right.
struct CContest {
	static constexpr int MaxFeatureCount = 64;

	GraphemeCode First;				// the lower code
	GraphemeCode Second;
	int SampleNumber;
	bool IsFirstRight;
	bool IsBetterRight;				// by the qualities
	bool IsForTheLead;				// between the best variant and the next one
	CDiffFeatures::TDecision Decision;
	int FeatureCount;				// those that all pairs have, and then what the program tells, unless it has decided
	int32_t Features[MaxFeatureCount];
};

// False if there is nothing to decide by.
bool DescribeContest( CRecVariant& first, CRecVariant& second, CImageTools& tools, CContest& contest )
{
	CStructPatternsSelection& patterns = CRecognizerPatternsManager::Current().StructuralPatterns();
	const CStructDiffPatternCode* const program =
		patterns.Set().Code().FindDiffPatternCode( WholeGrapheme( first.Grapheme ), WholeGrapheme( second.Grapheme ) );
	CDiffFeatures features( first, second, tools.GetImagesHolder(), patterns.Additional(), nullptr, true );
	if( program != nullptr ) {
		CGraphemeStyleInfo styles[2];
		try {
			program->Run( features, tools, &styles[0], &styles[1] );
		} catch( VObj::CException* e ) {
			DropProgramError( e );
			return false;
		}
	}
	contest.First = first.Grapheme;
	contest.Second = second.Grapheme;
	contest.Decision = features.Decision();
	contest.FeatureCount = features.Features().Size();
	VObj::Verify( contest.FeatureCount <= CContest::MaxFeatureCount );
	std::ranges::copy( features.Features(), contest.Features );
	return contest.FeatureCount > 0;
}

void FindContests( const CLesson& lesson, const GraphemeSet& graphemes, int sampleNumber, std::vector<CContest>& contests )
{
	CLoneCharacter character( lesson.Image, lesson.BaseLine, lesson.SmallLetters );
	CRecResult variants;
	CStructCharRecognizer recognizer( 0, CRecognizerPatternsManager::Current().StructuralPatterns(), nullptr,
		{ graphemes, {}, {} }, character.Holder, variants, 0, { .KnowsBaseLine = true, .UseDiffLevel = false } );
	recognizer.Recognize();
	CImageTools tools( character.Holder );
	for( int i = 1; i < variants.Size(); i++ ) {
		CRecVariant& better = variants[i - 1];
		CRecVariant& worse = variants[i];
		const bool isBetterRight = better.Grapheme == lesson.Code;
		if( ( !isBetterRight && worse.Grapheme != lesson.Code ) || !better.Has( CRecVariant::HasStructResult )
			|| !worse.Has( CRecVariant::HasStructResult ) )
		{
			continue;
		}
		const bool isBetterFirst = better.Grapheme < worse.Grapheme;
		CContest contest{};
		contest.SampleNumber = sampleNumber;
		contest.IsFirstRight = isBetterRight == isBetterFirst;
		contest.IsBetterRight = isBetterRight;
		contest.IsForTheLead = i == 1;
		if( DescribeContest( isBetterFirst ? better : worse, isBetterFirst ? worse : better, tools, contest ) ) {
			contests.push_back( contest );
		}
	}
}

// In a field that can hold digits and capitals. The patterns have learned these characters. New ones are confused more often,
// and so are these as long as the set doesn't say what the qualities of structures are worth.
std::vector<CContest> CollectContests( const std::vector<CSample>& samples )
{
	constexpr int taskCount = 256;
	constexpr int roundCount = 6;
	const CFieldSession session( MakeCharacterParams( DigitCharacters + CapitalCharacters ) );
	return CollectFromProcesses<CContest>( taskCount, [&]( int task ) {
		std::mt19937 choice;						// the same for all tasks
		std::mt19937 random( task );
		std::vector<CContest> contests;
		for( int round = 0; round < roundCount; round++ ) {
			const CSampleList chosen = TakeRound( samples, choice );
			for( size_t i = task; i < chosen.size(); i += taskCount ) {
				const CDistortion distortion = round == 0 ? CDistortion() : CDistortion::MakeRandom( random );
				if( CLesson lesson = MakeCopy( *chosen[i], distortion, random ); lesson.Image ) {
					// Beside others, a character isn't always as high by the small letters as it is by itself.
					lesson.SmallLetters = std::lround( lesson.SmallLetters * std::uniform_real_distribution( 0.8, 1.3 )( random ) );
					FindContests( lesson, session.Graphemes(), static_cast<int>( chosen[i] - samples.data() ), contests );
				}
			}
		}
		return contests;
	} );
}

// Of one pair.
using CContests = std::vector<const CContest*>;

// Contests for the lead that are decided otherwise than by the qualities.
struct CChanges {
	int ForBetter = 0;
	int ForWorse = 0;

	int Gain() const { return ForBetter - ForWorse; }
};

// A way to decide a pair, learned from contests: with what the pair's program tells, or without.
class CPairDecision {
public:
	CPairDecision( const CContests&, bool usesProgram );

	// By decisions of which each has learned the contests of other characters.
	static CChanges Try( const CContests&, bool usesProgram );

	CDefaultDiffPattern MakeRule() const;
	CStructPatternSetFile::CPlane MakePlane() const;

private:
	const bool usesProgram;
	CTrainingPoint neutral;					// what stands for features that are undefined
	CLinearDecision decision;

	bool IsOpen( const CContest& contest ) const { return !usesProgram || contest.Decision == CDiffFeatures::NoDecision; }
	bool PrefersFirst( const CContest& ) const;
	CTrainingPoint PointOf( const CContest& ) const;
};
constexpr int featureUnit = 1024;

// By how many levels a variant is preferred that is e times likelier. So many make it better by one step of quality.
constexpr double levelOfDecision = 20;

CPairDecision::CPairDecision( const CContests& contests, bool usesProgram ) : usesProgram( usesProgram )
{
	constexpr double caution = 3;
	CContests open;
	std::ranges::copy_if( contests, std::back_inserter( open ), [this]( const CContest* contest ) { return IsOpen( *contest ); } );
	const int size = usesProgram && !open.empty() ? open.front()->FeatureCount : CDefaultDiffPatternFeatures::Count;
	for( int i = 0; i < size; i++ ) {
		double sum = 0;
		int count = 0;
		for( const CContest* const contest : open ) {
			if( contest->Features[i] != CDiffFeatures::UndefinedFeature ) {
				sum += contest->Features[i];
				count++;
			}
		}
		neutral.push_back( static_cast<float>( sum / featureUnit / std::max( count, 1 ) ) );
	}
	std::vector<CTrainingPoint> points;
	std::vector<bool> areFirst;
	for( const CContest* const contest : open ) {
		points.push_back( PointOf( *contest ) );
		areFirst.push_back( contest->IsFirstRight );
	}
	decision = LearnLinearDecision( points, areFirst, caution );
}

CTrainingPoint CPairDecision::PointOf( const CContest& contest ) const
{
	CTrainingPoint point = neutral;
	for( size_t i = 0; i < point.size(); i++ ) {
		if( contest.Features[i] != CDiffFeatures::UndefinedFeature ) {
			point[i] = static_cast<float>( contest.Features[i] ) / featureUnit;
		}
	}
	return point;
}

bool CPairDecision::PrefersFirst( const CContest& contest ) const
{
	return IsOpen( contest ) ? decision.Decide( PointOf( contest ) ) > 0 : contest.Decision == CDiffFeatures::FirstPreferred;
}

CChanges CPairDecision::Try( const CContests& contests, bool usesProgram )
{
	constexpr int partCount = 5;
	CChanges changes;
	for( int part = 0; part < partCount; part++ ) {
		const auto isInPart = [=]( const CContest* contest ) { return contest->SampleNumber % partCount == part; };
		CContests learned;
		std::ranges::remove_copy_if( contests, std::back_inserter( learned ), isInPart );
		const CPairDecision decision( learned, usesProgram );
		for( const CContest* const contest : contests ) {
			if( isInPart( contest ) && contest->IsForTheLead ) {
				const bool isRight = decision.PrefersFirst( *contest ) == contest->IsFirstRight;
				changes.ForBetter += isRight && !contest->IsBetterRight;
				changes.ForWorse += !isRight && contest->IsBetterRight;
			}
		}
	}
	return changes;
}

CDefaultDiffPattern CPairDecision::MakeRule() const
{
	CDefaultDiffPattern rule;
	const double unit = levelOfDecision * rule.GetDivisor() / rule.GetScale();
	for( int i = 0; i < rule.GetFeaturesCount(); i++ ) {
		rule.SetWeight( i, unit * decision.Weights[i] );
	}
	rule.SetFreeTerm( unit * decision.FreeTerm );
	return rule;
}

CStructPatternSetFile::CPlane CPairDecision::MakePlane() const
{
	constexpr double unit = 1e6;
	CStructPatternSetFile::CPlane plane;
	for( const float weight : decision.Weights ) {
		plane.Weights.push_back( static_cast<int32_t>( std::lround( unit * weight ) ) );
	}
	plane.NeutralValues.emplace( neutral.begin(), neutral.end() );
	plane.FreeTerm = static_cast<int32_t>( std::lround( unit * decision.FreeTerm ) );
	// The level of a plane is its sum times 1024, by the divisor and the root of the number of features.
	const double featureCount = static_cast<double>( neutral.size() );
	plane.VerdictDivisor = static_cast<int32_t>( std::lround( unit * 1024 / levelOfDecision / std::sqrt( featureCount ) ) );
	return plane;
}

// Whether there are enough of either outcome to learn from.
bool AreEnough( const CContests& contests, bool useProgram )
{
	constexpr int leastCount = 50;
	int counts[2] = {};
	for( const CContest* const contest : contests ) {
		const bool isDescribed =
			contest->Decision == CDiffFeatures::NoDecision && contest->FeatureCount > CDefaultDiffPatternFeatures::Count;
		counts[contest->IsFirstRight] += isDescribed || !useProgram;
	}
	return std::min( counts[0], counts[1] ) >= leastCount;
}

void LearnPair( CPatternId first, CPatternId second, const CContests& contests, CStructPatternSetFile& set )
{
	// A rule has nothing but what the patterns say, and that is surer of characters that they have learned than of new ones. So
	// a program that gains a bit less here gains more in the end.
	constexpr double enoughForProgram = 0.7;
	const auto tryDecision = [&contests]( bool useProgram )
		{ return AreEnough( contests, useProgram ) ? CPairDecision::Try( contests, useProgram ) : CChanges(); };
	const CChanges byProgram = tryDecision( true );
	const CChanges byRule = tryDecision( false );
	const bool usesProgram = byProgram.Gain() > 0 && byProgram.Gain() >= enoughForProgram * byRule.Gain();
	const CChanges& changes = usesProgram ? byProgram : byRule;
	if( changes.Gain() <= 0 ) {
		return;
	}
	std::printf( "%s and %s, by %s: %d for the better, %d for the worse\n", GraphemeNameTable[first.Code],
		GraphemeNameTable[second.Code], usesProgram ? "their program" : "a rule", changes.ForBetter, changes.ForWorse );
	const CPairDecision decision( contests, usesProgram );
	if( usesProgram ) {
		set.DiffPatterns.push_back( { first, second, { decision.MakePlane() } } );
		return;
	}
	CDefaultDiffPattern& rule = set.DefaultDiffPatterns.emplace_back( decision.MakeRule() );
	rule.FirstCode = first.Code;
	rule.SecondCode = second.Code;
}

} // namespace

void AddPairPrograms( CStructCodeFile& code )
{
	for( const auto& pair : pairPrograms ) {
		code.AddDiffProgram( WholeGrapheme( FindGraphemeCode( pair.First ) ), WholeGrapheme( FindGraphemeCode( pair.Second ) ),
			Code::Native<PTD_FakeLogic>( pair.Entry ).Compile() );
	}
}

void LearnPairDecisions( const CMaterial& material, CStructCodeFile& code, CStructPatternSetFile& set )
{
	const std::vector<CContest> contests = CollectContests( material.Samples );
	Report( std::to_string( contests.size() ) + " contests" );
	std::map<std::pair<GraphemeCode, GraphemeCode>, CContests> pairs;
	for( const CContest& contest : contests ) {
		pairs[{ contest.First, contest.Second }].push_back( &contest );
	}
	for( const auto& [pair, ofPair] : pairs ) {
		LearnPair( WholeGrapheme( pair.first ), WholeGrapheme( pair.second ), ofPair, set );
	}
	std::erase_if( code.DiffPatternCodes, [&set]( const auto& program ) {
		return std::ranges::none_of( set.DiffPatterns, [&program]( const CStructPatternSetFile::CDiffPattern& pattern )
			{ return pattern.First == program->First && pattern.Second == program->Second; } );
	} );
}
