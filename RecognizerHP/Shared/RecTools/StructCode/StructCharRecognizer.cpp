/*
 * Improves the variant list of one character with structural results. The combined patterns fill
 * the list first; then structure is run on the leading variants, or on all requested graphemes
 * instead, and its confidence is worked into the qualities. Accented letters and substitutes join
 * before the list is cut and put in order by difference patterns, and the decision on erasure
 * comes last because it looks at the final first variant. The steps share the variant list, and
 * the structural results it points to belong to the first-level recogniser, which is made at first
 * need.
 */
#include <StructCode/StructCharRecognizer.h>
#include <Calligraph/CalligraphCompoundHypothesis.h>
#include <Character/HandprintedGeometryInfo.h>
#include <Character/ImageTools.h>
#include <Checkmarks/AccentFinder.h>
#include <Core/TaskOptions.h>
#include <Graphemes/CommonGraphemeCodes.h>
#include <Graphemes/SubstitutionTable.h>
#include <Patterns/CombinePatterns.h>
#include <Patterns/Confidence.h>
#include <Patterns/DiffFeatures.h>
#include <Patterns/ErrorPatterns.h>
#include <Patterns/RasterPatterns.h>
#include <Patterns/VectorPatterns.h>
#include <StructCode/ProgramErrors.h>
#include <StructCode/StructDiffSorter.h>
#include <cmath>

using VObj::Verify;

namespace {

constexpr int minQuality = -10;				// of a variant that is worth keeping

CPatternId WholeGrapheme( int code ) { return { static_cast<int16_t>( code ) }; }

CPatternId StyleOf( const CRecVariant& variant )
{
	return { static_cast<int16_t>( variant.Grapheme ), static_cast<int16_t>( variant.Style ) };
}

// Each coordinate is 16 bits wide in a variant; whatever is not defined stays so.
int16_t PlacedCoordinate( int value, int origin )
{
	// The lower limit of the clamp keeps a defined value from turning into INT16_MIN: with origin
	// -32000 and value -1000 the sum -33000 becomes -32767.
	const bool isDefined = value > INT16_MIN && value < INT16_MAX;
	return isDefined ? static_cast<int16_t>( std::clamp( origin + value, INT16_MIN + 1, INT16_MAX ) )
		: CRecVariant::UndefinedCoordinate;
}

} // namespace

CStructCharRecognizer::CStructCharRecognizer( int language, CStructPatternsSelection& patterns,
	const CErrorPatterns* errorPatterns, const CGraphemes& graphemes, CImagesAndFeaturesHolder& holder,
	CRecResult& variants, int origin, const CStructRecognizerOptions& options ) :
	language( language ), patterns( patterns ), errorPatterns( errorPatterns ), graphemes( graphemes ),
	holder( holder ), variants( variants ), origin( origin ), options( options )
{
	// The member is a copy, so the caller's request is unchanged. Dirt isn't tried like a letter
	// here; DecideOnErasure puts it in front when the character looks like one.
	this->graphemes.Requested.Remove( CommonGraphemeCodes::Dirt );
}

CStructCharRecognizer::~CStructCharRecognizer()
{
	// The list outlives this object, but the results go with the first-level recogniser, so the
	// pointers would dangle.
	for( CRecVariant& variant : variants ) {
		variant.StructResult = nullptr;
	}
}

CImageTools& CStructCharRecognizer::ImageTools()
{
	if( tools == nullptr ) {
		tools = std::make_unique<CImageTools>( holder );
	}
	return *tools;
}

CFirstLevelStructRecognizer& CStructCharRecognizer::FirstLevelRecognizer()
{
	if( firstLevel == nullptr ) {
		firstLevel = std::make_unique<CFirstLevelStructRecognizer>( patterns, ImageTools(), language );
	}
	return *firstLevel;
}

void CStructCharRecognizer::Recognize( bool isStructureOnly )
{
	if( !isStructureOnly ) {
		RecognizeByPatterns();
	}
	RecognizeByStructure( isStructureOnly );
}

