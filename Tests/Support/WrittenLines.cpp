#include <Context/RecognitionContext.h>
#include <FragmRec/ComplexHypothesis.h>
#include <FragmRec/MainTextRecognizer.h>
#include <Support/DrawnImages.h>
#include <Support/WrittenLines.h>
#include <Tavel/Line/LineCreation.h>
#include <algorithm>

using namespace VObj;

CPtr<CVectorLine> CWriter::Write( std::string_view text, int number, int begin )
{
	constexpr int letterWidth = 12;

	const int maxWidth = begin + static_cast<int>( text.length() ) * ( letterWidth + LetterGap + WordGap );
	std::vector<std::string> rows( 60, std::string( maxWidth, '.' ) );
	int x = begin;
	int y = BaseLine;
	for( const char letter : text ) {
		if( letter == ' ' ) {
			x += WordGap;
			continue;
		}
		CRect box = BoxOf( letter );
		box.Offset( x, y );
		DrawBox( rows, box );
		y += Slope;
		if( letter != '*' ) {
			Reader.Add( std::string_view( &letter, 1 ), box.left, box.right );
		}
		x = box.right + LetterGap;
	}
	if( IsUnderlined ) {
		DrawBox( rows, { begin, BaseLine + 6, x, BaseLine + 9 } );
	}
	for( std::string& row : rows ) {
		row.resize( x + 6, '.' );
	}
	CLineDescription description;
	description.LineNumber = number;
	description.CarriedValue = number - 1;
	description.BaseLine = BaseLine;
	description.Height = LetterHeight;
	description.Resolution = 300;
	description.ContextLineKind = Spacing;
	description.ImageWidth = x + EndMargin;
	description.ImageHeight = static_cast<int>( rows.size() );
	return CreateLine( ImageFromRows( rows ), description, LineFlags, 0 );
}

// From the base line.
CRect CWriter::BoxOf( char letter ) const
{
	const auto isOneOf = [letter]( std::string_view letters ) { return letters.find( letter ) != letters.npos; };
	switch( letter ) {
		case '*':
			return { 0, -11, 3, -8 };
		case '.':
			return { 0, -4, 4, 0 };
		case ',':
			return { 0, -4, 4, 4 };
		case '-':
			return { 0, -10, 12, -10 + Pen };
		case '1':
			return { 0, -30, Pen, 0 };
		default:
			return { 0, isOneOf( "tlhd" ) ? -30 : -20, 12, isOneOf( "gpy" ) ? 10 : 0 };
	}
}

void CWriter::DrawBox( std::vector<std::string>& rows, const CRect& box ) const
{
	for( int y = box.top; y < box.bottom; y++ ) {
		for( int x = box.left; x < box.right; x++ ) {
			if( y < box.top + Pen || y >= box.bottom - Pen || x < box.left + Pen || x >= box.right - Pen ) {
				rows[y][x] = '#';
			}
		}
	}
}

std::string CReader::Read( const CPtr<CVectorLine>& line )
{
	RecognizeFragment( line, {} );
	return Finish();
}

std::string CReader::Finish()
{
	Flush();
	const std::vector<CContextFragment*> words = Words();
	SettleLine( words, leftContext );
	std::u16string result;
	for( const CContextFragment* const word : words ) {
		for( const ContextPosition& position : word->BestReading()->Positions ) {
			result += position.Candidates[0];
		}
		result += word == words.back() || word->IsBound() ? u"" : u" ";
	}
	return std::string( ToUtf8( result ) );
}

std::vector<CContextFragment*> CReader::Words() const
{
	std::vector<CContextFragment*> words;
	for( const auto& reading : Readings ) {
		reading->CollectWords( words );
	}
	return words;
}

bool CReader::AddHypothesis( std::unique_ptr<CFragmentHypothesis> hypothesis )
{
	if( auto* const complex = dynamic_cast<CComplexHypothesis*>( hypothesis.get() ) ) {
		std::ranges::move( complex->Hypotheses(), std::back_inserter( Readings ) );
	} else if( auto* const reading = dynamic_cast<CNormalHypothesis*>( hypothesis.get() ) ) {
		hypothesis.release();
		Readings.emplace_back( reading );
		if( !CRecognitionContext::Current().KeepsAlternatives ) {
			reading->Release();
		}
	}
	return true;
}

CFragmentPart FirstPartOf( const CPtr<CVectorLine>& line )
{
	CFragmentPart part{ .Line = line, .Reader = &CCharacterReaderSelection::Current() };
	part.Image = line->CalculateBounds( 0, part.Origin, part.EndBound );
	return part;
}
