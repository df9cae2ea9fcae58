// Shows a developer how a line comes to be read as it is: its ink, every image between two cuts with what each recogniser
// says of it, and the readings of its words with their scores.
//
// It sits between the page and the reader of lines, and reads every stretch between wide gaps by itself before the module
// does. So it knows nothing of the text before, and what the module reads may differ where that counts.
#include <FragmRec/HandprintReader.h>
#include <FragmRec/MainTextRecognizer.h>
#include <FragmRec/NormalHypothesis.h>
#include <Graphemes/GraphemeCodes.h>
#include <HostObjects/HostObjects.h>
#include <LineFrag/VectorImageRecognizer.h>
#include <RecognizerHP/inc/EntryPoints.h>
#include <Samples/ReadForm/PnmFile.h>
#include <Samples/ReadForm/FormRequests.h>
#include <Samples/ReadForm/Requests.h>
#include <Samples/ReadForm/SampleForm.h>
#include <Tavel/Page/TextMakers.h>
#include <VellObjects/Factory.h>
#include <algorithm>
#include <cstdio>

using namespace VObj;

namespace {

constexpr char usage[] =
	"ShowReading [IMAGE [CHARACTERS]]\n"
	"ShowReading --draw TEXT [CHARACTERS]\n"
	"shows how the lines of an image are read, or how TEXT is, drawn with a shaky hand\n"
	"whose characters often touch.\n"
	"\n"
	"  56..128   2 8 ( network 3 structure 0 )  1 6 ( network 1 structure 2 )\n"
	"\n"
	"is the image from column 56 to 128. It may be a 2 with a quality of 8, or a 1 with 6; 55 is best, as for the network.\n"
	"Structures have up to 100. A star marks the images that the best way through the line takes.\n"
	"Without CHARACTERS there may be digits and capitals.\n";

// In Braille, since that has eight dots for a character of the terminal: two across and four down.
void PrintInk( const CRLEImage& image )
{
	constexpr int firstCell = 0x2800;
	constexpr int dots[4][2] = { { 0x01, 0x08 }, { 0x02, 0x10 }, { 0x04, 0x20 }, { 0x40, 0x80 } };
	std::vector<char16_t> cells( image->Width() / 2 + 1 );
	const CRLERun* run = image->Rows();
	for( int y = 0; y < image->Height(); y++, run++ ) {
		if( y % 4 == 0 ) {
			std::ranges::fill( cells, firstCell );
		}
		for( ; !run->IsRowEnd(); run++ ) {
			for( int x = run->start; x < run->end; x++ ) {
				cells[x / 2] |= dots[y % 4][x % 2];
			}
		}
		if( y % 4 == 3 || y + 1 == image->Height() ) {
			std::printf( "%s\n", ToUtf8( CUnicodeString( cells.data(), static_cast<int>( cells.size() ) ) ).Ptr() );
		}
	}
}

void PrintVariant( const CRecVariant& variant )
{
	std::printf( "  %s %d (", GraphemeNameTable[variant.Grapheme], variant.Quality );
	const auto print = [&]( CRecVariant::TFlag flag, const char* name, int value ) {
		if( variant.Has( flag ) ) {
			std::printf( " %s %d", name, value );
		}
	};
	print( CRecVariant::HasCnnQuality, "network", variant.CnnQuality );
	print( CRecVariant::HasRasterWeight, "raster", variant.RasterWeight );
	print( CRecVariant::HasVectorWeight, "vector", variant.VectorWeight );
	print( CRecVariant::HasContourWeight, "contour", variant.ContourWeight );
	print( CRecVariant::HasStructResult, "structure", variant.StructQuality );
	std::printf( " )" );
}

void PrintGraph( CLineFragment& fragment )
{
	constexpr int shownVariants = 3;
	for( const CVectorImageSplitter& cut : fragment ) {
		for( const CVectorImageRecognizer* const image : cut.Arcs() ) {
			const bool isTaken = std::ranges::find( fragment.BestPath(), image ) != fragment.BestPath().end();
			const CRect& rect = image->Image().Rect();
			std::printf( "%s %4d..%-4d", isTaken ? "*" : " ", rect.left, rect.right );
			for( int i = 0; i < std::min( image->Variants().Size(), shownVariants ); i++ ) {
				PrintVariant( image->Variants()[i] );
			}
			std::printf( "\n" );
		}
	}
}

// Where a gap is a space: that is decided before any character is read.
void PrintGaps( const CVectorLine& line )
{
	if( line.GetPitch() > 0 ) {
		std::printf( "cells of %d columns, an empty one is a space; gaps", line.GetPitch() );
	} else {
		std::printf( "spaces are wider than %d columns, and may be from %d on; gaps", line.WordGapLimit(), line.LowerGapLimit() );
	}
	for( const CGap& gap : line.Gaps() ) {
		std::printf( " %d..%d%s", gap.left, gap.right, gap.GapClass == CGap::WordGap ? "!" : "" );
	}
	std::printf( "\n" );
}

// A character that isn't decided yet stands with its alternatives, such as [0O].
std::string DescribeReading( const CContextVariant& reading )
{
	std::u16string text;
	for( const ContextPosition& position : reading.Positions ) {
		const std::u16string candidates = position.Candidates;
		text += candidates.length() == 1 ? candidates : u'[' + candidates + u']';
	}
	char scores[100];
	std::snprintf( scores, sizeof( scores ), "  %d = images %d + model %d + bonus %d%s\n", reading.Score(), reading.ImageScore,
		reading.ModelScore, reading.BonusScore, reading.InDictionary ? ", in a dictionary" : "" );
	return ToUtf8( CUnicodeString( text.c_str() ) ).Ptr() + std::string( scores );
}

// The best readings as they are once the line is settled, and what they have competed with.
void PrintWords( std::span<CContextFragment* const> words, CLeftContext context )
{
	std::vector<std::string> others;
	for( const CContextFragment* const word : words ) {
		std::string& text = others.emplace_back();
		for( const CContextVariant& reading : word->Variants ) {
			text += &reading == word->BestReading() ? "" : "  or " + DescribeReading( reading );
		}
	}
	SettleLine( words, context );
	for( size_t i = 0; i < words.size(); i++ ) {
		std::printf( "word %s%s", DescribeReading( *words[i]->BestReading() ).c_str(), others[i].c_str() );
	}
}

class CShowingRecognizer : public IMainTextRecognizer {
public:
	explicit CShowingRecognizer( std::unique_ptr<IMainTextRecognizer> real ) : real( std::move( real ) ) {}