void CStructCharRecognizer::RecognizeByPatterns()
{
	// In this mode TryAllGraphemes adds a variant of its own for each grapheme that matches, so
	// the list isn't filled here.
	if( options.UseAllStructPatterns ) {
		return;
	}
	const CCombinePatterns* const combined = patterns.Additional().Combine;
	Verify( combined != nullptr );
	combined->Recognize( holder, variants, graphemes.Requested );
	combined->MergeVariants( variants, holder );
	MarkOrder();
}

void CStructCharRecognizer::RecognizeByStructure( bool isStructureOnly )
{
	constexpr int normalRunLimit = 8;
	constexpr int fastRunLimit = 2;

	if( isStructureOnly || options.UseAllStructPatterns ) {
		TryAllGraphemes();
	} else if( !variants.empty() ) {
		// A confirmed first variant saves both the structural runs and the sorting by differences
		// further down.
		isFirstConfirmed = FindConfirmedFirst();
		if( !isFirstConfirmed ) {
			const int runLimit = options.UseFastMode ? fastRunLimit : normalRunLimit;
			TryVariants( runLimit, CountPromising( runLimit ) );
		}
	}
	AddAccented();
	variants.MergeAndCut();
	if( options.UseSubstitutions ) {
		AddSubstitutions();
	}
	variants.MergeAndCut( minQuality );
	// The list is shortened before DecideByDifferences, which computes distances for each variant
	// that is left.
	if( variants.Size() > MaxVariants ) {
		variants.resize( MaxVariants );
	}
	if( !isFirstConfirmed ) {
		DecideByDifferences();
	}
	// The decision by differences may have changed qualities since the last cut. Everything from
	// the first variant below the minimum on is dropped.
	const auto end = std::find_if( variants.begin(), variants.end(),
		[]( const CRecVariant& variant ) { return variant.Quality < minQuality; } );
	variants.resize( end - variants.begin() );
	PlaceStructRects();
	MarkOrder();
	if( options.UseErasure && errorPatterns != nullptr ) {
		DecideOnErasure();
	}
}

// Both recognisers of the first level prefer the first variant, and so does the program for the two. That program needs
// structural results, which the variants of the patterns don't have yet: none of those is ever confirmed.
bool CStructCharRecognizer::FindConfirmedFirst()
{
	constexpr int goodQuality = 50;
	if( !options.UseDiffLevel || !options.UseIdeal || variants.Size() < 2 ) {
		return false;
	}
	CRecVariant& first = variants[0];
	CRecVariant& second = variants[1];
	// A smaller weight means a closer match. One weight in favour of the second variant is enough
	// to leave the first unconfirmed.
	const bool isCloser =
		( second.Has( CRecVariant::HasRasterWeight ) && second.RasterWeight < first.RasterWeight )
		|| ( second.Has( CRecVariant::HasVectorWeight ) && second.VectorWeight < first.VectorWeight );
	if( first.Quality < goodQuality || !first.Has( CRecVariant::HasRasterWeight )
		|| !first.Has( CRecVariant::HasVectorWeight ) || isCloser )
	{
		return false;
	}
	patterns.Additional().Vector->CalculateDistance( second, holder );
	patterns.Additional().Raster->CalculateDistance( second, holder );
	if( !first.Has( CRecVariant::HasStructResult ) || !second.Has( CRecVariant::HasStructResult ) ) {
		return false;
	}
	CStructDiffSorter sorter( variants, patterns.Set(), ImageTools(), patterns.Additional() );
	// Difference patterns take the lower grapheme code first, and a positive level speaks for the
	// first argument. The sign is therefore read the other way round when the first variant has
	// the higher code. A level of 0 still confirms it.
	const bool isFirstLower = first.Grapheme < second.Grapheme;
	const int level =
		isFirstLower ? sorter.CompareByDiffPatterns( first, second ) : sorter.CompareByDiffPatterns( second, first );
	return level != NoDiffLevel && ( isFirstLower ? level >= 0 : level <= 0 );
}

