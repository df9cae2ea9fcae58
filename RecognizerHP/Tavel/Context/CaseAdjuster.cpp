#include <Context/CaseAdjuster.h>
#include <Context/Models/Model.h>
#include <Graphemes/CharacterSets.h>

using namespace VObj;

static CUnicodeSet WithCommonCharacters( CUnicodeSet set )
{
	set.Add( Tessel::Unicode::GetSymbol( "UNKNOWN" ) );
	set.Add( u'.' );
	return set;
}

CCaseAdjuster::CCaseAdjuster( CContextVariant& variant ) :
	Variant( variant ),
	DigitSet( WithCommonCharacters( DigitCharacters ) ),
	Case1Set( WithCommonCharacters( Tessel::Unicode::GetLettersWithCase( Tessel::LC_Lower ) ) ),
	Case2Set( WithCommonCharacters( Tessel::Unicode::GetLettersWithCase( Tessel::LC_Upper ) ) )
{
}

void CCaseAdjuster::Adjust()
{
	const ILanguageDescription* const language =
		Variant.Model == nullptr ? nullptr : Variant.Model->LanguageDescription();
	if( language != nullptr && Tessel::Languages::IsValidId( language->GetLanguageId() )
		&& Tessel::Languages::IsUserDefined( language->GetLanguageId() ) )
	{
		return;
	}
	while( Position < Variant.Length ) {
		if( !ComputeRuns() ) {
			Position++;
			continue;
		}
		const CUnicodeSet* kind = &Case2Set;
		int run = Case2Run;
		if( Case1Run >= Case2Run && Case1Run >= DigitRun ) {
			kind = &Case1Set;
			run = Case1Run;
		} else if( DigitRun > Case2Run || ( DigitRun == Case2Run && !IsCapitalRunBesideSmallLetter() ) ) {
			kind = &DigitSet;
			run = DigitRun;
		}
		for( const int end = Position + run; Position < end; Position++ ) {
			Verify( Variant.KeepCandidatesInSet( Position, *kind ) );
		}
	}
}

// Whether there is any run.
bool CCaseAdjuster::ComputeRuns()
{
	Verify( 0 <= Position && Position < Variant.Length );
	Case1Run = MeasureRun( Case1Set );
	Case2Run = MeasureRun( Case2Set );
	DigitRun = MeasureRun( DigitSet );

	// Capitals end before what only a small letter or a digit can go on with.
	if( Position + Case2Run < Variant.Length ) {
		const int beforeSmallLetters = CutCapitals( Case1Set );
		const int beforeDigits = CutCapitals( DigitSet );
		if( beforeDigits <= beforeSmallLetters ) {
			Case2Run = beforeDigits;
		} else if( beforeSmallLetters < 2 ) {
			Case2Run = beforeSmallLetters;
		}
	}
	return Case1Run > 0 || Case2Run > 0 || DigitRun > 0;
}

int CCaseAdjuster::MeasureRun( const CUnicodeSet& set ) const
{
	int end = Position;
	while( end < Variant.Length && Variant.HasCandidateInSet( end, end + 1, set ) ) {
		end++;
	}
	return end - Position;
}

// The run of capitals without those at its end that may be of the other kind, like what follows it.
int CCaseAdjuster::CutCapitals( const CUnicodeSet& others ) const
{
	for( int i = Position + Case2Run; i >= Position; i-- ) {
		if( !Variant.HasCandidateInSet( i, i + 1, others ) ) {
			return std::min( Case2Run, i - Position + 1 );
		}
	}
	return 0;
}

bool CCaseAdjuster::IsCapitalRunBesideSmallLetter() const
{
	const int end = Position + Case2Run;
	return ( Position > 0 && Variant.HasCandidateInSet( Position - 1, Position, Case1Set ) )
		|| ( end < Variant.Length && Variant.HasCandidateInSet( end, end + 1, Case1Set ) );
}
