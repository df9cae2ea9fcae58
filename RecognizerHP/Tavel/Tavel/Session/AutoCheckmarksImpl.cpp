/*
 * Keeps the template of an empty checkmark field and moves it to and from an archive. Serialize
 * serves both directions with one sequence: the version, five numbers of geometry and, if there is
 * a template, two percentages and the image. ReadImage and WriteImage must agree on the layout of
 * the image. SetTemplate refuses what the checks of a later load would reject.
 */
#include <Tavel/Session/AutoCheckmarksImpl.h>
#include <VellObjects/Archive.h>
#include <VellObjects/HostMistake.h>

using VObj::Verify;

namespace {

void SerializeGeometry( VObj::CArchive& archive, CAutoCheckmarkGeometry& geometry )
{
	// The order of this list is the order in the archive. A negative value fails the check in both
	// directions.
	for( int* const value : { &geometry.rowStrokes, &geometry.columnStrokes, &geometry.blackPixels, &geometry.width,
		&geometry.height } )
	{
		archive.Serialize( *value );
		archive.Check( *value >= 0 );
	}
}

VObj::CPtr<CRLEImageData> ReadImage( VObj::CArchive& archive )
{
	const int capacity = archive.Read<int32_t>();
	if( capacity < 1 ) {
		return {};
	}
	// Compared before anything is allocated, so that a damaged count can't ask for more memory
	// than the archive has data for. Dividing the bytes left keeps a large count from overflowing
	// a product.
	archive.Check( capacity <= archive.BytesLeft() / static_cast<int>( sizeof( CRLERun ) ) );
	VObj::CPtr<CRLEImageData> body = CRLEImageData::Allocate( capacity );
	archive.Read( body->Rows(), capacity * static_cast<int>( sizeof( CRLERun ) ) );
	const uint32_t width = archive.Read<uint32_t>();
	const uint32_t height = archive.Read<uint32_t>();
	archive.Check( width <= INT16_MAX && height <= INT16_MAX && IsRLESize( width, height ) );
	body->SetSize( width, height );
	archive.Check( body->IsValid() );
	return body;
}

// The whole body with what it has room for.
void WriteImage( VObj::CArchive& archive, const CRLEImage& image )
{
	if( !image ) {
		archive.Write( int32_t( 0 ) );
		return;
	}
	const int used = static_cast<int>( RLENextRow( image->Rows(), image->Height() ) - image->Rows() );
	const int capacity = static_cast<int>( image->Capacity() );
	archive.Write( capacity );
	archive.Write( image->Rows(), used * static_cast<int>( sizeof( CRLERun ) ) );
	// ReadImage takes the full capacity in one piece and expects the sizes right behind it, so the
	// unused runs have to be written too.
	for( int i = used; i < capacity; i++ ) {
		archive.Write( &RLERowEnd, sizeof( RLERowEnd ) );
	}
	archive.Write( static_cast<uint32_t>( image->Width() ) );
	archive.Write( static_cast<uint32_t>( image->Height() ) );
}

// The image shows the empty field with thicker strokes, which makes it a little larger. Without ink nothing is compared.
bool IsImageOfField( const CAutoCheckmarkTemplate& pattern )
{
	const CRLEImage image = GetTemplateImage( pattern );
	const CAutoCheckmarkGeometry& field = pattern.Geometry;
	// The halves are rounded down: a field 40 wide accepts an image of up to 81, while 82 gives 41
	// and is refused.
	return !image || field.blackPixels == 0 || ( image->Width() / 2 <= field.width && image->Height() / 2 <= field.height );
}

} // namespace

void CAutoCheckmarkSerializableDataImpl::GetTemplate( CAutoCheckmarkTemplate& result ) const
{
	Verify( hasTemplate );
	result = pattern;
}

void CAutoCheckmarkSerializableDataImpl::SetTemplate( const CAutoCheckmarkTemplate& newPattern )
{
	// What is set must come back from an archive.
	if( newPattern.BlackThreshold > maxPercentage || newPattern.SuspiciousDistance > maxPercentage ) {
		VObj::ThrowHostMistake( u"A threshold of checkmarks is more than 100 percent" );
	}
	Verify( GetTemplateImage( newPattern ).IsValid() && IsImageOfField( newPattern ) );
	hasTemplate = true;
	pattern = newPattern;
}

void CAutoCheckmarkSerializableDataImpl::Serialize( VObj::CArchive& archive )
{
	enum TVersion { Geometry, Template };

	// Without a template only the geometry is written, and thresholds that were set by themselves
	// are not.
	const bool isStored = archive.SerializeVersion( archive.IsLoading() || hasTemplate ? Template : Geometry ) == Template;
	CAutoCheckmarkTemplate stored = pattern;
	SerializeGeometry( archive, stored.Geometry );
	if( isStored ) {
		for( uint32_t* const percentage : { &stored.BlackThreshold, &stored.SuspiciousDistance } ) {
			archive.Serialize( *percentage );
			archive.Check( *percentage <= maxPercentage );
		}
		if( archive.IsLoading() ) {
			stored.Image = ReadImage( archive );
		} else {
			WriteImage( archive, GetTemplateImage( stored ) );
		}
		archive.Check( IsImageOfField( stored ) );
	}
	// Reached only when all checks have passed. Until then the work is done on the copy.
	pattern = stored;
	hasTemplate = isStored;
}
