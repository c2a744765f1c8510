/*
 * Ties an optional CamPlace to two switches, of which only the refresh starts on.
 */
namespace Orvel;

public partial class CamDirectorInEffect : Component
{
    public CamPlace? mPlace;
    public bool bEnableWhenPlaying;
    public bool bRefreshSceneCamDirectorEveryFrame = true;
}
