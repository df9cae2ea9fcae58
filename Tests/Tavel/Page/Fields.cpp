// Fields on their whole way from the page to the host's results. Only the shapes of the characters are not real.
#include <FragmRec/HandprintReader.h>
#include <ImageServices/Region.h>
#include <LineFrag/VectorImageRecognizer.h>
#include <Support/CharacterReaders.h>
#include <Support/Errors.h>
#include <Support/Files.h>
#include <Support/Pages.h>
#include <Support/Settings.h>
#include <VellObjects/Factory.h>
#include <gtest/gtest.h>
#include <set>

using namespace VObj;

namespace {

constexpr int letterHeight = 40;
// In each step the small letters take the rows 40 to 80, tall ones begin at 20 and those with a
// tail end at 100. So 40 rows stay free between the ink of one line and the next.
constexpr int lineStep = 120;
constexpr int fieldWidth = 600;
constexpr int margin = 60;
// Five rows high, as thick as the pen in Write, so that it's drawn as a solid bar.
constexpr CRect dashShape{ 0, 18, 16, 23 };

// Letters are boxes, and each one has a width of its own.
class CBoxAlphabet : public CHandprintReader {
public:
	explicit CBoxAlphabet( std::string_view letters ) : letters( letters ) {}

	// From the top of the small letters.
	CRect ShapeOf( char letter ) const
	{
		if( letter == '-' ) {
			return dashShape;
		}
		const auto isOneOf = [letter]( std::string_view set ) { return set.find( letter ) != set.npos; };
		// The width tells the letters apart: in "sugar" s is 24 wide, u 27, g 30, a 33 and r 36.
		// Steps of 3 leave room for an error of one pixel in Read without two letters fitting the
		// same box. A letter must be in the list to get a width of its own.
		return { 0, isOneOf( "dht" ) ? -20 : 0, 24 + 3 * static_cast<int>( letters.find( letter ) ),
			letterHeight + ( isOneOf( "gpy" ) ? 20 : 0 ) };
	}

	void Read( const CVectorImageRecognizer& arc, bool, CRecResult& result ) override
	{
		result.clear();
		// The result has been cleared before, so a piece that begins or ends at a crossing cut
		// stays without any reading.
		if( arc.Source()->Cut().IsCrossing() || arc.Target()->Cut().IsCrossing() ) {
			return;
		}
		const CRect& rect = arc.Image().Rect();
		// Anything under 10 rows is taken for the dash, whatever its width. Letters are at least
		// 40 rows high.
		if( rect.Height() < 2 * dashShape.Height() ) {
			Add( "-", CRecVariant::PerfectQuality, result );
			return;
		}
		for( const char letter : letters ) {
			if( std::abs( ShapeOf( letter ).Width() - rect.Width() ) <= 1 ) {
				Add( { &letter, 1 }, CRecVariant::PerfectQuality, result );
				// A second reading, slightly worse, so that "sugar" can also be read as "segar".
				if( letter == 'u' ) {
					Add( "e", CRecVariant::PerfectQuality - 2, result );
				}
			}
		}
	}
	bool HasStructuralSupport( const CRecVariantList& ) const override { return false; }

private:
	const std::string_view letters;
	// Built after the letters, in the order of declaration, so the reader is complete when it's
	// handed over.
	const CCharacterReaderSelection selection{ *this };

	static void Add( std::string_view name, int quality, CRecResult& result )
	{
		CRecVariant variant;
		variant.Grapheme = FindGraphemeCode( name );
		variant.Quality = static_cast<int16_t>( quality );
		result.push_back( variant );
	}
};

struct CField {
	const char* Letters;
	const char* Text;						// a slash begins a new line
	const char* Expected;					// with the other readings of a word in brackets
	bool HasVariants = false;
	bool IsGray = false;					// and a rule stands before the text, which the host names as an edge
	bool HasMarks = false;					// that hide the first letter and the last one
	bool IsMirrored = false;				// and slanted; the second layer knows no letters
};

class CForm : public CTestPage {
public:
	CForm( const CField& field, const CBoxAlphabet& alphabet ) : CTestPage( 1000, 800 ), field( field ), alphabet( alphabet )
	{
		image->Fill( { 0, 0, 1000, 800 }, field.IsGray ? 40 : 0 );
	}

