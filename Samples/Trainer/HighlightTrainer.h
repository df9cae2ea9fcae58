// Learns from a network's answers which of them are doubtful.
#pragma once
#include <ZephML/Model.h>
#include <vector>

struct CNetworkAnswer {
	int Quality;
	bool IsRight;
};

// The model tells answers apart by one bound of their quality: the one that explains them best.
VObj::CPtr<ZephML::IModel> TrainHighlightModel( const std::vector<CNetworkAnswer>& );