// The variants worth a structural run: close to the first one, and not bad by all recognisers. At least three get a
// chance.
int CStructCharRecognizer::CountPromising( int runLimit ) const
{
	constexpr int maxQualityDifference = 32;
	constexpr int badWeight = 252;
	constexpr int worstWeight = 255;
	constexpr int minCount = 3;

	const auto isHopeless = [&]( const CRecVariant& variant ) {
		constexpr uint16_t allWeights =
			CRecVariant::HasRasterWeight | CRecVariant::HasVectorWeight | CRecVariant::HasContourWeight;
		const bool isBadByAll = ( variant.Flags & allWeights ) == allWeights
			&& std::min( { variant.RasterWeight, variant.VectorWeight, variant.ContourWeight } ) >= badWeight;
		return variant.Quality < variants[0].Quality - maxQualityDifference || isBadByAll
			|| ( variant.Has( CRecVariant::HasCombinedWeight ) && variant.CombinedWeight == worstWeight );
	};
	const auto end = std::find_if( variants.begin(), variants.end(), isHopeless );
	const int count = static_cast<int>( end - variants.begin() );
	// With qualities 90, 80 and 50 the third is more than 32 behind, which gives 2, raised to 3. A
	// run limit of 2 in fast mode brings it back to 2. The result may exceed the size of the list,
	// so the caller has to check that as well.
	return std::min( std::max( count, minCount ), runLimit );
}

void CStructCharRecognizer::TryAllGraphemes()
{
	for( const GraphemeCode code : graphemes.Requested ) {
		// The worst quality as threshold lets any better match through, and no memory budget is
		// set.
		CStructResult* const result = FirstLevelRecognizer().Recognize( code, WORST_QUALITY );
		if( result == nullptr ) {
			continue;
		}
		CRecVariant& variant = variants.emplace_back();
		variant.Grapheme = code;
		SetStructResult( variant, result, WORST_QUALITY );
		variant.Quality = static_cast<int16_t>( StructConfidence( variant ) );
	}
}

void CStructCharRecognizer::TryVariants( int runLimit, int variantLimit )
{
	if( !options.UseStruct ) {
		return;
	}
	int runs = 0;
	for( int i = 0; i < variants.Size(); i++ ) {
		CRecVariant& variant = variants[i];
		const GraphemeCode code = variant.Grapheme;
		// A grapheme is run once, for its first variant. Later variants with the same code keep
		// their quality as it is.
		if( triedGraphemes.Has( code ) ) {
			continue;
		}
		triedGraphemes.Add( code );
		// The threshold follows from the runs recorded so far, so the order of the variants
		// matters. BEST_QUALITY means that they rule this grapheme out.
		const CQuality threshold = clipper.GetClipValue( code );
		const int budget = MemoryBudget( i );
		if( i < variantLimit && runs < runLimit && threshold < BEST_QUALITY && budget != 0 ) {
			runs++;
			CStructResult* const result = FirstLevelRecognizer().Recognize( code, threshold, budget );
			// A run without a match is recorded with the worst quality, so it doesn't raise the
			// best quality that MemoryBudget looks at.
			const CQuality quality = result == nullptr ? WORST_QUALITY : result->Hypothesis->Quality();
			bestStructQuality = max( bestStructQuality, quality );
			clipper.AddRecord( code, quality );
			SetStructResult( variant, result, threshold );
		} else {
			// The flag HasStructResult stays unset here, which tells a variant that wasn't run
			// from one that was run and didn't match. Its quality is still blended with the
			// confidence for structural quality 0.
			variant.StructQuality = 0;
			variant.Style =
				static_cast<uint16_t>( patterns.Set().Code().Styles().FindStyleForLanguage( code, language ) );
		}
		BlendStructConfidence( variant );
	}
	// Sorting has to wait until the loop is over, since the index decides on both the run and its
	// budget.
	variants.Sort();
}