	// Of the field that was added last, from its corner.
	CArray<CRect> Ink;

	CRecognizerRequestItem& AddField( CPoint corner, int paramsId, std::string_view text )
	{
		const int lines = 1 + static_cast<int>( std::ranges::count( text, '/' ) );
		const CRect region{ corner.x, corner.y, corner.x + fieldWidth, corner.y + lines * lineStep };
		const auto item = MakeObject<CRecognizerRequestItem>( image, MakeObject<Image::CRegion>( region ), paramsId );
		items.push_back( item );
		Ink.clear();
		for( int i = 0; i < lines; i++ ) {
			const int top = i * lineStep + letterHeight;
			const auto line =
				MakeObject<CHostLineDescription>( region.left, corner.y + top, region.right, corner.y + top + letterHeight );
			item->lines->Add( line );
			// Without a slash the line takes the rest of the text. For "su-/gar" the first line
			// ends at 3 and 4 characters are removed; for "gar" the end is 3 again, and the limit
			// keeps the removal at 3, as removing more than there is isn't allowed.
			const size_t end = std::min( text.find( '/' ), text.size() );
			Write( text.substr( 0, end ), corner, top );
			text.remove_prefix( std::min( end + 1, text.size() ) );
			if( field.HasMarks ) {
				line->geometry = HideOuterLetters();
			}
		}
		if( field.IsGray ) {
			// The rule stands at the columns 20 to 24 of the field, clear of the text, which
			// begins at 60.
			const CRect rule{ region.left + 20, region.top, region.left + 24, region.bottom };
			image->Fill( rule, InkColor() );
			item->edgeElements->Add( MakeObject<CFrameElement>( MakeObject<Image::CRegion>( rule ), 4 ) );
		}
		return *item;
	}

private:
	const CField& field;
	const CBoxAlphabet& alphabet;

	uint8_t InkColor() const { return field.IsGray ? 200 : 255; }
	int ShiftOf( int row ) const { return field.IsMirrored ? row / 3 : 0; }

	void Write( std::string_view text, CPoint corner, int top )
	{
		constexpr int pen = 5;

		int x = margin;
		for( const char letter : text ) {
			if( letter == ' ' ) {
				x += 60;
				continue;
			}
			CRect box = alphabet.ShapeOf( letter );
			box.Offset( x, top );
			Ink.push_back( box );
			// A slanted letter reaches further right at its foot: with 40 rows the last one is
			// shifted by 39 / 3 = 13 pixels. Only the expected ink is widened by that, while the
			// next letter still begins 10 pixels after the unshifted box. As each letter is
			// shifted alike, the two don't touch, though their rectangles overlap.
			Ink.back().right += ShiftOf( box.Height() - 1 );
			for( int y = box.top; y < box.bottom; y++ ) {
				const int left = corner.x + box.left + ShiftOf( y - box.top );
				// The first and last five rows are filled over the whole width, the others only at
				// both sides, which makes a hollow box.
				const bool isBar = y < box.top + pen || y >= box.bottom - pen;
				const int row = corner.y + y;
				image->Fill( { left, row, left + ( isBar ? box.Width() : pen ), row + 1 }, InkColor() );
				image->Fill( { left + box.Width() - pen, row, left + box.Width(), row + 1 }, InkColor() );
			}
			x = box.right + 10;
		}
	}

	CPtr<ILineGeometry> HideOuterLetters()
	{
		const auto geometry = MakeObject<CLineGeometry>();
		for( const auto kind : { IGeometryMark::AtLeftEdge, IGeometryMark::AtRightEdge } ) {
			// Looked up anew for each side, because erasing a letter makes the older iterators
			// invalid. The hidden letters leave Ink, since nothing may be read there: of "thata"
			// only "hat" is left. Ink holds all lines of the field, so this suits fields of one
			// line.
			const auto letter = kind == IGeometryMark::AtLeftEdge ? Ink.begin() : Ink.end() - 1;
			const auto mark = MakeObject<CGeometryMark>();
			mark->kind = kind;
			mark->left = letter->left;
			mark->right = letter->right;
			geometry->marks->Add( mark );
			Ink.erase( letter );
		}
		return geometry;
	}
};

// What the host is told of a field, from its corner.
struct CReading {
	std::string Text;
	CArray<CRect> Rects;					// from left to right in each line
	CArray<int> BaseLines;					// from the top of their lines

