#include <StructCode/StructDiffSorter.h>
#include <Character/ImageTools.h>
#include <Patterns/DiffFeatures.h>
#include <Patterns/DiffLevel.h>
#include <StructCode/ProgramErrors.h>
#include <StructCode/StructPatternSet.h>

using VObj::Verify;

CStructDiffSorter::CStructDiffSorter( CRecResult& variants, const CStructPatternSet& patterns, CImageTools& tools,
	CAdditionalPatternsContainer& additional ) :
	variants( variants ), patterns( patterns ), tools( tools ), additional( additional ), count( variants.Size() )
{
}

void CStructDiffSorter::SortSafely()
{
	try {
		Sort();
	} catch( VObj::CException* e ) {
		DropProgramError( e );
	}
}

// An insertion sort from the end: each variant goes behind those that beat it one after the other.
void CStructDiffSorter::Sort()
{
	for( CRecVariant& variant : variants ) {
		variant.Work = 0;
	}
	for( int place = count - 2; place >= 0; place-- ) {
		int next = place + 1;
		int margin = 0;
		for( ; next < count; next++ ) {
			const int level = Compare( variants[place], variants[next] );
			if( level >= 0 ) {						// also when nothing tells
				variants[next].Work = level;
				break;
			}
			margin = -level;
		}
		if( next > place + 1 ) {
			std::rotate( variants.begin() + place, variants.begin() + place + 1, variants.begin() + next );
			variants[next - 1].Work = margin;
		}
	}
}

// Above 0 for the variant given first.
int CStructDiffSorter::Compare( CRecVariant& a, CRecVariant& b )
{
	if( !a.Has( CRecVariant::HasStructResult ) || !b.Has( CRecVariant::HasStructResult ) ) {
		return NoDiffLevel;
	}
	if( a.Grapheme < b.Grapheme ) {
		return CompareByDiffPatterns( a, b );
	}
	const int level = CompareByDiffPatterns( b, a );
	return level == NoDiffLevel ? level : -level;
}

int CStructDiffSorter::CompareByDiffPatterns( CRecVariant& first, CRecVariant& second )
{
	if( first.Has( CRecVariant::IsAccented ) || second.Has( CRecVariant::IsAccented )
		|| first.Grapheme == second.Grapheme )
	{
		return NoDiffLevel;
	}
	bool isDecided = false;
	const int level = CompareByStructure( first, second, isDecided );
	return isDecided ? level : CompareByDefault( first, second );
}

int CStructDiffSorter::CompareByStructure( CRecVariant& first, CRecVariant& second, bool& isDecided )
{
	if( !first.Has( CRecVariant::HasStructResult ) || !second.Has( CRecVariant::HasStructResult ) ) {
		return NoDiffLevel;
	}
	const auto idOf = []( const CRecVariant& variant, uint16_t part ) {
		return CPatternId{ static_cast<int16_t>( variant.Grapheme ), static_cast<int16_t>( part ) };
	};
	const CStructDiffPattern* const pattern = patterns.FindDiffPatternWithFallback(
		idOf( first, first.StructPattern ), idOf( second, second.StructPattern ) );
	if( pattern == nullptr ) {
		return NoDiffLevel;
	}
	const CSeparatingPlane* const plane =
		pattern->FindSeparatingPlane( idOf( first, first.Style ), idOf( second, second.Style ) );
	if( plane == nullptr || !plane->HasWeights() ) {
		return NoDiffLevel;
	}
	isDecided = true;
	CCheckmarkRecognitionTools* const checkmarkTools =
		patterns.Name() == PatternsSetNames::Checkmark ? tools.GetCheckmarkTools() : nullptr;
	CDiffFeatures features( first, second, tools.GetImagesHolder(), additional, checkmarkTools,
		patterns.Name() == PatternsSetNames::Handprinted );
	int confidence = 0;
	return plane->Compare( features, tools, confidence );
}

// It can only change the order that the qualities give.
int CStructDiffSorter::CompareByDefault( const CRecVariant& first, const CRecVariant& second )
{
	const CDefaultDiffPattern* const pattern = patterns.FindDefaultDiffPattern( first.Grapheme, second.Grapheme );
	if( pattern == nullptr ) {
		return NoDiffLevel;
	}
	const int level =
		pattern->Compare( CDefaultDiffPatternFeatures( first, second, tools.GetImagesHolder(), additional ) );
	const bool isNew = level == 0 || ( level > 0 ? first.Quality <= second.Quality : first.Quality >= second.Quality );
	return isNew ? level : NoDiffLevel;
}

void CStructDiffSorter::LimitQualitiesByDiffLevel()
{
	constexpr int levelsPerStep = 20;
	constexpr int maxStep = 4;

	Verify( count >= 1 && variants.Size() >= count );
	for( int i = 1; i < count; i++ ) {
		const int previous = variants[i - 1].Quality;
		int quality = variants[i].Quality;
		const int level = variants[i].Work;
		if( level == NoDiffLevel ) {
			if( quality > previous ) {
				quality = previous - maxStep;
			}
		} else {
			Verify( level >= 0 );
			quality = std::min( quality, previous - std::min( level / levelsPerStep, maxStep ) );
		}
		variants[i].Quality = static_cast<int16_t>( quality == previous ? quality - 1 : quality );
	}
	for( int i = count; i < variants.Size(); i++ ) {
		variants[i].Quality = std::min<int16_t>( variants[i].Quality, variants[i - 1].Quality - 1 );
	}
}
