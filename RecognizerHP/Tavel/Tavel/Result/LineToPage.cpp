#include <Tavel/Line/Line.h>
#include <Tavel/Result/LineToPage.h>

using namespace VObj;

int ValueToPage( const CVectorLine& line, int value )
{
	const int exponent = line.Description().ScaleExponent;
	return exponent > 0 ? value / ( 1 << exponent ) : value << -exponent;
}

rational WidthToPage( const CVectorLine& line, const rational& width )
{
	const int exponent = line.Description().ScaleExponent;
	return exponent > 0 ? width / rational( 1 << exponent ) : width * rational( 1 << -exponent );
}

CRect LineRectToPage( const CVectorLine& line, CRect rect )
{
	if( line.AlphabetIndex() == 1 ) {
		const int sum = line.Description().MirrorSum;
		rect = { sum - rect.right, rect.top, sum - rect.left, rect.bottom };
	}
	const CRect page{ ValueToPage( line, rect.left ), ValueToPage( line, rect.top ), ValueToPage( line, rect.right ),
		ValueToPage( line, rect.bottom ) };
	return { page.left, page.top, std::max( page.right, page.left + 1 ), std::max( page.bottom, page.top + 1 ) };
}