	explicit CReading( const CRecognizerRequestItem& item )
	{
		const CRect region = item.region->GetBounds();
		for( int i = 0; i < item.result->lines->Count(); i++ ) {
			const size_t first = Rects.size();
			auto& words = *item.result->lines->Item( i )->GetWords();
			for( int k = 0; k < words.Count(); k++ ) {
				// A word after the first gets a blank before it, the first word of a later line a
				// slash, and the very first word nothing. This gives the same form as the text of
				// a field.
				Text += k > 0 ? " " : i > 0 ? "/" : "";
				Add( *words.Item( k )->GetVariants(), { region.left, region.top }, i );
			}
			// Only the rectangles of this line are sorted. Sorting all of them would mix the
			// lines, and they are compared with the ink one by one.
			std::ranges::sort( Rects.begin() + first, Rects.end(), {}, &CRect::left );
		}
	}

private:
	void Add( IHostContainer<IRecognizerTextWordVariant>& variants, CPoint corner, int line )
	{
		const auto variant = [&]( int i ) -> auto& { return dynamic_cast<CRecognizerTextWordVariant&>( *variants.Item( i ) ); };
		std::set<std::string> seen;
		for( int i = 0; i < variants.Count(); i++ ) {
			const std::string text( ToUtf8( variant( i ).Text() ) );
			// Readings that give the same text are shown once. The first one stands bare and the
			// others follow in brackets, as in "sugar(segar)".
			if( seen.insert( text ).second ) {
				Text += i == 0 ? text : "(" + text + ")";
			}
		}
		// With the corner and the steps of the lines above taken off, the base line is near 80 in
		// every line. In the second one it is about 200 from the corner, and 200 - 120 = 80.
		BaseLines.push_back( variant( 0 ).baseLine - corner.y - line * lineStep );
		for( int i = 0; i < variant( 0 ).characters->Count(); i++ ) {
			Rects.push_back( variant( 0 ).characters->Item( i )->rect );
			Rects.back().Offset( -corner.x, -corner.y );
		}
	}
};

void ExpectOnInk( const CReading& reading, const CArray<CRect>& ink )
{
	// The loop below indexes both arrays alike, so a different count must end the function here.
	// The caller goes on all the same.
	ASSERT_EQ( reading.Rects.size(), ink.size() );
	for( size_t i = 0; i < ink.size(); i++ ) {
		EXPECT_NEAR( reading.Rects[i].left, ink[i].left, 2 ) << i;
		EXPECT_NEAR( reading.Rects[i].right, ink[i].right, 2 ) << i;
		EXPECT_NEAR( reading.Rects[i].top, ink[i].top, 1 ) << i;
		EXPECT_NEAR( reading.Rects[i].bottom, ink[i].bottom, 1 ) << i;
	}
	for( const int baseLine : reading.BaseLines ) {
		EXPECT_NEAR( baseLine, 2 * letterHeight, 2 );
	}
}

} // namespace

