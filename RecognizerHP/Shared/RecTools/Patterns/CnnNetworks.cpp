#include <Core/InitializerList.h>
#include <Graphemes/CommonGraphemeCodes.h>
#include <Graphemes/GraphemeSet.h>
#include <ImageStructs/RLEImage.h>
#include <Patterns/CnnNetworks.h>
#include <Patterns/RecResult.h>
#include <VellObjects/Factory.h>
#include <ZephML/Probabilities.h>
#include <algorithm>
#include <cmath>

namespace {

class CSetInfo : public ICnnGraphemeSetInfo {
public:
	explicit CSetInfo( const VObj::CUnicodeString& name ) : name( name ) {}

	int16_t GetQuality( const CnnOutput& output ) const override { return static_cast<int16_t>( output.Quality ); }
	const VObj::CUnicodeString& GetName() const override { return name; }

private:
	const VObj::CUnicodeString name;
};

// Where a stretch of the image lies in the picture.
struct CStretch {
	float Begin;
	float End;

	CStretch( int begin, int end, float scale, float offset ) :
		Begin( begin * scale + offset ), End( end * scale + offset ) {}

	int First() const { return std::max( static_cast<int>( Begin ), 0 ); }
	int Last( int size ) const { return std::min( static_cast<int>( std::ceil( End ) ), size ); }
	float Overlap( int cell ) const
		{ return std::max( std::min( End, cell + 1.f ) - std::max( Begin, float( cell ) ), 0.f ); }
};

bool TakesExtras( const CConvolutionalNetwork& network )
{
	return network.ExtraCount() == 0 || network.ExtraCount() == CCnnInput::ExtraCount;
}

VObj::CArray<float> ClassifyImage( const CConvolutionalNetwork& network, const CRLEImage& image, const CnnImageInfo& info )
{
	const CCnnInput input( image, info, network.Height(), network.Width() );
	VObj::CArray<float> scores;
	network.Classify( input.Picture.data(), input.Extras, scores );
	return scores;
}

// Where a field excludes what was added to a network, all else is as probable as without the addition.
void LeaveOutAdditions( const VObj::CArray<GraphemeCode>& codes, const GraphemeSet& filter, VObj::CArray<float>& scores )
{
	bool isAddition = false;
	for( size_t i = 0; i < codes.size(); i++ ) {
		if( isAddition && !filter.Has( codes[i] ) ) {
			scores[i] = -HUGE_VALF;
		}
		isAddition |= codes[i] == CommonGraphemeCodes::Unknown;
	}
}

void RegisterNetworks()
{
	VObj::RegisterClass<CCnnGraphemeClassifier>( u"CnnGraphemeClassifier" );
	VObj::RegisterClass<CCnnGraphemeSetsChooser>( u"CnnGraphemeSetsChooser" );
}

void UnregisterNetworks()
{
	VObj::UnregisterCreateObjectFunction( u"CnnGraphemeSetsChooser" );
	VObj::UnregisterCreateObjectFunction( u"CnnGraphemeClassifier" );
}

} // namespace

constinit Corvane::CInitializerListNode CnnNetworksStep( "network classes", RegisterNetworks, UnregisterNetworks );

CCnnInput::CCnnInput( const CRLEImage& image, const CnnImageInfo& info, int height, int width ) :
	Picture( height * width )
{
	const float scale = std::min( float( height ) / image->Height(), float( width ) / image->Width() );
	const float top = ( height - image->Height() * scale ) / 2;
	const float left = ( width - image->Width() * scale ) / 2;
	const CRLERun* run = image->Rows();
	for( int y = 0; y < image->Height(); y++, run++ ) {
		const CStretch rows( y, y + 1, scale, top );
		const int lastRow = rows.Last( height );
		for( ; !run->IsRowEnd(); run++ ) {
			const CStretch columns( run->start, run->end, scale, left );
			const int lastColumn = columns.Last( width );
			for( int row = rows.First(); row < lastRow; row++ ) {
				const float rowOverlap = rows.Overlap( row );
				for( int column = columns.First(); column < lastColumn; column++ ) {
					Picture[row * width + column] += rowOverlap * columns.Overlap( column );
				}
			}
		}
	}

	const float size = static_cast<float>( std::max( { info.Height, info.Width, 1 } ) );
	const auto relative = [size]( int value ) { return std::clamp( value / size, -4.f, 4.f ); };
	Extras[0] = relative( info.Height );
	Extras[1] = relative( info.Width );
	Extras[2] = relative( info.Positions[0] );
	Extras[3] = relative( info.Positions[1] );
}

