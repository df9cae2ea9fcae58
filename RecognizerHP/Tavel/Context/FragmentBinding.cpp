#include <Context/ContextEngine.h>
#include <Context/FragmentBinding.h>
#include <Context/Models/PatternModels.h>
#include <Context/Models/WordModels.h>
#include <Context/RecognitionContext.h>
#include <Graphemes/CharacterSets.h>
#include <Graphemes/CommonGraphemeCodes.h>
#include <Graphemes/GraphemeClasses.h>
#include <LineFrag/ImageRecognizer.h>

using namespace VObj;
using Tessel::Unicode::CreateSetFromNames;

namespace {

constexpr char16_t emDash = 0x2014;

const CUnicodeSet& Punctuation()
{
	static const CUnicodeSet set = CreateSetFromNames( ". , \" ' ; : ) ( ! ? ] [ bl br - -- % dg (R) TM ... / _ ~ >> << "
		"` \"2 \"3 '1 '2 '3 dag ddag prm >1 '4 as 2s 3s ,1 1s 0s +" );
	return set;
}

const CUnicodeSet& PunctuationOrDigits()
{
	static const CUnicodeSet set = [] {
		CUnicodeSet result = Punctuation();
		result.Add( DigitCharacters );
		return result;
	}();
	return set;
}

bool IsNumberPunctuation( char16_t character )
{
	return character == u'.' || character == u',' || character == u':';
}

bool IsDigit( char16_t character )
{
	return DigitCharacters.Has( character );
}

int LastOf( const CContextVariant& variant )
{
	return variant.Length - 1;
}

bool IsStick( const CContextVariant& variant, int place )
{
	return VerticalStrokeGraphemes.Has( variant.Positions.at( place ).Grapheme );
}

bool IsShapedAsOne( const ContextPosition& position )
{
	return position.Cell->Grapheme == CommonGraphemeCodes::One;
}

template<class T>
bool IsReadBy( const CContextVariant& variant )
{
	return variant.Model != nullptr && variant.Model->HasKind<T>();
}

// Whether the text may have the character.
bool IsReadable( const CContextVariant& variant, char16_t character )
{
	Verify( variant.Model != nullptr );
	return CRecognitionContext::Current().Engine.AllCharacters( variant.Model->GridMapIndex() ).Has( character );
}

// The first letter behind the first character; the length when there is none.
int FindFurtherLetter( const CContextVariant& variant )
{
	int place = 1;
	while( place < variant.Length && !Tessel::Unicode::GetLetters().Has( variant.CharacterAt( place ) ) ) {
		place++;
	}
	return place;
}

// An upright stroke, perhaps with signs behind it.
bool IsStickWord( const CContextVariant& variant )
{
	const bool isKnownBar = variant.Length == 1 && variant.InDictionary && variant.CharacterAt( 0 ) == u'|';
	return IsStick( variant, 0 ) && !isKnownBar && FindFurtherLetter( variant ) == variant.Length;
}

void MakeOne( CContextVariant& variant )
{
	Verify( IsStick( variant, 0 ) );
	if( IsReadable( variant, u'1' ) ) {
		variant.SetSingleCandidates( 0, u"1" );
	}
}

// Makes a letter that looks like a digit that digit.
bool ReadAsDigit( CContextVariant& variant, int place )
{
	struct CLookAlike {
		char16_t Letter;
		char16_t Digit;
	};
	static const auto lookAlikes = [] {
		using Tessel::Unicode::GetSymbol;
		return std::array{ CLookAlike{ u'O', u'0' }, CLookAlike{ GetSymbol( "_О" ), u'0' },
			CLookAlike{ GetSymbol( "Omicron" ), u'0' }, CLookAlike{ GetSymbol( "_З" ), u'3' }, CLookAlike{ u'I', u'1' },
			CLookAlike{ GetSymbol( "_I" ), u'1' }, CLookAlike{ GetSymbol( "Iota" ), u'1' } };
	}();

	const char16_t character = variant.CharacterAt( place );
	if( IsDigit( character ) ) {
		return true;
	}
	for( const CLookAlike& row : lookAlikes ) {
		if( row.Letter == character && IsReadable( variant, row.Digit ) ) {
			variant.SetSingleCandidates( place, { &row.Digit, 1 } );
			return true;
		}
	}
	return false;
}

// Whether the word goes on with a number at this place: what stands behind it there, seen from the gap, must fit, too.
bool IsDigitAt( CContextVariant& variant, int place, int further )
{
	if( variant.InDictionary && variant.CoreLength() > 1 ) {
		return IsDigit( variant.CharacterAt( place ) );
	}
	if( 0 <= further && further < variant.Length && variant.HasCandidateOutsideSet( further, PunctuationOrDigits() ) ) {
		return false;
	}
	return ReadAsDigit( variant, place );
}

bool DigitAtRight( const BindingContext& context, int place )
{
	return IsDigitAt( context.Right, place, place + 1 );
}

bool DigitAtLeft( const BindingContext& context, int place )
{
	return IsDigitAt( context.Left, place, place - 1 );
}

// The gap

bool IsWideCharacter( const BindingContext& context, const CContextVariant& variant, int place )
{
	const CRect& rect = variant.Positions.at( place ).Cell->Rect;
	return !IsStick( variant, place ) && ( rect.IsEmpty() || 10 * rect.Width() > 6 * context.ReferenceHeight );
}

// Beside a wide character a gap looks smaller than it is.
bool IsWideGap( const BindingContext& context, int gap )
{
	constexpr int manyPairs = 4;

	const int height = context.ReferenceHeight;
	if( 10 * gap > 8 * height ) {
		return true;
	}
	if( 2 * gap <= context.MeanGap ) {
		return false;
	}
	const bool isLeftWide = IsWideCharacter( context, context.Left, LastOf( context.Left ) );
	const bool isRightWide = IsWideCharacter( context, context.Right, 0 );
	if( !isLeftWide && !isRightWide ) {
		return false;
	}
	if( context.Left.CharacterAt( LastOf( context.Left ) ) != u'1' && gap > 3 * height / 5
		&& context.PairCount >= manyPairs && gap > 0.9 * context.MeanGap - context.Deviation )
	{
		return true;
	}
	if( isLeftWide && isRightWide ) {
		return true;
	}
	const bool hasPunctuation =
		IsReadBy<CPunctStringModel>( context.Left ) || IsReadBy<CPunctStringModel>( context.Right );
	return 10 * gap > ( hasPunctuation ? 7 : 6 ) * height;
}

// What belongs together

// A number that a gap breaks.
bool JoinNumber( const BindingContext& context )
{
	CContextVariant& left = context.Left;
	CContextVariant& right = context.Right;
	const auto isSingleMark = []( const CContextVariant& variant ) {
		return variant.Length < 2 && std::ranges::any_of( std::u16string_view( variant.Positions.at( 0 ).Candidates ),
			IsNumberPunctuation );
	};
	if( ( context.PrevEndsWithDigit && isSingleMark( left ) && DigitAtRight( context, 0 ) )
		|| ( context.NextStartsWithDigit && isSingleMark( right ) && DigitAtLeft( context, LastOf( left ) ) ) )
	{
		return true;
	}
	const bool endsWithMark = IsNumberPunctuation( left.CharacterAt( LastOf( left ) ) );
	const bool startsWithMark = IsNumberPunctuation( right.CharacterAt( 0 ) );
	if( !endsWithMark && !startsWithMark && !IsStick( left, LastOf( left ) ) && !IsStick( right, 0 ) ) {
		return false;
	}
	const int leftPlace = endsWithMark && left.Length >= 2 ? left.Length - 2 : LastOf( left );
	const int rightPlace = !endsWithMark && startsWithMark && right.Length >= 2 ? 1 : 0;
	const bool isLeftDigit = IsDigit( left.CharacterAt( leftPlace ) );
	const bool isRightDigit = IsDigit( right.CharacterAt( rightPlace ) );
	if( isLeftDigit && isRightDigit ) {
		return true;
	}
	return isLeftDigit ? DigitAtRight( context, rightPlace ) : isRightDigit && DigitAtLeft( context, leftPlace );
}

// The length of a run of one filler over these positions; 0 when it isn't one.
int GetFillerRun( const CContextVariant& variant, int from, int to, char16_t& filler )
{
	if( from >= to || !FillerCharacters.Has( variant.CharacterAt( from ) ) ) {
		return 0;
	}
	filler = variant.CharacterAt( from );
	for( int i = from; i < to; i++ ) {
		if( variant.CharacterAt( i ) != filler ) {
			return 0;
		}
	}
	return to - from;
}

bool JoinBracketsAndFillers( const BindingContext& context )
{
	static const CUnicodeSet opening = CreateSetFromNames( "bl ( << >>" );
	static const CUnicodeSet closing = CreateSetFromNames( ". , ; : ! br ) << >> \" '" );
	static const CUnicodeSet frenchOpening = CreateSetFromNames( "bl" );
	static const CUnicodeSet frenchClosing = CreateSetFromNames( ". , br" );
	static const int french = Tessel::Languages::GetId( "French" );
	static const int italian = Tessel::Languages::GetId( "Italian" );
	constexpr int minFillerRun = 5;

	const CContextEngine& engine = CRecognitionContext::Current().Engine;
	const bool isFrench = engine.HasPrimaryLanguage( french ) || engine.HasPrimaryLanguage( italian );
	const CContextVariant& left = context.Left;
	const CContextVariant& right = context.Right;
	if( left.EachPositionHasCandidateInSet( 0, left.Length, Punctuation() )
		&& ( isFrench ? frenchOpening : opening ).Has( left.CharacterAt( LastOf( left ) ) ) )
	{
		return true;
	}
	if( right.EachPositionHasCandidateInSet( 0, right.Length, Punctuation() )
		&& ( isFrench ? frenchClosing : closing ).Has( right.CharacterAt( 0 ) ) )
	{
		return true;
	}
	char16_t leftFiller = 0;
	char16_t rightFiller = 0;
	const int leftBegin = IsReadBy<CPunctStringModel>( left ) ? 0 : left.CoreEnd;
	const int rightEnd = IsReadBy<CPunctStringModel>( right ) ? right.Length : right.CoreBegin;
	const int leftRun = GetFillerRun( left, leftBegin, left.Length, leftFiller );
	const int rightRun = GetFillerRun( right, 0, rightEnd, rightFiller );
	return leftRun > 0 && rightRun > 0 && leftFiller == rightFiller && std::max( leftRun, rightRun ) >= minFillerRun;
}

// An apostrophe where the words meet, on one side of the gap.
bool HasApostropheBetween( const CContextVariant& left, const CContextVariant& right )
{
	return ( left.CoreEnd == left.Length && right.CoreBegin == 1 && right.CharacterAt( 0 ) == u'\'' )
		|| ( right.CoreBegin == 0 && left.CoreEnd == left.Length - 1 && left.CharacterAt( LastOf( left ) ) == u'\'' );
}

bool IsPossessive( const BindingContext& context )
{
	static const CUnicodeSet endings( u"sStT" );

	const CContextVariant& left = context.Left;
	const CContextVariant& right = context.Right;
	return left.InDictionary && IsReadBy<CEnglishWordModel>( left ) && right.CoreLength() == 1
		&& endings.Has( right.CharacterAt( right.CoreBegin ) ) && HasApostropheBetween( left, right );
}

// A short word that has lost its vowel before the next one.
bool JoinRomanicElision( const BindingContext& context )
{
	static const CUnicodeSet elided( u"ldsmtjLDSMTJ" );

	CContextVariant& left = context.Left;
	if( !IsReadBy<CRomanicWordModel>( context.Right ) || left.CoreLength() != 1
		|| !HasApostropheBetween( left, context.Right ) )
	{
		return false;
	}
	if( elided.Has( left.CharacterAt( left.CoreBegin ) ) ) {
		return true;
	}
	if( IsStick( left, left.CoreBegin ) && IsReadable( left, u'l' ) ) {
		left.SetSingleCandidates( left.CoreBegin, u"l" );
		return true;
	}
	return false;
}

bool JoinDigitAndStick( const BindingContext& context )
{
	CContextVariant& left = context.Left;
	CContextVariant& right = context.Right;
	const char16_t last = left.CharacterAt( LastOf( left ) );
	bool isOne = IsDigit( last ) && IsStickWord( right );
	if( !isOne ) {
		isOne = IsStick( right, 0 ) && IsShapedAsOne( right.Positions[0] ) && FindFurtherLetter( right ) == right.Length
			&& ReadAsDigit( left, LastOf( left ) );
	}
	if( !isOne && JoinerCharacters.Has( last ) && IsStickWord( right ) ) {
		isOne = last != emDash || right.CoreLength() >= 2;
	}
	if( isOne ) {
		MakeOne( right );
	}
	return isOne;
}

// A stroke before a number.
bool JoinStickAndDigit( const BindingContext& context )
{
	CContextVariant& left = context.Left;
	CContextVariant& right = context.Right;
	if( left.Length != 1 || !IsStick( left, 0 ) || ( left.InDictionary && left.CharacterAt( 0 ) == u'|' ) ) {
		return false;
	}
	if( !IsDigit( right.CharacterAt( 0 ) )
		&& !( IsShapedAsOne( left.Positions[0] ) && ReadAsDigit( right, 0 ) ) )
	{
		return false;
	}
	MakeOne( left );
	return true;
}

bool JoinSticks( const BindingContext& context )
{
	CContextVariant& left = context.Left;
	if( !IsStickWord( context.Right ) || !IsStickWord( left )
		|| ( left.Length != 1 && ( left.Length != 2 || !left.Positions[1].HasCandidate( u'.' ) ) ) )
	{
		return false;
	}
	MakeOne( left );
	MakeOne( context.Right );
	return true;
}

bool IsUpperOrDigitWord( const CContextVariant& variant )
{
	const CUnicodeSet& capitals = Tessel::Unicode::GetLettersWithCase( Tessel::LC_Upper );
	bool hasAny = false;
	for( int i = variant.CoreBegin; i < variant.CoreEnd; i++ ) {
		const char16_t character = variant.CharacterAt( i );
		const bool isUpperOrDigit = IsDigit( character ) || capitals.Has( character );
		if( !isUpperOrDigit && !JoinerCharacters.Has( character ) ) {
			return false;
		}
		hasAny = hasAny || isUpperOrDigit;
	}
	return hasAny;
}

bool HasOneCandidateEach( const CContextVariant& variant )
{
	return std::ranges::all_of( variant.Positions, []( const ContextPosition& position ) {
		return std::u16string_view( position.Candidates ).length() <= 1;
	} );
}

} // namespace