	bool RecognizeFragment( const CPtr<CVectorLine>& line, bool endsBlock ) override
	{
		std::printf( "\nline %d\n", line->Description().LineNumber );
		PrintInk( line->Image() );
		PrintGaps( *line );
		for( int i = 0; i < std::ssize( line->Parts() ); i++ ) {
			CFragmentPart part{ .Line = line, .Part = i, .Reader = &reader };
			part.Image = line->CalculateBounds( i, part.Origin, part.EndBound );
			Show( part );
		}
		return real->RecognizeFragment( line, endsBlock );
	}
	void Flush() override { real->Flush(); }
	int FinishedLineCount() const override { return real->FinishedLineCount(); }

private:
	CHandprintReader reader;
	const std::unique_ptr<IMainTextRecognizer> real;

	static void Show( const CFragmentPart& part )
	{
		CNormalHypothesis hypothesis( CLeftContext(), { &part, 1 } );
		hypothesis.Recognize();
		for( const auto& fragment : hypothesis.Fragments() ) {
			PrintGraph( *fragment );
		}
		CArray<CContextFragment*> words;
		hypothesis.CollectWords( words );
		PrintWords( words, hypothesis.LeftContextAfter() );
	}
};

void ShowReading( const CInkImage& image, const std::string& characters )
{
	const auto session = CreateObject<IRecognizerSession>( u"HandprintedRecognizerSession" );
	const auto params = MakeCharacterParams( characters );
	const std::vector<CFormPart> parts = MakeFormParts( image, *session, *params );
	CArray<IRecognizerRequestItem*> items;
	for( const CFormPart& part : parts ) {
		items.push_back( part.Item.Ptr() );
	}
	session->RecognizeText( items, nullptr );
	for( const CFormPart& part : parts ) {
		std::printf( "\n%s\n", ToUtf8( part.Item->result->Text() ).Ptr() );
	}
}

} // namespace

int main( int argc, char** argv )
{
	std::vector<std::string> arguments( argv + 1, argv + argc );
	const bool draws = !arguments.empty() && arguments[0] == "--draw";
	arguments.erase( arguments.begin(), arguments.begin() + draws );
	if( arguments.size() > 2 || ( draws && arguments.empty() ) || ( !arguments.empty() && arguments[0].starts_with( "--" ) ) ) {
		std::fputs( usage, stderr );
		return 2;
	}
	RegisterHostObjects();
	ChooseSettings();
	if( !LoadModule() ) {
		std::fputs( "The module can't be started.\n", stderr );
		return 1;
	}
	TextMakers.CreateRecognizer = []( ResultTextContext& text, CRecognizerTipsGenerator& tips ) {
		return std::unique_ptr<IMainTextRecognizer>(
			std::make_unique<CShowingRecognizer>( CreateMainTextRecognizer( text, tips ) ) );
	};
	int status = 0;
	try {
		ShowReading( draws ? DrawWriting( { arguments[0] }, 0.9 ) : arguments.empty() ? DrawSampleForm() : ReadPnmFile( arguments[0] ),
			arguments.size() > 1 ? arguments[1] : DigitCharacters + CapitalCharacters );
	} catch( CException* e ) {
		const CCaughtException caught( e );
		std::fprintf( stderr, "ShowReading: %s\n", ToUtf8( e->GetMessageText() ).Ptr() );
		status = 1;
	} catch( const std::exception& e ) {
		std::fprintf( stderr, "ShowReading: %s\n", e.what() );
		status = 1;
	}
	UnloadModule();
	UnregisterHostObjects();
	return status;
}