CCnnGraphemeClassifier::CCnnGraphemeClassifier( const VObj::CUnicodeString& setName, VObj::CArray<GraphemeCode> codes,
		CConvolutionalNetwork network ) :
	setInfo( VObj::MakeObject<CSetInfo>( setName ) ), codes( std::move( codes ) ), network( std::move( network ) )
{
	VObj::Verify( IsValid() );
}

bool CCnnGraphemeClassifier::IsValid() const
{
	return TakesExtras( network ) && static_cast<int>( codes.size() ) == network.ClassCount()
		&& std::all_of( codes.begin(), codes.end(), IsDefinedGrapheme );
}

void CCnnGraphemeClassifier::Classify( const CRLEImage& image, const CnnImageInfo& info, int maxCount,
	VObj::CArray<CnnOutput>& outputs, const GraphemeSet* filter ) const
{
	VObj::CArray<float> probabilities = ClassifyImage( network, image, info );
	if( filter != nullptr ) {
		LeaveOutAdditions( codes, *filter, probabilities );
	}
	ZephML::ScoresToProbabilities( probabilities );
	outputs.clear();
	for( size_t i = 0; i < codes.size(); i++ ) {
		if( filter == nullptr || filter->Has( codes[i] ) ) {
			const int quality = static_cast<int>( std::lround( probabilities[i] * CRecVariant::PerfectQuality ) );
			outputs.push_back( { codes[i], static_cast<uint16_t>( i ), probabilities[i], quality } );
		}
	}
	std::stable_sort( outputs.begin(), outputs.end(),
		[]( const CnnOutput& a, const CnnOutput& b ) { return a.Score > b.Score; } );
	if( static_cast<int>( outputs.size() ) > maxCount ) {
		outputs.resize( std::max( maxCount, 0 ) );
	}
}

void CCnnGraphemeClassifier::Serialize( VObj::CArchive& archive )
{
	archive.SerializeVersion( 0 );
	VObj::CUnicodeString name;
	if( archive.IsStoring() ) {
		name = setInfo->GetName();
		archive.Serialize( name );
		archive.Write( static_cast<int32_t>( codes.size() ) );
	} else {
		archive.Serialize( name );
		setInfo = VObj::MakeObject<CSetInfo>( name );
		codes.resize( archive.ReadCount( sizeof( GraphemeCode ) ) );
	}
	for( GraphemeCode& code : codes ) {
		archive.Serialize( code );
	}
	network.Serialize( archive );
	if( archive.IsLoading() ) {
		archive.Check( IsValid() );
	}
}

CCnnGraphemeSetsChooser::CCnnGraphemeSetsChooser( VObj::CArray<VObj::CUnicodeString> setNames,
		CConvolutionalNetwork network ) :
	setNames( std::move( setNames ) ), network( std::move( network ) )
{
	VObj::Verify( IsValid() );
}

bool CCnnGraphemeSetsChooser::IsValid() const
{
	return TakesExtras( network ) && GetSetCount() == network.ClassCount();
}

int CCnnGraphemeSetsChooser::ChooseSet( const CRLEImage& image, const CnnImageInfo& info ) const
{
	const VObj::CArray<float> scores = ClassifyImage( network, image, info );
	return static_cast<int>( std::ranges::max_element( scores ) - scores.begin() );
}

void CCnnGraphemeSetsChooser::Serialize( VObj::CArchive& archive )
{
	constexpr int minNameSize = 4;
	archive.SerializeVersion( 0 );
	if( archive.IsStoring() ) {
		archive.Write( static_cast<int32_t>( GetSetCount() ) );
	} else {
		setNames.resize( archive.ReadCount( minNameSize ) );
	}
	for( VObj::CUnicodeString& name : setNames ) {
		archive.Serialize( name );
	}
	network.Serialize( archive );
	if( archive.IsLoading() ) {
		archive.Check( IsValid() );
	}
}
