/*
 * Decides whether a cropped field is empty, marked or dirty. Plain marks are told from empty
 * fields by geometry alone: black in the middle, size and contours. Framed fields are compared as
 * pairs of graphemes by separating planes, first with quick features and then, if these aren't
 * decisive, with structures. Patterns and tools are prepared at the first comparison and shared by
 * later ones. Dirt is decided last, because that switches the shared tools to another mode.
 */
#include <Checkmarks/ModelCheckmarkRecognizer.h>
#include <Character/ImageTools.h>
#include <Checkmarks/Settings.h>
#include <Images/Contour.h>
#include <Patterns/DiffFeatures.h>
#include <Patterns/RasterPatterns.h>
#include <Tessel/Languages.h>
#include <VellObjects/HostMistake.h>

using VObj::Verify;

namespace {

constexpr int sureScore = CSeparatingPlane::FullConfidence;
constexpr int decisiveScore = 1024;			// above it the structures needn't be searched

// About a third: 341 * 3000 >> 10 is 999. The 64 bits keep the product from overflowing.
int ScaledScore( int64_t score ) { return static_cast<int>( 341 * score >> 10 ); }

// 30 of 40 gives 768, and a negative part gives 0. The whole must be above 0.
int Share( double part, double whole ) { return VObj::TruncToInt32( std::max( part, 0.0 ) / whole * 1024 ); }

} // namespace

CModelCheckmarkRecognizer::CModelCheckmarkRecognizer( CImageWithMetrics& image, const VObj::CRect& frame, uint32_t kind ) :
	image( image ), frame( frame ), kind( static_cast<TCheckmarkKind>( kind ) )
{
	if( kind < MarkInBox || kind > MarkInCircle ) {
		VObj::ThrowHostMistake( u"A checkmark has the kind " + VObj::Str( static_cast<int>( kind ) ) + u", which is none" );
	}
}

CModelCheckmarkRecognizer::~CModelCheckmarkRecognizer() = default;

void CModelCheckmarkRecognizer::LoadStructuralPatterns()
{
	if( patterns != nullptr ) {
		return;
	}
	const CPatternList checkmarks( CheckmarkGraphemes );
	handle = CPatternsManager::Current().Load( PatternKindNames::Structural, PatternsSetNames::Checkmark, &checkmarks );
	patterns = &handle->GetPatternsAs<CStructPatternsSelection>();
}

void CModelCheckmarkRecognizer::PrepareImageTools()
{
	if( tools != nullptr ) {
		return;
	}
	LoadStructuralPatterns();
	// Each of the three is built on the one before, and tools then gets a pointer back to
	// checkmarkTools, so none may be replaced alone.
	holder = std::make_unique<CImagesAndFeaturesHolder>( image, frame );
	tools = std::make_unique<CImageTools>( *holder );
	checkmarkTools = std::make_unique<CCheckmarkRecognitionTools>( *tools, patterns->Additional(), kind );
	tools->SetCheckmarkTools( checkmarkTools.get() );
}

// Checkmarks have no language. Their writing styles are those of one that has no country.
void CModelCheckmarkRecognizer::PrepareFirstLevelRecognizer()
{
	static const Tessel::TLanguageId language = Tessel::Languages::GetId( "Esperanto" );
	if( firstLevel == nullptr ) {
		firstLevel = std::make_unique<CFirstLevelStructRecognizer>( *patterns, *tools, language );
	}
}

void CModelCheckmarkRecognizer::Recognize( bool detectsDirt, CCheckmarkResult& result )
{
	const CDecision mark = kind == PlainMark ? DecidePlainMark() : DecideMark();
	if( !mark.IsFirst ) {
		result.State = ICheckmarkField::Empty;
		result.Score = ScaledScore( mark.Score );
	} else if( !detectsDirt ) {
		result.State = ICheckmarkField::Marked;
		result.Score = mark.Score / 3;
	} else {
		const CDecision dirt = DecideDirt();
		result.State = dirt.IsFirst ? ICheckmarkField::Dirt : ICheckmarkField::Marked;
		// No surer than the weaker decision, and dirt counts half: 3000 for the mark and 2400 for
		// dirt give 1200, scaled to 399. If the 2400 speak against dirt, the score is 799.
		result.Score = ScaledScore( std::min( mark.Score, dirt.IsFirst ? dirt.Score / 2 : dirt.Score ) );
	}
	result.Score = std::min( result.Score, CCheckmarkResult::FullScore );
}

