#include "Ink.h"
#include <ImageStructs/ConnectedArea.h>

CRLEImage TrimToInk( CRLEImage image )
{
	int top;
	int left;
	image.TrimToBlack( top, left );
	return image;
}

int CountStrokes( const CRLEImage& image )
{
	VObj::CTreeBase root;
	CConnectedAreasFinder finder( root, image->Width() );
	finder.Find( image );
	for( const VObj::CTreeBase* node = root.FirstChildNode(); node != nullptr; node = node->NextNode() ) {
		const auto& area = static_cast<const CConnectedArea&>( *node );
		if( area.RunCount() > area.Height() ) {
			return 0;
		}
	}
	const int greatestWidth = image->Height() / 3;
	const CRLERun* run = image->Rows();
	for( int y = 0; y < image->Height(); y++, run++ ) {
		for( ; !run->IsRowEnd(); run++ ) {
			if( run->end - run->start > greatestWidth ) {
				return 0;
			}
		}
	}
	return finder.AreasCount();
}
