// Characters with their image tools, for tests of what the structure language sees of them.
#pragma once
#include <Calligraph/Segment.h>
#include <Vector/VectorImage.h>
#include <memory>
#include <string>
#include <string_view>

class CTestCharacter {
public:
	// The skeleton as text, as MakeVectorImage takes it. The strokes are one pixel thick.
	explicit CTestCharacter( const std::string& polylines );
	// A drawing, as ImageFromText takes it, and its skeleton; without one the vectoriser makes it. The drawing
	// ends so many rows above the base line.
	CTestCharacter( std::string_view drawing, const std::string& polylines, int lift = 0 );
	~CTestCharacter();

	CImageTools& Tools() const { return *tools; }
	const CVectorImage& Image() const { return tools->GetVectorImage(); }
	// The canonical index of the skeleton's point. The test fails if there is none.
	TVectorImagePointIndex IndexOf( CImagePoint ) const;

	// A way over points of the skeleton, as text: "0,0 10,0 20,0 / 5,5 5,8". Where no edge joins two points, a white
	// segment does; a slash begins a new run. It belongs to the tools.
	template<class T = CCalligraphLinearObject, class... Args>
	T& Stroke( const std::string& points, Args... args ) const
	{
		T& stroke = *tools->Own( std::make_unique<T>( *tools, args... ) );
		Append( stroke, points );
		stroke.UpdateHash();
		return stroke;
	}

private:
	std::unique_ptr<CImagesAndFeaturesHolder> holder;
	std::unique_ptr<CImageTools> tools;

	void Append( CCalligraphLinearObject&, const std::string& points ) const;
	int StepCode( TVectorImagePointIndex from, TVectorImagePointIndex to ) const;
};

// The points of a way in the same form; white segments are marked: "0,0 10,0 ~ 14,0 20,0 / 5,5 5,8".
std::string Describe( const CCalligraphLinearObject& );