// Nearly all black, and not only a speck.
bool CModelCheckmarkRecognizer::IsSurelyFilled() const
{
	const CRLEImage& field = image.Image();
	const int width = field->Width();
	const int height = field->Height();
	const double area = static_cast<double>( width ) * height;
	// The image is cropped to its ink, so a speck can fill it completely. Hence its size is held
	// against the frame: of 200 rows it must cover more than 20.
	return field.GetBlackPixelCount() * 100.0 / area > Settings::DefaultSurelyFilledThreshold.Get()
		&& height > ( frame.bottom - frame.top ) / 10 && width > ( frame.right - frame.left ) / 10;
}

CModelCheckmarkRecognizer::CDecision CModelCheckmarkRecognizer::DecideMark()
{
	if( !image.Image() ) {
		return { false, sureScore };
	}
	if( IsSurelyFilled() ) {
		return { true, sureScore };
	}
	const CDecision empty =
		Compare( GetCheckmarkEmptyFrameGrapheme( kind ), GetCheckmarkCrossGrapheme( kind ), false, { false, 0 } );
	// Empty is the favoured side, so the answer is turned round. Without a pattern the field
	// counts as marked, with the score 0.
	return { !empty.IsFirst, empty.Score };
}

CModelCheckmarkRecognizer::CDecision CModelCheckmarkRecognizer::DecideDirt()
{
	PrepareImageTools();
	// From here on the tools compare marks with dirt. Nothing switches them back, so DecideMark
	// can't follow.
	checkmarkTools->SetDirtMode();
	return Compare( GetCheckmarkDirtGrapheme( kind ), GetCheckmarkCrossGrapheme( kind ), true, { false, 0 } );
}

// First by what is quickly measured. If that isn't decisive, the structures are searched. The pattern for the two graphemes has a
// plane for each of the stages.
CModelCheckmarkRecognizer::CDecision CModelCheckmarkRecognizer::Compare( GraphemeCode favoured, GraphemeCode other,
	bool isStructRun, CDecision withoutPattern )
{
	enum { ModelStage, QuickStage };

	Verify( favoured != 0 && other != 0 && favoured != other );
	PrepareImageTools();
	CRecVariant first;
	CRecVariant second;
	// The pair is sorted by code for the lookup of the pattern; a positive level then speaks for
	// the smaller code, whichever was favoured.
	first.Grapheme = std::min( favoured, other );
	second.Grapheme = std::max( favoured, other );
	const CPatternId firstId{ static_cast<int16_t>( first.Grapheme ) };
	const CPatternId secondId{ static_cast<int16_t>( second.Grapheme ) };
	const CStructDiffPattern* const pattern = patterns->Set().FindDiffPatternWithFallback( firstId, secondId );
	if( pattern == nullptr ) {
		return withoutPattern;
	}
	int level = 0;
	int score = 0;
	// The features are built anew for each stage. No difference becomes score 0, so the quick
	// stage then goes on to the structures.
	const auto run = [&]( int stage ) {
		CDiffFeatures features( first, second, *holder, patterns->Additional(), checkmarkTools.get(), false );
		const CSeparatingPlane* const plane =
			pattern->FindSeparatingPlane( { firstId.Code, 0 }, { secondId.Code, 0 }, stage );
		Verify( plane != nullptr );
		level = plane->Compare( features, *tools, score );
		if( level == NoDiffLevel ) {
			level = 0;
			score = 0;
		}
	};

	checkmarkTools->SetStructRecognitionRun( isStructRun );
	run( QuickStage );
	if( score <= decisiveScore ) {
		for( CRecVariant* const variant : { &first, &second } ) {
			variant->Flags |= CRecVariant::HasStructResult;
			variant->StructPattern = CRecVariant::NoPattern;
		}
		PrepareFirstLevelRecognizer();
		checkmarkTools->CalculateModelDistances( *firstLevel );
		run( ModelStage );
	}
	// Level 0 speaks for neither, so the answer is false in both orders.
	return { favoured == first.Grapheme ? level > 0 : level < 0, score };
}