// The better the best result so far, and the later the variant, the less memory another run may take.
int CStructCharRecognizer::MemoryBudget( int variantIndex ) const
{
	constexpr int64_t wholeBudget = 2048000;
	if( !options.UseStackAllocator ) {
		return CFirstLevelStructRecognizer::NoMemoryBudget;
	}
	// Whoever turns the stack allocator on must have made a stack manager current before the
	// recognition starts.
	const auto* const stack = dynamic_cast<const VObj::CStackManager*>( VObj::CurrentMemoryManager() );
	Verify( stack != nullptr );
	int limit = 384000;
	if( bestStructQuality >= CQuality( 0.5 ) ) {
		limit = 256000;
	} else if( variantIndex == 0 ) {
		limit = 768000;
	} else if( variantIndex == 1 ) {
		limit = bestStructQuality <= CQuality( 0.125 ) ? 640000 : 512000;
	}
	const int64_t room = wholeBudget - static_cast<int64_t>( stack->AllocatedSize() );
	// For the second variant, with a best quality of 0.1 and 1900000 bytes in use, the limit is
	// 640000 but the room is 148000, so 148000 is the answer. Once the whole budget is used up it
	// is 0, which TryVariants takes as no run.
	return static_cast<int>( std::clamp<int64_t>( room, 0, limit ) );
}

void CStructCharRecognizer::SetStructResult( CRecVariant& variant, CStructResult* result, CQuality threshold )
{
	// A variant gets its structural result once; a second call for the same variant is an error.
	Verify( !variant.Has( CRecVariant::HasStructResult ) );
	variant.Flags |= CRecVariant::HasStructResult;
	variant.StructResult = result;
	if( result == nullptr ) {
		variant.StructQuality = 0;
		variant.StructPattern = CRecVariant::NoPattern;
		// The threshold that the run had to beat is kept in 1/1024, so 0.25 is stored as 256.
		variant.StructCutOff = VObj::TruncToInt32( threshold.Double() * 1024 );
		variant.Uncertainty = 1;
		variant.Style = static_cast<uint16_t>(
			patterns.Set().Code().Styles().FindStyleForLanguage( variant.Grapheme, language ) );
		return;
	}
	const CQuality quality = result->Hypothesis->Quality();
	Verify( result->Pattern->Id.Code == variant.Grapheme && quality.IsValid() );
	// Unlike the cut-off, the quality is stored in hundredths: 0.437 becomes 44.
	variant.StructQuality = static_cast<int16_t>( std::lround( quality.Double() * 100 ) );
	variant.StructPattern = static_cast<uint16_t>( result->Pattern->Id.Variant );
	variant.Uncertainty = result->Hypothesis->IsUncertain();
	variant.Style = static_cast<uint16_t>( result->Style );
}

int CStructCharRecognizer::GetGeometryPenalty( GraphemeCode code ) const
{
	return CHandprintedGeometryInfo::GetGeometryPenalty( code, holder, !options.KnowsBaseLine );
}

int CStructCharRecognizer::StructConfidence( const CRecVariant& variant ) const
{
	// The structural quality is first turned into a weight for this grapheme, and the table turns
	// the weight into a confidence. The geometry penalty can't push it below 0.
	const int confidence =
		WeightQualityTable[patterns.Set().GetStructPatternWeight( variant.StructQuality, variant.Grapheme )];
	return options.UseGeometry ? std::max( confidence - GetGeometryPenalty( variant.Grapheme ), 0 ) : confidence;
}

void CStructCharRecognizer::BlendStructConfidence( CRecVariant& variant ) const
{
	// The option gives the share of structure in percent. Without a CNN quality the share is 0.2:
	// a quality of 80 and a structural confidence of 50 give 0.8 * 80 + 0.2 * 50 = 74.
	const double share = variant.Has( CRecVariant::HasCnnQuality )
		? GetIntTaskOption( TaskOptions::HPStructConfidencePart ) / 100.0 : 0.2;
	variant.Quality =
		static_cast<int16_t>( std::lround( ( 1 - share ) * variant.Quality + share * StructConfidence( variant ) ) );
}