TBinding BindContextFragments( const BindingContext& context )
{
	CContextVariant& left = context.Left;
	CContextVariant& right = context.Right;
	Verify( HasOneCandidateEach( left ) && HasOneCandidateEach( right ) );
	Verify( left.Model != nullptr && !left.Model->Engine().LeavesUnread() );
	if( context.ReferenceHeight < 1 ) {
		return Undecided;
	}
	const int gap = right.Positions.front().Cell->Rect.left - left.Positions.back().Cell->Rect.right;
	if( gap > context.ReferenceHeight ) {
		return Unbind;
	}
	if( gap < 0 || context.MeanGap < 1 || IsWideGap( context, gap ) ) {
		return Undecided;
	}
	if( JoinNumber( context ) || JoinBracketsAndFillers( context ) || IsPossessive( context )
		|| JoinRomanicElision( context ) )
	{
		return Bind;
	}
	if( !IsReadable( left, u'1' ) ) {
		return Undecided;
	}
	if( JoinStickAndDigit( context ) || JoinDigitAndStick( context ) || JoinSticks( context ) ) {
		return Bind;
	}
	const bool meetsAtStick = IsStick( left, LastOf( left ) ) || IsStick( right, 0 );
	const bool hasMarksBetween = left.CoreEnd < left.Length || right.CoreBegin > 0;
	if( !meetsAtStick || hasMarksBetween || !IsUpperOrDigitWord( left ) || !IsUpperOrDigitWord( right ) ) {
		return Undecided;
	}
	const auto isKnownWord = []( const CContextVariant& variant ) {
		return variant.InDictionary && variant.Length > 1;
	};
	return isKnownWord( left ) || isKnownWord( right ) ? Undecided : Bind;
}