CModelCheckmarkRecognizer::CDecision CModelCheckmarkRecognizer::DecidePlainMark() const
{
	const CRLEImage& field = image.Image();
	if( !field ) {
		return { false, sureScore };
	}
	const int width = frame.right - frame.left;
	const int height = frame.bottom - frame.top;
	// A sixth of the middle is black. The image has only the part of it where there is ink.
	const VObj::CRect middle( frame.left + width / 6, frame.top + height / 6, frame.right - width / 6, frame.bottom - height / 6 );
	// Outside the image nothing is black, so only the overlap is counted but held against the
	// whole middle. In a frame of 60 by 60 the middle is 40 by 40, and 267 black pixels are
	// enough.
	const VObj::CRect inked( std::max( middle.left, 0 ), std::max( middle.top, 0 ), std::min( middle.right, field->Width() ),
		std::min( middle.bottom, field->Height() ) );
	if( inked.left < inked.right && inked.top < inked.bottom
		&& 6 * int64_t( field.GetBlackPixelCountInRect( inked ) ) >= int64_t( middle.Width() ) * middle.Height() )
	{
		return { true, sureScore };
	}
	if( field->Height() <= height / 5 || field->Width() <= width / 5 ) {
		return { false, sureScore };
	}

	const CContourImage contours( field );
	const CFieldContours found = MeasureContours( contours );
	const int size = std::max( width, height );
	// In 1024ths of a pixel, from one pixel to a sixth of the field's longer side. The inner
	// maximum keeps the bounds in order in tiny fields. A stroke of 4 pixels makes a blot of 128.
	const int64_t stroke = std::clamp( contours.LineThickness().Raw(), 1024, std::max( size / 6 * 1024, 1024 ) );
	// A blot that the pen leaves without drawing: eight squares of the stroke's width.
	const int blot = static_cast<int>( ( ( stroke * stroke >> 7 & ~7 ) + 512 ) >> 10 );
	const int fieldArea = static_cast<int>( std::min<int64_t>( int64_t( width ) * height, INT32_MAX ) );
	if( found.LargestKept >= blot || found.Extent >= size / 4 ) {
		// With a blot of 128 in a field of 100 by 100 the sure area is 625, and a contour of 400
		// scores 272 / 497 * 1024 = 560. One kept only for its extent may score 0.
		const int sureArea = std::max( blot * 3 / 2, fieldArea / 16 );
		return { true, sureArea > blot ? Share( found.LargestKept - blot, sureArea - blot ) : sureScore };
	}
	// In the same field the sure area is 64, and a largest contour of 80 scores 48 / 64 * 1024 =
	// 768.
	const int sureArea = std::min( blot / 2, fieldArea / 32 );
	return { false, blot > sureArea ? Share( blot - found.Largest, blot - sureArea ) : sureScore };
}

CModelCheckmarkRecognizer::CFieldContours CModelCheckmarkRecognizer::MeasureContours( const CContourImage& contours ) const
{
	CFieldContours result;
	for( const CContour& contour : CAllContours( contours ) ) {
		MeasureContour( contour, result );
	}
	return result;
}

// What touches the edge of the field and is short or long and thin remains from a frame.
void CModelCheckmarkRecognizer::MeasureContour( const CContour& contour, CFieldContours& found ) const
{
	const int fieldWidth = frame.right - frame.left;
	const int fieldHeight = frame.bottom - frame.top;
	const int size = std::max( fieldWidth, fieldHeight );
	const CImageRect rect = contour.PixelRect();
	const int width = rect.right - rect.left;
	const int height = rect.bottom - rect.top;
	// Taken before the exits below, so remains of a frame also make an empty field less sure.
	found.Largest = std::max( found.Largest, contour.Area() );

	const bool touchesRows = rect.top <= frame.top || rect.bottom >= frame.bottom - 1;
	const bool touchesColumns = rect.left <= frame.left || rect.right >= frame.right - 1;
	if( ( touchesRows && height < fieldHeight / 4 ) || ( touchesColumns && width < fieldWidth / 4 ) ) {
		return;
	}
	const bool touches = touchesRows || touchesColumns;
	if( touches ) {
		const CImageSegment diameter = contour.Diameter();
		const int length = Round( DistanceBetweenPoints( diameter.source, diameter.dest ) );
		// A thin line's outline is about twice its diameter, a disc's over three times; below 8/3
		// it counts as thin.
		if( contour.GetLength() * 3 < length * 8 && length < size / 2 ) {
			return;
		}
	}
	// For ink at the edge the shorter side counts, since the longer one may be part of the frame.
	found.Extent = std::max( found.Extent, touches ? std::min( width, height ) : std::max( width, height ) );
	found.LargestKept = std::max( found.LargestKept, contour.Area() );
}