void CStructCharRecognizer::AddAccented()
{
	if( !options.UseAccentHypotheses || !IsAccentSearchNeeded( variants, graphemes.Requested ) ) {
		return;
	}
	// Accented variants are gathered apart so that just their coordinates are shifted here. The
	// other variants get the origin in PlaceStructRects.
	CRecResult accented;
	if( FindAccents( { holder, graphemes }, language, patterns, accented ) ) {
		for( CRecVariant& variant : accented ) {
			// The letter's structure was found by a recogniser of its own, which has ended and knew no origin.
			for( int16_t* const side :
				{ &variant.StructLeft, &variant.StructTop, &variant.StructRight, &variant.StructBottom } )
			{
				*side = PlacedCoordinate( *side, origin );
			}
			variants.push_back( variant );
		}
		variants.Sort();
	}
}

// Graphemes that are written like one that was tried by structure.
void CStructCharRecognizer::AddSubstitutions()
{
	// The count is taken before anything is added, so substitutes don't get substitutes of their
	// own.
	const int count = variants.Size();
	for( int i = 0; i < count; i++ ) {
		// This must be a copy, because emplace_back may move the elements and leave a reference
		// dangling.
		const CRecVariant source = variants[i];
		if( !source.Has( CRecVariant::HasStructResult ) || source.Quality < minQuality ) {
			continue;
		}
		for( const CSubstitution& substitution : GetRecognizerSubstitutions().GetSubstitutions( source.Grapheme ) ) {
			if( !graphemes.Requested.Has( substitution.Substitute ) ) {
				continue;
			}
			CRecVariant& variant = variants.emplace_back();
			variant.Flags = CRecVariant::IsAddedUnknown;
			variant.Grapheme = substitution.Substitute;
			// The value is added to the quality of the source: 60 with a value of -5 gives 55. The
			// flags aren't inherited, so a substitute has no structural result.
			variant.Quality = static_cast<int16_t>( source.Quality + substitution.Value );
			variant.Style = static_cast<uint16_t>(
				patterns.Set().Code().Styles().FindStyleForLanguage( variant.Grapheme, language ) );
		}
	}
}

void CStructCharRecognizer::CompleteWeights( CRecVariant& variant ) const
{
	if( options.UseVector ) {
		patterns.Additional().Vector->CalculateDistance( variant, holder );
	}
	if( options.UseRaster ) {
		patterns.Additional().Raster->CalculateDistance( variant, holder );
	}
}

void CStructCharRecognizer::DecideByDifferences()
{
	if( !options.UseDiffLevel || variants.Size() < 2 ) {
		return;
	}
	// Substitutes come without any weights, so the distances are worked out for all variants
	// before the sorter compares them.
	for( CRecVariant& variant : variants ) {
		CompleteWeights( variant );
	}
	CStructDiffSorter sorter( variants, patterns.Set(), ImageTools(), patterns.Additional() );
	sorter.SortSafely();
	sorter.LimitQualitiesByDiffLevel();
}

void CStructCharRecognizer::PlaceStructRects()
{
	for( CRecVariant& variant : variants ) {
		// A letter that was read apart from its accent has only the numbers of its result, and they are placed already.
		const bool isPlaced = variant.Has( CRecVariant::IsAccented ) && variant.StructResult == nullptr;
		// The flag alone doesn't prove that there is a rectangle, because SetStructResult also
		// sets it for a run that found nothing.
		if( !variant.Has( CRecVariant::HasStructResult ) || variant.IsCutOff() || isPlaced ) {
			continue;
		}
		Verify( variant.StructResult != nullptr );
		const CImageRect& rect = variant.StructResult->Rect;
		variant.StructLeft = PlacedCoordinate( rect.left, origin );
		variant.StructTop = PlacedCoordinate( rect.top, origin );
		variant.StructRight = PlacedCoordinate( rect.right, origin );
		variant.StructBottom = PlacedCoordinate( rect.bottom, origin );
	}
}

void CStructCharRecognizer::MarkOrder()
{
	// All marks are cleared first, since sorting and merging may have moved a variant that was
	// marked earlier.
	for( CRecVariant& variant : variants ) {
		variant.OrderMark = 0;
	}
	if( isFirstConfirmed && !variants.empty() ) {
		variants[0].OrderMark = 1;
	}
}