// Each field is first read alone at the corner of the page, and this reading is checked against
// the expected text. Then it's read at another place, between two neighbours, and once more as at
// first. These readings must equal the first one exactly, so neither the place, nor other items,
// nor anything kept in the session from an earlier page may have an influence.
TEST( Fields, ReadTheSameAnywhereBesideAnyOtherAndEveryTime )
{
	const CField fields[] = {
		// A listed word of six characters or more that is plainly seen ends the search, and hyphen and line end count among
		// them. So the other readings of the broken one differ in case only. None of them may reach over the end of the line.
		{ .Letters = "sugar", .Text = "su-/gar", .Expected = "su\u00AC/gar", .HasVariants = true },
		{ .Letters = "sugar", .Text = "sugars", .Expected = "sugars", .HasVariants = true },
		{ .Letters = "sugar", .Text = "sugar", .Expected = "sugar(segar)", .HasVariants = true },
		{ .Letters = "puydog", .Text = "puppy dog", .Expected = "puppy dog" },
		{ .Letters = "hat", .Text = "that hat", .Expected = "that hat", .IsGray = true },
		{ .Letters = "hat", .Text = "thata", .Expected = "hat", .HasMarks = true },
		{ .Letters = "acn", .Text = "aann", .Expected = "\uFFFD\uFFFD\uFFFD\uFFFD", .IsMirrored = true },
	};
	const CTestSharedFiles files;
	// Written before the session is created, so that the words are there whenever it loads them.
	// "segars" is listed too, but isn't expected beside "sugars": that word is long enough to end
	// the search, while the five letters of "sugar" are not.
	files.Write( "Dictionaries/English.txt", "dog\nhat\npuppy\nsegar\nsegars\nsugar\nsugars\nthat\n" );
	const auto session = CreateObject<IRecognizerSession>( u"HandprintedRecognizerSession" );
	for( const CField& field : fields ) {
		SCOPED_TRACE( field.Text );
		const CTestSetting gray( "TavelHP\\RecParams", "RecognizeGrayImages", field.IsGray ? u"true" : u"false" );
		const CBoxAlphabet alphabet( field.Letters );
		const auto registerParams = [&]( bool hasVariants ) {
			const auto params = MakeParams();
			params->caseMode = IRecognizerParams::CM_Lower;
			if( hasVariants ) {
				params->SetOption( IRecognizerParams::RO_WordVariants );
			}
			if( field.IsMirrored ) {
				dynamic_cast<CTextLanguage&>( *params->textLanguage ).flags = ITextLanguage::SecondLayer;
			}
			return session->RegisterParams( params.Ptr() );
		};
		const auto read = [&]( CPoint corner, bool hasNeighbours ) {
			CForm form( field, alphabet );
			// The neighbours have the same text but the opposite choice about word variants. If
			// the params of the items were mixed up, brackets would appear or be missing.
			const int otherParams = registerParams( !field.HasVariants );
			// Even fields of two lines, 240 rows high, don't overlap: they take the rows 3 to 243,
			// 281 to 521 and 550 to 790 of the 800.
			if( hasNeighbours ) {
				form.AddField( { 7, 3 }, otherParams, field.Text );
			}
			const CRecognizerRequestItem& item = form.AddField( corner, registerParams( field.HasVariants ), field.Text );
			// Copied now, because adding the next field clears the list.
			const CArray<CRect> ink = form.Ink;
			if( hasNeighbours ) {
				form.AddField( { 390, 550 }, otherParams, field.Text );
			}
			EXPECT_EQ( ErrorOf( [&] { form.Recognize( *session ); } ), "" );
			const CReading reading( item );
			ExpectOnInk( reading, ink );
			return reading;
		};
		const CReading first = read( { 0, 0 }, false );
		EXPECT_EQ( first.Text, field.Expected );
		// Had the rule of the first of these fields kept its place on the page, it would hide the first stroke of the text.
		for( const CReading& other : { read( { 40, 13 }, false ), read( { 233, 281 }, true ), read( { 0, 0 }, false ) } ) {
			EXPECT_EQ( other.Text, first.Text );
			EXPECT_EQ( other.Rects, first.Rects );
			EXPECT_EQ( other.BaseLines, first.BaseLines );
		}
	}
}

TEST( Fields, ABlackPatchIsWorthATip )
{
	const auto session = CreateObject<IRecognizerSession>( u"HandprintedRecognizerSession" );
	const CBoxAlphabet alphabet( "" );
	for( const int width : { 299, 300 } ) {
		CTestPage page( 400, 80 );
		page.AddItem( { 0, 0, 400, 80 }, session->RegisterParams( MakeParams().Ptr() ) );
		// With 300 columns the patch covers 24000 of 32000 pixels, exactly three quarters of the
		// field, and gives one tip. With one column less there must be none.
		page.image->Fill( { 40, 0, 40 + width, 80 }, 255 );
		page.Recognize( *session );
		EXPECT_EQ( std::ranges::count( page.callback.tips, IRecognizerCallback::SolidArea, &CRecordingCallback::CTip::code ),
			width == 300 ? 1 : 0 );
	}
}
