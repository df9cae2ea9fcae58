// Reading and writing binary images row by row.
#pragma once
#include <ImageStructs/RLEImage.h>
#include <VellObjects/Array.h>
#include <algorithm>

// Where each row begins.
class CRLERowTable {
public:
	explicit CRLERowTable( const CRLEImageData& image )
	{
		rows.reserve( image.Height() );
		const CRLERun* row = image.Rows();
		for( int y = 0; y < image.Height(); y++, row = RLENextRow( row ) ) {
			rows.push_back( row );
		}
	}

	const CRLERun* operator[]( int y ) const { return rows[y]; }

private:
	VObj::CArray<const CRLERun*> rows;
};

class CRLERowWriter {
public:
	explicit CRLERowWriter( int width ) : width( width ) {}

	// The action writes the next row with its end and returns the place behind it. There is room for any row.
	template<class TAction>
	void Append( TAction action )
	{
		const size_t wanted = used + width / 2 + 2;
		if( words.size() < wanted ) {
			words.resize( wanted * 2 );
		}
		used = action( words.data() + used ) - words.data();
		height++;
	}

	CRLEImage GetImage() const
	{
		VObj::CPtr<CRLEImageData> body = CRLEImageData::Allocate( used );
		std::copy_n( words.begin(), used, body->Rows() );
		body->SetSize( width, height );
		return body;
	}

private:
	const int width;
	int height = 0;
	size_t used = 0;
	VObj::CArray<CRLERun> words;
};

inline CRLEImage MakeWhiteImage( int width, int height )
{
	const auto image = CRLEImageData::Allocate( height );
	image->SetSize( width, height );
	std::fill_n( image->Rows(), height, RLERowEnd );
	return image;
}