void CStructCharRecognizer::DecideOnErasure()
{
	if( !variants.empty() && variants[0].Grapheme == CommonGraphemeCodes::Dirt ) {
		return;
	}
	CRecVariant dirt;
	dirt.Flags = CRecVariant::HasConfidence;
	dirt.Grapheme = CommonGraphemeCodes::Dirt;
	if( variants.empty() ) {
		variants.push_back( dirt );
		return;
	}
	CRecVariant& first = variants[0];
	// The question of erasure is put only for a first variant that has a structural result and
	// wasn't confirmed.
	if( first.OrderMark != 0 || !first.Has( CRecVariant::HasStructResult ) || !IsErasureSafely( first ) ) {
		return;
	}
	dirt.Quality = static_cast<int16_t>( std::min( first.Quality + 1, CRecVariant::PerfectQuality ) );
	variants.insert( variants.begin(), dirt );
	// Dirt can't exceed PerfectQuality, so it may tie with the old first variant. With P for that
	// limit, the qualities P, P, P-1 become P, P-1, P-2. The loop ends at the first variant that
	// is already lower than the one before it.
	for( int i = 1; i < variants.Size() && variants[i].Quality >= variants[i - 1].Quality; i++ ) {
		variants[i].Quality--;
	}
}

// A character is none as long as a program fails.
bool CStructCharRecognizer::IsErasureSafely( CRecVariant& first )
{
	try {
		return IsErasure( first );
	} catch( VObj::CException* e ) {
		// DropProgramError passes other errors on with a bare throw, so it has to be called inside
		// the handler.
		DropProgramError( e );
		return false;
	}
}

// By the program for the grapheme and dirt: that of the set of erasures, else that of the request's own set. Without one, by
// the grapheme's rule.
bool CStructCharRecognizer::IsErasure( CRecVariant& first )
{
	const int code = first.Grapheme;
	constexpr int dirtCode = CommonGraphemeCodes::Dirt;
	auto& erasures = errorPatterns->GetErasureHandle().GetPatternsAs<CStructPatternsSelection>();
	// The order is the precedence: the request's own set is consulted only if the erasures have no
	// usable pattern for the pair.
	for( CStructPatternsSelection* const selection : { &erasures, &patterns } ) {
		const CStructDiffPattern* const pattern = selection->Set().FindStructDiffPattern(
			WholeGrapheme( std::min( code, dirtCode ) ), WholeGrapheme( std::max( code, dirtCode ) ) );
		// A pattern without planes counts as none. PrefersDirt relies on this when it falls back
		// to the first plane.
		if( pattern != nullptr && !pattern->Planes().empty() ) {
			return PrefersDirt( *pattern, *selection, first );
		}
	}
	return errorPatterns->GetPattern( code ).Compare( CErasureDiffPatternFeatures( first, ImageTools() ) ) > 0;
}

// By the plane for the variant's writing style. The set of erasures has styles of its own; if that one isn't among them, the
// first one stands for it.
bool CStructCharRecognizer::PrefersDirt( const CStructDiffPattern& pattern, CStructPatternsSelection& owner, CRecVariant& variant )
{
	CRecVariant dirt;
	dirt.Grapheme = CommonGraphemeCodes::Dirt;
	// The pair has to be in the order of the codes, as in the lookup of the pattern, because the
	// sign of the level depends on it.
	const bool isDirtFirst = dirt.Grapheme < variant.Grapheme;
	CRecVariant& first = isDirtFirst ? dirt : variant;
	CRecVariant& second = isDirtFirst ? variant : dirt;
	const CSeparatingPlane* const ofStyle = pattern.FindSeparatingPlane( StyleOf( first ), StyleOf( second ) );
	const CSeparatingPlane& plane = ofStyle != nullptr ? *ofStyle : pattern.Planes().front();
	CDiffFeatures features( first, second, holder, owner.Additional(), nullptr,
		owner.Set().Name() == PatternsSetNames::Handprinted );
	int confidence = 0;
	const int level = plane.Compare( features, ImageTools(), confidence );
	// Dirt needs a clear preference: a level of 0, or none at all, leaves the character as it is.
	return level != NoDiffLevel && ( isDirtFirst ? level > 0 : level < 0 );
}
